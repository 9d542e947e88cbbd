/*
 * Checks the rules of task bills on three levels: plain records handed straight to the rules,
 * bills that are stored and loaded again, and row cards clicked in a real browser. For the second
 * level `stored` saves a bill and returns an opener, so that a test can set a fault with `control`
 * between saving and loading. For the third `show` draws a list on a reactive bill, and the test
 * reads the outcome from that same bill. Many expectations hang on the difference between a list
 * that is sent empty and one that isn't sent.
 */
import { control, stage } from '#tests/stage'
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { erpOmcTaskDistributionPaymentList } from '@/api'
import { need, request, type PageResult } from '@/api/request'
import { useForm } from '@/fields'
import type { BillKind, Step } from '@/frames/bill'
import { rowList, useWholeBill } from '@/frames/form'
import { application, prepareDraft, takeProject, takeTask } from './application'
import { headsOf } from './heads'
import { roleLines } from './lines'
import { newTaskMembers, runningTaskMembers } from './memberRows'
import { checkAt, distributionAtNode, nodeRules, prepareForLeader, takeTemplate } from './nodes'
import { paymentCard, paymentLines, runningTaskPayments } from './payments'
import { nodesOf } from './progress'
import { useChoices as useRedistribution } from './redistribution/choices'
import { TaskRedistributionBill } from './redistribution/taskRedistribution'
import { checkResearchers } from './research'
import { distributionFor } from './rolePage'
import { coefficientOf, departmentHead, productionHead, projectOfficer } from './roles'
import {
  ErpOmcTaskDistribution,
  taskDistribution,
  type Distribution,
  type TaskPaymentNodeRow,
} from './taskDistribution'

/**
 * Starts from a real record, so whatever a test leaves out has the class's default, such as
 * `taskType` '3' or empty lists. The copy is shallow: rows like `linked` are shared between the
 * bills that name them.
 */
const billOf = (entries: Partial<Distribution>) => Object.assign(new ErpOmcTaskDistribution(), entries)
/**
 * The round trip through JSON drops keys that are undefined or symbols, as sending would. An
 * undefined field in the result therefore means that it isn't sent at all.
 */
const bodyOf = async (kind: BillKind<Distribution>, bill: Distribution, step: Step = 'node') =>
  JSON.parse(JSON.stringify(await kind.body!(bill, step))) as Partial<Distribution>

const linked = { id: 'p1', nodeName: '尾款', taskNodeId: 'n1', taskNodeId_dictText: '验收', taskProgress: 100 }
const whole = { id: 1, projectMember: 'a', contractAmount: 300, expectWorkTime: 8, projectPerformance: 0 }

test.each([
  ['scfzr', 'executeDepart minister projectLeading expenseAccountingMethod', 'projectLeading', ''],
  ['ssbmfzr', 'projectLeading approvalLevel complexity projectOfficer', 'projectOfficer', ''],
  [
    'xmfzr',
    'projectOfficer isOutReport outsourcingFee travelFee professionReviewFee otherCost templateId distributionDtList progressNodeVoList',
    'distributionDtList progressNodeVoList',
    'executeDepart minister projectLeading',
  ],
  ['xmzy', 'approvalEngineer', '', 'executeDepart minister projectLeading'],
])('%s edits %s', (node, open, optional, fromEarlierNodes) => {
  const { editable, required } = nodeRules[node]!
  // These two are left out of the comparison, so the table holds only what tells the nodes apart.
  const own = editable.filter(name => name !== 'instruction' && name !== 'taskFile')
  expect(own.join(' ')).toBe(open)
  expect(own.filter(name => !required.includes(name)).join(' ')).toBe(optional)
  // What a node requires but can't edit has to come from an earlier node: at xmfzr and xmzy these
  // are the department, its head and the project's leader.
  expect(required.filter(name => !editable.includes(name)).join(' ')).toBe(fromEarlierNodes)
})

