/*
 * Provides a contract's tax rows and describes how one is shown and edited. `taxRowsFor` prepares
 * the list, and `taxRow` then lets the amount of each rate be changed, from which `taxOf` derives
 * the tax and the untaxed amount.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { assign, fields } from '@/fields'
import type { Line } from '@/frames/detail'
import { clientRowId, type RowKind } from '@/frames/form'
import { dictItems } from '@/utils/dictionaries'
import type { Contract } from '../contract'
import type { TaxShare } from '../rows'
import { taxOf } from './figures'

/** The stored rows; without any, an empty one for each rate. A contract that is priced by unit gets none. */
export async function taxRowsFor(terms: Pick<Contract, 'pricingMode'>, stored: TaxShare[] = []): Promise<TaxShare[]> {
  // Copies the stored rows and numbers them by position. By unit without stored rows this gives an
  // empty list, and the rates aren't read.
  if (stored.length || isByUnit(terms)) return stored.map((row, key) => ({ ...row, key }))
  const rates = await dictItems('contract_rate_type')
  return rates.map(({ value: taxRate, text: taxRate_dictText }, key) => ({
    key,
    amount: 0,
    taxRate,
    taxRate_dictText,
    taxation: 0,
    untaxedAmount: 0,
  }))
}

export const taxLines =
  (bill: Contract) =>
  (row: TaxShare): Line[] => [
    ['含税金额(元)', row.amount],
    ['税率(%)', row.taxRate_dictText],
    ['税额(元)', row.taxation],
    ['未税金额(元)', row.untaxedAmount],
    !isByUnit(bill) && ['备注', row.remark],
  ]

export const taxRow = (bill: Contract): RowKind<TaxShare> => ({
  name: '税率',
  lines: taxLines(bill),
  can: { edit: !isByUnit(bill), remove: false },
  fields(row) {
    const f = fields(row)
    // Null, empty or missing becomes 0, so the floor is then 0 and no warning is shown.
    const invoiced = Number(row.invoicingAmount) || 0
    return [
      f.money('amount', '含税金额(元)', {
        required: true,
        min: invoiced,
        warning: invoiced > 0 && `当前款项已开票${row.invoicingAmount}元, 金额调整不可低于开票金额`,
        // Worked out on leaving the field, from the amount as corrected: 500 at 6 percent gives
        // 28.30 tax and 471.70 untaxed.
        onLeft: () => assign(row, taxOf(row)),
      }),
      f.dict('taxRate', '税率(%)', 'contract_rate_type', { readonly: true }),
      f.shown('taxation', '税额(元)'),
      f.shown('untaxedAmount', '未税金额(元)'),
      f.area('remark', '备注', { maxlength: 200 }),
    ]
  },
  // `??=` gives an id only to rows without one, so stored rows keep theirs.
  onChange: (_rows, { saved }) => saved.forEach(row => (row.id ??= clientRowId())),
})
