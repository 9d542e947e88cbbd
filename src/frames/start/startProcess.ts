import { addPeopleBatch, getProcessInstanceIds, startMutilProcess } from '@/api'
import { FailedCall, isUnanswered, need, Refusal, request } from '@/api/request'
import { ask, bus, modal, relaunch, toast } from '@/platform'
import { patiently, writing } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import type { BillProcess } from '../bill'
import { readSteps } from '../tasks'
import { chosenNodes, type ProcessNodeConfig } from './nodes'
import ProcessNodeConfiguration from './ProcessNodeConfiguration.vue'

export interface StartedBill extends BillProcess {
  /** The stored bill's id. */
  id: string
  /** First stored on this page: it has no earlier process. */
  isNew?: boolean
  /** False: the popup offers no way out but the start. */
  showClose?: boolean
}

interface Progress {
  /** Empty without a process. A returned bill may start anew under its old instance, and then has more steps. */
  reached: string
  /** Nobody has decided on it: it can't be what a bill has come back from. */
  isFresh?: boolean
}

/** How far a bill's process has come; undefined when the server refuses to say. */
async function progressOf(id: string): Promise<Progress | undefined> {
  try {
    const found = need(await getProcessInstanceIds<{ processInstId?: string | null } | null>({ businessKey: id }))
    if (!found?.processInstId) return { reached: '' }
    const [, ...steps] = await readSteps(found.processInstId)
    return {
      reached: `${found.processInstId} ${steps.length}`,
      isFresh: !steps.some(({ opTime, endTime }) => opTime || endTime),
    }
  } catch (error) {
    const isRefused =
      error instanceof FailedCall ? error.status === 200 && !error.mayHaveActed : error instanceof Refusal
    if (!isRefused) throw error
  }
}

/** For whoever has changed a bill that `hasStarted`. */
export const tellChangesNotTaken = () =>
  modal({ title: '上次提交已经成功', content: '单据已在审批中，之后所做的修改没有保存。', showCancel: false })

/** Starts the processes of a page's bills. What an unanswered start leaves open is forgotten with the page. */
export function useStart() {
  /** The progress of each bill before its first start that brought no answer; undefined where it couldn't be read. */
  const before = new Map<string, Progress | undefined>()

  /**
   * Whether a start that brought no answer has come through after all. Ask it before the bill is saved again: a bill on
   * its way can't be changed.
   */
  async function hasStarted(id: string): Promise<boolean> {
    if (!before.has(id)) return false
    const progress = await progressOf(id)
    if (!progress?.reached) return false
    const earlier = before.get(id)
    const isOnItsWay = earlier ? progress.reached !== earlier.reached : !!progress.isFresh
    if (isOnItsWay) bus.emit('billStarted', id)
    return isOnItsWay
  }

  async function storeAndStart({ id, isNew, ...bill }: StartedBill, nodes: ProcessNodeConfig[]): Promise<boolean> {
    if (await patiently(hasStarted(id))) return true

    const known = before.get(id) ?? (isNew ? { reached: '' } : progressOf(id).catch(() => undefined))
    const [progress] = await writing(
      Promise.all([known, addPeopleBatch({ dataList: chosenNodes(nodes, id, bill.flowCode), id }).then(need)]),
    )

    const { flowCode, formUrl, formUrlMobile, beanName, isCheck = '0', isAfterStart = '0' } = bill
    const wanted = { flowCode, id, formUrl, formUrlMobile, beanName, isCheck, isAfterStart }
    try {
      need(await (bill.startProcess ? request.post(bill.startProcess, wanted) : startMutilProcess(wanted)))
    } catch (error) {
      if (error instanceof FailedCall) {
        if (error.mayHaveActed) before.set(id, progress)
        else if (error.status !== 401) void toast('不识别的请求!')
      }
      throw error
    }
    bus.emit('billStarted', id)
    return true
  }

  /** Until the server has said yes or no; the approvers need not be chosen again. */
  async function submit(bill: StartedBill, nodes: ProcessNodeConfig[]): Promise<boolean> {
    for (;;) {
      try {
        return await writing(storeAndStart(bill, nodes))
      } catch (error) {
        tellRefusal(error)
        if (!isUnanswered(error)) return false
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
  async function startProcess(bill: StartedBill): Promise<boolean> {
    const nodes = await ask(ProcessNodeConfiguration, { bill })
    if (nodes === 'unreadable') {
      await patiently(new Promise(resolve => setTimeout(resolve, 1500)), '')
      relaunch('/pages/synergy/synergy', { tabValue: 4 })
    }
    return Array.isArray(nodes) && submit(bill, nodes)
  }

  return { hasStarted, startProcess }
}
