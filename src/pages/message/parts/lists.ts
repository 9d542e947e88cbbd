import { messageInfoList } from '@/api'
import { request, type PageResult } from '@/api/request'
import { NEWEST_FIRST } from '@/utils/paging'
import type { PageAsked } from '@/utils/usePagedList'

export interface ReminderRecord {
  /** The announcement; a record without it is the announcement itself. */
  anntId?: string
  id: string
  titile: string
  sendTime: string
  readFlag: number | string
  isTop: number | string
  sender?: string
  msgContent?: string
}

/** A published notice or request for opinions. */
export interface PublishListItem {
  id: string
  title: string
  publishTime: string
  isTop: string
  readStatus: number | string
  /** The user's step in passing it on; empty when there is none. */
  progress?: string
  signStatus: number | string
}

export type MessageRow = ReminderRecord | PublishListItem
type Page = PageResult<MessageRow> & { unread?: number }

const published = (path: string) => (page: PageAsked, search: string) =>
  request.get<Page>(path, {
    bpmStatus: 3,
    permissionType: 1,
    ...NEWEST_FIRST,
    ...page,
    ...(search && { title: `*${search}*` }),
  })

export const lists = [
  {
    title: '协同提醒',
    read: (page: PageAsked, search: string) => messageInfoList<Page>({ msgCategory: 2, ...page, titile: search }),
  },
  { title: '通知公告', read: published('/api/erp/publishNotice/listPage') },
  { title: '意见征集', read: published('/api/erp/publishCollect/listPage') },
]
