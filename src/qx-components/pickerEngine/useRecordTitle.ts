import { computed, ref, shallowRef, watch } from 'vue'
import { need, Refusal } from '@/api/request'
import { online } from '@/platform'
import { keyOf } from '@/utils/keyOf'
import { keysOf } from '@/utils/keys'
import { shared } from '@/utils/shared'
import { NOT_READ } from '../input/notRead'
import { fullQuery, recordsOf, titleOf, type Filters, type PickerDef, type Title } from './definition'
import type { Picked } from './pickRecords'

/** A form shows the same person several times: equal reads share their answer while it is under way. */
const readOnce = <R extends object, Q extends object>(
  read: NonNullable<PickerDef<R, Q>['read']>,
  ...asked: Parameters<typeof read>
) => shared(`record ${keyOf(read)} ${JSON.stringify(asked)}`, () => read(...asked).then(need))

export interface TitleOptions<R, Q> {
  query?: () => Filters<Q> | undefined
  multi?: () => boolean | undefined
  /** Another title than the picker's own. */
  titledBy?: () => Title<R, Q> | undefined
  /** What to show until the record has been read. */
  meanwhile?: () => string | undefined
  /** Whether that is enough. */
  suffices?: () => boolean
  /** The value's records have been read, a record or a list. */
  onRead?: (data: R | R[], value: string) => void
  /** They are being read. */
  onReading?: (answer: Promise<unknown>) => void
}

/**
 * The title of the record that a stored id names. An answer for an id that is no longer the value is dropped.
 *
 *     const { title } = useRecordTitle(persons, () => bill.proposer)
 */
export function useRecordTitle<R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  value: () => unknown,
  { query, multi, titledBy, meanwhile, suffices, onRead, onReading }: TitleOptions<R, Q> = {},
) {
  const asked = () => fullQuery(def.query, query?.())
  const textOf = (some: R[]) => titleOf({ ...def, title: titledBy?.() ?? def.title }, some, asked())

  const records = shallowRef<R[]>([])
  const otherwise = ref('')
  const title = computed(() => (records.value.length && textOf(records.value)) || otherwise.value)

  let known: Picked<R> | undefined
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
      function show(data: R | R[]) {
        otherwise.value = text || '—'
        if (!recordsOf(data).length) return
        records.value = recordsOf(data)
        onRead?.(data, id)
      }

      const chosen = known?.value === id ? known : undefined
      records.value = chosen?.records ?? []
      otherwise.value = id && ((def.isTitleBeside !== false && text) || '…')
      if (!id) return
      // A selection page has read its records; a popup has only its rows.
      if (!def.read || (chosen && def.page)) return show(chosen?.data ?? [])
      if (text && suffices?.()) return
      try {
        const answer = readOnce(def.read, id, asked(), !!multi?.())
        onReading?.(answer)
        const data = await answer
        if (isCurrent) show(recordsOf(data).length ? data : (chosen?.data ?? []))
      } catch (error) {
        if (isCurrent) {
          // The ticked row stands in, or what was copied from the former choice would stay under this one.
          if (chosen) show(chosen.data)
          otherwise.value = text || NOT_READ
          isLost = true
        }
        if (error instanceof Refusal) console.warn(error.message)
      }
    },
    { immediate: true },
  )

  return {
    title,
    textOf,
    retry,
    /** The records of a value that the field is about to get. */
    know(picked: Picked<R>) {
      known = picked
      retry()
    },
  }
}
