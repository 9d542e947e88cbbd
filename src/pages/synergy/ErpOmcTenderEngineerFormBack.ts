/*
 * Calls tenderNode with a prompt for tenderPerson and false for the rest.
 */
import { tenderNode } from '@/bills/tender/tenderNode'

export default tenderNode({
  entriesEndDate: false,
  tenderEndDate: false,
  controlPrice: false,
  entryFee: false,
  tenderBond: false,
  tenderPerson: '请选择投标编制人',
})
