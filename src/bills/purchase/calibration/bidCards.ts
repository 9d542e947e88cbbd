import { cards, type Line } from '@/frames/detail'
import { tracked } from '@/frames/detail/late'
import type { Shown } from '@/frames/bill'
import type { WinningBid } from './calibration'

/** The bids as their approvers read them: in their place while they are on their way, left out when there are none. */
export function bidCards(bill: { unitList: WinningBid[] }, linesOf: (bid: Shown<WinningBid>) => Line[]) {
  const { value, missing } = tracked(() => bill.unitList.length)
  return (missing.length > 0 || value > 0) && cards('中标信息', () => bill.unitList, linesOf, { folded: true })
}
