import { named, type Value } from '@/frames/detail'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import { customersPopup } from '@/qx-components/pickers/customers'
import { depositBills, loanBills, paymentSlips } from '@/qx-components/pickers/financeBills'
import { is, type Code } from '@/utils/codes'
import { readEmployee } from './account'

/** The number of the loan ("1"), payment slip ("2") or deposit bill ("3") that a claim is set against. */
export function offsetBillNumber(relBillType: Code | null | undefined, id: string | null | undefined): Value {
  if (is(relBillType, 1)) return named(loanBills, id)
  if (is(relBillType, 2)) return named(paymentSlips, id)
  return is(relBillType, 3) ? named(depositBills, id) : ''
}

/** Whom an expense claim pays: an employee by name, a counterparty by the name of its account. */
export function payeeName({ transferType, accountName: id }: { transferType: Code; accountName: string }): Value {
  if (is(transferType, 2)) return named(customersPopup, id, { isFinance: true })
  return (
    id &&
    lookedUp(
      `employee ${id}`,
      () => readEmployee(id),
      file => file?.name ?? '',
    )
  )
}
