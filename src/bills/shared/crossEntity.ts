import { need, request, unlessRefused } from '@/api/request'
import { late, tracked } from '@/frames/detail/late'

/** The ids of the companies that a team belongs to. */
export async function companiesOfTeam(teamId: string): Promise<string[]> {
  const path = '/api/erp/omc/teammanager/erpOmcTeamManager/findBelongCompanyIdsByTeamId'
  const ids = need(await request.get<string | null>(path, { id: teamId }))
  return ids ? ids.split(',') : []
}

/** Whether the paying company is none of the team's own: then the bill must say why. */
export async function isCrossEntity(teamId?: string | null, companyId?: string | null): Promise<boolean> {
  if (!teamId || !companyId) return false
  return isForeign(companyId, await companiesOfTeam(teamId))
}

export const isForeign = (companyId: string | null | undefined, companies: readonly string[]) =>
  !!companyId && companies.length > 0 && !companies.includes(companyId)

export interface MayGiveReason {
  companyDiffInstruction?: string | null
}

/** Stands in until the team's companies have been read: a stored bill that says why has the place for it at once. */
export const hasReason = ({ companyDiffInstruction }: MayGiveReason) => !!companyDiffInstruction

/** For a detail's `setup`. A refusal counts as "no". */
export function lateCrossEntity(bill: MayGiveReason, teamId?: string | null, companyId?: string | null) {
  const read = late(hasReason(bill), async () => !!(await unlessRefused(isCrossEntity(teamId, companyId))))
  // Nothing waits for it: a reason that was given shows at once.
  return { crossEntity: () => tracked(read).value }
}
