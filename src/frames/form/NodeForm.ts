import { defineComponent, h, type PropType } from 'vue'
import { toast } from '@/platform'
import type { BillKind } from '../bill'
import { openBill, tellRefusal, useIsOpen, useLock, type OpenedTask } from '../tasks'
import BackButton from '../tasks/BackButton.vue'
import type { AnyNodeDefinition } from './nodeEdit'
import { useDefinition } from './useDefinition'
import { useSaving } from './useSaving'
import { useUnsaved } from './useUnsaved'

/** A bill, wholly there, with what its node leaves open. */
export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    bill: { type: Object, required: true },
    definition: { type: Object as PropType<AnyNodeDefinition>, required: true },
    task: { type: Object as PropType<OpenedTask>, required: true },
  },
  setup({ kind, bill, definition, task }) {
    const { isUploading, draw, isRight } = useDefinition(bill, definition, { editable: () => definition.editable })
    const { save } = useSaving(kind, bill)
    const { onTouched, onSaved } = useUnsaved(bill, { editable: definition.editable })
    const { held, alone } = useLock()
    const isOpen = useIsOpen()

    async function submit() {
      if (!(await isRight())) return
      await save()
      onSaved()
      await toast('提交成功', { kind: 'success', duration: 1000, mask: true })
      if (isOpen()) openBill(definition.detail, task.row, { node: task.node!, tab: task.tab! })
    }

    return () =>
      h('div', { class: 'form', onClickCapture: onTouched, onInputCapture: onTouched }, [
        ...draw(),
        h(BackButton, {
          nodeObj: task.node,
          model: task.row,
          resultObj: task.transitions,
          disabled: held.value || isUploading.value,
          onOnSubmit: () => alone(() => submit().catch(tellRefusal)),
        }),
      ])
  },
})
