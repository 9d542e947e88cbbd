/*
 * Holds the rules of project applications and changes to worked examples: row checks, shares, sent
 * bodies, the entries that a chosen source or change type writes, and the fields that a process
 * node opens. Many cases build a bill with `application` or `change`, put a takeover's result into
 * it with `assign`, and look at the bill or the body made from it. Tests that need answers set up
 * a stage first, and `control` then has a named request refused.
 */
import { control, stage } from '#tests/stage'
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { erpOmcTeamManager } from '@/api'
import { need, request, rowsOf, type PageResult } from '@/api/request'
import { assign } from '@/fields'
import { takeChoice } from '@/fields/choice'
import type { TeamRecord } from '@/qx-components/pickers'
import { headsAtOnce, mayChangeSo, rowChecks } from './checks'
import { openInApplication, openInChange } from './nodes'
import { projectApply, projectChange, type ProjectApplyBill } from './projectApply'
import { moneyBack, useChangeType, useNameChange } from './reads'
import { fromChangeType, fromEstablished, fromPrepared, fromTender, withoutSource } from './takeovers'
import { rateOf, type ProjectTaskRow } from './taskRow'

const application = (entries: Partial<ProjectApplyBill> = {}) => Object.assign(new projectApply.record!(), entries)
const change = (entries: Partial<ProjectApplyBill> = {}) => Object.assign(new projectChange.record!(), entries)
const row = (contractAmount: string | number, productTeam = 'team'): ProjectTaskRow => ({
  id: 'row',
  categoryCode: 'B0101',
  categoryName: '环评',
  contractAmount,
  productTeam,
})

const UNEQUAL = '所有分配金额总计和预计合同额不相等，请重新填写！'

// Three rows of 33.33 add up to 99.99 and fail; 33.34 in the last makes 100.00. 120.004 and -20
// leave 100.004, which still counts as equal. 100 beside an empty amount fails although the sum
// fits.
test.each([
  [[], 'total', '请填写任务信息！'],
  [[row(1), row(2, '')], 'total', '请完善任务子表信息！'],
  [[row('33.33'), row('33.33'), row('33.33')], 'total', UNEQUAL],
  [[row('99.99')], 'unit', '所有预计分配金额总计和预计合同额不相等，请重新填写！'],
  [[row(100), row('')], 'total', UNEQUAL],
  [[row('33.33'), row('33.33'), row('33.34')], 'total', 'the heads are asked'],
  [[row('120.004'), row('-20')], 'total', 'the heads are asked'],
])('rows %# against 100.00', async (categoryList, pricingMode, verdict) => {
  const bill = application({ categoryList, pricingMode, estimatedContractAmount: '100.00' })
  // The second argument answers in place of the question about production heads; getting its text
  // back shows that the rows had passed.
  expect(await rowChecks(bill, async () => 'the heads are asked')).toBe(verdict)
})

test('the first team without a production head is named', async () => {
  await stage({ render: () => null })
  const teams = rowsOf(need(await erpOmcTeamManager<PageResult<TeamRecord>>({ tdlx: 2 })))
  // The two amounts of 1 match the bill's 2; otherwise the check of the sum would answer before
  // the teams are looked at.
  const bill = application({ estimatedContractAmount: 2, categoryList: [row(1, teams[0]!.id), row(1, teams[1]!.id)] })
  expect(await rowChecks(bill)).toBeFalsy()
  // Two refusals are enough for both teams, yet the message names just the one whose row comes
  // first.
  await control('refuse', 'valdateProductTeamLeader', { times: 2 })
  expect(await rowChecks(bill)).toBe(`${teams[0]!.aliasName}团队，生产负责人岗位未找到`)
  await control('refuse', 'valdateEachProductTeamLeader', { message: '岗位空缺' })
  expect(await rowChecks(bill, headsAtOnce)).toBe('岗位空缺')
})

test.each(['2', 3])('a change of type %s must leave no money', async projectChangeStatus =>
  expect(await mayChangeSo(change({ projectChangeStatus, estimatedContractAmount: '0.01' }))).toBe('预计合同额不为0'),
)

