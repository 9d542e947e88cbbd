/*
 * Binds contract, customer, team and supplier-order paths to request functions. Importing sends
 * nothing: a path is fixed here, and the request goes out when the resulting function is called
 * with its data. Most answers keep the server's envelope with the payload in result, and their
 * type is unknown until the caller names one. The two getRecord endpoints also unwrap a result
 * that comes under records.
 */
import { get, getRecord, put } from './endpoint'
import * as urls from './urls'

export const queryByIdContractBorrowManager = get(urls.CONTRACTBORROWMANAGER)
/**
 * Same address as the edit call of erpOmcContractManagerApi, so both save to one endpoint.
 */
export const erpOmcContractManagerEdit = put('/api/erp/omc/contractmanager/erpOmcContractManager/edit')
export const queryByIdContractManager = get(urls.CONTRACTMANAGER)
export const erpOmcContractManagerClassListAll = get('/api/erp/omc/contractmanager/erpOmcContractManagerClass/listAll')
export const getChildrenListClass = get(urls.CHILDRENCLASS)
export const erpOmcContractManagerClassFinalList = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerClassFinal/listAll',
)
export const erpOmcContractManagerEntrustListAll = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerEntrust/listAll',
)
export const getChildrenListEntrust = get(urls.CHILDRENENTRUST)
export const erpOmcContractManagerEntrustFinalList = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerEntrustFinal/listAll',
)
/**
 * Reads /list, while the next function reads /list2; the two are separate endpoints and cannot be
 * swapped freely.
 */
export const queryContractFinal = get('/api/erp/omc/contractmanager/erpOmcContractManagerFinal/list')
export const erpOmcContractManagerFinalList = get('/api/erp/omc/contractmanager/erpOmcContractManagerFinal/list2')
/**
 * getRecord is used so that callers find the record in result either way: { records: { id: "7" } }
 * and { id: "7" } both give { id: "7" }.
 */
export const erpOmcContractManagerFinalId = getRecord(
  '/api/erp/omc/contractmanager/erpOmcContractManagerFinal/queryById',
)
/**
 * Same path and unwrapping as erpOmcContractManagerFinalId; a change to one has to be repeated in
 * the other.
 */
export const erpOmcContractManagerFinalQueryById = getRecord(
  '/api/erp/omc/contractmanager/erpOmcContractManagerFinal/queryById',
)
/**
 * Plain get, so unlike the two single-record reads above, a records wrapper stays in result for
 * the caller to open.
 */
export const erpOmcContractManagerFinalIds = get('/api/erp/omc/contractmanager/erpOmcContractManagerFinal/queryByIds')
export const erpOmcContractManagerPlanListAll = get('/api/erp/omc/contractmanager/erpOmcContractManagerPlan/listAll')
export const getChildrenListPlan = get(urls.CHILDRENPLAN)
export const erpOmcContractManagerPlanFinalList = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerPlanFinal/listAll',
)
export const erpOmcContractManagerTrusteeListAll = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerTrustee/listAll',
)
export const getChildrenListTrustee = get(urls.CHILDRENTRUSTEE)
export const erpOmcContractManagerTrusteeFinalList = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerTrusteeFinal/listAll',
)
export const verifyContract = get('/api/erp/omc/contractmanager/erpOmcContractManager/verify')
/** One company's id, or several joined by ",". */
export const companyByFeeTypeAndProject = get<string | null>(
  '/api/erp/omc/contractmanager/payment/erpOmcContractManager/companyByFeeTypeAndProject',
)
export const erpOmcContractManagerPlanLatestList = get(
  '/api/erp/omc/contractmanager/erpOmcContractManagerPlan/queryLatestList',
)
export const erpOmcContractRateList = get('/api/erp/omc/contractmanager/erpOmcContractRate/list')
export const erpOmcContractRateFinalList = get('/api/erp/omc/contractmanager/erpOmcContractRateFinal/list')
export const erpOmcCustomerManagerContactId = get('/api/erp/omc/customermanager/erpOmcCustomerManagerContact/queryById')
export const erpOmcTeamManager = get(urls.ERP_OMC_TEAM_MANAGER_LIST)
/**
 * The extraction detail objects expose this as queryTeamById, so a change here reaches them too.
 */
export const erpOmcTeamManagerId = get('/api/erp/omc/teammanager/erpOmcTeamManager/queryById')
export const erpOmcContractTermAllList = get('/api/erp/srm/contract/erpOmcContractTerm/allList')
export const srmOmcContractManagerProjectAllList = get('/api/erp/srm/contract/srmOmcContractManagerProject/allList')
export const srmOrderMaterialDetailAllList = get('/api/erp/srm/order/srmOrderMaterialDetail/allList')
export const srmOrderPayPlanAllList = get('/api/erp/srm/order/srmOrderPayPlan/allList')
