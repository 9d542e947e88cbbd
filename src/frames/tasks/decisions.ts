import { processComplete, rejectProcess } from '@/api'
import { FailedCall, Refusal, said } from '@/api/request'
import { bus, staying, toast } from '@/platform'
import { writing } from '@/utils/patiently'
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
  const call = 'returnTo' in decision && decision.returnTo === 'initiator' ? rejectProcess : processComplete
  async function send() {
    const message = await said(call(decisionBody(task, decision, reason, files)))
    bus.emit('taskDecided', task.row.id)
    return message
  }
  const isHere = staying()
  // On another page nothing waits for the toast, and leaving that one ends nothing here.
  const shown = () => ({ duration: shownFor, mask: isHere() })
  try {
    await toast(await writing(send()), { kind: 'success', ...shown() })
    return true
  } catch (error) {
    if (error instanceof Refusal) {
      await toast(error.message, { kind: 'error', ...shown() })
      return false
    }
    if (!(error instanceof FailedCall)) throw error
    if (error.mayHaveActed)
      void toast('没有收到处理结果，请先到待办列表确认该任务是否仍在，再重新提交', { duration: 4000 })
  }
}
