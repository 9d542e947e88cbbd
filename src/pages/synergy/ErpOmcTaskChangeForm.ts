/*
 * Lays out the detail page of a task change, from the head through project, task, members, budget,
 * progress and payments to the files. Shared line builders supply many of the rows from the bill,
 * and this page passes in its own team texts, the region and the template's name.
 */
import { h } from 'vue'
import { isByUnit } from '@/bills/shared/pricing'
import { stepStateLines } from '@/bills/task/change/sections'
import { budgetLines, headLines, projectLines, regionOf, roleLines, taskLines, templateLines } from '@/bills/task/lines'
import { memberLines } from '@/bills/task/memberRows'
import { paymentLines } from '@/bills/task/payments'
import { taskDistribution } from '@/bills/task/taskDistribution'
import { attachments, billDetail, cards, lines, named } from '@/frames/detail'
import { progressTemplates } from '@/qx-components/pickers'

/**
 * A function, because Vue needs a new vnode for each place and render. It stands in when regionOf
 * gives nothing.
 */
const noRegion = () => h('span', { style: 'color: var(--text-faint)' }, '请输入省市区')

export default billDetail(taskDistribution, {
  leaveTo: 'tab',
  // The payment cards are left out when isByUnit holds.
  sections: bill => [
    lines('基本信息', headLines(bill)),
    lines('项目信息', [
      ['项目名称', bill.projectName],
      ['项目档案编号', bill.projectId_dictText],
      ...projectLines(bill, { team: bill.teamName_dictText, region: regionOf(bill) || noRegion() }),
    ]),
    lines('任务信息', [
      ['任务档案编号', bill.taskId_dictText],
      ...taskLines(bill, { team: bill.productTeam_dictText }),
      ...roleLines(bill),
    ]),
    cards(
      '项目成员',
      () => bill.distributionDtList,
      row => memberLines(bill, row, '（）'),
    ),
    lines('项目预算', budgetLines(bill)),
    cards(
      '任务进度',
      () => bill.progressVoList,
      step => stepStateLines(step, '节点进度(%)'),
      { above: [['进度模板', named(progressTemplates, bill.templateId)], ...templateLines(bill)] },
    ),
    !isByUnit(bill) && cards('款项进度', () => bill.progressNodeVoList, paymentLines, { tab: false }),
    attachments(bill.attachment, '项目信息附件'),
    attachments(bill.taskFile, '任务信息附件'),
  ],
})
