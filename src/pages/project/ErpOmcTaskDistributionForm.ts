/*
 * Builds the form that distributes a project's task. The picked project and task are handed to
 * takeProject and takeTask, which work on the bill, while the category is kept in the form's
 * state; the task's section reads both. The members, budget, progress and payments below it are
 * drawn from the bill.
 */
import { categoryOf, useCategory } from '@/bills/shared/category'
import { isByUnit } from '@/bills/shared/pricing'
import { application, mayBeDistributed, prepareDraft, takeProject, takeTask } from '@/bills/task/application'
import { departmentField, hasOneHead } from '@/bills/task/heads'
import { budgetLines, taskLines, templateLines } from '@/bills/task/lines'
import { memberLines } from '@/bills/task/memberRows'
import { headSection, projectSection, taskField } from '@/bills/task/origin'
import { paymentCard } from '@/bills/task/payments'
import { progressLines } from '@/bills/task/progress'
import { paymentsOfTask, type Member } from '@/bills/task/taskDistribution'
import { categoryFields, fixed, foldedRows } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { named } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { billForm } from '@/frames/form'
import { persons, personsPopup, progressTemplates } from '@/qx-components/pickers'

/**
 * Titles the folded rows of both progress and payments; a row may have no name yet.
 */
const nodeName = (row: { nodeName?: string | null }) => row.nodeName
const memberName = (row: Shown<Member>) => row.projectMember_dictText

export default billForm(application, {
  prepare: prepareDraft,
  // The category is read here for a bill that is opened, and replaced in onPick when a task is
  // picked.
  setup: bill => ({ category: useCategory(bill) }),
  // The state is kept whole instead of being destructured, because onPick assigns to
  // state.category; assigning to a destructured variable wouldn't reach the form.
  sections(bill, state) {
    const f = fields(bill)
    const { distributionDtList, progressVoList, progressNodeVoList } = bill
    return [
      headSection(bill),
      projectSection(bill, { onPick: project => takeProject(bill, project) }),
      section('任务信息', [
        taskField(bill, 'waiting', {
          // Both reads run side by side, and onPick gets their results in this order. Without an
          // id no payments are asked for, and undefined takes their place. If either read fails,
          // the whole promise is rejected.
          brings: ({ id, categoryCode }) =>
            Promise.all([id ? paymentsOfTask(id) : undefined, categoryOf(categoryCode)]),
          onPick(task, [payments, category]) {
            takeTask(bill, task, payments)
            state.category = category
          },
        }),
        fixed(taskLines(bill, { onForm: true })),
        departmentField(bill),
        f.pick('minister', '部门负责人', persons, { multi: true, query: { departIds: bill.executeDepart } }),
        f.pick('projectLeading', '项目负责人', personsPopup, { query: { empUserType: 'full_research' } }),
        ...categoryFields(bill, state.category, { readonly: true }),
        f.area('instruction', '说明'),
        f.files('taskFile', '任务附件'),
      ]),
      section(
        '项目成员',
        foldedRows(distributionDtList, memberName, row => memberLines(bill, row)),
      ),
      section('项目预算', [fixed(budgetLines(bill, '人工成本(元)'))]),
      section('任务进度', [
        fixed([['进度模板', named(progressTemplates, bill.templateId)], ...templateLines(bill, { onForm: true })]),
        ...(progressVoList.length ? foldedRows(progressVoList, nodeName, progressLines) : []),
      ]),
      !isByUnit(bill) &&
        section('款项进度', foldedRows(progressNodeVoList, nodeName, paymentCard, '合同未签订，暂无数据')),
    ]
  },
  // A missing task type is reported first; hasOneHead is asked only when there is a type.
  check: bill => (!bill.taskType && '请选择任务类型!') || hasOneHead(bill),
  afterSave: mayBeDistributed,
})
