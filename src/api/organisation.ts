/*
 * Binds company, department and user lookups to request functions. Most resolve to an envelope
 * with the payload in result.
 */
import { get, getList } from './endpoint'
import * as urls from './urls'

export const erpCompanyFilesList = get('/api/erp/files/company/erpCompanyFiles/list')
export const erpCompanyFilesId = get('/api/erp/files/company/erpCompanyFiles/queryById')
/**
 * Built with getList, so it resolves to the array itself: read the rows directly, not through
 * result. A refusal arrives as an envelope and is thrown.
 */
export const queryUsersByUsernames = getList('/api/erpmng/sys/api/queryUsersByUsernames')
export const queryTreeList = get(urls.QUERYTREELIST)
export const sysDepartQueryTreeList = get('/api/erpmng/sys/sysDepart/queryTreeList')
export const erpmngUserList = get('/api/erpmng/sys/user/list')
export const erpmngUserId = get('/api/erpmng/sys/user/queryByEmpId')
export const erpmngUserIds = get('/api/erpmng/sys/user/queryByEmpIds')
export const queryByOrgCodeForAddressList = get(urls.QUERYCODELIST)
export const getUserListOrder = get('/api/erpmng/sys/user/userList')
