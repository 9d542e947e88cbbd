import { loan } from '@/bills/finance/loan'
import { loanSections } from '@/bills/finance/loanSections'
import { useBorrowLimit } from '@/bills/finance/useBorrowLimit'
import { useTeamCompany } from '@/bills/finance/useTeamCompany'
import { billForm } from '@/frames/form'

export default billForm(loan, {
  setup: bill => ({ ...useTeamCompany(bill), ...useBorrowLimit(bill) }),
  sections: loanSections,
  check: (_bill, { isWithinLimit }) => isWithinLimit(),
})
