/*
 * Builds a request's body from a bill and adds the bill while it has no id, or edits it once it
 * has one. The id in the answer is written into the bill itself, which turns the next save into an
 * edit. An add that brings no id leaves `isLost` set, so that the next save asks the user first.
 */
import { need } from '@/api/request'
import { useUnsaved } from '@/platform'
import { patiently, writing } from '@/utils/patiently'
import { apiOf, type BillKind, type Shown, type Step } from '../bill'
import { asItCame } from '../empties'
import { useOnce } from './useOnce'

export interface StoredEntries {
  id?: string
  bpmBizTitle?: string
}

type AddAnswer = string | number | { id?: string } | null | undefined

/**
 * An answer of 17 gives '17', { id: 'a' } gives 'a', and null or an object without an id gives ''.
 */
const idIn = (answer: AddAnswer) => String((typeof answer === 'object' ? answer?.id : answer) ?? '')

const addsAgain = {
  title: '上次保存没有收到答复',
  content: '单据可能已经在“待提交”中。继续保存可能会多出一份，多出的可以在“待提交”中删除。',
  confirmText: '继续保存',
}

/** Stores a bill: added once, changed from then on. */
export function useSaving<M extends object>(kind: BillKind<M>, bill: Shown<M>) {
  const stored = bill as StoredEntries
  const { isLost, mayRepeat, once } = useOnce(addsAgain)
  const { saved } = useUnsaved()

  async function add(body: object) {
    const answer = await once(async () => {
      const answer = await (kind.add ?? apiOf(kind).add)(body)
      const id = idIn(need(answer) as AddAnswer)
      if (id) stored.id = id
      return answer
    })
    // Without its id nobody here can change the bill.
    isLost.value = !stored.id
    return answer
  }

  async function edit(body: object) {
    const answer = await (kind.edit ?? apiOf(kind).edit)(body)
    need(answer)
    return answer
  }

  async function send(step: Step, writesTitle: boolean) {
    // The title goes into the bill before the body is made, because the body is built from the
    // bill.
    if (writesTitle && kind.title) stored.bpmBizTitle = await patiently(kind.title(bill, step))
    const body = asItCame(kind.body ? await patiently(kind.body(bill, step)) : bill)
    return stored.id ? edit(body) : add(body)
  }

  return {
    isLost,
    /** Answers what the server says to it; undefined when the user would rather look first. Else it throws. */
    async save(step: Step = 'draft', { writesTitle = step !== 'node' } = {}): Promise<string | undefined> {
      if (!(await mayRepeat())) return
      const { message } = await writing(send(step, writesTitle), '正在保存')
      // This isn't reached when sending throws, so what was entered still counts as unsaved.
      saved()
      return message ?? ''
    },
  }
}
