/*
 * Draws a bill to be read only, without a bar for decisions. The bill's id is settled first, and
 * the bill and its optional history both wait for that one promise.
 */
import { defineComponent, h, type PropType } from 'vue'
import { usePage } from '@/platform'
import type { At } from '../at'
import type { BillKind } from '../bill'
import { fromText, type ProcessNodeInfo, type TaskOpenMessage } from '../tasks'
import type { ViewOptions } from './billDetail'
import { useHistory } from './useHistory'
import { useShownBill } from './useShownBill'

export default defineComponent({
  props: {
    kind: { type: Object as PropType<BillKind<object>>, required: true },
    definition: { type: Object as PropType<ViewOptions>, required: true },
  },
  setup({ kind, definition }) {
    const { query, channel } = usePage()
    const at: At = { query, node: '', taskKey: '' }

    /** The server may name a view as a task's page, too. */
    async function whichBill() {
      // The address's own id goes first. Only an address with `item` and no `id` waits for the
      // opener's message; with neither, the id is ''.
      if (query.id || !query.item) return query.id ?? ''
      const { nodeObj } = await channel.next<TaskOpenMessage>('sendMessage')
      return fromText<ProcessNodeInfo>(nodeObj)?.dataId ?? ''
    }

    const opened = whichBill().then(id => ({ id, at }))
    const { processOf } = definition
    // Without `processOf` no history is made, and `useShownBill` gets undefined in its place.
    const history = processOf && useHistory(async () => processOf((await opened).id, at))
    const bill = useShownBill(kind, definition, opened, history)
    return () => h('div', { class: 'detail keeps-blanks' }, [bill.draw()])
  },
})