// Halves are rounded up as written in decimals: 1.005 gives 1.01, where `Math.round(1.005 * 100) /
// 100` would give 1. A whole of zero or none gives 0 instead of the result of a division by zero.
test.each([
  ['33.335', '100.00', 33.34],
  ['1.005', 100, 1.01],
  ['5', '0.00', 0],
  ['5', '', 0],
])('%s of %s is %s percent', (amount, whole, rate) => expect(rateOf(amount, whole)).toBe(rate))

test.each([projectApply, projectChange])(
  'corrected amounts are sent with their shares of each other (%#)',
  async kind => {
    // The rates of 80 and 40 are out of date against 1200.00, so the body has to work them out
    // anew: 800 / 1200 is 66.67 percent and 400 / 1200 is 33.33.
    const categoryList = [{ ...row('800.00'), contractRate: 80 }, { ...row(400), contractRate: 40 }, row('')]
    const body = (await kind.body!(
      application({ estimatedContractAmount: '1200.00', categoryList }),
      'draft',
    )) as ProjectApplyBill
    expect(body.categoryList.map(one => [one.contractAmount, one.contractRate])).toEqual([
      ['800.00', 66.67],
      [400, 33.33],
      ['', undefined],
    ])
  },
)

/**
 * Texts that begin with "first" can be searched for in a later body. `oldTeamId` and `teamName`
 * differ, so a test can tell which of them becomes the bill's team.
 */
const project = {
  id: 'first-project',
  prepareProjectId: 'first-bill',
  projectNo: 'first-number',
  projectName: 'first-name',
  projectType: 'first-type',
  isBidding: 'first-bidding',
  teamName: 'team',
  oldTeamId: 'first-team',
  ownerUnit: 'first-owner',
  ownerUnit_dictText: 'first-owner-name',
  enterpriseType: 'first-enterprise',
  ownerRole: '2',
  year: 2025,
  attachment: 'first.pdf',
  estimatedContractAmount: 1234.5,
  estimatedContractcapitalChineseAmount: 'first-capitals',
}
const tender = { id: 'tender', projectName: '投标项目', projectAddress: '34,3401', detailedAddress: '环城路' }
const services = [{ id: 'service', serviceType: 'B0101', serviceName: '环评' }]

/**
 * The step "submit" also adds the old ids, which the draft of an application doesn't get. The trip
 * through JSON drops undefined entries, as sending would.
 */
const sent = async (bill: ProjectApplyBill) => JSON.parse(JSON.stringify(await projectApply.body!(bill, 'submit')))

test('a prepare project brings its own capitals and rows, but no owner role', async () => {
  // The "/" must give way: the project has no `contactTel`, and an absent entry is taken over as
  // an empty one.
  const bill = application({ isPrepareEstablish: '0', pricingMode: 'unit', contactTel: '/' })
  assign(bill, fromPrepared(project, [row('')], bill))
  const body = await sent(bill)
  // The year becomes text and 1234.5 gets two decimals, but the capitals are the project's own,
  // not worked out from the amount.
  expect(body).toMatchObject({
    lx: 1,
    finalProjectId: 'first-project',
    prepareProjectId: 'first-bill',
    bpmBizTitle: 'first-name',
    teamName: 'first-team',
    year: '2025',
    contactTel: '',
    ownerRole: '',
    estimatedContractAmount: '1234.50',
    estimatedContractcapitalChineseAmount: 'first-capitals',
  })
  expect(body.categoryList).toEqual([{ ...row(''), pricingMode: 'unit' }])
})

test('a tender in its place leaves nothing of the prepare project', async () => {
  const bill = application()
  assign(bill, fromPrepared(project, [row('first-amount')], bill))
  // The source is cleared before the tender is written, since `fromTender` doesn't touch every
  // entry that a prepare project fills: `attachment`, for one, would stay.
  assign(bill, { ...withoutSource(), isPrepareEstablish: '1' })
  assign(bill, fromTender(tender, { wonAmount: 200000, services }, bill))
  const body = await sent(bill)
  expect(JSON.stringify(body)).not.toContain('first')
  expect(body).toMatchObject({
    isBidding: '1',
    areaCode: '34,3401',
    projectAddress: '环城路',
    estimatedContractAmount: 200000,
    estimatedContractcapitalChineseAmount: '贰拾万元整',
  })
  // Under source "1" the service's id is sent again as `oldId`. There is no rate, as no amount has
  // been entered.
  expect(body.categoryList).toEqual([{ id: 'service', oldId: 'service', categoryCode: 'B0101', categoryName: '环评' }])
})

