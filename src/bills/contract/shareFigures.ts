import { is } from '@/utils/codes'
import { big, type Amount } from '@/utils/money'
import { isEmpty } from '@/utils/isEmpty'
import type { SplitContract } from './contract'
import type { TaskShare } from './rows'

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

const fits = (total: Amount, { fphte, htzb }: TaskShare) =>
  !isEmpty(fphte) && big(fphte).minus(amountOfShare(total, htzb)).abs().lt(big(total).div(10000))

/** The same for a bill that is opened. A third of 1000.00 may be 333.34, though its share has only two decimals. */
export const alignStoredShares = (bill: SplitContract) =>
  alignShares({ ...bill, classList: bill.classList.filter(share => !fits(bill.bchte, share)) })

/** Where shares give the amounts, the next node works these out again: what was typed must follow from its share. */
export function withOwnShares({ bchte, distributionMethod, classList }: SplitContract) {
  if (!is(distributionMethod, 1) || !Number(bchte)) return classList
  return classList.map(share => (fits(bchte, share) ? share : { ...share, htzb: shareOfAmount(bchte, share.fphte) }))
}
