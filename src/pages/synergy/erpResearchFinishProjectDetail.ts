/*
 * Shows the closing of a research project: its head data, tasks, task progress, estimated and
 * actual costs, and the reason for closing with its attachments. Several groups of lines come from
 * the shared research helpers, which get either the whole bill or a single row. The actual costs
 * are written out here, while the estimated ones come from estimatedCostLines.
 */
import { estimatedCostLines, hasPartner, periodLines, researchProjectClose, staffLines } from '@/bills/project/research'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { dayOf } from '@/utils/dates'

export default billDetail(researchProjectClose, {
  // The partner is listed just when hasPartner accepts the bill. staffLines serves both the task
  // cards and the progress cards, so rows of both lists must carry the fields it reads. The actual
  // total and its Chinese wording are stored values and aren't summed from the cost lines below
  // them; a new kind of cost added here wouldn't change the total shown.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请时间', dayOf(bill.createTime)],
      ['申请人', bill.handlerId_dictText],
      ['申请部门', bill.handlerDeptId_dictText],
      ['请选择研发项目', bill.finalId_dictText],
      ['项目名称', bill.projectName],
      ['研发归属年度', bill.year],
      ['研发类型', bill.developmentType_dictText],
      ['费用所属团队', bill.teamName_dictText],
      ['研发负责人', bill.undertaker_dictText],
      ['费用所属公司', bill.signUnit_dictText],
      hasPartner(bill) && ['合作单位', bill.supplierId_dictText],
      ...periodLines(bill),
    ]),
    cards(
      '研发任务',
      () => bill.tasks,
      row => [
        ['业务编码', row.categoryCode],
        ['业务分类名称', row.categoryName],
        ...staffLines(row),
        ['任务说明', row.taskDescription],
      ],
    ),
    cards(
      '任务进度',
      () => bill.progress,
      row => [
        ['任务档案编号', row.taskNo],
        ['业务分类', row.categoryName],
        ...staffLines(row),
        ['任务进度', row.nodeName],
        ['进度百分比(%)', row.nodeProgress],
        ['是否变更中', row.changeStatus_dictText],
        ['任务状态', row.taskStatus_dictText],
        ['完成时间', row.completeTime],
      ],
    ),
    lines('预计研发费用', estimatedCostLines(bill)),
    lines('实际研发费用', [
      ['实际研发费用合计(元)', bill.actualDevelopmentFeeAmount],
      ['实际研发费用合计大写', bill.actualDevelopmentFeeChineseAmount],
      ['实际人员人工费用(元)', bill.actualPersonalFee],
      ['实际直接投入费用(元)', bill.actualDirectPutFee],
      ['实际折旧与摊销费用(元)', bill.actualDepreciationAmortizeFee],
      ['实际调试与试验费用(元)', bill.actualExperimentFee],
      ['实际委外开发费用(元)', bill.actualOutsourceDevelopmentFee],
      ['实际其他费用(元)', bill.actualOtherFee],
    ]),
    lines(
      '结项信息',
      [
        ['结项事由及说明', bill.closureReason],
        ['结项时间', bill.closureDate],
      ],
      { tab: false },
    ),
    attachments(bill.closureFile, '结项相关附件'),
  ],
})
