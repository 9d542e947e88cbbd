/*
 * Binds the endpoints for project archives, report audits, performance extraction and the
 * distribution of tasks, including the research variant. Each constant ties one path to a helper
 * from `./endpoint`. The last one uses `getList` and so answers rows, not an envelope.
 */
import { get, getList, post, put } from './endpoint'

export const erpProjectArchiveQueryById = get('/api/erp/omc/projectarchive/erpProjectArchive/queryById')
export const erpProjectArchiveFileList = get('/api/erp/omc/projectarchive/erpProjectArchiveFile/list')
export const erpProjectArchiveFileById = get('/api/erp/omc/projectarchive/erpProjectArchiveFile/queryById')
export const erpProjectArchiveInfoList = get('/api/erp/omc/projectarchive/erpProjectArchiveInfo/list')
export const erpOmcTaskReportAuditAdd = post('/api/erp/omc/reportaudit/erpReportAudit/add')
export const erpOmcTaskReportAuditEdit = put('/api/erp/omc/reportaudit/erpReportAudit/edit')
export const erpReportAuditList = get('/api/erp/omc/reportaudit/erpReportAudit/list')
export const erpOmcTaskReportAuditQuerybyid = get('/api/erp/omc/reportaudit/erpReportAudit/queryById')
/**
 * Asks the same path as `erpOmcTaskReportAuditQuerybyid` above. A change of route has to be made
 * in both.
 */
export const erpReportAuditQueryById = get('/api/erp/omc/reportaudit/erpReportAudit/queryById')
export const erpHrPerformanceExtractBillAdd = post(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtraction/add',
)
export const erpHrPerformanceExtractBillEdit = get(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtraction/edit',
)
export const erpHrPerformanceExtractBillNo = get(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtraction/getBillNo',
)
export const erpHrPerformanceExtractBillQuerybyid = get(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtraction/queryById',
)
/**
 * Reads from the `ExtractionDt` path, apart from the bill itself, which `queryById` brings.
 */
export const erpHrPerformanceExtractDataList = get(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtractionDt/list',
)
export const erpOmcTaskDistributionEdit = put('/api/erp/omc/task/erpOmcTaskDistribution/edit')
export const erpOmcTaskDistributionId = get('/api/erp/omc/task/erpOmcTaskDistribution/queryById')
/**
 * Three reads on this controller sound alike but differ: payment nodes by main id here, task
 * payments in `queryTaskPaymentList`, and task nodes in `queryTaskNodeListByMainId`.
 */
export const erpOmcTaskDistributionPaymentNodeList = get(
  '/api/erp/omc/task/erpOmcTaskDistribution/queryPaymentNodeListByMainId',
)
export const erpOmcTaskDistributionPaymentList = get('/api/erp/omc/task/erpOmcTaskDistribution/queryTaskPaymentList')
export const erpOmcTaskDistributionDtList = get('/api/erp/omc/task/erpOmcTaskDistributionDt/list')
export const queryProjectReportById = get('/api/erp/project/report/erpProjectReport/queryById')
/**
 * Despite the name, this reads a redistribution, and so does the child table below. The rows of a
 * plain distribution come from `erpOmcTaskDistributionDtList`.
 */
export const erpOmcTaskDistributionDtQueryById = get('/api/erp/task/erpOmcTaskRedistribution/queryById')
export const erpOmcTaskDistributionDtChildTable = get('/api/erp/task/erpOmcTaskRedistributionDt/queryByMainId')
export const queryTaskNodeListByMainId = get('/api/erp/omc/task/erpOmcTaskDistribution/queryTaskNodeListByMainId')
export const checkTaskEffective = get('/api/erp/omc/project/erpOmcProjectTask/checkTaskEffective')
export const businessCategoryPage = get('/api/erp/files/category/filesBusinessCategory/list')
/**
 * The research variant is spread over differently named controllers: `developmentDistribution` for
 * the edit, `erpRAndD` paths for members and project.
 */
export const researchDistributionEdit = put('/api/erp/omc/task/developmentDistribution/edit')
export const researchDistributionMembers = get('/api/erp/omc/task/erpRAndDOmcTaskDistributionDt/list')
export const researchDistributionProject = get('/api/erp/omc/project/erpRAndDOmcProject/queryById')
/**
 * Resolves to the rows themselves. Null becomes an empty list and a refusal is thrown as
 * `Refusal`, so callers must not look for `success` or `result`.
 */
export const getSysEmployeeInfo = getList('/api/erp/files/employee/erpEmployeeFile/getSysEmployeeInfo')
