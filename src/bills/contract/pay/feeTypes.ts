/*
 * Derives from the fee type which fields and labels a contract has: type 3 goes without owner and
 * bond and has its own labels, and type 2 has no task.
 */
import { is } from '@/utils/codes'
import type { Contract } from '../contract'

/** Research has no owner, and so no bond. */
export const isResearch = (bill: Contract) => is(bill.feeType, 3)
export const hasTask = (bill: Contract) => !is(bill.feeType, 2)

export const labelsOf = (bill: Contract) =>
  isResearch(bill)
    ? { year: '研发归属年度', undertaker: '研发项目负责人', company: '研发归属公司' }
    : { year: '业绩归属年度', undertaker: '项目承接人', company: '收款签订单位' }
