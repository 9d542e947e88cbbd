import { readRows, type Envelope, type PageResult } from '@/api/request'
import type { Shown } from '@/frames/bill'
import { late, type Late } from '@/frames/detail'
import type { Code } from '@/utils/codes'

/** A record that is only shown, by the names of its texts and of its numbers and codes. Any of them may be missing. */
export type Reported<Text extends string, Figure extends string = never> = Shown<
  { id?: string } & { [Name in Text]?: string | null } & { [Name in Figure]?: Code | null }
>

export type Rows<Row> = PageResult<Row> | Row[] | null

export const unsorted = { column: '', order: '' }

/** What is read by an id. Without one nothing is asked. */
export const lateBy = <T>(id: string | undefined, empty: T, read: (id: string) => Promise<T | null | undefined>) =>
  id ? late(empty, async () => (await read(id)) ?? empty) : () => empty

export const lateRows = <Row>(id: string | undefined, list: (id: string) => Promise<Envelope>): Late<Row[]> =>
  lateBy<Row[]>(id, [], id => readRows<Row>(list(id)))
