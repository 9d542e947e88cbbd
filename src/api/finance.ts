/*
 * Binds the finance module's addresses, covering loans, deposits, invoices, bank records, payment
 * slips and reimbursements, to request functions. Most are reads made with get, which hand the
 * caller's data to request.get and resolve to the envelope, not the bare result. Since no answer
 * type is given here, the payload is unknown unless the caller states a type, and that type is not
 * checked at run time. Saving goes through put or, for invoice records, a direct post.
 */
import { get, put } from './endpoint'
import { request } from './request'
import * as urls from './urls'

/**
 * The name says borrow bill, but the address is that of erpFinanceLoanBill; the next function
 * reads one record from the same resource.
 */
export const erpFinanceBorrowBillList = get('/api/erp/finance/borrow/erpFinanceLoanBill/list')
export const erpFinanceBorrowBillInfo = get('/api/erp/finance/borrow/erpFinanceLoanBill/queryById')
export const queryByIdBorrowLoan = get(urls.BORROWLOANBILL)
export const queryByIdFinanceLoanBill = get(urls.FINANCELOANBILLBYID)
export const erpCapitalAllotQueryById = get('/api/erp/finance/capitalAllot/erpCapitalAllot/queryById')
/**
 * A PUT, so it changes data on the server, unlike the reads around it.
 */
export const editCollectMoney = put(urls.EDITCOLLECTMONEYAPPLICATION)
export const queryByIdcollectMoney = get(urls.COLLECTMONEYAPPLICATION)
export const queryByIdBorrowMoneyChild = get(urls.COLLECTMONEYAPPLICATIONCHILD)
export const erpFinanceProjectDepositBillAllList = get('/api/erp/finance/deposit/erpFinanceProjectDepositBill/allList')
export const erpFinanceProjectDepositBillqueryByEntity = get(
  '/api/erp/finance/deposit/erpFinanceProjectDepositBill/queryByEntity',
)
export const queryByIdFinanceDepositBil = get(urls.FINANCEPROJECTDEPOSITBILLBYID)
export const queryByIdFinanceProjectDepositBill = get(urls.FINANCEDEPOSITBILLBYID)
export const queryByIdprojectPosit = get(urls.PROJECTDEPOSITBILL)
/**
 * Sends the whole data object as a PUT to the same resource that invoiceList and invoiceQueryById
 * read.
 */
export const erpFinanceInvoiceApplicationBillEdit = put(
  '/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill/edit',
)
export const invoiceList = get('/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill/invoiceList')
export const invoiceQueryById = get('/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill/queryById')
export const queryByIdInvoice = get(urls.INVOICEAPPLICATION)
export const queryByIdInvoiceChildren = get(urls.INVOICEAPPLICATIONCHILDREN)

/**
 * Calls request.post directly because the bill id is part of the path and is known only at call
 * time, while the post helper fixes its path at import. Encoding keeps the id in one segment:
 * "12/3" becomes 12%2F3. The records go as a bare array, not wrapped in an object.
 */
export const addInvoiceHandleRecordList = <T = unknown>(billId: string, records: object[]) =>
  request.post<T>(
    `/api/erp/finance/invoice/erpFinanceInvoiceHandleRecord/addInvoiceHandleRecordList/${encodeURIComponent(billId)}`,
    records,
  )

/**
 * The list side of the same resource; here the filter goes in the data, not in the path.
 */
export const erpFinanceInvoiceHandleRecordList = get('/api/erp/finance/invoice/erpFinanceInvoiceHandleRecord/list')
export const erpFinanceKingdeeBaseBankList = get('/api/erp/finance/kingdee/base/erpFinanceKingdeeBaseBank/list')
export const erpFinanceKingdeeBaseBankId = get('/api/erp/finance/kingdee/base/erpFinanceKingdeeBaseBank/queryById')
/**
 * The plural form has its own path, queryByIds, so a list of ids must not be sent to the function
 * above.
 */
export const erpFinanceKingdeeBaseBankIds = get('/api/erp/finance/kingdee/base/erpFinanceKingdeeBaseBank/queryByIds')
export const queryByIdFinancePaymentSlipFeeDetail = get(urls.FINANCEINFOBILLBYID)
export const queryByIdPaymentSlip = get(urls.PAYMENTSLIP)
/**
 * Uses PAYMENTSLIPDETAIL; getChildrenListSlip uses the separate constant PAYMENTSLIPDETAILLIST.
 */
export const getChildrenListPayment = get(urls.PAYMENTSLIPDETAIL)
export const getChildrenListParty = get(urls.PROJECTPROCESSPAYMENTPARTYINFO)
export const getChildrenListOwner = get(urls.PROJECTPROCESSPAYMENTOWNER)
export const queryByIdProjectPayment = get(urls.PROJECTPROCESSPAYMENT)
export const erpFinanceReimbursementBill = get('/api/erp/finance/reimbursement/erpFinanceReimbursementBill/allList')
export const erpFinanceReimbursementBillQueryById = get(
  '/api/erp/finance/reimbursement/erpFinanceReimbursementBill/queryById',
)
export const queryByIdreimbursementBill = get(urls.REIMBURSEMENTBILL)
export const getChildrenListDaily = get(urls.REIMBURSEMENTBILLDAILY)
export const getChildrenListPurchasey = get(urls.REIMBURSEMENTBILLPURCHASEY)
export const getChildrenListSalary = get(urls.REIMBURSEMENTBILLSALARY)
export const queryByIdFinancePaymentSlip = get(urls.FINANCEREPAYMENTSLIP)
export const getChildrenListSlip = get(urls.PAYMENTSLIPDETAILLIST)
export const erpFinanceTeamCutBillQueryById = get('/api/erp/finance/team/erpFinanceTeamCutBill/queryById')
export const queryByIdReimBursement = get(urls.REIMBURSEMENT)
export const getChildrenListReimbursement = get(urls.REIMBURSEMENTDETAIL)
export const getChildrenListTravel = get(urls.TRAVELDETAIL)
export const queryByIdWithdrawMoney = get(urls.WITHDRAWMONEY)
/**
 * Also exported from claims.ts under this name with the same path, so a path change belongs in
 * both.
 */
export const offsetRowsOfClaim = get(
  '/api/erp/finance/reimbursement/erpFinanceReimbursementChargedBillInfo/queryBillById',
)
