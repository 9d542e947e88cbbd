import { computed, reactive, shallowRef, type ShallowUnwrapRef } from 'vue'
import { readCompanies } from '@/bills/shared/useTeamCompany'
import { assign, take } from '@/fields'
import { lookUp } from '@/frames/form'
import type { CompanyFileRecord } from '@/qx-components/pickers'
import type { PurchaseContractRecord } from './purchaseContract'

type Choice = 'procurementType' | 'signSealWay'

/** Whoever acted for the `former` company doesn't act for this one. */
export function takeCompany(
  bill: PurchaseContractRecord,
  former: string | undefined,
  company?: Partial<CompanyFileRecord>,
) {
  take(bill, company, [], {
    demandCompanyAddress: 'enterpriseAddress',
    demandRegistrationNumber: 'enterpriseCreditCode',
    demandBankName: 'bankName',
    demandBankAccountNo: 'bankAccountNo',
  })
  if (former) assign(bill, { psnName: '', psnMobile: '' })
}

/** What only the applicant's form knows. */
export function useApplying(bill: PurchaseContractRecord) {
  const chosen = reactive(new Set<Choice>())
  const storedTeam = bill.teamId
  const ofChosenTeam = shallowRef<{ companies?: string[] }>()
  const ofStoredTeam = lookUp(() => !ofChosenTeam.value && storedTeam, readCompanies)
  /** Undefined while they are unread. */
  const companies = computed(() => (ofChosenTeam.value ? ofChosenTeam.value.companies : ofStoredTeam.value))

  return {
    /** The linked bill and the file to seal are asked for only after these were chosen on the open page. */
    hasChosen: (choice: Choice) => chosen.has(choice),
    choose: (choice: Choice) => chosen.add(choice),
    /** The ids of the cost team's companies. */
    teamCompanies: computed(() => companies.value ?? []),
    /** Confirming the same team asks for its companies again. */
    mayAskAgain: computed(() => !companies.value),
    /** For the `onPick` of the cost team's field. A team that names no company changes nothing. */
    followTeam(companies: string[] | undefined, isOther: boolean) {
      if (companies?.length === 0) return
      ofChosenTeam.value = { companies }
      if (!isOther && bill.demandCompanName) return
      const demandCompanName = companies?.length === 1 ? companies[0] : ''
      if (!demandCompanName || bill.demandCompanName !== demandCompanName) takeCompany(bill, bill.demandCompanName)
      assign(bill, { demandCompanName })
    },
  }
}

export type Applying = ShallowUnwrapRef<ReturnType<typeof useApplying>>
