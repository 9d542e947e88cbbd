/*
 * Shows a project application with its basic rows, a card per task and the attachments.
 * mayCheckName runs as setup and yields isCheckable, which is handed on to projectLines to shape
 * the project rows. The shared builders are spread between the page's own rows.
 */
import { mayCheckName, ownerLines, projectLines, sourceLines } from '@/bills/project/applyLines'
import { projectApplyWithTexts } from '@/bills/project/projectApply'
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, billDetail, cards, lines, place } from '@/frames/detail'

export default billDetail(projectApplyWithTexts, {
  leaveTo: 'tab',
  setup: mayCheckName,
  // A task without a contract share reads 0%, not undefined% or null%, because the fallback is
  // applied before the sign is added; a share of 35 reads 35%. The amount next to it has no such
  // fallback.
  sections: (bill, { isCheckable }) => [
    lines('基本信息', [
      ['单据编号', bill.projectNo],
      ['档案编号', bill.finalNo],
      ...applicantLines(bill),
      ...sourceLines(bill),
      ...projectLines(bill, isCheckable),
      ['是否环评项目', bill.isEnvironmentalAssessmentProject_dictText],
      ...ownerLines(bill),
      ['项目所在地址', place(bill.areaCode, bill.projectAddress)],
      ['项目来源', bill.projectSource_dictText],
      ['预计合同额(元)', bill.estimatedContractAmount],
      ['预计合同额大写', bill.estimatedContractcapitalChineseAmount],
      ['分配方式', bill.distributionMethod_dictText],
      ['立项事由及说明', bill.establishReason],
    ]),
    cards(
      '任务信息',
      () => bill.categoryList,
      row => [
        ['业务分类编码', row.categoryCode],
        ['业务分类名称', row.categoryName],
        ['合同占比(%)', `${row.contractRate || 0}%`],
        ['分配合同额(元)', row.contractAmount],
        ['生产团队', row.productTeam_dictText],
        ['团队负责人', row.teamLeader_dictText],
        ['任务说明', row.taskDescription],
      ],
    ),
    attachments(bill.attachment),
  ],
})
