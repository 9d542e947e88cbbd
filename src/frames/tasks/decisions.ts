import { processComplete, rejectProcess } from '@/api'
import { FailedCall, type Envelope } from '@/api/request'
import { bus, hideLoading, showLoading, toast } from '@/platform'
import type { ProcessNodeInfo, TaskListItem, TaskTransInfo, UploadedFileEntry } from './types'

export type Decision =
  /** `nextnode` as `nextNodes` writes it. */
  | { agree: true; nextnode: string }
  | { returnTo: 'initiator' }
  /** An earlier node's key. */
  | { returnTo: 'node'; key: string }

export interface DecidedTask {
  row: TaskListItem
  node: ProcessNodeInfo
}

/** The keys of the next nodes, each after a comma. */
export const nextNodes = (transitions?: TaskTransInfo) =>
  (transitions?.transitionList ?? []).map(({ nextnode }) => `,${nextnode}`).join('')

/** The engine wants all of these with every decision. */
export function decisionBody(
  { row, node }: DecidedTask,
  decision: Decision,
  reason = '',
  files: UploadedFileEntry[] = [],
) {
  const agrees = 'agree' in decision
  const toNode = !agrees && decision.returnTo === 'node'
  return {
    bizTaskList: '[]',
    ccUserIds: '',
    ccUserRealNames: '',
    fileList: JSON.stringify(files),
    isSubmit: node.isSubmit ?? '',
    method: agrees || toNode ? 'post' : 'put',
    nextCodeCount: '',
    nextUserId: '',
    nextUserName: '',
    nextnode: agrees ? decision.nextnode.slice(1) : '',
    procInsId: row.processInstanceId,
    processModel: toNode ? 3 : 1,
    reason: reason || (agrees ? '同意' : ''),
    rejectModelNode: toNode ? decision.key : '',
    taskId: row.id,
  }
}

/**
 * Sends a decision and shows what the server says to it, as long as the toast stands. Undefined when no answer came:
 * what was written must stay on the page then.
 */
export async function decide(
  task: DecidedTask,
  decision: Decision,
  { reason, files, shownFor = 1000 }: { reason?: string; files?: UploadedFileEntry[]; shownFor?: number } = {},
): Promise<boolean | undefined> {
  const send = 'returnTo' in decision && decision.returnTo === 'initiator' ? rejectProcess : processComplete
  let answer: Envelope
  // Without a mask: who taps once more is told not to.
  showLoading('正在提交', false)
  try {
    answer = await send(decisionBody(task, decision, reason, files))
  } catch (error) {
    if (!(error instanceof FailedCall)) throw error
    if (error.mayHaveActed)
      void toast('没有收到处理结果，请先到待办列表确认该任务是否仍在，再重新提交', { duration: 4000 })
    return
  } finally {
    hideLoading()
  }
  if (answer.success) bus.emit('taskDecided', task.row.id)
  // A tap is told not to repeat itself, but not in the place of a refusal's reason.
  await toast(answer.message, {
    kind: answer.success ? 'success' : 'error',
    duration: shownFor,
    mask: !answer.success,
  })
  return answer.success
}
