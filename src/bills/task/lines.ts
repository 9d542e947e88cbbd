/*
 * Turns a task bill into labelled lines, pairs of a label and a value, for details and for the
 * fixed parts of forms. An entry that doesn't apply stands in the list as false. Codes become
 * names through dictionaries or through the text stored beside them. Larger lists are put together
 * from smaller ones, so a label changed in the price or effort lines changes wherever those are
 * used.
 */
import { shownBy } from '@/bills/shared/category'
import { nameIn } from '@/bills/shared/names'
import { estimated, isByUnit, type Priced } from '@/bills/shared/pricing'
import { COMPANIES, contactsOf, COUNTERPARTIES, DEPARTMENTS, STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { taskTypeOf } from '@/bills/shared/taskType'
import { coded, files, named, place, type Line, type Value } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { teams } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import type { Distribution, TaskBill } from './taskDistribution'

type Bill = Shown<Distribution>

/**
 * Takes just four entries, so a caller needn't have a whole bill. `time` replaces the creation
 * time when the caller has another one to show.
 */
export const headLines = (
  bill: Pick<Bill, 'billNo' | 'createTime' | 'handlerId' | 'handlerDeptId'>,
  time = bill.createTime,
): Line[] => [
  ['单据编号', bill.billNo],
  ['申请时间', time],
  ['申请人', nameIn(bill, 'handlerId', STAFF)],
  ['申请部门', nameIn(bill, 'handlerDeptId', DEPARTMENTS)],
]

/**
 * The region alone, its parts joined by "/". The street is passed as empty because it gets its own
 * line wherever this is the default.
 */
export const regionOf = (bill: TaskBill) => place(bill.areaCode, '', { between: '/' })

/**
 * A form looks the team up through the picker's source, a detail through the table dictionary.
 */
const aliasOf = (teamId: string, onForm: boolean) => (onForm ? named(teams, teamId) : coded(teamId, TEAMS))

interface ProjectLook {
  /**
   * On a form the region defaults to `regionOf`, the year is read from a dictionary and the
   * attachments are listed. On a detail, region and street share one line unless `region` is
   * given; even an empty text counts as given, since the test is against undefined.
   */
  onForm?: boolean
  /**
   * False leaves out the project's pricing line, for example where the task's own pricing is what
   * matters.
   */
  withPricing?: boolean
  /** With it the street has a line of its own. */
  region?: Value
  /** In place of the team's alias. */
  team?: Value
}

/** What the bill has copied from its project, below the project's name and number. */
export const projectLines = (
  bill: Shown<TaskBill>,
  { onForm = false, withPricing = true, team, region = onForm ? regionOf(bill) : undefined }: ProjectLook = {},
): Line[] => [
  ['经营团队', team ?? aliasOf(bill.teamName, onForm)],
  ['项目承接人', nameIn(bill, 'undertaker', STAFF)],
  ['立项日期', bill.projectEstablishDate],
  ['签订单位', nameIn(bill, 'signUnit', COMPANIES)],
  ['业绩归属年度', onForm ? nameIn(bill, 'year', 'yjgsnd') : bill.year],
  ['业主单位', nameIn(bill, 'ownerUnit', COUNTERPARTIES)],
  ['联系人', nameIn(bill, 'contacts', contactsOf(bill.ownerUnit))],
  ['联系方式', bill.contactTel],
  ['项目所在地址', region ?? place(bill.areaCode, bill.projectAddress)],
  region !== undefined && ['项目详细地址', bill.projectAddress],
  ['项目来源', nameIn(bill, 'projectSource', 'xmly_type')],
  withPricing && ['项目计价方式', nameIn(bill, 'projectPricingMode', 'pricing_mode')],
  ['预计合同额(元)', bill.estimatedContractAmount],
  ['预计合同额大写', bill.estimatedContractcapitalChineseAmount],
  ['立项事由及说明', bill.establishReason],
  onForm && ['项目附件', files(bill.attachment) || '暂无项目附件'],
]

/** The amounts are estimates when `priced` is priced by unit. */
export const priceLines = (
  task: Priced & Partial<Pick<TaskBill, 'contractAmount' | 'cutContractAmount'>>,
  priced: Priced = task,
): Line[] => [
  ['计价方式', nameIn(task, 'pricingMode', 'pricing_mode')],
  [estimated(priced, '分配合同额(元)'), task.contractAmount],
  [estimated(priced, '委托生产费用(元)'), task.cutContractAmount],
]

/** What it has copied from its task, below the task's number. */
export const taskLines = (bill: Bill, { onForm = false, team }: Pick<ProjectLook, 'onForm' | 'team'> = {}): Line[] => [
  ['业务分类', bill.categoryName],
  ...priceLines(bill),
  ['生产团队', team ?? aliasOf(bill.productTeam, onForm)],
  ['任务类型', taskTypeOf(bill.categoryName)],
]

/**
 * What the roles have decided, as a detail tells it: all that was sent. The category doesn't ask for all of it, for the
 * roles' own pages go by the task's type.
 */
export function roleLines(bill: Bill): Line[] {
  // Tells by the bill's category which entries are asked for; each flag keeps its lines even while
  // they are empty.
  const shows = shownBy(bill)
  // Keeps a line if it is asked for or has a value, else gives false. A blank `projectOfficer`
  // still shows when `shows.officers` is true, whereas `approvalCoefficient`, which has no flag,
  // shows only once it is filled.
  const sent = (name: keyof Distribution, line: Line, isAsked = false) => (isAsked || !isEmpty(bill[name])) && line
  // Department, heads, leader and instruction are listed even when blank. For `isOutReport` an
  // empty value stays blank, 1 reads "是" and whatever else is filled in reads "否".
  return [
    ['实施部门', nameIn(bill, 'executeDepart', DEPARTMENTS)],
    ['部门负责人', nameIn(bill, 'minister', STAFF)],
    ['项目负责人', nameIn(bill, 'projectLeading', STAFF)],
    sent('projectOfficer', ['项目专员', bill.projectOfficer_dictText], shows.officers),
    sent('approvalEngineer', ['审核工程师', bill.approvalEngineer_dictText], shows.officers),
    sent(
      'isOutReport',
      ['是否出具报告', isEmpty(bill.isOutReport) ? '' : is(bill.isOutReport, 1) ? '是' : '否'],
      shows.report,
    ),
    sent('expenseAccountingMethod', ['费用核算方式', bill.expenseAccountingMethod_dictText], shows.report),
    sent('approvalLevel', ['审批级别', bill.approvalLevel_dictText], shows.level),
    sent('approvalCoefficient', ['审批系数', bill.approvalCoefficient]),
    sent('industryCategory', ['行业类别', nameIn(bill, 'industryCategory', 'industry_category')]),
    sent('industryCoefficient', ['行业系数', bill.industryCoefficient]),
    sent('complexity', ['复杂程度', bill.complexity_dictText], shows.complexity),
    sent('complexCoefficient', ['复杂系数', bill.complexCoefficient]),
    ['说明', bill.instruction],
  ]
}

/**
 * Only what the effort lines read, so that a form can pass freshly computed totals in place of a
 * bill.
 */
type Effort = Pick<Bill, 'standardHours' | 'expectWorkTime' | 'totalProductPerformance' | 'workCost'>

/**
 * Serves both the stored budget and the one computed on a form. An undefined `costLabel` falls
 * back to the default, so callers can hand on their own optional label.
 */
export const effortLines = (bill: Effort, costLabel = '人工总成本(元)'): Line[] => [
  ['标准工时(人小时)', bill.standardHours],
  ['预算总工时(人小时)', bill.expectWorkTime],
  ['生产总绩效(元)', bill.totalProductPerformance],
  [costLabel, bill.workCost],
]

/**
 * The order is the order of display. `as const` keeps the names literal, which lets them index a
 * bill and form a type. `totalsOf` of the task change names its fees itself, so a fee added here
 * must be added to that sum too.
 */
export const fees = [
  ['outsourcingFee', '委外费(元)'],
  ['travelFee', '差旅费(元)'],
  ['professionReviewFee', '专家评审费(元)'],
  ['otherCost', '其他成本(元)'],
] as const

/** The budget as it is stored. */
export const budgetLines = (bill: Bill, costLabel?: string): Line[] => [
  ...effortLines(bill, costLabel),
  ...fees.map(([name, label]): Line => [label, bill[name]]),
  ['项目预算合计(元)', bill.totalProjectBudget],
]

/**
 * Only 1 and 0 have a word; null, undefined or another code such as 2 gives an empty text, so a
 * missing answer doesn't read as "否".
 */
export const yesOrNo = (code?: Code | null): Value => (is(code, 1) ? '是' : is(code, 0) ? '否' : '')

/** What comes with a progress template. */
export const templateLines = (bill: Bill, { onForm = false, withChildNodes = !isByUnit(bill) } = {}): Line[] => [
  withChildNodes && [
    '允许添加子节点',
    onForm ? nameIn(bill, 'isAddChildNode', 'yes_no') : yesOrNo(bill.isAddChildNode),
  ],
  ['收入确认方式', nameIn(bill, 'confirmIncomeMethod', 'confirm_income_method')],
]
