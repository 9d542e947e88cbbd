/*
 * Lets somebody at a process node fill in the fields left open there, save them and go on to
 * decide the task. `submit` validates, saves through `definition.save` or the plain `store`,
 * confirms with a toast, and opens the detail page only if the verdict of `afterSave` passes.
 */
import { defineComponent, h, type PropType } from 'vue'
import { toast } from '@/platform'
import { patiently, writing } from '@/utils/patiently'
import { passes } from '../passes'
import { openBill, type OpenedTask } from '../tasks'
import BackButton from '../tasks/BackButton.vue'
import type { NodeDefinition, NodePaths } from './nodeEdit'
import { useLife } from './useLife'
import { formProps } from './useOpening'
import { useSaving } from './useSaving'

/** A bill, wholly there, with what its node leaves open. */
export default defineComponent({
  props: { ...formProps<NodeDefinition>(), task: { type: Object as PropType<OpenedTask>, required: true } },
  setup({ kind, definition, opened, task }) {
    const { bill, at } = opened
    // `state` comes out of the `useLife` call below, so a `paths` function can't be called before
    // that has returned; hence the lists are handed over inside functions.
    const named = (paths?: NodePaths<object, object>): readonly string[] =>
      (typeof paths === 'function' ? paths(bill, at, state) : paths) ?? []
    const { state, held, isBusy, draw, isRight, run } = useLife(definition, opened, {
      editable: () => named(definition.editable),
      required: () => named(definition.required),
    })
    const { save } = useSaving(kind, bill)
    const store = () => save('node', { writesTitle: definition.writesTitle })

    async function submit() {
      if (!(await isRight())) return
      // A custom `save` gets `store` and decides itself when to call it. A rejection ends the
      // submit here, before the toast and the detail page.
      await (definition.save ? writing(definition.save(bill, store, state, at), '正在保存') : store())
      await toast('提交成功', { kind: 'success', duration: 1000, mask: true })
      if (passes(await patiently(definition.afterSave?.(bill, state, at))))
        openBill(definition.detail, task.row, { node: task.node!, tab: task.tab! })
    }

    return () =>
      h('div', { class: 'form' }, [
        ...draw(),
        h(BackButton, {
          nodeObj: task.node,
          model: task.row,
          resultObj: task.transitions,
          disabled: held.value || isBusy.value,
          onOnSubmit: () => run(submit),
        }),
      ])
  },
})
