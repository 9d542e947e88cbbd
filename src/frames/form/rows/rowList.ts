import { h, type VNode } from 'vue'
import type { Maybe } from '@/fields'
import type { Shown } from '../../bill'
import RowList from './RowList.vue'

/** What the rows of a bill's list are. */
export interface RowKind<Row extends object> {
  /** Names the entries once: their types, and their values on a new row. */
  record: new () => Row
  /** Titles each row's card, followed by its place. */
  name: string
  /** The editor's fields. The row's card shows them as text. */
  fields: (row: Shown<Row>) => readonly Maybe<VNode>[]
  /** Why no row can be added yet. */
  mayAdd?: () => string | false | undefined
  /** What the fields' own rules can't tell: shown, and the editor stays open. */
  check?: (row: Shown<Row>) => string | false | undefined
  /** What follows for the bill when the user has added, changed or removed a row: a total, who is paid. */
  onChange?: (rows: Row[]) => void
}

type RowOf<List> = NonNullable<List> extends readonly (infer Row extends object)[] ? Row : never

/** Among a bill's fields: the rows of one of its lists, added and changed one by one in an editor. */
export const rowList = <M extends object, Name extends keyof M & string>(
  bill: M,
  name: Name,
  kind: RowKind<RowOf<M[Name]>>,
): VNode => h(RowList, { key: name, name, rows: bill[name] as object[], kind: kind as unknown as RowKind<object> })

export type AnyRowKind = RowKind<object>
