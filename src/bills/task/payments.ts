import { need, rowsOf, type Envelope } from '@/api/request'
import { isByUnit, type Priced } from '@/bills/shared/pricing'
import { assign, fields, type FieldOptions } from '@/fields'
import type { Line, Value } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { is } from '@/utils/codes'
import { progressNodes } from './progress'
import type { Distribution, TaskPaymentNodeRow } from './taskDistribution'

type Payment = Shown<TaskPaymentNodeRow>
type Planned = Pick<Distribution, 'progressVoList'>

const linesWith = (row: Payment, step: Value): Line[] => [
  ['款项类型', row.contractPaymentType_dictText],
  ['款项名称', row.nodeName],
  ['款项金额(元)', row.paymentMoney],
  ['款项节点说明', row.nodeDesc],
  ['任务进度', step],
  ['节点进度(%)', row.taskProgress],
]

export const paymentLines = (row: Payment) => linesWith(row, row.taskNodeId_dictText)

/** A step whose name is not known stands there by its id. */
export const paymentCard = (row: Payment) => linesWith(row, row.taskNodeId_dictText || row.taskNodeId)

/** A task that is priced by unit sends no payments, so it can do without them. */
export const paymentsIn = <Row>(answer: Envelope<Row[] | null>, task: Priced) =>
  !answer.success && isByUnit(task) ? [] : rowsOf(need(answer))

export const hasUnlinkedPayment = (bill: Distribution) =>
  !isByUnit(bill) && bill.progressNodeVoList.some(row => !row.taskNodeId)

/** Copies that fall due with no step. */
export const unlinked = <Row extends TaskPaymentNodeRow>(rows: readonly Row[]): Row[] =>
  rows.map(row => ({ ...row, taskNodeId: '', taskNodeId_dictText: '', taskProgress: '' }))

/** Payments come from the contract: all that can be done here is to link them. */
const payments = (bill: Planned, link: FieldOptions): RowKind<TaskPaymentNodeRow> => ({
  name: '款项',
  onOpen(row) {
    const name = bill.progressVoList.find(node => is(row.taskNodeId, node.id))?.nodeName
    if (name) assign<TaskPaymentNodeRow>(row, { taskNodeId_dictText: name })
  },
  fields(row) {
    const f = fields(row)
    return [
      f.computed('款项类型', row.contractPaymentType_dictText),
      f.shown('nodeName', '款项名称'),
      f.shown('paymentMoney', '款项金额(元)'),
      f.shown('nodeDesc', '款项节点说明'),
      f.pick('taskNodeId', '任务进度', progressNodes, {
        ...link,
        query: { nodes: bill.progressVoList },
        onPick: node => assign(row, { taskProgress: node.nodeProgress || '' }),
      }),
    ]
  },
})

const words = { edit: '完善', editor: '款项进度' }

/** The project leader's editor of a new task. */
export const newTaskPayments = (bill: Planned): RowKind<TaskPaymentNodeRow> => ({
  ...payments(bill, { starred: true }),
  lines: paymentLines,
  can: { remove: false },
  check: row => !row.taskNodeId && '请选择任务进度',
  onChange: (_rows, { saved }) => saved.forEach(row => (row.paymentId = row.id)),
  words: { ...words, save: '确定' },
})

/** The editor of a running task, whose payments may be due already. */
export const runningTaskPayments = (bill: Planned): RowKind<TaskPaymentNodeRow> => ({
  ...payments(bill, { required: '请选择关联任务进度' }),
  lines: paymentCard,
  can: { remove: false, edit: row => !is(row.shouldPayFlag, 1) },
  words,
})
