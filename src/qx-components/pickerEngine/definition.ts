import type { Envelope, PageResult } from '@/api/request'
import { toast } from '@/platform'
import { lastFirst } from '@/utils/keys'
import type { PagedListOptions } from '@/utils/usePagedList'

export interface PageQuery {
  pageNo: number
  pageSize: number
  column: string
  order: 'asc' | 'desc'
}

/** A line on a record's card: the entry that it shows, or how its text is made, and what a tap on that text does. */
export type Line<R> = [label: string, text: (keyof R & string) | ((record: R) => unknown), onTap?: (record: R) => void]

/** What a form may give: a text, a number or nothing for most; the kind of the default tells what else. */
export type Filters<Q> = { [K in keyof Q]?: Q[K] extends string | number ? string | number | null : Q[K] }

/** The entry that a field shows, or how its text is made of the chosen records. */
export type Title<R, Q> = (keyof R & string) | ((records: R[], query: Q) => string)

/** What people choose records from: a person, a company, a team … */
// eslint-disable-next-line @typescript-eslint/no-explicit-any -- any record, any filters
export interface PickerDef<R extends object = any, Q extends object = any> extends Pick<
  PagedListOptions<R>,
  'end' | 'choose'
> {
  /** The selection page. Without one the list opens as a popup. */
  page?: string
  /** By what a form may narrow the list, with the values that hold when it doesn't. The selection page's query, too. */
  query: Q
  /** Reads a page of the list. `page` sorts by the newest; `whenSet` and `like` help with filters. */
  list: (query: Q, keyword: string, page: PageQuery) => Promise<Envelope<PageResult<R> | R[]>>
  /** The search box's placeholder. No search box without it. */
  search?: string | ((query: Q) => string)
  /** The placeholder of a month's field in place of the search box. Its keyword is "2026-03", this month at first. */
  month?: string
  /** The lines of a record's card. */
  lines: Line<R>[] | ((query: Q) => Line<R>[])
  /** The entry that a field keeps; `id` unless told. */
  key?: keyof R & string
  /** Reads a stored value: one key, or several joined by ",". Without it the list's own rows must do. */
  read?: (value: string, query: Q, multi?: boolean) => Promise<Envelope<R | R[]>>
  title: Title<R, Q>
  /** A selection page hands on its rows, too, and reads nothing. */
  choosesUnread?: boolean
  /**
   * The server's text beside a stored id is this very title: a locked field need not read the record. False: it is one
   * of another length, and shows only where the record can't be read.
   */
  isTitleBeside?: boolean
  /** "确定" with nothing ticked empties the field, as all popups do, or is refused, as on most selection pages. */
  mayEmpty?: boolean
  /** No "确定" over an empty list. */
  needsRows?: boolean
  /** A second tap leaves a record ticked. */
  keepsTick?: boolean
  /** Several are kept in the list's order; in that of the taps unless told. */
  inListOrder?: boolean
  /** Asked before the list opens. Whoever answers no tells the user why. */
  mayOpen?: (query: Q) => boolean | Promise<boolean>
  /** After a tap on a record, which has ticked it or taken its tick away. */
  onTick?: (record: R, isTicked: boolean) => void
}

/** What a form gives counts; where it gives nothing, the default holds. */
export function fullQuery<Q extends object>(usual: Q, given: object = {}): Q {
  return { ...usual, ...Object.fromEntries(Object.entries(given).filter(([, value]) => value !== undefined)) }
}

/** The filters that hold something: a text, or a number other than 0. */
export function whenSet<T extends object>(filters: T): Partial<T> {
  return Object.fromEntries(Object.entries(filters).filter(([, value]) => value)) as Partial<T>
}

/** Finds the keyword anywhere in the text. */
export const like = (keyword: string) => keyword && `*${keyword}*`

/** For `mayOpen`: what must be there first, and what a tap says until then. */
export const onlyWith = (value: unknown, otherwise: string) => !!value || (void toast(otherwise), false)

/** What `list` and `read` answer without asking the server. */
export const found = <T>(result: T): Envelope<T> => ({ success: true, code: 200, message: '', result })

type Reader = <T>(query: object) => Promise<Envelope<T>>

/** For `read`: one record by its `id`; several by their `ids`, where there is an endpoint for that. */
export const byId =
  <R extends object>(one: Reader, several?: Reader) =>
  (value: string): Promise<Envelope<R | R[]>> =>
    several && value.includes(',') ? several<R[]>({ ids: value }) : one<R>({ id: value })

/** A record as the server sends it: any entry may be missing or null, and codes and ids have their text beside them. */
export type Entries<R> = { id: string } & { [K in keyof R]?: R[K] | null } & {
  [K in keyof R & string as `${K}_dictText`]?: string | null
}

/** The same where a multiple choice is read by `ids` even while it holds only one. */
export const byIdOrIds =
  <R extends object>(one: Reader, several: Reader) =>
  (value: string, _query: object, multi?: boolean): Promise<Envelope<R | R[]>> =>
    multi ? several<R[]>({ ids: value }) : byId<R>(one, several)(value)

/** What `read` has answered, as a list. */
export const recordsOf = <R>(data: R | R[] | null | undefined) => [data].flat().filter(Boolean) as R[]

export const recordKey = (def: PickerDef, record: object) =>
  String((record as Record<string, unknown>)[def.key ?? 'id'] ?? '')

export function titleOf<R extends object>(def: PickerDef<R>, records: R[], query: object) {
  const { title } = def
  if (typeof title === 'function') return title(records, query)
  const titles = records.map(record => String(record[title] ?? ''))
  // A selection page's field names the last record first.
  return def.page ? lastFirst(titles) : titles.join(',')
}

/** Infers a definition's record from what its `list` answers, and its filters from their defaults. */
export const picker = <R extends object, Q extends object>(def: PickerDef<R, Q>) => def
