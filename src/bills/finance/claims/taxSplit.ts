import { is, type Code } from '@/utils/codes'
import { big, minus, money, type Amount } from '@/utils/money'

/** An amount with its invoice. `isSpecial` is "0" for an ordinary invoice and "1" for a special VAT invoice. */
export interface Taxed {
  isSpecial?: Code | null
  amount?: Amount
  taxation?: Amount
  untaxedAmount?: Amount
  taxRate?: Amount
}

type Split = Pick<Taxed, 'taxation' | 'untaxedAmount' | 'taxRate'>

/** Salary and cost rows are both "fee". */
export type TaxedKind = 'fee' | 'purchase' | 'trip'

/** What follows from a row's amount and tax. */
export function taxSplit({ isSpecial, amount, taxation }: Taxed, kind: TaxedKind): Split {
  const untaxed = Math.max(0, minus(amount, taxation))
  if (kind === 'trip') return { untaxedAmount: taxation === '' || !money(amount) ? '' : money(untaxed) }
  if (kind === 'fee' && !money(taxation)) return { untaxedAmount: '' }
  if (!Number(amount)) return {}
  if (!untaxed) return { untaxedAmount: 0, taxRate: 0 }
  const taxRate = is(isSpecial, 1) ? big(taxation).times(100).div(untaxed).toFixed(0) : 0
  return { untaxedAmount: money(untaxed), taxRate }
}

/** With another invoice type the tax starts anew: a special invoice asks for it, all others begin at 0. */
export function forInvoiceType(row: Taxed, kind: TaxedKind): Split {
  const start = is(row.isSpecial, 1) ? null : 0
  const tax = { taxation: start, taxRate: start }
  return { ...tax, ...taxSplit({ ...row, ...tax }, kind) }
}
