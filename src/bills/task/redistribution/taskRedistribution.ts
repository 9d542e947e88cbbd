import {
  checkTaskChangeAndStatusById,
  erpOmcTaskDistributionDtChildTable,
  queryReceivablePayment,
  verifyTaskRedistribution,
} from '@/api'
import { isByUnit, type Priced } from '@/bills/shared/pricing'
import { firstRefusalOf } from '@/bills/shared/refusals'
import { billKind, sharedNumber } from '@/frames/bill'
import { clientRowId } from '@/frames/form/rows/clientRowId'
import type { Code } from '@/utils/codes'
import { sum, type Amount } from '@/utils/money'
import { FIRST_HUNDRED } from '@/utils/paging'
import { paymentsIn } from '../payments'
import { TaskBill } from '../taskDistribution'

type Text = string | null

/** A new task, which gets a part of what is split off. */
export class RedistributedTaskRow {
  id = String(clientRowId())
  categoryCode?: Text
  categoryName?: Text
  pricingMode?: Code | null
  contractRate?: Amount
  contractAmount?: Amount
  cutContractAmount?: Amount
  productTeam?: Text
  productTeam_dictText?: Text
  productCompanyId?: Text
  teamLeader?: Text
  teamLeader_dictText?: Text
  taskFile?: Text
  taskDescription?: Text
}

/** One task's share of a payment. */
export class PlanTaskRow {
  taskId: Code = ''
  taskId_dictText?: string
  categoryName?: Text
  productTeam?: Text = ''
  productTeamName?: Text
  productCompanyId?: Text
  taskDesc?: Text = ''
  paymentRate: Amount = ''
  paymentMoney: Amount = ''
  projectId?: string
  planId?: Code
}

/** A payment that the source task is to receive. */
export interface ReceivablePaymentNode {
  id: Code
  planId?: Code
  paymentName?: Text
  /** What its tasks share. */
  isAllowDistributionMoney?: Amount
  paymentDate?: Text
  paymentDesc?: Text
  contractPaymentType?: Code | null
  /** 1: its receivable has been generated. */
  shouldPayFlag?: Code | null
  planTaskVoList?: PlanTaskRow[] | null
  taskId_dictText?: string
}

/** Splits amounts off a running task, for new ones. Its own `contractAmount` and `cutContractAmount` are what stays. */
export class TaskRedistributionBill extends TaskBill {
  separateContractAmount: Amount = ''
  needCutContractAmount: Amount = ''
  /** 1: the source task ends. */
  isCancel: Code = ''
  reason = ''
  file = ''
  purchaseFile = ''
  redistributionDtList: RedistributedTaskRow[] = []
  redistributionPlanVoList: ReceivablePaymentNode[] = []
}
export type Redistribution = TaskRedistributionBill

export const sharesOf = (node: ReceivablePaymentNode) => node.planTaskVoList ?? []

/** Writes beside each payment which tasks share it. */
export function nameTasks(nodes: ReceivablePaymentNode[]) {
  for (const node of nodes)
    node.taskId_dictText = sharesOf(node)
      .map(share => share.categoryName)
      .join(',')
  return nodes
}

/** A task's payments: as they stand, or as the bill `mainId` shares them. */
export async function receivablesOf(task: Priced & { taskId?: string }, mainId?: string) {
  const { taskId } = task
  if (!taskId) return []
  const query = { taskId, mainId, type: mainId ? '2' : '1' }
  return nameTasks(paymentsIn(await queryReceivablePayment<ReceivablePaymentNode[] | null>(query), task))
}

export const taskRedistribution = billKind<Redistribution>({
  record: TaskRedistributionBill,
  url: '/api/erp/task/erpOmcTaskRedistribution',
  head: { applicant: 'handlerId', department: 'handlerDeptId', departmentText: 'handlerDeptId_dictText' },
  number: sharedNumber('RWZFP', '05'),
  lists: {
    redistributionDtList: mainId => erpOmcTaskDistributionDtChildTable({ mainId }),
    redistributionPlanVoList: async (id, stored) => receivablesOf(await stored, id),
  },
  body: bill => ({
    ...bill,
    // The server has these two under the names of a task's budget.
    expectWorkTime: sum(bill.redistributionDtList, 'contractAmount'),
    workCost: 0,
    redistributionPlanVoList: isByUnit(bill) ? undefined : bill.redistributionPlanVoList,
  }),
  process: {
    flowCode: 'dev_erp_omc_task_redistribution_001',
    formUrl: '/erp/omc/taskredistribution/modules/ErpOmcTaskRedistributionForm',
    formUrlMobile: '/pages/synergy/ErpOmcTaskRedistributionForm',
    beanName: 'erpOmcTaskRedistributionServiceImpl',
    processId: '1557666877169283074',
  },
})

export const shownRedistribution = billKind<Redistribution>({
  ...taskRedistribution,
  lists: {
    ...taskRedistribution.lists,
    redistributionDtList: mainId => erpOmcTaskDistributionDtChildTable({ ...FIRST_HUNDRED, field: 'id', mainId }),
  },
})

export const mayBeSplit = ({ id, taskId }: Redistribution) =>
  firstRefusalOf(
    () => verifyTaskRedistribution({ id }),
    () => checkTaskChangeAndStatusById({ id: taskId }),
  )
