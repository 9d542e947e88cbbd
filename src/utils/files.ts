import { BASE_URL } from '@/api/request'

/** The address of a stored file. No token goes with it. */
export function imageUrl(path?: string | null): string {
  if (!path || path.includes('http')) return path || ''
  return `${BASE_URL}/api/erpmng/sys/common/static${path.startsWith('/') ? '' : '/'}${path}`
}

/** Base64 of the value's UTF-8 text. */
export function encode(...values: [value: string | number]): string {
  if (values.length !== 1) throw new SyntaxError('exactly one argument required')
  return btoa(Array.from(new TextEncoder().encode(String(values[0])), byte => String.fromCharCode(byte)).join(''))
}
