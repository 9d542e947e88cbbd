/*
 * Displays a framework contract with the shared contract lists, except planList, which is
 * overridden with undefined after the spread.
 */
import { listsWithShares } from '@/bills/contract/contract'
import { detailSections } from '@/bills/contract/framework/detailSections'
import { framework } from '@/bills/contract/framework/framework'
import { billDetail } from '@/frames/detail'

export default billDetail(
  { ...framework, lists: { ...listsWithShares, planList: undefined } },
  { leaveTo: 'tab', sections: detailSections },
)
