/*
 * Builds the pay contract form for the `PayChange` kind of bill.
 */
import { payForm } from '@/bills/contract/pay/form'
import { PayChange } from '@/bills/contract/pay/pay'

export default payForm(PayChange)
