import { computed } from 'vue'
import { unlessRefused } from '@/api/request'
import { companiesOfTeam, isForeign, lateCrossEntity } from '@/bills/shared/crossEntity'
import { lookUp } from '@/frames/form'
import type { Contract } from './contract'

type Payer = Pick<Contract, 'jytd' | 'qddw'>

/** A form's `setup`: whether the paying company is none of the cost team's own. */
export function useCrossEntity(bill: Payer) {
  const companies = lookUp(
    () => bill.jytd,
    teamId => unlessRefused(companiesOfTeam(teamId)),
  )
  return { isCrossEntity: computed(() => isForeign(bill.qddw, companies.value ?? [])) }
}

/** The same for a detail. */
export const latePayer = (bill: Payer) => lateCrossEntity(bill.jytd, bill.qddw)
