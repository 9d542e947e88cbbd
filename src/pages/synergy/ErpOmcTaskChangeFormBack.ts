/*
 * Builds the page on which a task change is edited at a workflow node. The node picks the
 * preparation, the open and required fields and the check, while the sections are built from the
 * bill and its category without looking at the node.
 */
import { MOST } from '@/bills/shared/amounts'
import { useCategory } from '@/bills/shared/category'
import { prepareAt } from '@/bills/task/change/atNode'
import { checkAt, nodeRules } from '@/bills/task/change/checks'
import { budgetSection, leadersMembers, paymentSection, progressSection } from '@/bills/task/change/sections'
import { taskChangeAtNode } from '@/bills/task/change/taskChange'
import { exchangeTemplate } from '@/bills/task/change/template'
import { departmentField } from '@/bills/task/heads'
import { taskLines } from '@/bills/task/lines'
import { headSection } from '@/bills/task/origin'
import { nodesOf } from '@/bills/task/progress'
import { categoryFields, fixed, fixedProject } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { named } from '@/frames/detail'
import { nodeEdit } from '@/frames/form'
import { personsPopup, tasks } from '@/qx-components/pickers'
import { is } from '@/utils/codes'

/**
 * Spread into the budget number fields. Their required message drops the unit from the label, so
 * '人工成本(元)' asks '请填写人工成本'.
 */
const fee = { digit: 2, min: 0, max: MOST }

export default nodeEdit(taskChangeAtNode, {
  prepare: (bill, { node }) => prepareAt(node, bill),
  setup: bill => ({ category: useCategory(bill, bill.id) }),
  sections(bill, { category }) {
    const f = fields(bill)
    // One step with taskCompleteStatus 2 is enough to make the progress section read-only: of
    // statuses 1, 2, 1 the second decides it. The list must be an array by now, since it is read
    // without a guard; an empty one gives false.
    const hasBegun = bill.progressVoList.some(step => is(step.taskCompleteStatus, 2))
    return [
      headSection(bill),
      section('项目信息', [fixedProject(bill)]),
      section('任务信息', [
        fixed([['任务档案编号', named(tasks, bill.taskId, { label: 'billNo' })], ...taskLines(bill, { onForm: true })]),
        departmentField(bill),
        f.pick('minister', '部门负责人', personsPopup, { multi: true }),
        f.pick('projectLeading', '项目负责人', personsPopup, { query: { empUserType: 'full_research' } }),
        ...categoryFields(bill, category, {}, { report: { required: '请选择是否出具报告' } }),
        f.area('instruction', '说明'),
        f.files('taskFile', '任务附件'),
      ]),
      leadersMembers(bill),
      budgetSection(
        bill,
        (name, label) => f.number(name, label, { ...fee, required: `请填写${label.replace('(元)', '')}` }),
        '人工成本(元)',
      ),
      progressSection(bill, {
        required: '请选择任务进度',
        readonly: hasBegun,
        brings: nodesOf,
        onPick: (template, steps) => exchangeTemplate(bill, template, steps, { atNode: true }),
      }),
      paymentSection(bill),
    ]
  },
  // A node with no entry in nodeRules gives undefined here instead of throwing.
  editable: (_bill, { node }) => nodeRules[node]?.editable,
  required: (_bill, { node }) => nodeRules[node]?.required,
  check: (bill, _state, { node }) => checkAt(node, bill),
  detail: '/pages/synergy/ErpOmcTaskChangeForm',
})
