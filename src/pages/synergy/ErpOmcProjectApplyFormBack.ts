/*
 * Builds the page on which a project application is edited at an approval node. prepare formats
 * the amounts, setup makes the name checker that the name field and the check share, and the task
 * key decides what is open for editing.
 */
import { applicationSections } from '@/bills/project/applicationSections'
import { approversExist, rowChecks } from '@/bills/project/checks'
import { formatAmount } from '@/bills/project/commonFields'
import { alwaysRequired, applicationKeys, edits, openInApplication } from '@/bills/project/nodes'
import { DETAIL, projectApply } from '@/bills/project/projectApply'
import { findNamesakes, nameIsFree } from '@/bills/shared/projectName'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(projectApply, {
  prepare: bill => formatAmount(bill),
  setup: bill => ({ name: nameIsFree('project', () => '', { own: bill.projectName }) }),
  sections: (bill, { name }, { isToDo, taskKey }) =>
    applicationSections(
      bill,
      { ...name.field(bill.projectName), action: isToDo && !edits(applicationKeys, taskKey) && findNamesakes },
      { noPerformance: '请输入预计预计经营绩效!' },
    ),
  editable: (_bill, { taskKey }) => openInApplication(taskKey),
  required: [...alwaysRequired, 'isPrepareEstablish', 'finalProjectId'],
  // A message from the name check ends the chain, so rowChecks runs only once that check has come
  // back falsy.
  check: async (bill, { name }) => (await name.check(bill.projectName)) || rowChecks(bill),
  afterSave: (bill, _state, { taskKey }) => taskKey === applicationKeys.withApprovers && approversExist(bill),
  showsTaskTitle: true,
  detail: DETAIL,
})
