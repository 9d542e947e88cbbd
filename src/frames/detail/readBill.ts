import { reactive } from 'vue'
import { need, Refusal, request, rowsOf, type PageResult } from '@/api/request'
import type { BillKind, ChildList } from '@/frames/bill'
import { late } from './late'

/** A stored bill without its child lists. */
export async function readRecord({ url, read }: BillKind<object>, id: string): Promise<object> {
  const record = read ? await read(id) : need(await request.get<object | null>(`${url}/queryById`, { id }))
  if (!record) throw new Refusal('没有找到这张单据')
  return record
}

export const readRows = async ({ url, key }: ChildList, id: string) =>
  rowsOf(need(await request.get<PageResult<object> | object[]>(url, { [key]: id })))

/** A stored bill. The child lists that its kind names come after it. */
export async function readBill(kind: BillKind<object>, id: string): Promise<object> {
  const record = await readRecord(kind, id)
  const lists = Object.entries((kind.lists ?? {}) as Record<string, ChildList>).map(([entry, list]) => [
    entry,
    late([], () => readRows(list, id)),
  ])
  return reactive({ ...record, ...Object.fromEntries(lists) })
}
