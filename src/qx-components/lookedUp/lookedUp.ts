import { defineComponent, h, shallowReactive, shallowRef, watch, type PropType, type VNode } from 'vue'
import MissingText from './MissingText.vue'

interface Answer {
  state: 'loading' | 'known' | 'failed'
  data?: unknown
  read: () => Promise<void>
}

/** An answer is kept as long as a text shows it: rows that are drawn later don't ask again. */
const kept = new Map<string, { answer: Answer; users: number }>()

function ask(load: () => Promise<unknown>) {
  const answer: Answer = shallowReactive({
    state: 'loading',
    async read() {
      answer.state = 'loading'
      try {
        answer.data = await load()
        answer.state = 'known'
      } catch {
        answer.state = 'failed'
      }
    },
  })
  void answer.read()
  return answer
}

const LookedUp = defineComponent({
  props: {
    question: { type: String, required: true },
    load: { type: Function as PropType<() => Promise<unknown>>, required: true },
    text: { type: Function as PropType<(data: unknown) => string>, required: true },
  },
  setup(props) {
    const answer = shallowRef<Answer>()
    watch(
      () => props.question,
      (question, _, onCleanup) => {
        const entry = kept.get(question) ?? { answer: ask(props.load), users: 0 }
        kept.set(question, entry)
        entry.users++
        answer.value = entry.answer
        onCleanup(() => --entry.users || kept.delete(question))
      },
      { immediate: true },
    )
    return () => {
      const { state, data, read } = answer.value!
      if (state === 'known') return h('span', props.text(data))
      return h(MissingText, { failure: state === 'failed' ? '加载失败' : '', onRetry: read })
    }
  },
})

/** A text that must be read first. All that put the same `question` share one call, and one "重试". */
export const lookedUp = <T>(question: string, load: () => Promise<T>, text: (data: T) => string): VNode =>
  h(LookedUp, { question, load, text: text as (data: unknown) => string })
