import { need } from '@/api/request'
import { recordKey, recordsOf, type PickerDef } from './definition'
import type { Picked } from './pickRecords'

/**
 * What a choice hands on. A popup hands on its rows, in the order of the keys, and reads only those that it hasn't
 * listed. A selection page hands on the records as they are read by id, over their rows.
 */
export async function readChosen<R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  { keys, rows, query, multi }: { keys: string[]; rows: Map<string, R>; query: Q; multi: boolean },
): Promise<Picked<R>> {
  const value = keys.join(',')
  const ownRows = (records: R[]) => {
    const found = keys.flatMap(key => rows.get(key) ?? records.find(record => recordKey(def, record) === key) ?? [])
    return { value, records: found, data: multi ? found : (found[0] ?? []) }
  }
  if (!def.read || def.choosesUnread || !value || (!def.page && keys.every(key => rows.has(key)))) return ownRows([])

  const answer = await def.read(value, query, multi)
  // A single value stays without its record; of several, those that lack theirs would be gone.
  if (!def.page) return ownRows(multi || answer.success ? recordsOf(need(answer)) : [])
  const records = recordsOf(need(answer)).map(record => ({ ...rows.get(recordKey(def, record)), ...record }))
  if (!records.length) return ownRows([])
  return { value, records, data: Array.isArray(answer.result) ? records : records[0]! }
}
