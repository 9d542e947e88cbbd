import { reactive, shallowRef, toRaw, type ShallowRef } from 'vue'
import { Refusal } from '@/api/request'

/** What stands at the place of rows on their way, until they are here or to read them again. */
export interface Arrival {
  /** Why they didn't come; empty while they may still. */
  failure: string
  read: () => void
}

const arrivals = new WeakMap<object, Arrival>()

/** Rows on their way are known by the list that stands in for them. */
export const arrivalOf = (rows: object): Arrival | undefined => arrivals.get(toRaw(rows))

export const whyNot = (error: unknown) => (error instanceof Refusal ? error.message : '加载失败')

/** What comes after the bill and holds nothing up: rows (`late([], …)`) say where they stand what has become of them. */
export function late<T>(initial: T, load: () => Promise<T>): ShallowRef<T> {
  const value = shallowRef(initial)
  const arrival = reactive({ failure: '', read })
  if (Array.isArray(initial)) arrivals.set(initial, arrival)

  async function read() {
    arrival.failure = ''
    try {
      value.value = await load()
    } catch (error) {
      arrival.failure = whyNot(error)
    }
  }
  void read()
  return value
}
