/*
 * Lays out the detail page of a production close application: a single block of labelled rows
 * followed by the attached files.
 */
import { productionClose } from '@/bills/closeout/productionClose'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(productionClose, {
  // Rows read from a _dictText field show the text belonging to a stored code. No row is
  // conditional, so an empty field still has its entry in the list.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.closePdtBillNo],
      ['申请人', bill.proposer_dictText],
      ['申请时间', bill.proposerTime],
      ['申请部门', bill.proposerDeptId_dictText],
      ['项目名称', bill.projectName],
      ['项目编号', bill.projectNo],
      ['经营团队', bill.teamName_dictText],
      ['业务名称', bill.categoryName],
      ['任务编号', bill.billNo],
      ['实施部门', bill.executeDepart_dictText],
      ['生产团队', bill.productTeam_dictText],
      ['项目负责人', bill.projectLeading_dictText],
      ['封闭开始时间', bill.closeStartDate],
      ['封闭结束时间', bill.closeEndDate],
      ['封闭人员', bill.closeUserNames_dictText],
      ['申请原因', bill.closeApplyReason],
      ['预期成果', bill.expectResult],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachmentFile),
  ],
})
