/*
 * Builds the expense claim form: `followFirstCostRow` prepares the bill, the check needs the
 * team's alias besides the bill, and a status update for the bill number follows the save.
 */
import { checkExpenseClaim } from '@/bills/finance/claims/expense/checks'
import { expenseClaim, followFirstCostRow } from '@/bills/finance/claims/expense/expenseClaim'
import { formSections } from '@/bills/finance/claims/expense/expenseSections'
import { teamAlias } from '@/bills/shared/titleNames'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { billForm } from '@/frames/form'
import { useStore } from '@/store'
import { writing } from '@/utils/patiently'

export default billForm(expenseClaim, {
  prepare: followFirstCostRow,
  setup: bill => useTeamCompany(bill, { company: 'applicant' }),
  sections: formSections,
  // The alias is awaited here because the check takes it as a plain value.
  check: async bill => checkExpenseClaim(bill, await teamAlias(bill.teamId)),
  async afterSave({ billNo }) {
    await writing(useStore().getUpdateStatus(billNo))
  },
})
