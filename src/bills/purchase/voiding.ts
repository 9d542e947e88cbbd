import type { Envelope } from '@/api/request'
import type { ChildList, Shown } from '@/frames/bill'
import { historyOf, type Line } from '@/frames/detail'

/** A bill that may void an earlier one of its kind. */
export interface MayVoid {
  purchaseBill: string
  createTime: string
  departId: string
  /** The voided bill, and its head. */
  purchaseBillId?: string
  invalidationCreateTime?: string
  invalidationProposer?: string
  invalidationDepartId?: string
  invalidationReason?: string
}

const isVoiding = (bill: MayVoid) => !!bill.purchaseBill?.startsWith('ZF')

/** A voiding bill has no rows of its own: it shows those of the bill that it voids. */
export const ownOrVoidedRows =
  (read: (query: object) => Promise<Envelope>, paging: object): ChildList<MayVoid> =>
  async (id, stored) => {
    const bill = await stored
    const billId = isVoiding(bill) ? bill.purchaseBillId : id
    return billId ? read({ ...paging, billId }) : []
  }

/** A bill's own lines below its head; on a voiding bill below both heads, and above the reason. */
export function headedLines(bill: Shown<MayVoid>, applicant: string | undefined, own: Line[]): Line[] {
  if (!isVoiding(bill))
    return [
      ['单据编号', bill.purchaseBill],
      ['申请时间', bill.createTime],
      ['申请人', applicant],
      ['申请部门', bill.departId_dictText],
      ...own,
    ]
  return [
    ['作废单据编号', bill.purchaseBill],
    ['作废申请时间', bill.createTime],
    ['作废申请人', applicant],
    ['作废申请部门', bill.departId_dictText],
    ['单据名称', bill.purchaseBillId_dictText],
    ['申请时间', bill.invalidationCreateTime],
    ['申请人', bill.invalidationProposer_dictText],
    ['申请部门', bill.invalidationDepartId_dictText],
    ...own,
    ['作废理由', bill.invalidationReason],
  ]
}

export const voidedHistory = (bill: MayVoid) => isVoiding(bill) && historyOf(bill.purchaseBillId, '原单据流程图')
