/*
 * Puts a receivable contract into the state that its form works with. `openForm` tells a stored
 * bill from a new one by its `id`, while `openAtNode` goes by the node to either complete the
 * bill's own rows or load the latest ones. `listsAtNode` belongs to the latter: at an allotting
 * node it withholds the two lists that `loadLatestRows` then brings.
 */
import { erpOmcContractManagerPlanLatestList, listContractTaskByProjectId } from '@/api'
import { readAllRows, unlessRefused, type Envelope } from '@/api/request'
import { assign } from '@/fields'
import type { ChildList } from '@/frames/bill'
import type { At } from '@/frames/form'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import type { Payment } from '../rows'
import { followFiling, followSeal } from '../sealFields'
import { alignStoredShares } from '../shareFigures'
import { readShares } from '../taskShares'
import { asRead, isChange, withTaskNames } from '../terms'
import { isAllotting } from './nodes'
import { completed, firstPlan } from './plan'
import { receivableLists, type Receivable } from './receivable'
import { taxRowsFor } from './taxRow'

/**
 * For bills that are already stored. Null or undefined remarks become empty texts, and the stored
 * tax rows are passed along so that they are worked from rather than begun anew.
 */
async function tidy(bill: Receivable) {
  bill.bz ??= ''
  bill.yjxx ??= ''
  followSeal(bill)
  followFiling(bill)
  bill.rateList = await taxRowsFor(bill, bill.rateList)
}

export async function openForm(bill: Receivable, { query }: At) {
  if (bill.id) {
    bill.bglx = String(bill.bglx ?? '')
    bill.contractChangeReason ??= ''
    bill.planList = completed(bill.planList)
    return tidy(bill)
  }
  // A missing or empty `lx` in the query becomes 1.
  bill.lx = query.lx || 1
  // A change starts without a plan or tax rows, since they come with the contract that is picked.
  // Any other new bill gets its first ones here.
  if (isChange(bill)) assign(bill, { sfbgkxxx: '0', caId: '', bglx: '', stopTime: '' })
  else assign(bill, { planList: firstPlan(), rateList: await taxRowsFor(bill) })
}

/** The bill's own plan and tasks, which those who allot don't see. */
const unlessAllotting =
  (list: (id: string) => Promise<Envelope>): ChildList =>
  (id, _stored, node = '') =>
    isAllotting(node) ? undefined : list(id)

export const listsAtNode = {
  ...receivableLists,
  planList: unlessAllotting(receivableLists.planList),
  classList: unlessAllotting(receivableLists.classList),
}

function completeOwnRows(bill: Receivable) {
  bill.planList = completed(bill.planList)
  alignStoredShares(bill)
}

/** What a refusal leaves empty here can't be saved: the sums object. The bill can still be returned. */
async function loadLatestRows(bill: Receivable) {
  const { id, xmmc: projectId, htbh: contractBillNo } = bill
  // Not awaited here, so the plan is requested while the tasks are still on their way. Refused
  // tasks count as none.
  const tasks = unlessRefused(listContractTaskByProjectId<ProjectTaskRow>({ id, projectId })).then(found => found ?? [])
  const [plan = [], classList] = await Promise.all([
    unlessRefused(readAllRows<Payment>(erpOmcContractManagerPlanLatestList({ mainId: id, contractBillNo }))),
    readShares(tasks, task => ({ htzb: task.contractRate })),
  ])
  // Written together after both reads, so the bill never shows a new plan beside former tasks.
  assign(bill, { planList: asRead(withTaskNames(plan)), classList })
}

/** The node says where the plan and the tasks come from. */
export async function openAtNode(bill: Receivable, { node }: At) {
  await Promise.all([tidy(bill), isAllotting(node) ? loadLatestRows(bill) : completeOwnRows(bill)])
}
