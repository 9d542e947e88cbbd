/*
 * Reads an archived task and its project's bond, and builds the lines of the task's page. The
 * task, the project and the bond are separate reads, each with an empty record to fall back on, so
 * the builders can run with nothing in hand. The project's lines reuse the shared owner and
 * estimate lines. The budget's lines follow the fee list of the task bills, so both name the same
 * fees.
 */
import { erpOmcProjectTaskFinalList } from '@/api'
import { findDeposit } from '@/api/reports'
import { readRows } from '@/api/request'
import { STAFF } from '@/bills/shared/tableDicts'
import { fees } from '@/bills/task/lines'
import { nameIn } from '@/bills/shared/names'
import { files, type Line, type Value } from '@/frames/detail'
import { is } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { orDash } from '../dashes'
import { estimateLines, ownerLines, type Project } from '../project/project'
import { lateBy, type Reported } from '../reported'

type ArchivedTask = Reported<
  | 'billNo'
  | 'categoryName'
  | 'productTeam'
  | 'executeDepart'
  | 'deptLeadName'
  | 'projLeadName'
  | 'approvalEngineer'
  | 'changeStatus'
  | 'distributionType'
  | 'instruction'
  | 'taskFile'
  | 'templateName',
  | 'contractRate'
  | 'contractAmount'
  | 'taskType'
  | 'approvalLevel'
  | 'approvalCoefficient'
  | 'industryCategory'
  | 'industryCoefficient'
  | 'complexity'
  | 'complexCoefficient'
  | 'isOutReport'
  | 'expenseAccountingMethod'
  | 'expectWorkTime'
  | 'workCost'
  | 'outsourcingFee'
  | 'travelFee'
  | 'professionReviewFee'
  | 'otherCost'
  | 'totalProjectBudget'
>

/**
 * The task comes from a list request, of which the first row counts. An empty list gives
 * undefined, which lateBy turns into {}.
 */
export const lateTask = (taskId?: string) =>
  lateBy<ArchivedTask>(taskId, {}, async id => (await readRows<ArchivedTask>(erpOmcProjectTaskFinalList({ id })))[0])

/** The project's approved performance bond; null where it has none. */
export const lateBond = (projectId?: string) =>
  lateBy<{ amount?: Amount }>(projectId, {}, async preProjectId => {
    // Without a project's id the amount is undefined, as nothing was asked; a refused request or
    // an empty result gives null. Keep the two apart, since only null says that no bond was found.
    const { success, result } = await findDeposit({ preProjectId, feeCategory: '2', bpmStatus: '3' })
    return { amount: success && result ? result.remittanceAmount : null }
  })

export const projectLines = (project: Project): Line[] => [
  ['项目名称', project.projectName],
  ['项目编号', project.finalNo],
  ['项目承接人', project.undertaker_dictText],
  ['项目来源', project.projectSource_dictText],
  ['经营团队', project.teamName_dictText],
  ['立项日期', project.projectEstablishDate],
  ['业绩归属年度', project.year_dictText],
  ['签订单位', project.signUnit_dictText],
  ...ownerLines(project),
  ...estimateLines(project),
]

/**
 * The complexity's name is looked up in a dictionary, while the level and the industry come with
 * their `_dictText` twins. taskLines spreads these six lines in for some types only.
 */
const coefficientLines = (task: ArchivedTask): Line[] => [
  ['审批级别', task.approvalLevel_dictText],
  ['审批系数', task.approvalCoefficient],
  ['行业类别', task.industryCategory_dictText],
  ['行业系数', task.industryCoefficient],
  ['复杂程度', nameIn(task, 'complexity', 'industry_coefficient')],
  ['复杂系数', task.complexCoefficient],
]

/**
 * The task's type decides the middle lines. Type 1 shows the approving engineer and the six
 * coefficient lines, type 4 the coefficients alone, and type 2 the two lines on the report and the
 * accounting method. Other types go straight on to the state of change.
 */
export const taskLines = (task: ArchivedTask): Line[] => [
  ['档案编号', task.billNo],
  ['业务分类', task.categoryName],
  ['合同占比(%)', task.contractRate],
  ['合同分配额(元)', task.contractAmount],
  ['生产团队', task.productTeam_dictText],
  ['任务类型', nameIn(task, 'taskType', 'task_type')],
  ['实施部门', task.executeDepart_dictText],
  ['部门负责人', task.deptLeadName],
  ['项目负责人', task.projLeadName],
  is(task.taskType, 1) && ['审核工程师', nameIn(task, 'approvalEngineer', STAFF)],
  ...(is(task.taskType, 1, 4) ? coefficientLines(task) : []),
  is(task.taskType, 2) && ['是否出具报告', task.isOutReport_dictText],
  is(task.taskType, 2) && ['费用核算方式', task.expenseAccountingMethod_dictText],
  ['是否变更中', task.changeStatus_dictText],
  ['任务状态', task.distributionType_dictText],
  ['说明', orDash(task.instruction)],
  ['任务附件', files(task.taskFile)],
]

/**
 * The fee names are taken from `fees` itself, so a fee added there must also be a field of
 * ArchivedTask or this no longer compiles. The total is no part of it: budgetLines takes it
 * ready-made and does not add up the costs it shows.
 */
type Budget = Pick<ArchivedTask, 'expectWorkTime' | 'workCost' | (typeof fees)[number][0]>

/** Unlike the distribution bill's own pages, the archive counts in days. */
export const budgetLines = (budget: Budget, total: Value): Line[] => [
  ['预算总工时(人天)', budget.expectWorkTime],
  ['人工总成本(元)', budget.workCost],
  ...fees.map(([name, label]): Line => [label, budget[name]]),
  ['项目预算合计(元)', total],
]
