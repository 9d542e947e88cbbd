/*
 * Binds the reads used around changing a task and redistributing it: the changed members, nodes
 * and payments, the checks, and the progress of a node. All are made by `get`; saving has no place
 * here.
 */
import { get } from './endpoint'

export const taskChangeMembers = get('/api/erp/omc/task/erpOmcTaskDistributionChange/queryMemberList')
export const taskChangeNodes = get('/api/erp/omc/task/erpOmcTaskDistributionChange/queryTaskNodeList')
export const taskChangePayments = get('/api/erp/omc/task/erpOmcTaskDistributionChange/queryPaymentList')
export const verifyTaskChange = get('/api/erp/omc/task/erpOmcTaskDistributionChange/verify')
export const checkChangeTaskEffective = get('/api/erp/omc/project/erpOmcProjectTask/checkChangeTaskEffective')
export const existSettlementByTaskId = get('/api/erp/omc/project/settlement/final/existSettlementByTaskId')

/**
 * This path and the next lie under `/api/erp/task`, without the `omc` of the change endpoints
 * above. Each of the two controllers has a `verify` of its own.
 */
export const queryReceivablePayment = get('/api/erp/task/erpOmcTaskRedistribution/queryReceivablePayment')
export const verifyTaskRedistribution = get('/api/erp/task/erpOmcTaskRedistribution/verify')
export const checkTaskChangeAndStatusById = get('/api/erp/omc/project/erpOmcProjectTask/checkTaskChangeAndStatusById')

export const progressReportInfo = get('/api/erp/progress/erpProgressTaskNode/getBpmInfoById')
export const queryHisTaskNodeInfo = get('/api/erp/progress/erpProgressTaskNode/queryHisTaskNodeInfo')
