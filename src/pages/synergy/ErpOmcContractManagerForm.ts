/*
 * Receivable contract form for an approval node. The node itself decides which fields are open,
 * which are required and whether the plan can be edited, so those rules live in the nodes module
 * and not here.
 */
import { checkReceivable } from '@/bills/contract/receivable/checks'
import { isPlanOpenAt, openAt, requiredAt } from '@/bills/contract/receivable/nodes'
import { listsAtNode, openAtNode } from '@/bills/contract/receivable/opening'
import { receivable, receivableDetail } from '@/bills/contract/receivable/receivable'
import { receivableSections } from '@/bills/contract/receivable/sections'
import { checkProductionCosts } from '@/bills/contract/terms'
import { nodeEdit } from '@/frames/form'
import { usePage } from '@/platform'
import { is } from '@/utils/codes'

export default nodeEdit(
  { ...receivable, lists: listsAtNode },
  {
    prepare: openAtNode,
    // Type 1 gets the application title and any other value the change title.
    setup(bill) {
      usePage().title.value = is(bill.lx, 1) ? '项目收款合同申请流程' : '项目收款合同变更流程'
      return {}
    },
    // Plan access depends on both the node and the bill, unlike the editable and required lists,
    // which look at the node alone.
    sections: (bill, _state, { node }) =>
      receivableSections(bill, { atNode: true, isPlanOpen: isPlanOpenAt(node, bill) }),
    editable: (_bill, { node }) => openAt(node),
    required: (_bill, { node }) => requiredAt(node),
    checkFirst: checkProductionCosts,
    check: checkReceivable,
    detail: receivableDetail,
  },
)
