/*
 * Displays a settlement fee bill to approvers. The applicant and project lines come first, then
 * one card for each payment item with its receivable, received and management fee amounts, then
 * the files. The amounts are shown as stored, with no sums made here.
 */
import { forApprovers } from '@/bills/audit/auditBill'
import { settlementFee } from '@/bills/audit/settlementFee'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(forApprovers(settlementFee), {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.handlerDeptId_dictText],
      ['申请时间', bill.createTime],
      ['项目名称', bill.projectId_dictText],
      ['经营团队', bill.teamName_dictText],
    ]),
    cards(
      '费用信息',
      () => bill.detailList,
      row => [
        ['款项名称', row.paymentNodeName],
        ['应收款金额(元)', row.paymentMoney],
        ['实收金额(元)', row.realCollectionPaymentMoney],
        ['管理费(元)', row.manageMoney],
        ['备注', row.remark],
      ],
      { tab: false },
    ),
    attachments(bill.file),
  ],
})
