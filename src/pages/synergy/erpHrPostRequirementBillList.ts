/*
 * Shows a request for new posts: the headcount figures of the department, a folded card per post
 * wanted, and the attachments. The shared kind is copied with a different loader for the post
 * rows.
 */
import { getChildrenListReirement } from '@/api'
import { postRequirement } from '@/bills/personnel/postRequirement'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { ALL_ROWS } from '@/utils/paging'

/**
 * The new lists object replaces the one in postRequirement, so itemList is the one list loaded.
 * The typeof annotation makes the compiler check that the copy still fits the shared kind.
 */
const stored: typeof postRequirement = {
  ...postRequirement,
  lists: { itemList: billId => getChildrenListReirement({ billId, ...ALL_ROWS }) },
}

export default billDetail(stored, {
  // requireQuantity occurs twice, once on the bill and once on each row; the two are shown as
  // stored and aren't compared here.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.applicationId_dictText],
      ['申请时间', bill.createTime],
      ['申请部门', bill.applicationDeptId_dictText],
      ['申请团队', bill.teamId_dictText],
      ['编制人数', bill.staffingQuantity],
      ['实际人数', bill.practicalQuantity],
      ['所需人数', bill.requireQuantity],
      ['增岗事由', bill.requireReason_dictText],
      ['备注', bill.remark],
    ]),
    cards(
      '岗位明细',
      () => bill.itemList,
      row => [
        ['岗位序列', row.positionCategory_dictText],
        ['岗位名称', row.postId_dictText],
        ['工作地点', row.workAddress],
        ['所需人数', row.requireQuantity],
        ['学历要求', row.educationalRequirements_dictText],
        ['性别要求', row.sexRequirements_dictText],
        ['专业要求', row.professionalRequirement_dictText],
        ['工作经验', row.workExperience_dictText],
        ['薪资区间(元)', row.salarySection],
        ['期待到岗时间', row.expectationTime],
      ],
      { folded: true },
    ),
    attachments(bill.attachments),
  ],
})
