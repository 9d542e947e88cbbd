/*
 * Sorts payments by kind and state, and works out the figures that the checks, the editors and the
 * tax rows rely on. `shareAmongTasks` writes its results into the links it is given, while the
 * others only return theirs.
 */
import { big, minus, money, sum } from '@/utils/money'
import type { Payment, TaxShare } from '../rows'
import { hundredths } from '../shareFigures'

export const isBond = (payment: Payment) => payment.contractPaymentType === 'bail'
export const isRetention = (payment: Payment) => payment.contractPaymentType === 'quality'
export const isProgress = (payment: Payment) => payment.contractPaymentType === 'progress'
export const isGenerated = (payment: Payment) => payment.collectMoneyStatus === '已生成'

/** The bond comes back, and is no part of the contract's amount. */
export const planTotal = (plan: Payment[]) =>
  money(
    sum(
      plan.filter(payment => !isBond(payment)),
      'je',
    ),
  )

/** Below what has been received or invoiced of it a payment can't go. */
export const floorOf = ({ collectMoney, invoicePaidAmount }: Payment) =>
  Math.max(Number(collectMoney) || 0, Number(invoicePaidAmount) || 0)

/**
 * A link stores its money beside its rate, so this has to run again when the payment's amount
 * changes. A payment without links is left alone.
 */
export function shareAmongTasks({ je, planTaskList }: Payment) {
  for (const link of planTaskList ?? []) link.paymentMoney = hundredths(je, link.paymentRate, 100).toNumber()
}

export function taxOf({ amount, taxRate, invoicingAmount }: TaxShare) {
  if (amount === '' && Number(invoicingAmount)) return { taxation: 0, untaxedAmount: 0 }
  // The amount includes the tax, so the divisor is the rate plus 100: at a rate of 13, a 113.00
  // amount holds 13.00 of tax and leaves 100.00.
  const taxation = hundredths(amount, taxRate, big(taxRate).plus(100).toString()).toFixed(2)
  return { taxation, untaxedAmount: money(minus(amount, taxation)) }
}
