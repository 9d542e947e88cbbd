import { h, type Component, type VNodeChild } from 'vue'
import { retry, tracked, type Arrival } from './late'
import Missing from './Missing.vue'

/** A value, or a function for one that hangs on something late. */
export type MayBeLate<T> = T | (() => T)

/** Says that these are on their way, or why they didn't come. */
export const standIn = (missing: readonly Arrival[], look: Component = Missing) =>
  h(look, { failure: missing.find(one => one.failure)?.failure ?? '', onRetry: () => retry(missing) })

/** Draws a value when all is here that it is made of, and a stand-in until then. For use while rendering. */
export function atItsPlace<T>(source: MayBeLate<T>, draw: (value: T) => VNodeChild, look?: Component): VNodeChild {
  if (typeof source !== 'function') return draw(source)
  const { value, missing } = tracked(source as () => T)
  return missing.length ? standIn(missing, look) : draw(value)
}
