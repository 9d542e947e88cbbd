import { bidCards } from '@/bills/purchase/calibration/bidCards'
import { bidCardByDay } from '@/bills/purchase/calibration/bidRow'
import { linkCards } from '@/bills/purchase/calibration/linkCards'
import { opinion } from '@/bills/purchase/calibration/opinion'
import { headedLines, voidedHistory } from '@/bills/purchase/voiding'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(opinion, {
  earlierNodes: false,
  sections: bill => [
    lines(
      '基本信息',
      headedLines(bill, bill.employeeId_dictText, [
        ['所属团队', bill.teamId_dictText],
        ['备注', bill.remark],
      ]),
    ),
    linkCards(bill, '关联集采池'),
    bidCards(bill, bidCardByDay),
    attachments(bill.purchaseFile),
    voidedHistory(bill),
  ],
})
