import { computed } from 'vue'
import { unlessRefused } from '@/api/request'
import { companiesOfTeam, hasReason, isForeign, lateCrossEntity } from '@/bills/shared/crossEntity'
import { lookUp } from '@/frames/form'
import type { Contract } from './contract'

type Payer = Pick<Contract, 'jytd' | 'qddw' | 'companyDiffInstruction'>

/** A form's `setup`: whether the paying company is none of the cost team's own. */
export function useCrossEntity(bill: Payer) {
  const companies = lookUp(
    () => bill.jytd,
    async teamId => (await unlessRefused(companiesOfTeam(teamId))) ?? [],
  )
  const gaveReason = hasReason(bill)
  return {
    isCrossEntity: computed(() => (companies.value ? isForeign(bill.qddw, companies.value) : gaveReason)),
  }
}

/** The same for a detail. */
export const latePayer = (bill: Payer) => lateCrossEntity(bill, bill.jytd, bill.qddw)
