import { BillHead } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import type { OffsetRow } from '../offsets'

/** A trip (`detailType` 1) or a drive in one's own car (2). It holds only what has been entered. */
export class TravelDetailRow {
  detailType?: Code
  /** Its place in the list when it was first saved. */
  key?: number
  projectId?: string | null
  projectCode?: string
  attributionYear?: Code
  taskId?: string
  taskDescription?: string
  setOutTime?: string
  backTime?: string
  /** "2天9小时" */
  days?: string
  departurePlace?: string
  targetPlace?: string
  amount?: Amount
  remark?: string | null

  feeType?: Code | null
  transportMode?: Code | null
  isSpecial?: Code | null
  taxation?: Amount
  untaxedAmount?: Amount
  taxRate?: Amount

  selfDriving?: Code
  selfDrivingMode?: Code
  startMileage?: Amount
  endMileage?: Amount
  mileage?: Amount
  /** A code, not the price itself. */
  subsidyUnitPrice?: Code | null
  oilCard?: string
  subsidyProposer?: string
}

/** What a business trip has cost. Amounts are yuan. */
export class TravelClaimBill extends BillHead {
  teamId: string | null = null
  teamYear?: string
  companyId: string | null = null
  companyDiffInstruction = ''
  /** The travellers' ids, joined by ","; the server adds their names. */
  employeeId = ''
  employeeName?: string
  billCategory: Code = ''
  teamFeeCategory = ''
  isRelProject: Code = '1'
  isUseBusinessCard: Code = ''
  travelReasons = ''
  attachments: string | null = null

  /** The trips, whose sum is claimed. */
  travelDetail: TravelDetailRow[] = []
  /** The drives, whose subsidy is paid on an oil card. */
  reimbursementDetail: TravelDetailRow[] = []

  /** "1" offsets loans. */
  relBillType: Code = '1'
  chargedInfoList: OffsetRow[] = []
  chargedAmount?: Amount
  /** The trips less the offsets. */
  currentPaymentAmount: Amount = 0

  /** "0" is paid to an employee, "2" settled against one loan. */
  settleType: Code = ''
  /** The payee's employee id. */
  payeeName = ''
  bankName: string | null = ''
  cnapsCode: string | null = ''
  accountNo: string | null = ''
  loanBillId?: string | null
  loanBillId_dictText = ''
  /** What is open on that loan, and what is paid out beyond it. */
  outstandingAmount: Amount = ''
  paymentAmount: Amount = ''

  checkStatus = 0
  applyOilFilling = '0'
}
