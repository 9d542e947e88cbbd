import { defineComponent, h, isVNode, proxyRefs, type PropType } from 'vue'
import SectionTabs from './SectionTabs.vue'
import type { DetailOptions } from './billDetail'

/** A bill's own sections under the tabs that follow from them; what the page adds stands in the slot. */
export default defineComponent({
  props: {
    bill: { type: Object, required: true },
    definition: { type: Object as PropType<DetailOptions<object, object>>, required: true },
  },
  setup({ bill, definition }, { slots }) {
    const state = proxyRefs(definition.setup?.(bill) ?? {})
    return () => {
      const shown = [...definition.sections(bill, state).filter(isVNode), ...(slots.default?.() ?? [])]
      const tabs = shown.flatMap(section => section.props?.['data-tab'] ?? [])
      return [h(SectionTabs, { key: 'tabs', tabs }), ...shown]
    }
  },
})
