/*
 * Lets the user divide each payment of the source task among tasks, by percentage. A payment holds
 * a nested list of shares; a share's task is picked from the `tasks` handed in, and the picked
 * task fills in the name, description and team. The percentage is typed and the money is derived
 * from it. When payments are saved, their text of task names is rebuilt from the shares.
 */
import { STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { coded, type Line } from '@/frames/detail'
import { rowList, type RowKind } from '@/frames/form'
import { found, picker } from '@/qx-components/pickerEngine/definition'
import { teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { money } from '@/utils/money'
import { checkShares, isGenerated } from './checks'
import { giveTo } from './shares'
import { moneyByRate } from './split'
import {
  nameTasks,
  PlanTaskRow,
  type ReceivablePaymentNode,
  type RedistributedTaskRow,
  type Redistribution,
} from './taskRedistribution'

type Candidates = readonly RedistributedTaskRow[]

/** `selectProjectTaskInputPopup`: among the tasks that the bill offers. */
const candidateTasks = picker({
  query: { tasks: [] as Candidates },
  // The candidates are already in memory, so all of them come back as one single page. The list is
  // copied, which keeps the picker's records apart from the caller's readonly array.
  list: async ({ tasks }) => found({ records: [...tasks], total: tasks.length, current: 1, pages: 1 }),
  read: async (id, { tasks }) => found(tasks.filter(task => is(task.id, id))),
  title: 'categoryName',
  lines: [
    ['业务分类编码', 'categoryCode'],
    ['业务分类名称', 'categoryName'],
    ['合同占比(%)', task => money(task.contractRate)],
    ['分配合同额(元)', 'contractAmount'],
    ['生产团队', task => coded(task.productTeam, TEAMS)],
    ['团队负责人', task => coded(task.teamLeader, STAFF)],
    ['任务说明', 'taskDescription'],
  ],
})

/**
 * `node` supplies the amount to divide and the plan id, `bill` the project id, so these rows are
 * built anew for each payment.
 */
const planTasks = (bill: Redistribution, node: ReceivablePaymentNode, tasks: Candidates): RowKind<PlanTaskRow> => ({
  record: PlanTaskRow,
  name: '关联任务',
  lines: share => [
    ['生产团队', coded(share.productTeam, TEAMS)],
    ['业务名称', share.categoryName],
    ['任务说明', share.taskDesc],
    ['款项分配占比(%)', share.paymentRate],
    ['款项分配金额(元)', share.paymentMoney],
  ],
  fields(share) {
    const f = fields(share)
    return [
      f.pick('taskId', '业务名称', candidateTasks, {
        required: true,
        query: { tasks },
        // The team field below is readonly and required: it gets its value here, when `giveTo`
        // copies the task's team, name and description to the share.
        onPick: task => giveTo(share, task),
      }),
      f.pick('productTeam', '生产团队', teamsPopup, { required: true, readonly: true }),
      f.number('paymentRate', '款项分配占比(%)', {
        required: true,
        digit: 2,
        min: 0.01,
        max: 100,
        // The money is worked out when the percentage field is left: 33.33 percent of 10000 gives
        // 3333.00. Each share is rounded by itself, so the money of several shares may add up to a
        // cent more or less than the payment.
        onLeft: rate => assign(share, { paymentMoney: moneyByRate(node.isAllowDistributionMoney, rate) }),
      }),
      f.number('paymentMoney', '款项分配金额(元)', { required: true, readonly: true, digit: 2 }),
      f.shown('taskDesc', '任务说明'),
    ]
  },
  // The form has no fields for these two ids, so a saved share gets them here from the bill and
  // the payment it belongs to.
  onChange: (_shares, { saved: [share] }) =>
    share && assign<PlanTaskRow>(share, { projectId: bill.projectId, planId: node.planId }),
})

export const receivableLines = (node: ReceivablePaymentNode): Line[] => [
  ['款项名称', node.paymentName],
  ['款项节点说明', node.paymentDesc],
  ['款项关联任务', node.taskId_dictText],
  ['款项金额(元)', node.isAllowDistributionMoney],
  ['应收状态', isGenerated(node) ? '已生成' : '未生成'],
]

/**
 * Payments can't be removed here, and one whose receivable has been generated can't be edited
 * either, which keeps its shares as they were.
 */
export const receivables = (bill: Redistribution, tasks: Candidates): RowKind<ReceivablePaymentNode> => ({
  name: '款项',
  can: { remove: false, edit: node => !isGenerated(node) },
  lines: receivableLines,
  fields(node) {
    const f = fields(node)
    return [
      f.shown('paymentName', '款项名称'),
      f.computed('款项金额(元)', money(node.isAllowDistributionMoney)),
      f.shown('paymentDate', '预计款项日期'),
      f.shown('paymentDesc', '款项节点说明'),
      section('关联任务', [rowList(node, 'planTaskVoList', planTasks(bill, node, tasks))]),
    ]
  },
  check: checkShares,
  onChange(_nodes, { saved }) {
    // `nameTasks` returns the nodes it has just labelled, so one loop does both jobs. The flag is
    // filled in where it is empty or null; a '1' stays.
    for (const node of nameTasks(saved)) node.shouldPayFlag ||= '0'
  },
})
