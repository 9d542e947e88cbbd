/*
 * Tests the rules of a receivable contract as plain functions, without screen or server: which
 * fault is told, how amounts are divided, and what a node opens and requires. `contract` builds a
 * bill that passes `checkReceivable`, and each case lays over it just the part in question.
 * Amounts come as numbers and as strings, because the rules have to add up both.
 */
import { expect, test } from 'vitest'
import type { Payment } from '../rows'
import { alignStoredShares } from '../shareFigures'
import { checkProductionCosts } from '../terms'
import { checkPayment, checkReceivable } from './checks'
import { shareAmongTasks, taxOf } from './figures'
import { isPlanOpenAt, openAt, requiredAt } from './nodes'
import type { Receivable } from './receivable'

/**
 * Called without tasks it gives an empty list, which is a payment bound to no task.
 */
const linked = (...tasks: string[]) => ({ planTaskList: tasks.map(taskId => ({ taskId })) })
/**
 * `more` comes last, so it can also replace the link to task 'a'.
 */
const progress = (je: Payment['je'], more?: Payment) => ({
  contractPaymentType: 'progress',
  je,
  ...linked('a'),
  ...more,
})

/** Its parts add up only where they are added exactly. */
const contract = (more: Partial<Receivable>) =>
  ({
    htlx: 1,
    bchte: '0.30',
    entrustList: [{ isSignSeal: 0 }],
    trusteeList: [{ isSk: 1 }, { isSk: '0' }],
    planList: [progress(0.1), progress('0.20'), { contractPaymentType: 'bail', je: 50 }],
    classList: [{ fphte: 0.1 }, { fphte: 0.2, cutContractAmount: null }],
    rateList: [{ amount: '0.30' }, { amount: '' }],
    ...more,
  }) as Receivable

test('a bill with every fault is told of them one by one', () => {
  const right = contract({ sfyz: 1, signSealWay: 'online' })
  // Everything is wrong at once; the empty payment even lacks its kind.
  const bill = { ...right, planList: [{}], classList: [], rateList: [], entrustList: [], trusteeList: [] }
  const person = { psnName: '赵明', psnMobile: '/' }
  // Each step holds the message expected before its mend, so the order of the steps is the order
  // in which faults are told. The plan is mended in three goes: 0.29 misses the sum, 0.3 without a
  // task meets it, and the right plan comes last because unbound tasks are told last.
  const steps: [told: string, mend: Partial<Receivable>][] = [
    ['收付款计划中“款项类型”未填写，请重新填写!', { planList: [progress(0.29)] }],
    ['收付款计划中“金额”之和不等于“本次合同额”，请重新填写!', { planList: [progress(0.3, linked())] }],
    ['任务信息中“分配合同额”之和不等于“本次合同额”，请重新填写!', { classList: right.classList }],
    ['合同税率中“含税金额”之和不等于“本次合同额”，请重新填写!', { rateList: right.rateList }],
    ['请填写委托方信息!', { entrustList: [{ isSignSeal: 1, psnName: '赵明' }] }],
    ['请填写受托方信息!', { trusteeList: [{ isSk: '1' }, { isSk: 1 }] }],
    ['请填写委托方联系人和联系方式!', { entrustList: [{ isSignSeal: 1, ...person }, { isSignSeal: '0' }] }],
    ['受托方有且仅有一个是收款单位!', { trusteeList: [{ isSk: 1 }] }],
    ['请填写受托方联系人和联系方式!', { trusteeList: [{ isSk: 1, ...person }] }],
    ['收付款计划中，“款项关联任务”未绑定任务，需绑定任务!', { planList: right.planList }],
  ]
  for (const [told, mend] of steps) {
    expect(checkReceivable(bill)).toBe(told)
    // Changes the same bill, so earlier mends stay in force unless a later step replaces them.
    Object.assign(bill, mend)
  }
  // The plan passes although its bail is 50: 0.1 and 0.20 alone make up the 0.30, and the bail
  // needs no task.
  expect(checkReceivable(bill)).toBeUndefined()
})

