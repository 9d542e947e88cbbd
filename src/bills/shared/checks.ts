import type { Verdict } from '@/fields'

/** Asks the checks in their order, until one objects. */
export function firstObjection<Args extends unknown[]>(checks: readonly ((...args: Args) => Verdict)[], ...args: Args) {
  for (const check of checks) {
    const verdict = check(...args)
    if (verdict) return verdict
  }
}

/** Whether two rows name the same thing. Two that name nothing do. */
export const hasTwice = <Row>(rows: readonly Row[], name: keyof Row) =>
  new Set(rows.map(row => String(row[name] ?? ''))).size < rows.length

/** For fields that want more than blanks and quotation marks: `check: isNotBlank('请输入项目名称!')`. */
export const isNotBlank = (message: string) => (text: string) => !/[^\s"]/.test(text) && message
