/*
 * Keeps the record of a process and joins it with what is still open. Writing appends an entry to
 * the process's own history; reading returns those entries and then one for each waiting task,
 * made anew at each call and not stored. Both look up people's real names in the same way.
 */
import type { Db } from '../db'
import type { Workflow } from '../workflow'
import type { HistoryEntry, Process } from './process'

interface Happened {
  name: string
  taskName: string
  key?: string
  by: string
  from: string
  at: string
  outcome: string
  remarks?: string
  files?: HistoryEntry['bpmFiles']
}

export function namesOf(db: Db, usernames: string[]) {
  const people = db.table('/api/erpmng/sys/user').rows
  // A user name that has no person or no real name stands as it is.
  return usernames.map(username => people.find(person => person.username === username)?.realname ?? username).join(',')
}

export function writeHistory(workflow: Workflow, process: Process, entry: Happened) {
  // An empty `by` is dropped, which leaves the name empty.
  const person = namesOf(workflow.db, [entry.by].filter(Boolean))
  process.history.push({
    id: workflow.newId(),
    name: entry.name,
    taskName: entry.taskName,
    taskDefKey: entry.key ?? entry.name,
    assigneeName: person,
    opUserName: person,
    deleteReason: entry.outcome,
    remarks: entry.remarks ?? '',
    startTime: entry.from,
    endTime: entry.at,
    opTime: entry.at,
    bpmFiles: entry.files ?? [],
  })
}

/** What has happened, and below it whom the bill is waiting for. */
export function historyOf(workflow: Workflow, process: Process): HistoryEntry[] {
  // Compared by identity: `process` must be the very object that its tasks hold, not a copy of it.
  const waiting = workflow.tasks.filter(task => task.process === process && !task.endTime && !task.cc)
  return [
    ...process.history,
    ...waiting.map(task => ({
      id: task.id,
      name: task.name,
      taskName: task.name,
      taskDefKey: process.steps[task.step]?.key ?? 'start',
      assigneeName: namesOf(workflow.db, task.assignee ? [task.assignee] : task.candidates),
      opUserName: '',
      deleteReason: '',
      remarks: '',
      startTime: task.beginTime,
      endTime: '',
      opTime: '',
      bpmFiles: [],
    })),
  ]
}
