import { computed, reactive, ref, shallowRef } from 'vue'
import type { Verdict } from '@/fields/verdict'
import { goBack, modal, switchTab, toast, usePage } from '@/platform'
import { is } from '@/utils/codes'
import { patiently } from '@/utils/patiently'
import { tellRefusal } from '@/utils/tellRefusal'
import type { At } from '../at'
import { passes } from '../passes'
import { fromText } from './codec'
import { decide, nextNodes } from './decisions'
import { onTaskDecided } from './onTaskDecided'
import { openApproval } from './openTask'
import { readTransitions } from './readTransitions'
import type { ProcessNodeInfo, TaskListItem, TaskOpenMessage, TaskTransInfo, WorkTab } from './types'
import { useLock } from './useLock'

export interface AgreeOptions {
  /** Tests the bill first. */
  check?: () => Verdict | Promise<Verdict>
  /** Where a successful "同意" leads: back to the page that opened this one, or to the collaboration tab. */
  leaveTo?: 'opener' | 'tab'
}

/**
 * The task that a bill's page was opened for. Node pages, where the bill itself is edited before it goes on, say so:
 * they always need the transitions.
 */
export function useTask({ edits = false, showsTitle = true } = {}) {
  const page = usePage()
  const row = fromText<TaskListItem>(page.query.item) ?? { id: '', processInstanceId: '' }
  const params = fromText<Record<string, string>>(page.query.params) ?? {}
  const { held: busy, alone } = useLock()

  const tab = ref<WorkTab>()
  const node = shallowRef<ProcessNodeInfo>()
  const transitions = shallowRef<TaskTransInfo>()
  let underWay: Promise<unknown> = Promise.resolve()

  if (showsTitle && row.bpmBizTitle) page.title.value = row.bpmBizTitle.replace(/[【】]/g, '')

  const ready = page.channel.next<TaskOpenMessage>('sendMessage').then(message => {
    tab.value = message.tabvalue
    node.value = fromText<ProcessNodeInfo>(message.nodeObj) ?? { dataId: '' }
    if (edits || tab.value === '待办') underWay = loadTransitions()
    return node.value
  })

  async function loadTransitions() {
    return (transitions.value ??= await readTransitions(row.id))
  }

  /** Where the task goes next must be known before anybody decides. */
  async function needTransitions() {
    await patiently(underWay.then(loadTransitions))
    if (!transitions.value) void toast('没有读到流转信息，请检查网络后重试', { kind: 'error' })
    return transitions.value
  }

  /** Where the page leads once its task is decided: to the tab, unless it was decided here. */
  let way: AgreeOptions['leaveTo'] = 'tab'
  const leave = onTaskDecided(
    () => row.id,
    () => {
      if (busy.value) return
      if (way === 'tab' || !page.below) switchTab('/pages/synergy/synergy')
      else goBack()
    },
  )

  async function agree({ check, leaveTo = 'opener' }: AgreeOptions = {}) {
    await alone(async () => {
      if (!passes(await check?.())) return
      const next = await needTransitions()
      if (!next || !(await modal({ content: '该任务将同意审批，是否继续？', cancelText: '否', confirmText: '是' })))
        return
      if (await decide({ row, node: node.value! }, { agree: true, nextnode: nextNodes(next) })) way = leaveTo
    }).catch(tellRefusal)
    leave()
  }

  async function handOver(options?: { returns?: boolean; earlierNodes?: boolean }) {
    if (busy.value) return
    await alone(async () => {
      const next = await needTransitions()
      if (next) openApproval({ row, node: node.value! }, next, options)
    }).catch(tellRefusal)
  }

  return reactive({
    row,
    /** The query of the page's path, as the server names it: node pages find their `node` there. */
    params,
    /** Resolves when the opener has told which node this is. */
    ready,
    /** Where the bill's page was opened; whole once the task is `ready`. */
    at: computed<At>(() => ({
      query: page.query,
      node: params.node ?? page.query.node ?? '',
      taskKey: node.value?.taskDefKey ?? '',
      isToDo: tab.value === '待办',
      formUrl: node.value?.formUrl,
    })),
    node,
    tab,
    transitions,
    /** Opened from the to-do list. */
    canDecide: computed(() => tab.value === '待办'),
    /** At the applicant's own node there is nobody to return it to. */
    canReturn: computed(() => !!node.value && !is(node.value.isSubmit, 1)),
    /** A decision is under way. */
    busy,
    agree,
    /** Opens the approval page. A few pages don't hand the earlier nodes on: nothing can be returned to them there. */
    approve: (options?: { earlierNodes?: boolean }) => handOver(options),
    refuse: () => handOver({ returns: true }),
  })
}

export type OpenedTask = ReturnType<typeof useTask>
