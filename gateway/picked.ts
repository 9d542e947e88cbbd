/*
 * Copies the fields named between single spaces; absent ones become undefined.
 */
import type { Fields } from './area'

export const picked = (row: Fields, names: string) =>
  Object.fromEntries(names.split(' ').map(name => [name, row[name]]))
