/*
 * Builds the framework contract form for the `FrameworkChange` kind of bill.
 */
import { frameworkForm } from '@/bills/contract/framework/form'
import { FrameworkChange } from '@/bills/contract/framework/framework'

export default frameworkForm(FrameworkChange)
