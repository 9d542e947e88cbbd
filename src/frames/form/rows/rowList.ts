import { h, type VNode } from 'vue'
import type { AnyRowKind, RowKind } from './rowKind'
import RowList from './RowList.vue'

type RowOf<List> = NonNullable<List> extends readonly (infer Row extends object)[] ? Row : never

/** Among the fields of a bill or of a row: one of its lists, a card for each row. */
export const rowList = <M extends object, Name extends keyof M & string>(
  record: M,
  name: Name,
  kind: RowKind<RowOf<M[Name]>>,
): VNode => h(RowList, { key: name, record, name, kind: kind as unknown as AnyRowKind })
