import { erpFinancePaymentSlipApi as api } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import { big, type Amount } from '@/utils/money'

/** A prepayment on a contract, or the payment of an expense claim. */
export class PaymentSlipFeeRow {
  id: string | number = clientRowId()
  currentPaidAmount?: Amount
  /** How much of it expense claims have offset, and how much they still may. */
  onChargedAmount?: Amount
  unChargedAmount?: Amount

  projectId?: string
  projectCode?: string
  projectYear?: Code
  /** "1" a project's contract, "2" a purchase contract. */
  contractType?: Code
  /** Rows from the desktop may name several purchase contracts, joined by ",". */
  contractId?: string

  relReimbursementBillId?: string
  payableAmount?: Amount
  paidAmount?: Amount
  deductionAmount?: Amount
  currentDeductionAmount?: Amount
  unpaidAmount?: Amount
}

/** One payment to somebody outside, out of a team's funds. */
export class PaymentSlip extends BillHead {
  teamId = ''
  teamYear?: Code
  /** The company that pays. */
  applicant = ''
  billCategory: Code = ''
  payAmount: Amount = ''
  /** "1" prepays a contract, "0" pays an expense claim. */
  isRelContract: Code = '1'
  payMode: Code = '1'
  /** A supplier's id. */
  payeeName = ''
  payeeBankName = ''
  payeeAccountNo = ''
  cnapsCode = ''
  companyDiffInstruction = ''
  postscript = ''
  payRemark = ''
  attachments: string | null = null
  itemList: PaymentSlipFeeRow[] = []
}

export const paysToAccount = (slip: PaymentSlip) => is(slip.payMode, 1, 2)

export const paymentSlip = billKind({
  record: PaymentSlip,
  api,
  number: numberForApplicant(api.gainBillNo),
  async title(bill) {
    const amount = !big(bill.payAmount).eq(0) && String(bill.payAmount).replace(/^0/, '')
    return datedTitle([await teamAlias(bill.teamId)], bill, [amount])
  },
  process: {
    flowCode: 'onl_erp_finance_payment_slip',
    formUrl: '/erp/finance/payment/modules/ErpFinancePaymentSlipForm',
    formUrlMobile: '/pages/synergy/erpFinancePaymentSlipList',
    processId: '1527483671239512065',
    beanName: 'erpFinancePaymentSlipServiceImpl',
  },
})
