/*
 * Describes how the tax rate rows of an application are filled in. The rates and the amounts due
 * and invoiced are only displayed, while the amount to invoice is bounded by them and by the
 * answer on voiding.
 */
import { MOST } from '@/bills/shared/amounts'
import { fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import type { InvoiceApplication, InvoiceTaxRateRow } from './invoice'
import { rateLines } from './invoiceLines'
import { checkVoidingChosen, rateBounds } from './rules'

/** The rows are the contract's: they can only be filled in. */
export const rateRow = (bill: InvoiceApplication): RowKind<InvoiceTaxRateRow> => ({
  name: '税率信息',
  can: { add: false, remove: false },
  // The bounds below depend on this answer, so an unanswered question gives its message here.
  mayEdit: () => checkVoidingChosen(bill),
  lines: rateLines,
  // With 5000 due and 2000 invoiced, an ordinary application may take 0 to 3000, a voiding one
  // -5000 to 0.
  fields(row) {
    const f = fields(row)
    return [
      f.dict('taxRate', '税率(%)', 'contract_rate_type', { readonly: true }),
      f.shown('shouldInvoiceAmount', '应开票金额(元)'),
      f.shown('onInvoiceAmount', '已开票金额(元)'),
      f.money('invoiceAmount', '开票金额(元)', {
        ...rateBounds(row, bill.isCrossMonthInvalid),
        isMinus: false,
        required: true,
      }),
      f.dict('materialCategory', '物料类别', 'kpsq_wllb', { required: true }),
      f.dict('pricingUnit', '计价单位', 'kpsq_jjdw'),
      f.number('pricingQuantity', '计价数量', { digit: 0, min: 0, max: MOST }),
      f.text('model', '型号'),
    ]
  },
})
