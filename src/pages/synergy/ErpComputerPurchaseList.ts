/*
 * Displays a computer purchase with its laptops and files. The receiver lines appear under the
 * same handover rule as in the form, so both pages agree on when they apply.
 */
import { computerAllist } from '@/api'
import { computerPurchase, handsOverOldOne } from '@/bills/office/computerPurchase'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { NEWEST_FIRST } from '@/utils/paging'

/**
 * A copy of the purchase kind that replaces its lists as a whole; the spread is shallow, so any
 * list not named here is dropped.
 */
const shownPurchase: typeof computerPurchase = {
  ...computerPurchase,
  lists: {
    // Asks for a single page of up to 1000 rows belonging to this purchase. The rest of the page
    // reads them as bill.detailList, so the key must keep that name.
    detailList: purchaseBillId =>
      computerAllist({ ...NEWEST_FIRST, pageNo: 1, pageSize: 1000, purchaseBillId, detailType: 1 }),
  },
}

export default billDetail(shownPurchase, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请日期', bill.createTime],
      ['所属团队', bill.teamId_dictText],
      ['购买金额(元)', bill.purchaseMoney],
      ['购买日期', bill.purchaseDate],
      ['原办公电脑处理方式', bill.oldComputerProcessMode_dictText],
      handsOverOldOne(bill) && ['接收团队', bill.receiveTeam_dictText],
      handsOverOldOne(bill) && ['接收人', bill.receivePeople_dictText],
      ['备注', bill.remark],
    ]),
    cards(
      '电脑明细',
      () => bill.detailList,
      laptop => [
        ['电脑名称', laptop.computerName],
        ['尺寸', laptop.computerSize],
        ['cpu', laptop.computerCpu],
        ['内存', laptop.computerInternalStorage],
        ['硬盘容量', laptop.computerHardDiskCapacity],
        ['颜色', laptop.computerColor],
        ['其他', laptop.computerOthers],
      ],
    ),
    attachments(bill.attachments, '附件信息(发票、购买记录)'),
  ],
})
