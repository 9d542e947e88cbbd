/*
 * Read-only detail page for claimed money. The remittance and deposit lines share one section, and
 * the claim cards are added when isDeposit is 0.
 */
import {
  claimedMoney,
  claimLines,
  depositLines,
  remittanceLines,
  returnedDeposit,
} from '@/bills/finance/collectMoney/claimLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(claimedMoney, {
  leaveTo: 'tab',
  // Prepared once per bill and then passed to depositLines together with the bill.
  setup: bill => ({ deposit: returnedDeposit(bill) }),
  sections: (bill, { deposit }) => [
    lines('基本信息', [
      ...remittanceLines(bill),
      ['备注', bill.remark],
      ['认领人', bill.employeeId_dictText],
      ['是否为保证金', bill.isDeposit_dictText],
      ...depositLines(bill, deposit),
    ]),
    is(bill.isDeposit, 0) &&
      cards(
        '认领信息',
        () => bill.itemList,
        row => claimLines(row),
        { folded: true },
      ),
    attachments(bill.attachments),
  ],
})
