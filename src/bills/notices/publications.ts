import { readRows, request } from '@/api/request'
import type { BillKind, Shown } from '@/frames/bill'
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
  selectEmpList?: SentReceiver[]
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
  selectEmpList?: SentReceiver[]
  publishTime?: string
  createBy?: string
  /** What the reader has answered. */
  feedbackOpinion?: string
}

export type OpinionCollectionRecord = Shown<OpinionRequest>

/** The two kinds of what is sent to receivers. Their endpoints have the same names, and name the record differently. */
const publication = <M extends object>(kind: BillKind<M> & Publication) => ({
  ...kind,
  /** The server answers a page that holds the one record, or none. */
  async read(id: string): Promise<Shown<M> | undefined> {
    const [record] = await readRows<Shown<M>>(request.get(`${kind.url}/queryPageById`, { id }))
    return record
  },
})

export const notices = publication({
  record: Notice,
  url: '/api/erp/publishNotice',
  idKey: 'noticeId',
  process: {
    flowCode: 'onl_erp_publish_notice',
    formUrl: '/erp/docManage/modules/noticeForm',
    formUrlMobile: '/pages/synergy/noticeAnnounceList',
    beanName: 'erpPublishNoticeServiceImpl',
  },
})

export const opinionRequests = publication({
  record: OpinionRequest,
  url: '/api/erp/publishCollect',
  idKey: 'collectId',
  process: {
    flowCode: 'onl_erp_publish_collect',
    formUrl: '/erp/docManage/modules/opinionForm',
    formUrlMobile: '/pages/synergy/opinionCollectList',
    beanName: 'erpPublishCollectServiceImpl',
  },
})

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
