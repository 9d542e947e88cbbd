import type { ShallowUnwrapRef } from 'vue'
import type { useTeamCompany } from '@/bills/shared/useTeamCompany'

export type TeamCompany = ShallowUnwrapRef<ReturnType<typeof useTeamCompany>>

/** The teams that a claimant's posts allow. */
export const costTeams = ({ proposerDeptId }: { proposerDeptId: string }) => ({
  isApi: 'expenseReimbursement',
  proposerDeptId,
  tdlx: 3,
})
