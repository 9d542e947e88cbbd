/*
 * Binds the read endpoints behind the project, contract and cost reports, and the records that a
 * report leads on to: tasks, tenders, contracts, receipts and payments. All but `findDeposit` are
 * made by `get`. `findDeposit` goes through `rawRequest`, so a body with code 403 under HTTP 200
 * is handed back silently, where `request` would show a message and throw. Another HTTP status
 * still rejects there.
 */
import { get } from './endpoint'
import { rawRequest, type Envelope } from './request'

export const projectReportList = get('/api/erp/project/report/erpProjectReport/list')
export const contractReportList = get('/api/erp/project/report/erpProjectContractReport/list')
export const queryCollectPaymentList = get('/api/erp/project/report/erpProjectContractReport/queryCollectPaymentList')
export const costReportList = get('/api/erp/project/report/erpProjectFinanceReimbursementReport/list')
/**
 * The path ends in `getSumGroupBil`, spelled just so. It is the server's name, so correcting it
 * here would call another route.
 */
export const costReportTotals = get('/api/erp/project/report/erpProjectFinanceReimbursementReport/getSumGroupBil')

export const queryProjectList = get('/api/erp/omc/project/erpOmcProject/queryProjectList')
export const taskProgressList = get('/api/erp/progress/erpProgressTask/progressList')

/**
 * The archived task is put together from separate reads: members come from the `TaskDt` path,
 * steps and payment nodes from `TaskFinal`.
 */
export const archivedTaskMembers = get('/api/erp/omc/project/erpOmcProjectTaskDt/list')
export const archivedTaskSteps = get('/api/erp/omc/project/erpOmcProjectTaskFinal/queryTaskNodeList')
export const archivedTaskPayments = get('/api/erp/omc/project/erpOmcProjectTaskFinal/queryPaymentNodeList')
export const receiptsOfPaymentNode = get('/api/erp/progress/erpProgressPaymentNodeDt/queryListByMainId')
export const distributionAllList = get('/api/erp/omc/task/erpOmcTaskDistribution/allList')
/**
 * Redistribution lies under `/api/erp/task`, distribution one line up under `/api/erp/omc/task`.
 * The prefixes can't be swapped.
 */
export const redistributionAllList = get('/api/erp/task/erpOmcTaskRedistribution/allList')
export const reportAuditAllLists = get('/api/erp/omc/reportaudit/erpReportAudit/allLists')
/**
 * Both the result and its `procInsId` may be absent, so check the two before opening a process
 * with it.
 */
export const getBizHisProcessNodeInfo = get<{ procInsId?: string } | null>(
  '/api/erpmng/act/process/extActProcessNode/getBizHisProcessNodeInfo',
)
/** Unscreened: that a project has no deposit is nothing to tell the user. */
export const findDeposit = (query: object) =>
  rawRequest.get<Envelope<{ remittanceAmount?: number | string | null } | null>>(
    '/api/erp/finance/deposit/erpFinanceProjectDepositBill/queryByEntity',
    query,
  )

export const queryTenderDataByProjectId = get('/api/erp/omc/tender/erpOmcTenderFinal/queryTenderDataByProjectId')
/**
 * This path and the next end in an all-lowercase `listbytenderid`, unlike the camel case of the
 * one before.
 */
export const documentsOfTender = get('/api/erp/omc/tender/erpOmcTenderFileFinal/listbytenderid')
export const resultsOfTender = get('/api/erp/omc/tender/erpOmcTenderResultFinal/listbytenderid')

/**
 * Asks a `list` path, whereas the money reads below ask `allList`. `rowsOf` in `./request` takes a
 * page as well as bare rows.
 */
export const contractBillList = get('/api/erp/omc/contractmanager/erpOmcContractManager/list')
export const collectMoneyAllList = get('/api/erp/finance/collectMoney/erpFinanceCollectMoneyApplicationBill/allList')
export const invoiceAllList = get('/api/erp/finance/invoice/erpFinanceInvoiceApplicationBill/allList')
export const paymentSlipList = get('/api/erp/finance/payment/erpFinancePaymentSlip/allList')
export const progressPaymentAllList = get(
  '/api/erp/finance/projectProgress/erpFinanceProjectProgressPaymentApplicationBill/allList',
)
