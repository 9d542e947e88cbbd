/*
 * Lays out the form parts of a payment slip and checks that it has a fee row. The fee row feeds
 * the head: its changes set `payAmount`, which is only shown here, and the payee. The payee can
 * also be picked by hand, and the last writer wins. Since the kind of row hangs on
 * `isRelContract`, that choice is read-only while a row exists.
 */
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { rowList } from '@/frames/form'
import { suppliers } from '@/qx-components/pickers'
import { teamYearField } from '../teamYear'
import { feeRow } from './feeRow'
import { payeeOf } from './payee'
import { paysToAccount, type PaymentSlip } from './paymentSlip'

/** The last of the basic fields. */
export function categoryFields(bill: Shown<PaymentSlip>) {
  const f = fields(bill)
  return [
    f.dict('billCategory', '单据类型', 'bill_category', { required: true }),
    teamYearField(bill),
    f.shown('payAmount', '本次支付（元）'),
  ]
}

/** What follows the basic fields, on the form and at the node. */
export function slipSections(bill: Shown<PaymentSlip>, isCrossEntity?: boolean) {
  const f = fields(bill)
  // The account can't be typed, only brought by a payee, yet it must be there. Its three fields
  // appear only for the pay modes that `paysToAccount` accepts.
  const ofPayee = { readonly: true, required: true }
  return [
    section(
      '费用信息',
      [
        f.radio('isRelContract', '是否预付款', 'YES_OR_NO', { readonly: bill.itemList.length > 0 }),
        rowList(bill, 'itemList', feeRow(bill)),
      ],
      '单位：元',
    ),
    section('打款信息', [
      f.dict('payMode', '支付方式', 'payment_type', { required: '请输入支付方式!' }),
      f.pick('payeeName', '收款方名称', suppliers, {
        required: true,
        again: true,
        title: 'bankAccountName',
        query: { isProPayContract: '1', isNoJudge: '1' },
        // Replaces name, bank, account and bank code together, with '' where the supplier has
        // none.
        onPick: supplier => assign(bill, payeeOf(supplier)),
      }),
      paysToAccount(bill) && f.text('payeeBankName', '收款方开户行', ofPayee),
      paysToAccount(bill) && f.text('payeeAccountNo', '收款方账户', ofPayee),
      paysToAccount(bill) && f.text('cnapsCode', '开户行联行号', ofPayee),
      f.area('postscript', '打款附言'),
      f.area('payRemark', '情况说明', { required: true }),
      isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明', { required: true }),
    ]),
    section('附件信息', [f.files('attachments')]),
  ]
}

/**
 * Gives the message when there is no row, and false when all is well.
 */
export const checkSlip = (bill: PaymentSlip) => !bill.itemList.length && '请添加费用信息!'
