/*
 * Shows a purchase application with its material lines as folded cards and its attachments. The
 * record is read as the shared purchase kind defines it, but the lines come from the list query
 * given here.
 */
import { queryByIdPurchaseApplyFormAllList } from '@/api'
import { purchase, type Purchase } from '@/bills/purchase/application/application'
import { purchaseLineCard } from '@/bills/purchase/application/purchaseLine'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

/**
 * lists follows the spread and so replaces the whole lists object of purchase, not just
 * detailList. billId is written after the paging values for the same reason: nothing in them can
 * override it.
 */
const kind = billKind<Purchase>({
  ...purchase,
  lists: { detailList: billId => queryByIdPurchaseApplyFormAllList({ ...FIRST_HUNDRED, billId }) },
})

export default billDetail(kind, {
  earlierNodes: false,
  // The business segment and the urgent flag are listed just when the stored code
  // provisionBroadType is 'business', so the test doesn't depend on the displayed text. The line
  // card is called with the line alone, which leaves out the options that the tender purchase page
  // passes to the same helper.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.purchaseBill],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['费用所属团队', bill.teamId_dictText],
      ['期望到货时间', bill.expectUseTime],
      ['定点供应商', bill.isSupplier_dictText],
      ['物料类别', bill.provisionBroad_dictText],
      ['采购大类', bill.provisionBroadType_dictText],
      bill.provisionBroadType === 'business' && ['所属业务板块', bill.businessSegment_dictText],
      bill.provisionBroadType === 'business' && ['紧急采购', bill.urgentStatus_dictText],
      ['采购总预算(元)', bill.purchaseBudgetAmount],
      ['采购事由', bill.purchaseReason],
      ['备注', bill.remark],
    ]),
    cards(
      '物料明细',
      () => bill.detailList,
      line => purchaseLineCard(line),
      { folded: true },
    ),
    attachments(bill.purchaseFile),
  ],
})
