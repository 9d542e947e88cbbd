/*
 * Shows a receivable contract, with the layout taken whole from the shared detailSections.
 */
import { detailSections } from '@/bills/contract/receivable/detailSections'
import { receivable } from '@/bills/contract/receivable/receivable'
import { billDetail } from '@/frames/detail'

export default billDetail(receivable, { leaveTo: 'tab', sections: detailSections })
