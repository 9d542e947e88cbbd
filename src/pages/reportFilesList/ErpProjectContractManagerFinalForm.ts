/*
 * Shows an archived contract with its rows, files and the bills applied for under its number. The
 * contract is read by id, and the applications can follow once its number is known.
 */
import { erpOmcContractManagerFinalQueryById } from '@/api'
import { contractBillList } from '@/api/reports'
import { basicLines, billSummaryLines, type ContractBillRow } from '@/bills/archives/views/contractLines'
import { contractLists, fileSections, rowSections, type ViewedContract } from '@/bills/archives/views/contractView'
import { billKind } from '@/frames/bill'
import { billView, cards, lines, type Line } from '@/frames/detail'
import { NEWEST_FIRST } from '@/utils/paging'

const archivedContract = billKind<ViewedContract & { applications: ContractBillRow[] }>({
  read: id => erpOmcContractManagerFinalQueryById({ id }),
  lists: {
    ...contractLists,
    // Ignores the id and awaits the stored contract, because the request needs htbh. A contract
    // without one gives undefined and no request; otherwise up to 100 bills come back, newest
    // first.
    async applications(_id, stored) {
      const { htbh } = await stored
      // Without a number the server would answer with the bills of all contracts.
      return htbh ? contractBillList({ htbh, pageSize: 100, ...NEWEST_FIRST }) : undefined
    },
  },
})

const applicationLines = (bill: ContractBillRow): Line[] => [
  ['单据编号', bill.htbh],
  ['合同名称', bill.htmc],
  ...billSummaryLines(bill),
  ['状态', bill.bpmStatus_dictText],
]

/**
 * The shared row and file sections are arrays, so they are spread around the application cards.
 */
export default billView(archivedContract, {
  sections: contract => [
    lines('基本信息', basicLines(contract)),
    ...rowSections(contract),
    cards('申请记录', () => contract.applications, applicationLines),
    ...fileSections(contract),
  ],
})
