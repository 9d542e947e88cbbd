/*
 * Lays out the detail page of a task distribution. The project and task numbers come from
 * lateNumbers through setup and not straight from the bill, whereas the other rows are read from
 * the bill, many of them by shared line builders.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { lateNumbers } from '@/bills/task/archiveNumbers'
import { budgetLines, headLines, projectLines, roleLines, taskLines, templateLines } from '@/bills/task/lines'
import { memberLines } from '@/bills/task/memberRows'
import { paymentLines } from '@/bills/task/payments'
import { progressLines } from '@/bills/task/progress'
import { taskDistribution } from '@/bills/task/taskDistribution'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(taskDistribution, {
  leaveTo: 'tab',
  setup: lateNumbers,
  // The members, progress and payment cards are passed as folded. When isByUnit holds, the payment
  // entry is false and not a section.
  sections: (bill, { finalNo, taskNo }) => [
    lines('基本信息', headLines(bill)),
    lines('项目信息', [['项目名称', bill.projectName], ['项目档案编号', finalNo], ...projectLines(bill)]),
    lines('任务信息', [['任务档案编号', taskNo], ...taskLines(bill), ...roleLines(bill)]),
    cards(
      '项目成员',
      () => bill.distributionDtList,
      row => memberLines(bill, row, '（）'),
      { folded: true },
    ),
    lines('项目预算', budgetLines(bill)),
    cards('任务进度', () => bill.progressVoList, progressLines, {
      above: [['进度模板', bill.templateName], ...templateLines(bill)],
      folded: true,
    }),
    !isByUnit(bill) && cards('款项进度', () => bill.progressNodeVoList, paymentLines, { tab: false, folded: true }),
    attachments(bill.attachment, '项目附件'),
    attachments(bill.taskFile, '任务附件'),
  ],
})
