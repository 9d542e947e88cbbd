/*
 * Keeps a redistribution bill consistent while its user chooses a project, a source task, split
 * amounts and whether the task ends. The handlers share `source`, the chosen task, and `whole`,
 * the amounts that splits are measured against. Choosing a project resets both, choosing a task
 * sets them anew, and the split handlers only read `whole`.
 */
import { computed, shallowRef } from 'vue'
import { relationTaskInfo } from '@/api'
import { need, unlessRefused } from '@/api/request'
import { isByUnit } from '@/bills/shared/pricing'
import { assign, take } from '@/fields'
import { modal } from '@/platform'
import type { ProjectRecord, ProjectTaskRow } from '@/qx-components/pickers'
import { refreshProjectNumber } from '../archiveNumbers'
import { copyProject, empty } from '../copies'
import { keepNewTasksOnly } from './shares'
import { ends, fullSplitOf, splitOf, typedSplitOf, wholeOf, wholeOfStored } from './split'
import type { ReceivablePaymentNode, RedistributedTaskRow, Redistribution } from './taskRedistribution'

// prettier-ignore
const ofSource = [
  'categoryCode', 'categoryName', 'contractRate', 'contractAmount', 'cutContractAmount', 'pricingMode', 'productTeam',
  'productCompanyId',
] as const

const splitAmounts = ['separateContractAmount', 'needCutContractAmount'] as const

/** Answers a draft's source task. */
export function prepareDraft(bill: Redistribution) {
  refreshProjectNumber(bill)
  // Without a source task nothing is requested and the answer is undefined.
  if (bill.taskId) return unlessRefused(relationTaskInfo<ProjectTaskRow | null>({ id: bill.taskId }).then(need))
}

const mayUnlink = () =>
  modal({ title: '是否确定此选择?', content: '选择为是，会清除需分配款项信息中的关联任务，是否继续？' })

/** What project, source task, split amounts and "终止当前任务" do to the bill. */
export function useChoices(bill: Redistribution, stored?: ProjectTaskRow | null) {
  const source = shallowRef(stored)
  const whole = shallowRef(wholeOfStored(bill))

  return {
    whole,
    /** The tasks that a payment may go to. */
    candidates: computed((): RedistributedTaskRow[] => [
      ...bill.redistributionDtList,
      ...(source.value && !ends(bill) ? [source.value] : []),
    ]),

    // Whatever came from the old source task goes too, since that task belongs to the former
    // project.
    takeProject(project: Partial<ProjectRecord>) {
      copyProject(bill, project)
      empty(bill, ['taskId', ...ofSource, ...splitAmounts, 'isCancel'])
      assign(bill, { redistributionDtList: [], redistributionPlanVoList: [] })
      source.value = undefined
      whole.value = wholeOf()
    },

    takeSource({ id, ...task }: Partial<ProjectTaskRow>, payments: ReceivablePaymentNode[]) {
      take(bill, task, ofSource)
      bill.redistributionPlanVoList = payments
      source.value = id ? { id, ...task } : undefined
      // A cleared choice stops here, leaving the new rows, split amounts and `whole` as they were.
      if (!id) return
      for (const row of bill.redistributionDtList) take(row, task, ['pricingMode'])
      empty(bill, splitAmounts)
      whole.value = wholeOf(task.contractAmount, task.cutContractAmount)
    },

    followSplit: () => assign(bill, typedSplitOf(bill, whole.value)),

    // A refusal either puts `isCancel` back to '0' and goes on, or, when `isOther` is false,
    // returns with the amounts untouched.
    async followEnding(_choice: unknown, _brought: unknown, isOther: boolean) {
      if (ends(bill) && bill.redistributionPlanVoList.length && !isByUnit(bill)) {
        if (await mayUnlink()) keepNewTasksOnly(bill)
        else if (isOther) assign(bill, { isCancel: '0' })
        else return
      }
      // `ends` is asked again because a refusal may have changed `isCancel` since the first test.
      assign(bill, (ends(bill) ? fullSplitOf : splitOf)(bill, whole.value))
    },
  }
}
