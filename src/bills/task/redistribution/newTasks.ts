/*
 * Describes the rows of new tasks on a redistribution bill: how a row is shown, started and
 * edited, and what follows when it changes. Picking a category or a team also copies related
 * values from the picked record onto the row. Once a row is saved or removed, the change is
 * carried into the payments' shares on the same bill, since those repeat parts of their task.
 */
import { filesOrNone } from '@/bills/shared/filesButton'
import { estimated, type Priced } from '@/bills/shared/pricing'
import { assign, fields } from '@/fields'
import type { Line } from '@/frames/detail'
import type { RowKind } from '@/frames/form'
import { teamsPopup } from '@/qx-components/pickers'
import { priceLines } from '../lines'
import { dropSharesOf, followTask } from './shares'
import { RedistributedTaskRow, type Redistribution } from './taskRedistribution'

export const newTaskLines = (task: RedistributedTaskRow, priced: Priced = task): Line[] => [
  ['业务分类', task.categoryName],
  ...priceLines(task, priced),
  ['生产团队', task.productTeam_dictText],
  ['任务附件', filesOrNone(task.taskFile)],
  ['任务说明', task.taskDescription],
]

export const newTasks = (bill: Redistribution): RowKind<RedistributedTaskRow> => ({
  record: RedistributedTaskRow,
  name: task => task.categoryName ?? '',
  words: { editor: '需分配任务' },
  can: { add: !!bill.taskId },
  // The row starts with the bill's pricing mode because its price lines and amount labels are
  // worked out from the row itself, not from the bill.
  add: () => ({ pricingMode: bill.pricingMode }),
  lines: task => newTaskLines(task),
  fields(task) {
    const f = fields(task)
    const amount = (name: 'contractAmount' | 'cutContractAmount', label: string) =>
      f.money(name, `${label}(元)`, { required: `请输入${label}` })
    return [
      f.category('categoryCode', '业务分类', {
        required: '请选择业务分类',
        selectParent: false,
        shows: task.categoryName ?? '',
        onPick: ({ categoryName }) => assign(task, { categoryName }),
      }),
      amount('contractAmount', estimated(task, '分配合同额')),
      amount('cutContractAmount', estimated(task, '委托生产费用')),
      f.pick('productTeam', '生产团队', teamsPopup, {
        required: '请选择生产团队',
        query: { tdlx: 3 },
        // The leader and the company belong to the team, so they change with it. A missing value
        // becomes an empty string, else the former team's leader would stay beside the new team.
        onPick: ({ tdfzr, belongCompanyId }) =>
          assign(task, {
            teamLeader: tdfzr ?? '',
            teamLeader_dictText: tdfzr ?? '',
            productCompanyId: belongCompanyId ?? '',
          }),
      }),
      f.files('taskFile', '任务附件'),
      f.area('taskDescription', '任务说明'),
    ]
  },
  onChange(_tasks, { saved: [task], removed }) {
    // Saving rewrites the shares that name this task and then the payments' task names, so a
    // renamed task or a new team shows there at once.
    if (task) followTask(bill, task)
    if (removed) dropSharesOf(bill, removed)
  },
})
