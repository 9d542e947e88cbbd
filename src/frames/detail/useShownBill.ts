import { defineComponent, h, nextTick, proxyRefs } from 'vue'
import type { At } from '../at'
import type { BillKind } from '../bill'
import { standIn } from './atItsPlace'
import type { ShownBill } from './billDetail'
import FlowHistory from './FlowHistory.vue'
import { late, tracked, whenRead } from './late'
import { readBill } from './readBill'
import SectionList from './SectionList'
import type { History } from './useHistory'

/** Reads a bill and draws its sections, with `history` as the last: that one shows also when the bill didn't come. */
export function useShownBill(
  kind: BillKind<object>,
  definition: ShownBill,
  opened: Promise<{ id: string; at: At }>,
  history?: History,
) {
  const loaded = late(undefined, async () => {
    const { id, at } = await opened
    const bill = await readBill(kind, id, { whole: !!definition.prepare })
    await definition.prepare?.(bill, at)
    return { bill, at }
  })

  const drawHistory = () => history && h(FlowHistory, { key: 'history', 'data-tab': '流程', ...history() })

  let state = {}
  // A component of its own: `setup` may use all that a component's can.
  const BillSections = defineComponent(() => {
    const { bill, at } = loaded()!
    state = proxyRefs(definition.setup?.(bill, at) ?? {})
    const sections = () => [...definition.sections(bill, state), drawHistory()]
    return () => h(SectionList, { sections })
  })

  return {
    draw() {
      const { missing } = tracked(loaded)
      if (!missing.length) return h(BillSections)
      return [h('section', { class: 'block' }, standIn(missing)), !!missing[0]!.failure && drawHistory()]
    },
    /** What `read` makes of the bill, once all is here that it uses. */
    async once<T>(read: (bill: object, state: object) => T): Promise<T> {
      const { bill } = (await whenRead(loaded))!
      await nextTick()
      return whenRead(() => read(bill, state))
    },
  }
}
