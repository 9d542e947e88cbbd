/*
 * Builds the travel claim form. The payable figures are worked out anew when the bill is prepared,
 * and unfinished drives are brought up ahead of the other checks.
 */
import { checkOneProject } from '@/bills/finance/claims/oneProject'
import { checkTravelClaim, tellUnfinishedDrives } from '@/bills/finance/claims/travel/checks'
import { payable } from '@/bills/finance/claims/travel/figures'
import { travelClaim } from '@/bills/finance/claims/travel/travelClaim'
import { formSections } from '@/bills/finance/claims/travel/travelSections'
import { teamAlias } from '@/bills/shared/titleNames'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { assign } from '@/fields'
import { billForm } from '@/frames/form'

export default billForm(travelClaim, {
  prepare: bill => assign(bill, payable(bill)),
  setup: bill => useTeamCompany(bill),
  sections: formSections,
  checkFirst: tellUnfinishedDrives,
  // `||` stops at the first objection, so the alias is fetched only when the claim's own check
  // finds none. Rows of both kinds count for the one-project check.
  check: async bill =>
    checkTravelClaim(bill) ||
    checkOneProject(await teamAlias(bill.teamId), bill, [...bill.travelDetail, ...bill.reimbursementDetail]),
})
