import { shallowReactive } from 'vue'
import type { BillKind } from '../bill'
import { fillEmpties } from '../form/empties'
import { listsOf, readList, readRecord } from '../reading'
import { late, whenRead } from './late'

/** A stored bill. Its child lists are asked for together with it; unless it is wanted `whole`, they are late. */
export async function readBill(kind: BillKind<object>, id: string, { whole = false } = {}): Promise<object> {
  const stored = readRecord(kind, id)
  const lists = listsOf(kind).map(([name, list]) => [name, late([], () => readList(list, id, stored))] as const)
  const rows = whole ? whenRead(() => Object.fromEntries(lists.map(([name, list]) => [name, list()]))) : undefined
  const [record, allRows] = await Promise.all([stored, rows])
  const bill = { ...record, ...allRows }
  if (kind.record) fillEmpties(bill, new kind.record())
  if (!whole) for (const [name, get] of lists) Object.defineProperty(bill, name, { get, enumerable: true })
  return shallowReactive(bill)
}
