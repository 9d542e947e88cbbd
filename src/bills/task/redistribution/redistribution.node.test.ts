/*
 * Tests three things about a redistribution: the arithmetic that splits amounts off a task, the
 * order in which the bill's checks refuse it, and how payment shares follow a task that is renamed
 * or dropped. The small builders below make a bill, a share and a payment with round numbers, so
 * that expected values can be worked out by hand.
 */
import { expect, test, vi } from 'vitest'
import { checkRedistribution, checkShares } from './checks'
import { dropSharesOf, followTask, keepNewTasksOnly } from './shares'
import { fullSplitOf, moneyByRate, typedSplitOf, wholeOf } from './split'
import { PlanTaskRow, TaskRedistributionBill, type Redistribution } from './taskRedistribution'

// Vitest lifts these mocks above the imports, so the modules under test load with an empty
// platform and store, and take `assign` from the fields' entries module.
vi.mock('@/platform', () => ({ settings: {} }))
vi.mock('@/store', () => ({}))
vi.mock('@/fields', () => import('@/fields/entries'))

const billOf = (own: Partial<Redistribution>) =>
  Object.assign(new TaskRedistributionBill(), { estimatedContractAmount: 1000, contractRate: 10 }, own)
/**
 * The money defaults to the rate because `payment` is worth 100, where one percent is exactly one
 * unit. Pass a third argument to make the two disagree.
 */
const share = (taskId: string | number, paymentRate: number, paymentMoney = paymentRate) =>
  Object.assign(new PlanTaskRow(), { taskId, categoryName: `task ${taskId}`, paymentRate, paymentMoney })
const payment = (planTaskVoList: PlanTaskRow[], shouldPayFlag = '0') => ({
  id: 1,
  isAllowDistributionMoney: 100,
  shouldPayFlag,
  planTaskVoList,
})

// Typing 30 off 100 leaves 70.00, and 70 of the estimate of 1000 is a rate of 7.00. Input beyond
// the bounds is clipped: -5 becomes 0.00, and 120 becomes 100.00, which ends the task. In the last
// row the estimate is 0, so no rate can be worked out and the bill keeps its 10.
test.each([
  ['30', 60, 1000, ['30.00', '70.00', '7.00', '']],
  ['-5', 60, 1000, ['0.00', '100.00', '10.00', '']],
  ['0.005', 60, 1000, ['0.01', '99.99', '10.00', '']],
  ['', 60, 1000, ['', '100.00', '10.00', '']],
  ['100', 60, 1000, ['100.00', '0.00', '0.00', '1']],
  ['120', 60, 1000, ['100.00', '0.00', '0.00', '1']],
  ['30', 0, 1000, ['30.00', '70.00', '7.00', '1']],
  ['30', 60, 0, ['30.00', '70.00', 10, '']],
])('"%s" is split off 100, the fee being %s and the estimate %s', (typed, fee, estimatedContractAmount, expected) => {
  const bill = billOf({ separateContractAmount: typed, estimatedContractAmount })
  Object.assign(bill, typedSplitOf(bill, wholeOf(100, fee)))
  expect([bill.separateContractAmount, bill.contractAmount, bill.contractRate, bill.isCancel]).toEqual(expected)
})

// Without a fee, `splitOf` leaves `cutContractAmount` out and the default number 0 stands, while
// the contract's 0 is replaced by the text '0.00'.
test('a task that ends gives everything away', () =>
  expect(fullSplitOf(billOf({}), wholeOf('100.00', null))).toEqual({
    separateContractAmount: '100.00',
    needCutContractAmount: '0.00',
    contractAmount: '0.00',
    contractRate: '0.00',
    cutContractAmount: 0,
  }))

