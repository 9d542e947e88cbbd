/*
 * Shows a payable contract with the shared pay layout, on a kind made from contractBill with its
 * lists replaced by those that include the shares.
 */
import { contractBill, listsWithShares, type SplitContract } from '@/bills/contract/contract'
import { detailSections } from '@/bills/contract/pay/detailSections'
import { latePayer } from '@/bills/contract/useCrossEntity'
import { billKind } from '@/frames/bill'
import { billDetail } from '@/frames/detail'

export default billDetail(billKind<SplitContract>({ ...contractBill, lists: listsWithShares }), {
  leaveTo: 'tab',
  setup: latePayer,
  sections: detailSections,
})
