import { is } from '@/utils/codes'
import { money, sum } from '@/utils/money'
import { offsetTotal } from '../offsets'
import type { ExpenseClaimBill } from './records'

/** What the fees of the claim's category come to. */
export function feeTotal({ feeCategory, salaryFeeInfoList, purchaseyFeeInfo, dailyFeeInfoList }: ExpenseClaimBill) {
  if (is(feeCategory, 1)) return money(purchaseyFeeInfo.amount || 0)
  return money(is(feeCategory, 0) ? sum(salaryFeeInfoList, 'amount') : sum(dailyFeeInfoList, 'amount'))
}

/** What is set against it. A claim that names a single loan or slip has no rows, and keeps the amount that it came with. */
export function chargedTotal({ relBillType, relBillId, chargedInfoList, chargedAmount }: ExpenseClaimBill) {
  const isSingle = is(relBillType, 1, 2) && relBillId && !chargedInfoList.length
  return isSingle ? money(chargedAmount) : offsetTotal(chargedInfoList)
}
