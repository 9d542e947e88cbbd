/*
 * Shows a project's contracts in two sections, both filtered out of one reading: type '1' is
 * collected on, type '2' is paid on.
 */
import { defineComponent } from 'vue'
import { contractReportList } from '@/api/reports'
import { NEWEST_FIRST } from '@/utils/paging'
import { lateRows } from '../reported'
import { drawSections, expandable } from '../sections'
import { collectionLines, contractsOfType, paymentLines, type ContractReportRow } from './contracts'

export default defineComponent({
  props: { projectId: { type: String, default: '' } },
  setup(props) {
    // The limit of 100 holds for both types together, since the split happens only after reading.
    const contracts = lateRows<ContractReportRow>(props.projectId, projectId =>
      contractReportList({ projectId, ...NEWEST_FIRST, pageSize: 100 }),
    )
    return drawSections(() => [
      expandable('收款合同', () => contractsOfType(contracts(), '1'), collectionLines),
      expandable('付款合同', () => contractsOfType(contracts(), '2'), paymentLines),
    ])
  },
})
