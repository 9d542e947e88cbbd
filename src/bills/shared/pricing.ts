import { is, type Code } from '@/utils/codes'

export type Priced = { pricingMode?: Code | null }

/** What is priced by the unit has estimated amounts, and no payment rows. */
export const isByUnit = (bill: Priced) => is(bill.pricingMode, 'unit')

/** What an amount of such a bill is called. */
export const estimated = (bill: Priced, name: string) => (isByUnit(bill) ? `预计${name}` : name)
