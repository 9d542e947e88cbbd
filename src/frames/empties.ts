import { toRaw } from 'vue'

type Entries = Record<string, unknown>

/** The lists and records that stand in for missing ones: how each looked at first, and what had come instead. */
const standIns = new WeakMap<object, { empty: string; came: unknown }>()

const isObject = (value: unknown): value is Entries => typeof value === 'object' && value !== null

/** A new bill's first values are not what a stored one says. */
function emptied(initial: unknown): unknown {
  if (Array.isArray(initial)) return []
  if (!isObject(initial)) return initial === undefined || initial === null ? initial : ''
  return Object.fromEntries(Object.entries(initial).map(([name, value]) => [name, emptied(value)]))
}

/** Gives a stored bill an empty list or nested record wherever a new one has one and the server has sent none. */
export function fillEmpties(bill: object, fresh: object) {
  const entries = bill as Entries
  for (const [name, initial] of Object.entries(fresh)) {
    if (!isObject(initial)) continue
    const came = entries[name]
    if (!isObject(came)) {
      const standIn = emptied(initial) as object
      standIns.set(standIn, { empty: JSON.stringify(standIn), came })
      entries[name] = standIn
    } else if (!Array.isArray(initial)) fillEmpties(came, initial)
  }
}

/**
 * A body as it travels: a stand-in that nobody has touched goes back as what had come. Once it has travelled filled it is
 * the server's own, and emptied it travels empty.
 */
export const asItCame = (body: object): object =>
  JSON.parse(
    JSON.stringify(body, (_name, value: unknown) => {
      const standIn = isObject(value) && standIns.get(toRaw(value))
      if (!standIn) return value
      if (standIn.empty === JSON.stringify(value)) return standIn.came
      standIns.delete(toRaw(value))
      return value
    }),
  )
