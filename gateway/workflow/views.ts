/*
 * Answers the work lists by filtering the workflow's tasks and processes for one user name, and
 * tells which form a page opens for a bill. Nothing is changed here.
 */
import type { Workflow } from '../workflow'
import type { Process, Task } from './process'

// What the work lists and the pages ask.

export function toDo(workflow: Workflow, username: string) {
  // A task shows for all its candidates until somebody has it, and then for that person only.
  return workflow.tasks.filter(
    task =>
      !task.cc &&
      !task.endTime &&
      !task.ignoredBy.includes(username) &&
      (task.assignee ? task.assignee === username : task.candidates.includes(username)),
  )
}

export function done(workflow: Workflow, username: string) {
  return workflow.tasks.filter(task => !task.cc && task.endTime && task.assignee === username)
}

export function told(workflow: Workflow, username: string) {
  return workflow.tasks.filter(task => task.cc && task.candidates.includes(username))
}

export function started(workflow: Workflow, username: string) {
  return workflow.processes.filter(process => process.applicant === username)
}

/** The page that shows a bill: at the node of a waiting task its own, everywhere else the approvers'. */
export function nodeInfo(process: Process, task?: Task) {
  const step = task && process.steps[task.step]
  // A step below 0 is the applicant's own task and opens the page that the bill returns to. An
  // ended task, a copy or no task leaves this undefined, and the detail page is taken.
  const own = task && !task.endTime && !task.cc ? (task.step < 0 ? process.bill.returnsTo : step?.page) : undefined
  return {
    dataId: process.dataId,
    formUrlMobile: own ?? process.bill.detail,
    formDetailUrlMobile: process.bill.detail,
    formUrl: step?.formUrl ?? '',
    isSubmit: task && task.step < 0 ? '1' : '0',
    taskDefKey: step?.key ?? 'start',
    processDefinitionKey: process.flow,
  }
}