test('a tender without a won amount has none, and a cleared one copies nothing', () => {
  expect(fromTender(tender, {}, application())).toMatchObject({ estimatedContractAmount: '', categoryList: [] })
  expect(fromTender({}, {}, application())).toEqual({ finalProjectId: '', prepareProjectId: '', isBidding: '' })
})

const noMoney = { contractRate: 0, contractAmount: 0, cutContractAmount: 0 }

test.each([
  ['1', '150000000.00', '壹亿伍仟万元整', { contractAmount: 5 }],
  ['2', '0.00', '零元整', noMoney],
  ['3', '0.00', '零元整', noMoney],
])('an established project under change type %s, whichever is chosen first', (type, amount, capitals, itsRow) => {
  const big = { ...project, estimatedContractAmount: 150_000_000 }
  const typeFirst = change({ projectChangeStatus: type })
  assign(typeFirst, fromEstablished(big, [row(5)], typeFirst))
  const projectFirst = change({ projectEndDate: '2026-01-01' })
  // In this order the project arrives with its money, and `fromChangeType` has to remove it once
  // the type is written. For type "1" it leaves the amounts alone.
  assign(projectFirst, { ...fromEstablished(big, [row(5)], projectFirst), projectChangeStatus: type })
  assign(projectFirst, fromChangeType(projectFirst))

  for (const bill of [typeFirst, projectFirst])
    expect(bill).toMatchObject({
      projectNo: 'first-number',
      ownerRole: '2',
      pricingMode: null,
      estimatedContractAmount: amount,
      estimatedContractcapitalChineseAmount: capitals,
      categoryList: [itsRow],
    })
  expect(projectFirst.projectEndDate).toBe(type === '2' ? '2026-01-01' : null)
})

// Money returns on the way from "2" or "3" to a type that keeps it; from "1" it had never gone.
// These bills have no `projectId`, so the answer is an empty list of rows, without a request.
test.each([
  ['2', '1', true],
  [3, '1', true],
  ['2', '3', false],
  ['1', '4', false],
])('whether the money comes back when the change type %s becomes %s: %s', async (projectChangeStatus, value, returns) =>
  expect(!!(await moneyBack(change({ projectChangeStatus }), { value, text: '' }))).toBe(returns),
)

test("a change type that leaves the project its money gives back the project's own, and keeps what the user did", () => {
  // The id doubles as the team, which keeps the tasks apart when they are matched by content.
  const task = (id: string, version?: number) => ({ ...row(5, id), id, version })
  const rows = [task('first', 1), task('second', 1), task('latest', 1), task('removed')]
  const bill = change({ projectChangeStatus: '2', pricingMode: 'unit' })
  assign(bill, fromEstablished(project, [...rows.slice(0, 2), task('gone', 1), task('added')], bill))
  const [first, second, ...others] = bill.categoryList
  // Its id no longer matches the register's, so it can be found only by its category and team.
  const reopened = { ...second!, id: 'of a draft', taskDescription: '改过' }
  bill.categoryList = [{ ...first!, taskDescription: '补充' }, reopened, ...others]

  // The type has to be written first: `fromChangeType` reads it from the bill, and under "2" would
  // take the money away again.
  assign(bill, { projectChangeStatus: '1' })
  assign(bill, fromChangeType(bill, { project: { ...project, businessPerformance: 7 }, rows }))
  expect(bill).toMatchObject({
    estimatedContractAmount: '1234.50',
    estimatedContractcapitalChineseAmount: '壹仟贰佰叁拾肆元伍角',
    businessPerformance: '7.00',
  })
  // The register's rows come first, in their order, then what the user added. "removed" isn't in
  // the bill and has no version, so it stays out; "gone" has a version but is no longer in the
  // register; "latest" is stored there and joins. "added" shows no amount rather than 0.
  expect(
    bill.categoryList.map(({ id, contractAmount, taskDescription }) => [id, contractAmount, taskDescription]),
  ).toEqual([
    ['first', 5, '补充'],
    ['of a draft', 5, '改过'],
    ['latest', 5, undefined],
    ['added', '', undefined],
  ])
})

