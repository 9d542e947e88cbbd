import { allRowsOf, need, Refusal, rowsOf, type Envelope, type PageResult } from '@/api/request'
import { apiOf, type BillKind, type ChildList } from './bill'

const isEnvelope = (answer: unknown): answer is Envelope =>
  typeof answer === 'object' && answer !== null && 'success' in answer && ('result' in answer || 'code' in answer)

const opened = (answer: unknown) => (isEnvelope(answer) ? need(answer) : answer)

/** A stored bill without its child lists. */
export async function readRecord(kind: BillKind<object>, id: string): Promise<object> {
  const record = opened(await (kind.read ? kind.read(id) : apiOf(kind).info({ id })))
  if (!record) throw new Refusal('没有找到这张单据')
  return record
}

/** The rows of one child list. `whole` is for rows that will be sent back: a save erases those that weren't read. */
export async function readList(
  list: ChildList,
  id: string,
  stored: Promise<object>,
  { whole = false, node = '' } = {},
): Promise<object[]> {
  const found = opened(await list(id, stored, node)) as PageResult<object> | object[] | null | undefined
  return whole ? allRowsOf(found) : rowsOf(found)
}

/** A kind's child lists with the entries that take their rows. */
export const listsOf = ({ lists = {} }: BillKind<object>) =>
  Object.entries(lists as Record<string, ChildList | undefined>).filter(
    (entry): entry is [string, ChildList] => !!entry[1],
  )

/** All of a kind's child lists, by their entries. They start together, and one that fails fails them all. */
export async function readLists(
  kind: BillKind<object>,
  id: string,
  stored: Promise<object>,
  options?: { whole?: boolean; node?: string },
): Promise<object> {
  const lists = listsOf(kind).map(async ([name, list]) => [name, await readList(list, id, stored, options)])
  return Object.fromEntries(await Promise.all(lists))
}
