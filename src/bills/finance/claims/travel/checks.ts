import { TOLD } from '@/fields'
import { toast } from '@/platform'
import { is } from '@/utils/codes'
import { big, minus } from '@/utils/money'
import { tripTotal } from './figures'
import type { TravelClaimBill } from './records'

/** Drives that were copied from trips have no readings yet. */
const unfinishedDrives = (bill: TravelClaimBill) =>
  bill.reimbursementDetail.flatMap((row, index) => (row.startMileage ? [] : index + 1))

/** Only tells, so that the fields can show what else is wrong; `checkTravelClaim` stops the claim. */
export function tellUnfinishedDrives(bill: TravelClaimBill) {
  const places = unfinishedDrives(bill).join('，')
  if (places) void toast(`请完善自驾公里数补助明细中序号为【${places}】的明细信息！`, { kind: 'error' })
}

export function checkTravelClaim(bill: TravelClaimBill) {
  const left = minus(tripTotal(bill), bill.chargedAmount)
  if (unfinishedDrives(bill).length) return TOLD
  if (is(bill.relBillType, 1, 2) && !bill.chargedInfoList.length) return '请填写冲账信息'
  if (left < 0) return '本次冲账金额不能大于报销金额'
  if (big(bill.currentPaymentAmount).gt(left)) return '本次支付金额不能大于报销金额冲账后的剩余金额'
}
