/*
 * Lists the payment nodes of a project, each under a heading with its name.
 */
import { defineComponent } from 'vue'
import { queryCollectPaymentList } from '@/api/reports'
import type { Line } from '@/frames/detail'
import { nullAsDash, orDash } from '../dashes'
import { lateRows, unsorted, type Reported } from '../reported'
import { drawSections, expandable, heading } from '../sections'

type CollectPaymentNodeRow = Reported<
  'nodeName' | 'collectionDateDuration' | 'assessmentDate' | 'nodeDesc',
  'invoicePaidAmount' | 'collectMoney'
>

/**
 * Texts go through orDash and amounts through nullAsDash, so an amount of 0 stays 0 while null
 * reads "--".
 */
const nodeLines = (node: CollectPaymentNodeRow): Line[] => [
  heading(orDash(node.nodeName)),
  ['应收期间', orDash(node.collectionDateDuration)],
  ['考核月份', orDash(node.assessmentDate)],
  ['开票金额(元)', nullAsDash(node.invoicePaidAmount)],
  ['应收金额(元)', nullAsDash(node.collectMoney)],
  ['款项节点说明', orDash(node.nodeDesc)],
]

export default defineComponent({
  props: { projectId: { type: String, default: '' } },
  setup(props) {
    const nodes = lateRows<CollectPaymentNodeRow>(props.projectId, projectId =>
      queryCollectPaymentList({ projectId, ...unsorted }),
    )
    // nodes is handed over uncalled, as the function that yields the rows, just as the other tabs
    // hand over arrow functions.
    return drawSections(() => [expandable('应收款信息', nodes, nodeLines)])
  },
})
