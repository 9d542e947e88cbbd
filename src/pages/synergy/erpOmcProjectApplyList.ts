/*
 * Shows a project application, for a first application as well as for a later change of it.
 * mayCheckName runs as setup, and the isCheckable it returns travels through sections into
 * projectLines. Lines and attachments that belong to a change are left out when their value is
 * empty.
 */
import { mayCheckName, ownerLines, projectLines, sourceLines } from '@/bills/project/applyLines'
import { projectApplyWithTexts } from '@/bills/project/projectApply'
import { taskLines } from '@/bills/project/taskRow'
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, billDetail, cards, lines, place } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(projectApplyWithTexts, {
  leaveTo: 'tab',
  setup: mayCheckName,
  // The two change lines are decided separately: 变更类型 needs a non-empty text, 终止时间 needs status
  // code 2. A bill with code 2 and no text therefore lists the end date alone. The !! turns null
  // or an empty string into a plain false, which stands in the array where the pair would be.
  // taskLines takes the whole bill besides the row, hence the arrow around it.
  sections: (bill, { isCheckable }) => [
    lines('基本信息', [
      ['单据编号', bill.projectNo],
      ...applicantLines(bill),
      ...sourceLines(bill),
      !!bill.projectChangeStatus_dictText && ['变更类型', bill.projectChangeStatus_dictText],
      is(bill.projectChangeStatus, 2) && ['终止时间', bill.projectEndDate],
      ...projectLines(bill, isCheckable),
      ...ownerLines(bill),
      ['业主角色', bill.ownerRole_dictText],
      ['企业类型', bill.enterpriseType_dictText],
      ['项目所在地址', place(bill.areaCode, bill.projectAddress)],
      ['项目来源', bill.projectSource_dictText],
    ]),
    lines('项目金额', [
      ['项目计价方式', bill.pricingMode_dictText],
      ['预计合同额(元)', bill.estimatedContractAmount],
      ['预计合同额大写', bill.estimatedContractcapitalChineseAmount],
      ['预计经营绩效(元)', bill.businessPerformance],
    ]),
    cards(
      '任务信息',
      () => bill.categoryList,
      row => taskLines(bill, row),
    ),
    lines(
      '其他信息',
      [
        ['主生产团队', bill.mainProductionTeam_dictText],
        ['主团队生产负责人', bill.productMinister_dictText],
        ['立项事由及说明', bill.establishReason],
        !!bill.establishChangeReason && ['立项变更事由及说明', bill.establishChangeReason],
      ],
      { tab: false },
    ),
    !!bill.attachment && attachments(bill.attachment, '相关附件'),
    !!bill.changeAttachment && attachments(bill.changeAttachment, '相关变更附件'),
  ],
})
