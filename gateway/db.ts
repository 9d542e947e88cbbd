import type { Row, Table as Declared } from './area'
import { Table, type KeptTable } from './table'

/** Tests invent bills under this path: any table there exists, with the usual verbs. */
export const inventions = '/api/erp/tests/'

export class Db {
  readonly #tables = new Map<string, Table>()
  readonly #byId = new Map<string, { table: Table; row: Row }>()

  constructor(declared: Record<string, Declared>, kept: Record<string, KeptTable> = {}) {
    const all = Object.entries(declared)
    for (const [path, one] of all) if (!one.sameAs) this.#tables.set(path, new Table(path, one, this, kept[path]))
    for (const [path, { sameAs }] of all) if (sameAs) this.#tables.set(path, this.table(sameAs))
    for (const [, { children = {} }] of all)
      for (const { table, key } of Object.values(children)) this.table(table).owners.push(key)
  }

  /** By its path, or by the path's last piece where that names one table. */
  table(path: string): Table {
    if (!this.#tables.has(path))
      this.#tables.set(path, path.startsWith(inventions) ? new Table(path, {}, this) : this.#endingIn(path))
    return this.#tables.get(path)!
  }

  #endingIn(name: string) {
    const named = new Set([...this.#tables].filter(([path]) => path.endsWith(`/${name}`)).map(([, table]) => table))
    if (named.size === 1) return [...named][0]
    throw new Error(named.size ? `Several tables are called "${name}".` : `No area declares the table "${name}".`)
  }

  /** As table dictionaries name it: "erp_omc_team_manager". */
  called(name: string): Table | undefined {
    return [...this.#tables.values()].find(
      table => (table.declared.name ?? snake(table.path.split('/').pop()!)) === name,
    )
  }

  /** All records as plain data, from which another database can start. */
  keep(first: Set<string>): Record<string, KeptTable> {
    return Object.fromEntries(this.tables().map(table => [table.path, table.keep(first)]))
  }

  tables() {
    return [...new Set(this.#tables.values())]
  }

  /** Ids are unique over all tables, so a record needs no table to be found. */
  record(id: unknown): Row | undefined {
    return this.#byId.get(String(id))?.row
  }

  tableOf(id: unknown): Table | undefined {
    return this.#byId.get(String(id))?.table
  }

  has(id: unknown) {
    return this.#byId.has(String(id))
  }

  titleOf(id: unknown): string | undefined {
    const found = this.#byId.get(String(id))
    const field = found?.table.declared.title
    return field && found.row[field] != null ? String(found.row[field]) : undefined
  }

  remember(table: Table, row: Row) {
    this.#byId.set(row.id, { table, row })
    if (table.declared.alias) this.#byId.set(row[table.declared.alias], { table, row })
  }

  forget(id: string) {
    this.#byId.delete(id)
  }
}

export const snake = (name: string) => name.replace(/[A-Z]/g, letter => `_${letter.toLowerCase()}`)
export const camel = (name: string) => name.trim().replace(/_(\w)/g, (_, letter: string) => letter.toUpperCase())
