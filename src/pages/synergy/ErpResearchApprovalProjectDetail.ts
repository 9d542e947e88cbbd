/*
 * Read-only detail page for a research project bill, which is either a first application or a
 * change to an existing project. One layout serves both: conditions on the bill drop the lines and
 * attachments that don't apply, leaving false in their place. Costs, periods and staff come from
 * helpers shared with the preparatory project page.
 */
import { estimatedCostLines, hasPartner, periodLines, researchProjectApply, staffLines } from '@/bills/project/research'
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(researchProjectApply, {
  sections(bill) {
    // The same finalProjectId text has two labels. With applyType 1 and isPrepareEstablish 0 it
    // appears as 预立项; with applyType 2 it appears as 请选择研发项目. An applyType that is neither shows
    // just the lines common to both.
    const isApplication = is(bill.applyType, 1)
    const isChange = is(bill.applyType, 2)
    return [
      lines('基本信息', [
        ['单据编号', bill.projectNo],
        ...applicantLines(bill),
        isApplication && ['项目数据来源', bill.isPrepareEstablish_dictText],
        isApplication && is(bill.isPrepareEstablish, 0) && ['预立项', bill.finalProjectId_dictText],
        isChange && ['请选择研发项目', bill.finalProjectId_dictText],
        isChange && ['变更类型', bill.projectChangeStatus_dictText],
        isChange && ['变更项目名称', bill.isChangeName_dictText],
        ['项目名称', bill.projectName],
        ['研发归属年度', bill.year],
        ['研发类型', bill.developmentType_dictText],
        ['项目负责人', bill.undertaker_dictText],
        ['费用所属团队', bill.teamName_dictText],
        ['费用所属公司', bill.signUnit_dictText],
        hasPartner(bill) && ['合作单位', bill.supplierId_dictText],
        ...periodLines(bill),
        ['立项事由及说明', bill.establishReason],
        isChange && ['立项变更事由及说明', bill.establishChangeReason],
      ]),
      lines('预计研发费用', estimatedCostLines(bill)),
      cards(
        '研发任务',
        () => bill.tasks,
        row => [
          ['业务编码', row.categoryCode],
          ['业务名称', row.categoryName],
          ...staffLines(row),
          ['任务说明', row.taskDescription],
        ],
      ),
      attachments(bill.attachment, '立项相关附件'),
      isChange && attachments(bill.changeAttachment, '立项变更相关附件'),
    ]
  },
})
