/*
 * Builds the editable payment rows of a contract bill: the record a new row starts from, its
 * fields, and a note about money that has already moved. `paymentRow` closes over the bill because
 * the wording of that note depends on the bill's `htlx`, and it leaves changes of the list to
 * `followPayment`.
 */
import { fields } from '@/fields'
import type { AmountOptions } from '@/fields/kindOptions'
import { clientRowId, type RowKind } from '@/frames/form'
import { is } from '@/utils/codes'
import type { Contract } from './contract'
import { followPayment } from './pay/deskEntries'
import type { Payment } from './rows'

export class NewPayment implements Payment {
  kxmc = ''
  je = ''
  kxrq = ''
  kxjdsm = ''
}

/** What has been received or paid of a payment already. */
export function settledNote({ htlx }: Pick<Contract, 'htlx'>, { collectMoney }: Pick<Payment, 'collectMoney'>) {
  // Missing, empty, zero and non-numeric amounts come out as 0 or NaN here, so such a payment gets
  // no note.
  if (!Number(collectMoney)) return
  if (is(htlx, 1)) return `当前款项已收${collectMoney}元 , 金额调整不可低于实收金额`
  if (is(htlx, 2)) return `当前款项已付${collectMoney}元 , 金额调整不可低于实付金额`
}

/**
 * `options` is spread last, so a caller can replace the message and the open upper limit.
 */
export const amountField = (payment: Payment, options: AmountOptions) =>
  fields(payment).money('je', '金额(元)', { required: '请输入正确的金额!', max: null, ...options })

export const dueFields = (payment: Payment, { readonly = false } = {}) => [
  fields(payment).date('kxrq', '预计款项日期', { required: true, readonly }),
  fields(payment).text('kxjdsm', '款项节点说明', { required: true, readonly }),
]

/** A payment with a typed name, and without tasks. */
export const paymentRow = (bill: Contract): RowKind<Payment> => ({
  record: NewPayment,
  name: '款项',
  add: () => ({ id: clientRowId() }),
  // What has been collected is the lower limit of the amount; with nothing collected the limit is
  // 0.
  fields: payment => [
    fields(payment).text('kxmc', '款项名称', { required: true }),
    amountField(payment, { min: payment.collectMoney || 0, warning: settledNote(bill, payment) }),
    ...dueFields(payment),
  ],
  onChange: followPayment,
})
