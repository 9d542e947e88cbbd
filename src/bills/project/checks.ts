/*
 * Holds the checks on a project bill that can refuse it. A verdict is the text of the refusal, or
 * nothing if there is no objection. Checks that need only the bill come before those that ask the
 * server, so a bill with incomplete rows costs no request. `rowChecks` takes the check for
 * production heads as a parameter, so a caller can choose between asking team by team and asking
 * for all teams at once.
 */
import {
  erpOmcProjectCheckProjectTenderEnd,
  valdateApprovalUserExist,
  valdateEachProductTeamLeader,
  valdateProductTeamLeader,
  verifyProjectAbnormalTermination,
} from '@/api'
import { estimated } from '@/bills/shared/pricing'
import { refusalOf } from '@/bills/shared/refusals'
import { teamAlias } from '@/bills/shared/titleNames'
import type { Verdict } from '@/fields'
import { big, money, sum } from '@/utils/money'
import { isNumeric } from './entering'
import type { ProjectApplyBill } from './projectApply'
import { leavesNoMoney } from './takeovers'

/** Names the first team that has no production head. */
async function headsOneByOne(teamIds: string[]): Promise<Verdict> {
  // Asks in turn and stops at the first refusal, so the teams after it are not asked about.
  for (const teamId of teamIds) {
    const { success } = await valdateProductTeamLeader({ teamId })
    if (!success) return `${(await teamAlias(teamId)) || teamId}团队，生产负责人岗位未找到`
  }
}

export async function headsAtOnce(teamIds: string[]): Promise<Verdict> {
  // The aliases are looked up side by side and keep the order of `teamIds`. One failed lookup
  // fails the whole check.
  const teams = await Promise.all(teamIds.map(async teamId => ({ teamId, productTeam: await teamAlias(teamId) })))
  return refusalOf(valdateEachProductTeamLeader(teams))
}

/** There are rows, each has a team, their sum is the bill's amount, and the teams have production heads. */
export async function rowChecks(bill: ProjectApplyBill, haveHeads = headsOneByOne): Promise<Verdict> {
  const rows = bill.categoryList
  if (!rows.length) return '请填写任务信息！'
  // A row without a team adds nothing, so three rows with one team missing give two ids, and the
  // comparison below notices it.
  const teamIds = rows.flatMap(row => row.productTeam || [])
  if (teamIds.length < rows.length) return '请完善任务子表信息！'
  // An amount that is not numeric fails before the sum counts. Both sides are then compared as
  // money texts, so 60.5 and 39.5 match a bill amount of '100'.
  const addsUp =
    rows.every(row => isNumeric(row.contractAmount)) &&
    money(sum(rows, 'contractAmount')) === money(bill.estimatedContractAmount)
  if (addsUp) return haveHeads(teamIds)
  return `所有${estimated(bill, '分配金额')}总计和预计合同额不相等，请重新填写！`
}

export async function mayChangeSo(bill: ProjectApplyBill): Promise<Verdict> {
  // A change that leaves no money needs an amount of zero, and this is settled before the server
  // is asked.
  if (leavesNoMoney(bill.projectChangeStatus) && !big(bill.estimatedContractAmount).eq(0)) return '预计合同额不为0'
  return refusalOf(verifyProjectAbnormalTermination({ id: bill.projectId, type: bill.projectChangeStatus }))
}

/**
 * The advance project's id goes first; `projectId` stands in when there is none.
 */
export const tenderHasEnded = ({ finalProjectId, projectId, lx, isPrepareEstablish }: ProjectApplyBill) =>
  refusalOf(erpOmcProjectCheckProjectTenderEnd({ id: finalProjectId || projectId, type: lx, isPrepareEstablish }))

export const approversExist = ({ id }: ProjectApplyBill) => refusalOf(valdateApprovalUserExist({ id }))
