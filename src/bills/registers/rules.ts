import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'

export const TO_SUBMIT = 0
export const UNDER_AUDIT = 1
export const AUDITED = 2

/** What a stored record lacks altogether is not asked for; one that lacks it all is not complete. */
export function isFilledIn(record: object, required: readonly string[]) {
  const values = Object.entries(record).filter(([name]) => required.includes(name))
  return values.length > 0 && !values.some(([, value]) => isEmpty(value))
}

/** What an auditor can do to a record: in which state, and with which permission. */
export interface AuditAct<Row> {
  text: string
  state: number
  right: string
  /**
   * Answers what to tell the user once it is done: "" without an answer, for then only the list can tell. Nothing when they
   * have thought better of it.
   */
  run: (row: Row) => Promise<string | undefined>
}

export const actsOffered = <Row extends { auditStatus?: Code }>(
  acts: readonly AuditAct<Row>[],
  row: Row,
  may: (right: string) => boolean,
) => acts.filter(({ state, right }) => is(row.auditStatus, state) && may(right))
