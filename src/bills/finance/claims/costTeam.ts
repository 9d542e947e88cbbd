/** The teams that a claimant's posts allow. */
export const costTeams = ({ proposerDeptId }: { proposerDeptId: string }) => ({
  isApi: 'expenseReimbursement',
  proposerDeptId,
  tdlx: 3,
})
