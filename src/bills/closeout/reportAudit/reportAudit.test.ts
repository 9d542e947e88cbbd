/*
 * Checks the rules of the report audit on plain records, without rendering a page: fees, stages by
 * level, what a change of task or category leaves, and what a node opens, refuses and sends.
 * `opened` brings a bill into the state of the node page, and `at` describes the place in the
 * process. Most cases are tables whose last column is the expected result.
 */
import { describe, expect, test } from 'vitest'
import { asItCame, fillEmpties } from '@/frames/empties'
import { takeCategory, takeKindOfTask } from './auditedTask'
import { AuditAtNode, auditAtNode, checkAt, enlistSecond, openAt, prepareForNode } from './duties'
import { ReportAudit, reportAudit } from './reportAudit'
import { actualFeeOf, Reviewer } from './reviewer'
import { restartSecond, reviewerRow } from './stageSections'
import { rowStagesOf, secondStage, stages } from './stages'

const LEADER = 'task1743069459444'
/**
 * The leader is found by `taskKey` and has no duty by node name, so the node is left empty there.
 * Elsewhere both carry the same name, which does no harm, as `taskKey` is compared with the
 * leader's key alone.
 */
const at = (node: string) => ({ query: {}, node: node === LEADER ? '' : node, taskKey: node })
/**
 * The entries are spread last and so win over the defaults: a reviewer can be named without a
 * team, or have a team without being named. An empty `empId` gives an empty `teamId` too.
 */
const reviewer = (empId: string, entries: Partial<Reviewer> = {}) => ({
  ...new Reviewer(),
  ...{ empId, teamId: empId && 'team', ...entries },
})

/** As the node page has it; lists that aren't given have come as null. */
function opened(entries: Partial<AuditAtNode> = {}) {
  const noLists = Object.fromEntries(Object.values(stages).map(({ list }) => [list, null]))
  // The order counts: `prepareForNode` reads the first row of a list and would throw on null, so
  // the empties are filled before it.
  const bill = { ...noLists, firstAuditEngineers: [reviewer('lin')], ...entries } as AuditAtNode
  fillEmpties(bill, new AuditAtNode())
  prepareForNode(bill)
  // `prepareForNode` has just set `second` from the lists, so one that the case gives must be put
  // back afterwards.
  return Object.assign(bill, entries.second && { second: entries.second })
}

// 2.01 × 0.5 is 1.005 and must round up to 1.01; plain floating point with `toFixed(2)` would give
// 1.00. An empty fee or ratio counts as zero.
test.each([
  ['1000.00', '0.85', '850.00'],
  ['1234.56', '1.0', '1234.56'],
  ['2.01', '0.5', '1.01'],
  ['', '0.8', '0.00'],
  ['500', '', '0.00'],
])('a fee of "%s" at "%s" is %s', (expectedAuditFee, deductionRatio, fee) =>
  expect(actualFeeOf(reviewer('lin', { expectedAuditFee, deductionRatio }))).toBe(fee),
)

// Without a level the bill goes by the stages of level 1. At level 3 the presiding reviewer takes
// the place of the second one, and the level may come as a number or as a string.
test.each([
  [null, '二审工程师'],
  ['1', '二审工程师'],
  ['2', '二审工程师 二审会审工程师 三审工程师'],
  [3, '二审主持工程师 二审会审工程师 三审工程师 专审工程师'],
])('level %o has, after the first review, %s', (reportApprovalLevel, titles) => {
  const bill = { reportApprovalLevel }
  expect([secondStage(bill), ...rowStagesOf(bill)].map(stage => stage.title).join(' ')).toBe(titles)
})

// Types 1 and 4 have factors, as number or string; type 2 loses its 1.5. A coefficient of 0 alone
// doesn't raise the flag, since a factor has to be truthy for that.
test.each([
  [{ id: 't', taskType: 4, complexity: '1.5' }, '1.5', '1'],
  [{ id: 't', taskType: '1', industryCoefficient: 0 }, '', '0'],
  [{ id: 't', taskType: 2, complexity: '1.5' }, '', '0'],
])('the factors of the task %o', (task, complexity, hideFlag) => {
  // The bill starts with a factor and a raised flag, so a case passes only if what the task before
  // left is overwritten.
  const bill = Object.assign(new ReportAudit(), { complexity: '1', hideFlag: '1' })
  takeKindOfTask(bill, task)
  expect(bill).toMatchObject({ complexity, hideFlag, taskType: task.taskType })
})

