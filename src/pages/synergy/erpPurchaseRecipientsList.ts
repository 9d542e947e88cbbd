/*
 * Shows a requisition of materials from a warehouse: who applied, for which team and from which
 * warehouse, then a folded card per material line and the attachments. The record is read as the
 * shared requisition kind defines it, the lines by the query given here.
 */
import { queryByIdPurchaseRecipientsAllList } from '@/api'
import { requisition, type Requisition } from '@/bills/purchase/warehouse/requisition'
import { approvedLines } from '@/bills/purchase/warehouse/stockLine'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

/**
 * This lists object replaces the one spread in from requisition, so any further list needed on the
 * page must be named here too.
 */
const kind = billKind<Requisition>({
  ...requisition,
  lists: { detailList: billId => queryByIdPurchaseRecipientsAllList({ ...FIRST_HUNDRED, billId }) },
})

export default billDetail(kind, {
  earlierNodes: false,
  // The supplier line is decided by the stored companName but displays its dictionary text, so a
  // row with a supplier and no text keeps the line with an empty value.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.purchaseBill],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.departId_dictText],
      ['领用仓库', bill.recipientWarehouse_dictText],
      ['领用团队', bill.teamId_dictText],
      ['备注', bill.remark],
    ]),
    cards(
      '物品领用明细',
      () => bill.detailList,
      line => [
        ...approvedLines(line, '规格型号'),
        ['单位', line.unit_dictText],
        !!line.companName && ['供应商', line.companName_dictText],
        ['领用数量', line.recipientsNum],
        ['物料用途', line.remark],
      ],
      { folded: true },
    ),
    attachments(bill.purchaseFile),
  ],
})
