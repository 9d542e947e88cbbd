/*
 * Decides whether a calibration may go on, and answers a message if not. Links and bids must be
 * there; after that an opinion lifts the limit.
 */
import type { MaterialCategory } from '@/api'
import { sum } from '@/utils/money'
import { opinionOf, type Calibration } from './calibration'

/** From which sum on an opinion must come first: by the category's code, for some then by the business segment. */
const limits: Partial<Record<string, number | Partial<Record<string, number>>>> = {
  '01': 100_000,
  '02': {
    HBZXYWBKFZR: 100_000,
    ZLYWYWBKFZR: 200_000,
    JYJCYWBKFZR: 100_000,
    SZXXYWBKFZR: 200_000,
    HBGJYWBKFZR: 100_000_000,
    LTYWYWBKFZR: 100_000,
    SLYWYWBKFZR: 100_000_000,
  },
}

export function checkCalibration(bill: Calibration, categories?: MaterialCategory[] | null) {
  const [link] = bill.detailList
  if (!link) return '请添加招标采购申请信息！'
  if (!bill.unitList.length) return '请添加中标信息！'
  if (opinionOf(bill)) return

  // An unknown category, or a segment that isn't in the table, has no limit.
  const ofCategory = limits[categories?.find(({ id }) => id === link.provisionBroad)?.categoryCode ?? '']
  const limit = typeof ofCategory === 'object' ? ofCategory[link.businessSegment ?? ''] : ofCategory
  // The limit itself is already too much: with 100000, bids of 99999 pass and 100000 don't.
  if (limit && sum(bill.unitList, 'bidding') >= limit)
    return `当前中标总金额超过标准金额${limit}元，请先发起“定标意见单”流程`
}
