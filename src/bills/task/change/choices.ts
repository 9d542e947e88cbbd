import { computed } from 'vue'
import { erpOmcProjectTaskFinalList, existSettlementByTaskId } from '@/api'
import { need, rowsOf, unlessRefused, type PageResult } from '@/api/request'
import { categoryOf, standardHoursOf, useCategory } from '@/bills/shared/category'
import { lastWhile } from '@/bills/shared/lastWhile'
import { isByUnit } from '@/bills/shared/pricing'
import { readBond } from '@/bills/shared/project'
import { assign, take, type ChoiceOptions } from '@/fields'
import { lookUp } from '@/frames/form'
import { toast } from '@/platform'
import type { PersonRecord, ProgressTemplate, ProjectRecord, ProjectTaskRow, TeamRecord } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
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
/** What a new team has to say anew. */
const ofTeam = [...decidedForTask, 'standardHours', 'projectOfficer', 'executeDepartText', 'productCompanyId'] as const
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

/** What a category asks for must be filled in anew, unless the bill `had` it. */
function takeCategory(bill: TaskChangeBill, { categoryCode, categoryName }: Category, had: Partial<TaskChangeBill>) {
  take(bill, had, [...ofCategory, 'standardHours'])
  assign(bill, { categoryCode, categoryName })
}

/** The bill as it was with the category, team or template that it was opened with, when that is chosen again. */
function useOwn(bill: TaskChangeBill, name: 'categoryCode' | 'productTeam' | 'templateId') {
  const { [name]: opened, productTeam: team } = bill
  // A hand-over that the user has only tried has nothing to give back.
  const last = lastWhile(bill, () => is(bill[name], opened) && (is(bill.productTeam, team) || !handsOver(bill)))
  return (chosen?: string) => {
    const own = last()
    return is(chosen, opened) ? own : undefined
  }
}

function takeOwn(bill: TaskChangeBill, own: TaskChangeBill) {
  take(bill, own, ofTeam)
  const { distributionDtList, progressVoList, progressNodeVoList, isTemplateCancel } = own
  assign(bill, { distributionDtList, progressVoList, progressNodeVoList, isTemplateCancel })
}

const choice = <Picked, Brought>(options: ChoiceOptions<Picked, Brought>) => options

/** What project, task, category, team, leader and template bring into the applicant's form. */
export function useChoices(bill: TaskChangeBill) {
  /** What the applicant has said and attached: another team takes it away, and a former one brings it back. */
  let words: Partial<TaskChangeBill> = {}
  /** The task whose words stand on the bill. They aren't the applicant's. */
  let brought: Partial<ProjectTaskRow> = {}
  const category = useCategory(bill)
  const ownCategory = useOwn(bill, 'categoryCode')
  const ownTeam = useOwn(bill, 'productTeam')
  const ownTemplate = useOwn(bill, 'templateId')

  /** What the bill had with this category and team, else the category's hours. */
  async function hadWith(category: string, team = ''): Promise<Partial<TaskChangeBill>> {
    const own = ownCategory(category)
    return own?.productTeam === team ? own : { standardHours: await hoursOf(category) }
  }

  /** What the bill had with a team that is chosen again, else what its task has. */
  async function readFormer(team?: string) {
    const own = ownTeam(team)
    if (own) return { categoryCode: own.categoryCode, restore: () => takeOwn(bill, own) }
    const task = team && team === bill.oldProductTeam ? await readArchived(bill.taskId) : undefined
    const carried = task && (await readTask(bill.projectId, task, task))
    if (!carried) return
    const restore = () => {
      takeTask(bill, task, carried)
      brought = task
    }
    return { categoryCode: task.categoryCode, restore }
  }

  return {
    isChangeProductTeam: computed(() => handsOver(bill)),
    category,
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
      brings: (task: Partial<ProjectTaskRow>) =>
        Promise.all([readTask(bill.projectId, task), categoryOf(task.categoryCode)]),
      onPick(task, [carried, itsCategory]) {
        words = {}
        brought = task
        if (carried) takeTask(bill, task, carried)
        else dropTask(bill)
        category.value = itsCategory
      },
    }),

    categoryChoice: choice({
      async brings({ categoryCode }: Category) {
        const [found, had] = await Promise.all([categoryOf(categoryCode), hadWith(categoryCode, bill.productTeam)])
        return { found, had }
      },
      onPick(chosen, { found, had }) {
        takeCategory(bill, chosen, had)
        category.value = found
      },
    }),

    /** Another team gets an empty plan. The task's own ends the hand-over, and finds what the task has. */
    teamChoice: choice({
      async brings({ id }: Partial<TeamRecord>) {
        ownCategory() // It is asked for later, when the hand-over has emptied what belongs to it.
        const former = await readFormer(id)
        // The user may have chosen another category since.
        const isOther = former && bill.categoryCode !== former.categoryCode
        return former && { ...former, had: isOther && (await hadWith(bill.categoryCode, id)) }
      },
      onPick(team, former) {
        const { categoryCode, categoryName, instruction, taskFile } = bill
        if (instruction && instruction !== brought.instruction) words = { ...words, instruction }
        if (taskFile && taskFile !== brought.taskFile) words = { ...words, taskFile }
        if (former) {
          former.restore()
          assign(bill, words)
          words = {}
          if (former.had) takeCategory(bill, { categoryCode, categoryName }, former.had)
          return
        }
        empty(bill, ofTeam)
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
        const own = ownTemplate(template.id)
        if (own) return { own, steps: own.progressVoList, payments: own.progressNodeVoList }
        const task = is(bill.isTemplateCancel, 1) ? await readArchived(bill.taskId) : undefined
        if (!template.id || template.id !== task?.templateId) return { steps: await nodesOf(template) }
        const owner = { ...bill, id: undefined }
        const [steps, payments] = await Promise.all([stepsOf(owner), paymentsOf(owner)])
        return { steps, payments }
      },
      onPick(template, { own, steps, payments }) {
        exchangeTemplate(bill, own ?? template, steps)
        const isTemplateCancel = own?.isTemplateCancel
        if (payments) assign(bill, { progressVoList: steps, progressNodeVoList: payments, isTemplateCancel })
      },
    }),
  }
}
