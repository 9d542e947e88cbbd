import { toRaw } from 'vue'

// What is chosen, and all that is read meanwhile, holds marks in place of values: "m7_bankName". So each entry of a
// bill tells which choice has brought it.

interface Source {
  /** The field whose choice it is; none for what was read. */
  label?: string
  /** Whether the field still holds that choice. */
  stands: () => boolean
  /** By which sources a list was narrowed, or something read. */
  of: number[]
}

type Entries = Record<string, unknown>

const sources: Source[] = []
/** The source of the choice that is being taken. */
let taken: number | undefined
/** The names that a copy of a whole record finds; single entries are there under any name. */
let copied: string[] = []
const answers = new WeakSet<object>()

export function forgetMarks(names: string[]) {
  sources.splice(0, sources.length, { stands: () => true, of: [] })
  taken = undefined
  copied = ['id', ...names]
}

const sourcesIn = (value: unknown) =>
  [...String(JSON.stringify(value)).matchAll(/\bm(\d+)_/g)].map(([, source]) => Number(source))

/** Where a value comes from; 0 stands for nowhere. */
export const sourceOf = (value: unknown) => sourcesIn(String(value))[0] ?? 0

/** A choice from a list that `narrowedBy` has narrowed: it can't outlive what that names. */
export const addChoice = (label: string, narrowedBy: unknown, stands: () => boolean) =>
  sources.push({ label, stands, of: sourcesIn(narrowedBy) }) - 1

/** What is read while `take` runs belongs to the choice. */
export async function whileTaking({ source }: { source: number }, take: () => Promise<unknown> | undefined) {
  taken = source
  try {
    await take()
  } catch (error) {
    // The marks may be too odd for what reads them: an answer's lists are known by names that end in "List".
    throw new Error(`Choosing "${sources[source]!.label}" breaks with made-up answers`, { cause: error })
  } finally {
    taken = undefined
  }
}

const isEntry = (name: string | symbol): name is string =>
  typeof name === 'string' && !/^__v_|^(then|toJSON)$/.test(name) && !(name in Object.prototype)

/** A record with an entry under every name. Its lists have one row. */
export function marked(source: number, known: Entries = {}, isRow = false): Entries {
  const entries = { ...known }
  function enter(name: string) {
    const rows = () => (isRow ? [] : [marked(source, {}, true)])
    entries[name] ??= name.endsWith('List') ? rows() : `m${source}_${name}`
  }
  return new Proxy(entries, {
    get(_, name) {
      if (isEntry(name)) enter(name)
      return Reflect.get(entries, name) as unknown
    },
    ownKeys: () => (isRow ? Reflect.ownKeys(entries) : [...new Set([...copied, ...Reflect.ownKeys(entries)])]),
    getOwnPropertyDescriptor(_, name) {
      if (isEntry(name)) enter(name)
      return Reflect.getOwnPropertyDescriptor(entries, name)
    },
  })
}

/** What the gateway says to any question: a list or a page of one row, that row itself, or a text. */
export function answerTo(question: unknown): object {
  const source = sources.push({ stands: () => true, of: [...sourcesIn(question), taken ?? []].flat() }) - 1
  const [row, text] = [marked(source), `m${source}_answer`]
  const answer: object = new Proxy([row], {
    get(rows, name) {
      if (name === Symbol.toPrimitive || name === 'toString' || name === 'toJSON') return () => text
      if (name === 'records') return answer
      if (name === 'total') return 1
      if (!isEntry(name) || name in rows) return Reflect.get(rows, name) as unknown
      const ofText = (text as unknown as Entries)[name]
      return typeof ofText === 'function' ? (ofText.bind(text) as unknown) : row[name]
    },
  })
  answers.add(answer)
  return answer
}

/** The texts and numbers of a bill by their paths, and the paths of all records that it holds. */
export function entriesOf(bill: object) {
  const values = new Map<string, unknown>()
  const paths = new Map<unknown, string>()
  function visit(value: unknown, path: string) {
    const raw = toRaw(value)
    if (typeof raw !== 'object' || !raw || answers.has(raw)) return values.set(path, raw)
    if (paths.has(raw)) return
    paths.set(raw, path)
    for (const [name, entry] of Object.entries(raw))
      if (!name.endsWith('_dictText')) visit(entry, path ? `${path}.${name}` : name)
  }
  visit(bill, '')
  return { values, paths }
}

/** The field whose former choice has brought a value. */
export function formerIn(value: unknown): string | undefined {
  const former = (source: Source): string | undefined => (source.stands() ? formerAmong(source.of) : source.label)
  const formerAmong = (some: number[]) => some.map(one => former(sources[one]!)).find(Boolean)
  return formerAmong(sourcesIn(String(value)))
}

/** Whether a choice has brought the value, itself or by what was read for it. */
export function isBroughtBy(choice: number, value: unknown): boolean {
  const hangsOn = (some: number[]): boolean => some.some(one => one === choice || hangsOn(sources[one]!.of))
  return hangsOn(sourcesIn(String(value)))
}
