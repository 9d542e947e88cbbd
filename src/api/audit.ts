/*
 * Ties the paths of the audit and office document services to the request helpers of ./endpoint,
 * one constant for each path. The bill modules pick these up under names of their own. Several
 * constants are named after something other than their path, so go by the path when looking for a
 * call.
 */
import { get, post, put } from './endpoint'

/**
 * Asks for the application itself; the call below lists its Info records.
 */
export const erpAuditTransferApplicationInfoQueryById = get(
  '/api/erp/audit/auditTransferApplication/erpAuditTransferApplication/queryById',
)
export const erpAuditTransferApplicationInfoList = get(
  '/api/erp/audit/auditTransferApplication/erpAuditTransferApplicationInfo/list',
)
export const erpAuditLitigationAdd = post('/api/erp/audit/litigation/erpAuditLitigation/add')
export const erpAuditLitigationEdit = put('/api/erp/audit/litigation/erpAuditLitigation/edit')
export const erpAuditLitigationGetBillNo = get('/api/erp/audit/litigation/erpAuditLitigation/getBillNo')
export const erpAuditLitigationQueryById = get('/api/erp/audit/litigation/erpAuditLitigation/queryById')
export const erpAuditLitigationDetailList = get('/api/erp/audit/litigation/erpAuditLitigationDetail/list')
/**
 * Both of these reach the erpAuditManageClearing bill and its details.
 */
export const erpOmcTaskSettlementQueryById = get('/api/erp/audit/manage/erpAuditManageClearing/queryById')
export const erpOmcTaskSettlementDetailList = get('/api/erp/audit/manage/erpAuditManageClearingDetail/list')
/**
 * This and the next two belong to the paybackDisclaimer bill.
 */
export const erpProjectReportQueryById = get('/api/erp/audit/paybackDisclaimer/paybackDisclaimer/queryById')
export const erpProjectReportPaybackDisclaimerDisclaimerInfoList = get(
  '/api/erp/audit/paybackDisclaimer/paybackDisclaimerDisclaimerInfo/list',
)
export const erpProjectReportPaybackPaybackDisclaimerTaskInfo = get(
  '/api/erp/audit/paybackDisclaimer/paybackDisclaimerTaskInfo/list',
)
export const erpOaDocBaseInfoList = get('/api/erp/oa/doc/erpOaDocBaseInfo/list')
export const erpOaDocBaseInfoById = get('/api/erp/oa/doc/erpOaDocBaseInfo/queryById')
export const erpOaDocReferenceBillQueryById = get('/api/erp/oa/doc/erpOaDocReferenceBill/queryById')
