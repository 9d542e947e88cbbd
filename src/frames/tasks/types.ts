/** The work lists, by the names of their tabs. */
export type WorkTab = '待办' | '已办' | '知会' | '发起' | '待提交'

/** A row of the work lists. It travels whole to the bill's page, whatever else the server has put into it. */
export interface TaskListItem {
  /** The task's id, on rows of the to-do list. */
  id: string
  /** The task's id, on rows of the done and the copied-to-me list. */
  taskId?: string
  processInstanceId: string
  bpmBizTitle?: string
  processDefinitionName?: string
  /** The engine's own spelling. */
  prcocessDefinitionName?: string
  taskName?: string
  processApplyUserName?: string
  startUserName?: string
  taskBeginTime?: string
  startTime?: string
  /** Empty on a group's task that nobody has claimed. */
  taskAssigneeName?: string
  isIgnore?: number | string
}

/** A bill that was saved and not submitted, or that came back to its applicant. */
export interface DraftListItem {
  id?: string
  dataId: string
  appUrl?: string
  delApi: string
  isAllowDel?: number | string
  bizBpmTitle?: string
  processFlag?: number | string
  draftType?: string
  taskName?: string
  createTime?: string
}

/** Where a task stands: which page shows its bill, and what that page must know. */
export interface ProcessNodeInfo {
  formUrlMobile?: string
  formDetailUrlMobile?: string
  /** The desktop client's form. */
  formUrl?: string
  /** The bill's id. */
  dataId: string
  /** "1" at the applicant's own node: there is nobody to return the bill to. */
  isSubmit?: string
  taskDefKey?: string
}

export interface EarlierNode {
  NAME_: string
  TASK_DEF_KEY_: string
}

/** Where a task can go from here. */
export interface TaskTransInfo {
  transitionList?: { nextnode: string }[]
  rejectNodeTask?: EarlierNode[]
  taskName?: string
  /** 1: may go back to an earlier node. */
  isRejectNode?: number | string
}

/** One step of a bill's approval history. */
export interface FlowHistoryEntry {
  id: string
  name?: string
  taskName?: string
  assigneeName?: string
  opUserName?: string
  /** How the step ended: "已完成" … */
  deleteReason?: string
  remarks?: string
  endTime?: string
  opTime?: string
  bpmFiles?: { filePath: string; fileName?: string }[]
}

/** A file as a decision carries it. */
export interface UploadedFileEntry {
  fileName: string
  filePath: string
  size: string
  /** The extension with its dot. */
  type: string
}

/** Sent to a bill's page as "sendMessage". */
export interface TaskOpenMessage {
  nodeObj: string
  tabvalue: WorkTab
}

/** Sent to the approval page as "acceptDataFromOpenerPage". */
export interface ApprovalPageMessage {
  model: string
  nodeObj: string
  resultObj?: string
  /** The next nodes, each after a comma. */
  nextnode: string
  /** "1" opens the page for a return. */
  noAgree?: '1'
}