const unit = { pricingMode: 'unit', rateList: [] }
// By unit the plan may differ from the contract's amount (7 against 0.30) but can't be missing,
// while the tasks' 0.1 and 0.2 must still make up `bchte`. A task with a null amount is a fault
// even where the others reach the sum.
test.each<[string, Partial<Receivable>, string | undefined]>([
  ['by unit, only the tasks add up', { ...unit, planList: [progress(7)] }, undefined],
  ['by unit, they must', { ...unit, bchte: 1 }, '任务信息中“预计分配合同额”之和不等于“预计合同额”，请重新填写!'],
  ['by unit, without a plan', { ...unit, planList: [] }, '请填写“收付款计划”！'],
  [
    'a task without an amount',
    { classList: [{ fphte: 0.3 }, { fphte: null }] },
    '任务信息中“分配合同额”之和不等于“本次合同额”，请重新填写!',
  ],
  [
    'a generated payment and one of 0 need no task',
    { planList: [progress(0.3, { ...linked(), collectMoneyStatus: '已生成' }), progress('0.00', linked())] },
    undefined,
  ],
  [
    'the last faulty payment is named',
    { planList: [progress(0.3, linked()), progress(null, { ...linked(), kxmc: '质保金' })] },
    '收付款计划中，款项名称为“质保金”金额未填写!',
  ],
])('%s', (_, more, told) => expect(checkReceivable(contract(more))).toBe(told))

// An empty string is told, while 0 and null pass. Passing gives `false` here, not undefined as in
// the checks above.
test.each([
  ['', 'total', '请填写“任务信息”中委托生产费用!'],
  ['', 'unit', '请填写“任务信息”中预计委托生产费用!'],
  [0, 'total', false],
  [null, 'total', false],
])('a production cost of %o, priced %s', (cutContractAmount, pricingMode, told) =>
  expect(checkProductionCosts(contract({ pricingMode, classList: [{ cutContractAmount }] }))).toBe(told),
)

const advance = { contractPaymentType: 'advance', contractPaymentType_dictText: '预付款', je: '1.00', ...linked('a') }
// The other rows already hold an advance and a progress payment. Only the advance may not come
// twice, unless the row was an advance before the edit. An amount of 0 needs no task, so even a
// null list passes.
test.each<[string, Payment, Payment | undefined, string | undefined]>([
  ['a kind twice', advance, undefined, '预付款已存在！'],
  ['changed to a kind that is there', advance, progress(1), '预付款已存在！'],
  ['a kind that it had already', advance, advance, undefined],
  ['another progress payment', progress(1), undefined, undefined],
  ['no task', progress(1, linked()), undefined, '请添加关联任务信息！'],
  ['no task and no amount', progress('0.00', { planTaskList: null }), undefined, undefined],
  ['one task twice', progress(1, linked('a', 'b', 'a')), undefined, '关联任务不能重复！'],
])('saving a payment: %s', (_, payment, before, told) =>
  expect(checkPayment(payment, { before, others: [advance, progress(2)] })).toBe(told),
)

// Results are numbers rounded to cents, with halves going up: 50 percent of 1.05 is 0.525 and
// gives 0.53. An empty amount or percentage gives 0.
test.each([
  ['1000.00', 33.33, 333.3],
  ['1.05', 50, 0.53],
  ['', 50, 0],
  ['500.00', '', 0],
])('of %o a task with %o percent gets %o', (je, paymentRate, paymentMoney) => {
  const payment = { je, planTaskList: [{ paymentRate }] }
  shareAmongTasks(payment)
  expect(payment.planTaskList).toEqual([{ paymentRate, paymentMoney }])
})

