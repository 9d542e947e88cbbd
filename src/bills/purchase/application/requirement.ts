/*
 * Describes a purchase requirement and its lines, and where both are read: the bill from its url,
 * the lines by a request of their own.
 */
import { srmPurchaseApplyFormDetailList } from '@/api'
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'

interface RequirementLine {
  categorizeCodeId: string
  materialBillId: string
  materialName: string
  specification: string
  unit: Code
  amount: Amount
  budgetAmount: Amount
  allAmount: Amount
}

/** What supplier management is asked to buy. It is made at the desk. */
interface Requirement {
  purchaseBill: string
  proposer: string
  proposerDeptId: string
  createTime: string
  teamId: string
  projectId: string
  projectNo: string
  provisionBroadType: string
  purchaseBudgetAmount: Amount
  expectedDeliveryDate: string
  procurementMethod: Code
  purchaseTitle: string
  purchaseReason: string
  purchaseFile: string | null
  detailList: RequirementLine[]
}

/**
 * No record, body or process is given here, unlike for the purchase applications. The bill's id
 * stands after the paging values, so they can't replace it.
 */
export const requirement = billKind<Requirement>({
  url: '/api/erp/srm/purchase/srmPurchaseApplyForm',
  lists: { detailList: billId => srmPurchaseApplyFormDetailList({ ...ALL_ROWS, billId }) },
})
