import { watch } from 'vue'
import { relationTaskInfo } from '@/api'
import { need } from '@/api/request'
import { useCategory } from '@/bills/shared/category'
import { assign, take } from '@/fields'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { tellRefusal } from '@/utils/tellRefusal'
import { projectAndTask, type TaskLink } from '../projectAndTask'
import type { ReportAudit } from './reportAudit'

const FACTORS = [
  'industryCategory',
  'industryCoefficient',
  'approvalLevel',
  'approvalCoefficient',
  'complexity',
  'complexCoefficient',
] as const

export const auditedTask: TaskLink<ReportAudit> = {
  task: 'taskId',
  ofProject: {
    finalNo: 'finalNo',
    projectName: 'projectName',
    signUnit: 'signUnit',
    areaCode: 'areaCode',
    projectAddress: 'projectAddress',
    operateTeamId: 'teamName',
  },
  ofTask: {
    categoryName: 'categoryName',
    projectLeading: 'projectLeading',
    productTeam: 'productTeam',
    executeDepart: 'executeDepart',
    ...Object.fromEntries(FACTORS.map(name => [name, name])),
  },
}

/** What stays when the task is cleared, until the next one comes. Only two types of task have factors. */
export function takeKindOfTask(bill: ReportAudit, task: Partial<ProjectTaskRow>) {
  if (!task.id) return
  take(bill, task, ['categoryCode', 'taskType'])
  take(bill, is(task.taskType, 1, 4) ? task : undefined, FACTORS)
  assign(bill, { hideFlag: FACTORS.some(name => bill[name]) ? '1' : '0' })
}

/** For the form's `setup`. The review level follows the category as it is today, in a reopened draft too. */
export function useAuditedTask(bill: ReportAudit) {
  const category = useCategory(() => bill.categoryCode)
  watch(category, known => known && take(bill, known, ['consulting', 'reportApprovalLevel']))
  return projectAndTask(bill, auditedTask)
}

/** A node page doesn't wait for it. The task's id stands in for a number that can't be had. */
export function showTaskNumber(bill: ReportAudit) {
  if (!bill.taskId) return
  void relationTaskInfo<ProjectTaskRow | null>({ id: bill.taskId })
    .then(need)
    .catch(tellRefusal)
    .then(task => assign(bill, { taskNo: task?.billNo || bill.taskId }))
}
