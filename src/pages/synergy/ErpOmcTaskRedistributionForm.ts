/*
 * Lays out the detail page of a task redistribution: the project, the task to be split up with the
 * amounts to divide, the new tasks, the payments and the files. lateNumbers supplies the project
 * and task numbers through setup.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { lateNumbers } from '@/bills/task/archiveNumbers'
import { headLines, priceLines, projectLines } from '@/bills/task/lines'
import { newTaskLines } from '@/bills/task/redistribution/newTasks'
import { receivableLines } from '@/bills/task/redistribution/receivables'
import { shownRedistribution } from '@/bills/task/redistribution/taskRedistribution'
import { attachments, billDetail, cards, lines, place } from '@/frames/detail'

/**
 * Shared by the sections in the middle of the page; the new tasks spread it to add showsAll beside
 * it. The const assertion keeps the type at the literal false.
 */
const untabbed = { tab: false } as const

export default billDetail(shownRedistribution, {
  setup: lateNumbers,
  // newTaskLines needs the bill as well as the task, while receivableLines takes the node alone.
  sections: (bill, { finalNo, taskNo }) => [
    lines('基本信息', headLines(bill)),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectName],
        ['项目档案编号', finalNo],
        ...projectLines(bill, { team: bill.teamName_dictText, region: place(bill.areaCode) }),
      ],
      untabbed,
    ),
    lines(
      '需分配任务信息',
      [
        ['任务档案编号', taskNo],
        ['业务分类', bill.categoryName],
        ...priceLines(bill),
        ['生产团队', bill.productTeam_dictText],
        ['需分配合同额(元)', bill.separateContractAmount],
        ['需分配委托生产费用(元)', bill.needCutContractAmount],
        ['终止当前任务', bill.isCancel_dictText],
        ['说明', bill.reason],
      ],
      untabbed,
    ),
    cards(
      '新增需分配任务信息',
      () => bill.redistributionDtList,
      task => newTaskLines(task, bill),
      { ...untabbed, showsAll: true },
    ),
    !isByUnit(bill) &&
      cards(
        '需分配款项信息',
        () => bill.redistributionPlanVoList,
        node => [['款项类型', node.contractPaymentType_dictText], ...receivableLines(node)],
        untabbed,
      ),
    attachments(bill.attachment, '项目信息附件'),
    attachments(bill.file, '需分配任务附件'),
  ],
})
