/*
 * Lays out the detail page of a calibration opinion, with linked pools, winning bids, files and
 * the history of voiding.
 */
import { bidCardByDay } from '@/bills/purchase/calibration/bidRow'
import { linkCards } from '@/bills/purchase/calibration/linkCards'
import { opinion } from '@/bills/purchase/calibration/opinion'
import { headedLines, voidedHistory } from '@/bills/purchase/voiding'
import { attachments, billDetail, cards, hasPlace, lines } from '@/frames/detail'

export default billDetail(opinion, {
  earlierNodes: false,
  // The bids get cards only while hasPlace gives something truthy; it receives a function reading
  // the length, not the length itself.
  sections: bill => [
    lines(
      '基本信息',
      headedLines(bill, bill.employeeId_dictText, [
        ['所属团队', bill.teamId_dictText],
        ['备注', bill.remark],
      ]),
    ),
    linkCards(bill, '关联集采池'),
    hasPlace(() => bill.unitList.length) && cards('中标信息', () => bill.unitList, bidCardByDay, { folded: true }),
    attachments(bill.purchaseFile),
    voidedHistory(bill),
  ],
})
