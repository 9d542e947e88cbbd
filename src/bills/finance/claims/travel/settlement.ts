/*
 * Offers the fields that decide how a claim is paid out and which loans are offset against it. The
 * settlement type opens either the payee's account or a single loan, and the offset rows lower the
 * payment. Handlers store their input on the bill first and derive the payment figures from the
 * bill afterwards, so the order of their `assign` calls matters.
 */
import { assign, fields } from '@/fields'
import { mayEmpty, rowList } from '@/frames/form'
import { loanBills, persons } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { balanceOf } from '../../loan/loan'
import { accountOfEmployee } from '../account'
import { offsetRow, offsetTotal } from '../offsets'
import { beyondLoan, payable } from './figures'
import type { TravelClaimBill } from './records'

export const noLoan = { loanBillId: null, outstandingAmount: null, paymentAmount: null }
const noPayee = { payeeName: '', bankName: null, cnapsCode: null, accountNo: null }
/**
 * A function, so that each call makes a new list and bills never share one.
 */
export const noOffsets = (): Partial<TravelClaimBill> => ({ chargedInfoList: [], chargedAmount: offsetTotal([]) })

function payeeFields(bill: TravelClaimBill) {
  const f = fields(bill)
  return [
    f.pick('payeeName', '收款员工', persons, {
      required: true,
      again: true,
      brings: accountOfEmployee,
      onPick: (_employee, account) => assign(bill, account),
    }),
    f.text('cnapsCode', '开户行联行号', { required: true, readonly: true }),
    f.text('bankName', '收款开户行', { required: true, readonly: true }),
    f.text('accountNo', '收款账号', { required: '请输入正确的银行卡号!', readonly: true }),
  ]
}

function loanFields(bill: TravelClaimBill) {
  const f = fields(bill)
  const { teamId, companyId, proposer } = bill
  return [
    f.pick('loanBillId', '关联借款申请', loanBills, {
      required: '请选择关联借款单!',
      locked: !teamId && !companyId && '请先选择团队和公司',
      query: { checkStatus: 2, settleAccounts: 0, teamId, companyId, proposer },
      onPick(loan) {
        // The open balance has to be on the bill before `beyondLoan` reads it. With 500 open,
        // trips of 800 give a payment of 300, and trips of 400 give 0. A pick without an id clears
        // the loan entries.
        assign(bill, loan.id ? { outstandingAmount: balanceOf(loan).open } : noLoan)
        assign(bill, beyondLoan(bill))
      },
    }),
    f.shown('outstandingAmount', '未还金额(元)'),
    f.shown('paymentAmount', '支付金额(元)'),
  ]
}

export const settleFields = (bill: TravelClaimBill) => [
  fields(bill).dict('settleType', '结算方式', 'settle_type_all', {
    required: true,
    // Type 0 keeps the payee and clears the loan, type 2 does the reverse, and another value
    // clears both. Spreading `false` adds nothing.
    onPick: ({ value }) => assign(bill, { ...(!is(value, 0) && noPayee), ...(!is(value, 2) && noLoan) }),
  }),
  ...(is(bill.settleType, 0) ? payeeFields(bill) : []),
  ...(is(bill.settleType, 2) ? loanFields(bill) : []),
]

export function offsetFields(bill: TravelClaimBill) {
  const { relBillType, teamId, companyId } = bill
  function onChange() {
    // Stored first, because `payable` subtracts the `chargedAmount` it finds on the bill.
    assign(bill, { chargedAmount: offsetTotal(bill.chargedInfoList) })
    assign(bill, payable(bill))
  }
  return [
    fields(bill).dict('relBillType', '冲账单据类型', 'bill_type', {
      mayEmpty: true,
      accept: () => mayEmpty(bill.chargedInfoList, '冲账单据类型', '冲账信息'),
      onPick() {
        assign(bill, noOffsets())
        assign(bill, payable(bill))
      },
    }),
    is(relBillType, 1) && rowList(bill, 'chargedInfoList', offsetRow({ relBillType, teamId, companyId, onChange })),
  ]
}
