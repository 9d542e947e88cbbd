type Properties = { options: object; [name: string]: unknown }

const drawn = new WeakMap<object, Map<string, Properties>>()

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

function same(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true
  if (!isPlain(a) || !isPlain(b)) return false
  const names = Object.keys(a)
  return names.length === Object.keys(b).length && names.every(name => name in b && same(a[name], b[name]))
}

/** What is told of the user's act: a later function can take an earlier one's place unseen. */
const isToldLater = ([name, value]: [string, unknown]) =>
  typeof value === 'function' && /^(on|accept|brings)/.test(name)
const described = ({ options, ...rest }: Properties) => ({
  ...rest,
  options: Object.fromEntries(Object.entries(options).map(entry => (isToldLater(entry) ? [entry[0], true] : entry))),
})

/**
 * A form's sections are described anew with every letter that they depend on. A field whose description says the
 * same as before gets its old properties, and is not drawn again.
 */
export function unchanged<P extends Properties>(record: object, key: string, properties: P): P {
  const known = drawn.get(record) ?? new Map<string, Properties>()
  drawn.set(record, known)
  const before = known.get(key) as P | undefined
  if (!before || !same(described(before), described(properties))) {
    known.set(key, properties)
    return properties
  }
  Object.assign(before.options, properties.options)
  return before
}
