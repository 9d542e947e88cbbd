/*
 * Builds the form page on which one role completes a task distribution bill. The same sections are
 * laid out for the different roles; what varies comes from the `Role` object: which fields are
 * open, which money lines a member's card has, how the bill is checked and whether payments are
 * sent. Much of the page is fixed text taken from the bill, and the inputs sit in the task
 * section, where the task type decides which of them appear. On sending, the members and payments
 * are converted first.
 */
import { nameIn } from '@/bills/shared/names'
import { STAFF } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { files, named, type Line } from '@/frames/detail'
import type { BillKind, Shown } from '@/frames/bill'
import { head, nodeEdit, rowList } from '@/frames/form'
import { typedNumber } from '@/qx-components/number/numbers'
import { persons, progressTemplates, teams } from '@/qx-components/pickers'
import { REFRESHED_HEAD, refreshTexts } from './archiveNumbers'
import { departmentField } from './heads'
import { budgetLines, projectLines, templateLines } from './lines'
import { costLines } from './memberRows'
import { membersToSend } from './nodes'
import { progressLines } from './progress'
import { coefficientOf, isAccounted, isRated, needsEngineer, type Role } from './roles'
import { paymentsToSend, taskDistribution, type Distribution, type TaskPaymentNodeRow } from './taskDistribution'
import { fixed, folded } from './taskFields'

/**
 * The fields are built alike for each role, and the role's `editable` list on the page says which
 * are open. The role itself is consulted here just for the star on the project leader.
 */
function roleFields(bill: Distribution, role: Role) {
  const f = fields(bill)
  const starred = true
  // It takes what a number field takes; that one would also round a stored 1.25 that nobody has touched.
  const coefficient = (
    name: `${'approval' | 'industry' | 'complex'}Coefficient`,
    label: string,
    placeholder?: string,
  ) =>
    f.text(name, label, {
      starred,
      placeholder,
      keyboard: 'decimal',
      // Each keystroke stores what `typedNumber` makes of the text, so the bill follows the typing
      // before the field is left.
      onTyped: typed => assign(bill, { [name]: typedNumber(typed) }),
      // Leaving the field settles the value within its bounds and to one decimal, and turns an
      // empty text into '0.0'. A stored value that nobody touches never gets here and stays as it
      // was.
      onLeft: typed => assign(bill, { [name]: coefficientOf(typed) }),
    })
  // A function, so that the six rating fields are created just for the task types that are rated.
  const ratings = () => [
    f.dict('approvalLevel', '审批级别', 'approval_level', { starred }),
    coefficient('approvalCoefficient', '审批系数', '请选择审批系数'),
    f.dict('industryCategory', '行业类别', 'industry_category', { starred }),
    coefficient('industryCoefficient', '行业系数'),
    f.dict('complexity', '复杂程度', 'industry_coefficient', { starred }),
    coefficient('complexCoefficient', '复杂系数'),
  ]
  // Task type 1 brings the engineer and the ratings, type 4 the ratings alone, type 2 the report
  // question and the accounting method. The entries that don't apply are false or spread from an
  // empty list, so the order of the others stays the same.
  return [
    f.dict('taskType', '任务类型', 'task_type', { starred }),
    departmentField(bill, { starred, placeholder: '请选择部门' }),
    f.pick('minister', '部门负责人', persons, { starred, multi: true }),
    f.pick('projectLeading', '项目负责人', persons, {
      starred: !role.optional?.includes('projectLeading'),
      query: { empUserType: 'full_research' },
    }),
    needsEngineer(bill) && f.pick('approvalEngineer', '审核工程师', persons, { starred }),
    ...(isRated(bill) ? ratings() : []),
    isAccounted(bill) && f.radio('isOutReport', '是否出具报告', 'YES_OR_NO'),
    isAccounted(bill) && f.dict('expenseAccountingMethod', '费用核算方式', 'expense_accounting_method', { starred }),
    f.area('instruction', '说明'),
  ]
}

function budgetSheet({ categoryName, projectBudgetFile, productBudgetFile }: Distribution): Line {
  // Without a category it can't be told which sheet applies, so there is no line at all.
  if (!categoryName) return
  return /工程运维|数字信息/.test(categoryName)
    ? ['项目预算表', files(projectBudgetFile) || '暂无项目预算表']
    : ['生产绩效表', files(productBudgetFile) || '暂无生产绩效表']
}

const paymentLines = (row: TaskPaymentNodeRow): Line[] => [
  ['款项名称', row.nodeName],
  ['金额(元)', row.paymentMoney],
  ['款项节点说明', row.nodeDesc],
  ['本任务关联款项金额(元)', row.taskPaymentMoney],
  ['任务进度', row.taskNodeId_dictText],
  ['节点进度(%)', row.taskProgress],
]

/**
 * Texts that no role changes here go through `fixed`, and the open inputs of `roleFields` follow
 * them in the task section. The progress steps are folded under their template.
 */
const sections = (bill: Shown<Distribution>, role: Role) => [
  section('基础信息', [head(bill, REFRESHED_HEAD)]),
  section('项目信息', [
    fixed([
      ['项目名称', bill.projectName],
      ['项目编号', bill.finalNo],
      ...projectLines(bill, { onForm: true, withPricing: false }),
    ]),
  ]),
  section('任务信息', [
    fixed([
      ['任务编号', bill.taskNo],
      ['业务分类', bill.categoryName],
      ['合同占比(%)', bill.contractRate],
      ['合同分配额(元)', bill.contractAmount],
      ['委托生产费用(元)', bill.cutContractAmount],
      ['生产团队', named(teams, bill.productTeam)],
    ]),
    ...roleFields(bill, role),
  ]),
  section('项目成员', [
    rowList(bill, 'distributionDtList', {
      name: '项目成员',
      // The member's name comes first, then what this role may read of the money, then the costs.
      lines: row => [['项目成员', nameIn(row, 'projectMember', STAFF)], ...role.shareLines(row), ...costLines(row)],
    }),
  ]),
  section('项目预算', [fixed([...budgetLines(bill), budgetSheet(bill)])]),
  section('任务进度', [
    fixed([
      ['进度模板', named(progressTemplates, bill.templateId)],
      ...templateLines(bill, { onForm: true, withChildNodes: true }),
    ]),
    folded('进度模板', bill.progressVoList.map(progressLines)),
  ]),
  section('款项进度', [rowList(bill, 'progressNodeVoList', { name: '款项', lines: paymentLines })]),
  section('', [fields(bill).files('taskFile', '任务附件')]),
]

/**
 * The same bill kind as the ordinary distribution, with another body. A role without
 * `sendsPayments` sends undefined for the payments, which JSON leaves out, so its request carries
 * no payment list.
 */
export const distributionFor = (role: Role): BillKind<Distribution> => ({
  ...taskDistribution,
  // The spread must come first: the two lists after it replace the bill's own rows with the form
  // in which they are sent.
  body: bill => ({
    ...bill,
    distributionDtList: membersToSend(bill),
    progressNodeVoList: role.sendsPayments ? paymentsToSend(bill) : undefined,
  }),
})

/** The page on which one role completes the bill. */
export const rolePage = (role: Role) =>
  nodeEdit(distributionFor(role), {
    // Texts on the bill are refreshed before the sections are built from it.
    prepare: bill => refreshTexts(bill),
    // The description and the attachments are open to each role, in addition to the paths it lists
    // itself.
    sections: bill => sections(bill, role),
    editable: [...role.editable, 'instruction', 'taskFile'],
    check: role.check,
    detail: '/pages/synergy/ErpOmcTaskDistributionForm',
  })
