/*
 * Shows a tender file bill: the basic lines, one card per person working on the tender, the seals
 * and up to three groups of attachments. The project, agent and summary lines come from the
 * bidLines helpers, which the tender result page uses too, so a change there shows on both pages.
 */
import { lateSeals, sealLines } from '@/bills/shared/seal'
import { agentLines, projectLines, summaryLines } from '@/bills/tender/bidLines'
import { tenderFile } from '@/bills/tender/tenderFile'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(tenderFile, {
  // The seals are created from the bill once in setup, and sections passes the same object on to
  // sealLines together with the bill.
  setup: bill => ({ seals: lateSeals(bill) }),
  // The spread helpers fix the reading order, since their lines land exactly where they are
  // spread. 招标文件 and 商务附件 are passed to attachments even when the bill has none, while 审批意见附件 is
  // left out entirely as long as oneReviewerFile is empty.
  sections: (bill, { seals }) => [
    lines('基本信息', [
      ['单据编号', bill.bidNo],
      ['日期', bill.createTime],
      ['经办人', bill.proposer_dictText],
      ['经办部门', bill.proposerDeptId_dictText],
      ['关联投标档案', bill.tenderFinalCode],
      ...projectLines(bill),
      ['报名截止时间', bill.entriesEndDate],
      ['投标截止时间', bill.tenderEndDate],
      ['业主单位', bill.ownerUnit_dictText],
      ['业主联系人', bill.ownerLinkman_dictText],
      ['业主联系方式', bill.ownerTel],
      ...agentLines(bill),
      ['招标方式', bill.biddingMethod_dictText],
      ['招标控制价(元)', bill.controlPrice],
      ['标书费(元)', bill.bidFee],
      ['投标保证金(元)', bill.tenderBond],
      ['会员平台费(元)', bill.platformFee],
      ...summaryLines(bill),
      ['投标单位', bill.tenderUnitId_dictText],
      ['投标部门', bill.tenderDept_dictText],
      ['标书一审人', bill.bidReview1_dictText],
      ['标书二审人', bill.bidReview2_dictText],
      ['标书三审人', bill.thirdReviewer_dictText],
      ['开标方式', bill.bidMethod_dictText],
      ['文件类型', bill.fileType_dictText],
      ['备注', bill.comments],
    ]),
    cards(
      '投标任务信息',
      () => bill.personList,
      row => [
        ['投标编制人', row.tenderPerson_dictText],
        ['负责部分', row.responsiblePart],
      ],
    ),
    ...sealLines(bill, seals, { tab: '选择印章' }),
    attachments(bill.tenderFile, '招标文件'),
    attachments(bill.businessFile, '商务附件'),
    !!bill.oneReviewerFile && attachments(bill.oneReviewerFile, '审批意见附件'),
  ],
})
