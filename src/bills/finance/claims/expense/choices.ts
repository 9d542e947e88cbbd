import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big } from '@/utils/money'
import { noAccount } from '../account'
import { PurchaseFeeRow, type ExpenseClaimBill } from './records'

// What goes when the user makes a choice. Each function gets the claim with the choice in it.

type Change = Partial<ExpenseClaimBill>

export const noPayee = { accountName: '', ...noAccount }

const noFees = (): Change => ({
  salaryFeeInfoList: [],
  purchaseyFeeInfo: new PurchaseFeeRow(),
  dailyFeeInfoList: [],
})

export const afterOffsetType = (): Change => ({
  chargedInfoList: [],
  relBillId: '',
  depositRemittanceAmount: '',
  depositServiceCharge: '',
  depositInterestAmount: '',
  depositReturnAmount: '',
  depositUnreturnAmount: '',
  borrowLoanAmount: '',
  borrowOnloanAmount: '',
  borrowUnloanAmount: '',
  borrowPayAmount: '',
  payPayableAmount: '',
  payOnChargedAmount: '',
  payUnChargedAmount: '',
  payApplicant: '',
  payPayeeName: '',
  payPaidAmount: '',
  payDeductionAmount: '',
})

const noOffset = (): Change => ({ ...afterOffsetType(), relBillType: '' })

/**
 * The payee goes with the purchase contract, whose supplier it is, and with the company the reason why it pays for a team
 * of others.
 */
export const afterTeamOrCompany = (bill: ExpenseClaimBill): Change => ({
  companyDiffInstruction: '',
  ...(!!bill.purchaseyFeeInfo.relContractId && noPayee),
  ...noFees(),
  ...(!!bill.relBillType && noOffset()),
})

/** The first team or company takes away only what was chosen from what either offers. */
export function afterFirst(bill: ExpenseClaimBill): Change {
  const { purchaseyFeeInfo: fee, dailyFeeInfoList, chargedInfoList, relBillId } = bill
  const isTied = fee.projectId || fee.relContractId || relBillId || chargedInfoList.length
  return isTied || dailyFeeInfoList.some(row => row.projectId) ? afterTeamOrCompany(bill) : {}
}

/** Loans and payment slips stay offset; a deposit belongs to the cost rows' project. */
export const afterFeeCategory = (bill: ExpenseClaimBill): Change => ({
  ...noFees(),
  ...noPayee,
  settleType: '',
  transferType: '',
  isRelProject: '1',
  ...(is(bill.relBillType, 3) && noOffset()),
})

function hasFees({ salaryFeeInfoList, purchaseyFeeInfo: fee, dailyFeeInfoList }: ExpenseClaimBill) {
  const chosen = [fee.bigCategory, fee.projectId, fee.relContractId, fee.isSpecial]
  const typed = Number(fee.amount) || Number(fee.taxation)
  return salaryFeeInfoList.length || dailyFeeInfoList.length || typed || !chosen.every(isEmpty)
}

/** What a `change` takes away of what has been entered, by its labels. */
export function lostBy(change: Change, bill: ExpenseClaimBill) {
  const loses = (name: keyof Change) => name in change && !isEmpty(bill[name])
  const losesOffsets = 'chargedInfoList' in change && bill.chargedInfoList.length
  return [
    'dailyFeeInfoList' in change && hasFees(bill) && '费用报销信息',
    'isRelProject' in change && is(bill.feeCategory, 2) && is(bill.isRelProject, 0) && '是否关联项目',
    loses('companyDiffInstruction') && '跨主体原因说明',
    'payAmount' in change && Number(bill.payAmount) && '本次付款金额',
    loses('settleType') && '结算方式',
    loses('transferType') && '转账类型',
    loses('accountName') && '收款户名',
    (loses('relBillType') || loses('relBillId') || losesOffsets) && '冲账信息',
  ].filter(Boolean)
}

export const afterIsPay = (bill: ExpenseClaimBill): Change => ({
  ...(is(bill.isPay, 0) ? { payAmount: '0.00' } : big(bill.payAmount).eq(0) && { payAmount: '' }),
  ...noPayee,
  transferType: '',
  settleType: '',
  ...noOffset(),
})

export const afterSettleType = (bill: ExpenseClaimBill): Change =>
  is(bill.settleType, 0) ? { transferType: is(bill.feeCategory, 1) ? '2' : '' } : { ...noPayee, transferType: '' }

export function afterCostRows({ dailyFeeInfoList: [first], relBillType }: ExpenseClaimBill): Change {
  return !first || (is(relBillType, 3) && first.projectId) ? noOffset() : {}
}
