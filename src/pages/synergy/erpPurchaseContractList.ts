import { queryByIdPurchaseContractPayAllList, queryByIdPurchaseContractSuppliesAllList } from '@/api'
import { detailSections } from '@/bills/contract/purchaseContract/detailSections'
import { readLinkedNumber } from '@/bills/contract/purchaseContract/linkedBill'
import { purchaseContract, type PurchaseContractRecord } from '@/bills/contract/purchaseContract/purchaseContract'
import { billKind } from '@/frames/bill'
import { billDetail, late } from '@/frames/detail'

const newest = { column: 'createTime', order: 'desc', pageNo: 1, pageSize: 100 }

const kind = billKind<PurchaseContractRecord>({
  ...purchaseContract,
  lists: {
    purchaseContractPayments: billId => queryByIdPurchaseContractPayAllList({ ...newest, billId }),
    purchaseContractSupplies: billId => queryByIdPurchaseContractSuppliesAllList({ ...newest, billId }),
  },
})

export default billDetail(kind, {
  leaveTo: 'tab',
  setup: bill => ({ calibrationNo: late('', () => readLinkedNumber(bill)) }),
  sections: (bill, { calibrationNo }) => detailSections(bill, calibrationNo()),
})
