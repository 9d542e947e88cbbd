/*
 * Binds platform-account requests for two resources: the account bill, which can be added and
 * edited, and its Final counterpart, which is listed, read by one or several ids, and given a new
 * status.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

export const erpOmcPlatformAccountAdd = post('/api/erp/omc/platformaccount/erpOmcPlatformAccount/add')
export const erpOmcPlatformAccountEdit = put('/api/erp/omc/platformaccount/erpOmcPlatformAccount/edit')
export const erpOmcPlatformAccountQueryById = get('/api/erp/omc/platformaccount/erpOmcPlatformAccount/queryById')
export const queryByIdPlatformAccount = get(urls.PLATFORMACCOUNT)
export const erpOmcPlatformAccountFinalList = get('/api/erp/omc/platformaccount/erpOmcPlatformAccountFinal/list2')
export const erpOmcPlatformAccountFinalQueryById = get(
  '/api/erp/omc/platformaccount/erpOmcPlatformAccountFinal/queryById',
)
export const erpOmcPlatformAccountFinalQueryByIds = get(
  '/api/erp/omc/platformaccount/erpOmcPlatformAccountFinal/queryByIds',
)
/**
 * Sent as a GET although the path ends in updateStatus, so avoid calling it speculatively.
 */
export const erpOmcPlatformAccountFinalUpdateStatus = get(
  '/api/erp/omc/platformaccount/erpOmcPlatformAccountFinal/updateStatus',
)
