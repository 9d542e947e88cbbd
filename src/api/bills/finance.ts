/*
 * Gathers the calls of the finance bills, one object for each bill, built by billApi from a base
 * path and the calls peculiar to that bill. The expense claim is the exception: its calls form a
 * plain object that is spread into the repayment slip here and into the payment slip in
 * payments.ts. Type arguments such as get<string> are gone at run time, so they state what the
 * server answers without checking it.
 */
import { queryContractFinal } from '../contracts'
import { billApi, get, post, put } from '../endpoint'
import { getChildrenListTravel } from '../finance'
import { queryProjectTaskList } from '../projectTasks'
import { erpPurchaseCategoryChildList, erpPurchaseCategoryList } from '../purchase'

const loans = '/api/erp/finance/borrow/erpFinanceLoanBill'
/**
 * No slash at the end: the details' path is made by appending to it, giving
 * "erpFinanceRepaymentSlipDetail/allList".
 */
const repayments = '/api/erp/finance/repayment/erpFinanceRepaymentSlip'
const allotments = '/api/erp/finance/capitalAllot/erpCapitalAllot'
const withdrawals = '/api/erp/finance/withdrawMoney/erpWithdrawMoney'
const teamCuts = '/api/erp/finance/team/erpFinanceTeamCutBill'
const expenseClaims = '/api/erp/finance/reimbursement/erpFinanceReimbursementBill'
const travelClaims = '/api/erp/finance/travel/erpFinanceTravelReimbursementBill'

/**
 * The server's path for a new number differs by bill: gainBillNo for loans, repayments and travel
 * claims, getBillNo for the others.
 */
export const erpFinanceLoanBillApi = billApi(loans, {
  gainBillNo: get<string>(`${loans}/gainBillNo`),
  gainBorrowMoney: get(`${loans}/gainBorrowMoney`),
  getUserByEmpid: get('/api/erpmng/sys/user/queryByEmpId'),
})

/** The expense claim has no module of its own: those of the repayment slip and the payment slip carry its calls. */
export const expenseClaimCalls = {
  reimburseSlipBillNo: get<string | { records: string } | null>(`${expenseClaims}/getBillNo`),
  feeReimburseAdd: post<string>(`${expenseClaims}/add`),
  feeReimburseEdit: put(`${expenseClaims}/edit`),
  queryAllParent: erpPurchaseCategoryList,
  queryChildrenByParentId: erpPurchaseCategoryChildList,
  purchaseContractPayment: get('/api/erp/purchase/contract/erpPurchaseContractPayment/list'),
  getFinancePaymentSlipList: get('/api/erp/finance/payment/erpFinancePaymentSlip/allList'),
}

/**
 * The spread runs while the module loads, so expenseClaimCalls must stay declared above.
 */
export const erpFinanceRepaymentSlipApi = billApi(repayments, {
  gainBillNo: get<string>(`${repayments}/gainBillNo`),
  getChildData: get(`${repayments}Detail/allList`),
  ...expenseClaimCalls,
})

export const erpCapitalAllotApi = billApi(allotments, { gainBillNo: get<string>(`${allotments}/getBillNo`) })

export const erpWithdrawMoneyApi = billApi(withdrawals, { gainBillNo: get<string>(`${withdrawals}/getBillNo`) })

/**
 * The amount comes bare or inside records, so callers must handle both.
 */
export const erpFinanceTeamCutBillApi = billApi(teamCuts, {
  gainBillNo: get<string>(`${teamCuts}/getBillNo`),
  queryContractManagerFinal: queryContractFinal,
  queryProjectTask: queryProjectTaskList,
  queryTeamCutAmount: get<number | { records: number }>(`${teamCuts}/getTeamCutAmount`),
})

export const erpFinanceTravelReimbursementBillApi = billApi(travelClaims, {
  gainBillNo: get<string>(`${travelClaims}/gainBillNo`),
  erpFinanceTravelReimbursementDetail: getChildrenListTravel,
})
