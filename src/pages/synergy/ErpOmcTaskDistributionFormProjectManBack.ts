/*
 * Builds the page on which a task distribution is edited at a workflow node. The node selects the
 * preparation, the open and required fields and the check. A taskPayments value handed to setup is
 * kept in the state and reaches takeTemplate when a progress template is picked.
 */
import { useCategory } from '@/bills/shared/category'
import { isByUnit } from '@/bills/shared/pricing'
import { REFRESHED_HEAD, refreshTexts } from '@/bills/task/archiveNumbers'
import { departmentField } from '@/bills/task/heads'
import { effortLines, fees, taskLines, templateLines } from '@/bills/task/lines'
import { newTaskMembers } from '@/bills/task/memberRows'
import { budgetOf } from '@/bills/task/members'
import { checkAt, distributionAtNode, nodeRules, prepareForLeader, takeTemplate } from '@/bills/task/nodes'
import { newTaskPayments } from '@/bills/task/payments'
import { nodesOrNone, progressLines } from '@/bills/task/progress'
import { categoryFields, fixed, fixedProject, folded } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { head, nodeEdit, rowList } from '@/frames/form'
import { persons, progressTemplates } from '@/qx-components/pickers'

export default nodeEdit(distributionAtNode, {
  // Texts are refreshed at whatever node the bill is at; prepareForLeader follows only at 'xmfzr'.
  // Its result is returned, so a promise from it is awaited by whoever awaits prepare.
  async prepare(bill, { node }) {
    refreshTexts(bill)
    return node === 'xmfzr' ? prepareForLeader(bill) : undefined
  },
  setup: (bill, _at, taskPayments) => ({ taskPayments, category: useCategory(bill, bill.id) }),
  sections(bill, { category, taskPayments }) {
    const f = fields(bill)
    // Worked out once per call, so the effort lines and the budget total come from the same
    // figures.
    const budget = budgetOf(bill)
    // The template query follows the pricing: confirmIncomeMethod is '2' for a bill priced by unit
    // and '1,3' otherwise. The payment section is dropped in the by-unit case too.
    return [
      section('基础信息', [head(bill, REFRESHED_HEAD)]),
      section('项目信息', [fixedProject(bill)]),
      section('任务信息', [
        fixed([['任务档案编号', bill.taskNo], ...taskLines(bill, { onForm: true })]),
        departmentField(bill, { placeholder: '请选择部门' }),
        f.pick('minister', '部门负责人', persons, { multi: true, query: { departIds: bill.executeDepart } }),
        f.pick('projectLeading', '项目负责人', persons, { query: { empUserType: 'full_research' } }),
        ...categoryFields(bill, category),
        f.area('instruction', '说明'),
      ]),
      section('项目成员', [rowList(bill, 'distributionDtList', newTaskMembers(bill))]),
      section('项目预算', [
        fixed(effortLines({ standardHours: bill.standardHours, ...budget })),
        ...fees.map(([name, label]) => f.money(name, label)),
        f.computed('项目预算合计(元)', budget.totalProjectBudget),
      ]),
      section('任务进度', [
        f.pick('templateId', '进度模板', progressTemplates, {
          query: { templateType: '1', confirmIncomeMethod: isByUnit(bill) ? '2' : '1,3' },
          brings: nodesOrNone,
          onPick: (template, nodes) => takeTemplate(bill, template, nodes, taskPayments),
        }),
        fixed(templateLines(bill, { onForm: true })),
        folded('进度模板', bill.progressVoList.map(progressLines)),
      ]),
      !isByUnit(bill) && section('款项进度', [rowList(bill, 'progressNodeVoList', newTaskPayments(bill))]),
      section('', [f.files('taskFile', '任务附件')]),
    ]
  },
  // A node without rules yields undefined, which leaves the decision to nodeEdit.
  editable: (_bill, { node }) => nodeRules[node]?.editable,
  required: (_bill, { node }) => nodeRules[node]?.required,
  check: (bill, _state, { node }) => checkAt(node, bill),
  detail: '/pages/synergy/ErpOmcTaskDistributionForm',
})
