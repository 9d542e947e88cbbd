import { assign } from '@/fields'
import type { Contract } from './contract'
import { asRead, withSortOrder } from './terms'

/** For the `prepare` of all node pages of framework and pay contracts. */
export const openAtNode = (bill: Contract) =>
  assign(bill, {
    xgfj: bill.xgfj ?? '',
    masterCopy: bill.masterCopy ?? '',
    entrustList: asRead(bill.entrustList),
    trusteeList: asRead(bill.trusteeList),
  })

/** The pages on which the bill is filed mark its plan, too. */
export function openForFiling(bill: Contract) {
  openAtNode(bill)
  bill.planList = asRead(bill.planList)
}

/** What those pages send. */
export const filedBody = (bill: Contract) => ({
  ...bill,
  cdfs: bill.cdfs === '' ? null : bill.cdfs,
  planList: withSortOrder(bill.planList),
  classList: undefined,
})
