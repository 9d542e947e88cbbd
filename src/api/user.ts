/*
 * Binds the calls for signing in and out, passwords, departments and permissions, and for the
 * routes, news and settings of the app's start.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

export const queryImages = get(urls.QUERYIMAGES)
export const sysAppRouteList = get('/api/erp/eoa/sysAppRoute/getNewRouteList')
/**
 * The key is spelled `NEWSNFOLIST` and has to match `./urls` exactly.
 */
export const newsInfoList = get(urls.NEWSNFOLIST)
export const eoaCmsMenuSelectTree = get('/api/erp/workbench/article/eoaCmsMenu/list')
export const sysAppConfigList = get('/api/erpmng/sys/app/config/sysAppConfig/list')
export const sysJpushUserRelationsPush = post('/api/erpmng/sys/jpush/sysJpushUserRelations/push')
export const queryPermissionsByUser = get('/api/erpmng/sys/permission/getUserPermissionByToken')
export const selectDepart = put(urls.SELECTDEPART)
export const getCurrentUserDeparts = get(urls.GETCURRENTUSERDEPARTS)
export const updatePassword = put(urls.UPDATEPASSWORD)
export const loginOut = get(urls.LOGOUT)
export const login = post(urls.LOGIN)
