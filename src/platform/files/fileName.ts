import { decode } from '../stack/url'

const LONGEST = 80

/** A file's name to look at, without the signs that turn its end about: with them "fdp.apk" reads "kpa.pdf". */
export const plainName = (name: string) => name.replace(/[\u202a-\u202e\u2066-\u2069]/g, '')

/** A name for the phone's disk: no folders, no way out of the folder it is meant for, nothing a disk refuses. */
export function fileName(name: string): string {
  const last = plainName(name).split(/[\\/]/).filter(Boolean).at(-1) ?? ''
  // eslint-disable-next-line no-control-regex -- they are what must go
  const clean = last.replace(/[\u0000-\u001f\u007f<>:"|?*]/g, '_').replace(/^[.\s]+|[.\s]+$/g, '')
  if (!clean) return 'file'
  const dot = clean.lastIndexOf('.')
  const extension = dot > 0 ? clean.slice(dot).slice(0, 12) : ''
  return clean.slice(0, dot > 0 ? dot : undefined).slice(0, LONGEST - extension.length) + extension
}

/** The same for the file that an address names. */
export const fileNameIn = (address: string) => fileName(decode(new URL(address, globalThis.location?.href).pathname))
