/*
 * Shows a repair request for damaged goods, with who asked, what is damaged and where, and its
 * attachments; none of the rows depends on a condition.
 */
import { goodsMaintenance } from '@/bills/office/goodsMaintenance'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(goodsMaintenance, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['所属团队', bill.teamId_dictText],
      ['损坏物品', bill.damageGoods],
      ['损坏区域', bill.damageZone],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachments),
  ],
})
