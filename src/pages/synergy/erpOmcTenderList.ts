/*
 * Shows a tender application in three parts, the tender itself, the bidding unit and the service
 * categories, followed by the tender's attachments. There is no setup, so the sections depend on
 * the bill alone.
 */
import { projectLines, summaryLines } from '@/bills/tender/bidLines'
import { isChange, serviceLines, tender } from '@/bills/tender/tender'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(tender, {
  leaveTo: 'tab',
  // The linked archive is listed just for a change, and 协同人员 just when needHelp is code 1. The
  // owner's contact falls back to the raw ownerLinkman when there is no dictionary text, so a
  // contact stored without a matching text is still shown.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.tenderCode],
      ['日期', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      isChange(bill) && ['关联投标档案', bill.tenderFinalId_dictText],
      ...projectLines(bill),
      ['报名截止时间', bill.entriesEndDate],
      ['投标截止时间', bill.tenderEndDate],
      ['业主单位', bill.ownerUnit_dictText],
      ['业主联系人', bill.ownerLinkman_dictText || bill.ownerLinkman],
      ['业主联系方式', bill.ownerTel],
      ['招标方式', bill.biddingMethod_dictText],
      ['招标控制价(元)', bill.controlPrice],
      ['标书费(元)', bill.entryFee],
      ['投标保证金(元)', bill.tenderBond],
      ...summaryLines(bill),
    ]),
    lines('投标单位信息', [
      ['投标单位', bill.tenderUnit_dictText],
      ['投标部门', bill.tenderDept_dictText],
      ['投标编制人', bill.tenderPerson_dictText],
      ['是否需要协调', bill.needHelp_dictText],
      is(bill.needHelp, 1) && ['协同人员', bill.helperIds_dictText],
      ['备注', bill.remarks],
    ]),
    cards('业务分类', () => bill.itemList, serviceLines),
    attachments(bill.tenderFile, '招标附件'),
  ],
})