// One percent of 100.5 is 1.005, which floating point holds slightly too low; the tiny addition in
// `moneyByRate` makes it round up to 1.01. A total of null gives the number 0, not '0.00', and an
// empty rate gives an empty text.
test.each([
  [100.5, '1.00', '1.01'],
  [10000, '33.33', '3333.00'],
  [10, '33.33', '3.33'],
  [10, '33.34', '3.33'],
  [null, '50.00', 0],
  [10, '', ''],
])('%s at %s percent is %s', (total, rate, expected) => expect(moneyByRate(total, rate)).toBe(expected))

test.each([
  [[], '请添加关联任务信息！'],
  [[share(1, 50), share('1', 50)], '关联任务不能重复！'],
  [[share(1, 50), share(2, 49.99)], '各关联任务的款项分配占比之和需要等于100%！'],
  [[1, 2, 3, 4, 5, 6, 7].map(id => share(id, id < 7 ? 14.29 : 14.26)), false],
])("a payment's shares, case %#", (shares, expected) => expect(checkShares(payment(shares))).toBe(expected))

test("the bill's checks come in their order", () => {
  const bill = billOf({ isCancel: 1, separateContractAmount: 99, needCutContractAmount: '0.30' })
  // Fees of 0.1 and 0.2 add up to slightly more than 0.3 in floating point, yet must match '0.30'.
  const tasks = (...fees: number[]) =>
    fees.map((fee, at) => ({ id: `${at}`, contractAmount: 50, cutContractAmount: fee }))
  const paid = (...redistributionPlanVoList: ReturnType<typeof payment>[]) => ({ redistributionPlanVoList })
  const steps: [RegExp, Partial<Redistribution>][] = [
    [/^终止需分配任务时/, { isCancel: '0', separateContractAmount: '100.00' }],
    [/请终止该任务/, { isCancel: '1' }],
    [/的分配合同额之和/, { estimatedContractAmount: '0' }],
    [/的委托生产费用之和/, { needCutContractAmount: 0, ...paid(payment([share(9, 100)])) }],
    [/^请新增需分配任务信息/, { needCutContractAmount: '0.30', redistributionDtList: tasks(0.1, 0.2) }],
    [/^当选择"终止当前任务"/, paid(payment([]), payment([share(9, 100, 99.99)]))],
    [/没有达到100%/, paid(payment([share(9, 100, 99.99)]), payment([], '1'))],
    [/^剩余未生成应收/, paid(payment([share(0, 50), share(1, 50)]), payment([share(9, 100)], '1'))],
  ]
  // Each step expects the refusal for the bill as it stands, then mends just that, which brings up
  // the next one. The mends build on each other, so the steps can't be reordered.
  for (const [message, mend] of steps) {
    expect(checkRedistribution(bill, wholeOf(100, 60))).toMatch(message)
    Object.assign(bill, mend)
  }
  expect(checkRedistribution(bill, wholeOf(100, 60))).toBeFalsy()
})

test('shares follow their tasks', () => {
  const task = { id: '1', categoryName: 'renamed' }
  // The share of task 1 carries a second text with the old name, to prove that `followTask`
  // deletes it. Share 9 belongs to no new task.
  const both = () => [{ ...share(1, 50), taskId_dictText: 'task 1' }, share(9, 50)]
  const bill = billOf({
    redistributionDtList: [task],
    redistributionPlanVoList: [payment(both()), payment(both(), '1')],
  })
  const names = () => bill.redistributionPlanVoList.map(node => node.taskId_dictText)

  followTask(bill, task)
  expect(names()).toEqual(['renamed,task 9', 'renamed,task 9'])
  expect(JSON.stringify(bill)).not.toContain('task 1')
  // Share 9 leaves the first payment but stays in the second, whose receivable has been generated.
  // `dropSharesOf` makes no such difference and clears task 1 from both.
  keepNewTasksOnly(bill)
  expect(names()).toEqual(['renamed', 'renamed,task 9'])
  dropSharesOf(bill, task)
  expect(names()).toEqual(['', 'task 9'])
})
