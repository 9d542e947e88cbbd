import { loan } from '@/bills/finance/loan'
import { loanSections } from '@/bills/finance/loanSections'
import { useTeamCompany } from '@/bills/finance/useTeamCompany'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(loan, {
  setup: useTeamCompany,
  sections: loanSections,
  editable: ['companyDiffInstruction'],
  detail: '/pages/synergy/loanBill',
})
