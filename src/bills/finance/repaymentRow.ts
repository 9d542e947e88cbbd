/*
 * Builds the row in which an employee enters what is paid back on one loan. The slip's company and
 * team must be set before a row can be added, and the same two narrow the loans on offer. Picking
 * a loan copies its figures into the row through `figuresOf`, and the row's check later measures
 * the entered amount against that copied balance.
 */
import { isPositive } from '@/bills/shared/amounts'
import { assign, fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import { loanBills, type LoanBill } from '@/qx-components/pickers'
import { getUserInfo } from '@/store'
import { big } from '@/utils/money'
import { balanceOf } from './loan/loan'
import { Repayment, type RepaymentSlip } from './repayment'

/** What a row takes over from its loan; nothing when the loan is taken out again. */
export function figuresOf(loan: Partial<LoanBill>): Partial<Repayment> {
  // A loan without an id counts as none. Each figure is named, so that assigning the result
  // overwrites what an earlier loan left in the row.
  if (!loan.id) {
    const none = { amount: '', useDate: '', returnDate: '', unreturnedTotalAmount: '' }
    return { ...none, returnedTotalAmount: '', reimbursedTotalAmount: '', totalAmount: '' }
  }
  const { returned, reimbursed, settled, open } = balanceOf(loan)
  return {
    amount: loan.amount ?? '',
    useDate: loan.useDate ?? '',
    returnDate: loan.returnDate ?? '',
    returnedTotalAmount: returned,
    reimbursedTotalAmount: reimbursed,
    totalAmount: settled,
    unreturnedTotalAmount: open,
  }
}

export const repaymentRow = (slip: RepaymentSlip): RowKind<Repayment> => ({
  record: Repayment,
  name: '还款表单',
  // Yields the first message that applies, company before team, and false once both are set.
  mayAdd: () => (!slip.applyCompany && '请选择申请公司') || (!slip.teamId && '请选择费用所属团队'),
  fields(row) {
    const f = fields(row)
    return [
      f.pick('loanBillId', '关联借款申请', loanBills, {
        required: '请选择关联借款单!',
        query: {
          checkStatus: 2,
          settleAccounts: 0,
          teamId: slip.teamId,
          companyId: slip.applyCompany,
          proposer: getUserInfo().empId,
        },
        onPick: loan => assign(row, figuresOf(loan)),
      }),
      f.shown('amount', '借款金额（元）'),
      f.shown('useDate', '使用日期'),
      f.shown('returnDate', '归还日期'),
      f.money('currentReturnAmount', '本次还款金额（元）', {
        required: true,
        check: isPositive('请输入正确的还款金额!'),
      }),
      f.shown('returnedTotalAmount', '累计已还金额（元）'),
      f.shown('reimbursedTotalAmount', '累计已报销金额（元）'),
      f.shown('totalAmount', '总冲账金额（元）'),
      f.shown('unreturnedTotalAmount', '剩余未还金额（元）'),
      f.area('remark', '备注'),
    ]
  },
  // Paying back exactly what is open passes: with 500 open, 500 is accepted and 500.01 gets the
  // message.
  check: row =>
    big(row.currentReturnAmount).gt(big(row.unreturnedTotalAmount)) && '本次还款金额大于剩余未还金额，请重新输入！',
})
