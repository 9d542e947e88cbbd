/*
 * Describes the payment rows of a purchase contract. Each row checks its share against the other
 * rows of the same bill, and any change of the list rewrites the bill's total.
 */
import { fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import { toast } from '@/platform'
import { freeShare, totalOf, typedPercent } from './figures'
import { PurchaseContractPaymentRow, type PurchaseContractRecord } from './purchaseContract'

/**
 * Takes "0", "12" and "12.5", but not "012", "12." or "1.234".
 */
const hasCentsAtMost = (figure: string) => /^(0|[1-9]\d*)(\.\d{1,2})?$/.test(figure)

export const paymentRow = (bill: PurchaseContractRecord): RowKind<PurchaseContractPaymentRow> => ({
  record: PurchaseContractPaymentRow,
  name: '付款信息',
  fields(row) {
    const f = fields(row)
    return [
      f.dict('contractPayment', '合同款项', 'contract_payment', { required: true }),
      f.text('ratioPayment', '付款比例（%）', {
        required: true,
        keyboard: 'decimal',
        check: share => !hasCentsAtMost(share) && '请输入正确的比例（保留两位小数）!',
        onTyped: share => (row.ratioPayment = typedPercent(share)),
        onLeft(share) {
          // The row itself is left out of the sum. If the others hold 60 and 30, a typed 20 is cut
          // to "10". An empty field parses to NaN, fails the comparison and is left alone.
          const free = freeShare(bill.purchaseContractPayments.filter(other => other.id !== row.id))
          if (!(parseFloat(share) > free)) return
          row.ratioPayment = String(free)
          void toast('付款信息列表中付款总比例不能超过100%！')
        },
      }),
      f.number('paymentAmount', '付款金额（元）', {
        required: true,
        placeholder: '请输入付款金额(元)',
        digit: 2,
        min: 0,
        check: amount => !hasCentsAtMost(amount) && '付款金额只可保留两位小数!',
      }),
      f.area('remark', '备注'),
    ]
  },
  onChange: payments => void (bill.totalAmount = totalOf(payments)),
})
