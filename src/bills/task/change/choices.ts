import { computed, ref } from 'vue'
import { erpOmcProjectTaskFinalList, existSettlementByTaskId } from '@/api'
import { need, rowsOf, unlessRefused, type PageResult } from '@/api/request'
import { standardHoursOf, useCategory } from '@/bills/shared/category'
import { isByUnit } from '@/bills/shared/pricing'
import { readBond } from '@/bills/shared/project'
import { assign, take, type ChoiceOptions } from '@/fields'
import { lookUp } from '@/frames/form'
import { toast } from '@/platform'
import type { PersonRecord } from '@/qx-components/pickers/persons'
import type { ProjectRecord } from '@/qx-components/pickers/projects'
import type { ProjectTaskRow } from '@/qx-components/pickers/tasks'
import type { TeamRecord } from '@/qx-components/pickers/teams'
import { is } from '@/utils/codes'
import { refreshProjectNumber } from '../archiveNumbers'
import { copyProject, decidedForTask, empty, ofTask } from '../copies'
import { addProjectLeading, leadersDayCostOf, withLeader } from '../members'
import { handsOver, membersOf, paymentsOf, stepsOf, type TaskChangeBill } from './taskChange'
import { withoutSteps } from './template'

// prettier-ignore
const ofCategory = [
  'projectOfficer', 'approvalEngineer', 'isOutReport', 'expenseAccountingMethod', 'approvalLevel', 'complexity',
] as const

// prettier-ignore
const ofRunningTask = [
  ...ofTask, ...ofCategory, 'taskType', 'outsourcingFee', 'travelFee', 'professionReviewFee', 'otherCost',
  'executeDepart', 'minister', 'projectLeading', 'instruction', 'taskFile', 'approvalCoefficient', 'industryCategory',
  'industryCoefficient', 'complexCoefficient', 'paymentDesc', 'isCollectionPayment', 'collectionDate',
] as const

const ofTemplate = ['templateId', 'templateName', 'isAddChildNode', 'confirmIncomeMethod'] as const
type Template = Pick<TaskChangeBill, (typeof ofTemplate)[number]>

/** All that a task carries besides its row. */
async function readTask(projectId: string, task: Partial<ProjectTaskRow>) {
  if (!task.id) return
  const owner = { projectId, taskId: task.id, pricingMode: task.pricingMode }
  const leader = {
    projectLeading: task.projectLeading ?? '',
    projectLeading_dictText: task.projectLeading_dictText ?? '',
  }
  const [distributionDtList, progressVoList, progressNodeVoList, [template]] = await Promise.all([
    membersOf(owner).then(distributionDtList => addProjectLeading({ ...leader, distributionDtList })),
    stepsOf(owner),
    paymentsOf(owner),
    erpOmcProjectTaskFinalList<PageResult<Template>>({ id: task.id }).then(need).then(rowsOf),
  ])
  return { template, lists: { distributionDtList, progressVoList, progressNodeVoList } }
}

/** The members stay until the next task brings its own. */
function dropTask(bill: TaskChangeBill) {
  empty(bill, [...ofTask, ...decidedForTask, 'taskType', 'executeDepartText', 'oldProductTeam'])
  assign(bill, { progressVoList: [], progressNodeVoList: [], isTemplateCancel: undefined })
}

async function isSettled(taskId: string) {
  const { success, message, result } = await existSettlementByTaskId<boolean | null>({ taskId })
  if (!success) void toast(message || '查询是否存在结算申请单失败！')
  return success && !!result
}

export async function prepareDraft(bill: TaskChangeBill) {
  if (!bill.id) return
  if (!bill.projectId) {
    copyProject(bill, {})
    empty(bill, ['taskId'])
  }
  refreshProjectNumber(bill)
  if (!bill.taskId) return dropTask(bill)
  if (!Number(bill.bail)) empty(bill, ['paymentDesc', 'isCollectionPayment'])
  bill.distributionDtList = await addProjectLeading(bill)
}

const choice = <Picked, Brought>(options: ChoiceOptions<Picked, Brought>) => options

/** What project, task, category, team and leader bring into the applicant's form. */
export function useChoices(bill: TaskChangeBill) {
  /** Lasts until the page is left, whichever team is picked later. */
  const isChangeProductTeam = ref(handsOver(bill))

  return {
    isChangeProductTeam,
    category: useCategory(() => bill.categoryCode),
    isHasProductTeam: lookUp(() => isByUnit(bill) && bill.taskId, isSettled),
    isPaymentDue: computed(() => !isByUnit(bill) && bill.progressNodeVoList.some(row => is(row.shouldPayFlag, 1))),

    projectChoice: choice({
      brings: async ({ id }: Partial<ProjectRecord>) => (await readBond(id)) ?? '',
      onPick(project, bail) {
        copyProject(bill, project)
        dropTask(bill)
        assign(bill, { taskId: '', distributionDtList: [], bail })
      },
    }),

    taskChoice: choice({
      brings: (task: Partial<ProjectTaskRow>) => readTask(bill.projectId, task),
      onPick(task, carried) {
        if (!carried) return dropTask(bill)
        // The department's field writes its name anew only for another department.
        if (bill.executeDepart !== task.executeDepart) empty(bill, ['executeDepartText'])
        take(bill, task, ofRunningTask)
        take(bill, carried.template, ofTemplate)
        assign(bill, { ...carried.lists, oldProductTeam: bill.productTeam, isTemplateCancel: undefined })
      },
    }),

    categoryChoice: choice({
      brings: ({ categoryCode }: { categoryCode: string; categoryName: string }) =>
        unlessRefused(standardHoursOf(categoryCode)),
      onPick({ categoryName }, standardHours = '') {
        empty(bill, ofCategory)
        assign(bill, { categoryName, standardHours })
      },
    }),

    teamChoice: choice({
      onPick(team: Partial<TeamRecord>) {
        isChangeProductTeam.value = true
        empty(bill, [...decidedForTask, 'standardHours', 'projectOfficer', 'executeDepartText'])
        assign(bill, {
          productCompanyId: team.belongCompanyId ?? '',
          distributionDtList: [],
          progressVoList: [],
          progressNodeVoList: withoutSteps(bill.progressNodeVoList),
        })
      },
    }),

    leaderChoice: choice({
      brings: ({ empId = '' }: Partial<PersonRecord>) => leadersDayCostOf({ ...bill, projectLeading: empId }),
      onPick: (_person, dayCost) => assign(bill, { distributionDtList: withLeader(bill, { dayCost }) }),
    }),
  }
}
