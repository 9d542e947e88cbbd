import { erpOmcContractManagerPlanLatestList, listContractTaskByProjectId } from '@/api'
import { readAllRows, unlessRefused } from '@/api/request'
import { assign } from '@/fields'
import type { At } from '@/frames/form'
import type { ProjectTaskRow } from '@/qx-components/pickers/tasks'
import type { Payment, TaskShare } from '../rows'
import { followFiling, followSeal } from '../sealFields'
import { alignShares } from '../shareFigures'
import { readShares } from '../taskShares'
import { asRead, isChange, withTaskNames } from '../terms'
import { isAllotting } from './nodes'
import { completed, firstPlan } from './plan'
import { receivableLists, type Receivable } from './receivable'
import { taxRowsFor } from './taxRow'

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
  bill.lx = query.lx || 1
  if (isChange(bill)) assign(bill, { sfbgkxxx: '0', caId: '', bglx: '', stopTime: '' })
  else assign(bill, { planList: firstPlan(), rateList: await taxRowsFor(bill) })
}

async function loadOwnRows(bill: Receivable) {
  const [plan, classList] = await Promise.all([
    readAllRows<Payment>(receivableLists.planList(bill.id!)),
    readAllRows<TaskShare>(receivableLists.classList(bill.id!)),
  ])
  assign(bill, { planList: completed(plan), classList })
  alignShares(bill)
}

/** What a refusal leaves empty here can't be saved: the sums object. The bill can still be returned. */
async function loadLatestRows(bill: Receivable) {
  const { id, xmmc: projectId, htbh: contractBillNo } = bill
  const tasks = unlessRefused(listContractTaskByProjectId<ProjectTaskRow>({ id, projectId })).then(found => found ?? [])
  const [plan = [], classList] = await Promise.all([
    unlessRefused(readAllRows<Payment>(erpOmcContractManagerPlanLatestList({ mainId: id, contractBillNo }))),
    readShares(tasks, task => ({ htzb: task.contractRate })),
  ])
  assign(bill, { planList: asRead(withTaskNames(plan)), classList })
}

/** The node says where the plan and the tasks come from. */
export async function openAtNode(bill: Receivable, { node }: At) {
  await Promise.all([tidy(bill), isAllotting(node) ? loadLatestRows(bill) : loadOwnRows(bill)])
}
