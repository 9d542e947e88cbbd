import { assign } from '@/fields'
import type { Contract } from './contract'
import { asRead, withSortOrder } from './terms'

/** For the `prepare` of the pages on which a framework or pay contract is filed. */
export const openForFiling = (bill: Contract) =>
  assign(bill, {
    xgfj: bill.xgfj ?? '',
    masterCopy: bill.masterCopy ?? '',
    entrustList: asRead(bill.entrustList),
    trusteeList: asRead(bill.trusteeList),
    planList: asRead(bill.planList),
  })

/** What those pages send. */
export const filedBody = (bill: Contract) => ({
  ...bill,
  cdfs: bill.cdfs === '' ? null : bill.cdfs,
  planList: withSortOrder(bill.planList),
  classList: undefined,
})