test.each([
  ['1', ['secondAuditEngineers'], ''],
  [2, ['secondAuditEngineers', 'secondAuditReviewEngineers', 'thirdAuditEngineers'], ''],
  [
    '3',
    ['secondAuditChairmanEngineers', 'secondAuditReviewEngineers', 'thirdAuditEngineers', 'specialistAuditPersonnel'],
    'report',
  ],
])('a category of level %o leaves only its own reviewers', (reportApprovalLevel, names, reportType) => {
  const lists = Object.values(stages).map(({ list }) => list)
  const bill = Object.assign(new ReportAudit(), { reportType: 'report', threeRemark: '同意' })
  // Every stage gets somebody, so that whatever is empty afterwards was emptied by the category.
  for (const list of lists) bill[list] = [reviewer('lin')]
  // `reportType && 1` makes the expected report type decide the category: '' stays '' and clears
  // the entry, 'report' becomes 1 and keeps it.
  takeCategory(bill, { reportApprovalLevel, consulting: reportType && 1 })
  expect(lists.filter(list => bill[list].length)).toEqual(['firstAuditEngineers', ...names])
  // The remark of the third stage goes with the stage: at level 1 it is emptied, at 2 and 3 it
  // stays.
  expect([bill.threeRemark, bill.reportType]).toEqual([names.includes('thirdAuditEngineers') ? '同意' : '', reportType])
})

test.each([
  ['another task', 'other', { reviewResult: '', oneRemark: '', oneResultFile: '' }, []],
  ['its own task again', 'own', { reviewResult: '2', oneRemark: '需复核', oneResultFile: 'one.pdf' }, ['deng']],
])('%s leaves of the review %o', (_, id, said, presiding) => {
  const entries = { taskId: 'own', reviewResult: '2', oneRemark: '需复核', oneResultFile: 'one.pdf' }
  const stored = Object.assign(new ReportAudit(), entries, { secondAuditChairmanEngineers: [reviewer('deng')] })
  const bill = Object.assign(new ReportAudit(), stored)
  // A detour over a task of level 1 empties the review and the presiding reviewer first. What is
  // there after the second call can therefore have come from `stored` alone.
  takeKindOfTask(bill, { id: 'first' }, { reportApprovalLevel: 1 }, stored)
  takeKindOfTask(bill, { id }, { reportApprovalLevel: 3 }, stored)
  expect(bill).toMatchObject(said)
  expect(bill.secondAuditChairmanEngineers.map(({ empId }) => empId)).toEqual(presiding)
})

// A name with nothing after the slash falls back to the part before it.
test.each([
  ['draft', '环境咨询/排污许可', 4],
  ['submit', '环境咨询/排污许可', '排污许可'],
  ['submit', '环境咨询/', '环境咨询'],
] as const)('a %s of "%s" travels as the type %o, and the form keeps the code', (step, categoryName, taskType) => {
  const bill = Object.assign(new ReportAudit(), { categoryName, taskType: 4 })
  expect(reportAudit.body!(bill, step)).toMatchObject({ taskType })
  // `body` must return a copy on submit; writing the name into the bill itself would lose the code
  // that the open form still needs.
  expect(bill.taskType).toBe(4)
})

describe('node by node', () => {
  // The same person reviews second and third, which opens both opinions at the third reviewer's
  // node.
  const twice = { second: reviewer('tan'), thirdAuditEngineers: [reviewer('tan')] }
  // A sample of paths, not all that a node opens. The expected strings follow the order given
  // here, because the probes are filtered and not the opened paths.
  const probes = [
    ...['second.empId', 'thirdAuditEngineers', 'firstAuditEngineers.empId', 'firstAuditEngineers.signatureFee'],
    ...['specializedRemark', 'oneResultFile', 'twoHostResultFile', 'threeHostResultFile', 'feeTeamId'],
  ]

  // Two reviewers who are both unnamed have equal ids, '' and '', but aren't one person: the case
  // with `reviewer('')` opens the third opinion alone.
  test.each([
    ['zsxmzyone', {}, 'second.empId thirdAuditEngineers'],
    ['twoxmzytwo', {}, 'firstAuditEngineers.signatureFee specializedRemark'],
    ['ysgcs', {}, 'oneResultFile'],
    ['twozcgcs', twice, 'twoHostResultFile'],
    ['ssgcs', { ...twice, second: reviewer('deng') }, 'threeHostResultFile'],
    ['ssgcs', { thirdAuditEngineers: [reviewer('')] }, 'threeHostResultFile'],
    ['ssgcs', twice, 'twoHostResultFile threeHostResultFile'],
    [LEADER, {}, 'feeTeamId'],
    ['other', {}, ''],
  ])('what is open at %s (%#)', (node, entries, open) => {
    const paths: string[] = openAt(opened(entries), at(node))
    expect(probes.filter(path => paths.includes(path)).join(' ')).toBe(open)
  })

  const noFee = { expectedAuditFee: '' }
  const pair = [reviewer('yao'), reviewer('yao')]

  // Where the second reviewer is optional, nobody at all passes, but a person without a team or a
  // team without a person is refused. A fee of 0 counts as entered, an empty one doesn't. Doubled
  // persons in the joint and third lists are refused at any node, even one without duties; the
  // specialists' list isn't compared.
  test.each<[string, Partial<AuditAtNode>, string | false]>([
    ['zsxmzyone', {}, '请选择二审主持工程师'],
    ['zsxmzyone', { second: reviewer('deng', { teamId: '' }) }, '请选择二审主持工程师审核人所属团队'],
    ['threexmzyone', {}, '请选择二审工程师'],
    ['twoxmzyone', {}, false],
    ['twoxmzyone', { second: reviewer('', { teamId: 'team' }) }, '请选择二审工程师'],
    ['twoxmzyone', { second: reviewer('deng', { teamId: '' }) }, '请选择二审工程师审核人所属团队'],
    ['zsxmzytwo', { firstAuditEngineers: [reviewer('lin', noFee)] }, '请输入一审工程师预计审核费'],
    ['zsxmzytwo', { firstAuditEngineers: [reviewer('lin', { expectedAuditFee: 0 })] }, false],
    ['zsxmzytwo', { second: reviewer('deng', { signatureFee: '' }) }, '请输入二审主持工程师签字费'],
    ['threexmzytwo', { second: reviewer('', noFee) }, '请输入二审工程师预计审核费'],
    ['twoxmzytwo', { second: reviewer('', noFee) }, false],
    ['twoxmzytwo', { second: reviewer('deng', noFee) }, '请输入二审工程师预计审核费'],
    [LEADER, {}, '请选择费用所属团队'],
    [LEADER, { feeTeamId: 'team' }, '请选择项目评审情况'],
    [LEADER, { feeTeamId: 'team', reviewResult: '1' }, '请输入任务最终成果报告名称(全称)'],
    ['ysgcs', { secondAuditReviewEngineers: pair }, '不能重复添加相同人员，请检查二审会审人员列表！'],
    ['other', { thirdAuditEngineers: pair }, '不能重复添加相同人员，请检查三审人员列表！'],
    ['other', { specialistAuditPersonnel: pair }, false],
  ])('what is refused at %s (%#)', (node, entries, verdict) => expect(checkAt(opened(entries), at(node))).toBe(verdict))
})

