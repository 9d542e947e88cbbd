/*
 * Works out the steps, members, payments and receivables of a task, and repairs links between rows
 * after a bill is saved. The reading half, listsOf and receivablesOf, builds new rows from the
 * plan and stores nothing. The writing half starts in storing, which performs the verb and then
 * calls follow; follow pairs sent ids with stored ones and lets a Relink function rewrite the
 * rows.
 */
import dayjs from 'dayjs'
import type { Call, Fields, Row } from '../../area'
import type { Db } from '../../db'
import { picked } from '../../picked'
import { perform } from '../../verbs'
import { paymentsOf, planOf } from '../taskDistribution/plan'

/** A task that is under way has reached its first step, and its first payment is due. */
const isUnderWay = (task: Row) => task.templateId && task.taskProgress > 0

const inDays = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD')

/** The lists that a task has now. */
export function listsOf(task: Row, db: Db): Record<string, Fields[]> {
  // Without a template there are no steps or members to show, so only the payments are filled.
  if (!task.templateId) return { distributionDtList: [], progressVoList: [], progressNodeVoList: paymentsOf(task) }
  // Payments name their step by the template's node id. They are given the id of the matching step
  // instead, or keep the old one if no step matches.
  const { distributionDtList, progressVoList, progressNodeVoList } = planOf(task, db)
  // Spread last over the first step only, this replaces its status "1" when the task is under way.
  // The member ids below are the task id, a 9 and the position: task 12 gives "1290", "1291".
  const reached = { taskCompleteStatus: '2', completeTime: `${inDays(-80)} 17:00:00` }
  return {
    distributionDtList: distributionDtList.map((row, at) => ({ ...row, id: `${task.id}9${at}` })),
    progressVoList: progressVoList.map((step, at) => ({
      ...step,
      taskCompleteStatus: '1',
      ...(!at && isUnderWay(task) && reached),
    })),
    progressNodeVoList: progressNodeVoList.map((row, at) => ({
      ...row,
      taskNodeId: progressVoList.find(step => step.templateNodeId === row.taskNodeId)?.id ?? row.taskNodeId,
      taskNodeId_dictText: db.record(row.taskNodeId)?.nodeName,
      shouldPayFlag: !at && isUnderWay(task) ? '1' : '0',
    })),
  }
}

/**
 * Rate and money come out as text with two decimals: an amount of 8000 at 75 gives "75.00" and
 * "6000.00".
 */
export const shareOf = (task: Fields, paymentRate: number, amount: number) => ({
  ...picked(task, 'categoryName productTeam'),
  taskId: task.id,
  taskDesc: task.taskDescription,
  paymentRate: paymentRate.toFixed(2),
  paymentMoney: ((amount * paymentRate) / 100).toFixed(2),
})

export function receivablesOf(task: Row) {
  // With a contractAmount of 5000 or less, the second payment row stands alone and carries the
  // full amount.
  const all = paymentsOf(task)
  // A small contract is paid at once.
  const plan = all.length && task.contractAmount <= 5000 ? [{ ...all[1], paymentMoney: task.contractAmount }] : all
  // Due dates are 30, 120 and 210 days ahead and so on, except that the first payment of a task
  // under way was due 60 days ago. A payment not due has the flag null, not "0", because the
  // sample redistributions test it for truth and "0" would pass. Each row starts with the whole
  // amount on the task itself.
  return plan.map((row, at) => ({
    id: row.id,
    planId: row.id,
    contractPaymentType: row.contractPaymentType,
    paymentName: row.nodeName,
    paymentDesc: row.nodeDesc,
    paymentDate: inDays(!at && isUnderWay(task) ? -60 : 30 + at * 90),
    isAllowDistributionMoney: Number(row.paymentMoney),
    shouldPayFlag: !at && isUnderWay(task) ? '1' : null,
    planTaskVoList: [shareOf(task, 100, row.paymentMoney)],
  }))
}

type Relink = (bill: Row, storedId: (sent: unknown) => unknown, db: Db) => void

/** Stored rows get ids of their own: what has named them by the phone's ids follows. */
export function follow(path: string, id: string, sent: Row[] | undefined, list: string, relink: Relink, db: Db) {
  // Rows are paired by position, so the stored list must keep the order of the sent one. If the
  // sent row "new" is first and the first stored row has id 57, storedId("new") gives 57. An id
  // that was not sent comes back unchanged.
  const bill = db.table(path).whole(db.record(id)!)
  relink(bill, sentId => bill[list][(sent ?? []).findIndex(row => row.id === sentId)]?.id ?? sentId, db)
}

export const storing = (verb: 'add' | 'edit', path: string, list: string, relink: Relink) => (call: Call) => {
  // The verb has to run first, since only then do the stored rows have ids to link to.
  const answer = perform(verb, call)
  // After an add the new bill is taken from the head of the table, so this relies on new rows
  // being put first. An edit already has the id in the body.
  const id = verb === 'add' ? call.db.table(path).rows[0].id : call.body.id
  follow(path, id, call.body[list], list, relink, call.db)
  return answer
}

/**
 * The ids come from the whole bill, but the value is read from and written to the record itself,
 * so the link is changed where it is stored.
 */
export const relinkPayments: Relink = (bill, storedId, db) => {
  for (const { id } of bill.progressNodeVoList) db.record(id)!.taskNodeId = storedId(db.record(id)!.taskNodeId)
}

/**
 * A share for a new task changes from the sent id to that of the stored row; a share for the
 * original task keeps its taskId, as no sent row has that id.
 */
export const relinkShares: Relink = (bill, storedId, db) => {
  for (const { id, planTaskVoList } of bill.redistributionPlanVoList)
    db.record(id)!.planTaskVoList = planTaskVoList?.map((share: Row) => ({ ...share, taskId: storedId(share.taskId) }))
}