test.each<[string, Partial<Distribution>, string?]>([
  ['xmfzr', { distributionDtList: [] }, '请添加项目成员情况！'],
  ['xmfzr', {}, '请完善款项进度！'],
  ['xmfzr', { pricingMode: 'unit' }, '部门负责人只能选择一个'],
  ['xmfzr', { progressNodeVoList: [linked], minister: 'a' }],
  ['elsewhere', { distributionDtList: [] }, '部门负责人只能选择一个'],
  ['xmzy', { distributionDtList: [], minister: 'a' }],
])('the checks at %s of %j', (node, entries, verdict) => {
  // By default two things are wrong here: two heads in `minister`, and a payment without a step.
  // Each case mends or breaks some of it, so the verdict also shows the order: members, then
  // payments, then heads. Pricing by unit skips the payments and gets as far as the heads.
  const usual = { contractAmount: 300, minister: 'a,b', distributionDtList: [whole], progressNodeVoList: [{ id: 1 }] }
  expect(checkAt(node, billOf({ ...usual, ...entries }))).toBe(verdict)
})

test('the production head is asked in order, and only for what the type of the task needs', () => {
  // The default '3' would already answer the first question, so the type has to be emptied.
  const bill = billOf({ taskType: '' })
  // Each pair holds the verdict expected now and the entries that settle it. The last two change
  // the type instead of answering: type 4 wants a complexity coefficient, type 2 doesn't but wants
  // an accounting method, and type 3 wants neither. A coefficient of 0 counts as an answer.
  const steps: [string, Partial<Distribution>][] = [
    ['请选择任务类型', { taskType: 4 }],
    ['请选择实施部门', { executeDepart: 'd' }],
    ['请选择部门负责人', { minister: 'a,b' }],
    ['请选择审批级别', { approvalLevel: 1 }],
    ['请填写审批系数', { approvalCoefficient: 0 }],
    ['请选择行业类别', { industryCategory: '2' }],
    ['请填写行业系数', { industryCoefficient: '0.0' }],
    ['请选择复杂程度', { complexity: '1' }],
    ['请填写复杂系数', { taskType: '2' }],
    ['请选择费用核算方式', { taskType: 3 }],
  ]
  for (const [verdict, mended] of steps) {
    expect(productionHead.check(bill)).toBe(verdict)
    // The answers pile up on one bill, so each round must get past all the earlier questions to
    // reach its own.
    Object.assign(bill, mended)
  }
  expect(productionHead.check(bill)).toBe(false)
  // Empty, negative and non-numeric input becomes '0.0', anything too large is capped at
  // '99999.0', and one decimal is kept: '12.34' gives '12.3'.
  expect(['', '-3', '123456', '12.34', 'x'].map(coefficientOf)).toEqual(['0.0', '0.0', '99999.0', '12.3', '0.0'])
})

test.each([
  [departmentHead, 3, '请选择项目负责人'],
  [projectOfficer, 1, '请选择审核工程师'],
  [projectOfficer, 2, false],
  [projectOfficer, 4, false],
])('the other roles, case %#', (role, taskType, verdict) => expect(role.check(billOf({ taskType }))).toBe(verdict))

test('an R&D task needs researchers, each of them once', () => {
  const row = { id: 'a', projectMember: 'a' }
  // The same row stands in twice, so both its id and its member are repeated.
  const verdicts = [[], [row, row], [row]].map(distributionDtList => checkResearchers({ distributionDtList }))
  expect(verdicts).toEqual(['请添加研发成员情况！', '请勿重复添加研发成员！', false])
})

test.each([
  ['a node', distributionAtNode, 'total', [{ ...linked, taskId: 't' }]],
  ['a node, by unit', distributionAtNode, 'unit', undefined],
  ['the project officer', distributionFor(projectOfficer), 'total', [linked]],
  ['the production head', distributionFor(productionHead), 'total', undefined],
])('the lists that %s sends', async (_, kind, pricingMode, payments) => {
  // The bill has no members and no steps, yet the two lists fare differently: the empty members
  // stay out of the body, while the empty steps go as []. Only a node adds the bill's `taskId` to
  // each payment.
  const body = await bodyOf(kind, billOf({ pricingMode, taskId: 't', progressNodeVoList: [linked] }))
  expect([body.distributionDtList, body.progressVoList, body.progressNodeVoList]).toEqual([undefined, [], payments])
})

