import { MOST } from '@/bills/shared/amounts'
import { typedNumber } from '@/qx-components/number/numbers'
import { is, type Code } from '@/utils/codes'
import { big, minus, money, sum, type Amount } from '@/utils/money'

/** What stays of a rate or a share while it is typed. */
export function typedPercent(text: string) {
  const typed = typedNumber(text)
  if (Number(typed) < 0) return '0'
  return Number(typed) > MOST ? String(MOST) : typed
}

/** The typed rate once its field is left. Invoice type "0" takes any rate as it is typed. */
export function cleanRate(typed: string, invoiceCategory?: Code) {
  const rate = typed.replace(/^0+/, '')
  if (rate === '.') return ''
  if (is(invoiceCategory, 0) || typed.startsWith('0.')) return typed
  return Number(rate) >= 100 ? '100' : rate
}

export const isRate = (rate: string) => /^(\d+|(0|[1-9]\d*)\.\d{0,2})$/.test(rate)

/** The tax that a total contains at a rate in percent. */
export const taxIn = (total: Amount, rate: Amount) => big(total).times(big(rate)).div(big(rate).plus(100)).toFixed(2)

export const totalOf = (payments: { paymentAmount: Amount }[]) => money(sum(payments, 'paymentAmount'))

/** The percent that these payments leave; less than nothing where they were stored with more than 100. */
export const freeShare = (payments: { ratioPayment: Amount }[]) =>
  Number(money(minus(100, sum(payments, 'ratioPayment'))))

/** Only shown, never stored: floating point will do. */
export const priceOf = ({ amount, unitPrice }: { amount: Amount; unitPrice: Amount }) =>
  (Number(amount) * Number(unitPrice) || 0).toFixed(2)

interface Listed {
  id: string | number
  materialBillId?: string | null
}

/** The imported rows that the list lacks: by their material's code, or without one by their id. */
export function notYetListed<Row extends Listed>(listed: Listed[], imported: Row[]) {
  const codes = new Set(listed.map(row => row.materialBillId))
  const ids = new Set(listed.map(row => String(row.id)))
  return imported.filter(({ id, materialBillId }) => {
    if (materialBillId ? codes.has(materialBillId) : ids.has(String(id))) return false
    codes.add(materialBillId)
    return true
  })
}
