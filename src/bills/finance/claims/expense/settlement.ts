/*
 * Builds the section where an expense claim says who is paid and what it is set against. The
 * bill's own codes decide which fields appear: `isPay` "1" opens the settlement type, `settleType`
 * "0" the transfer fields, and `isPay` "0" or "1" the offset fields. Picks write back to the same
 * bill, along with whatever depends on them, so a new choice upstream changes which fields follow.
 */
import { unlessRefused } from '@/api/request'
import { assign, fields, section, take } from '@/fields'
import { mayEmpty, rowList } from '@/frames/form'
import { depositBills, persons, suppliers } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { accountOfEmployee, accountOfSupplier } from '../account'
import { offsetRow } from '../offsets'
import { afterOffsetType, afterSettleType, lostBy, noPayee } from './choices'
import { payeeOfContract } from './purchaseFee'
import type { ExpenseClaimBill } from './records'

/**
 * Both payee pickers write `accountName`, an employee's id under type 1 and a supplier's under
 * type 2, so another type has to drop the payee. The bank fields wait for a payee because they are
 * copied from it; only the postscript is typed.
 */
function transferFields(bill: ExpenseClaimBill) {
  const f = fields(bill)
  const payee = { required: '请输入收款户名!', again: true }
  const copied = { required: true, readonly: true }
  return [
    is(bill.isPay, 1) &&
      f.dict('transferType', '转账类型', 'transfer_type', { required: true, onPick: () => assign(bill, noPayee) }),
    is(bill.transferType, 1) &&
      f.pick('accountName', '收款户名', persons, {
        ...payee,
        brings: accountOfEmployee,
        // The account is what `brings` read for the employee; the picked record itself is not
        // used.
        onPick: (_employee, account) => assign(bill, account),
      }),
    is(bill.transferType, 2) &&
      f.pick('accountName', '收款户名', suppliers, {
        ...payee,
        placeholder: '请选择关联往来单位',
        query: { isProPayContract: '1', isNoJudge: '1' },
        title: 'bankAccountName',
        // Here the picked record is enough to derive the account, so no second read is needed.
        onPick: supplier => assign(bill, accountOfSupplier(supplier)),
      }),
    ...(bill.accountName
      ? [
          f.text('bankName', '收款方开户行', copied),
          f.text('cnapsCode', '开户行联行号', copied),
          f.text('accountNo', '收款方银行账户', copied),
          f.area('postscript', '打款附言', { required: true, maxlength: 200 }),
        ]
      : []),
  ]
}

/**
 * The query takes its project from the first cost row alone, which is why the picker stays locked
 * without such a row.
 */
function depositFields(bill: ExpenseClaimBill) {
  const f = fields(bill)
  const { teamId, applicant } = bill
  const [cost] = bill.dailyFeeInfoList
  return [
    f.pick('relBillId', '关联单据单号', depositBills, {
      required: '请选择关联的单据!',
      placeholder: '请选择保证金单据',
      locked: !(teamId && applicant && cost) && '请先选择团队、公司并填写费用报销信息',
      query: { teamId, applicant, projectId: cost?.projectId ?? '' },
      // Left is the claim's field, right the deposit bill's: `returnAmount` lands in
      // `depositReturnAmount`.
      onPick: deposit =>
        take(bill, deposit, [], {
          depositRemittanceAmount: 'remittanceAmount',
          depositServiceCharge: 'serviceCharge',
          depositInterestAmount: 'interestAmount',
          depositReturnAmount: 'returnAmount',
          depositUnreturnAmount: 'unreturnAmount',
        }),
    }),
    f.shown('depositRemittanceAmount', '保证金总额(元)'),
    f.shown('depositServiceCharge', '服务费(元)'),
    f.shown('depositInterestAmount', '利息金额(元)'),
    f.shown('depositReturnAmount', '归还金额(元)'),
    f.shown('depositUnreturnAmount', '未归还金额(元)'),
  ]
}

/**
 * A claim that pays nothing out must name an offset type; one that pays may leave it empty.
 */
function offsetFields(bill: ExpenseClaimBill) {
  const { relBillType, teamId, applicant: companyId } = bill
  const hasProject = is(bill.feeCategory, 2) && is(bill.isRelProject, 1) && bill.dailyFeeInfoList.length > 0
  return [
    fields(bill).dict('relBillType', '冲账单据类型', hasProject ? 'rel_bill_type' : 'rel_bill_type_no_project', {
      required: is(bill.isPay, 0) && '请选择冲账类型!',
      mayEmpty: true,
      // Uses the same values that `onPick` assigns, so the question covers just what would be
      // lost. Keep the two in step.
      accept: () => mayEmpty(lostBy(afterOffsetType(), bill), '冲账单据类型'),
      onPick: () => assign(bill, afterOffsetType()),
    }),
    is(relBillType, 1, 2) && rowList(bill, 'chargedInfoList', offsetRow({ relBillType, teamId, companyId })),
    ...(is(relBillType, 3) ? depositFields(bill) : []),
  ]
}

/** Who is paid now, and what the claim is set against. */
export const settlementSection = (bill: ExpenseClaimBill) =>
  section('', [
    is(bill.isPay, 1) &&
      fields(bill).dict('settleType', '结算方式', 'settle_type', {
        required: true,
        // Without its contract's payee one can be chosen by hand.
        brings: ({ value }) => (is(value, 0) ? unlessRefused(payeeOfContract(bill), { tells: true }) : undefined),
        // The payee is spread last so that it wins over the reset values. For other settlement
        // types it is undefined, which spreads to nothing.
        onPick: (_type, payee) => assign(bill, { ...afterSettleType(bill), ...payee }),
      }),
    ...(is(bill.settleType, 0) ? transferFields(bill) : []),
    ...(is(bill.isPay, 0, 1) ? offsetFields(bill) : []),
  ])
