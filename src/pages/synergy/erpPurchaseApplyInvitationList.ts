/*
 * Shows a purchase that goes out to tender. It shares the line card with the plain purchase
 * application but asks for its tender form, and it takes its head lines, its rows and the closing
 * history from the voiding helpers. A change to those helpers affects the calibration page as
 * well.
 */
import { queryByIdPurchaseApplyAllList } from '@/api'
import { tenderPurchase, type TenderPurchase } from '@/bills/purchase/application/application'
import { purchaseLineCard } from '@/bills/purchase/application/purchaseLine'
import { headedLines, ownOrVoidedRows, voidedHistory } from '@/bills/purchase/voiding'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, coded, lines } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

/**
 * ownOrVoidedRows turns the query and its paging into the reader for detailList, in place of a
 * plain call with the bill's id. The spread comes first, so this lists object replaces the one in
 * tenderPurchase.
 */
const kind = billKind<TenderPurchase>({
  ...tenderPurchase,
  lists: { detailList: ownOrVoidedRows(queryByIdPurchaseApplyAllList, FIRST_HUNDRED) },
})

export default billDetail(kind, {
  earlierNodes: false,
  // The business segment is hidden just for the displayed text '行政类'. The comparison is with the
  // text and not a code, so a bill without a text still lists the segment, and renaming that
  // dictionary entry would bring the line back for such bills.
  sections: bill => [
    lines(
      '基本信息',
      headedLines(bill, bill.proposer_dictText, [
        ['关联项目', bill.projectId_dictText],
        ['采购总预算(元)', bill.projectBudget],
        ['费用所属团队', bill.teamId_dictText],
        ['付款方式', bill.payManner],
        ['物料类别', bill.provisionBroad_dictText],
        ['采购大类', bill.provisionBroadType_dictText],
        bill.provisionBroad_dictText !== '行政类' && ['所属业务板块', bill.businessSegment_dictText],
        ['采购方式', coded(bill.invitationManner, 'bidding_type')],
        ['期望到货时间', bill.expectUseTime],
        ['采购需求及项目描述', bill.description],
        ['备注', bill.remark],
      ]),
    ),
    cards(
      '物料明细',
      () => bill.detailList,
      line => purchaseLineCard(line, { isTender: true }),
      { folded: true },
    ),
    attachments(bill.purchaseFile, '附件信息(附件要求：1、业主盖章版合同；2、工程量清单；3、技术要求等)'),
    voidedHistory(bill),
  ],
})
