import { queryPayGradeByEmpId } from '@/api'
import { estimated } from '@/bills/shared/pricing'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big, plus, sum, type Amount } from '@/utils/money'
import { ErpOmcTaskDistributionDt, type Distribution, type Member } from './taskDistribution'

/** What the members of a task divide among them. */
export type Staffed = Pick<Distribution, 'id' | 'pricingMode' | 'contractAmount' | 'distributionDtList'>
type Fees = Pick<Distribution, 'outsourcingFee' | 'travelFee' | 'professionReviewFee' | 'otherCost'>

const numberOf = (value: Amount) => Number(value) || 0

// Two kinds of arithmetic, which differ at half a cent: each editor keeps the one that its bills were stored with.
export const laborCostOf = ({ dayCost, expectWorkTime, projectPerformance }: Partial<Member>) =>
  ((numberOf(dayCost) * numberOf(expectWorkTime)) / 8 + numberOf(projectPerformance)).toFixed(2)

export const exactLaborCostOf = ({ dayCost, expectWorkTime, projectPerformance }: Partial<Member>) =>
  big(dayCost).times(big(expectWorkTime)).div(8).plus(big(projectPerformance)).toFixed(2)

/** One member's share in percent, whatever the others have. */
export const shareOf = (amount: Amount, total: Amount) =>
  numberOf(total) ? Number(((100 * numberOf(amount)) / numberOf(total)).toFixed(2)) : 0

export function exactShareOf(amount: Amount, total: Amount) {
  if (isEmpty(amount)) return ''
  return big(total).eq(0) ? 0 : big(amount).div(big(total)).times(100).toFixed(2)
}

/** Whole units for each amount that add up to `all`: what is left over goes to the largest remainders. */
function apportion(amounts: number[], total: number, all: number) {
  const exact = amounts.map(amount => (amount / total) * all)
  if (exact.length === 1) return exact.map(Math.round)
  const units = exact.map(Math.floor)
  const order = exact
    .map((share, at) => ({ at, rest: share - units[at]!, amount: amounts[at]! }))
    .sort((one, other) => other.rest - one.rest || other.amount - one.amount)
  const left = all - plus(0, ...units)
  for (let given = 0; given < left; given++) units[order[given % order.length]!.at]!++
  return units
}

function ratesOf(total: number, amounts: number[], digits: number) {
  const given = amounts.reduce((all, amount) => all + amount, 0)
  if (!total || !given) return amounts.map(() => 0)
  if (Math.abs(given - total) > 0.01) return amounts.map(amount => Number(((amount / total) * 100).toFixed(digits)))
  return apportion(amounts, total, 10 ** (digits + 2)).map(units => units / 10 ** digits)
}

/** Copies of the rows with their shares. These make exactly 100 when the amounts make the total. */
export function calculateContractRates<Row extends { contractAmount?: Amount }>(
  total: Amount,
  rows: readonly Row[],
  digits = 2,
) {
  const amounts = rows.map(row => numberOf(row.contractAmount))
  const rates = ratesOf(numberOf(total), amounts, digits)
  return rows.map((row, at) => ({ ...row, contractRate: rates[at]! }))
}

/** The same, written into the bill's own rows. */
export function spreadShares({ contractAmount, distributionDtList: rows }: Staffed) {
  calculateContractRates(contractAmount, rows).forEach(
    ({ contractRate }, at) => (rows[at]!.contractRate = contractRate),
  )
}

/** The sums of the members, to two decimals, and the budget that they make with the fees. */
export function budgetOf(bill: Fees & Pick<Staffed, 'distributionDtList'>) {
  const sumOf = (name: 'expectWorkTime' | 'projectPerformance' | 'laborCost') =>
    Number(bill.distributionDtList.reduce((all, row) => all + numberOf(row[name]), 0).toFixed(2))
  const workCost = sumOf('laborCost')
  return {
    expectWorkTime: sumOf('expectWorkTime'),
    totalProductPerformance: sumOf('projectPerformance'),
    workCost,
    totalProjectBudget: plus(workCost, bill.outsourcingFee, bill.travelFee, bill.professionReviewFee, bill.otherCost),
  }
}

/** The members' sums at full precision. */
export const exactSumsOf = (rows: readonly Member[]) => ({
  expectWorkTime: sum(rows, 'expectWorkTime'),
  totalProductPerformance: sum(rows, 'projectPerformance'),
  workCost: sum(rows, 'laborCost'),
})

/** Empty for somebody without a pay grade. */
export const dayCostOf = async (empId?: string | null) =>
  (empId ? (await queryPayGradeByEmpId<Amount>({ empId })).result : null) ?? null

type Led = Shown<Pick<Distribution, 'distributionDtList' | 'projectLeading'>>

const ownRowOf = ({ distributionDtList: rows, projectLeading }: Led) =>
  projectLeading ? rows.find(row => is(row.projectMember, projectLeading)) : undefined

/** Read only for a leader who has no row yet. */
export const leadersDayCostOf = async (bill: Led) => (ownRowOf(bill) ? null : dayCostOf(bill.projectLeading))

/** The rows with the leader's marked. A leader who has none gets the first, which begins with `own`. */
export function withLeader(bill: Led, own: Partial<Member>): Member[] {
  const { distributionDtList: rows, projectLeading } = bill
  const found = ownRowOf(bill)
  const marked = rows.map(row => ({ ...row, isProjectLeading: row === found }))
  if (found || !projectLeading) return marked
  const leader = Object.assign(new ErpOmcTaskDistributionDt(), {
    projectMember: projectLeading,
    projectMember_dictText: bill.projectLeading_dictText,
    workStatus: 'inProgress',
    contractAmount: null,
    contractRate: null,
    expectWorkTime: null,
    laborCost: null,
    projectPerformance: null,
    isProjectLeading: true,
    ...own,
  })
  return [leader, ...marked]
}

export const addProjectLeading = async (bill: Led, own?: Partial<Member>) =>
  withLeader(bill, { ...own, dayCost: await leadersDayCostOf(bill) })

export const validateNoDuplicateProjectMembers = (rows: readonly { projectMember?: unknown }[]) =>
  new Set(rows.map(row => row.projectMember)).size === rows.length

export const isComplete = (row: Member) =>
  row.projectMember && ![row.contractAmount, row.expectWorkTime, row.projectPerformance].some(isEmpty)

export function amountsAddUp(bill: Staffed) {
  const amount = estimated(bill, '分配合同额')
  const isRight = sum(bill.distributionDtList, 'contractAmount') === numberOf(bill.contractAmount)
  return !isRight && `小组成员${amount}总和必须等于任务${amount}`
}

export function checkMembers(bill: Staffed) {
  const rows = bill.distributionDtList
  if (!rows.length) return '请添加项目成员情况！'
  if (!rows.every(isComplete)) return '请完善项目成员信息！'
  if (!validateNoDuplicateProjectMembers(rows)) return '请勿重复添加项目成员！'
  return amountsAddUp(bill)
}

export const hasEnded = (row: Partial<Member>) => !!row.workStatus && row.workStatus !== 'inProgress'

/** What the project leader's own editor says to a row. */
export const checkMember = (row: Partial<Member>) =>
  (!row.projectMember && '请选择项目成员！') ||
  (hasEnded(row) && !row.memberCompletionTime && '请选择成员完工时间！') ||
  (isEmpty(row.contractAmount) && '请输入分配合同额！') ||
  (isEmpty(row.expectWorkTime) && '请输入预算工时！') ||
  (isEmpty(row.projectPerformance) && '请输入项目绩效！')
