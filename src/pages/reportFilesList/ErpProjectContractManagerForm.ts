/*
 * Displays a contract read through the contract bill's own API: one block of basic lines that
 * takes in the change lines, followed by the row and file sections derived from the same bill.
 */
import { basicLines, changeLines } from '@/bills/archives/views/contractLines'
import { contractLists, fileSections, rowSections, type ViewedContract } from '@/bills/archives/views/contractView'
import { contractBill } from '@/bills/contract/contract'
import { billKind } from '@/frames/bill'
import { billView, lines } from '@/frames/detail'

export default billView(billKind<ViewedContract>({ api: contractBill.api, lists: contractLists }), {
  sections: bill => [
    lines('基本信息', basicLines(bill, changeLines(bill))),
    ...rowSections(bill),
    ...fileSections(bill),
  ],
})
