import { ref, shallowRef } from 'vue'
import { FailedCall, Refusal } from '@/api/request'

/** Something that is on its way, or didn't come. */
export interface Arrival {
  /** Why it didn't come; empty while it may still. */
  readonly failure: string
  /** Waits for the read under way, or reads again. Throws why it failed. */
  arrive(): Promise<void>
}

/** Answers what has come, and until then what stands in for it. */
export type Late<T> = () => T

export const whyNot = (error: unknown) => (error instanceof Refusal ? error.message : '加载失败')

let missed: Set<Arrival> | undefined

/** What comes after the bill and holds nothing up. */
export function late<T>(initial: T, load: () => Promise<T>): Late<T> {
  const came = shallowRef<{ value: T }>()
  const failure = ref('')
  let underWay: Promise<void> | undefined

  async function read() {
    failure.value = ''
    try {
      came.value = { value: await load() }
    } catch (error) {
      if (!(error instanceof Refusal || error instanceof FailedCall)) console.error(error)
      failure.value = whyNot(error)
      throw error
    }
  }
  const arrival: Arrival = {
    get failure() {
      return failure.value
    },
    arrive: () => (underWay ??= read().finally(() => (underWay = undefined))),
  }
  retry([arrival])

  return () => {
    if (came.value) return came.value.value
    missed?.add(arrival)
    return initial
  }
}

/** Failures show at their places. */
export const retry = (arrivals: readonly Arrival[]) => void Promise.allSettled(arrivals.map(one => one.arrive()))

/** Runs `read` and tells which late things it has used that aren't here: its value rests on stand-ins then. */
export function tracked<T>(read: () => T): { value: T; missing: Arrival[] } {
  const outer = missed
  const own = (missed = new Set())
  try {
    return { value: read(), missing: [...own] }
  } finally {
    missed = outer
  }
}

/** For what is drawn only where there is something: it has its place while that is on its way, too. */
export function hasPlace(read: () => unknown): boolean {
  const { value, missing } = tracked(read)
  return !!value || missing.length > 0
}

/** What `read` answers once all that it uses is here. What has failed is asked for once more. */
export async function whenRead<T>(read: () => T): Promise<T> {
  for (;;) {
    const { value, missing } = tracked(read)
    if (!missing.length) return value
    await Promise.all(missing.map(one => one.arrive()))
  }
}
