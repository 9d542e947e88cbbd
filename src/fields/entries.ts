import { toRaw } from 'vue'

/** The entries that a field can hold: texts and numbers, no lists or records. */
export type Entry<M> = { [K in keyof M]-?: NonNullable<M[K]> extends string | number ? K : never }[keyof M] & string

type Entries = Record<string, unknown>

const textOf = (name: string) => `${name}_dictText`

/** A test of one entry of one record. */
export type EntryTest = (record: object, name: string) => boolean

let written: [record: object, name: string][] | undefined

/** Runs `write`, and tells which entries `assign` and `take` have written in it, changed or not. */
export function writtenBy(write: () => void): EntryTest {
  const own: typeof written = (written = [])
  try {
    write()
  } finally {
    written = undefined
  }
  return (record, name) => own.some(entry => entry[0] === toRaw(record) && entry[1] === name)
}

/**
 * Writes entries of a record, checked by their names and types. The server's text beside an old code or id goes:
 * `assign(bill, { companyId: '' })`.
 */
export function assign<M extends object>(record: M, values: Partial<M>) {
  const entries = record as Entries
  for (const [name, value] of Object.entries(values)) {
    if (entries[name] !== value && !(textOf(name) in values)) delete entries[textOf(name)]
    entries[name] = value
    written?.push([toRaw(record), name])
  }
}

/**
 * Copies entries from another record, each with the text beside it; what is absent there is emptied.
 * `take(bill, project, ['signUnit'], { oldTeamId: 'teamName' })` fills `bill.oldTeamId` from `project.teamName`.
 */
export function take<M extends object, From extends object>(
  record: M,
  from: From | null | undefined,
  names: readonly (keyof NoInfer<M> & keyof NoInfer<From> & string)[],
  renamed: { [Name in keyof NoInfer<M>]?: keyof NoInfer<From> & string } = {},
) {
  const entries = record as Entries
  const source = (from ?? {}) as Entries
  const pairs = [...names.map(name => [name, name]), ...Object.entries(renamed)] as [string, string][]
  for (const [name, there] of pairs) {
    entries[name] = source[there] ?? ''
    written?.push([toRaw(record), name])
    const text = source[textOf(there)]
    if (text === undefined || text === null) delete entries[textOf(name)]
    else entries[textOf(name)] = text
  }
}
