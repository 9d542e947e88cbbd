/*
 * Defines how one offset row of a claim is edited, checked and shown. Picking a bill reads its
 * figures, copies them into the row and recounts what stays open; typing an amount recounts too.
 * The claim's offset type selects the loan or the slip half of the row throughout, and `offsetRow`
 * bundles it all for a row list.
 */
import { erpFinanceLoanBillApi, erpFinancePaymentSlipApi } from '@/api'
import { need, Refusal, rowsOf } from '@/api/request'
import { isPositive } from '@/bills/shared/amounts'
import { assign, fields } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import { loanBills, paymentSlips } from '@/qx-components/pickers'
import { getUserInfo } from '@/store'
import { is, type Code } from '@/utils/codes'
import { minus, money, sum, type Amount } from '@/utils/money'
import { balanceOf, type LoanFigures } from '../loan/loan'
import { offsetBillNumber } from './names'

/** What a claim sets against one loan or payment slip. Its figures are those of that bill when it was chosen. */
export class OffsetRow {
  id: string | number = clientRowId()
  relBillId = ''
  /**
   * The two borrow fields are filled for a loan, the two pay fields for a slip; `remainder` reads
   * the pair that fits the type.
   */
  borrowLoanAmount?: Amount
  borrowOnloanAmount?: Amount
  payPayableAmount?: Amount
  payOnChargedAmount?: Amount
  chargedAmount: Amount = ''
  unChargedAmount: Amount = ''
}

export const offsetTotal = (rows: readonly OffsetRow[]) => money(sum(rows, 'chargedAmount'))

interface Offset {
  /** "1" loans, "2" payment slips. */
  relBillType: Code
  companyId: string | null
  teamId: string | null
  onChange?: () => void
}

/**
 * The bill's amount less what was settled before less this offset: 5000 − 1800 − 600 gives
 * "2600.00". It may turn negative, which the field's check refuses. Without a bill or an amount it
 * returns nothing, and the row keeps its old remainder.
 */
function remainder(row: OffsetRow, relBillType: Code): Partial<OffsetRow> {
  if (!row.relBillId || !money(row.chargedAmount)) return {}
  const open = is(relBillType, 1)
    ? minus(row.borrowLoanAmount, row.borrowOnloanAmount)
    : minus(row.payPayableAmount, row.payOnChargedAmount)
  return { unChargedAmount: money(minus(open, row.chargedAmount)) }
}

async function figuresOfLoan({ id }: { id?: string }): Promise<Partial<OffsetRow>> {
  // With the bill cleared, `remainder` returns nothing, so the old remainder has to be emptied
  // here.
  if (!id) return { borrowLoanAmount: '', borrowOnloanAmount: '', unChargedAmount: '' }
  const loan = need(await erpFinanceLoanBillApi.info<LoanFigures | null>({ id }))
  if (!loan) throw new Refusal('没有找到这张单据')
  // Settled covers every way of repaying: 1000 repaid, 500 by travel claims and 300 by expense
  // claims make 1800.
  return { borrowLoanAmount: loan.amount, borrowOnloanAmount: balanceOf(loan).settled }
}

async function figuresOfSlip({ id: billId }: { id?: string }): Promise<Partial<OffsetRow>> {
  if (!billId) return { payPayableAmount: '', payOnChargedAmount: '', unChargedAmount: '' }
  // Only the slip's first fee counts; a slip without one has nothing to offset and is refused.
  const [fee] = rowsOf(need(await erpFinancePaymentSlipApi.queryBillInfoByBillId({ billId })))
  if (!fee) throw new Refusal('该付款单没有可冲账的费用信息')
  return { payPayableAmount: fee.currentPaidAmount, payOnChargedAmount: fee.onChargedAmount }
}

function offsetFields(row: OffsetRow, { relBillType, companyId, teamId }: Offset) {
  const f = fields(row)
  const recount = () => assign(row, remainder(row, relBillType))
  const bill = {
    required: '请选择关联的冲账单据!',
    onPick(_bill: object, figures: Partial<OffsetRow>) {
      // The figures must be in the row before the recount, which would otherwise work with those
      // of the bill chosen before.
      assign(row, figures)
      recount()
    },
  }
  // Offers the signed-in employee's own loans at the chosen company, hence the lock until there is
  // one.
  const ofLoan = () => [
    f.pick('relBillId', '冲账借款单据', loanBills, {
      ...bill,
      placeholder: '请选择关联借款申请',
      locked: !companyId && '请先选择申请公司',
      query: { checkStatus: 2, settleAccounts: 0, companyId, proposer: getUserInfo().empId },
      brings: figuresOfLoan,
    }),
    f.shown('borrowLoanAmount', '借款金额(元)'),
    f.shown('borrowOnloanAmount', '已还金额(元)'),
  ]
  // Slips are searched by team and company, so both must be known first.
  const ofSlip = () => [
    f.pick('relBillId', '冲账付款单单据', paymentSlips, {
      ...bill,
      placeholder: '请选择付款单单据',
      locked: !(companyId && teamId) && '请先选择团队和公司',
      query: { teamId, applicant: companyId },
      brings: figuresOfSlip,
    }),
    f.shown('payPayableAmount', '预付款金额(元)'),
    f.shown('payOnChargedAmount', '已冲账金额(元)'),
  ]
  const notOpen = '剩余未冲账金额不正确!'

  return [
    ...(is(relBillType, 1) ? ofLoan() : ofSlip()),
    f.money('chargedAmount', '本次冲账金额(元)', {
      required: '请输入正确的金额!',
      check: isPositive('请输入正确的金额!'),
      onTyped: recount,
    }),
    f.text('unChargedAmount', '剩余未冲账金额(元)', {
      readonly: true,
      required: notOpen,
      checksClosed: true,
      // The field is readonly but still checked, because it shows when an offset exceeds what is
      // open: 3300 against 3200 leaves −100. A remainder of exactly 0 passes.
      check: left => Number(left) < 0 && notOpen,
    }),
  ]
}

/**
 * The server's text for the bill goes first; a row without it has the number looked up by id.
 */
export function offsetLines(row: Shown<OffsetRow>, relBillType: Code): Line[] {
  const isLoan = is(relBillType, 1)
  return [
    [
      isLoan ? '冲账借款单据' : '冲账付款单单据',
      row.relBillId_dictText || offsetBillNumber(relBillType, row.relBillId),
    ],
    isLoan ? ['借款金额(元)', row.borrowLoanAmount] : ['预付款金额(元)', row.payPayableAmount],
    isLoan ? ['已还金额(元)', row.borrowOnloanAmount] : ['已冲账金额(元)', row.payOnChargedAmount],
    ['本次冲账金额(元)', row.chargedAmount],
    ['剩余未冲账金额(元)', row.unChargedAmount],
  ]
}

export const offsetRow = (offset: Offset): RowKind<OffsetRow> => ({
  record: OffsetRow,
  name: is(offset.relBillType, 1) ? '借款单单据' : '付款单单据',
  fields: row => offsetFields(row, offset),
  lines: row => offsetLines(row, offset.relBillType),
  // Each row counts its remainder from the bill's figures alone, unaware of other rows, so a bill
  // listed twice would have the same open amount offset twice.
  check: (row, { others }) =>
    others.some(other => other.relBillId === row.relBillId) && '该冲账单据已经存在，请勿重复选择！',
  onChange: offset.onChange,
})
