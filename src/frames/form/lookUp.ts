import { computed, getCurrentScope, shallowRef, watch, type EffectScope, type WritableComputedRef } from 'vue'
import { tellRefusal } from '@/utils/tellRefusal'

const ofScope = new WeakMap<EffectScope, (() => Promise<void>)[]>()

/**
 * What the server says to a value, on opening and after each change; undefined while that isn't known, and for an empty
 * value. Checks wait for it, and ask again when `read` has thrown; so does `settle`. Whoever has the answer already may
 * write it.
 *
 *     const category = lookUp(() => bill.categoryCode, readCategory)
 */
export function lookUp<Value, Answer>(
  source: () => Value | '' | false | null | undefined,
  read: (value: Value) => Promise<Answer>,
): WritableComputedRef<Answer | undefined> & { settle: () => Promise<void> } {
  const key = computed(() => JSON.stringify(source()))
  const known = shallowRef<{ key: string; answer?: Answer }>()
  const isKnown = () => !!known.value && known.value.key === key.value
  let asking: { key: string; done: Promise<void> } | undefined

  async function ask(value: Value, asked: string) {
    try {
      const answer = await read(value)
      if (asked === key.value) known.value = { key: asked, answer }
    } catch (error) {
      if (asked === key.value) throw error
    }
  }

  async function settle(): Promise<void> {
    const value = source()
    if ((!value && value !== 0) || isKnown()) return
    if (asking?.key !== key.value) asking = { key: key.value, done: ask(value as Value, key.value) }
    const awaited = asking
    await awaited.done.finally(() => asking === awaited && (asking = undefined))
    return settle()
  }

  watch(key, () => settle().catch(tellRefusal), { immediate: true })
  const scope = getCurrentScope()
  if (scope) ofScope.set(scope, [...(ofScope.get(scope) ?? []), settle])

  const found = computed({
    get: () => (isKnown() ? known.value!.answer : undefined),
    set: answer => (known.value = { key: key.value, answer }),
  })
  return Object.assign(found, { settle })
}

/** Waits for the look-ups of the calling component, one after the other: a later one may hang on an earlier. */
export function useLookUps() {
  const scope = getCurrentScope()!
  return async () => {
    for (const settle of ofScope.get(scope) ?? []) await settle()
    // What comes after somebody has given up waiting is still kept for its own value, and for no other.
    return true
  }
}
