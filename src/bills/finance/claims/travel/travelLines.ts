import type { Shown } from '@/frames/bill'
import { place, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import type { TravelClaimBill, TravelDetailRow } from './records'

const journeyLines = (row: Shown<TravelDetailRow>): Line[] => [
  ['出发时间', row.setOutTime],
  ['回程时间', row.backTime],
  ['出差天数', row.days],
  ['出发地点', place(row.departurePlace)],
  ['到达地点', place(row.targetPlace)],
]

/** A trip between its project and its amounts. */
export const tripLines = (row: Shown<TravelDetailRow>): Line[] => [
  ...journeyLines(row),
  ['报销内容', row.feeType_dictText],
  ['交通方式', row.transportMode_dictText],
  ['发票类型', row.isSpecial_dictText],
]

/** A drive in one's own car, below its project. */
export const driveLines = (row: Shown<TravelDetailRow>): Line[] => [
  ...journeyLines(row),
  ['报销内容', row.selfDriving_dictText],
  ['交通方式', row.selfDrivingMode_dictText],
  ['出发里程数(km)', row.startMileage],
  ['返程里程数(km)', row.endMileage],
  ['里程数(km)', row.mileage],
  ['补贴单价(元)', row.subsidyUnitPrice_dictText],
  ['报销金额(元)', row.amount],
  ['补助领款人', row.subsidyProposer_dictText],
]

/** Where the money goes: to the account, or against a loan. */
export const settledLines = (bill: Shown<TravelClaimBill>): Line[] => [
  is(bill.settleType, 0) && ['收款开户行', bill.bankName],
  is(bill.settleType, 0) && ['收款账号', bill.accountNo],
  is(bill.settleType, 2) && ['关联借款申请', bill.loanBillId_dictText],
  is(bill.settleType, 2) && ['未还金额(元)', bill.outstandingAmount],
  is(bill.settleType, 2) && ['支付金额(元)', bill.paymentAmount],
]
