/*
 * Displays a project transfer to approvers: the applicant, the project with its contract and
 * teams, the payment items being handed over, and the task files. Each payment card sets the
 * receivable amount beside the invoiced and refunded ones, as stored.
 */
import { forApprovers } from '@/bills/audit/auditBill'
import { transfer } from '@/bills/audit/transfer'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(forApprovers(transfer), {
  // A transfer without a contract yields the message; with a contract the expression is false and
  // there is nothing to report.
  check: bill => !bill.contractId && '该项目还未签收款合同',
  sections: bill => [
    lines('基本信息', [
      ['标题', bill.bpmBizTitle],
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
    ]),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectId_dictText],
        ['项目编号', bill.projectNo],
        ['合同名称', bill.contractId_dictText],
        ['项目承接人', bill.undertaker_dictText],
        ['经营团队', bill.managementTeam_dictText],
        ['生产团队', bill.productionTeam],
        ['业绩归属年度', bill.year],
        ['签订单位', bill.signUnit_dictText],
        ['业主单位', bill.ownerUnit_dictText],
        ['移交说明', bill.instruction],
      ],
      { tab: false },
    ),
    cards(
      '移交信息',
      () => bill.details,
      row => [
        ['款项名称', row.paymentName],
        ['应收款金额', row.receivableAmount],
        ['已开票金额', row.invoicingAmount],
        ['已回款金额', row.refundedAmount],
      ],
      { tab: false },
    ),
    attachments(bill.taskFile),
  ],
})
