import { ask, openPage, type Query } from '@/platform'
import { fullQuery, type Filters, type PickerDef } from './definition'
import PickerPopup from './PickerPopup.vue'

export interface Picked<R> {
  /** What a field keeps: the record's key, several joined by ",", or "" for none. */
  value: string
  records: R[]
  /** The same as a record or a list, as the tags hand it over. */
  data: R | R[]
}

export interface PickOptions<Q> {
  value?: unknown
  query?: Filters<Q>
  multi?: boolean
  /** Titles the popup. */
  title?: string
}

/**
 * Lets the user choose, on the picker's page or in its popup. Undefined when they leave without choosing.
 *
 *     const picked = await pickRecords(teams, { query: { tdlx: 3 } })
 */
export async function pickRecords<R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  { value, query, multi = false, title = '请选择' }: PickOptions<Q> = {},
): Promise<Picked<R> | undefined> {
  const asked = { query: fullQuery(def.query, query), value: String(value ?? ''), multi }
  if (def.mayOpen && !(await def.mayOpen(asked.query))) return
  if (!def.page) return (await ask(PickerPopup, { def, title, ...asked })) as Picked<R> | undefined

  const channel = openPage(def.page, { ...(asked.query as Query), id: asked.value, isMulti: multi })
  return channel ? Promise.race([channel.next<Picked<R>>('picked'), channel.next<undefined>('closed')]) : undefined
}
