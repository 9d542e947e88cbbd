import type { Bill, Node } from '../area'

export type Step = Node & { key: string; users: string[] }

export interface Process {
  id: string
  dataId: string
  flow: string
  /** Plain data, so that a world can be copied. */
  bill: Pick<Bill, 'name' | 'type' | 'flow' | 'detail' | 'returnsTo'>
  title: string
  applicant: string
  startTime: string
  steps: Step[]
  /** Index of the step that is waiting; -1: the applicant's own; as many as there are steps: the end. */
  at: number
  state: 'running' | 'returned' | 'finished'
  history: HistoryEntry[]
}

export interface Task {
  id: string
  process: Process
  step: number
  name: string
  /** Who may take it; who has it. */
  candidates: string[]
  assignee: string
  beginTime: string
  endTime: string
  cc: boolean
  ignoredBy: string[]
}

export interface HistoryEntry {
  id: string
  name: string
  taskName: string
  taskDefKey: string
  assigneeName: string
  opUserName: string
  deleteReason: string
  remarks: string
  startTime: string
  endTime: string
  opTime: string
  bpmFiles: { fileName?: string; filePath: string }[]
}

export interface Decision {
  taskId: string
  reason: string
  /** 1: agree, 3: return to a node. */
  processModel: number | string
  nextnode: string
  rejectModelNode: string
  fileList: string
}

export interface KeptWorkflow {
  processes: Process[]
  tasks: Task[]
  count: number
}
