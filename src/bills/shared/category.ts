import { businessCategoryPage, queryByCategoryCode } from '@/api'
import { need, readRows, unlessRefused } from '@/api/request'
import { lookUp } from '@/frames/form'
import { is, type Code } from '@/utils/codes'
import { times, type Amount } from '@/utils/money'

/** What a business category asks of its tasks. */
export interface BusinessCategoryInfo {
  /** 1: the audit of its reports asks for their type. */
  consulting?: Code | null
  reportApprovalLevel?: Code | null
  environmentalConsulting?: Code | null
  testingAndInspection?: Code | null
  enableApprovalLevel?: Code | boolean | null
  enableComplexity?: Code | boolean | null
  approvalLevelList?: { approvalLevel: Code; approvalLevelText: string }[] | null
  complexityList?: { complexity: Code; complexityText: string }[] | null
}

/** For a form's `setup`. Node pages name their bill. */
export const useCategory = (code: () => string | null | undefined, taskDistributionId?: string) =>
  lookUp(code, categoryCode =>
    unlessRefused(queryByCategoryCode<BusinessCategoryInfo | null>({ categoryCode, taskDistributionId }).then(need)),
  )

/** Which role fields a category shows; a stored bill carries the same switches. */
export const shownBy = (category?: BusinessCategoryInfo | null) => ({
  officers: is(category?.environmentalConsulting, 1),
  report: is(category?.testingAndInspection, 1),
  level: !!category?.enableApprovalLevel,
  complexity: !!category?.enableComplexity,
})

/** The register counts in days. */
export async function standardHoursOf(categoryCode: string) {
  const [category] = await readRows<{ standardHours?: Amount }>(businessCategoryPage({ categoryCode }))
  return times(category?.standardHours, 8) || ''
}
