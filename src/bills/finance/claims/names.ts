import { unlessRefused } from '@/api/request'
import { named, type Value } from '@/frames/detail'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import { customersPopup, depositBills, loanBills, paymentSlips } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { readEmployee } from './account'

/** The number of the loan ("1"), payment slip ("2") or deposit bill ("3") that a claim is set against. */
export function offsetBillNumber(relBillType: Code | null | undefined, id: string | null | undefined): Value {
  if (is(relBillType, 1)) return named(loanBills, id)
  if (is(relBillType, 2)) return named(paymentSlips, id)
  return is(relBillType, 3) ? named(depositBills, id) : ''
}

/** A name from another register. Where that is refused, the server's own `text` stands, if there is one. */
export const nameOr = (text: string | null | undefined, question: string, read: () => Promise<string | undefined>) =>
  lookedUp(question, text ? () => unlessRefused(read()) : read, name => name ?? text ?? '')

interface Payee {
  transferType: Code
  accountName: string
  accountName_dictText?: string
}

/** Whom an expense claim pays: an employee by name, a counterparty by the name of its account. */
export function payeeName({ transferType, accountName: id, accountName_dictText: text }: Payee): Value {
  if (is(transferType, 2)) return named(customersPopup, id, { isFinance: true })
  return id && nameOr(text, `employee ${id}`, async () => (await readEmployee(id))?.name)
}
