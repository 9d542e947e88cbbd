import Big from 'big.js'

export { convertCurrency } from './capitals'

export type Amount = number | string | null | undefined

/** For exact sums of several steps. What is empty or no number counts as 0. */
export function big(value: Amount): Big {
  try {
    return new Big((typeof value === 'string' ? value.trim() : value) || 0)
  } catch {
    return new Big(0)
  }
}

const fold =
  (step: (left: Big, right: Big) => Big) =>
  (first: Amount, ...rest: Amount[]) =>
    rest.reduce<Big>((total, value) => step(total, big(value)), big(first)).toNumber()

export const plus = /* #__PURE__ */ fold((left, right) => left.plus(right))
export const minus = /* #__PURE__ */ fold((left, right) => left.minus(right))
export const times = /* #__PURE__ */ fold((left, right) => left.times(right))

/** The exact sum of one field of all rows: `sum(bill.items, 'amount')`. */
export const sum = <Row>(rows: readonly Row[] | null | undefined, field: keyof Row): number =>
  plus(0, ...(rows ?? []).map(row => row[field] as Amount))

/** An amount as it is shown and stored: two decimals, a half rounded away from zero. An absent one stays empty. */
export function money(value: Amount): string {
  if (value === '' || value === null || value === undefined) return ''
  return big(value)
    .toFixed(2)
    .replace(/^-(?=0\.00$)/, '')
}
