/*
 * Offers a reduced project-archive object and the extraction detail reads, without the add, edit
 * and info calls that the archive object of the same name in bills/projects carries.
 */
import { erpOmcTeamManagerId } from './contracts'
import { get } from './endpoint'

const archives = '/api/erp/omc/projectarchive/erpProjectArchive'

export const erpProjectArchiveApi = {
  gainBillNo: get<string>(`${archives}/getBillNo`),
  allListNoPage: get(`${archives}Info/allListNoPage`),
}

export const erpAchievementsExtractionDtApi = {
  queryTeamById: erpOmcTeamManagerId,
  queryProgressPaymentlist: get('/api/erp/progress/erpProgressPayment/list'),
  queryProgressTaskProjectList: get('/api/erp/progress/erpProgressTask/list'),
}
