import type { Bill, Row } from './area'

/** Whether a record is a bill of this kind. */
export const isOf = (bill: Bill, row: Row) =>
  Object.entries(bill.fits ?? {}).every(([field, value]) => String(row[field]) === value)