/** The change form's choices, made on a bill with these entries. */
function changing(entries: Partial<ProjectApplyBill>) {
  const bill = reactive(change(entries))
  const options = { projectChangeStatus: useChangeType(bill), isChangeName: useNameChange(bill) }
  const choose = (name: keyof typeof options, value: string) =>
    takeChoice({ record: bill, name, options: options[name] as object }, { value, picked: { value, text: '' } })
  return { bill, choose }
}

const renamed = { projectId: 'p', projectId_dictText: '原名', projectName: '新名', isChangeName: '1' }

test.each<['projectChangeStatus' | 'isChangeName', wrong: string, Partial<ProjectApplyBill>]>([
  [
    'projectChangeStatus',
    '3',
    { projectChangeStatus: '1', estimatedContractAmount: '500.00', categoryList: [row(500)] },
  ],
  ['projectChangeStatus', '1', { projectChangeStatus: '2', projectEndDate: '2026-12-31' }],
  ['isChangeName', '0', renamed],
])('%s put right again, after a wrong %s, finds what the draft had', async (name, wrong, entries) => {
  const saved: Partial<ProjectApplyBill> = { id: 'draft', ...entries }
  const { bill, choose } = changing(saved)
  await choose(name, wrong)
  // Without this line the last one would also pass if choosing did nothing.
  expect(bill).not.toMatchObject(saved)
  await choose(name, String(saved[name]))
  expect(bill).toMatchObject(saved)
})

test.each([
  ['erpOmcProject/queryById', false, true],
  ['erpOmcProjectTask/queryByProjectId', true, false],
])('a change type is put right although %s is refused', async (refused, hasAmount, haveTasks) => {
  await stage({ render: () => null })
  const projects = await request.get('/api/erp/omc/project/erpOmcProject/queryOmcProjectList', { status: '2' })
  const { id: projectId } = rowsOf(need(projects) as PageResult<{ id: string }>)[0]!
  // The bill stands as an ended one does: type "2", 0 in a row with a version, and no earlier
  // state with money to fall back on.
  const { bill, choose } = changing({ projectId, projectChangeStatus: '2', categoryList: [{ ...row(0), version: 1 }] })
  await control('refuse', refused)
  await choose('projectChangeStatus', '1')
  expect(bill.projectChangeStatus).toBe('1')
  expect(Number(bill.estimatedContractAmount) > 0).toBe(hasAmount)
  expect(bill.categoryList.map(task => Number(task.contractAmount) > 0)).toContain(haveTasks)
  // Nothing that wasn't read stands at 0, as if it had been meant so.
  expect([bill.estimatedContractAmount, ...bill.categoryList.map(task => task.contractAmount)]).toContain('')
})

test('a name that was given up is none for the to-do', async () => {
  const { bill, choose } = changing(renamed)
  expect(await projectChange.title!(bill, 'draft')).toBe('新名')
  await choose('isChangeName', '0')
  expect(await projectChange.title!(bill, 'draft')).toBe('原名')
})

/**
 * The fields are compared as joined text, so the order of the names counts as well.
 */
const terms = 'signUnit pricingMode estimatedContractAmount businessPerformance attachment categoryList'
const naming = 'isChangeName projectName mainProductionTeam'

test.each([
  ['task1740660858196', `projectName mainProductionTeam ${terms}`],
  ['task1744342861475', `projectName mainProductionTeam ${terms}`],
  ['task1741086370685', 'categoryList'],
  ['', 'categoryList'],
])("the application's node %j", (key, open) => expect(openInApplication(key).join(' ')).toBe(open))

// A node's key can open different fields in the two forms: `task1740660858196` opens nothing in a
// change. A closed pricing mode takes the terms away and leaves the naming open, but doesn't
// affect the node that opens just the rows.
test.each([
  ['task1741086370685', `${naming} ${terms}`, naming],
  ['task1744358759745', `${naming} ${terms}`, naming],
  ['task1656474893706', 'categoryList', 'categoryList'],
  ['task1740660858196', '', ''],
])("the change's node %j, with the pricing mode open and closed", (key, open, closed) =>
  expect([false, true].map(isFixed => openInChange(key, isFixed).join(' '))).toEqual([open, closed]),
)
