import { coded, type Value } from '@/frames/detail'
import type { Code } from '@/utils/codes'

/** The server's text beside an entry. The dictionary, which may be the whole staff, is read only when it is missing. */
export function nameIn<M extends object>(record: M, name: keyof M & string, dictName: string): Value {
  const entries = record as Record<string, Code | null | undefined>
  const value = entries[name] ?? ''
  return value === '' ? '' : entries[`${name}_dictText`] || coded(value, dictName)
}
