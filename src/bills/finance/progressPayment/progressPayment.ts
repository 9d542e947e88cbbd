import { erpFinanceProjectProgressPaymentApplicationBillApi as api } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind, numberForApplicant } from '@/frames/bill'
import { getUserInfo } from '@/store'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** What the project's owner owes and has paid. Rates are per cent. */
export class ProgressPaymentOwnerInfo {
  /** "1" when it is tied to a receivable contract. The server spells both names so. */
  isRelConllectionContract: Code = '1'
  /** Several are joined by ","; the figures are those of the first. */
  conllectionContractId: string | null = ''
  ownerContractAmount: Amount = ''
  ownerAdjustedContractAmount: Amount = ''
  ownerReturnedAmount: Amount = ''
  ownerReturnedRate: Amount = ''
}

/** What the contractor is owed, and gets now. */
export class ProgressPaymentConstructInfo {
  /** "1" when it is tied to a pay contract. */
  isRelPaymentContract: Code = '1'
  paymentContractId: string | null = ''
  constructionContractAmount: Amount = ''
  constructionAdjustedContractAmount: Amount = ''
  invoicedTotalAmount: Amount = ''
  paidAmount: Amount = ''
  /** The invoice type; 0 bears no tax. */
  isSpecialInvoice: Code | null = ''
  reimbursementAmount: Amount = ''
  taxAmount: Amount = ''
  untaxedAmount: Amount = ''
  currentPaymentAmount: Amount = ''
  currentPaymentRate: Amount = ''
  paidTotalAmount: Amount = ''
  paidTotalRate: Amount = ''
  /** "1" to an account, "2" without one. */
  payMode: Code | null = ''
  /** A supplier's id. */
  payeeName: string | null = ''
  bankName = ''
  accountNo = ''
  remark = ''
}

/** An instalment for the contractor of a project. */
export class ProgressPayment extends BillHead {
  payee = getUserInfo().empId
  projectId = ''
  /** The company that has signed the project. */
  applicant = ''
  projectBusiTeamId = ''
  projectYear: Code = ''
  projectPaidTotalAmount: Amount = ''
  projectPaidRate: Amount = ''
  isAdvance: Code = ''
  projectPurchaseCategories: Code = ''
  remark = ''
  attachments: string | null = null
  ownerInfo = new ProgressPaymentOwnerInfo()
  constructInfo = new ProgressPaymentConstructInfo()
}

export const progressPayment = billKind({
  record: ProgressPayment,
  api,
  number: numberForApplicant(api.gainBillNo),
  title: async bill =>
    datedTitle([await teamAlias(bill.projectBusiTeamId)], bill, [bill.constructInfo.reimbursementAmount]),
  process: {
    flowCode: 'onl_erp_finance_project_progress_payment_application_bill',
    formUrl: '/erp/finance/projectProgress/modules/ErpFinanceProjectProgressPaymentApplicationBillForm',
    formUrlMobile: '/pages/synergy/erpProjectProgressPaymentApplicationBillList',
    processId: '1522138061967843329',
    beanName: 'erpFinanceProjectProgressPaymentApplicationBillServiceImpl',
  },
})
