import { addPeopleBatch, getProcessInstanceIds, startMutilProcess } from '@/api'
import { FailedCall, need, request } from '@/api/request'
import { ask, currentRoute, modal, relaunch, toast } from '@/platform'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import type { BillProcess } from '../bill'
import { chosenNodes, type ProcessNodeConfig } from './nodes'
import ProcessNodeConfiguration from './ProcessNodeConfiguration.vue'

export interface StartedBill extends BillProcess {
  /** The stored bill's id. */
  id: string
  /** A returned bill has its earlier process. */
  processInstanceId?: string | null
  /** False: the popup offers no way out but the start. */
  showClose?: boolean
}

interface Process {
  processInstId?: string | null
}

/** Bills whose start brought no answer, each with the test by which its new process is told from an earlier one. */
const unanswered = new Map<string, (process: Process) => boolean>()

/** The server says "no process" by an empty answer or by a refusal. */
async function processOf(id: string): Promise<Process | undefined> {
  try {
    const { success, result } = await getProcessInstanceIds<Process | null>({ businessKey: id })
    return success && result?.processInstId ? result : undefined
  } catch (error) {
    if (error instanceof FailedCall && error.status === 200 && !error.mayHaveActed) return
    throw error
  }
}

/** A returned bill may start anew under its old instance; where that can't be read first, only another one counts. */
async function testForNew(id: string, earlierId?: string | null) {
  const earlier = earlierId && (await processOf(id).catch(() => undefined))
  return (process: Process) =>
    earlier ? JSON.stringify(process) !== JSON.stringify(earlier) : process.processInstId !== earlierId
}

/**
 * Whether a start that brought no answer has come through after all. Ask it before the bill is saved again: a bill on
 * its way can't be changed.
 */
export async function hasStarted(id: string): Promise<boolean> {
  const isNew = unanswered.get(id)
  if (!isNew) return false
  const process = await processOf(id)
  unanswered.delete(id)
  return !!process && isNew(process)
}

/** For whoever has changed a bill that `hasStarted`. */
export const tellChangesNotTaken = () =>
  modal({ title: '上次提交已经成功', content: '单据已在审批中，之后所做的修改没有保存。', showCancel: false })

async function storeAndStart({ id, ...bill }: StartedBill, nodes: ProcessNodeConfig[]): Promise<boolean> {
  if (await hasStarted(id)) return true

  const [isNew] = await Promise.all([
    testForNew(id, bill.processInstanceId),
    addPeopleBatch({ dataList: chosenNodes(nodes, id, bill.flowCode), id }).then(need),
  ])

  const { flowCode, formUrl, formUrlMobile, beanName, isCheck = '0', isAfterStart = '0' } = bill
  const wanted = { flowCode, id, formUrl, formUrlMobile, beanName, isCheck, isAfterStart }
  try {
    need(await (bill.startProcess ? request.post(bill.startProcess, wanted) : startMutilProcess(wanted)))
  } catch (error) {
    if (error instanceof FailedCall) {
      if (error.mayHaveActed) unanswered.set(id, isNew)
      else void toast('不识别的请求!')
    }
    throw error
  }
  return true
}

/** Until the server has said yes or no; the approvers need not be chosen again. */
async function submit(bill: StartedBill, nodes: ProcessNodeConfig[]): Promise<boolean> {
  for (;;) {
    try {
      return await patiently(storeAndStart(bill, nodes), '正在提交', 0)
    } catch (error) {
      tellRefusal(error)
      if (!(error instanceof FailedCall && error.mayHaveActed)) return false
    }
    const again = await modal({
      title: '没有收到服务器的答复',
      content: '单据已保存，审批人已选好。重新提交前会先核对流程是否已经启动。',
      cancelText: '稍后提交',
      confirmText: '重新提交',
    })
    if (!again) return false
  }
}

/**
 * Lets the applicant of a stored bill choose who approves it, and starts its process. True when it runs; after false
 * the bill stays as it was saved.
 */
export async function startProcess(bill: StartedBill): Promise<boolean> {
  const form = currentRoute()
  const nodes = await ask(ProcessNodeConfiguration, { bill })
  if (nodes === 'unreadable') {
    await new Promise(resolve => setTimeout(resolve, 1500))
    if (currentRoute() === form) relaunch('/pages/synergy/synergy', { tabValue: 4 })
  }
  return Array.isArray(nodes) && submit(bill, nodes)
}
