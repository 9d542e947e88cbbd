import type { Row } from './area'
import type { Areas } from './areas'
import type { Db } from './db'

type Table = { declared: { coded?: Record<string, string>; derive?: (row: Row, db: Db) => Partial<Row> } }

/** Adds a `_dictText` companion to every field that holds a dictionary's codes or names other records by their ids. */
export class Companions {
  constructor(
    readonly db: Db,
    readonly areas: Areas,
  ) {}

  addTo<T>(value: T): T {
    if (Array.isArray(value)) return value.map(item => this.addTo(item)) as T
    if (!isRecord(value)) return value
    const table = this.db.tableOf(value.id)
    const record: Record<string, unknown> = { ...value, ...table?.declared.derive?.(value as unknown as Row, this.db) }
    for (const [field, content] of Object.entries(record)) {
      if (content !== null && typeof content === 'object') record[field] = this.addTo(content)
      else if (field !== 'id' && !field.endsWith('_dictText')) {
        const text = this.#textOf(field, content, table)
        if (text !== undefined) record[`${field}_dictText`] = text
      }
    }
    return record as T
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
