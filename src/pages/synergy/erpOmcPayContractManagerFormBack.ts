/*
 * Lets an approval node work on a purchase contract, with the fields it may change depending on
 * which node it is. openAtNode prepares the bill, nodeSections draws it, and the open table
 * supplies the editable paths.
 */
import { openAtNode } from '@/bills/contract/atNode'
import { payDetail } from '@/bills/contract/pay/pay'
import { nodeSections } from '@/bills/contract/srm/nodeSections'
import { checkPlan } from '@/bills/contract/srm/rows'
import { wholeSrmContract, type SrmPayContractRecord } from '@/bills/contract/srm/srmContract'
import { useCrossEntity } from '@/bills/contract/useCrossEntity'
import { nodeEdit, type Path } from '@/frames/form'

/**
 * Keyed by node code; tdhskj is also the node whose payment plan gets checked below, so the two
 * must agree.
 */
const open: Record<string, Path<SrmPayContractRecord>[]> = {
  tdhskj: ['purchaseContractPayments'],
  htgly: ['contractOrgFile', 'sfcd', 'cdfs', 'qdrq', 'contractChangeReason'],
}

export default nodeEdit(wholeSrmContract, {
  prepare: openAtNode,
  setup: useCrossEntity,
  sections: nodeSections,
  // A node that isn't in the table gives undefined, not an empty list.
  editable: (_bill, { node }) => open[node],
  required: ['htbh', 'applyTeam'],
  // Whoever can't change the plan isn't held up by it.
  check: (bill, _state, { node }) => node === 'tdhskj' && checkPlan(bill),
  showsTaskTitle: true,
  detail: payDetail,
})
