import { shallowReactive } from 'vue'
import type { BillKind } from '../bill'
import { fillEmpties } from '../empties'
import { listsOf, readList, readLists, readRecord } from '../reading'
import { late } from './late'

/** A stored bill. Its child lists are asked for together with it; unless it is wanted `whole`, they are late. */
export async function readBill(kind: BillKind<object>, id: string, { whole = false } = {}): Promise<object> {
  const stored = readRecord(kind, id)
  const lists = whole
    ? []
    : listsOf(kind).map(([name, list]) => [name, late([], () => readList(list, id, stored))] as const)
  const [record, rows] = await Promise.all([stored, whole && readLists(kind, id, stored)])
  const bill = { ...record, ...rows }
  if (kind.record) fillEmpties(bill, new kind.record())
  for (const [name, get] of lists) Object.defineProperty(bill, name, { get, enumerable: true })
  return shallowReactive(bill)
}
