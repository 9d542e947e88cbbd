import { standardHoursOf } from '@/bills/shared/category'
import { firstObjection } from '@/bills/shared/checks'
import { isByUnit } from '@/bills/shared/pricing'
import { assign, take, type Verdict } from '@/fields'
import type { BillKind } from '@/frames/bill'
import type { Path } from '@/frames/form'
import type { ProgressTemplate } from '@/qx-components/pickers'
import { hasOneHead } from './heads'
import { addProjectLeading, budgetOf, checkMembers } from './members'
import { hasUnlinkedPayment, unlinked } from './payments'
import {
  paymentsOfTask,
  paymentsToSend,
  taskDistribution,
  type Distribution,
  type TaskPaymentNodeRow,
  type TaskProgressNodeRow,
} from './taskDistribution'

export interface NodeFieldRules<M> {
  editable: Path<M>[]
  /** Also what the node can't change: an earlier one has filled it in, or the bill must go back. */
  required: Path<M>[]
  checks?: ((bill: M) => Verdict)[]
}

const notes = ['instruction', 'taskFile'] as const
const inCharge = ['executeDepart', 'minister', 'projectLeading'] as const
const plan = [
  'projectOfficer',
  'isOutReport',
  'outsourcingFee',
  'travelFee',
  'professionReviewFee',
  'otherCost',
  'templateId',
] as const

export const paymentsAreLinked = (bill: Distribution) => hasUnlinkedPayment(bill) && '请完善款项进度！'

export const nodeRules: Record<string, NodeFieldRules<Distribution> | undefined> = {
  // The production head
  scfzr: {
    editable: [...inCharge, 'expenseAccountingMethod', ...notes],
    required: ['executeDepart', 'minister', 'expenseAccountingMethod'],
  },
  // The head of the implementing department
  ssbmfzr: {
    editable: ['projectLeading', 'approvalLevel', 'complexity', 'projectOfficer', ...notes],
    required: ['projectLeading', 'approvalLevel', 'complexity'],
  },
  // The project leader
  xmfzr: {
    editable: [...plan, 'distributionDtList', 'progressNodeVoList', ...notes],
    required: [...inCharge, ...plan],
    checks: [checkMembers, paymentsAreLinked],
  },
  // The project officer
  xmzy: { editable: ['approvalEngineer', ...notes], required: [...inCharge, 'approvalEngineer'] },
}

export const checkAt = (node: string, bill: Distribution) =>
  firstObjection([...(nodeRules[node]?.checks ?? []), hasOneHead], bill)

/** Gets the bill ready for its project leader. Answers the task's own payment rows, where they could be read. */
export async function prepareForLeader(bill: Distribution) {
  const [distributionDtList, standardHours, payments] = await Promise.all([
    addProjectLeading(bill),
    standardHoursOf(bill.categoryCode).catch(() => bill.standardHours),
    paymentsOfTask(bill.taskId).catch(() => undefined),
  ])
  assign(bill, { distributionDtList, standardHours })
  return payments
}

/** The payments begin anew: from the task's where those are known, else from the bill's own. */
export function takeTemplate(
  bill: Distribution,
  template: Partial<ProgressTemplate>,
  nodes: TaskProgressNodeRow[],
  ofTask?: TaskPaymentNodeRow[] | null,
) {
  take(bill, template, ['templateName', 'confirmIncomeMethod', 'isAddChildNode'])
  assign(bill, { progressVoList: nodes, progressNodeVoList: unlinked(ofTask ?? bill.progressNodeVoList) })
}

/** An empty list of members is not sent. */
export const membersToSend = ({ distributionDtList: rows }: Distribution) => (rows.length ? rows : undefined)

export const distributionAtNode: BillKind<Distribution> = {
  ...taskDistribution,
  body: bill => ({
    ...bill,
    ...budgetOf(bill),
    distributionDtList: membersToSend(bill),
    progressNodeVoList: isByUnit(bill)
      ? undefined
      : paymentsToSend(bill)?.map(row => ({ ...row, taskId: bill.taskId })),
  }),
}
