/*
 * Builds the framework contract form for the `FrameworkApplication` kind of bill.
 */
import { frameworkForm } from '@/bills/contract/framework/form'
import { FrameworkApplication } from '@/bills/contract/framework/framework'

export default frameworkForm(FrameworkApplication)