test.each([
  ["the task's rows", [{ id: 't1' }], 't1'],
  ["the bill's own rows when the task's are missing", undefined, 'p1'],
])('a new template leaves %s, without links', (_, ofTask, id) => {
  // `linked` points to step 'n1', which belongs to the former template. The row itself must
  // survive the change, but its step, the step's name and its progress must all be emptied.
  const bill = billOf({ progressNodeVoList: [linked] })
  takeTemplate(bill, { id: 'm' }, [], ofTask)
  expect(bill.progressNodeVoList).toMatchObject([{ id, taskNodeId: '', taskNodeId_dictText: '', taskProgress: '' }])
})

test('approvers see what a role has sent, whatever the category asks for', () => {
  const sent = { expenseAccountingMethod: 1, approvalLevel: 1, approvalCoefficient: 0, industryCoefficient: '1.5' }
  const labels = roleLines(billOf(sent)).flatMap(line => (line ? line[0] : []))
  // The slice cuts off the first three labels and the last, which are the same whatever a role has
  // sent. A coefficient of 0 still gets its line, and the complexity that nobody sent gets none.
  expect(labels.slice(3, -1)).toEqual(['费用核算方式', '审批级别', '审批系数', '行业系数'])
})

test("only the editor's card falls back on the id of a step without a name", () => {
  const row = { id: 1, taskNodeId: 'n1' }
  expect(paymentCard(row)).toContainEqual(['任务进度', 'n1'])
  expect(paymentLines(row)).toContainEqual(['任务进度', undefined])
})

test('a project empties the task, a task its payments, and no task all that hung on it', () => {
  const bill = billOf({ taskId: 't', contractAmount: 1, instruction: '加急', progressNodeVoList: [linked] })
  // The project names two teams, and `oldTeamId` wins over `teamName`. Its pricing mode goes to
  // `projectPricingMode`, because `pricingMode` belongs to the task and is emptied.
  takeProject(bill, { id: 'p', teamName: 'new', oldTeamId: 'old', pricingMode: 'unit' })
  expect(bill).toMatchObject({ teamName: 'old', projectPricingMode: 'unit', pricingMode: '', instruction: '加急' })
  expect(bill).toMatchObject({ taskId: '', contractAmount: '' })
  takeTask(bill, { id: 'u', contractAmount: 2 }, undefined)
  expect(bill).toMatchObject({ contractAmount: 2, progressNodeVoList: [] })
  // An object without an id is a cleared choice. It takes even the typed instruction along, which
  // a change of project leaves alone.
  takeTask(bill, {})
  expect([bill.contractAmount, bill.instruction, bill.taskType]).toEqual([undefined, undefined, '3'])
})

test('new tasks are priced as the next source task is', () => {
  const bill = new TaskRedistributionBill()
  bill.redistributionDtList = [{ id: 'new', pricingMode: 'unit', productTeam: 'team' }]
  // The row was entered under another source task. Its pricing mode follows the new one, from
  // 'unit' to 'total', while the team chosen for it stays.
  useRedistribution(bill).takeSource({ id: 't', pricingMode: 'total' }, [])
  expect(bill.redistributionDtList).toMatchObject([{ pricingMode: 'total', productTeam: 'team' }])
})

async function firstOf(path: string, query?: object) {
  // On an empty page this gives undefined, and the callers then fail on reading its id. The query
  // must match at least one record.
  return need(await request.get<PageResult<{ id: string }>>(path, query)).records[0]!
}

