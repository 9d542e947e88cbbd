/*
 * Shows a team cut bill as one block of rows, from the contract total to the amount cut this time,
 * and its attachments.
 */
import { teamCut } from '@/bills/finance/teamCut'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(teamCut, {
  // The files are stored under attachment, in the singular, and the section gets its own title.
  // The amounts are shown as stored; nothing is calculated here.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请时间', bill.createTime],
      ['申请部门', bill.proposerDeptId_dictText],
      ['关联项目', bill.projectId_dictText],
      ['项目经营团队', bill.manageTeamId_dictText],
      ['关联生产团队', bill.produceTeamId_dictText],
      ['项目合同总额(元)', bill.contractTotalAmount],
      ['已回款金额(元)', bill.returnedAmount],
      ['合同占比(%)', bill.contractRate],
      ['合同占比金额(元)', bill.contractRateAmount],
      ['已切割金额(元)', bill.cutAmount],
      ['本次切割金额(元)', bill.currentCutAmount],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachment, '附件信息'),
  ],
})
