/*
 * Tests the rules of a task change without a page or a server: the order in which faults are told,
 * the fields each node opens, and the arithmetic behind leader, template and budget. `walk` drives
 * the order tests by mending one told fault at a time.
 */
import { expect, test, vi } from 'vitest'
import { withLeader } from '../members'
import type { Member } from '../taskDistribution'
import { checkApplication, checkAt, nodeRules } from './checks'
import { handsOver, TaskChangeBill, totalsOf } from './taskChange'
import { exchangeTemplate } from './template'

// The rules import these modules but need next to nothing of them here. Vitest lifts the mocks
// above the imports, so the real ones are never loaded; `@/fields` keeps its entry functions.
vi.mock('@/platform', () => ({ settings: {} }))
vi.mock('@/store', () => ({}))
vi.mock('@/frames/form', () => ({}))
vi.mock('@/fields', () => import('@/fields/entries'))

const billOf = (own: Partial<TaskChangeBill>) => Object.assign(new TaskChangeBill(), own)
/**
 * The id equals the member's name, so two rows for 'a' are the same person twice.
 */
const member = (projectMember: string, contractAmount: Member['contractAmount'], own?: Partial<Member>): Member => ({
  id: projectMember,
  projectMember,
  contractAmount,
  expectWorkTime: 0,
  projectPerformance: 0,
  ...own,
})

/** Begins with every fault at once: each step is told, and then mended. */
function walk(check: (bill: TaskChangeBill) => unknown, steps: [string, Partial<TaskChangeBill>][]) {
  // Two heads, 0.3 to share among no members, no answer about the report, and a payment linked to
  // no step.
  const bill = billOf({ minister: 'a,b', contractAmount: 0.3, taskType: '2', progressNodeVoList: [{ id: 1 }] })
  for (const [message, mend] of steps) {
    // The message is checked before its mend, which may itself bring in the next fault.
    expect(check(bill)).toBe(message)
    Object.assign(bill, mend)
  }
  expect(check(bill)).toBeFalsy()
}

const linked = { progressNodeVoList: [{ id: 1, taskNodeId: 7 }] }

// An empty list adds up to 0, so the sum passes once the amount is 0, and the missing members are
// told later. The last steps set 0.3 against 0.1 + 0.19, then against 0.1 + '0.20', which plain
// floating point would make 0.30000000000000004. By then the bill is priced by unit, and the
// message speaks of expected amounts.
test("the applicant's checks come in their order", () =>
  walk(checkApplication, [
    ['部门负责人只能选择一个', { minister: 'a' }],
    ['小组成员分配合同额总和必须等于任务分配合同额', { contractAmount: 0 }],
    ['请完善款项进度!', { pricingMode: 'unit' }],
    ['项目成员至少有一条数据!', { distributionDtList: [member('a', 0), member('a', null)] }],
    ['请完善项目成员信息!', { distributionDtList: [member('a', 0), member('a', 0)] }],
    ['请勿重复添加项目成员!', { contractAmount: 0.3, distributionDtList: [member('a', 0.1), member('b', 0.19)] }],
    [
      '小组成员预计分配合同额总和必须等于任务预计分配合同额',
      { distributionDtList: [member('a', 0.1), member('b', '0.20')] },
    ],
  ]))

// Here the sum comes near the end and the single head last. '0' is an answer about the report: as
// a non-empty string it is truthy.
test("the project leader's checks come in their order", () =>
  walk(
    bill => checkAt('xxmfzr', bill),
    [
      ['项目成员至少有一条数据', { distributionDtList: [member('a', 1), member('a', 1, { expectWorkTime: '' })] }],
      ['请完善项目成员信息', { distributionDtList: [member('a', 1), member('a', 1)] }],
      ['请勿重复添加项目成员!', { distributionDtList: [member('a', 1)] }],
      ['请完善款项进度！', linked],
      ['请选择是否出具报告', { isOutReport: '0' }],
      ['小组成员分配合同额总和必须等于任务分配合同额', { distributionDtList: [member('a', 0.1), member('b', 0.2)] }],
      ['部门负责人只能选择一个', { minister: 'a' }],
    ],
  ))

