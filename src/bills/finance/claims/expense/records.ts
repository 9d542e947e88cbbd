import { BillHead } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import type { OffsetRow } from '../offsets'

class Fee {
  bigCategory = ''
  smallCategory = ''
  /** The small category's. */
  checkPosition?: string | null
  isSpecial: Code = ''
  amount: Amount = ''
  taxation: Amount = 0
  untaxedAmount: Amount = ''
  taxRate: Amount = 0
}

/** Its categories are codes of the system's category tree. */
export class FeeRow extends Fee {
  id: string | number = clientRowId()
  bigCategoryName = ''
  smallCategoryName = ''
  isSpecial_dictText = ''
}

export class SalaryFeeRow extends FeeRow {
  /** The big category's: "1" asks for an invoice type. */
  isMust?: Code | null
}

export class DailyFeeRow extends FeeRow {
  projectId = ''
  projectName = ''
  projectCode?: string
  performanceAttributionYear: Code = ''
  relContractId = ''
  relContractName = ''
  taskCategory = ''
}

/** A purchase under a contract. Its categories are ids of material categories. */
export class PurchaseFeeRow extends Fee {
  projectId = ''
  projectCode = ''
  performanceAttributionYear: Code = ''
  /** The project's receivable contract: its amount, and what has come in. */
  contractTotalAmount?: Amount
  contractActualCollectAmount?: Amount
  /** A contract of the project's archive; without a project a purchase contract. */
  relContractId = ''
  teamId?: string
  paymentAmount: Amount = ''
  collectedAmount: Amount = ''
  unpaymentAmount: Amount = ''
  paymentProportion?: Amount
}

/** What an employee has paid for the company and wants back. Amounts are yuan. */
export class ExpenseClaimBill extends BillHead {
  /** "0" salary rows, "1" the purchase record, "2" cost rows. */
  feeCategory: Code = '0'
  teamId = ''
  teamYear = ''
  /** The applying company. */
  applicant = ''
  companyDiffInstruction = ''
  teamFeeCategory = ''
  billCategory: Code = ''
  isUseBusinessCard: Code = ''
  applyExplain = ''
  attachments: string | null = ''

  salaryFeeInfoList: SalaryFeeRow[] = []
  purchaseyFeeInfo = new PurchaseFeeRow()
  /** Whether the cost rows name projects. */
  isRelProject: Code = '1'
  dailyFeeInfoList: DailyFeeRow[] = []
  /** The fees' total, written by a save. */
  accumulateAmount?: Amount

  isPay: Code = ''
  payAmount: Amount = ''
  /** "0" is a transfer, the only one with a payee. */
  settleType: Code = ''
  settleType_dictText = ''
  /** "1" to an employee, "2" to a counterparty: `accountName` holds that one's id. */
  transferType: Code = ''
  accountName = ''
  bankName = ''
  cnapsCode = ''
  accountNo = ''
  postscript = ''

  /** "1" loans and "2" payment slips are offset in rows; "3" is the deposit bill `relBillId`. */
  relBillType: Code = ''
  chargedInfoList: OffsetRow[] = []
  /** The offsets' total, written by a save. */
  chargedAmount?: Amount
  relBillId = ''
  depositRemittanceAmount: Amount = ''
  depositServiceCharge: Amount = ''
  depositInterestAmount: Amount = ''
  depositReturnAmount: Amount = ''
  depositUnreturnAmount: Amount = ''

  // Of claims that offset a single loan or slip without rows. The phone only ever empties them.
  borrowLoanAmount: Amount = ''
  borrowOnloanAmount: Amount = ''
  borrowUnloanAmount: Amount = ''
  borrowPayAmount: Amount = ''
  payPayableAmount: Amount = ''
  payOnChargedAmount: Amount = ''
  payUnChargedAmount: Amount = ''
  payApplicant = ''
  payPayeeName = ''
  payPaidAmount: Amount = ''
  payDeductionAmount: Amount = ''
}
