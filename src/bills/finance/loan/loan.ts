import { erpFinanceLoanBillApi as api } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { assign } from '@/fields'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { getUserInfo } from '@/store'
import { is, type Code } from '@/utils/codes'
import { chineseDate } from '@/utils/dates'
import { minus, money, plus, type Amount } from '@/utils/money'

/** Money that an employee borrows. Amounts are yuan. */
export class Loan extends BillHead {
  teamId: string | null = null
  teamYear = ''
  companyId = ''
  /** Why a company pays that the team doesn't belong to. */
  companyDiffInstruction = ''
  useDate = ''
  /** "1" for a project, "0" for none. */
  isFree = '1'
  projectId: string | null = null
  projectCode?: string
  projectYear?: Code
  projectType: string | null = null
  /** "1" is set off against claims; all others are paid out to an account. */
  borrowMode: string | null = null
  purpose: string | null = null
  returnDate = ''
  amount = ''
  borrowExplain = ''
  payee = getUserInfo().empId
  bankName = getUserInfo().employee?.bankName ?? ''
  bankAccountNo = getUserInfo().employee?.bankCard ?? ''
  attachments: string | null = null
  // Kept by the server.
  repaymentAmount = 0
  travelReimbursementAmount = 0
  expenseReimbursementAmount = 0
  settleAccounts = '0'
  checkStatus = 0
  isCrossMonthInvalid?: string
  relBillId?: string
}

export const loan = billKind({
  record: Loan,
  api,
  number: numberForApplicant(api.gainBillNo),
  async title({ teamId, createTime, amount }) {
    const named = `${ownName()} - ${chineseDate(createTime)}`
    return [await teamAlias(teamId), named, amount].filter(Boolean).join('-')
  },
  process: {
    flowCode: 'onl_erp_finance_loan_bill',
    formUrl: '/erp/finance/borrow/modules/ErpFinanceLoanBillForm',
    formUrlMobile: '/pages/synergy/loanBill',
    processId: '1519139387793809409',
    beanName: 'erpFinanceLoanBillServiceImpl',
  },
})

/** A loan that isn't set off against claims is paid out to an account. */
export const isPaidOut = ({ borrowMode }: Pick<Loan, 'borrowMode'>) => !is(borrowMode, 1)

/** A stored loan that is for no project may still name one. */
export function dropStrayProject(bill: Loan) {
  if (is(bill.isFree, 0)) assign(bill, { projectId: '' })
}

export type LoanFigures = {
  [Entry in 'amount' | 'repaymentAmount' | 'travelReimbursementAmount' | 'expenseReimbursementAmount']?: Amount
}

/** What has become of a loan: repaid, set off by claims, and still open. */
export function balanceOf(loan: LoanFigures) {
  const returned = loan.repaymentAmount ?? 0
  const reimbursed = plus(loan.travelReimbursementAmount, loan.expenseReimbursementAmount)
  const settled = plus(returned, reimbursed)
  return { returned, reimbursed, settled, open: money(minus(loan.amount, settled)) }
}
