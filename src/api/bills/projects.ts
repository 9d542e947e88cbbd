/*
 * Assembles the request objects for contract, task, closing, extraction and archive bills. The
 * bills go through billApi, which adds add, edit and info under the given path, while the extras
 * reuse endpoints from sibling modules. Bill numbers come from three kinds of source: the shared
 * generator, a getBillNo path, or an extraction-specific call.
 */
import { erpOmcTeamManagerId } from '../contracts'
import { billApi, get } from '../endpoint'
import { generatedFormNumber } from '../workflow'
import { erpOmcProjectId } from '../projects'
import { erpOmcProjectTaskFinalList } from '../projectTasks'
import {
  erpHrPerformanceExtractBillNo,
  erpHrPerformanceExtractDataList,
  erpOmcTaskDistributionPaymentNodeList,
} from '../taskDistribution'

const contracts = '/api/erp/omc/contractmanager/erpOmcContractManager'
const archives = '/api/erp/omc/projectarchive/erpProjectArchive'

/**
 * The generator is handed over unbound: the caller must pass the prefix and subsystem code that
 * the bills below fix themselves.
 */
export const erpOmcContractManagerApi = billApi(contracts, {
  gainBillNo: generatedFormNumber,
  checkContractById: get(`${contracts}/checkContractById`),
})

export const erpOmcContractBorrowManagerApi = billApi('/api/erp/omc/contractmanager/erpOmcContractBorrowManager', {
  // The arrow takes no parameters, so whatever a caller passes is dropped and the number is
  // requested with this prefix.
  gainBillNo: () => generatedFormNumber({ prefix: 'HTJY', subSystemCode: '05' }),
})

export const erpOmcTaskDistributionApi = billApi('/api/erp/omc/task/erpOmcTaskDistribution', {
  gainBillNo: () => generatedFormNumber({ prefix: 'RWFP', subSystemCode: '05' }),
  erpOmcProjectQueryById: erpOmcProjectId,
  queryPaymentNodeListByMainId: erpOmcTaskDistributionPaymentNodeList,
  queryPageList: erpOmcProjectTaskFinalList,
})

export const erpProductionCloseApi = billApi('/api/erp/closeProdution/erpProductionClose', {
  gainBillNo: () => generatedFormNumber({ prefix: 'FBSC', subSystemCode: '05' }),
})

export const erpAchievementsExtractionApi = billApi(
  '/api/erp/omc/task/achievementsextraction/erpAchievementsExtraction',
  { gainBillNo: erpHrPerformanceExtractBillNo, allListNoPage: erpHrPerformanceExtractDataList },
)

/**
 * Reads only; there is no add, edit or info here, so it cannot stand in for a BillApi.
 */
export const erpAchievementsExtractionDtApi = {
  queryTeamById: erpOmcTeamManagerId,
  queryProgressPaymentlist: get('/api/erp/progress/erpProgressPayment/list'),
  queryProgressTaskProjectList: get('/api/erp/progress/erpProgressTask/list'),
}

export const erpProjectArchiveApi = billApi(archives, {
  gainBillNo: get<string>(`${archives}/getBillNo`),
  allListNoPage: get(`${archives}Info/allListNoPage`),
})
