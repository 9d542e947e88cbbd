/*
 * Fills a distribution bill from the chosen project or task, and settles which of its parts are
 * read and sent. Choosing a project empties what a former task brought; choosing a task copies its
 * fields and payments, and choosing none takes them off the bill. A stored draft is put in order
 * by the same functions, and `body` decides at sending whether the payment rows go along.
 */
import { checkTaskEffective } from '@/api'
import { isByUnit } from '@/bills/shared/pricing'
import { refusalOf } from '@/bills/shared/refusals'
import { assign, take } from '@/fields'
import type { BillKind } from '@/frames/bill'
import type { ProjectRecord, ProjectTaskRow } from '@/qx-components/pickers'
import { refreshProjectNumber } from './archiveNumbers'
import { copyProject, decidedForTask, empty, ofTask } from './copies'
import { exactSumsOf } from './members'
import {
  hasOwnPayments,
  taskDistribution,
  taskLists,
  type Distribution,
  type TaskPaymentNodeRow,
} from './taskDistribution'

/** What the applicant fills in, with or without a task. */
const ofApplicant = ['executeDepart', 'executeDepartText', 'minister', 'projectLeading', 'instruction', 'taskFile']

const withoutBail = { paymentDesc: null, isCollectionPayment: null }

export function takeProject(bill: Distribution, project: Partial<ProjectRecord>) {
  copyProject(bill, project)
  take(bill, project, ['businessCompanyId'])
  empty(bill, ['taskId', ...ofTask])
  bill.progressNodeVoList = []
}

/** Without a task, all that hangs on one is left out of the bill. */
function dropTask(bill: Distribution, kept: readonly string[] = []) {
  // Read before the loop: a `bail` deleted there would look like one that was never on the bill.
  const hadBail = bill.bail !== undefined
  for (const name of [...ofTask, ...decidedForTask, 'executeDepartText']) {
    if (kept.includes(name)) continue
    // Deleted, not emptied: `body` spreads the bill, and a key that is gone isn't sent.
    Reflect.deleteProperty(bill, name)
    Reflect.deleteProperty(bill, `${name}_dictText`)
  }
  assign(bill, { progressVoList: [], progressNodeVoList: [], ...(hadBail && withoutBail) })
}

export function takeTask(bill: Distribution, task: Partial<ProjectTaskRow>, payments?: TaskPaymentNodeRow[] | null) {
  if (!task.id) return dropTask(bill)
  take(bill, task, ofTask)
  bill.progressNodeVoList = (!isByUnit(task) && payments) || []
}

export function prepareDraft(bill: Distribution) {
  if (!bill.id) return
  // Also empties `taskId`, so a draft without a project goes on to `dropTask` below, which spares
  // what the applicant filled in.
  if (!bill.projectId) takeProject(bill, {})
  refreshProjectNumber(bill)
  if (!bill.taskId) return dropTask(bill, ofApplicant)

  // '0.00', '' and null all come to 0 here and count as no bail; undefined means that the bill has
  // no such field.
  if (bill.bail !== undefined && !Number(bill.bail)) assign(bill, withoutBail)
  assign(bill, exactSumsOf(bill.distributionDtList))
}

const hasTask = (stored: Promise<Distribution>) => stored.then(bill => bill.projectId && bill.taskId)

export const application: BillKind<Distribution> = {
  ...taskDistribution,
  head: { ...taskDistribution.head, departmentText: 'handlerDeptId_dictText' },
  lists: {
    ...taskLists,
    // Waits for the stored bill first: without both project and task the list is empty, and no
    // request is made.
    distributionDtList: async (id, stored) => ((await hasTask(stored)) ? taskLists.distributionDtList(id) : []),
    progressVoList: async (id, stored) => ((await hasTask(stored)) ? taskLists.progressVoList(id, stored) : []),
  },
  /** A bill without payment rows of its own shows its task's. By unit only a former task's are taken off. */
  body(bill, step) {
    const { progressNodeVoList: rows } = bill
    const sendsPayments = bill[hasOwnPayments] && (step === 'draft' || !isByUnit(bill) || !rows.length)
    return { ...bill, progressNodeVoList: sendsPayments ? rows : undefined }
  },
}

export const mayBeDistributed = ({ taskId: id }: Distribution) => refusalOf(checkTaskEffective({ id }))
