import { erpFinanceProjectDepositBillqueryByEntity, erpOmcProjectId } from '@/api'
import { need, unlessRefused } from '@/api/request'
import type { ProjectRecord } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'

// What bills take from their project.

interface Deposit {
  remittanceAmount?: Amount
  records?: Deposit
}

/** Nothing without an id, or when the server refuses. */
export const readProject = (id: string | null | undefined) =>
  id ? unlessRefused(erpOmcProjectId<ProjectRecord | null>({ id }).then(need)) : undefined

/** What was remitted as a project's performance bond. Nothing without one; it throws where no answer came. */
export async function readBond(preProjectId: string | null | undefined): Promise<Amount> {
  // Without a project the server would answer somebody else's deposit.
  if (!preProjectId) return
  const query = { preProjectId, feeCategory: '2', bpmStatus: '3' }
  const found = await unlessRefused(erpFinanceProjectDepositBillqueryByEntity<Deposit | null>(query).then(need))
  return (found?.records ?? found)?.remittanceAmount
}

/** For `take`: the entry that holds a project's business team. */
export const teamEntryOf = (project: { oldTeamId?: unknown }) => (project.oldTeamId ? 'oldTeamId' : 'teamName')
