import { need, request, unlessRefused } from '@/api/request'
import { late } from '@/frames/detail/late'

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

/** For a detail's `setup`. A refusal counts as "no". */
export const lateCrossEntity = (teamId?: string | null, companyId?: string | null) => ({
  crossEntity: late(false, async () => !!(await unlessRefused(isCrossEntity(teamId, companyId)))),
})
