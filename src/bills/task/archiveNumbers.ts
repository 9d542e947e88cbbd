import { erpOmcProjectId, relationTaskInfo } from '@/api'
import { need } from '@/api/request'
import { orNothing } from '@/bills/shared/refusals'
import { late } from '@/frames/detail'
import { pathOfDepartment } from '@/frames/form/headEntries'
import { tellRefusal } from '@/utils/tellRefusal'
import type { Distribution } from './taskDistribution'

type Numbered = Pick<Distribution, 'projectId' | 'finalNo' | 'taskId' | 'taskNo'>

async function projectNumberOf({ projectId: id, finalNo }: Numbered, register = erpOmcProjectId) {
  if (!id) return finalNo
  const project = await orNothing(register<{ finalNo: string } | null>({ id }))
  return project ? project.finalNo : finalNo
}

/** For a form, on which the user may have chosen another project by the time of the answer. */
export function refreshProjectNumber(bill: Numbered) {
  const { projectId } = bill
  projectNumberOf(bill).then(finalNo => bill.projectId === projectId && (bill.finalNo = finalNo), tellRefusal)
}

/** The task's id stands in for a number that it lacks, or that can't be read. */
async function taskNumberOf({ taskId: id }: Numbered) {
  if (!id) return ''
  const task = await relationTaskInfo<{ billNo?: string } | null>({ id }).then(need).catch(tellRefusal)
  return task?.billNo || id
}

/** For a detail's `setup`. */
export const lateNumbers = (bill: Numbered) => ({
  finalNo: late('', () => projectNumberOf(bill)),
  taskNo: late('', () => taskNumberOf(bill)),
})

/** For the `head` of a page that refreshes its texts. */
export const REFRESHED_HEAD = { order: ['number', 'time', 'applicant', 'department'], readsPath: true } as const

/** For a node page: texts that travel with the bill, and that nothing has to wait for. */
export function refreshTexts(
  bill: Numbered & Pick<Distribution, 'handlerDeptId' | 'proposerDeptText'>,
  register = erpOmcProjectId,
) {
  projectNumberOf(bill, register).then(finalNo => (bill.finalNo = finalNo), tellRefusal)
  void taskNumberOf(bill).then(taskNo => (bill.taskNo = taskNo))
  if (bill.handlerDeptId)
    pathOfDepartment(bill.handlerDeptId).then(path => (bill.proposerDeptText = path ?? ''), console.warn)
}
