/*
 * Checks an expense claim for its form and for its node page. Both exported checks return the
 * first complaint as text, or a falsy value when there is none, and share checkAmounts for the
 * bounds between claimed, charged and paid money.
 */
import { is } from '@/utils/codes'
import { big, money } from '@/utils/money'
import { checkOneProject } from '../oneProject'
import type { ExpenseClaimBill } from './records'
import { chargedTotal, feeTotal } from './totals'

/** The form and the node page end these sentences with different marks. */
function checkAmounts(bill: ExpenseClaimBill, mark: '！' | '!') {
  const [claimed, charged, paid] = [feeTotal(bill), chargedTotal(bill), bill.payAmount].map(big)
  if (charged.gt(claimed)) return `本次冲账金额不能大于报销金额${mark}`
  if (paid.gt(claimed)) return `本次付款金额不能大于报销金额${mark}`
  // Catches what passes the two bounds above: with 100 claimed and 30 charged, a payment of 80 is
  // below 100 but above the remaining 70.
  if (paid.gt(claimed.minus(charged))) return `本次付款金额不能大于报销金额冲账后的剩余金额${mark}`
}

export function checkExpenseClaim(bill: ExpenseClaimBill, teamName: string) {
  const { feeCategory, dailyFeeInfoList } = bill
  // Missing rows are reported before any amounts are compared, so the user first learns which list
  // to fill.
  if (is(feeCategory, 0) && !bill.salaryFeeInfoList.length) return '请填写工资福利类报销信息！'
  if (is(feeCategory, 2) && !dailyFeeInfoList.length) return '请填写费用类报销信息！'
  if (is(bill.relBillType, 1, 2) && !bill.chargedInfoList.length) return '请填写冲账信息!'
  return (
    checkAmounts(bill, '！') ||
    (is(feeCategory, 2) && checkOneProject(teamName, bill, dailyFeeInfoList)) ||
    (is(bill.isPay, 1) && !bill.payAmount && '请输入本次付款金额！')
  )
}

export function checkAtNode(bill: ExpenseClaimBill, { asksReason }: { asksReason: boolean }) {
  // A payee may be left over in a claim that pays nothing: its postscript can't be entered then.
  const isTransfer = is(bill.settleType, 0) && bill.transferType && bill.accountName
  if (is(bill.isPay, 1) && !money(bill.payAmount)) return '请输入本次付款金额!'
  if (!bill.applyExplain) return '请输入报销说明!'
  if (!bill.teamFeeCategory) return '请选择团队费用类别!'
  if (isTransfer && !bill.postscript) return '请输入打款附言!'
  // The reason is asked for last, and only if the caller says that the page needs it.
  return checkAmounts(bill, '!') || (asksReason && !bill.companyDiffInstruction && '请输入跨主体原因说明!')
}
