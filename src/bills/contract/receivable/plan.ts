/*
 * Makes, completes and orders the payments of a receivable plan. The bond and the retention come
 * from one template and start without an amount. `completed` and `withBond` give back a new list,
 * whereas `numberProgress` renames payments in place and `sortPlan` reorders the very list it is
 * given.
 */
import { clientRowId } from '@/frames/form'
import type { DictItem } from '@/utils/dictionaries'
import type { Amount } from '@/utils/money'
import type { Payment } from '../rows'
import { withTaskNames } from '../terms'
import { isBond, isProgress, isRetention } from './figures'

const fixed = (contractPaymentType: string, name: string): Payment => ({
  id: clientRowId(),
  contractPaymentType,
  contractPaymentType_dictText: name,
  kxmc: name,
  je: null,
  planTaskList: [],
  collectMoneyStatus: '未生成',
  taskId_dictText: null,
})
const bond = () => fixed('bail', '履约保证金')
const retention = (): Payment => ({ ...fixed('quality', '质保金'), kxrq: null, kxjdsm: null })

export const firstPlan = ({ byUnit = false } = {}) => (byUnit ? [bond()] : [bond(), retention()])

/** A stored plan. One from before there were bonds gets its bond, and a retention unless it has one. */
export function completed(plan: Payment[]) {
  // A plan that has its bond gets nothing more, even without a retention. So a plan priced by the
  // unit, which begins with the bond alone, stays that way.
  const missing = plan.some(isBond) ? [] : plan.some(isRetention) ? [bond()] : [bond(), retention()]
  return withTaskNames([...plan, ...missing])
}

export const withBond = (plan: Payment[], remitted: Amount) =>
  plan.map(payment => (isBond(payment) ? { ...payment, je: remitted ?? '0' } : payment))

/**
 * Numbers by position in the list, so the second progress payment becomes 进度款2 whatever it was
 * called before.
 */
export const numberProgress = (plan: Payment[]) =>
  plan.filter(isProgress).forEach((payment, index) => (payment.kxmc = `进度款${index + 1}`))

/** Unknown kinds first, then the dictionary's, then bond and retention. */
export function sortPlan(plan: Payment[], kinds: readonly DictItem[]) {
  const order = [...kinds.map(kind => String(kind.value)), 'bail', 'quality']
  // A kind that isn't in `order` gives -1, which puts it ahead of place 0. Payments of the same
  // kind keep their order, as the sort is stable.
  const placeOf = (payment: Payment) => order.indexOf(String(payment.contractPaymentType))
  plan.sort((one, other) => placeOf(one) - placeOf(other))
}
