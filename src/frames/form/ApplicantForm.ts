import { defineComponent, h, type PropType } from 'vue'
import { leaveField } from '@/fields'
import { toast } from '@/platform'
import { patiently } from '@/utils/patiently'
import type { BillKind } from '../bill'
import { hasStarted, startProcess, useLeave } from '../start'
import { tellRefusal, useIsOpen, useLock } from '../tasks'
import type { AnyDefinition } from './definition'
import SaveBar from './SaveBar.vue'
import { useDefinition } from './useDefinition'
import { giveTitle, useNumber, useSaving, type StoredEntries } from './useSaving'
import { useUnsaved } from './useUnsaved'

/** An applicant's form of a bill that is wholly there. */
export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    bill: { type: Object as PropType<StoredEntries>, required: true },
    definition: { type: Object as PropType<AnyDefinition>, required: true },
  },
  setup({ kind, bill, definition }) {
    const { isUploading, draw, isRight } = useDefinition(bill, definition)
    const { isLost, mayBeStored, save } = useSaving(kind, bill)
    const { onTouched, onSaved } = useUnsaved(bill, { mayBeStored })
    const needNumber = useNumber(kind, bill)
    const { held, alone } = useLock()
    const leave = useLeave()
    const isOpen = useIsOpen()

    async function end(text: string, kind?: 'success') {
      await toast(text, { kind, duration: 1000, mask: true })
      leave()
    }

    async function store() {
      await giveTitle(kind, bill)
      const said = await save()
      if (said !== undefined) onSaved()
      return said
    }

    async function draft() {
      leaveField()
      if (definition.checksDraft && !(await isRight())) return
      await patiently(needNumber())
      const said = await store()
      if (said !== undefined) await end(said)
    }

    async function submit() {
      if (!(await isRight())) return
      if (!(await patiently(needNumber()))) return void toast('请输入单据编号!')
      const said = await store()
      if (said === undefined) return
      if (!bill.id || !kind.process) return end(said)
      void toast(said, { duration: 1000 })
      if (!isOpen()) return
      const process = typeof kind.process === 'function' ? kind.process(bill) : kind.process
      const { id, processInstanceId } = bill
      if (await startProcess({ ...process, id, processInstanceId })) await end('提交成功', 'success')
    }

    /** A bill whose start has come through without an answer is on its way: it can't be saved any more. */
    const unlessStarted = (step: () => Promise<void>) => async () =>
      bill.id && (await patiently(hasStarted(bill.id))) ? end('提交成功', 'success') : step()

    const run = (step: () => Promise<void>) => () => alone(() => unlessStarted(step)().catch(tellRefusal))

    return () =>
      h('div', { class: 'form', onClickCapture: onTouched, onInputCapture: onTouched }, [
        ...draw(),
        h(SaveBar, {
          disabled: held.value,
          isUploading: isUploading.value,
          isLost: isLost.value,
          onDraft: run(draft),
          onSubmit: run(submit),
        }),
      ])
  },
})
