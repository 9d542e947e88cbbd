import { erpFinanceRepaymentSlipApi as api } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { sum } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'

/** What is paid back on one loan. Its figures are those of the loan when it was chosen. */
export class Repayment {
  id: string | number = clientRowId()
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

export const repayment = billKind({
  record: RepaymentSlip,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: async bill =>
    datedTitle([await teamAlias(bill.teamId)], bill, [sum(bill.slipDetailList, 'currentReturnAmount')]),
  lists: { slipDetailList: billId => api.getChildData({ billId, ...ALL_ROWS }) },
  process: {
    flowCode: 'onl_erp_finance_repayment_slip',
    formUrl: '/erp/finance/repayment/modules/ErpFinanceRepaymentSlipForm',
    formUrlMobile: '/pages/synergy/erpFinanceRepaymentSlipForm',
    processId: '',
    beanName: 'erpFinanceRepaymentSlipServiceImpl',
  },
})
