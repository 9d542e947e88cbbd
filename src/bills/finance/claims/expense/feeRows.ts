/*
 * Describes the rows of the salary and the cost list: the fields to edit one and the lines that
 * show it. Both share the category and invoice fields, and costs add a project with its contract
 * and task. A choice resets whatever was chosen beneath it. The lines prefer the names that came
 * with a row and look up the code where there is none, as in a row just entered.
 */
import { erpOmcProjectTaskAllList, queryByIdHrRoot } from '@/api'
import { categoriesBelow } from '@/bills/shared/categoriesBelow'
import { assign, fields } from '@/fields'
import { coded, named, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { contractsPopup, projectsPopup, tasks } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { taxFields, type TaxWords } from '../taxFields'
import { taxCardLines } from '../taxLines'
import { forInvoiceType } from '../taxSplit'
import { DailyFeeRow, SalaryFeeRow, type ExpenseClaimBill, type FeeRow } from './records'

interface CategoryTreeNode {
  code: string
  title: string
  checkPosition?: string | null
  isMust?: Code | null
}

const levelOfTree = queryByIdHrRoot<CategoryTreeNode[]>
const below = (pcode: string) => ({ ...categoriesBelow(pcode), none: '暂无数据' })

/**
 * What differs between the two kinds of row. `onBig` lets a kind keep more of the chosen node than
 * the shared fields do.
 */
interface Categories {
  root: string
  /** What the labels begin with, and what the requests to choose do. */
  label: string
  asked: string
  onBig?: (node: CategoryTreeNode) => void
}

function categoryFields(row: FeeRow, { root, label, asked, onBig }: Categories) {
  const f = fields(row)
  // One wording serves as placeholder and, with "!", as the message for a missing choice. Salary
  // rows get 请选择工资福利大类, while cost rows, whose `asked` is empty, get 请选择大类.
  const asking = (what: string) => ({ placeholder: `请选择${asked}${what}`, required: `请选择${asked}${what}!` })
  return [
    f.dropdown('bigCategory', `${label}大类:`, levelOfTree, {
      ...below(root),
      ...asking('大类'),
      onPick(node) {
        // The small category lies below the former big one, and `checkPosition` came from it, so
        // both must go. `bigCategoryName` is kept beside the code because the code alone does not
        // say it.
        assign(row, { bigCategoryName: node.title, smallCategory: '', checkPosition: null })
        onBig?.(node)
      },
    }),
    f.dropdown('smallCategory', `${label}小类:`, levelOfTree, {
      ...below(row.bigCategory),
      ...asking('小类'),
      locked: !row.bigCategory && `请先选择${asked}大类`,
      // The small category's own `checkPosition` replaces the null left by the big one.
      onPick: node => assign(row, { smallCategoryName: node.title, checkPosition: node.checkPosition }),
    }),
  ]
}

/**
 * Codes other than these two are titled 其他 when picked.
 */
const invoiceTitles: Record<string, string> = { 0: '普票', 1: '专票' }

const invoiceFields = (row: FeeRow, required: boolean, tax?: TaxWords['tax']) => [
  fields(row).dict('isSpecial', '发票类型:', 'cost_invoice_type', {
    required,
    // The title must be set along with the type: `feeLines` prefers `isSpecial_dictText`, so a row
    // read from the server would otherwise go on showing its former type. The tax fields follow
    // the new type through `forInvoiceType`.
    onPick: ({ value }) =>
      assign(row, { ...forInvoiceType(row, 'fee'), isSpecial_dictText: invoiceTitles[value] ?? '其他' }),
  }),
  ...taxFields(row, 'fee', { colon: ':', amount: { missing: '请填写报销金额!', wrong: '请输入正确的金额!' }, tax }),
]

const categoryNames = 'sys_category,name,code'

/**
 * `||` makes an empty name fall back to the lookup just like a missing one.
 */
const feeLines = (row: Shown<FeeRow>, label: string): Line[] => [
  [`${label}大类`, row.bigCategory_dictText || coded(row.bigCategory, categoryNames)],
  [`${label}小类`, row.smallCategory_dictText || coded(row.smallCategory, categoryNames)],
  ['发票类型', row.isSpecial_dictText || coded(row.isSpecial, 'cost_invoice_type')],
  ...taxCardLines(row),
]

const remove = { title: '提示', content: '是否删除该数据？' }

/**
 * Whether the invoice type is required depends on the big category: its `isMust` is copied to the
 * row, and 1 makes the field required. Before a category is chosen, the row's own `isMust`
 * decides.
 */
export const salaryRow: RowKind<SalaryFeeRow> = {
  record: SalaryFeeRow,
  name: '工资福利',
  can: { copy: true },
  words: { remove },
  fields: row => [
    ...categoryFields(row, {
      root: 'A01A01',
      label: '工资福利',
      asked: '工资福利',
      onBig: ({ isMust }) => assign(row, { isMust }),
    }),
    ...invoiceFields(row, is(row.isMust, 1)),
  ],
  lines: row => feeLines(row, '工资福利'),
}

const costTasks = { ...tasks, search: '请输入任务分类' }

function projectFields(row: DailyFeeRow, { teamId, applicant, proposer }: ExpenseClaimBill) {
  const f = fields(row)
  const { projectId } = row
  // Contracts and tasks are queried by the project, so both wait for it.
  const locked = !projectId && '请先选择项目名称'
  return [
    f.pick('projectId', '项目名称:', projectsPopup, {
      required: '请选择项目!',
      locked: !teamId && !applicant && '请先选择团队和公司',
      query: { companyId: applicant, teamId, applyUser: proposer, isRdTask: 'development' },
      // A project lacking a name, number or year writes an empty string, so that nothing of the
      // former project stays. Contract and task belonged to that project and go too.
      onPick: project =>
        assign(row, {
          projectName: project.projectName ?? '',
          projectCode: project.finalNo ?? '',
          performanceAttributionYear: project.year ?? '',
          relContractId: '',
          taskCategory: '',
        }),
    }),
    f.shown('projectCode', '项目编号'),
    f.computed('业绩归属年度:', row.performanceAttributionYear),
    f.pick('relContractId', '合同名称:', contractsPopup, {
      locked,
      placeholder: '请选择合同',
      query: { htlx: '2', isCategoryType: '2', projectId },
    }),
    f.pick('taskCategory', '任务分类:', costTasks, {
      required: true,
      locked,
      query: { projectId, api: erpOmcProjectTaskAllList, customParams: { isFlowCancel: 'running' } },
    }),
  ]
}

const projectLines = (row: Shown<DailyFeeRow>): Line[] => [
  ['项目名称', row.projectId_dictText || named(projectsPopup, row.projectId)],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.performanceAttributionYear],
  ['合同名称', row.relContractId_dictText || named(contractsPopup, row.relContractId)],
  ['任务分类', row.taskCategory_dictText || named(tasks, row.taskCategory)],
]

/**
 * Built from the claim as it stands, and `hasProject` holds for all rows of the list. The claim's
 * team, company and proposer narrow the projects on offer.
 */
export function costRow(bill: ExpenseClaimBill, onChange: RowKind<DailyFeeRow>['onChange']): RowKind<DailyFeeRow> {
  const hasProject = is(bill.isRelProject, 1)
  return {
    record: DailyFeeRow,
    name: '费用',
    can: { copy: true },
    words: { remove, editor: '费用报销信息填写' },
    // Unlike a salary row, a cost row requires the invoice type whatever its category.
    fields: row => [
      ...(hasProject ? projectFields(row, bill) : []),
      ...categoryFields(row, { root: 'A01A03', label: '费用', asked: '' }),
      ...invoiceFields(row, true, { missing: '请输入正确的金额!', wrong: '请输入正确的金额!' }),
    ],
    lines: row => [...(hasProject ? projectLines(row) : []), ...feeLines(row, '费用')],
    onChange,
  }
}
