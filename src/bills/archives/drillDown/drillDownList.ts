import type { Envelope } from '@/api/request'
import type { Line } from '@/frames/detail'
import { listPage } from '@/frames/list'
import { NEWEST_FIRST } from '@/utils/paging'
import type { PageAsked } from '@/utils/usePagedList'
import { linkOnTo, type ArchivePage } from '../links'
import type { Reported, Rows } from '../reported'

export const SEARCH_BY_NUMBER = '请输入单据编号'

/** The approved bills behind one record; without its id, all of the company. The number is searched as typed. */
export const billsBehind = (page: PageAsked, by: string, id: string | undefined, billNo: string) => ({
  ...NEWEST_FIRST,
  ...page,
  ...(id && { [by]: id, bpmStatus: '3' }),
  ...(billNo && { billNo }),
})

interface DrillDown<Row> {
  list: <T>(query: object) => Promise<Envelope<T>>
  /** The parameter that names the record, in the page's address and in the request. */
  by: string
  /** Below the bill's number. */
  card: (bill: Row) => Line[]
  opens: ArchivePage
}

/** The bills behind an amount. The one that is opened takes the list's place. */
export const drillDownList = <Row extends Reported<'billNo'>>({ list, by, card, opens }: DrillDown<Row>) =>
  listPage<Row>({
    search: SEARCH_BY_NUMBER,
    list: (page, { query, keyword }) => list<Rows<Row>>(billsBehind(page, by, query[by], keyword)),
    card: bill => [['单据编号', linkOnTo(opens, bill.billNo, bill.id)], ...card(bill)],
  })
