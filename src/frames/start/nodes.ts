import { is, type Code } from '@/utils/codes'

/** One node of a bill's process. Whatever else the server has put into it goes back with it. */
export interface ProcessNodeConfig {
  nodeName?: string | null
  /** Contains "UserTask" where people approve. */
  taskType?: string | null
  /** The configured people, as user names joined by ",". */
  execUser?: string | null
  /** "0": nobody may be chosen here. */
  isSelectDisabled?: Code
  isMultAssignee?: Code
  isSequenceApprove?: Code
  /** The choice so far, as user names joined by ",". */
  linUser?: string | null
  dataId?: string
  dataTable?: string
}

const isUserTask = (node: ProcessNodeConfig) => !!node.taskType?.includes('UserTask')
const isNotice = (node: ProcessNodeConfig) => !!node.nodeName?.includes('知会')

/** Whether the applicant sees the node at all. */
export const isShown = (node: ProcessNodeConfig) => isUserTask(node) || isNotice(node)

export const isFixed = (node: ProcessNodeConfig) =>
  !!node.taskType?.includes('ServiceTask') || is(node.isSelectDisabled, 0)

/** Why the process can't start with these approvers. */
export function objectionTo(nodes: ProcessNodeConfig[]): string | undefined {
  const checked = nodes.filter(node => isUserTask(node) && !is(node.isSelectDisabled, 0))
  if (checked.some(node => !node.linUser)) return '请完善执行人'
  const tooMany = (node: ProcessNodeConfig) =>
    node.linUser!.includes(',') && !isNotice(node) && !is(node.isMultAssignee, 1)
  if (checked.some(tooMany)) return '每个节点只能选择一个审批人'
}

/** The bill's table, as its process code tells it: "onl_" + table, or "dev_" + table + "_" + number. */
export function tableOf(flowCode: string): string | undefined {
  const [prefix] = flowCode.split('_', 1)
  const first = flowCode.indexOf('_') + 1
  if (!first) return
  if (prefix === 'onl') return flowCode.slice(first)
  if (prefix === 'dev') return flowCode.slice(first, Math.max(first, flowCode.lastIndexOf('_')))
}

/** The nodes as the server stores them: with the applicant's choice, and with the bill that it was made for. */
export function chosenNodes(nodes: ProcessNodeConfig[], id: string, flowCode: string): ProcessNodeConfig[] {
  const dataTable = tableOf(flowCode)
  return nodes.map(node => ({
    ...node,
    execUser: node.linUser,
    dataId: id,
    ...(dataTable !== undefined && { dataTable }),
  }))
}
