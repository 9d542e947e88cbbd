import { ref, shallowRef, watch } from 'vue'
import { FailedCall, Refusal } from '@/api/request'
import { toast } from '@/platform'
import { dictItems, storedDictItems, type DictItem } from '@/utils/dictionaries'

/** Rises when a tap has found the connection back: other fields then read again what they lack. */
const recoveries = ref(0)

/** The entries of a dictionary, read again whenever its code changes. */
export function useDictionary(code: () => string | undefined, onFailure?: (error: unknown) => void) {
  const items = shallowRef<readonly DictItem[]>([])
  const state = ref<'loading' | 'known' | 'refused' | 'lost'>('loading')
  let run = 0
  let loading: Promise<void> = Promise.resolve()

  async function load(name = code()): Promise<void> {
    const own = ++run
    state.value = 'loading'
    try {
      const found = name ? (storedDictItems(name) ?? (await dictItems(name))) : []
      // Whoever waits gets the newer answer.
      if (own !== run) return loading
      items.value = found
      state.value = 'known'
    } catch (error) {
      if (own !== run) return loading
      onFailure?.(error)
      state.value = error instanceof Refusal ? 'refused' : 'lost'
      if (state.value === 'refused') items.value = []
    }
  }
  watch(code, name => void (loading = load(name)), { immediate: true })
  watch(recoveries, () => state.value === 'lost' && (loading = load()))

  return {
    items,
    state,
    /** What a field shows of its value: it must not look empty while the entries aren't there. */
    shown(value: unknown, texts: () => string, knownTitle?: string) {
      if (state.value === 'known' || !String(value ?? '')) return texts()
      if (knownTitle || state.value === 'loading') return knownTitle || '…'
      // A table's codes are ids, which tell nobody anything.
      return code()?.includes(',') ? '加载失败' : String(value)
    },
    /** The entries for a tap, which also makes up for a lost connection. Without any the user is told why. */
    async needed(otherwise = '暂无数据') {
      const wasLost = state.value === 'lost'
      // What is on its way is waited for, but not asked for again: the user would wait twice.
      await (wasLost || state.value === 'refused' ? (loading = load()) : loading)
      if (state.value === 'lost') throw new FailedCall(0)
      if (wasLost) recoveries.value++
      if (items.value.length) return items.value
      void toast(otherwise)
    },
  }
}

export const titleOf = (item: DictItem) => item.title ?? item.text

/** A code is a text here and a number there. */
export const hasCode = (value: unknown) => (item: DictItem) => String(item.value) === String(value ?? '')
