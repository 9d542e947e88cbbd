/*
 * Builds the application form for a project: the amount is formatted together with its capitals,
 * and one name helper serves both the field and the final check.
 */
import { applicationSections } from '@/bills/project/applicationSections'
import { rowChecks, tenderHasEnded } from '@/bills/project/checks'
import { formatAmount } from '@/bills/project/commonFields'
import { projectApply } from '@/bills/project/projectApply'
import { nameIsFree } from '@/bills/shared/projectName'
import { billForm } from '@/frames/form'

export default billForm(projectApply, {
  prepare: bill => formatAmount(bill, { withCapitals: true }),
  // The id goes in as a function, so the helper can read its value at the time of asking.
  setup: bill => ({ name: nameIsFree('project', () => bill.finalProjectId) }),
  sections: (bill, { name }) => applicationSections(bill, name.field(bill.projectName)),
  // The rows are checked only once the name has passed.
  check: async (bill, { name }) => (await name.check(bill.projectName)) || rowChecks(bill),
  afterSave: tenderHasEnded,
})
