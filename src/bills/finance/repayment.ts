import { BillHead, billKind } from '@/frames/bill'
import { getUserInfo } from '@/store'
import { chineseDate } from '@/utils/dates'
import { sum } from '@/utils/money'

/** What is paid back on one loan. Its figures are those of the loan when it was chosen. */
export class Repayment {
  id?: string | number
  loanBillId = ''
  amount: number | string = ''
  useDate = ''
  returnDate = ''
  currentReturnAmount = ''
  returnedTotalAmount: number | string = ''
  reimbursedTotalAmount: number | string = ''
  totalAmount: number | string = ''
  unreturnedTotalAmount = ''
  remark = ''
}

/** Loans of one team and one company that an employee pays back. */
export class RepaymentSlip extends BillHead {
  teamId = ''
  teamYear = ''
  applyCompany = ''
  remark = ''
  attachments: string | null = null
  slipDetailList: Repayment[] = []
}

const url = '/api/erp/finance/repayment/erpFinanceRepaymentSlip'

export const repayment = billKind({
  record: RepaymentSlip,
  url,
  number: 'gainBillNo',
  title: bill =>
    [
      bill.teamId && (bill.teamId_dictText ?? bill.teamId),
      getUserInfo().employee?.name,
      chineseDate(bill.createTime),
      sum(bill.slipDetailList, 'currentReturnAmount'),
    ]
      .filter(Boolean)
      .join(' - '),
  lists: { slipDetailList: { url: `${url}Detail/allList`, key: 'billId' } },
  process: {
    flowCode: 'onl_erp_finance_repayment_slip',
    formUrl: '/erp/finance/repayment/modules/ErpFinanceRepaymentSlipForm',
    formUrlMobile: '/pages/synergy/erpFinanceRepaymentSlipForm',
    processId: '',
    beanName: 'erpFinanceRepaymentSlipServiceImpl',
  },
})
