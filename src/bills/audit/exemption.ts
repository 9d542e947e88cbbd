import dayjs from 'dayjs'
import { clientRowId } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import type { Dictionaries } from './dictionaries'
import type { Disclaimer } from './disclaimer'

/** The values of `exemption_type`: who is exempted. */
export const TEAM = 1
export const UNDERTAKER = 2
export const PROJECT_HEADS = 3

/** Spares one party the assessment of one payment node, for up to three months. */
export class Exemption {
  id: string | number = clientRowId()
  /** The payment node's id. */
  paymentName = ''
  amountReceivable: Amount = ''
  exemptionType: Code = ''
  exemptionManagementTeam: string | null = null
  exemptionUndertaker: string | null = null
  exemptionProjectHead: string | null = null
  exemptionDateBegin = ''
  exemptionDateEnd = ''
  exemptionPenaltyAmount: Amount = ''
}

/** The three parties as the row's type leaves them: the team and the undertaker are the project's own. */
export const partiesOf = ({ exemptionType: type, exemptionProjectHead }: Exemption, bill: Disclaimer) => ({
  exemptionManagementTeam: is(type, TEAM) ? bill.managementTeam : null,
  exemptionUndertaker: is(type, UNDERTAKER) ? bill.undertaker : null,
  exemptionProjectHead: is(type, PROJECT_HEADS) ? exemptionProjectHead : null,
})

export function exemptedParty(row: Exemption, { text }: Dictionaries) {
  if (is(row.exemptionType, TEAM)) return text('teamId', row.exemptionManagementTeam)
  if (is(row.exemptionType, UNDERTAKER)) return text('empId', row.exemptionUndertaker)
  return is(row.exemptionType, PROJECT_HEADS) ? text('empId', row.exemptionProjectHead) : ''
}

export const monthsOf = ({ exemptionDateBegin: first, exemptionDateEnd: last }: Exemption, between: string) =>
  first || last ? [first, last].join(between) : ''

/** The months in which an exemption may end. */
export const endBounds = (first: string | null) =>
  first ? { min: first, max: dayjs(first).add(2, 'month').format('YYYY-MM') } : {}
