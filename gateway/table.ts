import dayjs from 'dayjs'
import type { Fields, Row, Table as Declared } from './area'
import type { Db } from './db'
import { hash } from './hash'
import { paged, paging, sort, type Page } from './paging'
import { Samples } from './samples'

/** What the workflow writes; an app that sends a whole record back must not undo it. */
const ownedByServer = ['bpmStatus', 'checkStatus', 'processInstanceId', 'createBy', 'createTime']
const ofProcess = ['id', 'bpmStatus', 'checkStatus', 'processInstanceId', 'bpmEndTime']

export interface KeptTable {
  /** Oldest first. */
  rows: Row[]
  count: number
}

export class Table {
  /** Where its rows belong to other records: their fields for the ids of those. */
  readonly owners: string[] = []
  readonly #rows = new Map<string, Row>()
  #newestFirst?: Row[]
  #hidden = new Set<string>()
  #made = false
  #count = 0
  #numbers = 0

  constructor(
    readonly path: string,
    readonly declared: Declared,
    readonly db: Db,
    kept?: KeptTable,
  ) {
    if (!kept) return
    this.#made = true
    this.#count = kept.count
    for (const row of kept.rows) this.#put(row)
  }

  /** Those that aren't among `first` go behind them. */
  keep(first: Set<string>): KeptTable {
    const rows = [...this.rows.filter(row => first.has(row.id)), ...this.rows.filter(row => !first.has(row.id))]
    return { rows: rows.reverse(), count: this.#count }
  }

  /** Newest first, as every list shows them. */
  get rows(): readonly Row[] {
    this.#make()
    return (this.#newestFirst ??= [...this.#rows.values()].filter(row => !this.#hidden.has(row.id)).reverse())
  }

  /** Keeps these records out of `rows`, in place of those hidden before. */
  hide(ids: Set<string>) {
    this.#hidden = ids
    this.#newestFirst = undefined
  }

  get(id: unknown): Row | undefined {
    this.#make()
    return this.#rows.get(String(id))
  }

  add(fields: Fields): Row {
    this.#make()
    const id = fields.id ? String(fields.id) : this.#newId()
    return this.#put({ ...this.#splitChildren(id, fields), id })
  }

  /** Merges; a child list that is absent leaves the stored rows alone. */
  edit(id: string, fields: Fields): Row | undefined {
    const row = this.get(id)
    if (!row) return
    const kept = Object.fromEntries(ownedByServer.filter(field => field in row).map(field => [field, row[field]]))
    return this.#put({ ...row, ...this.#splitChildren(id, fields), ...kept, id })
  }

  /**
   * Takes a bill into this register, as a new record or in place of the one with that id. Its lists go into the
   * children of the same name; those without one stay behind, as does what belongs to its process.
   */
  enter(bill: Fields, id?: string): Row {
    const belongs = ([field, value]: [string, unknown]) =>
      Array.isArray(value) ? field in (this.declared.children ?? {}) : !ofProcess.includes(field)
    const fields = Object.fromEntries(Object.entries(bill).filter(belongs))
    return (id && this.edit(id, fields)) || this.add(fields)
  }

  /** A copy of a record with its lists, and theirs. */
  whole(row: Row): Row {
    const lists = this.#children().map(({ field, table, key }) => [
      field,
      table.rows.filter(child => child[key] === row.id).map(child => table.whole(child)),
    ])
    return { ...row, ...Object.fromEntries(lists) }
  }

  /** In the table's order, not in that of the ids. */
  some(ids = '', field = 'id') {
    const wanted = ids.split(',')
    return this.rows.filter(row => wanted.includes(row[field]))
  }

  remove(id: string) {
    this.#make()
    for (const { table, key } of this.#children())
      for (const child of table.rows) if (child[key] === id) table.remove(child.id)
    this.#newestFirst = undefined
    this.db.forget(id)
    return this.#rows.delete(id)
  }

  #children() {
    return Object.entries(this.declared.children ?? {}).map(([field, { table, key, inherits = [] }]) => ({
      field,
      key,
      inherits,
      table: this.db.table(table),
    }))
  }

  #splitChildren(id: string, body: Fields): Fields {
    const fields = { ...body }
    for (const { field, table, key, inherits } of this.#children()) {
      const sent: Row | Row[] | null | undefined = fields[field]
      delete fields[field]
      if (!sent) continue
      const parent: Fields = { ...this.#rows.get(id), ...body }
      const inherited = Object.fromEntries(inherits.map(name => [name, parent[name]]))
      const stored = this.#rows.has(id) ? table.rows.filter(row => row[key] === id).map(row => row.id) : []
      for (const old of stored) table.remove(old)
      // A row that is new here gets an id here, whatever number the phone or another record gave it.
      for (const row of [sent].flat().reverse())
        table.add({ ...row, ...inherited, id: stored.includes(row.id) ? row.id : undefined, [key]: id })
    }
    return fields
  }

  nextNumber(prefix = this.declared.number ?? 'DJ') {
    this.#make()
    this.#numbers++
    return `${prefix}${dayjs().format('YYYYMMDD')}${String(this.#numbers).padStart(4, '0')}`
  }

  find(query: Record<string, string | undefined>): readonly Row[] {
    const all = this.rows
    if (this.owners.some(owner => query[owner] === '')) return []
    const filters = Object.entries(query)
      .filter((filter): filter is [string, string] => !paging.has(filter[0]) && !!filter[1])
      .map(([field, wanted]) => [this.declared.renamed?.[field] ?? field.replace(/_MultiString$/, ''), wanted] as const)
      // Some filters steer the server rather than name a field.
      .filter(([field]) => this.declared.through?.[field] || all.some(row => field in row))
      .map(([field, wanted]) => {
        const byRows = this.#withRowsFor(field, wanted)
        return (row: Row) => this.#fits(row[field], field, wanted) || byRows.includes(row.id)
      })
    const found = all.filter(row => filters.every(passes => passes(row)))
    return sort(found, query.column, query.order)
  }

  /** The ids of the records that pass a filter through one of their rows. */
  #withRowsFor(filter: string, wanted: string): string[] {
    return (this.declared.through?.[filter] ?? []).flatMap(path => {
      const [list, field] = path.split('.')
      const { table, key } = this.declared.children![list]
      const rows = this.db.table(table).rows.filter(row => row[field] === wanted)
      return rows.map(row => row[key])
    })
  }

  page(query: Record<string, string>): Page {
    return paged(this.find(query), query)
  }

  #fits(value: unknown, field: string, wanted: string) {
    const text = String(value ?? '')
    if (/^\*.*\*$/s.test(wanted)) return text.includes(wanted.slice(1, -1))
    if (wanted.startsWith('!')) return text !== wanted.slice(1)
    if (this.declared.search?.includes(field)) return text.includes(wanted)
    return text === wanted || wanted.split(',').includes(text)
  }

  #put(fields: Fields & { id: string }): Row {
    const row: Row = { createTime: dayjs().format('YYYY-MM-DD HH:mm:ss'), ...fields }
    this.#rows.set(row.id, row)
    this.#newestFirst = undefined
    this.db.remember(this, row)
    return row
  }

  /** Nineteen digits like the real ones, and unlike any amount or code. */
  #newId() {
    this.#count++
    return `1${String(hash(this.path)).padStart(10, '0').slice(-9)}${String(this.#count).padStart(9, '0')}`
  }

  #make() {
    if (this.#made) return
    this.#made = true
    const rows = this.declared.rows?.(new Samples(this.db, hash(this.path))) ?? []
    for (const row of [...rows].reverse()) this.add(row)
  }
}
