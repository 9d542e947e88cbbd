import { is } from '@/utils/codes'
import { big, type Amount } from '@/utils/money'
import type { SplitContract } from './contract'

export const hundredths = (part: Amount, times: Amount, by: Amount) => big(part).times(big(times)).div(big(by)).round(2)

export const amountOfShare = (total: Amount, percent: Amount) => hundredths(total, percent, 100).toNumber()
export const shareOfAmount = (total: Amount, part: Amount) =>
  Number(total) ? hundredths(part, 100, total).toNumber() : 0

/** Brings each task's amount into line with its share, or its share with its amount. */
export function alignShares({ bchte, distributionMethod, classList }: SplitContract) {
  for (const share of classList)
    if (is(distributionMethod, 1)) share.fphte = amountOfShare(bchte, share.htzb)
    else share.htzb = shareOfAmount(bchte, share.fphte)
}
