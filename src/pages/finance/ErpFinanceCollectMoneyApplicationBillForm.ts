/*
 * Builds the form for recording a payment received: who paid, how much, how, and into which
 * account. The bank fields appear only while `cameToAccount` holds for the bill, and the payee
 * company fills them in. The person claiming the payment is shown but can't be changed.
 */
import { cameToAccount, collectMoney, headLabels } from '@/bills/finance/collectMoney/collectMoney'
import { isPositive } from '@/bills/shared/amounts'
import { assign, fields, section, take } from '@/fields'
import { billForm, head } from '@/frames/form'
import { companiesPopup, customers, persons } from '@/qx-components/pickers'

export default billForm(collectMoney, {
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [head(bill, headLabels)]),
      section('汇款信息', [
        f.pick('remittanceUnit', '汇款单位名称', customers, {
          required: '请选择汇款单位!',
          placeholder: '请选择业主单位',
          query: { commercialType: '1' },
        }),
        f.date('remittanceDate', '汇款日期', { required: '请选择汇款时间!' }),
        f.money('remittanceAmount', '汇款金额', { required: true, check: isPositive('请输入汇款金额!') }),
        f.dict('payMode', '支付方式', 'collect_money_mode', {
          required: true,
          // The account belongs to the former way of paying. Emptying it also sets `again` on the
          // payee below.
          onPick: () => assign(bill, { bankName: '', payeeAccountNo: '' }),
        }),
        f.pick('payeeUnit', '收款单位名称', companiesPopup, {
          required: '请选择收款单位!',
          placeholder: '请选择公司',
          again: !bill.payeeAccountNo,
          // `bankName` is taken under its own name, while the company's `bankAccountNo` becomes
          // `payeeAccountNo`. If the money didn't come to an account, no company is passed on.
          onPick: company =>
            take(bill, cameToAccount(bill) ? company : undefined, ['bankName'], { payeeAccountNo: 'bankAccountNo' }),
        }),
        cameToAccount(bill) && f.text('bankName', '收款银行', { required: true }),
        cameToAccount(bill) && f.text('payeeAccountNo', '收款账户', { required: true }),
        f.area('remark', '备注'),
      ]),
      section('认领信息', [
        f.pick('employeeId', '认领人', persons, { readonly: true }),
        f.dict('isDeposit', '是否为保证金', 'is_deposit', {
          required: true,
          // The linked deposit, its amount, the fee category and the items rest on the former
          // answer, so all of them start over.
          onPick: () =>
            assign(bill, { depositBillId: null, depositRemittanceAmount: '', feeCategory: null, itemList: [] }),
        }),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
})
