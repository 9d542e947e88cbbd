import { loan } from '@/bills/finance/loan/loan'
import { loanSections } from '@/bills/finance/loan/loanSections'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(loan, {
  setup: useTeamCompany,
  sections: loanSections,
  editable: ['companyDiffInstruction'],
  detail: '/pages/synergy/loanBill',
})