/** A stored bill on a task whose contract has two payments. */
async function stored(entries: Partial<Distribution>, kind = taskDistribution, prepare?: typeof prepareDraft) {
  await stage({ render: () => null })
  const task = await firstOf('/api/erp/omc/project/erpOmcProjectTask/list', { pricingMode: 'total' })
  const project = await firstOf('/api/erp/omc/project/erpOmcProject/queryOmcProjectList')
  // The entries come last, so a test can store a bill without a task by passing an empty `taskId`.
  // The pricing mode isn't copied from the task and stays empty unless a test gives it.
  const body = billOf({ projectId: project.id, taskId: task.id, categoryCode: 'B0101', ...entries })
  const id = need(await kind.api!.add(body)) as string
  // Every call loads into a fresh form, so one stored bill can be opened under different faults.
  // The result is undefined when the load fails.
  return async () => {
    const { bill, load } = useWholeBill(kind, prepare)
    await load(id)
    return bill.value
  }
}

/**
 * Gives undefined for a list that isn't there and [] for an empty one. The tests below depend on
 * telling the two apart.
 */
const namesOf = (bill?: Partial<Distribution>) => bill?.progressNodeVoList?.map(row => row.nodeName)

test('payment rows that are there, refused and lost', async () => {
  const open = await stored({ progressNodeVoList: [linked] })
  const bill = await open()
  expect(namesOf(bill)).toEqual(['尾款'])
  const ofTask = need(await erpOmcTaskDistributionPaymentList<TaskPaymentNodeRow[]>({ taskId: bill!.taskId }))
  expect(ofTask).toHaveLength(2)
  // A refusal is read as "the bill has no rows of its own", so the two payments of its task take
  // the place of the stored one.
  await control('refuse', 'queryPaymentNodeListByMainId')
  expect(namesOf(await open())).toEqual(ofTask.map(row => row.nodeName))
  // A lost connection says nothing about the rows, so the error isn't swallowed as a refusal is.
  // The whole bill stays shut, and no later save can overwrite what wasn't read.
  await control('cut', 'queryPaymentNodeListByMainId')
  expect(await open()).toBeUndefined()
})

test("a node sends no payment rows when neither the bill's nor the task's could be read", async () => {
  const open = await stored({ pricingMode: 'total', progressNodeVoList: [linked] })
  const sent = async () => namesOf(await bodyOf(distributionAtNode, (await open())!, 'node'))
  // With both reads refused, `hasOwnPayments` stays undefined. Sending [] now would erase the
  // stored row.
  await control('refuse', 'queryPaymentNodeListByMainId')
  await control('refuse', 'queryTaskPaymentList')
  expect(await sent()).toBeUndefined()
  // The fault answers with the body given here, a success with no rows. The list is then known to
  // be empty, and [] may be sent.
  await control('refuse', 'queryPaymentNodeListByMainId', { body: { success: true, code: 200, result: [] } })
  expect(await sent()).toEqual([])
})

test.each([
  ['', true],
  ['m', false],
])('refused steps of a bill with the template %j', async (templateId, opens) => {
  const open = await stored({ templateId })
  await control('refuse', 'queryTaskNodeListByMainId')
  // Without a template a refusal becomes an empty list and the bill opens. With 'm' the refused
  // answer is passed on, and the load ends without a bill.
  expect(!!(await open())).toBe(opens)
})

test.each([
  ['total', [linked], ['尾款'], ['尾款']],
  ['unit', [linked], ['尾款'], undefined],
  ['total', [], undefined, undefined],
])('a draft sends only payment rows of its own, case %#', async (pricingMode, progressNodeVoList, ...sent) => {
  const open = await stored({ pricingMode, progressNodeVoList }, application, prepareDraft)
  const bill = (await open())!
  const bodies = [await bodyOf(application, bill, 'draft'), await bodyOf(application, bill, 'submit')]
  // `sent` holds the last two columns, for the draft and the submission in turn. By unit, the
  // draft keeps the stored row and only the submission leaves it out. In the last case the rows on
  // the bill are the task's, so neither sends them.
  expect(bodies.map(namesOf)).toEqual(sent)
})

