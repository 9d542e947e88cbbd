/*
 * Read-only detail page for a transfer of funds between companies and teams. The lines are fixed
 * and depend on no condition: the request first, then the paying side, the receiving side and the
 * attachments. Coded fields are shown through their _dictText counterparts.
 */
import { capitalAllot } from '@/bills/finance/capitalAllot'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(capitalAllot, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请金额(元)', bill.applyMoney],
      ['调拨分类', bill.allotType_dictText],
      ['使用日期', bill.usedDate],
      ['预计归还日期', bill.anticipateReturnDate],
      ['资金用途', bill.purpose],
    ]),
    lines('调出信息', [
      ['调出公司', bill.allotOutUnit_dictText],
      ['调出团队', bill.allotOutTeam_dictText],
    ]),
    lines('调入信息', [
      ['调入公司', bill.allotInUnit_dictText],
      ['调入团队', bill.allotInTeam_dictText],
    ]),
    attachments(bill.attachment, '附件信息'),
  ],
})
