import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big, minus, money, plus, type Amount } from '@/utils/money'
import type { Redistribution } from './taskRedistribution'

/** What the source task had before the split. */
export interface Whole {
  contract: number
  fee: number
}

/** In whole cents, like the amounts that are split off: else nothing could ever be all of it. */
export const wholeOf = (contract?: Amount, fee?: Amount): Whole => ({
  contract: Number(money(contract)),
  fee: Number(money(fee)),
})

export const wholeOfStored = (bill: Redistribution) =>
  wholeOf(
    plus(bill.separateContractAmount, bill.contractAmount),
    plus(bill.needCutContractAmount, bill.cutContractAmount),
  )

export const isAllOf = (part: Amount, whole: Amount) => big(part).eq(big(whole))

export const ends = (bill: Redistribution) => is(bill.isCancel, 1)

const within = (part: Amount, whole: number) =>
  isEmpty(part) ? part : money(Math.max(0, Math.min(big(part).toNumber(), whole)))

/** The split amounts within their bounds, and what they leave to the source task. */
export function splitOf(bill: Redistribution, whole: Whole): Partial<Redistribution> {
  const separateContractAmount = within(bill.separateContractAmount, whole.contract)
  const needCutContractAmount = within(bill.needCutContractAmount, whole.fee)
  const contractAmount = money(minus(whole.contract, separateContractAmount))
  const estimate = big(bill.estimatedContractAmount)
  const hasRate = !!whole.contract && !estimate.eq(0)
  return {
    separateContractAmount,
    needCutContractAmount,
    ...(!!whole.contract && { contractAmount }),
    ...(hasRate && { contractRate: big(contractAmount).times(100).div(estimate).toFixed(2) }),
    ...(!!whole.fee && { cutContractAmount: money(minus(whole.fee, needCutContractAmount)) }),
  }
}

/** The same after typing: giving away all of either amount ends the source task. */
export function typedSplitOf(bill: Redistribution, whole: Whole): Partial<Redistribution> {
  const split = splitOf(bill, whole)
  const leavesNothing =
    isAllOf(split.separateContractAmount, whole.contract) || isAllOf(split.needCutContractAmount, whole.fee)
  return { ...split, ...(leavesNothing && { isCancel: '1' }) }
}

/** The source task ends, and gives everything away. */
export const fullSplitOf = (bill: Redistribution, whole: Whole): Partial<Redistribution> => ({
  contractAmount: 0,
  cutContractAmount: 0,
  ...splitOf({ ...bill, separateContractAmount: whole.contract, needCutContractAmount: whole.fee }, whole),
})

/** Each share is rounded alone: no remainder is spread. */
export function moneyByRate(total: Amount, rate: Amount) {
  if (isEmpty(rate)) return ''
  const cents = Math.round((((Number(total) || 0) * Number(rate)) / 100 + Number.EPSILON) * 100)
  return cents && money(cents / 100)
}
