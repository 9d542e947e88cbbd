/*
 * Shows a project's tender in six sections. The tender is read by the project's id, and its own id
 * then leads to its services, documents and results. While there is no tender, the facts are drawn
 * from an empty record and the lists stay empty.
 */
import { defineComponent } from 'vue'
import { erpOmcProjectApplyQueryTenderServiceListByTenderId as servicesOfTender } from '@/api'
import { documentsOfTender, queryTenderDataByProjectId, resultsOfTender } from '@/api/reports'
import type { Envelope } from '@/api/request'
import type { Late } from '@/frames/detail'
import { ALL_ROWS } from '@/utils/paging'
import { lateRows } from '../reported'
import { drawSections, expandable, facts } from '../sections'
import { basicLines, bidderLines, documentLines, handlerLines, resultLines, serviceLines } from './tender'
import type { DocumentRow, ResultRow, ServiceRow, TenderArchiveRecord } from './tender'

/** The first of a project's archived tenders. */
export default defineComponent({
  props: { projectId: { type: String, default: '' } },
  setup(props) {
    const tenders = lateRows<TenderArchiveRecord>(props.projectId, projectId =>
      queryTenderDataByProjectId({ projectId }),
    )
    const tender = () => tenders()[0] ?? {}

    /** Asked for when the tender is here, so that one "重试" of the tender brings its lists too. */
    function rowsOfTender<Row>(list: (id: string) => Promise<Envelope>): Late<Row[]> {
      // Lives outside the returned function, so that the reading begun by the first draw with an
      // id serves later draws too. Inside it, each draw would begin another request.
      let rows: Late<Row[]> | undefined
      return () => {
        const { id } = tender()
        return id ? (rows ??= lateRows<Row>(id, list))() : []
      }
    }
    // The services take the tender's id as id, the other two lists as tenderId.
    const services = rowsOfTender<ServiceRow>(id => servicesOfTender({ id, ...ALL_ROWS }))
    const documents = rowsOfTender<DocumentRow>(tenderId => documentsOfTender({ tenderId }))
    const results = rowsOfTender<ResultRow>(tenderId => resultsOfTender({ tenderId }))

    return drawSections(() => [
      facts('投标信息', () => handlerLines(tender())),
      facts('基本信息', () => basicLines(tender())),
      facts('投标单位信息', () => bidderLines(tender())),
      expandable('业务分类', services, serviceLines),
      expandable('投标文件信息', documents, documentLines),
      expandable('投标结果信息', results, resultLines),
    ])
  },
})
