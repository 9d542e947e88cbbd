/*
 * Keeps the lists of entry names that a bill shares with its project and its task, and two helpers
 * that apply such lists through `take`. Other modules spread the exported lists into their own,
 * both to copy entries and to empty them. A name added here therefore changes what is cleared as
 * well as what is copied.
 */
import { teamEntryOf } from '@/bills/shared/project'
import { take } from '@/fields'
import type { ProjectRecord } from '@/qx-components/pickers'
import type { Distribution, TaskBill } from './taskDistribution'

// What a bill copies from its project and its task.

// prettier-ignore
const ofProject = [
  'projectName', 'finalNo', 'undertaker', 'projectEstablishDate', 'signUnit', 'year', 'ownerUnit',
  'contacts', 'contactTel', 'areaCode', 'projectAddress', 'projectSource', 'estimatedContractAmount',
  'estimatedContractcapitalChineseAmount', 'establishReason', 'attachment',
] as const

// prettier-ignore
export const ofTask = [
  'categoryName', 'categoryCode', 'standardHours', 'contractRate', 'pricingMode', 'contractAmount', 'cutContractAmount',
  'productTeam', 'productCompanyId',
] as const

// prettier-ignore
export const decidedForTask = [
  'executeDepart', 'minister', 'projectLeading', 'isOutReport', 'approvalEngineer', 'approvalLevel',
  'approvalCoefficient', 'industryCategory', 'industryCoefficient', 'complexity', 'complexCoefficient',
  'expenseAccountingMethod', 'instruction', 'taskFile', 'expectWorkTime', 'totalProductPerformance', 'workCost',
  'outsourcingFee', 'travelFee', 'professionReviewFee', 'otherCost', 'totalProjectBudget', 'templateId',
  'isAddChildNode', 'confirmIncomeMethod', 'bail', 'paymentDesc', 'isCollectionPayment', 'collectionDate',
  'templateName',
] as const satisfies readonly (keyof Distribution)[]

/**
 * Two entries are stored under another name. The project's `pricingMode` goes to
 * `projectPricingMode`, because `pricingMode` on the bill is the task's and is listed in `ofTask`.
 * The source of `teamName` depends on the project, through `teamEntryOf`.
 */
export function copyProject(bill: TaskBill, project: Partial<ProjectRecord>) {
  take(bill, project, ofProject, { teamName: teamEntryOf(project), projectPricingMode: 'pricingMode' })
}

/** Empties entries, and takes away the texts beside them. */
export const empty = <M extends object>(bill: M, names: readonly (keyof M & string)[]) => take<M, M>(bill, null, names)
