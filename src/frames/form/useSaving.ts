import { ref } from 'vue'
import { FailedCall, need, request, type Envelope } from '@/api/request'
import { modal, online } from '@/platform'
import { getUserInfo } from '@/store'
import { patiently } from '@/utils/patiently'
import type { BillKind } from '../bill'
import { tellRefusal } from '../tasks'

export interface StoredEntries {
  id?: string
  billNo?: string
  bpmBizTitle?: string
  /** On a bill that has come back from its process. */
  processInstanceId?: string | null
}

type AddAnswer = string | { id?: string } | null

const idIn = (answer: AddAnswer) => (typeof answer === 'string' ? answer : answer?.id)

/** Stores a bill: added once, changed from then on. */
export function useSaving(kind: BillKind<object>, bill: StoredEntries) {
  /** Adding it brought no answer: nobody here knows whether the bill is stored. */
  const isLost = ref(false)
  const isAdding = ref(false)

  async function add() {
    const wasOnline = online.value
    isAdding.value = true
    try {
      const answer = await request.post<AddAnswer>(`${kind.url}/add`, bill)
      bill.id = idIn(need(answer))
      isLost.value = !bill.id
      return answer
    } catch (error) {
      if (error instanceof FailedCall && error.mayHaveActed && wasOnline) isLost.value = true
      throw error
    } finally {
      isAdding.value = false
    }
  }

  async function edit() {
    const answer = await request.put(`${kind.url}/edit`, bill)
    need(answer)
    return answer
  }

  const mayAddAgain = () =>
    modal({
      title: '上次保存没有收到答复',
      content: '单据可能已经在“待提交”中。继续保存可能会多出一份，多出的可以在“待提交”中删除。',
      confirmText: '继续保存',
    })

  return {
    isLost,
    /** Whoever fills in the same bill anew might have it twice. */
    mayBeStored: () => isLost.value || isAdding.value,
    /** Answers what the server says to it; undefined when the user would rather look first. Else it throws. */
    async save(): Promise<string | undefined> {
      if (isLost.value && !(await mayAddAgain())) return
      const { message }: Envelope = await patiently(bill.id ? edit() : add(), '正在保存', 0)
      return message ?? ''
    },
  }
}

export async function giveTitle({ title }: BillKind<object>, bill: StoredEntries) {
  if (title) bill.bpmBizTitle = await title(bill)
}

/** A bill's number, asked for when it is opened, and again when it is saved without one. */
export function useNumber({ number, url }: BillKind<object>, bill: StoredEntries) {
  let asking: Promise<void> | undefined

  async function ask() {
    if (!number) return
    try {
      const own = () => request.get<string>(`${url}/${String(number)}`, { proposer: getUserInfo().empId })
      bill.billNo = need(await (typeof number === 'function' ? number() : own())) ?? ''
    } catch (error) {
      tellRefusal(error)
    }
  }

  async function needNumber() {
    if (!bill.billNo) await (asking ??= ask().finally(() => (asking = undefined)))
    return !number || !!bill.billNo
  }
  if (!bill.id) void needNumber()
  return needNumber
}
