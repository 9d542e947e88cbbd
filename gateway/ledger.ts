import type { Fields, Row } from './area'

/** In whole cents, so that no sum ends in …99999. */
export const total = (rows: readonly Fields[], field: string) =>
  rows.reduce((cents, row) => cents + Math.round(Number(row[field] ?? 0) * 100), 0) / 100

/** Adds to one of a record's running amounts. */
export function credit(record: Row | undefined, field: string, amount: unknown) {
  if (record) record[field] = total([record, { [field]: amount }], field)
}
