import { checkTaskEffective } from '@/api'
import { isByUnit } from '@/bills/shared/pricing'
import { refusalOf } from '@/bills/shared/refusals'
import { assign, take } from '@/fields'
import type { BillKind } from '@/frames/form'
import type { ProjectRecord } from '@/qx-components/pickers/projects'
import type { ProjectTaskRow } from '@/qx-components/pickers/tasks'
import { refreshProjectNumber } from './archiveNumbers'
import { copyProject, decidedForTask, empty, ofTask } from './copies'
import { exactSumsOf } from './members'
import {
  ownPaymentsOf,
  paymentsOfTask,
  taskDistribution,
  taskLists,
  type Distribution,
  type TaskPaymentNodeRow,
} from './taskDistribution'

const withoutBail = { paymentDesc: null, isCollectionPayment: null }

export function takeProject(bill: Distribution, project: Partial<ProjectRecord>) {
  copyProject(bill, project)
  take(bill, project, ['businessCompanyId'])
  empty(bill, ['taskId', ...ofTask])
}

/** Without a task, all that hangs on one is left out of the bill. */
function dropTask(bill: Distribution) {
  const hadBail = bill.bail !== undefined
  for (const name of [...ofTask, ...decidedForTask]) {
    Reflect.deleteProperty(bill, name)
    Reflect.deleteProperty(bill, `${name}_dictText`)
  }
  assign(bill, { progressVoList: [], progressNodeVoList: [], ...(hadBail && withoutBail) })
}

export function takeTask(bill: Distribution, task: Partial<ProjectTaskRow>, payments?: TaskPaymentNodeRow[] | null) {
  if (!task.id) return dropTask(bill)
  take(bill, task, ofTask)
  bill.progressNodeVoList = payments ?? []
}

/** Only these send their payment rows: the others show the task's. */
const withOwnPayments = new WeakSet<Distribution>()

export async function prepareDraft(bill: Distribution) {
  if (!bill.id) return
  if (!bill.projectId) takeProject(bill, {})
  refreshProjectNumber(bill)
  if (!bill.taskId) return dropTask(bill)

  if (bill.bail !== undefined && !Number(bill.bail)) assign(bill, withoutBail)
  assign(bill, exactSumsOf(bill.distributionDtList))
  const own = await ownPaymentsOf(bill.id)
  if (own !== undefined) withOwnPayments.add(bill)
  bill.progressNodeVoList = (own === undefined ? await paymentsOfTask(bill.taskId) : own) ?? []
}

const hasTask = (stored: Promise<Distribution>) => stored.then(bill => bill.projectId && bill.taskId)

export const application: BillKind<Distribution> = {
  ...taskDistribution,
  head: { ...taskDistribution.head, departmentText: 'handlerDeptId_dictText' },
  lists: {
    distributionDtList: async (id, stored) => ((await hasTask(stored)) ? taskLists.distributionDtList(id) : []),
    progressVoList: async (id, stored) => ((await hasTask(stored)) ? taskLists.progressVoList(id, stored) : []),
  },
  body(bill, step) {
    const sendsPayments = withOwnPayments.has(bill) && (step === 'draft' || !isByUnit(bill))
    return { ...bill, progressNodeVoList: sendsPayments ? bill.progressNodeVoList : undefined }
  },
}

export const mayBeDistributed = ({ taskId: id }: Distribution) => refusalOf(checkTaskEffective({ id }))
