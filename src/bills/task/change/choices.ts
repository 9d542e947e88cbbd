import { computed } from 'vue'
import { erpOmcProjectTaskFinalList, existSettlementByTaskId } from '@/api'
import { need, rowsOf, unlessRefused, type PageResult } from '@/api/request'
import { standardHoursOf, useCategory } from '@/bills/shared/category'
import { isByUnit } from '@/bills/shared/pricing'
import { readBond } from '@/bills/shared/project'
import { assign, take, type ChoiceOptions } from '@/fields'
import { lookUp } from '@/frames/form'
import { toast } from '@/platform'
import type { PersonRecord, ProgressTemplate, ProjectRecord, ProjectTaskRow, TeamRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { refreshProjectNumber } from '../archiveNumbers'
import { copyProject, decidedForTask, empty, ofTask } from '../copies'
import { addProjectLeading, leadersDayCostOf, withLeader } from '../members'
import { nodesOf } from '../progress'
import { handsOver, membersOf, paymentsOf, stepsOf, type TaskChangeBill } from './taskChange'
import { exchangeTemplate, withoutSteps } from './template'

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
type ArchivedTask = ProjectTaskRow & Pick<TaskChangeBill, (typeof ofTemplate)[number]>

const readArchived = async (id: string) =>
  rowsOf(need(await erpOmcProjectTaskFinalList<PageResult<ArchivedTask>>({ id }))).at(0)

/** All that a task carries besides its row. */
async function readTask(projectId: string, task: Partial<ProjectTaskRow>, known?: ArchivedTask) {
  if (!task.id) return
  const owner = { projectId, taskId: task.id, pricingMode: task.pricingMode }
  const leader = {
    projectLeading: task.projectLeading ?? '',
    projectLeading_dictText: task.projectLeading_dictText ?? '',
  }
  const [distributionDtList, progressVoList, progressNodeVoList, archived, bail] = await Promise.all([
    membersOf(owner).then(distributionDtList => addProjectLeading({ ...leader, distributionDtList })),
    stepsOf(owner),
    paymentsOf(owner),
    known ?? readArchived(task.id),
    readBond(projectId),
  ])
  return { archived, bail, lists: { distributionDtList, progressVoList, progressNodeVoList } }
}
type Carried = NonNullable<Awaited<ReturnType<typeof readTask>>>

function takeTask(bill: TaskChangeBill, task: Partial<ProjectTaskRow>, { archived, bail = '', lists }: Carried) {
  // The department's field writes its name anew only for another department.
  if (bill.executeDepart !== task.executeDepart) empty(bill, ['executeDepartText'])
  take(bill, task, ofRunningTask)
  take(bill, archived, ofTemplate)
  assign(bill, { ...lists, bail, oldProductTeam: bill.productTeam, isTemplateCancel: undefined })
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
  if (!bill.taskId) return
  if (!Number(bill.bail)) empty(bill, ['paymentDesc', 'isCollectionPayment'])
  bill.distributionDtList = await addProjectLeading(bill)
}

const hoursOf = async (categoryCode: string) => (await unlessRefused(standardHoursOf(categoryCode))) ?? ''

type Category = Pick<TaskChangeBill, 'categoryCode' | 'categoryName'>

/** What a category asks for must be filled in anew. */
function takeCategory(bill: TaskChangeBill, { categoryCode, categoryName }: Category, standardHours: Amount) {
  empty(bill, ofCategory)
  assign(bill, { categoryCode, categoryName, standardHours })
}

/** The bill's own task, and the hours of its category where the user has chosen another one. */
async function readOwnTask({ projectId, taskId, categoryCode }: TaskChangeBill) {
  const task = await readArchived(taskId)
  const carried = task && (await readTask(projectId, task, task))
  if (!carried) return
  const hours = categoryCode === task.categoryCode ? undefined : await hoursOf(categoryCode)
  return { task, carried, hours }
}

const choice = <Picked, Brought>(options: ChoiceOptions<Picked, Brought>) => options

/** What project, task, category, team, leader and template bring into the applicant's form. */
export function useChoices(bill: TaskChangeBill) {
  /** What the applicant has said and attached: another team takes it away, and the task's own brings it back. */
  let words: Partial<TaskChangeBill> = {}

  return {
    isChangeProductTeam: computed(() => handsOver(bill)),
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
        words = {}
        if (carried) takeTask(bill, task, carried)
        else dropTask(bill)
      },
    }),

    categoryChoice: choice({
      brings: ({ categoryCode }: Category) => hoursOf(categoryCode),
      onPick: (category, standardHours) => takeCategory(bill, category, standardHours),
    }),

    /** Another team gets an empty plan. The task's own ends the hand-over, and finds what the task has. */
    teamChoice: choice({
      brings: ({ id }: Partial<TeamRecord>) => (id && id === bill.oldProductTeam ? readOwnTask(bill) : undefined),
      onPick(team, own) {
        const { categoryCode, categoryName, instruction, taskFile } = bill
        words = { ...words, ...(instruction && { instruction }), ...(taskFile && { taskFile }) }
        if (own) {
          takeTask(bill, own.task, own.carried)
          assign(bill, words)
          words = {}
          if (own.hours !== undefined) takeCategory(bill, { categoryCode, categoryName }, own.hours)
          return
        }
        empty(bill, [...decidedForTask, 'standardHours', 'projectOfficer', 'executeDepartText'])
        assign(bill, {
          productCompanyId: team.belongCompanyId ?? '',
          distributionDtList: [],
          progressVoList: [],
          progressNodeVoList: withoutSteps(bill.progressNodeVoList),
          isTemplateCancel: undefined,
        })
      },
    }),

    leaderChoice: choice({
      brings: ({ empId = '' }: Partial<PersonRecord>) => leadersDayCostOf({ ...bill, projectLeading: empId }),
      onPick: (_person, dayCost) => assign(bill, { distributionDtList: withLeader(bill, { dayCost }) }),
    }),

    /** The task's own template, chosen again, brings back how far the task has come. */
    templateChoice: choice({
      async brings(template: Partial<ProgressTemplate>) {
        const task = is(bill.isTemplateCancel, 1) ? await readArchived(bill.taskId) : undefined
        if (!template.id || template.id !== task?.templateId) return { steps: await nodesOf(template) }
        const owner = { ...bill, id: undefined }
        const [steps, payments] = await Promise.all([stepsOf(owner), paymentsOf(owner)])
        return { steps, payments }
      },
      onPick(template, { steps, payments }) {
        exchangeTemplate(bill, template, steps)
        if (payments) assign(bill, { progressVoList: steps, progressNodeVoList: payments, isTemplateCancel: undefined })
      },
    }),
  }
}
