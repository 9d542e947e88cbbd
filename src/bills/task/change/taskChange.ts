import {
  checkChangeTaskEffective,
  taskChangeMembers,
  taskChangeNodes,
  taskChangePayments,
  verifyTaskChange,
} from '@/api'
import { need, readRows, rowsOf } from '@/api/request'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { isByUnit, type Priced } from '@/bills/shared/pricing'
import { firstRefusalOf } from '@/bills/shared/refusals'
import { billKind, sharedNumber } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { plus } from '@/utils/money'
import { exactSumsOf } from '../members'
import { paymentsIn } from '../payments'
import {
  ErpOmcTaskDistribution,
  taskDistribution,
  taskLists,
  type Member,
  type TaskPaymentNodeRow,
  type TaskProgressNodeRow,
} from '../taskDistribution'

/** Changes a running task, or hands it over to another team, whose people then fill in their part. */
export class TaskChangeBill extends ErpOmcTaskDistribution {
  override applyType: Code = 2
  override businessCompanyId?: string = undefined
  override purchaseFile?: string | null = undefined
  bpmBizTitle = ''
  /** The department's path, as the node page sends it. The server spells it so. */
  hanlderDeptText?: string
  /** The task's team when it was chosen. */
  oldProductTeam?: string | null
  /** 1: another template has been chosen on this bill. */
  isTemplateCancel?: Code
}

export const handsOver = (bill: TaskChangeBill) => (bill.oldProductTeam ?? '') !== (bill.productTeam ?? '')

export function totalsOf(bill: TaskChangeBill) {
  const sums = exactSumsOf(bill.distributionDtList)
  const { outsourcingFee, travelFee, professionReviewFee, otherCost } = bill
  return { ...sums, totalProjectBudget: plus(sums.workCost, outsourcingFee, travelFee, professionReviewFee, otherCost) }
}

/** Whose lists are read: a stored bill's, or without an `id` those that the task has now. */
interface Owner extends Priced {
  id?: string
  projectId: string
  taskId: string
  templateId?: string | null
}

const queryOf = ({ id = '', projectId, taskId }: Owner) => ({ handlerType: id ? 2 : 1, id, projectId, taskId })

export const membersOf = (owner: Owner) => readRows<Member>(taskChangeMembers(queryOf(owner)))

/** A stored bill without a template has no steps to lose. */
export async function stepsOf(owner: Owner) {
  const answer = await taskChangeNodes<TaskProgressNodeRow[] | null>({ ...queryOf(owner), isChild: '0' })
  return !answer.success && owner.id && !owner.templateId ? [] : rowsOf(need(answer))
}

export const paymentsOf = async (owner: Owner) =>
  paymentsIn(await taskChangePayments<TaskPaymentNodeRow[] | null>(queryOf(owner)), owner)

const ofBill =
  <Row>(read: (owner: Owner) => Promise<Row[]>) =>
  async (id: string, stored: Promise<Owner>) => {
    const bill = await stored
    return bill.projectId && bill.taskId ? read({ ...bill, id }) : []
  }

export const taskChange = billKind<TaskChangeBill>({
  record: TaskChangeBill,
  api: taskDistribution.api,
  head: { applicant: 'handlerId', department: 'handlerDeptId', departmentText: 'handlerDeptId_dictText' },
  number: sharedNumber('RWBG', '05'),
  lists: {
    distributionDtList: ofBill(membersOf),
    progressVoList: ofBill(stepsOf),
    progressNodeVoList: ofBill(paymentsOf),
  },
  title: numberedTitle,
  body: bill => ({
    ...bill,
    ...totalsOf(bill),
    progressNodeVoList: isByUnit(bill) ? undefined : bill.progressNodeVoList,
  }),
  process: {
    flowCode: 'dev_erp_omc_task_distribution_002',
    formUrl: '/erp/omc/taskdistribution/modules/taskchange/ErpProgressTaskChangeListForm',
    formUrlMobile: '/pages/synergy/ErpOmcTaskChangeForm',
    beanName: 'erpOmcTaskDistributionChangeServiceImpl',
    processId: '1557666877169283074',
  },
})

export const taskChangeAtNode = billKind<TaskChangeBill>({
  ...taskChange,
  lists: {
    ...taskChange.lists,
    /** A refusal means "none" only on a hand-over that the new team hasn't planned yet. */
    async distributionDtList(id, stored) {
      const answer = await taskLists.distributionDtList(id)
      if (answer.success) return answer
      const bill = await stored
      return handsOver(bill) && !bill.templateId ? [] : answer
    },
  },
})

export const mayBeChanged = ({ id, taskId }: TaskChangeBill) =>
  firstRefusalOf(
    () => verifyTaskChange({ id }),
    () => checkChangeTaskEffective({ id: taskId }),
  )
