/*
 * Shows a purchase contract. The kind reads the record and its two lists, payments and supplies;
 * setup then prepares the number of the linked bill, and detailSections turns bill and number into
 * the page.
 */
import {
  queryByIdPurchaseContract,
  queryByIdPurchaseContractPayAllList,
  queryByIdPurchaseContractSuppliesAllList,
} from '@/api'
import { detailSections } from '@/bills/contract/purchaseContract/detailSections'
import { readLinkedNumber } from '@/bills/contract/purchaseContract/linkedBill'
import type { PurchaseContractRecord } from '@/bills/contract/purchaseContract/purchaseContract'
import { billKind } from '@/frames/bill'
import { billDetail, late } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

const kind = billKind<PurchaseContractRecord>({
  read: id => queryByIdPurchaseContract({ id }),
  lists: {
    // The key must be the property name under which the contract holds its rows, since billKind is
    // typed by PurchaseContractRecord; the same goes for the supplies below.
    purchaseContractPayments: billId => queryByIdPurchaseContractPayAllList({ ...FIRST_HUNDRED, billId }),
    purchaseContractSupplies: billId => queryByIdPurchaseContractSuppliesAllList({ ...FIRST_HUNDRED, billId }),
  },
})

export default billDetail(kind, {
  leaveTo: 'tab',
  // The linked number needs a read of its own, so late gets an empty string to begin with and a
  // function to call. What it returns is passed on as it is, and detailSections has to accept that
  // and not a plain string.
  setup: bill => ({ calibrationNo: late('', () => readLinkedNumber(bill)) }),
  sections: (bill, { calibrationNo }) => detailSections(bill, calibrationNo),
})
