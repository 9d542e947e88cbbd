export type Query = Record<string, string | number | boolean | undefined | null>

/** What stands percent-encoded in an address; a text that is none stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Splits an address into its page and the query it carries, decoded once. */
export function readUrl(url: string, query: Query = {}) {
  const [path = '', ...search] = url.split('?')
  const values: Record<string, string> = {}
  for (const pair of search.join('?').split('&').filter(Boolean)) {
    const [name = '', ...value] = pair.split('=')
    values[decode(name)] = decode(value.join('='))
  }
  for (const [name, value] of Object.entries(query))
    if (value !== undefined && value !== null) values[name] = String(value)
  return { route: path.startsWith('/') ? path : `/${path}`, query: values }
}

/** The address of a page with its query. */
export function writeUrl(route: string, query: Record<string, string>) {
  const text = Object.entries(query).map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
  return text.length ? `${route}?${text.join('&')}` : route
}
