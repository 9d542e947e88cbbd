/** Where a bill's page was opened. */
export interface At {
  /** The parameters of the page's address. */
  query: Record<string, string | undefined>
  /** The code by which the server's address names the node ("…?node=scfzr"); empty without one. */
  node: string
  /** The task's `taskDefKey`; empty on a page without a task. */
  taskKey: string
  /** Opened from the to-do list. */
  isToDo?: boolean
  /** The node's page in the desktop client. */
  formUrl?: string
}
