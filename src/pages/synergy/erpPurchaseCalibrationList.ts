/*
 * Shows the outcome of a purchase tender: prices and explanations, cards for the linked purchase
 * applications, the winning bids, attachments and the voiding history. Both lists are read through
 * ownOrVoidedRows, and the head lines come from the same voiding helpers as on the tender purchase
 * page.
 */
import { queryByIdPurchaseCalibrationDetailAllList, queryByIdPurchaseCalibrationUnitAllList } from '@/api'
import { bidCard } from '@/bills/purchase/calibration/bidRow'
import { calibration, type Calibration } from '@/bills/purchase/calibration/calibration'
import { linkCards } from '@/bills/purchase/calibration/linkCards'
import { headedLines, ownOrVoidedRows, voidedHistory } from '@/bills/purchase/voiding'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, hasPlace, lines } from '@/frames/detail'
import { NEWEST_FIRST } from '@/utils/paging'

/**
 * The two readers differ just in their query and share the paging. No section below names
 * detailList, but headedLines, linkCards and voidedHistory receive the whole bill, so look at them
 * before dropping that read.
 */
const kind = billKind<Calibration>({
  ...calibration,
  lists: {
    unitList: ownOrVoidedRows(queryByIdPurchaseCalibrationUnitAllList, NEWEST_FIRST),
    detailList: ownOrVoidedRows(queryByIdPurchaseCalibrationDetailAllList, NEWEST_FIRST),
  },
})

export default billDetail(kind, {
  earlierNodes: false,
  // The cards of winning bids depend on hasPlace, which gets a function rather than the length
  // itself, so the count is read when hasPlace calls it. bidCard takes the duration as a separate
  // argument, and here it is the bid's own.
  sections: bill => [
    lines(
      '基本信息',
      headedLines(bill, bill.proposer_dictText, [
        ['开标时间', bill.calibrationTime],
        ['预算价(元)', bill.budget],
        ['中标总价(元)', bill.totalBidPrice],
        ['所属团队', bill.teamId_dictText],
        ['各厂家报价', bill.quoteDescription],
        ['历史采购情况说明', bill.historyDescription],
        ['与采购申请的差异', bill.differenceDescription],
        ['申购单位意见', bill.opinionDescription],
        ['备注', bill.remark],
      ]),
    ),
    linkCards(bill, '关联采购需求申请'),
    hasPlace(() => bill.unitList.length) &&
      cards(
        '中标信息',
        () => bill.unitList,
        bid => bidCard(bid, bid.duration),
        { folded: true },
      ),
    attachments(bill.purchaseFile),
    voidedHistory(bill),
  ],
})