test('a draft without a task keeps what the applicant has typed, and nothing of a former task', async () => {
  const typed = { instruction: '加急', taskFile: 'a.pdf', executeDepart: 'd', minister: 'a', projectLeading: 'b' }
  const open = await stored({ taskId: '', contractAmount: 5, travelFee: 6, ...typed }, application, prepareDraft)
  const body = await bodyOf(application, (await open())!, 'draft')
  expect(body).toMatchObject(typed)
  // The amount and the fee were stored without a task to account for them, so they count as left
  // over and don't go out again.
  expect([body.contractAmount, body.travelFee]).toEqual([undefined, undefined])
})

test.each<[string, Partial<Distribution>, (bill: Distribution) => void, string[]]>([
  ['another project', {}, bill => takeProject(bill, { id: 'p' }), []],
  ['another task', {}, bill => takeTask(bill, { id: 't' }, [{ id: 1, nodeName: '首款' }]), ['首款']],
  ['a task by unit', {}, bill => takeTask(bill, { id: 't', pricingMode: 'unit' }, [linked]), []],
  [
    'the first task of a draft',
    { taskId: '' },
    bill => takeTask(bill, { id: 't' }, [{ id: 1, nodeName: '首款' }]),
    ['首款'],
  ],
])("%s takes off the former task's payments", async (_, entries, choose, names) => {
  const bill = (await (await stored({ progressNodeVoList: [linked], ...entries }, application, prepareDraft))())!
  choose(bill)
  // Where no payment is left, the body must carry [] and not omit the list, for only an empty list
  // removes the stored row. By unit, the rows that come with the task aren't taken either.
  for (const step of ['draft', 'submit'] as const) expect(namesOf(await bodyOf(application, bill, step))).toEqual(names)
})

test("the leader's row comes first with his day cost, and only once", async () => {
  const bill = (await (await stored({ distributionDtList: [whole] }))())!
  bill.projectLeading = await headsOf({ minister: 'linhao' })
  // A node may be opened more than once, and the second pass must find the leader's row instead of
  // adding another. The match below also fixes the length of the list at two.
  for (let times = 0; times < 2; times++) await prepareForLeader(bill)
  expect(bill.standardHours).toBe(100)
  expect(bill.distributionDtList).toMatchObject([
    { projectMember: bill.projectLeading, isProjectLeading: true, dayCost: expect.any(Number) },
    { projectMember: 'a', isProjectLeading: false },
  ])
})

test("heads that can't be read are nobody, and nothing is added below a template's last step", async () => {
  await stage({ render: () => null })
  await control('cut', 'queryUsersByUsernames')
  expect(await headsOf({ minister: 'linhao' })).toBe('')
  const { id } = await firstOf('/api/erp/progress/erpProgressTemplate/list', { templateNo: 'MB0001' })
  // The template allows steps to be added, and each of its six steps inherits that except the
  // last, hence five times 1 and then 0.
  expect((await nodesOf({ id, isAddChildNode: '1' })).map(node => node.isAddChildNode).join('')).toBe('111110')
})

async function show(entries: Partial<Distribution>, draw: (bill: Distribution) => ReturnType<typeof rowList>) {
  // The bill is reactive so that an edit redraws the cards. The amount of 900 is what the members'
  // shares are measured against.
  const bill = reactive(billOf({ contractAmount: 900, ...entries }))
  await stage({
    setup() {
      useForm({ record: bill })
      return () => draw(bill)
    },
  })
  // `acts` reads the page at once, without waiting, so the first card has to be there before the
  // bill is handed back.
  await expect.poll(() => document.querySelector('.row-card')).toBeTruthy()
  return bill
}
/**
 * Dialogs can lie on top of each other with buttons of the same name. The last match is the one
 * that is used.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true }).last()
/**
 * Matches the start of a label, so whatever follows the words doesn't matter. The label goes into
 * the pattern unescaped.
 */
const field = (label: string) => screen.getByLabelText(new RegExp(`^${label}`)).last()
const acts = () => [...document.querySelectorAll('.row-card button')].map(one => one.ariaLabel)

