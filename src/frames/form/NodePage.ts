/*
 * Waits for the opened task, loads the bill that its `dataId` names and draws the node's form once
 * that bill is there. Until then `Missing` is drawn with the failure.
 */
import { defineComponent, h, type PropType } from 'vue'
import type { BillKind } from '../bill'
import Missing from '../detail/Missing.vue'
import { useTask } from '../tasks'
import type { AnyNodeDefinition } from './nodeEdit'
import NodeForm from './NodeForm'
import { useRestoring } from './useUnsaved'
import { useWholeBill } from './useWholeBill'
import './form.css'

export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<AnyNodeDefinition>, required: true },
  },
  setup({ kind, definition }) {
    const task = useTask({ edits: true })
    const { bill, failure, load } = useWholeBill(kind, useRestoring())
    // The retry runs this as well, so it waits for the task again before it loads.
    const read = async () => load((await task.ready).dataId)
    void read()

    return () =>
      bill.value
        ? h(NodeForm, { kind, definition, task, bill: bill.value })
        : h(Missing, { class: 'form__missing', failure: failure.value, onRetry: read })
  },
})
