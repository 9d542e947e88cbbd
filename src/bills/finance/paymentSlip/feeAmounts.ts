import { areThere } from '@/bills/shared/amounts'
import type { ReimbursementBill } from '@/qx-components/pickers'
import { minus, money, plus } from '@/utils/money'
import type { PaymentSlipFeeRow } from './paymentSlip'

type Amounts = Partial<PaymentSlipFeeRow>

/**
 * What follows from a fee row's amounts. Nobody needs to enter a deduction, but the unpaid amount waits for all others: it
 * alone stops a payment above the claim, so an older figure must not stay.
 */
export function followingAmounts(row: Amounts): Amounts {
  const spent = [row.paidAmount, row.deductionAmount, row.currentDeductionAmount ?? 0, row.currentPaidAmount]
  return {
    unpaidAmount: areThere(row.payableAmount, ...spent) ? money(minus(row.payableAmount, ...spent)) : undefined,
    onChargedAmount: 0,
    unChargedAmount: row.currentPaidAmount,
  }
}

/** A row's amounts once it names another expense claim: what was entered for the claim before goes back to 0. */
export function amountsForClaim(row: Amounts, claim: Partial<ReimbursementBill>): Amounts {
  const amounts: Amounts = {
    payableAmount: claim.reimbursementAmount,
    paidAmount: claim.id && money(plus(claim.totalPayAmount, claim.chargedAmount)),
    deductionAmount: claim.id && (claim.deductionAmount ?? 0),
    ...(!!row.currentDeductionAmount && { currentDeductionAmount: '0.00' }),
    ...(!!row.currentPaidAmount && { currentPaidAmount: '0.00' }),
  }
  return { ...amounts, ...followingAmounts({ ...row, ...amounts }) }
}
