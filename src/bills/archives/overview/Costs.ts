/*
 * Draws a section for each entry of costKinds, with a table of bills and a total in its title. The
 * rows come from one request per kind, the totals of all kinds from a single further one, in which
 * they are found by billType.
 */
import { defineComponent, h } from 'vue'
import { costReportList, costReportTotals } from '@/api/reports'
import { need } from '@/api/request'
import { block } from '@/frames/detail'
import type { Amount } from '@/utils/money'
import { lateBy, lateRows } from '../reported'
import { drawSections } from '../sections'
import { costKinds, type CostReportRow } from './costKinds'
import CostTable from './CostTable.vue'

type Totals = Record<string, Amount>

/** A project's cost bills, a table for each kind. */
export default defineComponent({
  props: { projectId: { type: String, default: '' } },
  setup(props) {
    // Made once in setup, because the draw function below runs again whenever its data change.
    const tables = costKinds.map(kind => ({
      ...kind,
      rows: lateRows<CostReportRow>(props.projectId, projectId =>
        costReportList({ projectId, billType: kind.billType, column: 'checkTime', order: 'desc', pageSize: 100 }),
      ),
    }))
    const totals = lateBy<Totals>(props.projectId, {}, projectId =>
      costReportTotals<Totals | null>({ projectId }).then(need),
    )
    return drawSections(() =>
      tables.map(({ title, billType, columns, rows }) =>
        block(title, () => h(CostTable, { columns, rows: rows() }), {
          folds: false,
          // The total is the server's and not a sum of the rows shown; a kind it does not mention
          // reads 0元.
          note: () => h('b', { style: 'color: var(--text)' }, `总额：${totals()[billType] ?? 0}元`),
        }),
      ),
    )
  },
})
