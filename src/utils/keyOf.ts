import { toRaw } from 'vue'

const keys = new WeakMap<object, number>()
let last = 0

/** A number that stands for an object as long as it lives: not every row has an id, and its place changes. */
export function keyOf(thing: object) {
  const raw = toRaw(thing)
  if (!keys.has(raw)) keys.set(raw, ++last)
  return keys.get(raw)!
}
