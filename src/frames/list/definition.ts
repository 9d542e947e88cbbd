import type { VNode } from 'vue'
import type { Envelope, PageResult } from '@/api/request'
import type { Maybe } from '@/fields'
import type { PageAsked } from '@/utils/usePagedList'
import type { At } from '../at'
import type { Shown } from '../bill'
import type { Line, Value } from '../detail/LabelLines'

type Query = At['query']

export interface Tab {
  title: string
}

/** What a list page's definition may know of it, and make it do. */
export interface OpenList<T = Tab, State = undefined> {
  /** The parameters of the page's address. */
  query: Query
  tab: T
  /** What `setup` has answered. */
  state: State
  /** Reads the rows anew, from the first page. */
  refresh: () => Promise<void>
  recount: () => Promise<void>
}

/** What a list is narrowed by. */
export interface Asked<T, F> {
  query: Query
  tab: T
  keyword: string
  /** The entries that hold something, as they were confirmed. */
  filter: Partial<F>
}

export type Action = readonly [text: string, act: () => unknown]

type Answer<Row> = Promise<Envelope<PageResult<Row> | Row[] | null>>

export interface ListFilter<F, T, State> {
  record: new () => F
  fields: (filter: Shown<F>, list: OpenList<T, State>) => readonly Maybe<VNode>[]
  /** The fields rise from the bottom, instead of unfolding below the search box. */
  sheet?: boolean
  /** "重置" empties the search box too. */
  resetsSearch?: boolean
}

export interface ListDefinition<Row, T extends Tab = Tab, F extends object = object, State = undefined> {
  /** Runs once, in the page's setup. */
  setup?: (list: Omit<OpenList, 'tab' | 'state'>) => State
  /** The header of a page that draws its own. */
  header?: (list: OpenList<T, State>) => VNode
  /** The search box's placeholder. */
  search?: string
  tabs?: readonly T[] | ((query: Query) => readonly Maybe<T>[])
  /** Each tab has its own filter, and begins without a keyword. */
  tabsApart?: boolean
  filter?: ListFilter<F, T, State>
  /** One page of rows. Nothing: there are none to ask for. */
  list: (page: PageAsked, asked: Asked<T, F>) => Answer<Row> | undefined
  /** A page whose `total` stands on a tab that has not been listed. With it, tabs show counts. */
  count?: (page: PageAsked, asked: Asked<T, F>) => Answer<unknown> | undefined
  title?: (row: Shown<Row>, list: OpenList<T, State>) => Value
  card: (row: Shown<Row>, list: OpenList<T, State>) => readonly Line[]
  /** Lines that an arrow at the card's foot unfolds. */
  more?: (row: Shown<Row>, list: OpenList<T, State>) => Maybe<readonly Line[]>
  /** Anything else, below the lines. */
  below?: (row: Shown<Row>, list: OpenList<T, State>) => Maybe<VNode>
  /** The card's buttons. They wait for what one of them has begun; a refusal that it throws is shown. */
  actions?: (row: Shown<Row>, list: OpenList<T, State>) => readonly Maybe<Action>[]
  /** Answers a tap on the card. */
  open?: (row: Shown<Row>, list: OpenList<T, State>) => unknown
}

export type AnyList = ListDefinition<object, Tab, object, unknown>
