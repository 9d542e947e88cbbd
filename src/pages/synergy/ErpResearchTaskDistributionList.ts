/*
 * Read-only detail page for a handed-out research task, covering the project, the task, its
 * researchers and its progress. The bill supplies nearly all the text, but the two archive numbers
 * come from lateNumbers through setup. The head lines and the progress steps use the same helpers
 * as the edit page, so a change in those helpers shows on both.
 */
import { lateNumbers } from '@/bills/task/archiveNumbers'
import { yesOrNo } from '@/bills/task/lines'
import { stepLines } from '@/bills/task/progress'
import { hasPartner, researchDistribution, researcherLines, researchHeadLines } from '@/bills/task/research'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(researchDistribution, {
  leaveTo: 'tab',
  setup: lateNumbers,
  // finalNo and taskNo are taken from setup, not from the bill's fields of the same names. They
  // are put into the lines just as setup returns them.
  sections: (bill, { finalNo, taskNo }) => [
    lines('基本信息', researchHeadLines(bill)),
    lines('项目信息', [
      ['项目名称', bill.projectName],
      ['项目档案编号', finalNo],
      ['研发归属年度', bill.year],
      ['研发类型', bill.developmentType_dictText],
      ['项目负责人', bill.undertaker_dictText],
      ['费用所属团队', bill.teamName_dictText],
      ['费用所属公司', bill.signUnit_dictText],
      hasPartner(bill) && ['合作单位', bill.supplierId_dictText],
      ['预立项事由及说明', bill.prepareEstablishReason],
      ['立项事由及说明', bill.establishChangeReason],
    ]),
    lines('任务信息', [
      ['任务档案编号', taskNo],
      ['业务分类', bill.categoryName],
      ['研发团队', bill.productTeam_dictText],
      ['项目负责人', bill.projectLeading_dictText],
      ['研发部门', bill.executeDepart_dictText],
      ['任务说明', bill.taskDescription],
    ]),
    cards('研发人员', () => bill.distributionDtList, researcherLines, { folded: true }),
    cards('任务进度', () => bill.progressVoList, stepLines, {
      above: [
        ['进度模板', bill.templateName],
        ['允许添加子节点', yesOrNo(bill.isAddChildNode)],
      ],
      folded: true,
    }),
    attachments(bill.prepareAttachment, '预立项项目附件'),
    attachments(bill.projectAttachment, '立项相关附件'),
    attachments(bill.taskFile, '任务附件'),
  ],
})
