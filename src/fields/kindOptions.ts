import type { ConfigType as Instant } from 'dayjs'
import type { Envelope } from '@/api/request'
import type { Filters, Title } from '@/qx-components/pickerEngine/definition'
import type { BusinessCategory } from '@/qx-components/tree/categories'
import type { DepartTreeNode } from '@/qx-components/tree/departments'
import type { ChosenNode } from '@/qx-components/tree/tree'
import type { FileRules } from '@/qx-components/upload/fileRules'
import type { Entry } from './entries'
import type { ChoiceOptions, FieldOptions, TypedOptions } from './options'

// What single kinds of field may be told. `B` is what a choice brings.

type OneOrMany<R, Many extends boolean> = Many extends true ? R[] : Partial<R>

export interface AmountOptions extends TypedOptions {
  min?: string | number | null
  max?: string | number | null
}

export interface MoneyOptions extends AmountOptions {
  /** False lets a minus stand, down to `min`. */
  isMinus?: boolean
  /** What is said against an amount above `max`: needed where that is another field's value and may be lowered later. */
  tooMuch?: string
}

export interface Bounds {
  min?: Instant
  max?: Instant
}

export interface DateOptions<B> extends ChoiceOptions<string, B>, Bounds {
  mode?: 'date' | 'year-month' | 'time'
  /** For a time of day. With `maxMinute` 0 it is a whole hour. */
  minHour?: number
  maxHour?: number
  maxMinute?: number
}

export interface PickOptions<R, Q, Many extends boolean, B> extends ChoiceOptions<OneOrMany<R, Many>, B> {
  /** Narrows the list. */
  query?: Filters<Q>
  multi?: Many
  /** What the field shows, where it is not the picker's own title. */
  title?: Title<R, Q>
  /** Titles the popup in place of the placeholder. */
  heading?: string
  /** The value's records have been read by id: those of a stored value, or of a choice. Saving waits for them. */
  onRead?: (records: R[]) => void
}

export interface CategoryOptions<B> extends ChoiceOptions<Pick<BusinessCategory, 'categoryCode' | 'categoryName'>, B> {
  selectParent?: boolean
  /** Shown in place of the tree's name: the code itself, or the name that the record keeps beside it. */
  shows?: string
}

export interface DepartmentOptions<M, Many extends boolean, B> extends ChoiceOptions<
  OneOrMany<ChosenNode<DepartTreeNode>, Many>,
  B
> {
  /** The entry that keeps the department's path. */
  text?: Entry<M>
  multi?: Many
}

/** An endpoint that answers the rows, or the rows themselves. */
export type RowSource<R> = ((query?: object) => Promise<Envelope<R[]>>) | readonly R[]

export interface DropdownOptions<R, B> extends ChoiceOptions<R, B> {
  /** The entry to show. */
  text: keyof R & string
  /** The entry to keep; "id" unless told. */
  key?: keyof R & string
  query?: object
  /** Told in place of an empty wheel. */
  none?: string
}

export interface FileOptions extends FieldOptions, FileRules {
  /** One file only. */
  isSingle?: boolean
}
