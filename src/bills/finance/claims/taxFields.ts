/*
 * Builds the four tax fields of a claim row and keeps the derived ones current. Typing an amount
 * or a tax runs `taxSplit` and writes its result into the row, so the untaxed amount is never
 * typed.
 */
import { isPositive, MOST } from '@/bills/shared/amounts'
import { assign, fields } from '@/fields'
import { is } from '@/utils/codes'
import { taxSplit, type Taxed, type TaxedKind } from './taxSplit'

export interface TaxWords {
  /** Ends each label. */
  colon?: ':'
  /**
   * `missing` is told for an empty field, `wrong` for an amount that is not positive.
   */
  amount: { missing: string; wrong: string }
  tax?: { missing: string; wrong: string }
}

const usualTaxWords = { missing: '请输入税费金额!', wrong: '请输入正确的税费金额!' }

/** Amount, tax, untaxed amount and rate, open as far as the row's invoice type asks for them. */
export function taxFields(row: Taxed, kind: TaxedKind, words: TaxWords) {
  const { colon = '', amount, tax = usualTaxWords } = words
  const f = fields(row)
  const isSpecial = is(row.isSpecial, 1)
  // Any type but "0" opens the tax, even an empty one; only "1" also demands a positive tax and
  // opens the rate.
  const hasTax = !is(row.isSpecial, 0)
  // For fee and purchase rows this can also replace a rate typed by hand.
  const split = () => assign(row, taxSplit(row, kind))

  return [
    f.money('amount', `报销金额(元)${colon}`, {
      required: amount.missing,
      check: isPositive(amount.wrong),
      onTyped: split,
    }),
    f.money('taxation', `税费金额(元)${colon}`, {
      readonly: !hasTax,
      required: hasTax && tax.missing,
      max: kind === 'trip' ? undefined : row.amount,
      tooMuch: '税费金额不能大于报销金额!',
      check: isSpecial ? isPositive(tax.wrong) : undefined,
      onTyped: split,
    }),
    f.money('untaxedAmount', `未税金额(元)${colon}`, { readonly: true }),
    f.number('taxRate', `税率(%)${colon}`, {
      readonly: !isSpecial,
      required: isSpecial && '请输入正确的税率!',
      digit: 0,
      min: 0,
      max: MOST,
    }),
  ]
}
