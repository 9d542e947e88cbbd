/*
 * Builds the tender form, whose query decides the type of a new bill and whether the page is
 * titled as a change.
 */
import { checkProjectTenderStatus } from '@/api'
import { noReceiptContract, yearAsText } from '@/bills/tender/bid'
import { isChange, tender } from '@/bills/tender/tender'
import { tenderSections } from '@/bills/tender/tenderSections'
import { billForm } from '@/frames/form'
import { usePage } from '@/platform'
import { money } from '@/utils/money'

export default billForm(tender, {
  prepare(bill, { query }) {
    // The query sets the type only for a bill without an id; a stored one keeps its own.
    if (!bill.id && query.applyType) bill.applyType = query.applyType
    yearAsText(bill)
    // Testing the text lets 0 be formatted, while null, undefined and '' are left alone.
    if (String(bill.controlPrice ?? '')) bill.controlPrice = money(bill.controlPrice)
  },
  setup(_bill, { query }) {
    if (isChange(query)) usePage().title.value = '投标变更'
    return {}
  },
  sections: tenderSections,
  async afterSave({ prepareProjectId, applyType }) {
    const { success, message } = await checkProjectTenderStatus({ id: prepareProjectId, type: applyType })
    // The contract is looked into only after the status check succeeds; otherwise the service's
    // message is the answer.
    return success ? noReceiptContract({ xmmc: prepareProjectId, htlx: 1 }) : message
  },
})
