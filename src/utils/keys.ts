/** The keys of an entry that holds several, joined by ",". */
export const keysOf = (value: unknown) =>
  String(value ?? '')
    .split(',')
    .filter(Boolean)
