/*
 * Pins down the arithmetic and the messages of `./members`, and how a task's type is read from its
 * category. The tables set the double and the exact variants side by side, because they differ in
 * rounding and in what they return for empty input. The validation cases also fix which message
 * wins when a row or bill breaks several rules.
 */
import { expect, test, vi } from 'vitest'
import { taskTypeOf } from '@/bills/shared/taskType'
import {
  budgetOf,
  calculateContractRates,
  checkMember,
  checkMembers,
  exactLaborCostOf,
  exactShareOf,
  exactSumsOf,
  laborCostOf,
  shareOf,
} from './members'
import type { Member } from './taskDistribution'

// Vitest hoists `vi.mock` above the imports, so `./members` loads with these stubs although the
// calls stand below.
vi.mock('@/platform', () => ({ settings: {} }))
vi.mock('@/store', () => ({}))

// Amounts within 0.01 of the total are apportioned: 0.5 and 0.495 of 1 give 5000 and 4950 units,
// and the 50 left over go round in turn, 25 to each. At 299.98 of 300 the gap is too wide, so each
// share is rounded alone and they make 99.99.
test.each([
  [300, [100, '100.00', 100], [33.34, 33.33, 33.33]],
  [7, [1, 2, 4], [14.29, 28.57, 57.14]],
  // Equal remainders: the larger amount gets the last unit.
  [32, [1, 31], [3.12, 96.88]],
  [100, [10, 20, 30], [10, 20, 30]],
  [300, [100, 100, 99.98], [33.33, 33.33, 33.33]],
  // More units are left than there are rows.
  [1, [0.5, 0.495], [50.25, 49.75]],
  [1, [0.995], [99.5]],
  ['88.80', [88.8], [100]],
  [0, [1, 2], [0, 0]],
  [100, ['', null], [0, 0]],
])('%s divided into %j', (total, amounts, rates) => {
  // Writing to a frozen row would throw, so this also proves that the rates go into copies.
  const rows = amounts.map(contractAmount => Object.freeze({ contractAmount }))
  expect(calculateContractRates(total, rows).map(row => row.contractRate)).toEqual(rates)
})

// In the last case 8.04 / 8 is 1.005, which a double holds as slightly less and rounds down to
// 1.00.
test.each([
  [800, 12, 100, '1300.00', '1300.00'],
  [null, '', undefined, '0.00', '0.00'],
  ['8.04', '1.0', 0, '1.00', '1.01'],
])('%s a day for %s hours, and %s', (dayCost, expectWorkTime, projectPerformance, inDoubles, exact) => {
  const row = { dayCost, expectWorkTime, projectPerformance }
  expect([laborCostOf(row), exactLaborCostOf(row)]).toEqual([inDoubles, exact])
})

test.each([
  [100, 300, 33.33, '33.33'],
  [100, '', 0, 0],
  ['', 300, 0, ''],
])('the share of %j in %j', (amount, total, inDoubles, exact) =>
  expect([shareOf(amount, total), exactShareOf(amount, total)]).toEqual([inDoubles, exact]),
)

/**
 * Zero hours and performance count as filled in, so a case fails only for what it sets itself.
 */
const member = (projectMember: string, contractAmount: Member['contractAmount'], more?: Partial<Member>): Member => ({
  id: projectMember,
  projectMember,
  contractAmount,
  expectWorkTime: 0,
  projectPerformance: 0,
  ...more,
})

test('the budget follows from members and fees', () => {
  const rows = [0.1, '0.2', 1.004].map(figure => member('a', 0, { expectWorkTime: figure, laborCost: figure }))
  const sums = { expectWorkTime: 1.3, workCost: 1.3, totalProductPerformance: 0 }
  const bill = { distributionDtList: rows, travelFee: '0.10', otherCost: null }
  expect(budgetOf(bill)).toEqual({ ...sums, totalProjectBudget: 1.4 })
  expect(exactSumsOf(rows).expectWorkTime).toBe(1.304)
})

// The second case has both a duplicate and a missing amount: completeness is checked first. The
// last needs decimal addition, as 0.1 + 0.2 in doubles is not 0.3.
test.each([
  ['total', [], '请添加项目成员情况！'],
  ['total', [member('a', 0.1), member('a', null)], '请完善项目成员信息！'],
  ['total', [member('a', 0.3, { expectWorkTime: '' })], '请完善项目成员信息！'],
  ['total', [member('a', 0.1), member('a', 0.1)], '请勿重复添加项目成员！'],
  ['total', [member('a', 0.29)], '小组成员分配合同额总和必须等于任务分配合同额'],
  ['unit', [member('a', 0.31)], '小组成员预计分配合同额总和必须等于任务预计分配合同额'],
  ['total', [member('a', 0.1), member('b', '0.20'), member('c', 0)], false],
])('the members of a task of 0.30, case %#', (pricingMode, distributionDtList, verdict) =>
  expect(checkMembers({ pricingMode, contractAmount: '0.30', distributionDtList })).toBe(verdict),
)

test.each([
  [member('', ''), '请选择项目成员！'],
  [member('a', '', { workStatus: 'completed' }), '请选择成员完工时间！'],
  [member('a', '', { workStatus: 'inProgress', expectWorkTime: null }), '请输入分配合同额！'],
  [member('a', 0, { expectWorkTime: null, projectPerformance: '' }), '请输入预算工时！'],
  [member('a', 0, { projectPerformance: '' }), '请输入项目绩效！'],
  [member('a', 0), false],
])('one member, case %#', (row, verdict) => expect(checkMember(row)).toBe(verdict))

test('the type of a task is the second part of its category, or else the first', () =>
  expect(['A/B/C', 'A', 'A/', null].map(taskTypeOf)).toEqual(['B', 'A', 'A', '']))
