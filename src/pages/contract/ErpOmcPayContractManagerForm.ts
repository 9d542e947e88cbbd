/*
 * Builds the pay contract form for the `PayApplication` kind of bill.
 */
import { payForm } from '@/bills/contract/pay/form'
import { PayApplication } from '@/bills/contract/pay/pay'

export default payForm(PayApplication)
