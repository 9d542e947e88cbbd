import type { Row } from './area'
import type { Areas } from './areas'
import type { Db } from './db'
import type { Table } from './table'

/**
 * Makes records what the server answers: a `_dictText` companion for every field that holds a dictionary's codes or
 * names other records by their ids, some codes as numbers, and null for the lists that are read apart.
 */
export class Companions {
  constructor(
    readonly db: Db,
    readonly areas: Areas,
  ) {}

  addTo<T>(value: T): T {
    if (Array.isArray(value)) return value.map(item => this.addTo(item)) as T
    if (!isRecord(value)) return value
    const table = this.db.tableOf(value.id)
    const derived = table?.declared.derive?.(value as unknown as Row, this.db)
    const record: Record<string, unknown> = table
      ? this.#asAnswered({ ...(value as unknown as Row), ...derived }, table)
      : { ...value }
    for (const [field, content] of Object.entries(record)) {
      if (content !== null && typeof content === 'object') record[field] = this.addTo(content)
      else if (field !== 'id' && !field.endsWith('_dictText')) {
        const text = this.#textOf(field, content, table)
        if (text !== undefined) record[`${field}_dictText`] = text
        // One that an app has sent along is no column of the real table.
        else if (content === '' || content === null) delete record[`${field}_dictText`]
      }
    }
    // The texts that a table works out for itself win.
    for (const [field, text] of Object.entries(derived ?? {})) if (field.endsWith('_dictText')) record[field] = text
    return record as T
  }

  #asAnswered(row: Row, table: Table): Record<string, unknown> {
    const { children = {}, numeric = [] } = table.declared
    const record: Row = { ...row }
    for (const [field, { table: path, key, within }] of Object.entries(children)) {
      const rows = within ? this.db.table(path).rows.filter(child => child[key] === row.id) : []
      record[field] ??= rows.length ? (within === 'one' ? rows[0] : rows) : null
    }
    for (const field of numeric) if (/^-?\d{1,9}(\.\d+)?$/.test(record[field])) record[field] = Number(record[field])
    return record
  }

  #textOf(field: string, content: unknown, table?: Table): string | undefined {
    const value = String(content ?? '')
    if (!value) return
    const dictionary = this.areas.dictionaries[table?.declared.coded?.[field] ?? this.areas.coded[field]]
    const texts = value
      .split(',')
      .map(code => (dictionary ? dictionary.find(item => item.value === code)?.text : this.db.titleOf(code)))
    return texts.every(text => text !== undefined) ? texts.join(',') : undefined
  }
}

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null
