import { BASE_URL } from '@/api/request'

/** The address of a stored file. No token goes with it. */
export function imageUrl(path?: string | null): string {
  if (!path || /https?:\/\//.test(path)) return path || ''
  return `${BASE_URL}/api/erpmng/sys/common/static${path.startsWith('/') ? '' : '/'}${path}`
}

/** Base64 of the value's UTF-8 text. */
export function encode(...values: [value: string | number]): string {
  if (values.length !== 1) throw new SyntaxError('exactly one argument required')
  return btoa(Array.from(new TextEncoder().encode(String(values[0])), byte => String.fromCharCode(byte)).join(''))
}

/** With its dot; nothing for a name without one. */
export const extensionOf = (name: string) => /\.[^.]*$/.exec(name)?.[0] ?? ''

export const MB = 1024 * 1024

export function sizeText(bytes: number): string {
  if (bytes < 1024) return `${bytes}B`
  const power = bytes < MB ? 1 : bytes < 1024 * MB ? 2 : 3
  return `${(bytes / 1024 ** power).toFixed(2)}${['KB', 'MB', 'GB'][power - 1]}`
}
