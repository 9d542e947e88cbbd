import { big, money, plus, type Amount } from '@/utils/money'

/** What the server knows of earlier payments. */
export interface Paid {
  onProject: Amount
  /** What the project's construction comes to. */
  projectBase: Amount
  onContract: Amount
}

/** Per cent with two decimals; nothing where there is no whole. */
export const rate = (part: Amount, whole: Amount) =>
  big(whole).eq(0) ? undefined : big(part).div(big(whole)).round(4).times(100).toFixed(2)

/** The totals and ratios with this payment. A project whose construction total is unknown goes by the contract. */
export function paymentFigures(paid: Paid, adjusted: Amount, payment: Amount) {
  const onProject = plus(paid.onProject, payment)
  const onContract = plus(paid.onContract, payment)
  return {
    projectPaidTotalAmount: money(onProject),
    projectPaidRate: rate(onProject, paid.projectBase) ?? rate(onProject, adjusted),
    paidTotalAmount: money(onContract),
    paidTotalRate: rate(onContract, adjusted),
    currentPaymentRate: rate(payment, adjusted),
  }
}
