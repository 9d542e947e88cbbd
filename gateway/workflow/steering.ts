import dayjs from 'dayjs'
import { refuse } from '../answers'
import { now, type Workflow } from '../workflow'
import type { Process } from './process'
import { toDo } from './views'

// How samples and tests move bills on without anybody signing in.

/** Whoever a process waits for decides; false when it waits for nobody. */
export function decide(workflow: Workflow, process: Process, how: 'complete' | 'reject', at = now()) {
  const task = workflow.waiting(process)
  if (!task) return false
  task.assignee ||= task.candidates[0]
  const reason = how === 'reject' ? '请补充附件后重新提交。' : '同意'
  const decision = { taskId: task.id, reason, processModel: 1, nextnode: '', rejectModelNode: '', fileList: '[]' }
  workflow[how](decision, task.assignee, at)
  return true
}

/** Takes a running bill forward or back to the node with this key, back to its applicant, or to its end. */
export function bring(workflow: Workflow, dataId: string, to: string) {
  const process = workflow.running(dataId) ?? refuse('该单据不在审批中！')
  if (to === 'returned') return void decide(workflow, process, 'reject')
  const index = to === 'done' ? process.steps.length : process.steps.findIndex(step => step.key === to)
  if (index < 0) refuse(`流程没有节点“${to}”！`)
  if (index < process.at) workflow.backTo(process, index)
  while (process.at < index) decide(workflow, process, 'complete')
  const task = workflow.waiting(process)
  if (task) task.assignee ||= task.candidates[0]
}

/** Copies of waiting tasks, for lists that must bear thousands. */
export function fill(workflow: Workflow, count: number, username: string) {
  const sample = toDo(workflow, username)[0] ?? workflow.tasks.find(task => !task.cc) ?? refuse('没有可复制的任务！')
  for (let index = count; index > 0; index--) {
    const at = dayjs().subtract(index, 'minute').format('YYYY-MM-DD HH:mm:ss')
    const process = {
      ...sample.process,
      id: workflow.newId(),
      title: `${sample.process.title}-${index}`,
      startTime: at,
    }
    workflow.processes.push(process)
    workflow.tasks.push({
      ...sample,
      id: workflow.newId(),
      process,
      candidates: [username],
      assignee: username,
      beginTime: at,
      endTime: '',
      ignoredBy: [],
    })
  }
}
