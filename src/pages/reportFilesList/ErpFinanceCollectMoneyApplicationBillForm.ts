/*
 * Shows a claim of received money. Setup fetches what belongs to a returned deposit, and the
 * sections put it among the basic lines.
 */
import { linkedProject } from '@/bills/archives/links'
import {
  claimedMoney,
  depositLines,
  remittanceLines,
  returnedDeposit,
  settledLines,
} from '@/bills/finance/collectMoney/claimLines'
import type { CollectMoneyItemRow } from '@/bills/finance/collectMoney/collectMoney'
import type { Shown } from '@/frames/bill'
import { attachments, billView, cards, lines, type Line } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * The lines about the project come first, followed by the settled lines shared with other views.
 */
const claimLines = (row: Shown<CollectMoneyItemRow>): Line[] => [
  ['项目名称', linkedProject(row)],
  ['项目承接人', row.projectUndertaker_dictText],
  ['业绩归属年度', row.projectYear],
  ...settledLines(row),
]

export default billView(claimedMoney, {
  setup: bill => ({ deposit: returnedDeposit(bill) }),
  // The claim cards need isDeposit to be 0; for a deposit the block is left out, and depositLines
  // gets the deposit data instead.
  sections: (bill, { deposit }) => [
    lines('基本信息', [
      ...remittanceLines(bill),
      ['认领人', bill.employeeId_dictText],
      ['是否为保证金', bill.isDeposit_dictText],
      ['备注', bill.remark],
      ...depositLines(bill, deposit),
    ]),
    is(bill.isDeposit, 0) && cards('认领信息', () => bill.itemList, claimLines),
    attachments(bill.attachments),
  ],
})
