/*
 * Gathers the calls for bills about money paid, collected, invoiced or held as a deposit, one
 * billApi object for each. Lookups of contracts, suppliers and claims are borrowed from their own
 * modules. The payment slip also carries the expense claim's calls, taken from ./finance while
 * this module loads, so ./finance must not import from here in turn.
 */
import { erpOmcContractManagerEntrustFinalList } from '../contracts'
import { billApi, get } from '../endpoint'
import { erpFinanceReimbursementBillQueryById, queryByIdInvoiceChildren } from '../finance'
import { erpPurchaseContractQueryById, erpPurchaseSupplierId } from '../purchase'
import type { TenderBail } from '../payments'
import type { PageResult } from '../request'
import { expenseClaimCalls } from './finance'

/**
 * Amounts may arrive as text, so convert them before adding: "100" + 50 gives "10050". Null has to
 * be handled as well.
 */
type Amount = string | number | null

/**
 * Two further paths grow out of this one without a slash, "…SlipDetail" and "…SlipFeeDetail", so
 * it must end in the bare name.
 */
const slips = '/api/erp/finance/payment/erpFinancePaymentSlip'
const deposits = '/api/erp/finance/deposit/erpFinanceProjectDepositBill'
const collections = '/api/erp/finance/collectMoney/erpFinanceCollectMoneyApplicationBill'
const invoices = '/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill'
const taxRates = '/api/erp/finance/invoice/erpFinanceInvoiceTaxRateRecord'
const progressPayments = '/api/erp/finance/projectProgress/erpFinanceProjectProgressPaymentApplicationBill'

/**
 * Holds two number calls: gainBillNo is for the slip itself, reimburseSlipBillNo for an expense
 * claim. The claim's calls are spread last and would win over a call of the same name above them.
 */
export const erpFinancePaymentSlipApi = billApi(slips, {
  gainBillNo: get<string>(`${slips}/getBillNo`),
  getChildData: get(`${slips}Detail/allList`),
  queryProjectContractById: erpOmcContractManagerEntrustFinalList,
  queryPurchaseContractById: erpPurchaseContractQueryById,
  queryPurchaseSupplierById: erpPurchaseSupplierId,
  queryRelReimbursementBillId: erpFinanceReimbursementBillQueryById,
  /** The slip's fee row: what was paid ahead, and how much of it claims have offset. */
  queryBillInfoByBillId: get<PageResult<{ currentPaidAmount?: Amount; onChargedAmount?: Amount }> | null>(
    `${slips}FeeDetail/queryBillInfoByBillId`,
  ),
  ...expenseClaimCalls,
})

export const erpFinanceProjectDepositBillApi = billApi(deposits, {
  gainBillNo: get<string>(`${deposits}/getBillNo`),
  queryResultByTenderId: get<TenderBail | null>('/api/erp/omc/tenderresult/erpOmcTenderResult/queryResultByTenderId'),
})

export const erpFinanceCollectMoneyApplicationBillApi = billApi(collections, {
  gainBillNo: get<string>(`${collections}/getBillNo`),
})

/**
 * The number comes from the invoice's own path, the tax rates from a separate one beside it. An
 * answer of null for the employee ids must be caught before splitting at the commas.
 */
export const erpFinanceInvoiceApplicationBillApi = billApi(invoices, {
  gainBillNo: get<string>(`${invoices}/gainBillNo`),
  queryInvoiceExpensesDetailByBillId: queryByIdInvoiceChildren,
  erpFinanceInvoiceTaxRateRecordList: get(`${taxRates}/allList`),
  queryContractRateFinal: get(`${taxRates}/queryContractRateList`),
  queryContractPaymentNodeFinal: get('/api/erp/progress/erpProgressPaymentNode/allList'),
  /** Answers employee ids joined by ",". */
  queryEmpIdByCompanyIdAndPostCode: get<string | null>(
    '/api/erp/files/company/erpCompanyFiles/queryEmpIdByCompanyIdAndPostCode',
  ),
})

/**
 * findInvoiceAmountCount goes to the invoice bill's path, so a change of that constant reaches
 * this object too.
 */
export const erpFinanceProjectProgressPaymentApplicationBillApi = billApi(progressPayments, {
  gainBillNo: get<string>(`${progressPayments}/getBillNo`),
  queryBillByProject: get<{ projectTotalAmount?: Amount; constructAmount?: Amount } | null>(
    `${progressPayments}/queryByProject`,
  ),
  queryBillByContract: get<Amount>(
    '/api/erp/finance/projectProgress/erpFinanceProjectConstructionPartyInfo/queryBillByContract',
  ),
  queryLastApplyByContractId: get<{ bchte?: Amount } | null>(
    '/api/erp/omc/contractmanager/erpOmcContractManager/queryLastApplyByContractId',
  ),
  findInvoiceAmountCount: get<Amount>(`${invoices}/findInvoiceAmountCount`),
})
