/*
 * Shows a transfer of materials between two warehouses: the application, the side that gives, the
 * side that receives, and one folded card per material line. The kind is put together here from
 * two queries, one for the record by id and one for its lines by billId.
 */
import { queryByIdPurchaseCannibalize, queryByIdPurchaseCannibalizeAllList } from '@/api'
import { approvedLines } from '@/bills/purchase/warehouse/stockLine'
import type { Transfer } from '@/bills/purchase/warehouse/transfer'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { NEWEST_FIRST } from '@/utils/paging'

/**
 * Only the type of the shared transfer module is imported, so nothing in its kind applies here;
 * read and the list have to be given in full.
 */
const kind = billKind<Transfer>({
  read: id => queryByIdPurchaseCannibalize({ id }),
  lists: {
    // pageNo and pageSize stand after the spread so that they win over values of the same name in
    // NEWEST_FIRST.
    detailList: billId => queryByIdPurchaseCannibalizeAllList({ ...NEWEST_FIRST, pageNo: 1, pageSize: -1, billId }),
  },
})

export default billDetail(kind, {
  earlierNodes: false,
  // approvedLines supplies the first lines of each card and takes the label for the specification
  // as its second argument. This page calls it 物料规格, while the requisition page passes 规格型号.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.purchaseBill],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.applicant_dictText],
      ['物品用途', bill.purchaseUse],
      ['备注', bill.remark],
    ]),
    lines('调出信息', [
      ['调出团队', bill.exportTeamId_dictText],
      ['调出日期', bill.exportTime],
      ['调出仓库', bill.exportWarehouse_dictText],
    ]),
    lines('调入信息', [
      ['调入团队', bill.foldTeamId_dictText],
      ['调入日期', bill.foldTime],
      ['调入仓库', bill.foldWarehouse_dictText],
    ]),
    cards(
      '物资明细',
      () => bill.detailList,
      line => [
        ...approvedLines(line, '物料规格'),
        ['基础单位', line.unit_dictText],
        ['申请出库数量', line.amount],
        ['备注', line.remark],
      ],
      { folded: true },
    ),
    attachments(bill.purchaseFile),
  ],
})
