import { queryByCategoryCode, relationTaskInfo } from '@/api'
import { need } from '@/api/request'
import type { BusinessCategoryInfo } from '@/bills/shared/category'
import { orNothing } from '@/bills/shared/refusals'
import { assign, take } from '@/fields'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { tellRefusal } from '@/utils/tellRefusal'
import type { TaskLink } from '../projectAndTask'
import type { ReportAudit } from './reportAudit'
import { dropOtherStages, LATER_STAGES, stages, type Stage } from './stages'

const FACTORS = [
  'industryCategory',
  'industryCoefficient',
  'approvalLevel',
  'approvalCoefficient',
  'complexity',
  'complexCoefficient',
] as const

export const auditedTask: TaskLink<ReportAudit> = {
  task: 'taskId',
  ofProject: {
    finalNo: 'finalNo',
    projectName: 'projectName',
    signUnit: 'signUnit',
    areaCode: 'areaCode',
    projectAddress: 'projectAddress',
    operateTeamId: 'teamName',
  },
  ofTask: {
    categoryName: 'categoryName',
    projectLeading: 'projectLeading',
    productTeam: 'productTeam',
    executeDepart: 'executeDepart',
    ...Object.fromEntries(FACTORS.map(name => [name, name])),
  },
}

type Category = BusinessCategoryInfo | null | undefined

/** How a category's reports are reviewed. */
export const readCategory = ({ categoryCode }: { categoryCode?: string | null }): Promise<Category> | undefined =>
  categoryCode ? orNothing(queryByCategoryCode<Category>({ categoryCode })) : undefined

/** What was entered for another category's way of review goes. */
export function takeCategory(bill: ReportAudit, category: Category) {
  take(bill, category, ['consulting', 'reportApprovalLevel'])
  if (!is(bill.consulting, 1)) assign(bill, { reportType: '' })
  dropOtherStages(bill)
}

/** What was entered about the report of one task. The reviewers and their fees stay for the next one. */
const REVIEW = [
  'reviewResult',
  'feeTeamId',
  'secondReviewFee',
  'secondReviewProcess',
  'thirdReviewFee',
  'thirdReviewProcess',
  ...Object.values<Stage>(stages).flatMap(({ remark, opinion }) => (opinion ? [remark, opinion.file] : remark)),
] as const

/** The applicant can enter none of it: with the task of the `stored` bill all comes back. */
function takeReview(bill: ReportAudit, stored?: ReportAudit) {
  take(bill, stored, REVIEW)
  if (stored) for (const { list } of LATER_STAGES) bill[list] = stored[list]
}

/** What stays when the task is cleared, until the next one comes. Only two types of task have factors. */
export function takeKindOfTask(
  bill: ReportAudit,
  task: Partial<ProjectTaskRow>,
  category?: Category,
  stored?: ReportAudit,
) {
  if (!task.id) return
  takeReview(bill, task.id === stored?.taskId ? stored : undefined)
  take(bill, task, ['categoryCode', 'taskType'])
  take(bill, is(task.taskType, 1, 4) ? task : undefined, FACTORS)
  assign(bill, { hideFlag: FACTORS.some(name => bill[name]) ? '1' : '0' })
  takeCategory(bill, category)
}

/** A node page doesn't wait for it. The task's id stands in for a number that can't be had. */
export function showTaskNumber(bill: ReportAudit) {
  if (!bill.taskId) return
  void relationTaskInfo<ProjectTaskRow | null>({ id: bill.taskId })
    .then(need)
    .catch(tellRefusal)
    .then(task => assign(bill, { taskNo: task?.billNo || bill.taskId }))
}
