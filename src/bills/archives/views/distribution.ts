/*
 * Prepares a task distribution for viewing: it takes over the bill's own requests and lists,
 * replaces the reading of payment nodes, and finds the process behind the bill. The line builders
 * then show members and nodes from what was read. A query's applyType tells a change from a new
 * distribution.
 */
import { getBizHisProcessNodeInfo } from '@/api/reports'
import { hasOwnPayments, taskDistribution, taskLists } from '@/bills/task/taskDistribution'
import type { Distribution, Member, TaskPaymentNodeRow } from '@/bills/task/taskDistribution'
import type { At } from '@/frames/at'
import { billKind, type Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'

type Payment = TaskPaymentNodeRow & { isRelatedTask?: Code | null; isRelatedTaskNode?: Code | null }

/**
 * A missing flag gives '', 0 gives '否' and anything else '是'. Emptiness is tested first, or a
 * missing flag would read as '是'.
 */
const inWords = (flag?: Code | null) => (isEmpty(flag) ? '' : is(flag, 0) ? '否' : '是')

/**
 * Answers a copy, so the row that was read keeps its codes.
 */
const withWords = (node: Payment): Payment => ({
  ...node,
  isRelatedTask: inWords(node.isRelatedTask),
  isRelatedTaskNode: inWords(node.isRelatedTaskNode),
})

export const viewedDistribution = billKind<Distribution>({
  api: taskDistribution.api,
  lists: {
    ...taskLists,
    /** Nodes that are taken from the task keep their flags as they come. */
    async progressNodeVoList(id, stored) {
      // Only a bill with its own payments has its flags put into words. The rows may be missing,
      // and then stay so.
      const rows = await taskLists.progressNodeVoList(id, stored)
      return (await stored)[hasOwnPayments] ? rows?.map(withWords) : rows
    },
  },
})

export const isChange = (query: At['query']) => is(query.applyType, 2)

/** The engine refuses a bill that never had a process. */
export async function processOf(dataId: string, { query }: At) {
  // Changes run under a flow code of their own, so the query must be the one the bill was opened
  // with.
  const flowCode = isChange(query) ? 'dev_erp_omc_task_distribution_002' : 'dev_erp_omc_task_distribution_001'
  const { success, result } = await getBizHisProcessNodeInfo({ flowCode, dataId })
  return success ? result?.procInsId : undefined
}

export const memberLines = (member: Shown<Member>): Line[] => [
  ['项目成员', member.projectMember_dictText],
  ['分配合同额(元)', member.contractAmount],
  ['合同额占比(%)', member.contractRate],
  ['工时单价（元）', member.dayCost],
  ['预算工时（人天）', member.expectWorkTime],
  ['项目绩效（元）', member.projectPerformance],
  ['人工成本（元）', member.laborCost],
]

/**
 * Prints both flags as they stand, so they must be words by now.
 */
export const paymentLines = (node: Payment): Line[] => [
  ['款项名称', node.nodeName],
  ['金额(元)', node.paymentMoney],
  ['款项节点说明', node.nodeDesc],
  ['是否关联任务', node.isRelatedTask],
  ['是否关联进度', node.isRelatedTaskNode],
  ['任务进度', node.taskNodeId_dictText],
]
