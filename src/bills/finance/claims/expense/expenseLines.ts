/*
 * Turns a claim and its fee rows into pairs of label and value for the detail view, in the order
 * in which they are shown. Coded fields are shown by their `_dictText` names. A single line that
 * does not apply becomes a falsy entry, and a group that does not apply becomes an empty list.
 */
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { offsetBillNumber, payeeName } from '../names'
import { taxLines } from '../taxLines'
import type { DailyFeeRow, ExpenseClaimBill, SalaryFeeRow } from './records'
import { contractName, type ShownPurchaseFee } from './shownClaim'

type Claim = Shown<ExpenseClaimBill>

/**
 * The payee's name needs just a transfer type, so a payee still to be filled in can be seen as a
 * gap. Bank details follow only once there is an account name too.
 */
function transferLines(bill: Claim): Line[] {
  const hasPayee = !!bill.transferType && !!bill.accountName
  return [
    ['转账类型', bill.transferType_dictText],
    !!bill.transferType && ['收款户名', payeeName(bill)],
    hasPayee && ['收款方开户行', bill.bankName],
    hasPayee && ['开户行联行号', bill.cnapsCode],
    hasPayee && ['收款方银行账户', bill.accountNo],
    hasPayee && ['打款附言', bill.postscript],
  ]
}

/**
 * The amounts are those stored with the claim; nothing is calculated here.
 */
export const depositLines = (bill: Claim): Line[] => [
  ['关联单据单号', offsetBillNumber(bill.relBillType, bill.relBillId)],
  ['保证金总额(元)', bill.depositRemittanceAmount],
  ['服务费(元)', bill.depositServiceCharge],
  ['利息金额(元)', bill.depositInterestAmount],
  ['归还金额(元)', bill.depositReturnAmount],
  ['未还金额(元)', bill.depositUnreturnAmount],
]

/**
 * The payment decides how much is shown: with `isPay` 1 and settlement 0 come the settlement and
 * the transfer lines, with `isPay` 1 and another settlement just the settlement, and otherwise
 * neither. The deposit's lines need offset type 3. The year appears for 2023 alone, and the reason
 * only if the caller says that the claim crosses companies.
 */
export const basicLines = (bill: Claim, isCrossEntity?: boolean): Line[] => [
  ['单据编号', bill.billNo],
  ['填表时间', bill.createTime],
  ['费用所属团队', bill.teamId_dictText],
  ['申请公司', bill.applicant_dictText],
  ['报销人', bill.proposer_dictText],
  ['所在部门', bill.proposerDeptId_dictText],
  ['团队费用类别', bill.teamFeeCategory_dictText],
  ['单据类型', bill.billCategory_dictText],
  ['本次是否付款', bill.isPay_dictText],
  ['本次付款金额(元)', bill.payAmount],
  ['累计报销金额(元)', bill.accumulateAmount],
  ['本次累计冲账金额(元)', bill.chargedAmount],
  ['是否使用商务卡', bill.isUseBusinessCard_dictText],
  ['报销说明', bill.applyExplain],
  isCrossEntity && ['跨主体原因说明', bill.companyDiffInstruction],
  is(bill.isPay, 1) && ['结算方式', bill.settleType_dictText],
  ['冲账单据类型', bill.relBillType_dictText],
  is(bill.teamYear, 2023) && ['费用所属年度', bill.teamYear],
  is(bill.feeCategory, 2) && ['是否关联项目', bill.isRelProject_dictText],
  ...(is(bill.isPay, 1) && is(bill.settleType, 0) ? transferLines(bill) : []),
  ...(is(bill.relBillType, 3) ? depositLines(bill) : []),
]

export const salaryLines = (row: Shown<SalaryFeeRow>): Line[] => [
  ['工资福利大类', row.bigCategory_dictText],
  ['工资福利小类', row.smallCategory_dictText],
  ['发票类型', row.isSpecial_dictText],
  ...taxLines(row),
]

/**
 * The last two lines are about the project's receivables, so they are left out for a contract
 * chosen without a project.
 */
export const purchaseLines = (fee: ShownPurchaseFee): Line[] => [
  ['项目名称', fee.projectId_dictText],
  ['项目编号', fee.projectCode],
  ['业绩归属年度', fee.performanceAttributionYear],
  ['采购大类', fee.bigCategory_dictText],
  ['采购小类', fee.smallCategory_dictText],
  ['关联采购合同', contractName(fee)],
  ['发票类型', fee.isSpecial_dictText],
  ['应付款金额(元)', fee.paymentAmount],
  ['已付金额(元)', fee.collectedAmount],
  ['未付金额（含扣款)(元)', fee.unpaymentAmount],
  ...taxLines(fee),
  !!fee.projectId && ['收款合同金额(元)', fee.contractTotalAmount],
  !!fee.projectId && ['项目已回款金额(元)', fee.contractActualCollectAmount],
]

const projectLines = (row: Shown<DailyFeeRow>): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.performanceAttributionYear],
  ['合同名称', row.relContractId_dictText],
  ['任务分类', row.taskCategory_dictText],
]

/**
 * Only the code 0 hides the project lines, whereas the form's `costRow` shows project fields only
 * for the code 1.
 */
export const costLines = (row: Shown<DailyFeeRow>, { isRelProject }: Claim): Line[] => [
  ...(is(isRelProject, 0) ? [] : projectLines(row)),
  ['费用大类', row.bigCategory_dictText],
  ['费用小类', row.smallCategory_dictText],
  ['发票类型', row.isSpecial_dictText],
  ...taxLines(row),
]
