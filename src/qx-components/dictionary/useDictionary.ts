import { ref, shallowRef, watch } from 'vue'
import { Refusal } from '@/api/request'
import { dictItems, type DictItem } from '@/utils/dictionaries'

/** The entries of a dictionary, read again whenever its code changes. */
export function useDictionary(code: () => string | undefined) {
  const items = shallowRef<readonly DictItem[]>([])
  const isKnown = ref(false)
  let run = 0
  let loading = Promise.resolve()

  async function load(name = code()) {
    const own = ++run
    isKnown.value = false
    try {
      const found = name ? await dictItems(name) : []
      if (own !== run) return
      items.value = found
      isKnown.value = true
    } catch (error) {
      if (own === run && error instanceof Refusal) items.value = []
    }
  }
  watch(code, name => void (loading = load(name)), { immediate: true })

  return {
    items,
    isKnown,
    /** The entries for a tap, which also makes up for a lost connection. */
    async needed() {
      await loading
      if (!isKnown.value) await (loading = load())
      return items.value
    },
  }
}

export const titleOf = (item: DictItem) => item.title ?? item.text

/** A code is a text here and a number there. */
export const hasCode = (value: unknown) => (item: DictItem) => String(item.value) === String(value ?? '')
