import type { VNode } from 'vue'
import type { Maybe, Verdict } from '@/fields'
import type { Shown } from '../../bill'
import type { Line } from '../../detail'

type Later<T> = T | Promise<T>
type Right<Row> = boolean | ((row: Shown<Row>) => unknown)

/** What the user has done to a list. */
export interface RowChange<Row> {
  /** The row that was edited, or those that were added. */
  saved: Shown<Row>[]
  /** The edited row as it was. */
  before?: Shown<Row>
  removed?: Shown<Row>
  /** The added row is a copy of another. */
  isCopy?: boolean
}

/** What the rows of a list are. */
export interface RowKind<Row extends object> {
  /** Names the entries once: their types, and their values on a new row. Rows that no editor adds need none. */
  record?: new () => Row
  /** Titles each card: a text is followed by the row's place. */
  name: string | ((row: Shown<Row>, place: number) => string)
  /** The editor's fields. Rows that are only shown need none. */
  fields?: (row: Shown<Row>) => readonly Maybe<VNode>[]
  /** The fields stand on the card, below its `lines`, and there is no editor. */
  inPlace?: boolean
  /** The card, where it isn't the fields as text. */
  lines?: (row: Shown<Row>) => readonly Line[]
  /** Stands before the card's title, such as a tick. */
  before?: (row: Shown<Row>) => Maybe<VNode>
  /** Rows can be added, edited and removed unless told. `view` opens the editor locked where a row can't be edited. */
  can?: { add?: boolean; edit?: Right<Row>; remove?: Right<Row>; copy?: Right<Row>; view?: Right<Row> }
  /** Why no row can be added yet. */
  mayAdd?: () => Verdict
  /** Why no row's editor opens yet. */
  mayEdit?: () => Verdict
  /** Answers "新增": whole rows, which need no editor; or the first values for the editor; or nothing. */
  add?: () => Later<Row[] | Partial<Row> | undefined>
  /** Runs in the editor's setup, on its copy of the row. */
  onOpen?: (row: Shown<Row>) => void
  /** What the fields' own rules can't tell: shown, and the editor stays open. A new row has no `before`. */
  check?: (row: Shown<Row>, around: { others: Shown<Row>[]; before?: Shown<Row> }) => Later<Verdict>
  /**
   * The list has the change: writes what follows from it. What must be read first is waited for, and the function that it
   * answers writes it; whoever gives up waiting, or leaves, gets none of it.
   */
  onChange?: (rows: Shown<Row>[], change: RowChange<Row>) => void | Promise<() => void>
  /** In place of the usual words. With `remove` or `copy` false that is done without a question. */
  words?: {
    add?: string
    /** In place of the cards of an empty list. */
    none?: string
    /** A word on the card, in place of the pen. */
    edit?: string
    editor?: string
    save?: string
    close?: string
    copy?: string | false
    remove?: false | { title?: string; content: string }
  }
}

export type AnyRowKind = RowKind<object>

export const titleOf = ({ name }: AnyRowKind, row: object, place: number) =>
  typeof name === 'string' ? name + place : name(row, place)
