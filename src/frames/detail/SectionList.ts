import { defineComponent, h, isVNode, type PropType } from 'vue'
import { standIn } from './atItsPlace'
import { tracked } from './late'
import type { Section } from './sections'
import SectionTabs from './SectionTabs.vue'
import './detail.css'

/** Sections under the tabs that follow from them. Stands in an element of the class `detail`. */
export default defineComponent({
  props: {
    sections: { type: Function as PropType<() => readonly Section[]>, required: true },
    tabs: { type: Boolean, default: true },
  },
  setup: props => () => {
    const { value, missing } = tracked(props.sections)
    const shown = value.filter(isVNode)
    const tabs = shown.flatMap(section => section.props?.['data-tab'] ?? [])
    const [first, ...others] = shown
    const failed = missing.filter(one => one.failure)
    return [
      props.tabs && tabs.length > 0 && h(SectionTabs, { key: 'tabs', tabs }),
      first,
      // What a mere condition has used has no place of its own to say that it is on its way, or has failed.
      missing.length > 0 &&
        h('section', { key: 'unread', class: 'block unread' }, [
          failed.length > 0 && h('h2', '部分内容未能加载'),
          standIn(failed.length ? failed : missing),
        ]),
      ...others,
    ]
  },
})
