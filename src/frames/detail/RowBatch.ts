import { defineComponent, h, onMounted, onScopeDispose, ref, type Component, type PropType, type VNodeChild } from 'vue'

const AT_ONCE = 20

/** At most ten parts, each a round number of rows. */
function split(from: number, to: number) {
  let size = AT_ONCE
  while (size * 10 < to - from) size *= 10
  const starts = Array.from({ length: Math.ceil((to - from) / size) }, (_, index) => from + index * size)
  return starts.map(start => ({ from: start, to: Math.min(to, start + size) }))
}

/**
 * A stretch of a list. Unless it begins the list it only keeps its room until it comes near the screen; a long one is
 * made of shorter ones then.
 */
const RowBatch: Component = defineComponent({
  props: {
    rows: { type: Array as PropType<readonly object[]>, required: true },
    from: { type: Number, required: true },
    to: { type: Number, required: true },
    card: { type: Function as PropType<(row: object, index: number) => VNodeChild>, required: true },
  },
  setup(props) {
    const box = ref<HTMLElement>()
    const isDrawn = ref(props.from === 0)
    let observer: IntersectionObserver | undefined

    onMounted(() => {
      if (isDrawn.value) return
      observer = new IntersectionObserver(
        entries => {
          if (!entries.some(entry => entry.isIntersecting)) return
          isDrawn.value = true
          observer!.disconnect()
        },
        { root: box.value!.closest('.page__body'), rootMargin: '150% 0px' },
      )
      observer.observe(box.value!)
    })
    onScopeDispose(() => observer?.disconnect())

    return () => {
      const { rows, from, to, card } = props
      const room = `calc(${to - from} * var(--row-height))`
      if (!isDrawn.value) return h('div', { ref: box, style: { height: room } })
      if (to - from > AT_ONCE)
        return h(
          'div',
          split(from, to).map(part => h(RowBatch, { key: part.from, rows, card, ...part })),
        )
      const draw = (row: object, index: number) =>
        h('div', { class: ['row', { 'row--first': !index }] }, [card(row, index)])
      return h(
        'div',
        rows.slice(from, to).map((row, index) => draw(row, from + index)),
      )
    }
  },
})

export default RowBatch
