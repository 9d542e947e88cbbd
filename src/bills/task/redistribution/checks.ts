/*
 * Decides whether a redistribution may go ahead, and answers with a message where it may not.
 * `checkRedistribution` runs the bill-wide rules against `whole`, the source task's full amounts,
 * and payments come last. `checkShares` looks at a single payment for its editor.
 */
import { firstObjection, hasTwice } from '@/bills/shared/checks'
import { estimated, isByUnit } from '@/bills/shared/pricing'
import type { Verdict } from '@/fields'
import { is } from '@/utils/codes'
import { big, sum } from '@/utils/money'
import { ends, isAllOf, type Whole } from './split'
import { sharesOf, type PlanTaskRow, type ReceivablePaymentNode, type Redistribution } from './taskRedistribution'

export const isGenerated = (node: ReceivablePaymentNode) => is(node.shouldPayFlag, 1)

export const goesToNewTask = (bill: Redistribution, share: PlanTaskRow) =>
  bill.redistributionDtList.some(task => is(share.taskId, task.id))

/** What a payment's editor says to its shares. */
export function checkShares(node: ReceivablePaymentNode) {
  // The rates must make exactly 100: three shares of 33.33 make 99.99 and are refused.
  const shares = sharesOf(node)
  return (
    (!shares.length && '请添加关联任务信息！') ||
    (hasTwice(shares, 'taskId') && '关联任务不能重复！') ||
    (sum(shares, 'paymentRate') !== 100 && '各关联任务的款项分配占比之和需要等于100%！')
  )
}

function leavesEndingTask(bill: Redistribution) {
  if (!bill.redistributionDtList.length) return '请新增需分配任务信息！'
  // Payments already generated are left out, so their shares may stay with the ending task.
  const open = bill.redistributionPlanVoList.filter(node => !isGenerated(node)).flatMap(sharesOf)
  return (
    !open.every(share => goesToNewTask(bill, share)) &&
    '当选择"终止当前任务"为"是"，"需分配款项信息中的款项关联任务"需绑定"新增需分配任务信息"中的任务！'
  )
}

function isSharedOut(node: ReceivablePaymentNode) {
  if (!sharesOf(node).length) return '剩余未生成应收需要分配给新任务！'
  return (
    !isAllOf(sum(sharesOf(node), 'paymentMoney'), node.isAllowDistributionMoney) &&
    '需分配款项信息中，绑定的款项关联任务中，款项分配占比没有达到100%！'
  )
}

/** Tells the last fault that it finds. */
function checkPayments(bill: Redistribution) {
  const nodes = bill.redistributionPlanVoList
  if (isByUnit(bill) || !nodes.length) return
  // Each payment's fault comes after that of the ending task and so hides it. With no fault the
  // filtered list is empty and the answer undefined.
  return [ends(bill) && leavesEndingTask(bill), ...nodes.map(isSharedOut)].filter(Boolean).at(-1)
}

/**
 * The first rule works both ways: ending the task without giving everything away fails, and so
 * does giving everything away without ending it. The second is skipped when the estimated contract
 * amount is zero.
 */
const checks: ((bill: Redistribution, whole: Whole) => Verdict)[] = [
  (bill, whole) =>
    ends(bill) !== isAllOf(bill.separateContractAmount, whole.contract) &&
    (ends(bill)
      ? '终止需分配任务时，请将需分配任务的所有合同额全部分配出去！'
      : '需分配任务的所有合同额全部分配出去后，请终止该任务!'),
  bill =>
    !big(bill.estimatedContractAmount).eq(0) &&
    !isAllOf(sum(bill.redistributionDtList, 'contractAmount'), bill.separateContractAmount) &&
    `列表中所有新增分配任务的${estimated(bill, '分配合同额')}之和应该等于需分配合同额`,
  bill =>
    !isAllOf(sum(bill.redistributionDtList, 'cutContractAmount'), bill.needCutContractAmount) &&
    `列表中所有新增分配任务的${estimated(bill, '委托生产费用')}之和应该等于需分配委托生产费用!`,
  checkPayments,
]

export const checkRedistribution = (bill: Redistribution, whole: Whole) => firstObjection(checks, bill, whole)
