/*
 * Turns a stored expense claim into label and value rows for a detail view. `basicLines` lists the
 * general entries first, then adds two groups chosen by codes on the claim: the transfer details,
 * and the lines for the bill it is offset against. A line that does not apply stays in the array
 * as a falsy entry instead of being removed here.
 */
import { depositLines } from '@/bills/finance/claims/expense/expenseLines'
import type { ExpenseClaimBill } from '@/bills/finance/claims/expense/records'
import { offsetBillNumber, payeeName } from '@/bills/finance/claims/names'
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'

type Claim = Shown<ExpenseClaimBill>

function transferLines(bill: Claim): Line[] {
  // The bank and account lines need both a transfer type and an account name. The payee line needs
  // the type alone.
  const hasPayee = !!bill.transferType && !!bill.accountName
  return [
    ['转账类型', bill.transferType_dictText],
    !!bill.transferType && ['收款户名', is(bill.transferType, 1) ? payeeName(bill) : bill.accountName_dictText],
    hasPayee && ['收款方开户行', bill.bankName],
    hasPayee && ['收款方银行账户', bill.accountNo],
  ]
}

const loanLines = (bill: Claim): Line[] => [
  ['借款金额(元)', bill.borrowLoanAmount],
  ['已还金额(元)', bill.borrowOnloanAmount],
  ['未还金额(元)', bill.borrowUnloanAmount],
  ['剩余未付金额(元)', bill.borrowPayAmount],
]

const prepaymentLines = (bill: Claim): Line[] => [
  ['预付金额(元)', bill.payPayableAmount],
  ['已冲账金额(元)', bill.payOnChargedAmount],
  ['未冲账金额(元)', bill.payUnChargedAmount],
]

/** The one bill that `relBillId` names. A claim that is offset in rows names none. */
function offsetLines(bill: Claim): Line[] {
  // Type 3 returns early, before a single bill number is added. Types 1 and 2 put loan or
  // prepayment amounts after that number, and another set type shows the number alone.
  if (is(bill.relBillType, 3)) return depositLines(bill)
  return [
    !!bill.relBillType && ['关联单据单号', offsetBillNumber(bill.relBillType, bill.relBillId)],
    ...(is(bill.relBillType, 1) ? loanLines(bill) : []),
    ...(is(bill.relBillType, 2) ? prepaymentLines(bill) : []),
  ]
}

/**
 * Transfer details need both `isPay` 1 and `settleType` 0, while the settlement method itself
 * shows for each paid claim.
 */
export const basicLines = (bill: Claim): Line[] => [
  ['单据编号', bill.billNo],
  ['填表时间', bill.createTime],
  ['费用所属团队', bill.teamId_dictText],
  ['申请公司', bill.applicant_dictText],
  ['费用所属年度', bill.teamYear_dictText],
  ['报销人', bill.proposer_dictText],
  ['所在部门', bill.proposerDeptId_dictText],
  ['团队费用类别', bill.teamFeeCategory_dictText],
  ['单据类型', bill.billCategory_dictText],
  ['本次是否付款', bill.isPay_dictText],
  ['本次付款金额(元)', bill.payAmount],
  ['累计报销金额(元)', bill.accumulateAmount],
  ['报销说明', bill.applyExplain],
  ['费用类别', bill.feeCategory_dictText],
  is(bill.isPay, 1) && ['结算方式', bill.settleType_dictText],
  ['冲账单据类型', bill.relBillType_dictText],
  is(bill.feeCategory, 2) && ['是否关联项目', bill.isRelProject_dictText],
  ...(is(bill.isPay, 1) && is(bill.settleType, 0) ? transferLines(bill) : []),
  ...offsetLines(bill),
]
