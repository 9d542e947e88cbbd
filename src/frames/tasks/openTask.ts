import { getHistoryProcessNodeInfo, getProcessNodeInfo } from '@/api'
import { need } from '@/api/request'
import { awaited, openPage, toast } from '@/platform'
import { tellRefusal } from '@/utils/tellRefusal'
import { toMessage, toParameter } from './codec'
import { nextNodes, type DecidedTask } from './decisions'
import type {
  ApprovalPageMessage,
  DraftListItem,
  ProcessNodeInfo,
  TaskListItem,
  TaskOpenMessage,
  TaskTransInfo,
  WorkTab,
} from './types'

/** What follows the path's last "?", taken as it stands there. */
export function pathParameters(path: string): Record<string, string> {
  const pairs = path
    .slice(path.lastIndexOf('?') + 1)
    .split('&')
    .map(pair => pair.split('='))
  return Object.fromEntries(pairs.filter(([key, value]) => key && value !== undefined))
}

/** Opens a task's bill on the given page; says so when the app has no such page. */
export function openBill(
  path: string,
  row: TaskListItem,
  { node, tab, params }: { node: ProcessNodeInfo; tab: WorkTab; params?: Record<string, string> },
): boolean {
  const query = `item=${toParameter(row)}${params ? `&params=${toParameter(params)}` : ''}`
  const message: TaskOpenMessage = { nodeObj: toMessage(node), tabvalue: tab }
  const opened =
    !!path && openPage(`${path}${path.includes('?') ? '&' : '?'}${query}`, undefined, { sendMessage: message })
  if (!opened) void toast('请联系管理员配置', { kind: 'error' })
  return !!opened
}

function readNode(row: TaskListItem, tab: WorkTab) {
  if (tab === '待办') return getProcessNodeInfo<ProcessNodeInfo | null>({ taskId: row.id })
  return getHistoryProcessNodeInfo<ProcessNodeInfo | null>({
    procInstId: row.processInstanceId,
    taskId: tab === '发起' ? undefined : row.taskId,
  })
}

/** Opens a row of a work list on the page that the server names. "sign" only looks at a task before it is claimed. */
export async function openTask(row: TaskListItem, tab: WorkTab, mode?: 'sign') {
  const isAwaited = awaited()
  try {
    const node = need(await readNode(row, tab)) ?? { dataId: '' }
    if (!isAwaited()) return
    const path = (mode === 'sign' ? node.formDetailUrlMobile : node.formUrlMobile) ?? ''
    openBill(path, row, { node, tab: mode === 'sign' ? '知会' : tab, params: pathParameters(path) })
  } catch (error) {
    tellRefusal(error)
  }
}

const voidable = ['/pages/purchase/ErpPurchaseCalibrationForm', '/pages/purchase/ErpPurchaseApplyInvitationForm']
const opinion = '/pages/purchase/ErpPurchaseCalibrationOpinionForm'

function isVoid(title = '') {
  const [first, , number] = title.split('-')
  return first === '作废' && !!number?.startsWith('ZF')
}

/** Reopens a bill's form where it was left. */
export function openDraft({ appUrl, bizBpmTitle, dataId }: DraftListItem) {
  if (!appUrl) return
  if (appUrl === opinion || (voidable.includes(appUrl) && isVoid(bizBpmTitle))) return void toast('App暂不支持此功能')
  openPage(`${appUrl}${appUrl.includes('?') ? '&' : '?'}id=${encodeURIComponent(dataId)}`)
}

/**
 * Hands a task to the approval page, to be decided there or to be returned. Without `earlierNodes` that page can't
 * return it to one of them.
 */
export function openApproval(
  { row, node }: DecidedTask,
  transitions: TaskTransInfo,
  { returns = false, earlierNodes = true }: { returns?: boolean; earlierNodes?: boolean } = {},
) {
  const message: ApprovalPageMessage = {
    model: toMessage(row),
    nodeObj: toMessage(node),
    ...(earlierNodes && { resultObj: toMessage(transitions) }),
    nextnode: nextNodes(transitions),
    ...(returns && { noAgree: '1' }),
  }
  openPage('/pages/synergy/approval', undefined, { acceptDataFromOpenerPage: message })
}
