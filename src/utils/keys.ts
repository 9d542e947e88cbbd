/** The keys of an entry that holds several, joined by ",". */
export const keysOf = (value: unknown) =>
  String(value ?? '')
    .split(',')
    .filter(Boolean)

/** Keys or names joined by ",", as many fields keep and show them: the last one first. */
export const lastFirst = (parts: readonly unknown[]) => [...parts].reverse().join(',')