// These nodes have no checks of their own, and '' has no entry at all, so the bill's other faults
// go untold.
test.each(['ybmfzr', 'xbmfzr', 'xmzy', ''])('node "%s" asks only for one head', node =>
  walk(bill => checkAt(node, bill), [['部门负责人只能选择一个', { minister: 'a' }]]),
)

// The third column holds lists that may be edited but aren't among the required fields; their rows
// are left to the checks.
test.each([
  ['ybmfzr', 'executeDepart minister projectLeading projectOfficer approvalLevel complexity', ''],
  ['xbmfzr', 'projectLeading projectOfficer approvalLevel complexity', ''],
  [
    'xxmfzr',
    'outsourcingFee travelFee professionReviewFee otherCost templateId projectOfficer isOutReport',
    'distributionDtList progressNodeVoList',
  ],
  ['xmzy', 'approvalEngineer', ''],
])('%s must fill in %s', (node, asked, lists) => {
  const { editable, required } = nodeRules[node]!
  expect(required.join(' ')).toBe(asked)
  expect(editable.join(' ')).toBe([asked, lists, 'instruction taskFile'].filter(Boolean).join(' '))
})

// A star marks the leader, and 800 shows that the row was added for one. In 'comes back', c leads,
// then b, then c again: c must still have a single row.
test.each([
  ['has a row', ['b'], ['a', 'b*']],
  ['has none', ['c'], ['c* 800', 'a', 'b']],
  ['is changed twice', ['c', 'd'], ['d* 800', 'c 800', 'a', 'b']],
  ['comes back', ['c', 'b', 'c'], ['c* 800', 'a', 'b']],
  ['is cleared', ['b', ''], ['a', 'b']],
])('the leader %s', (_case, leaders, expected) => {
  // Each leader is applied to the rows that the one before left behind.
  const rows = leaders.reduce(
    (distributionDtList, projectLeading) => withLeader({ distributionDtList, projectLeading }, { dayCost: 800 }),
    [member('a', 1), member('b', 1)],
  )
  const told = rows.map(row => `${row.projectMember}${row.isProjectLeading ? '*' : ''} ${row.dayCost ?? ''}`.trim())
  expect(told).toEqual(expected)
})

// Links and progress are blanked with '' in the application but with null at a node, where a new
// step also keeps its `templateNodeId`.
test.each([
  [false, '', undefined],
  [true, null, 't1'],
])('another template (at a node: %s) gives new steps and unlinks the payments', (atNode, blank, templateNodeId) => {
  const bill = billOf({ progressNodeVoList: [{ id: 1, contractPaymentType: 'bail', taskNodeId: 7, taskProgress: 20 }] })
  exchangeTemplate(bill, { templateName: '环评' }, [{ id: 't1', templateNodeId: 't1' }], { atNode })
  // The step gets an id of 32 digits in place of 't1'. `toEqual` takes an undefined
  // `templateNodeId` for a missing one.
  expect(bill.progressVoList).toEqual([{ id: expect.stringMatching(/^\d{32}$/), templateNodeId }])
  expect(bill).toMatchObject({
    isTemplateCancel: '1',
    progressNodeVoList: [{ id: 1, contractPaymentType: 'bail', taskNodeId: blank, taskProgress: blank }],
  })
})

// Text and numbers mix: '0.10' + 0.2 must give exactly 0.3, and '0.60' more gives 0.9, with the
// empty cost counting as nothing.
test('the budget is exact', () => {
  const rows = [member('a', 0, { laborCost: '0.10' }), member('b', 0, { laborCost: 0.2 })]
  const bill = billOf({ distributionDtList: rows, travelFee: '0.60', otherCost: '' })
  expect(totalsOf(bill)).toMatchObject({ workCost: 0.3, totalProjectBudget: 0.9 })
})

// Without a former team there is nobody to hand over from.
test.each([
  [null, '', false],
  ['1', '1', false],
  ['1', '2', true],
])('from team %s to %s is a hand-over: %s', (oldProductTeam, productTeam, expected) =>
  expect(handsOver(billOf({ oldProductTeam, productTeam }))).toBe(expected),
)
