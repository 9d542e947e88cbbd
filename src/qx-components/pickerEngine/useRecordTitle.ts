import { ref, watch } from 'vue'
import { need, Refusal } from '@/api/request'
import { online } from '@/platform'
import { keysOf } from '@/utils/keys'
import { fullQuery, titleOf, type Filters, type PickerDef } from './definition'

const underWay = new WeakMap<object, Map<string, Promise<unknown>>>()

/** A form shows the same person several times: equal reads share their answer while it is under way. */
function readOnce<R extends object, Q extends object>(
  read: NonNullable<PickerDef<R, Q>['read']>,
  value: string,
  query: Q,
) {
  const reads = underWay.get(read) ?? new Map<string, Promise<unknown>>()
  underWay.set(read, reads)
  const answer = (reads.get(value) as Promise<R | R[]> | undefined) ?? read(value, query).then(need)
  reads.set(value, answer)
  const forget = () => reads.delete(value)
  answer.then(forget, forget)
  return answer
}

export interface TitleOptions<R, Q> {
  query?: () => Filters<Q> | undefined
  /** What to show until the record has been read. */
  meanwhile?: () => string | undefined
  /** Whether that is enough. */
  suffices?: () => boolean
  /** The value's records are known, a record or a list: after each read, and after each choice. */
  onRead?: (data: R | R[], value: string) => void
}

/**
 * The title of the record that a stored id names. An answer for an id that is no longer the value is dropped.
 *
 *     const { title } = useRecordTitle(persons, () => bill.proposer)
 */
export function useRecordTitle<R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  value: () => unknown,
  { query, meanwhile, suffices, onRead }: TitleOptions<R, Q> = {},
) {
  const title = ref('')
  let known: { value: string; data: R | R[] } | undefined
  let textBefore: string | undefined
  let isLost = false
  const attempts = ref(0)

  /** Reads again what could not be read. */
  const retry = () => void (isLost && attempts.value++)
  watch(online, isOnline => isOnline && retry())

  watch(
    [() => keysOf(value()).join(','), attempts] as const,
    async ([id], [idBefore], onCleanup) => {
      // A text that stood beside another id says nothing of this one.
      const beside = meanwhile?.()
      const text = beside === textBefore && id !== idBefore ? undefined : beside
      textBefore = beside
      isLost = false
      let isCurrent = true
      onCleanup(() => (isCurrent = false))
      const asked = fullQuery(def.query, query?.())
      const show = (data: R | R[]) => {
        const records = [data ?? []].flat() as R[]
        title.value = titleOf(def, records, asked)
        if (records.length) onRead?.(data, id)
      }
      if (!id) return void (title.value = '')
      if (known?.value === id) return show(known.data)
      if (!def.read) return show([])

      title.value = text || '…'
      if (text && suffices?.()) return
      try {
        const data = await readOnce(def.read, id, asked)
        if (isCurrent) show(data)
      } catch (error) {
        // The field holds something all the same.
        if (isCurrent) {
          title.value = text || id
          isLost = true
        }
        if (error instanceof Refusal) console.warn(error.message)
      }
    },
    { immediate: true },
  )

  return {
    title,
    retry,
    /** The records of a value that the field is about to get: they need not be read again. */
    know(picked: { value: string; data: R | R[] }) {
      known = picked
      retry()
    },
  }
}
