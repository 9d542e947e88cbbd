import type { Answer } from './answers'
import type { Db } from './db'
import type { Samples } from './samples'
import type { Workflow } from './workflow'
import type { World } from './world'

/** A record as it travels: its fields are the app's business, not the gateway's. */
// eslint-disable-next-line @typescript-eslint/no-explicit-any
export type Row = { id: string; [field: string]: any }
export type Fields = Omit<Row, 'id'> & { id?: string }

/** One request, with the signed-in user and all data at hand. */
export interface Call {
  method: string
  /** Without the gateway's own base: "/api/erp/…". */
  path: string
  /** What a route's "*" stands for. */
  rest: string
  query: Record<string, string>
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any
  /** The signed-in user's record; empty on the few paths that ask for no token. */
  user: Row
  token: string
  /** "http://localhost:8787/miniProgramGateway" */
  base: string
  db: Db
  workflow: Workflow
  world: World
}

/** What a handler returns becomes the envelope's `result`; see `answers.ts` for anything else. */
export type Handler = (call: Call) => unknown | Answer | Promise<unknown>

/** The usual things that an endpoint does with its table; `verbs.ts` has each. */
export type Verb =
  'page' | 'list' | 'bare' | 'one' | 'record' | 'records' | 'number' | 'yes' | 'add' | 'edit' | 'delete'

export interface Table {
  /** Its endpoints by the path's last piece, which may begin with a method: "POST check". `false` takes one away. */
  verbs?: Record<string, Verb | false>
  /** A second address, with verbs of its own, for the records of that table. */
  sameAs?: string
  /** Sample records, made when the table is first asked for. Other tables' rows are at hand through `samples.db`. */
  rows?: (samples: Samples) => Fields[]
  /** The field that stands for a record wherever another record names it by its id. */
  title?: string
  /** A second field by which others name a record: people's user names. */
  alias?: string
  /** The name by which table dictionaries call it; without it, the path's last piece in snake case. */
  name?: string
  /** Fields that a filter searches although it comes without asterisks. */
  search?: string[]
  /** Filters that come under another name: theirs → the record's. */
  renamed?: Record<string, string>
  /** Filters that a record also passes through one of its rows: theirs → "list.field". */
  through?: Record<string, string[]>
  /** What the server writes into a record that an app adds. */
  initial?: Fields
  /** The lists and nested records of a body, by their field. */
  children?: Record<string, Child>
  /** Fields coded by a dictionary: field → dictionary. */
  coded?: Record<string, string>
  /** Codes that are answered as numbers, however they were sent. */
  numeric?: string[]
  /** Prefix of the numbers that it gives out. */
  number?: string
  /** Fields that the server works out for itself, whenever a record is read; also a `_dictText` of its own. */
  derive?: (row: Row, db: Db) => Partial<Row>
  /** Several where one table holds several kinds. */
  bill?: Bill | Bill[]
}

/** Declares the table of the rows too, unless an area does so under `tables`. */
export interface Child extends Table {
  table: string
  /** The rows' field for the parent's id. */
  key: string
  /** Fields of the parent that the rows bear as well, so that they can be asked for by them. */
  inherits?: string[]
  /** Comes with the parent, as a list or as one record. Any other child is null there. */
  within?: 'list' | 'one'
}

/** What the workflow and the menu must know of a bill. */
export interface Bill {
  /** "借款申请" */
  name: string
  /** Entry of the dictionary `bpm_process_type`; also its group in the menu. */
  type: string
  /** The process codes that start it; several where one form starts different processes. */
  flow: string | string[]
  /** The applicant's page, which a draft opens too. None for a bill that isn't made on the phone. */
  form?: string
  /** The approvers' page. */
  detail: string
  icon?: string
  /** What tells its records from the table's other kinds: { htlx: '1' }. The kind that says most wins. */
  fits?: Record<string, string>
  /** False for a form without an entry in the menu. */
  menu?: boolean
  /** A function is asked when the process starts. */
  nodes?: Node[] | ((bill: Row, at: { db: Db; flow: string }) => (Node | false)[])
  /** Where a returned bill comes back as a task: the applicant's own node-edit page. Else it is a draft again. */
  returnsTo?: string
  /** Its last approver has agreed. Gets a copy of the bill with all its lists. */
  approved?: (bill: Row, db: Db) => void
  /** Like `approved`, for what it changes in other records. Not for samples: those records are made as they end up. */
  books?: (bill: Row, db: Db) => void
}

export interface Node {
  name: string
  /** Whoever is asked: a role declared by an area. */
  role: string
  /** `taskDefKey`; without it "node1", "node2" … */
  key?: string
  /** The node's own page, where its approver edits the bill first. May carry a query. */
  page?: string
  /** `formUrl` of the node where its page tests it. */
  formUrl?: string
  /** Its role is asked again when the bill gets here: an earlier node names the person. */
  late?: boolean
  /** One task for all of them, until somebody claims it. */
  claim?: boolean
  /** Several people, each of whom must agree; `order`: one after another, not to be changed. */
  many?: boolean
  order?: boolean
  /** The applicant cannot choose. */
  fixed?: boolean
  /** Is told, not asked. */
  cc?: boolean
}

export interface MenuEntry {
  group: string
  title: string
  /** A page path; "/" for the scanner; a word for what is not open yet. */
  page: string
  icon?: string
}

export interface Area {
  tables?: Record<string, Table>
  /** Further kinds of bills in another area's table, by its path. */
  bills?: Record<string, Bill | Bill[]>
  /** Adds or changes samples in any table, when all tables have their own and before the bills set out. */
  samples?: (samples: Samples) => void
  /** The areas whose `samples` its own build on. What any other area adds, it doesn't see. */
  buildsOn?: Area[]
  /** "GET /api/…" or "GET /api/…/*"; they win over a table's verbs. */
  routes?: Record<string, Handler | Verb>
  /** Dictionaries: code → entries. A plain list counts from 1. */
  dictionaries?: Record<string, Record<string, string> | string[]>
  /** As a table's, for all tables of this area, and for those of other areas that don't know the field. */
  coded?: Record<string, string>
  /** As a table's, for all tables of this area. */
  numeric?: string[]
  /** Who stands behind a node's role: user names. */
  roles?: Record<string, (bill: Row, applicant: Row, db: Db) => string[]>
  menu?: MenuEntry[]
}

export const area = (declared: Area) => declared
