import { onScopeDispose, shallowRef, watch } from 'vue'
import { useFormAround } from '@/fields'

const AT_ONCE = 8

/**
 * A form describes its lists anew with every letter that a total depends on. The cards of a long list are drawn, and
 * given the newest description, a few at a time: answers the one that each card has by now.
 */
export function useGradually<T>(cards: () => number, newest: () => T) {
  const form = useFormAround()
  const given = shallowRef<T[]>([])
  let timer: ReturnType<typeof setTimeout> | undefined
  let release: (() => void) | undefined

  function free() {
    release?.()
    release = undefined
  }

  function step() {
    clearTimeout(timer)
    const next = given.value.slice(0, cards())
    const places = Array.from({ length: cards() }, (_, place) => place)
    const due = [...places.slice(next.length), ...places.filter(place => place in next && next[place] !== newest())]
    for (const place of due.slice(0, AT_ONCE)) next[place] = newest()
    given.value = next
    if (due.length > AT_ONCE) timer = setTimeout(step)

    // Fields that aren't drawn yet can't be checked.
    if (next.length === cards()) free()
    else if (!release) void form.hold(new Promise<void>(resolve => (release = resolve)))
  }

  watch([cards, newest], step, { immediate: true })
  onScopeDispose(() => {
    clearTimeout(timer)
    free()
  })
  return given
}
