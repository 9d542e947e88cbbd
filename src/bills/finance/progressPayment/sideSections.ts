/*
 * Lays out the two halves of a progress payment: what the project's owner has paid, and what the
 * contractor gets. The fields hold checks and limits only; what follows from an entry is done by
 * the handlers in `choices`, which write to the same bill. Limits are taken from the amounts on
 * the bill at the time a section is built, so sections have to be built anew when those amounts
 * change.
 */
import { isPlain, isPositive } from '@/bills/shared/amounts'
import { fields, section } from '@/fields'
import { contractsPopup, suppliers } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { ProgressPayment } from './progressPayment'
import type { ProgressChoices } from './useProgressChoices'

const WRONG = '请输入正确的金额!'
/**
 * Contracts are queried by project, so their pickers stay locked until there is one.
 */
const NO_PROJECT = '请先选择关联项目'

/**
 * A constant of this name lets the fields say `{ readonly }`.
 */
const readonly = true
/**
 * For amounts that must be there and above zero. The same message serves for both; exceeding a
 * `max` has its own in `tooMuch`.
 */
const positive = (message: string) => ({ required: message, check: isPositive(message) })
/**
 * For amounts that need not be positive, such as a tax of 0.
 */
const check = isPlain(WRONG)

export function ownerSection({ projectId, ownerInfo: owner }: ProgressPayment, choices: ProgressChoices) {
  const f = fields(owner)
  // Without a tie the contract and its amount are not asked for, and the adjusted and returned
  // amounts are simply typed. The returned amount may not exceed the adjusted one: 120 of 100
  // gives the `tooMuch` message.
  const isTied = is(owner.isRelConllectionContract, 1)
  return section('建设方信息', [
    isTied &&
      f.pick('conllectionContractId', '关联收款合同', contractsPopup, {
        ...choices.receivableContracts,
        multi: true,
        required: '请选择收款合同!',
        locked: !projectId && NO_PROJECT,
        query: { htlx: '1', projectId },
      }),
    isTied && f.money('ownerContractAmount', '建设单位合同金额（元）', { readonly }),
    f.money('ownerAdjustedContractAmount', '建设单位调整后合同金额（元）', {
      ...positive('请输入建设单位调整后合同金额!'),
      onTyped: choices.figureReturned,
    }),
    f.money('ownerReturnedAmount', '建设单位已回款金额（元）', {
      ...positive('请输入建设单位已回款金额!'),
      max: owner.ownerAdjustedContractAmount,
      tooMuch: '已回款金额不能大于调整后合同金额!',
      onTyped: choices.figureReturned,
    }),
    f.shown('ownerReturnedRate', '建设单位已回款比例%'),
  ])
}

/**
 * The limits form a chain: the tax stays within the reimbursed amount, and that within the
 * adjusted contract amount, which also bounds this payment. With a contract of 1000 and a
 * reimbursement of 600, a tax of 700 is refused.
 */
export function constructionSection({ projectId, constructInfo: side }: ProgressPayment, choices: ProgressChoices) {
  const f = fields(side)
  // For invoice type 0 the tax is neither required nor open to typing, because `applyInvoiceType`
  // sets it to 0.
  const hasTax = !is(side.isSpecialInvoice, 0)
  // Bank and account are shown for pay mode 1 only, and filled by the payee or by the choice of
  // the mode.
  const toAccount = is(side.payMode, 1)
  return section('施工方信息', [
    f.pick('paymentContractId', '关联付款合同', contractsPopup, {
      ...choices.payContract,
      required: '请选择付款合同!',
      locked: !projectId && NO_PROJECT,
      query: { htlx: '2', projectId },
    }),
    f.money('constructionContractAmount', '施工方合同金额（元）', { readonly }),
    f.money('constructionAdjustedContractAmount', '施工方调整后合同金额（元）', {
      ...positive('请输入施工方调整后合同金额!'),
      onTyped: choices.figurePayment,
    }),
    f.money('invoicedTotalAmount', '已开票累计金额（元）', { check }),
    f.money('paidAmount', '已支付金额（元）', { readonly }),
    f.dict('isSpecialInvoice', '发票类型', 'invoice_type', {
      required: true,
      placeholder: '请选择类型',
      onPick: choices.applyInvoiceType,
    }),
    f.money('reimbursementAmount', '报销金额（元）', {
      ...positive('请输入报销金额!'),
      max: side.constructionAdjustedContractAmount,
      tooMuch: '报销金额不能大于调整后合同金额!',
      onTyped: choices.figureUntaxed,
    }),
    f.money('taxAmount', '税费金额（元）', {
      required: hasTax && WRONG,
      readonly: !hasTax,
      check,
      max: side.reimbursementAmount,
      tooMuch: '税费金额不能大于报销金额!',
      onTyped: choices.figureUntaxed,
    }),
    f.money('untaxedAmount', '未税金额（元）', { readonly }),
    f.money('currentPaymentAmount', '本次支付金额（元）', {
      ...positive('请输入本次支付金额!'),
      max: side.constructionAdjustedContractAmount,
      tooMuch: '本次支付金额不能大于调整后合同金额!',
      onTyped: choices.figurePayment,
    }),
    f.shown('currentPaymentRate', '本次支付比例（%）'),
    f.money('paidTotalAmount', '累计支付金额（元）', { readonly }),
    f.shown('paidTotalRate', '累计支付比例（%）'),
    f.dict('payMode', '付款方式', 'pay_mode', { required: true, ...choices.payMode }),
    f.pick('payeeName', '收款单位', suppliers, {
      required: true,
      again: true,
      query: { isProPayContract: '1', isNoJudge: '1' },
      onPick: choices.takePayee,
    }),
    toAccount && f.shown('bankName', '开户行'),
    toAccount && f.shown('accountNo', '账户'),
    f.area('remark', '备注'),
  ])
}
