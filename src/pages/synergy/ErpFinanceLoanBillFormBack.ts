/*
 * Loan form for an approval node, where the company difference explanation is the one field listed
 * as editable. Stray project data is dropped in prepare, and the team and company state from setup
 * goes to the sections.
 */
import { dropStrayProject, loan } from '@/bills/finance/loan/loan'
import { loanSections } from '@/bills/finance/loan/loanSections'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { nodeEdit } from '@/frames/form'

export default nodeEdit(loan, {
  prepare: dropStrayProject,
  setup: bill => useTeamCompany(bill),
  sections: loanSections,
  editable: ['companyDiffInstruction'],
  required: [
    'teamId',
    'companyId',
    'useDate',
    'borrowMode',
    'purpose',
    'returnDate',
    'amount',
    'borrowExplain',
    'payee',
    'bankName',
    'bankAccountNo',
  ],
  detail: '/pages/synergy/loanBill',
})
