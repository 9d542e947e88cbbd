/*
 * Lets an applicant keep a bill as a draft or submit it, which means saving it, running
 * `afterSave` and starting its process. Both buttons go through `run` and `unlessStarted`, so a
 * bill found to be in its process already is not saved again. `submit` goes on to `start` only
 * when the save has given a result and the bill has an id.
 */
import { defineComponent, h } from 'vue'
import { TOLD } from '@/fields'
import { toast } from '@/platform'
import { patiently } from '@/utils/patiently'
import { tellChangesNotTaken, useEnd, useStart } from '../start'
import type { FormDefinition } from './billForm'
import { headEntry } from './headEntries'
import SaveBar from './SaveBar.vue'
import { useHead } from './useHead'
import { useLife } from './useLife'
import { formProps } from './useOpening'
import { useSaving } from './useSaving'

/** An applicant's form of a bill that is wholly there. */
export default defineComponent({
  props: formProps<FormDefinition>(),
  setup({ kind, definition, opened }) {
    const { bill, at } = opened
    const { state, held, isBusy, draw, isRight, run } = useLife(definition, opened)
    const { isLost, save } = useSaving(kind, bill)
    const completeHead = useHead(kind, bill)
    const { hasStarted, startProcess } = useStart()
    // Taken before any save, so it keeps telling how the page was opened even when the bill gets
    // an id later.
    const isNew = !bill.id
    const end = useEnd()
    let submitted: string | undefined

    async function draft() {
      await patiently(completeHead())
      if (definition.checksDraft && !(await isRight())) return
      // `undefined` keeps the page open; an empty message still counts as saved and ends it.
      const said = await save('draft')
      if (said !== undefined) await end(said)
    }

    async function submit() {
      await patiently(completeHead())
      if (!(await isRight())) return
      if (kind.number && !headEntry(bill, 'number')) return void toast('请输入单据编号!')
      const said = await save('submit')
      if (said === undefined) return
      if (!kind.process) return end(said)
      if (said) void toast(said, { duration: 1000 })
      if (bill.id) await start(bill.id)
    }

    async function start(id: string) {
      const objection = await patiently(definition.afterSave?.(bill, state, at))
      if (objection) return end(objection === TOLD ? '' : objection, 'error')
      const process = typeof kind.process === 'function' ? kind.process(bill) : kind.process!
      // Kept before the start is attempted: if that start comes through unanswered, the next tap
      // compares the bill with this text to tell an unchanged bill from one edited since.
      submitted = JSON.stringify(bill)
      if (await startProcess({ ...process, id, isNew })) await end('提交成功', 'success')
    }

    /** A bill whose start has come through without an answer is on its way: it can't be saved any more. */
    async function unlessStarted(step: () => Promise<void>) {
      // Without an id there is nothing that could have been started, so the step runs at once.
      if (!bill.id || !(await patiently(hasStarted(bill.id)))) return step()
      if (JSON.stringify(bill) === submitted) return end('提交成功', 'success')
      await tellChangesNotTaken()
      await end('')
    }

    function button(text: string, step: () => Promise<void>) {
      const disabled = held.value || isBusy.value
      return { text, plain: step === draft, disabled, onTap: () => run(() => unlessStarted(step)) }
    }

    return () =>
      h('div', { class: 'form' }, [
        ...draw(),
        h(SaveBar, {
          buttons: [
            button(definition.buttons?.draft ?? '保存', draft),
            button(definition.buttons?.submit ?? '保存并提交', submit),
          ],
          isLost: isLost.value,
        }),
      ])
  },
})
