/*
 * Describes a purchase order under a pay contract to the bill frame: the shape of its record, the
 * address of its service and how its two row lists are loaded by the order's id.
 */
import { srmOrderMaterialDetailAllList, srmOrderPayPlanAllList } from '@/api'
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import type { SrmPayContractMaterialRow, SrmPayContractPlanRow } from './srmContract'

interface PurchaseOrder {
  billNo: string
  createTime: string
  handlerId: string
  handlerDeptId: string
  /** 2 changes an order. */
  applyType: Code
  changeType: Code
  changeReason: string
  orderType: Code
  contractId: string
  contractNo: string
  feeType: Code
  teamId: string
  /** The company that bears the cost. */
  qddw: string
  projectId: string
  projectNo: string
  taskId: string
  otherFile: string
  /**
   * Fields taken over from the contract's row are optional, those added for the order are not.
   */
  materials: (SrmPayContractMaterialRow & { holdingAttribute: Code; materialNum: string; totalAmount: Amount })[]
  payments: (SrmPayContractPlanRow & { orderPayAmount: Amount })[]
}

/** An order under a pay contract. It is placed at the desk. */
export const purchaseOrder = billKind<PurchaseOrder>({
  url: '/api/erp/srm/order/srmPurchaseOrder',
  lists: {
    // Both lists ask for page 1 with size -1, which means all rows, so no paging is needed.
    materials: mainId => srmOrderMaterialDetailAllList({ mainId, pageNo: 1, pageSize: -1 }),
    payments: mainId => srmOrderPayPlanAllList({ mainId, pageNo: 1, pageSize: -1 }),
  },
})
