/*
 * Opens, fills in and vets a resignation for the person who is leaving. `ownResignation` takes
 * over the shared kind but reads from the user's unsubmitted bills and asks for the handover lists
 * afresh. `prefill` readies a new bill with post, contract and lists, and `whyNotLeave` names what
 * still stands in the way.
 */
import { erpFinanceLoanBillApi, erpHrEmployeeResignBillApi as api } from '@/api'
import { need, readRows, unlessRefused } from '@/api/request'
import { take, TOLD, type Verdict } from '@/fields'
import type { BillKind } from '@/frames/bill'
import { readLists } from '@/frames/reading'
import { modal, toast } from '@/platform'
import { getUserInfo } from '@/store'
import { is } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import { ownPost } from '../ownFile'
import type { Handover } from './handover'
import { handoverLists, resignation, type ResignationBill } from './resignation'

/** The resignation as its applicant opens it: one of those that aren't submitted. */
export const ownResignation: BillKind<ResignationBill> = {
  ...resignation,
  async read(id) {
    // The answer may hold several bills, so the id picks one; without a match the result is
    // undefined.
    const unsubmitted = await readRows<ResignationBill>(api.info({ employeeId: getUserInfo().empId }))
    return unsubmitted.find(bill => is(bill.id, id))
  },
  lists: {
    employeeTrainingList: async (_id, stored) =>
      api.erpEmployeeTrainingList({ employeeId: (await stored).employeeId, ...ALL_ROWS }),
    ...handoverLists(true),
  },
}

async function readContractEnd(employeeId: string) {
  const contracts = need(await api.queryContractByEmployeeId<{ endDate?: string | null }[] | null>({ employeeId }))
  if (!contracts?.length) void toast('您暂无员工合同！')
  return contracts?.[0]?.endDate
}

/** A new bill has rows from the start. */
export async function prefill(bill: ResignationBill) {
  // `employeeId` must be set by now, as contract and lists are asked for by it. The unsaved bill
  // has no id, hence the '', and is itself passed as the stored one.
  const [post, contractEnd, lists] = await Promise.all([
    ownPost(),
    unlessRefused(readContractEnd(bill.employeeId)),
    readLists(ownResignation as BillKind<object>, '', Promise.resolve(bill), { whole: true }),
  ])
  take(bill, post, ['teamId', 'positionLevelId'], { positionId: 'postId' })
  Object.assign(bill, { contractTime: contractEnd ?? '' }, lists)
}

const lacksSuccessor = (rows: Handover[], list: string) =>
  rows.some(row => !row.handoverPerson) && `请完善“${list}”中的交接人！`

async function hasDebts(proposer: string): Promise<Verdict> {
  const asking = erpFinanceLoanBillApi.gainBorrowMoney<{ outstandingAmount?: Amount } | null>({ proposer, amount: 0 })
  // A missing amount counts as no debt, and so do '' and '0.00', which `Number` turns into 0; a
  // refusal throws instead.
  const owed = need(await asking)?.outstandingAmount ?? 0
  if (Number(owed) === 0) return
  await modal({ title: `你还有${owed}元的借款未清账，请清账后再发起离职申请!`, content: '', showCancel: false })
  return TOLD
}

/**
 * `||` stops at the first objection, so debts are looked up only once the successors are complete.
 * Undertaken projects may stay open.
 */
export const whyNotLeave = async (bill: ResignationBill) =>
  lacksSuccessor(bill.employeeManagedProjects, '负责的项目') ||
  lacksSuccessor(bill.employeePostInfos, '任职的岗位') ||
  hasDebts(bill.employeeId)
