/*
 * Puts together one object of calls for each audit bill. auditApi gives them all a number call and
 * the shared project lookups, then adds what only that bill needs, and billApi gets the result
 * together with the bill's base path. The detail lists come ready-made from ../audit.
 */
import {
  erpAuditLitigationDetailList,
  erpAuditTransferApplicationInfoList,
  erpOmcTaskSettlementDetailList,
  erpProjectReportPaybackDisclaimerDisclaimerInfoList,
  erpProjectReportPaybackPaybackDisclaimerTaskInfo,
} from '../audit'
import { billApi, get } from '../endpoint'
import { queryProgressPaymentNode } from '../progress'
import { erpOmcProjectTaskFinalList, queryProjectTaskList } from '../projectTasks'

/** What every audit bill may ask about its project. */
export const auditProjectApi = {
  queryContractFinal: get('/api/erp/omc/contractmanager/erpOmcContractManagerFinal/listForAudit'),
  queryProgressPaymentNode,
  queryProjectTaskList,
}

/**
 * The bill's own calls are spread last, so one of the same name would replace a shared one. The
 * path must not end in a slash: "/getBillNo" is appended to it.
 */
const auditApi = <Own extends object>(path: string, own: Own) =>
  billApi(path, { gainBillNo: get<string>(`${path}/getBillNo`), ...auditProjectApi, ...own })

/**
 * queryPageList and queryProjectTaskFinal are the same function under two names.
 */
export const paybackDisclaimerApi = auditApi('/api/erp/audit/paybackDisclaimer/paybackDisclaimer', {
  queryTaskInfoList: erpProjectReportPaybackPaybackDisclaimerTaskInfo,
  queryDisclaimerDetailList: erpProjectReportPaybackDisclaimerDisclaimerInfoList,
  listForAudit: get('/api/erp/progress/erpProgressPayment/listForAudit'),
  queryPageList: erpOmcProjectTaskFinalList,
  queryProjectTaskFinal: erpOmcProjectTaskFinalList,
})

export const erpAuditLitigationApi = auditApi('/api/erp/audit/litigation/erpAuditLitigation', {
  queryErpAuditLitigationDetail: erpAuditLitigationDetailList,
})

export const erpAuditTransferApplicationApi = auditApi(
  '/api/erp/audit/auditTransferApplication/erpAuditTransferApplication',
  { queryErpAuditTransferApplicationInfo: erpAuditTransferApplicationInfoList },
)

export const erpAuditManageClearingApi = auditApi('/api/erp/audit/manage/erpAuditManageClearing', {
  queryErpAuditManageClearingDetail: erpOmcTaskSettlementDetailList,
})
