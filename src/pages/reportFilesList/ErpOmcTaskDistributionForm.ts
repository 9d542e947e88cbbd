/*
 * Shows a task distribution or a change to one, with project, task, members, budget and progress.
 * The view does the drawing; the exported component wraps it to adapt the page title to the query.
 */
import { defineComponent, h } from 'vue'
import { budgetLines } from '@/bills/archives/task/task'
import { isChange, memberLines, paymentLines, processOf, viewedDistribution } from '@/bills/archives/views/distribution'
import { TEAMS } from '@/bills/shared/tableDicts'
import { taskTypeOf } from '@/bills/shared/taskType'
import { lateNumbers } from '@/bills/task/archiveNumbers'
import { headLines, projectLines, roleLines } from '@/bills/task/lines'
import { stepLines } from '@/bills/task/progress'
import { attachments, billView, cards, coded, lines } from '@/frames/detail'
import { usePage } from '@/platform'

/**
 * The process comes from processOf, imported with the view's bill kind.
 */
const View = billView(viewedDistribution, {
  processOf,
  setup: lateNumbers,
  // The project and task numbers come from lateNumbers in setup, not straight from the bill. The
  // task type isn't read as a field but derived from the category name.
  sections: (bill, { finalNo, taskNo }) => [
    lines('基本信息', headLines(bill)),
    lines('项目信息', [
      ['项目名称', bill.projectName],
      ['项目编号', finalNo],
      ...projectLines(bill, { withPricing: false }),
    ]),
    lines('任务信息', [
      ['任务编号', taskNo],
      ['业务分类', bill.categoryName],
      ['合同占比(%)', bill.contractRate],
      ['合同分配额(元)', bill.contractAmount],
      ['生产团队', coded(bill.productTeam, TEAMS)],
      ['任务类型', taskTypeOf(bill.categoryName)],
      ...roleLines(bill),
    ]),
    cards('项目成员', () => bill.distributionDtList, memberLines),
    lines('项目预算', budgetLines(bill, bill.totalProjectBudget)),
    cards('任务进度', () => bill.progressVoList, stepLines, { above: [['进度模板', bill.templateName]] }),
    cards('款项进度', () => bill.progressNodeVoList, paymentLines),
    attachments(bill.attachment, '项目附件'),
    attachments(bill.taskFile, '任务附件'),
  ],
})

/**
 * The query is read once, when the page is set up, and View receives no props.
 */
export default defineComponent(() => {
  const { query, title } = usePage()
  // A change gets its own title; otherwise the page keeps the one it has.
  if (isChange(query)) title.value = '任务委托变更单单据详情'
  return () => h(View)
})