test('only a new row is refused for a listed person, and one third reviewer is enough', () => {
  const bill = opened({ secondAuditReviewEngineers: [reviewer('yao')], thirdAuditEngineers: [reviewer('tan')] })
  const joint = reviewerRow(bill, stages.joint, 'person')
  const others = bill.secondAuditReviewEngineers
  expect(joint.check!(reviewer('yao'), { others })).toBe('已存在该成员')
  // With `before` the row is being edited, so a listed person doesn't block it.
  expect(joint.check!(reviewer('yao'), { others, before: reviewer('fan') })).toBe(false)
  // Both lists hold one row: that fills the third stage, while the joint one still has room.
  expect([joint.can!.add, reviewerRow(bill, stages.third, 'person').can!.add]).toEqual([true, false])
})

describe('the second reviewer who travels', () => {
  // Keeps the order of a save: the second reviewer must be put into the list first, because `body`
  // blanks `second`. `asItCame` then gives back null for what came as null and wasn't touched.
  function sent(bill: AuditAtNode) {
    enlistSecond(bill)
    return asItCame(auditAtNode.body!(bill, 'node'))
  }
  // Does what picking a person does: the id is in the entry before `restartSecond` runs, which
  // doesn't set it itself.
  function name(bill: AuditAtNode, empId: string) {
    bill.second.empId = empId
    restartSecond(bill, { empId })
  }

  test.each([
    ['1', 'secondAuditEngineers', 'two_engineer', 'secondAuditChairmanEngineers'],
    ['2', 'secondAuditEngineers', 'two_engineer', 'secondAuditChairmanEngineers'],
    ['3', 'secondAuditChairmanEngineers', 'two_host', 'secondAuditEngineers'],
  ])('at level %s stands in %s, and is gone once taken away', (reportApprovalLevel, list, userType, other) => {
    const bill = opened({ reportApprovalLevel })
    // These lists came as null and still travel as empty arrays, because `body` copies them into
    // new ones.
    const added = { secondAuditReviewEngineers: [], thirdAuditEngineers: [], specialistAuditPersonnel: [] }
    // Nobody was ever named, so the second reviewer's list goes back as null.
    expect(sent(bill)).toMatchObject({ [list]: null, [other]: null, ...added, threeRemark: '' })
    name(bill, 'deng')
    expect(sent(bill)).toMatchObject({ [list]: [{ empId: 'deng', userType }], [other]: null })
    expect(sent(bill)).not.toHaveProperty('second')
    name(bill, '')
    // Now the list had somebody in it, so it must travel as an empty array; null would not tell
    // that the person was taken away.
    expect(sent(bill)).toMatchObject({ [list]: [] })
  })

  test('doesn’t inherit the fees of the one before', () => {
    // The actual fee fits the others, 800 × 0.5 = 400, so a leftover of any of the four would
    // show.
    const priced = { id: 'row', expectedAuditFee: 800, deductionRatio: '0.5', actualAuditFee: 400, signatureFee: 100 }
    const bill = opened({ secondAuditEngineers: [reviewer('deng', priced)] })
    name(bill, 'tan')
    const none = { expectedAuditFee: '0.00', deductionRatio: '1.0', actualAuditFee: '0.00', signatureFee: '0.00' }
    // The row keeps its id, so the new person takes over the stored row while the fees start again
    // from their defaults.
    expect(sent(bill)).toMatchObject({ secondAuditEngineers: [{ id: 'row', empId: 'tan', ...none }] })
  })
})
