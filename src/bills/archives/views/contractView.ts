/*
 * Supplies what a contract's view needs beyond its plain lines: the requests for its four lists of
 * rows, the sections that show rows, and the attachments. The view's contract type adds classList,
 * the shares by task, to the bill's own.
 */
import { getChildrenListClass, getChildrenListEntrust, getChildrenListPlan, getChildrenListTrustee } from '@/api'
import type { Contract } from '@/bills/contract/contract'
import { flaggedParties, paymentLines, shareLines } from '@/bills/contract/lines'
import type { TaskShare } from '@/bills/contract/rows'
import { isSealed } from '@/bills/contract/terms'
import type { Shown } from '@/frames/bill'
import { attachments, cards } from '@/frames/detail'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'

export type ViewedContract = Contract & { classList: TaskShare[] }

/** An archived contract's rows are asked for at the bills' addresses too. */
export const contractLists = {
  // Rows are found by the contract's id, sent as mainId, and ALL_ROWS is spread in for the paging.
  trusteeList: (mainId: string) => getChildrenListTrustee({ mainId, ...ALL_ROWS }),
  entrustList: (mainId: string) => getChildrenListEntrust({ mainId, ...ALL_ROWS }),
  planList: (mainId: string) => getChildrenListPlan({ mainId, ...ALL_ROWS }),
  classList: (mainId: string) => getChildrenListClass({ mainId, ...ALL_ROWS }),
}

/**
 * The task shares appear for htlx 1 only. shareLines is called to make its line builder, whereas
 * paymentLines is one already.
 */
export const rowSections = (contract: Shown<ViewedContract>) => [
  ...flaggedParties(contract),
  is(contract.htlx, 1) && cards('任务信息', () => contract.classList, shareLines()),
  cards('收付款计划', () => contract.planList, paymentLines),
]

/**
 * The original is listed only while the contract is not sealed.
 */
export const fileSections = (contract: Contract) => [
  !isSealed(contract) && attachments(contract.masterCopy, '合同原件'),
  attachments(contract.xgfj, '相关附件'),
]
