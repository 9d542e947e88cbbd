import { request } from '@/api/request'
import { ownName } from '@/bills/shared/numberedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind, clientRowId } from '@/frames/form'
import { chineseDate } from '@/utils/dates'
import { sum } from '@/utils/money'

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

const url = '/api/erp/finance/repayment/erpFinanceRepaymentSlip'

export const repayment = billKind({
  record: RepaymentSlip,
  url,
  number: 'gainBillNo',
  async title({ teamId, createTime, slipDetailList }) {
    const total = sum(slipDetailList, 'currentReturnAmount')
    return [await teamAlias(teamId), ownName(), chineseDate(createTime), total].filter(Boolean).join(' - ')
  },
  lists: { slipDetailList: billId => request.get(`${url}Detail/allList`, { billId }) },
  process: {
    flowCode: 'onl_erp_finance_repayment_slip',
    formUrl: '/erp/finance/repayment/modules/ErpFinanceRepaymentSlipForm',
    formUrlMobile: '/pages/synergy/erpFinanceRepaymentSlipForm',
    processId: '',
    beanName: 'erpFinanceRepaymentSlipServiceImpl',
  },
})
