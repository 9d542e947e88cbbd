type Properties = { options: object; [name: string]: unknown }

const drawn = new WeakMap<object, Map<string, Properties>>()

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/** What is told of the user's act: a later function can take an earlier one's place unseen. */
const isToldLater = (name: string, value: unknown) => typeof value === 'function' && /^(on|accept|brings)/.test(name)

function same(a: unknown, b: unknown, areOptions = false): boolean {
  if (Object.is(a, b)) return true
  if (!isPlain(a) || !isPlain(b) || Object.keys(a).length !== Object.keys(b).length) return false
  for (const name in a) {
    if (areOptions && isToldLater(name, a[name]) && isToldLater(name, b[name])) continue
    if (!(name in b && same(a[name], b[name], name === 'options'))) return false
  }
  return true
}

/**
 * A form's sections are described anew with every letter that they depend on. A field whose description says the
 * same as before gets its old properties, and is not drawn again.
 */
export function unchanged<P extends Properties>(record: object, key: string, properties: P): P {
  const known = drawn.get(record) ?? new Map<string, Properties>()
  drawn.set(record, known)
  const before = known.get(key) as P | undefined
  if (!before || !same(before, properties)) {
    known.set(key, properties)
    return properties
  }
  Object.assign(before.options, properties.options)
  return before
}
