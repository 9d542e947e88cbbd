/*
 * Defines the bill for buying computers and the form of one laptop on it. The bill and its laptops
 * are read by separate calls: read takes the bill's id, and the loader under lists takes the same
 * id as purchaseBillId to fetch the rows into detailList. Saving passes through body first, which
 * settles the type of one field.
 */
import { erpComputerPurchaseApi as api } from '@/api'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { fields } from '@/fields'
import { BillHead, billKind, sharedNumber } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'

class Laptop {
  computerName = ''
  computerSize = ''
  computerCpu = ''
  computerInternalStorage = ''
  computerHardDiskCapacity = ''
  computerColor = ''
  computerOthers = ''
}

class ComputerPurchase extends BillHead {
  teamId = ''
  purchaseMoney = ''
  purchaseDate?: string
  oldComputerProcessMode: Code = ''
  receiveTeam = ''
  receivePeople = ''
  remark = ''
  detailList: Laptop[] = []
  attachments: string | null = null
}

/** The old computer goes to somebody, whom the bill names. */
export const handsOverOldOne = (bill: ComputerPurchase) => is(bill.oldComputerProcessMode, 1)

export const computerPurchase = billKind({
  record: ComputerPurchase,
  number: sharedNumber('BJBCG', '04'),
  title: numberedTitle,
  read: id => api.queryById({ id }),
  add: api.add,
  edit: api.edit,
  lists: { detailList: purchaseBillId => api.computerList({ purchaseBillId, ...ALL_ROWS }) },
  // The mode goes out as text whatever it was: 1 becomes "1". Without the ?? a null would be sent
  // as the word "null". The spread makes a copy, so the bill on the form keeps its own value.
  body: bill => ({ ...bill, oldComputerProcessMode: String(bill.oldComputerProcessMode ?? '') }),
  process: {
    flowCode: 'onl_erp_computer_purchase',
    formUrl: 'erp/workbench/computerPurchase/modules/ErpComputerPurchaseForm',
    formUrlMobile: '/pages/synergy/ErpComputerPurchaseList',
    beanName: 'erpComputerPurchaseServiceImpl',
  },
})

export const laptopRow: RowKind<Laptop> = {
  record: Laptop,
  name: '电脑明细',
  // Bound to the one laptop passed in, so an edit touches that row alone.
  fields(laptop) {
    const f = fields(laptop)
    return [
      f.text('computerName', '电脑名称', { required: true }),
      f.text('computerSize', '尺寸'),
      f.text('computerCpu', 'CPU'),
      f.text('computerInternalStorage', '内存'),
      f.text('computerHardDiskCapacity', '硬盘容量'),
      f.text('computerColor', '颜色'),
      f.area('computerOthers', '其他'),
    ]
  },
  words: { save: '确定' },
}
