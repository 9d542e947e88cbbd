import { defineComponent, h, type PropType } from 'vue'
import { LabelLines, type Line } from './LabelLines'

/** One row's lines. Drawn apart from the others, so that one more row or one late text draws only itself. */
export default defineComponent({
  props: {
    row: { type: Object, required: true },
    lines: { type: Function as PropType<(row: object) => readonly Line[]>, required: true },
  },
  setup: props => () => h(LabelLines, { lines: props.lines(props.row) }),
})
