import { computed } from 'vue'
import { businessCategoryPage, queryByCategoryCode } from '@/api'
import { need, readRows, unlessRefused } from '@/api/request'
import type { RowSource } from '@/fields/kindOptions'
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
  approvalLevelList?: RowSource<Level> | null
  complexityList?: RowSource<Complexity> | null
}
type Level = { approvalLevel: Code; approvalLevelText: string }
type Complexity = { complexity: Code; complexityText: string }

interface CategoryAnswer extends BusinessCategoryInfo {
  approvalLevelList?: Level[] | null
  complexityList?: Complexity[] | null
}

type Categorised = BusinessCategoryInfo & { categoryCode: string | null }

async function readCategory(categoryCode: string, taskDistributionId?: string) {
  const asked = queryByCategoryCode<CategoryAnswer | null>({ categoryCode, taskDistributionId })
  return (await unlessRefused(asked.then(need))) ?? null
}

/** For what a choice `brings`: written with it, the category's fields push nothing away later. */
export const categoryOf = async (categoryCode?: string | null) =>
  categoryCode ? readCategory(categoryCode).catch(() => undefined) : undefined

/**
 * For a form's `setup`. Node pages name their bill. Until the category is read a stored bill's own switches hold, and
 * whoever taps a field that chooses from its lists waits for them.
 */
export function useCategory(bill: Categorised, taskDistributionId?: string) {
  const found = lookUp(
    () => bill.categoryCode,
    categoryCode => readCategory(categoryCode, taskDistributionId),
  )
  const late =
    <Row>(rowsOf: (category: CategoryAnswer) => Row[] | null | undefined) =>
    async () => {
      await found.settle()
      return { success: true, code: 200, message: '', result: (found.value && rowsOf(found.value)) ?? [] }
    }
  const stored = {
    ...bill,
    approvalLevelList: late(category => category.approvalLevelList),
    complexityList: late(category => category.complexityList),
  }
  return computed({
    get() {
      const isStored = found.value === undefined && bill.categoryCode === stored.categoryCode
      return isStored ? stored : found.value
    },
    set: (category: CategoryAnswer | null | undefined) => {
      if (category !== undefined) found.value = category
    },
  })
}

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
