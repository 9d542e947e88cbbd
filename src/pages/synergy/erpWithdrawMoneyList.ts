/*
 * Shows a cash withdrawal application as one section of lines and its attachments. The shared
 * withdrawal kind is used as it is, with no setup and no conditional lines.
 */
import { withdrawal } from '@/bills/finance/withdrawal'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(withdrawal, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请日期', bill.createTime],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请公司', bill.companyId_dictText],
      ['提现金额(元)', bill.amount],
      ['申请事由', bill.cause],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachments),
  ],
})
