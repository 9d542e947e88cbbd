import { getChildrenListClass, getChildrenListEntrust, getChildrenListPlan, getChildrenListTrustee } from '@/api'
import type { Contract } from '@/bills/contract/contract'
import { otherSideLines, ownSideLines, paymentLines, shareLines } from '@/bills/contract/lines'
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

const client = { title: '委托方信息', tab: '委托方(合同甲方)信息', flag: 'isFk' } as const
const contractor = { title: '受托方信息', tab: '受托方(合同乙方)信息', flag: 'isSk' } as const

/** The part that the other side plays, and ours. A framework contract gives both the same title. */
export function partiesOf({ htlx }: Pick<Contract, 'htlx'>) {
  if (is(htlx, 1)) return { other: client, own: contractor }
  return { other: contractor, own: is(htlx, 2) ? client : { ...client, title: contractor.title } }
}

export function rowSections(contract: Shown<ViewedContract>) {
  const { other, own } = partiesOf(contract)
  return [
    cards(other.title, () => contract.entrustList, otherSideLines(other), { tab: other.tab }),
    cards(own.title, () => contract.trusteeList, ownSideLines(own), { tab: own.tab }),
    is(contract.htlx, 1) && cards('任务信息', () => contract.classList, shareLines()),
    cards('收付款计划', () => contract.planList, paymentLines),
  ]
}

export const fileSections = (contract: Contract) => [
  !isSealed(contract) && attachments(contract.masterCopy, '合同原件'),
  attachments(contract.xgfj, '相关附件'),
]
