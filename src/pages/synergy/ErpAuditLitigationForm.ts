/*
 * Displays a litigation bill to approvers: who applied, the project and its contract, the claims
 * as cards, and the attached files. The project and claim blocks are marked as having no tab of
 * their own.
 */
import { forApprovers } from '@/bills/audit/auditBill'
import { claimLines, litigation } from '@/bills/audit/litigation'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(forApprovers(litigation), {
  // Gives the message when the bill has no contract, and false, meaning no objection, when it has
  // one.
  check: bill => !bill.contractId && '该项目还未签收款合同',
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.handlerDeptId_dictText],
      ['申请时间', bill.createTime],
    ]),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectId_dictText],
        ['项目编号', bill.finalNo],
        ['合同名称', bill.contractId_dictText],
        ['项目承接人', bill.undertaker_dictText],
        ['经营团队', bill.teamName_dictText],
        ['生产团队', bill.productTeamName],
        ['业绩归属年度', bill.year],
        ['签订单位', bill.signUnit_dictText],
        ['业主单位', bill.ownerUnit_dictText],
        ['诉讼说明', bill.litigationInstruction],
      ],
      { tab: false },
    ),
    cards('诉讼信息', () => bill.auditLitigationDetail, claimLines, { tab: false }),
    attachments(bill.file),
  ],
})
