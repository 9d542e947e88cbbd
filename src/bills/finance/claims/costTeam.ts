import type { ShallowUnwrapRef } from 'vue'
import { unlessRefused } from '@/api/request'
import { isCrossEntity } from '@/bills/shared/crossEntity'
import type { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { lookUp } from '@/frames/form'

export type TeamCompany = ShallowUnwrapRef<ReturnType<typeof useTeamCompany>>

/** The teams that a claimant's posts allow. */
export const costTeams = ({ proposerDeptId }: { proposerDeptId: string }) => ({
  isApi: 'expenseReimbursement',
  proposerDeptId,
  tdlx: 3,
})

/** For a node page's `setup`, where neither team nor company can change. */
export const useCrossEntity = (teamId: string | null, companyId: string | null) => ({
  isCrossEntity: lookUp(
    () => teamId,
    team => unlessRefused(isCrossEntity(team, companyId)),
  ),
})