// The amount includes the tax: 1000 / 1.13 is 884.96, and the remaining 115.04 is the tax, so both
// add up to the amount. An empty amount gives the string '0.00', or the number 0 once something is
// invoiced, and `toEqual` tells these apart.
test.each([
  ['106.00', '6', 0, '6.00', '100.00'],
  ['1000.00', '13', 0, '115.04', '884.96'],
  ['10000.00', 9, 0, '825.69', '9174.31'],
  ['100.00', '0', 0, '0.00', '100.00'],
  ['', '9', 0, '0.00', '0.00'],
  ['', '6', 500, 0, 0],
])('%o at %o percent, %o invoiced', (amount, taxRate, invoicingAmount, taxation, untaxedAmount) =>
  expect(taxOf({ amount, taxRate, invoicingAmount })).toEqual({ taxation, untaxedAmount }),
)

// By method 1 the percentage gives the amount: 12.5 percent of 800 is 100. By 2 or null the amount
// gives the percentage: 200 of 600 is 33.33, and 0 where the contract's amount is 0. A stored
// 333.34 survives at 33.33 and 33.34 percent, which give 333.30 and 333.40, but at 33.35 it is
// replaced by 333.5.
test.each([
  [600, 2, { fphte: 200, htzb: 1 }, { fphte: 200, htzb: 33.33 }],
  [800, '1', { fphte: 1, htzb: 12.5 }, { fphte: 100, htzb: 12.5 }],
  [100, 1, { htzb: 1.005 }, { fphte: 1.01, htzb: 1.005 }],
  ['', 1, { fphte: 5, htzb: 50 }, { fphte: 0, htzb: 50 }],
  ['0.00', null, { fphte: 5, htzb: 50 }, { fphte: 5, htzb: 0 }],
  ['1000.00', 1, { fphte: '333.34', htzb: 33.33 }, { fphte: '333.34', htzb: 33.33 }],
  ['1000.00', 1, { fphte: '333.34', htzb: 33.34 }, { fphte: '333.34', htzb: 33.34 }],
  ['1000.00', 1, { fphte: '333.34', htzb: 33.35 }, { fphte: 333.5, htzb: 33.35 }],
  [1000, 1, { fphte: null, htzb: 0 }, { fphte: 0, htzb: 0 }],
])('at a node, %o by method %o turns %o into %o', (bchte, distributionMethod, share, aligned) => {
  // The share is changed in place, so the object from the table is compared afterwards.
  alignStoredShares(contract({ bchte, distributionMethod, classList: [share] }))
  expect(share).toEqual(aligned)
})

// The last two columns say whether the plan is open on a change with `sfbgkxxx` '0' and '1'. At
// 'qrhtgd' `planList` is among the open names, yet the plan opens only with '1'.
test.each([
  ['tdhskj', ['rateList'], ['confirmIncomeMethod'], false, false],
  ['rdsh', ['classList', 'planList'], [], true, true],
  ['rdqr', ['classList', 'planList'], [], true, true],
  [
    'qrhtgd',
    ['entrustList', 'trusteeList', 'classList', 'planList'],
    ['qdrq', 'contractOrgFile', 'sfcd', 'cdfs', 'contractFileType'],
    false,
    true,
  ],
  ['other', [], [], false, false],
])('%s opens %o and asks for %o', (node, lists, asked, ...plan) => {
  expect(openAt(node).filter(name => name.endsWith('List'))).toEqual(lists)
  // What `requiredAt('')` gives is required without a node, so it is taken away to leave what this
  // node adds.
  expect(requiredAt(node).filter(name => !requiredAt('').includes(name))).toEqual(asked)
  // Whatever a node requires it must also open, or nobody could fill it in there.
  expect(openAt(node)).toEqual(expect.arrayContaining(asked))
  expect(['0', '1'].map(sfbgkxxx => isPlanOpenAt(node, contract({ lx: 2, sfbgkxxx })))).toEqual(plan)
})
