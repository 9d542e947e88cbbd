/*
 * Reads a settlement together with the tasks it covers. One record serves both settling and
 * voiding, and `isVoiding` tells the two apart by `settlementType`.
 */
import { listBySettlementId, settlementQueryById } from '@/api'
import { billKind } from '@/frames/bill'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/**
 * One settled task, with its own amount; the bill carries the total.
 */
interface SettlementTaskRow {
  billNo: string
  categoryName: string
  productTeam: string
  projectLeading: string
  settlementAmount: Amount
  cutAmount: Amount
  taskCompleteAttachment: string | null
}

/** Settles tasks of a project, or voids an earlier settlement. It is made on the desktop. */
interface TaskSettlement {
  settlementNo: string
  applyUser: string
  applyDept: string
  applyTime: string
  projectName: string
  teamName: string
  year: Code
  signUnit: string
  undertaker: string
  ownerUnit: string
  contacts: string
  contactTel: string
  ownerRole: Code
  settlementType: string
  /** The contract's number and name, and its first and last day. */
  htbh: string
  htmc: string
  fwqx: string | null
  fwqxEnd: string | null
  cancelSettlementNo: string
  settlementMethodDescription: string
  settlementPaymentType: Code
  totalSettlementAmount: Amount
  settlementRate: Code
  settlementTime: string
  settlementDescription: string
  cancelDescription: string
  settlementAttachment: string | null
  cancelAttachment: string | null
  /**
   * Comes from the second request below, not from the bill's own read.
   */
  tasks: SettlementTaskRow[]
}

/**
 * Any type other than 'cancel', a missing one included, counts as an ordinary settlement.
 */
export const isVoiding = (bill: TaskSettlement) => is(bill.settlementType, 'cancel')

/**
 * The two requests name their key differently: `id` for the bill, `settlementId` for its tasks.
 */
export const settlement = billKind<TaskSettlement>({
  read: id => settlementQueryById({ id }),
  lists: { tasks: settlementId => listBySettlementId({ settlementId }) },
})
