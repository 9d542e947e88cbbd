import { readJson } from '@/platform'

/** A record as it stands in an address: the page stack decodes it once, the page that reads it once more. */
export const toParameter = (record: unknown) => encodeURIComponent(JSON.stringify(record).replaceAll('%', '%25'))

/** A record as it goes over a page's channel, where nothing but the receiver decodes it. */
export const toMessage = (record: unknown) => encodeURIComponent(JSON.stringify(record))

/** Reads either; undefined when there is none to read. */
export function fromText<T>(text: string | undefined): T | undefined {
  if (!text) return
  try {
    return readJson<T>(decodeURIComponent(text))
  } catch {
    console.warn('Not a record:', text)
  }
}
