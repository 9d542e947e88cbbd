/*
 * Builds the loan form, whose setup merges the team-company helpers with the borrowing-limit ones,
 * so that the final check can take `checkLimit` from there.
 */
import { dropStrayProject, loan } from '@/bills/finance/loan/loan'
import { loanSections } from '@/bills/finance/loan/loanSections'
import { useBorrowLimit } from '@/bills/finance/loan/useBorrowLimit'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { billForm } from '@/frames/form'

export default billForm(loan, {
  prepare: dropStrayProject,
  // On a shared key the borrowing-limit helpers win, being spread last.
  setup: bill => ({ ...useTeamCompany(bill), ...useBorrowLimit(bill) }),
  sections: loanSections,
  check: (_bill, { checkLimit }) => checkLimit(),
})
