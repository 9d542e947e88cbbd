import { need, request, rowsOf, type PageResult } from '@/api/request'
import { billKind, type Shown } from '@/frames/bill'
import { getUserInfo } from '@/store'

/** A receiver as the server wants to have them. */
export interface SentReceiver {
  empId: string
  empDepartIds: string
  username: string
  realname: string
}

class Notice {
  id?: string
  title = ''
  noticeCategory = ''
  intensiveType = ''
  /** The publisher: the server fills it in. */
  handlerId = ''
  handlerId_dictText = ''
  content = ''
  attachments = ''
  /** Not there before the stored ones have been read. */
  selectEmpList?: SentReceiver[] = undefined
  publishTime?: string
}

class OpinionRequest {
  id?: string
  title = ''
  handlerId = ''
  handlerId_dictText = ''
  /** Whoever gathers the answers. */
  collectorEmpId = ''
  /** The deadline. */
  blockingTime = ''
  intensiveType = ''
  content = ''
  attachments = ''
  /** Not there before the stored ones have been read. */
  selectEmpList?: SentReceiver[] = undefined
  publishTime?: string
  createBy?: string
  /** What the reader has answered. */
  feedbackOpinion?: string
}

export type OpinionCollectionRecord = Shown<OpinionRequest>

/** The server answers a page that holds the one record, or none. */
const readFrom =
  <M extends object>(url: string) =>
  async (id: string): Promise<Shown<M> | undefined> => {
    const [record] = rowsOf(need(await request.get<PageResult<Shown<M>>>(`${url}/queryPageById`, { id })))
    return record
  }

/** The two kinds of what is sent to receivers. Their endpoints have the same names, and name the record differently. */
export const notices = {
  ...billKind({
    record: Notice,
    url: '/api/erp/publishNotice',
    process: {
      flowCode: 'onl_erp_publish_notice',
      formUrl: '/erp/docManage/modules/noticeForm',
      formUrlMobile: '/pages/synergy/noticeAnnounceList',
      beanName: 'erpPublishNoticeServiceImpl',
    },
  }),
  read: readFrom<Notice>('/api/erp/publishNotice'),
  idKey: 'noticeId',
}

export const opinionRequests = {
  ...billKind({
    record: OpinionRequest,
    url: '/api/erp/publishCollect',
    process: {
      flowCode: 'onl_erp_publish_collect',
      formUrl: '/erp/docManage/modules/opinionForm',
      formUrlMobile: '/pages/synergy/opinionCollectList',
      beanName: 'erpPublishCollectServiceImpl',
    },
  }),
  read: readFrom<OpinionRequest>('/api/erp/publishCollect'),
  idKey: 'collectId',
}

export interface Publication {
  url: string
  /** The entry that names the record in queries. */
  idKey: string
}

/** Asks about one record on behalf of whoever is signed in. */
export const askFor = <T>({ url, idKey }: Publication, id: string, path: string, query?: object) =>
  request.get<T>(`${url}/${path}`, { [idKey]: id, ...query, empId: getUserInfo().empId })

/** Nobody waits for it, and nobody hears when it fails. */
export const markRead = (kind: Publication, id: string) => void askFor(kind, id, 'read').catch(() => {})
