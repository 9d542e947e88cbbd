/*
 * Builds the invoice application form, from seller and expense rows through tax rates and buyer to
 * the invoices issued. `setup` returns the contract together with the field options made for it,
 * and `sections` spreads those options into the matching fields. The order of filling is enforced
 * by locks: seller and team come before the bill to void, expense rows before the buyer.
 */
import { openFirstContract } from '@/bills/finance/invoice/firstContract'
import { invoice } from '@/bills/finance/invoice/invoice'
import { issuedLines, VOIDING_HINT } from '@/bills/finance/invoice/invoiceLines'
import { rateRow } from '@/bills/finance/invoice/rateRow'
import { checkInvoiceRows, isBuyerTelephone } from '@/bills/finance/invoice/rules'
import { useInvoiceChoices } from '@/bills/finance/invoice/useInvoiceChoices'
import { fields, own, section } from '@/fields'
import Missing from '@/frames/detail/Missing.vue'
import { billForm, head, rowList } from '@/frames/form'
import { companies, invoiceBills, personsPopup, teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'

export default billForm(invoice, {
  prepare: openFirstContract,
  // The same `contract` feeds the choices and the sections, so a retry from the failure notice
  // concerns the contract the buyers are read from.
  setup: (bill, _at, contract) => ({ contract, ...useInvoiceChoices(bill, contract) }),
  // Options such as `required` or `query` stand after the spread and so win over the ones from
  // `setup`.
  sections(bill, { contract, seller, team, voiding, voided, buyer, expenses }) {
    const f = fields(bill)
    const { sellerUnit, teamId } = bill
    // Null and undefined become '' and count as not voiding, as does 0. With 1 the field for the
    // bill to void appears.
    const isVoiding = !is(bill.isCrossMonthInvalid ?? '', 0, '')
    // Bank and account are required for category 1, and also while no category is chosen yet.
    // Category 2, for instance, leaves them optional.
    const needsAccount = is(bill.invoiceCategory ?? '', 1, '')
    return [
      section('基本信息', [
        head(bill),
        f.pick('sellerUnit', '销售方单位', companies, { ...seller, required: true }),
        f.pick('teamId', '经营团队', teamsPopup, { ...team, required: true, query: { tdlx: 3 } }),
        f.pick('invoiceApplicant', '开票人', personsPopup, { readonly: true, required: true }),
        f.dict('invoiceCategory', '开票类型', 'invoice_type', { required: '请输入开票类型!' }),
        f.dict('isCrossMonthInvalid', '是否作废', 'YES_OR_NO', voiding),
        f.text('invoiceTotalAmount', '总开票金额（元）', { readonly: true, required: true }),
        isVoiding &&
          f.pick('relBillId', '关联已开票申请单', invoiceBills, {
            ...voided,
            required: true,
            // Its rows can be fetched once more when none are left.
            again: !bill.invoiceExpensesDetails.length,
            locked: !(sellerUnit && teamId) && '请先选择销售方单位和经营团队',
            query: { sellerUnit, teamId },
          }),
      ]),
      section('发票信息', [rowList(bill, 'invoiceExpensesDetails', expenses)], VOIDING_HINT),
      section('税率信息', [
        contract.failure && own(Missing, { failure: contract.failure, onRetry: contract.retry }),
        rowList(bill, 'invoiceTaxRateDetails', rateRow(bill)),
      ]),
      section('', [
        f.dict('buyerUnit', '业主单位', contract.buyers, {
          ...buyer,
          required: '请输入业主单位!',
          locked: bill.invoiceExpensesDetails.length ? contract.lacksBuyers() : '请先添加发票信息',
        }),
        f.text('taxpayerIdNo', '纳税人识别号', { required: true, hint: '(如果没有税号请填写无)' }),
        f.text('companyAddress', '单位地址', { required: true }),
        f.text('companyTel', '单位电话', {
          keyboard: 'tel',
          // The check yields false for a number that passes and the message otherwise.
          check: text => !isBuyerTelephone(text) && '请输入正确的手机号!',
        }),
        f.text('bankName', '开户行', { required: needsAccount }),
        f.text('bankAccountNo', '银行账号', { required: needsAccount }),
        f.area('invoiceRemark', '发票备注', { required: true }),
        f.text('postscript', '附言'),
      ]),
      section('开票信息', [
        rowList(bill, 'issuedInvoices', { name: '开票信息', lines: issuedLines, can: { remove: false } }),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  checkFirst: checkInvoiceRows,
})
