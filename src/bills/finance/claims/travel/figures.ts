import dayjs from 'dayjs'
import { minus, money, sum, times } from '@/utils/money'
import type { TravelClaimBill, TravelDetailRow } from './records'

export const tripTotal = (bill: TravelClaimBill) => sum(bill.travelDetail, 'amount')
export const driveTotal = (bill: TravelClaimBill) => sum(bill.reimbursementDetail, 'amount')

export const payable = (bill: TravelClaimBill) => ({ currentPaymentAmount: minus(tripTotal(bill), bill.chargedAmount) })

/** What the trips cost beyond the loan that the claim is settled against. */
export function beyondLoan(bill: TravelClaimBill): Partial<TravelClaimBill> {
  if (!bill.loanBillId) return {}
  const beyond = minus(tripTotal(bill), bill.outstandingAmount)
  return { paymentAmount: beyond > 0 ? money(beyond) : 0 }
}

/** The length of a journey, once both times are there. A return before the start is put to the start. */
export function duration({ setOutTime, backTime }: TravelDetailRow): TravelDetailRow {
  if (!setOutTime || !backTime) return {}
  if (dayjs(backTime).isBefore(setOutTime)) return { backTime: setOutTime, days: '0天0小时' }
  const hours = dayjs(backTime).diff(setOutTime, 'hour')
  return { days: `${Math.floor(hours / 24)}天${hours % 24}小时` }
}

const yuanPerKm: Record<string, number> = { 1: 1, 2: 1.5 }

/** Distance and amount, once both readings are there. No amount before a price was chosen; a cleared one is 0.5. */
export function subsidy({ startMileage, endMileage, subsidyUnitPrice, amount }: TravelDetailRow): TravelDetailRow {
  if (!startMileage || !endMileage) return {}
  const mileage = String(Math.max(0, minus(endMileage, startMileage)))
  if ((subsidyUnitPrice === undefined || subsidyUnitPrice === null) && !money(amount)) return { mileage }
  return { mileage, amount: money(times(mileage, yuanPerKm[subsidyUnitPrice ?? ''] ?? 0.5)) }
}

/** A trip as a drive: its project, times and places. */
export const asDrive = (trip: TravelDetailRow): TravelDetailRow => ({
  ...trip,
  detailType: '2',
  feeType: null,
  transportMode: null,
  isSpecial: null,
  amount: null,
  taxation: null,
  untaxedAmount: null,
  remark: null,
})
