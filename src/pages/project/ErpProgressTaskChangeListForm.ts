/*
 * Builds the form for changing a task in production. useChoices holds the category, the flags and
 * the pickers' options, and the sections spread these over the fields. Two conditions shape the
 * result: a changed production team locks what the new team has to say, and a due payment locks
 * the team and the progress template.
 */
import { taskTypeOf } from '@/bills/shared/taskType'
import { checkApplication } from '@/bills/task/change/checks'
import { prepareDraft, useChoices } from '@/bills/task/change/choices'
import { applicantsMembers, budgetSection, paymentSection, progressSection } from '@/bills/task/change/sections'
import { mayBeChanged, taskChange } from '@/bills/task/change/taskChange'
import { departmentField } from '@/bills/task/heads'
import { priceLines } from '@/bills/task/lines'
import { headSection, projectSection, taskField } from '@/bills/task/origin'
import { categoryFields, fixed } from '@/bills/task/taskFields'
import { fields, section } from '@/fields'
import { billForm } from '@/frames/form'
import { persons, personsPopup, teams } from '@/qx-components/pickers'

export default billForm(taskChange, {
  prepare: prepareDraft,
  setup: useChoices,
  // What isn't taken out by name stays in choices, which holds the options of the single pickers.
  // Most are spread last in their field and so win over the options above them; for the template
  // it is the other way round, and readonly is written last.
  sections(bill, { category, isChangeProductTeam, isHasProductTeam, isPaymentDue, ...choices }) {
    const f = fields(bill)
    // After a hand-over these are for the new team to say.
    const ofTeam = { required: !isChangeProductTeam, readonly: isChangeProductTeam }
    // ofTeam also goes to the members, the budget and the payments, so these sections get the same
    // rule as the task's own fields. accounting repeats the required part for categoryFields.
    return [
      headSection(bill),
      projectSection(bill, choices.projectChoice),
      section('任务信息', [
        taskField(bill, 'producting', choices.taskChoice),
        f.category('categoryCode', '业务分类', {
          required: true,
          placeholder: '请输入业务分类',
          selectParent: false,
          shows: bill.categoryName,
          ...choices.categoryChoice,
        }),
        fixed(priceLines(bill)),
        f.pick('productTeam', '生产团队', teams, {
          required: true,
          readonly: isPaymentDue || isHasProductTeam,
          query: { tdlx: 2 },
          ...choices.teamChoice,
        }),
        fixed([['任务类型', taskTypeOf(bill.categoryName)]]),
        departmentField(bill, ofTeam),
        f.pick('minister', '部门负责人', persons, { ...ofTeam, multi: true, query: { departIds: bill.executeDepart } }),
        f.pick('projectLeading', '项目负责人', personsPopup, {
          ...ofTeam,
          query: { empUserType: 'full_research' },
          ...choices.leaderChoice,
        }),
        ...categoryFields(bill, category, ofTeam, { accounting: { required: ofTeam.required } }),
        f.area('instruction', '说明'),
        f.files('taskFile', '任务附件'),
      ]),
      applicantsMembers(bill, ofTeam),
      budgetSection(bill, (name, label) => f.money(name, label, ofTeam)),
      progressSection(bill, { ...choices.templateChoice, readonly: isChangeProductTeam || isPaymentDue }),
      paymentSection(bill, ofTeam),
    ]
  },
  // With a changed team the locked fields may be empty, so checkApplication is skipped and false
  // lets the form pass.
  check: (bill, { isChangeProductTeam }) => !isChangeProductTeam && checkApplication(bill),
  afterSave: mayBeChanged,
})
