import { system } from '@/platform'
import { convertCurrency, money, type Amount } from '@/utils/money'

export const isNumeric = (amount: Amount) => /^[-+]?(\d+\.?\d*|\.\d+)$/.test(String(amount ?? '').trim())

/** What is no number stays as it was typed, for its field to object to. */
export const twoDecimals = (amount: Amount) => (isNumeric(amount) ? money(Number(amount)) : (amount ?? ''))

export const notBelowZero = (amount: Amount) => twoDecimals(Number(amount) < 0 ? 0 : amount)

export const capitalsOf = (amount: Amount) => (isNumeric(amount) ? convertCurrency(Number(amount)) : '')

/** The decimal keyboard of iOS has no minus. */
export const signedKeyboard = () => (system.platform === 'ios' ? 'text' : 'decimal')
