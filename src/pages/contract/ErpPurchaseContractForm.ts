/*
 * Joins the parts of the purchase contract form: `tidyStored` prepares the bill, `useApplying`
 * sets up what the form needs, and the check judges it.
 */
import { checkPurchaseContract, purchaseContract, tidyStored } from '@/bills/contract/purchaseContract/purchaseContract'
import { purchaseContractSections } from '@/bills/contract/purchaseContract/sections'
import { useApplying } from '@/bills/contract/purchaseContract/useApplying'
import { billForm } from '@/frames/form'

export default billForm(purchaseContract, {
  prepare: tidyStored,
  setup: useApplying,
  sections: purchaseContractSections,
  check: checkPurchaseContract,
})
