import { toRaw } from 'vue'
import { assign } from '@/fields'

const aside = new WeakMap<object, Map<string, unknown>>()

/** A file that the user's answer doesn't ask for isn't sent, and is there again once the answer does. */
export function keepFile<Name extends string>(
  bill: { [File in Name]?: string | null },
  name: Name,
  isAsked: boolean,
  nothing: '' | null = null,
) {
  const record = toRaw(bill)
  const files = aside.get(record) ?? new Map<string, unknown>()
  aside.set(record, files)
  const write = (file: unknown) => assign<object>(bill, { [name]: file })
  if (!isAsked) {
    if (bill[name]) files.set(name, bill[name])
    write(nothing)
  } else if (files.has(name)) {
    write(files.get(name))
    files.delete(name)
  }
}

/** Another contract has files of its own. */
export const forgetFiles = (bill: object) => aside.delete(toRaw(bill))