test('a member of a running task hands his work over', async () => {
  const distributionDtList = [
    { ...whole, workStatus: 'inProgress', dayCost: 0 },
    { ...whole, workStatus: 'inProgress', isProjectLeading: true },
    { ...whole, workStatus: 'completed' },
  ]
  const bill = await show({ distributionDtList }, bill => rowList(bill, 'distributionDtList', runningTaskMembers(bill)))
  // All three can be edited, but only the first can be deleted: the second leads the project and
  // the third has finished.
  expect(acts()).toEqual(['编辑项目成员1', '删除项目成员1', '编辑项目成员2', '编辑项目成员3'])
  await button('编辑项目成员1').click()
  await field('工作状态').click()
  await screen.getByText('交接中').click()
  await screen.getByText(/^确[认定]$/).click()
  await expect.element(field('分配合同额')).toHaveAttribute('aria-readonly', 'true')
  await button('保存').click()
  // The stored day cost of 0 comes back as '1.00'. It stands for eight hours, so the eight
  // expected hours cost '1.00' as well. The rate is 300 of 900, or 33.33 percent, and the new
  // status brings a completion time.
  await expect
    .poll(() => bill.distributionDtList[0])
    .toMatchObject({
      dayCost: '1.00',
      laborCost: '1.00',
      contractRate: 33.33,
      memberCompletionTime: expect.any(String),
    })
})

test.each([
  ['refuse', newTaskMembers, '确定', { projectMember_dictText: '周敏', dayCost: null, laborCost: '0.00' }],
  ['cut', runningTaskMembers, '保存', { projectMember_dictText: '林浩', dayCost: '800.00', laborCost: '800.00' }],
] as const)("nobody is costed at a colleague's day rate: %s", async (fault, members, save, saved) => {
  const distributionDtList = [{ ...whole, projectMember_dictText: '林浩', workStatus: 'inProgress', dayCost: 800 }]
  const bill = await show({ distributionDtList }, bill => rowList(bill, 'distributionDtList', members(bill)))
  // Set before the colleague is picked, because the pick is what asks for the pay grade.
  await control(fault, 'queryPayGradeByEmpId')
  await button('编辑项目成员1').click()
  await field('项目成员').click()
  await screen.getByPlaceholder('请输入用户姓名').fill('周敏')
  await userEvent.keyboard('{Enter}')
  await screen.getByText('zhoumin', { exact: true }).click()
  await button('确定').click()
  // The picker has a 确定 of its own. Without this wait, the next click could land on it instead of
  // on the editor's button of the same name.
  await expect.element(screen.getByPlaceholder('请输入用户姓名')).not.toBeInTheDocument()
  await button(save).click()
  // After a refusal the new member stands without a day cost, and the labour costs '0.00'. After a
  // lost connection the former member stays together with his 800. In neither case does one
  // person's name meet the other's rate.
  await expect.poll(() => bill.distributionDtList[0]).toMatchObject(saved)
})

test('a payment of a running task is linked, unless it is due', async () => {
  const entries = {
    progressVoList: [{ id: 7, nodeName: '启动', nodeProgress: 0 }],
    progressNodeVoList: [
      { id: 1, taskProgress: 50 },
      { ...linked, shouldPayFlag: 1 },
    ],
  }
  const bill = await show(entries, bill => rowList(bill, 'progressNodeVoList', runningTaskPayments(bill)))
  // The second payment is due already, so its card offers no button.
  expect(acts()).toEqual(['完善款项1'])
  await button('完善款项1').click()
  // Saving without a step must be turned down with the editor still open, since the test goes on
  // in it.
  await button('保存').click()
  await expect.element(screen.getByText('请选择关联任务进度')).toBeVisible()
  await field('任务进度').click()
  await screen.getByText('启动').click()
  await button('确定').click()
  await button('保存').click()
  // The step's id 7 is stored as the text '7', and the old progress of 50 gives way to an empty
  // one. The comparison covers the whole row, so a stray extra value would fail it.
  await expect
    .poll(() => bill.progressNodeVoList[0])
    .toEqual({ id: 1, taskNodeId: '7', taskNodeId_dictText: '启动', taskProgress: '' })
})
