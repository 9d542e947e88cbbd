/*
 * Sends the contact-group, user-list and message requests, with a PUT for marking by id.
 */
import { get, post, put } from './endpoint'
import * as urls from './urls'

export const addGroup = post('/api/erp/publish/erpPublishContactGroup/add')
export const listByUser = get(urls.LISTBYUSER)
export const messageInfoReadId = put(urls.MESSAGEINFOREADID)
export const messageInfoList = get(urls.MESSAGEINFOLIST)
