/*
 * Binds the endpoints of a tender's course: the tender, its services, lists and files, its result,
 * and the counts and checks made about it. Some paths are written out here, others come from
 * `./urls`, so a search for a route has to cover both. Many records have a second controller whose
 * path ends in `Final`; the two are separate routes.
 */
import { get, getList, post, put } from './endpoint'
import * as urls from './urls'

export const erpOmcTenderAdd = post('/api/erp/omc/tender/erpOmcTender/add')
export const erpOmcTenderEdit = put('/api/erp/omc/tender/erpOmcTender/edit')
/**
 * Same method and path as `erpOmcTenderEdit`, so the two must change together.
 */
export const erpOmcTenderQueryEdit = put('/api/erp/omc/tender/erpOmcTender/edit')
export const erpOmcTenderQueryById = get('/api/erp/omc/tender/erpOmcTender/queryById')
export const queryByIdTender = get(urls.TENDERQUERYBYID)
/**
 * The name speaks of project tasks, but the path lists tenders from the `Final` controller.
 */
export const erpOmcProjectTaskList = get('/api/erp/omc/tender/erpOmcTenderFinal/listForPop')
export const erpOmcTenderFinalId = get('/api/erp/omc/tender/erpOmcTenderFinal/queryById')
export const erpOmcTenderFinalIds = get('/api/erp/omc/tender/erpOmcTenderFinal/queryByIds')
export const erpOmcProjectApplyQueryTenderResultByEntity = get(
  '/api/erp/omc/tender/erpOmcTenderResultFinal/queryTenderResultByEntity',
)
export const queryByIdTenderService = get(urls.TENDERSERVICEQUERYBYID)
/**
 * Answers bare rows and throws on a refusal. The similarly named constant below is made by `get`
 * and asks the `Final` controller, so one can't simply stand in for the other.
 */
export const queryTenderServiceListByTenderId = getList(
  '/api/erp/omc/tender/erpOmcTenderService/queryTenderServiceListByTenderId',
)
export const erpOmcProjectApplyQueryTenderServiceListByTenderId = get(
  '/api/erp/omc/tender/erpOmcTenderServiceFinal/queryTenderServiceListByTenderId',
)
export const queryByIdTenderList = get(urls.TENDERLISTQUERYBYID)
export const queryTenderListByTenderId = get('/api/erp/omc/tender/erpOmcTenderUnitFinal/queryTenderListByTenderId')
export const erpOmcTenderFileAdd = post('/api/erp/omc/tenderfile/erpOmcTenderFile/add')
export const erpOmcTenderFileEdit = put('/api/erp/omc/tenderfile/erpOmcTenderFile/edit')
export const erpOmcTenderFileQueryById = get('/api/erp/omc/tenderfile/erpOmcTenderFile/queryById')
export const queryByIdTenderFile = get(urls.TENDERFILEQUERYBYID)
export const queryByIdTenderPersonFile = get(urls.TENDERPERSONFILEQUERYBYID)
export const erpOmcTenderResultAdd = post('/api/erp/omc/tenderresult/erpOmcTenderResult/add')
export const editTenderResultList = put(urls.EDITTENDERRESULTFILE)
export const erpOmcTenderResultEdit = put('/api/erp/omc/tenderresult/erpOmcTenderResult/edit')
export const erpOmcTenderResultQueryById = get('/api/erp/omc/tenderresult/erpOmcTenderResult/queryById')
export const queryByIdTenderResult = get(urls.TENDERRESULTQUERYBYID)
export const queryByIdTenderResultList = get(urls.TENDERRESULTFILEQUERYBYID)
export const checkProjectTenderStatus = get('/api/erp/omc/project/erpOmcProject/checkProjectTenderStatus')
/**
 * The count may be null, so a caller that compares or adds needs a fallback. The same holds for
 * `countTenderFileReviews`.
 */
export const countSignedContracts = get<number | null>(
  '/api/erp/omc/contractmanager/erpOmcContractManagerFinal/totalCount',
)
export const countTenderFileReviews = get<number | null>('/api/erp/omc/tender/erpOmcTenderFileFinal/countBytenderid')
