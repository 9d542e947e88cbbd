/** Whether two rows name the same thing. Two that name nothing do. */
export const hasTwice = <Row>(rows: readonly Row[], name: keyof Row) =>
  new Set(rows.map(row => String(row[name] ?? ''))).size < rows.length
