import { queryByIdPurchaseWarehouseCheckBill, queryByIdPurchaseWarehouseCheckBillDetail } from '@/api'
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { FIRST_HUNDRED } from '@/utils/paging'
import type { DeskEntries } from './stockLine'

interface CountedLine extends DeskEntries {
  storehouseId: string
  materialBillId: string
  materialId: string
  unitPrice: Amount
  /** In the books, counted, and the difference. */
  warehouseNum: Amount
  checkNum: Amount
  profitLossNum: Amount
  checkRemark: string
}

/** A count of what the warehouses hold. It is made at the desk. */
interface StockTake {
  billNo: string
  employeeId: string
  departmentId: string
  checkDate: string
  adjustType: Code
  adjustmentDate: string
  detailList: CountedLine[]
}

export const stockTake = billKind<StockTake>({
  read: id => queryByIdPurchaseWarehouseCheckBill({ id }),
  lists: { detailList: id => queryByIdPurchaseWarehouseCheckBillDetail({ ...FIRST_HUNDRED, id, flag: true }) },
})
