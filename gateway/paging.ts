/*
 * Orders and cuts lists by what a query asks, leaving the given rows untouched.
 */
import type { Row } from './area'

/** Parameters that steer a list, and filter nothing. */
export const paging = new Set(['pageNo', 'pageSize', 'column', 'order', 'field', '_t'])

export interface Page {
  records: Row[]
  total: number
  size: number
  current: number
  pages: number
}

export function sort(rows: readonly Row[], column?: string, order?: string): readonly Row[] {
  // A column that no row holds is ignored; if none remains, the rows keep their order.
  const fields = column?.split(',').filter(field => rows.some(row => field in row)) ?? []
  if (!fields.length) return rows
  const sign = order === 'asc' ? 1 : -1
  // Later columns only break ties of earlier ones, and a missing value compares as an empty text.
  return [...rows].sort((a, b) => {
    for (const field of fields) {
      const [left, right] = [a[field] ?? '', b[field] ?? '']
      if (left !== right) return left > right ? sign : -sign
    }
    return 0
  })
}

/** Ten unless another size is asked for; -1 gives all. */
export function paged<T>(rows: readonly T[], query: Record<string, string>) {
  // Of 25 rows, page 3 at size 10 is slice(20, 30): five records, `pages` 3. A size of 0, as when
  // all of an empty list is asked for, gives 0 pages instead of a division by zero.
  const all = Number(query.pageSize) < 0
  const size = all ? rows.length : Number(query.pageSize || 10)
  const current = all ? 1 : Math.max(1, Number(query.pageNo || 1))
  const records = rows.slice((current - 1) * size, current * size)
  return { records, total: rows.length, size, current, pages: size ? Math.ceil(rows.length / size) : 0 }
}
