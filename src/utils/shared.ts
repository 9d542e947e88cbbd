const underWay = new Map<string, Promise<unknown>>()

/** One answer for everybody who asks for the same thing while it is under way. For reads that change nothing. */
export function shared<T>(key: string, load: () => Promise<T>): Promise<T> {
  const known = underWay.get(key) as Promise<T> | undefined
  if (known) return known
  const answer = load().finally(() => underWay.delete(key))
  underWay.set(key, answer)
  return answer
}
