import { getChildrenListClass, getChildrenListEntrust, getChildrenListPlan, getChildrenListTrustee } from '@/api'
import type { Contract } from '@/bills/contract/contract'
import { flaggedParties, paymentLines, shareLines } from '@/bills/contract/lines'
import type { TaskShare } from '@/bills/contract/rows'
import { isSealed } from '@/bills/contract/terms'
import type { Shown } from '@/frames/bill'
import { attachments, cards } from '@/frames/detail'
import { is } from '@/utils/codes'

export type ViewedContract = Contract & { classList: TaskShare[] }

/** An archived contract's rows are asked for at the bills' addresses too. */
export const contractLists = {
  trusteeList: (mainId: string) => getChildrenListTrustee({ mainId }),
  entrustList: (mainId: string) => getChildrenListEntrust({ mainId }),
  planList: (mainId: string) => getChildrenListPlan({ mainId }),
  classList: (mainId: string) => getChildrenListClass({ mainId }),
}

export const rowSections = (contract: Shown<ViewedContract>) => [
  ...flaggedParties(contract),
  is(contract.htlx, 1) && cards('任务信息', () => contract.classList, shareLines()),
  cards('收付款计划', () => contract.planList, paymentLines),
]

export const fileSections = (contract: Contract) => [
  !isSealed(contract) && attachments(contract.masterCopy, '合同原件'),
  attachments(contract.xgfj, '相关附件'),
]
