import { assign } from '@/fields'
import { is } from '@/utils/codes'
import { goesToNewTask, isGenerated } from './checks'
import {
  nameTasks,
  sharesOf,
  type PlanTaskRow,
  type RedistributedTaskRow,
  type Redistribution,
} from './taskRedistribution'

// The payments' shares follow what becomes of their tasks.

/** What a share repeats of its task. */
const toldOf = (task: Partial<RedistributedTaskRow>) => ({
  categoryName: task.categoryName,
  taskDesc: task.taskDescription,
  productTeam: task.productTeam,
  productTeamName: task.productTeam_dictText,
})

/** A share names its task by `categoryName` alone: a second text would miss the task's next change. */
export function giveTo(share: PlanTaskRow, task: Partial<RedistributedTaskRow>) {
  delete share.taskId_dictText
  if (task.id) assign(share, toldOf(task))
}

export function followTask({ redistributionPlanVoList: nodes }: Redistribution, task: RedistributedTaskRow) {
  for (const share of nodes.flatMap(sharesOf))
    if (is(share.taskId, task.id)) {
      giveTo(share, task)
      share.productCompanyId = task.productCompanyId
    }
  nameTasks(nodes)
}

export function dropSharesOf({ redistributionPlanVoList: nodes }: Redistribution, task: RedistributedTaskRow) {
  for (const node of nodes) node.planTaskVoList &&= node.planTaskVoList.filter(share => !is(share.taskId, task.id))
  nameTasks(nodes)
}

/** For a source task that ends. A receivable that has been generated stays with it. */
export function keepNewTasksOnly(bill: Redistribution) {
  for (const node of bill.redistributionPlanVoList)
    if (!isGenerated(node)) node.planTaskVoList &&= node.planTaskVoList.filter(share => goesToNewTask(bill, share))
  nameTasks(bill.redistributionPlanVoList)
}
