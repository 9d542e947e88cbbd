/*
 * Follows the record of a contract from choosing or reopening it to the body that is sent, and the
 * editors of its rows between. Tests that need the server open a stage first, which answers the
 * requests; `received` lists what was asked, and `control` spoils an answer. Choices in a picker
 * run in two steps: `brings` fetches what belongs to the picked row, and its result goes to
 * `onPick`, which writes the bill. Bills that were stored or archived pass through `openStored` or
 * one of the `take` functions before `body` makes what is sent.
 */
import { fill, pick, says, tap, turn } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { erpOmcContractManagerFinalList, erpOmcTeamManager, relationTaskList } from '@/api'
import { readRows } from '@/api/request'
import { useForm } from '@/fields'
import type { RowKind } from '@/frames/form'
import type { ArchivedContractRecord, ProjectTaskRow, TeamRecord } from '@/qx-components/pickers'
import { contractBill, SplitContract, type Contract } from './contract'
import { readFramework, takeFramework } from './framework/archived'
import { framework, FrameworkChange } from './framework/framework'
import { otherSideRow, ownSideRow } from './partyRows'
import { paymentRow } from './paymentRow'
import { otherSideAtNode, ownSideAtNode } from './pay/administratorRows'
import { administratorSections } from './pay/administratorSections'
import { followFeeType, openStored, takeProjectBack, takePayContract, takeProject } from './pay/choices'
import { pay, PayApplication, PayChange } from './pay/pay'
import { decidesPayer } from './pay/payingCompany'
import type { Party, Payment } from './rows'
import { chooseSeal } from './sealFields'
import { checkPlan, followRatio, planLines, planRow } from './srm/rows'
import type { SrmPayContractRecord } from './srm/srmContract'
import { readArchived } from './takeOver'

const archived = async (finalNo: string) =>
  (await readRows<ArchivedContractRecord>(erpOmcContractManagerFinalList({ finalNo })))[0]!
const team = async (tdmc: string) => (await readRows<TeamRecord>(erpOmcTeamManager({ tdmc })))[0]!
/**
 * A row of a change keeps the id of the archived row and repeats it in `finalId`. As
 * `toMatchObject` compares the lengths of arrays, no row may be lost or added either.
 */
const asItStands = (rows: { id?: unknown }[]) => rows.map(({ id }) => ({ id, finalId: id }))

// `asks` holds the names of the query's parameters in the order they are sent, and is empty where
// no request is made. Production asks only with a task: without one the payer stays, and with a
// task left from another team it is emptied unasked. A change keeps its task and asks with it.
// Research leaves the task out of the question. Where a team has two companies, the first choice
// leaves the payer alone and a later one empties it.
test.each<[string, Partial<Contract>, teamName: string, asks: string, payer: 'as it was' | 'its own' | 'none']>([
  ['production without a task', { feeType: '1' }, '环境咨询核算一组', '', 'as it was'],
  ["production, after another team's task", { feeType: 1, jytd: 'a', taskId: 'a' }, '环境咨询核算一组', '', 'none'],
  [
    'a change for production',
    { lx: 2, feeType: 1, taskId: 'a' },
    '环境咨询核算一组',
    'taskId feeType teamId',
    'its own',
  ],
  ['research', { feeType: '3', taskId: 'a' }, '环境咨询核算一组', 'feeType teamId', 'its own'],
  ['the first team, of two companies', { feeType: '2' }, '工程设计核算一组', 'feeType teamId', 'as it was'],
  ['another team, of two companies', { feeType: '2', jytd: 'a' }, '工程设计核算一组', 'feeType teamId', 'none'],
  ['no fee type', {}, '环境咨询核算一组', '', 'as it was'],
])('who pays: %s', async (_, entries, teamName, asks, payer) => {
  await stage(() => undefined)
  const former = { qddw: 'old', businessCompanyId: 'old', companyDiffInstruction: '集团代付' }
  const bill = Object.assign(new PayApplication(), entries, former)
  const picked = await team(teamName)
  // The number of requests so far is the index of the one that this choice makes, so earlier ones
  // don't count.
  const before = (await received('companyByFeeTypeAndProject')).length
  const { brings, onPick } = decidesPayer(bill, 'jytd')
  // The last argument tells that something else than before was picked; `false` stands for the
  // same choice confirmed again.
  onPick(picked, await brings(picked), true)

  const company = { 'as it was': 'old', 'its own': picked.belongCompanyId, none: '' }[payer]
  // The explanation for a foreign payer goes in every case, even where the payer itself stays
  // "old".
  expect(bill).toMatchObject({ qddw: company, businessCompanyId: company, companyDiffInstruction: '' })
  const asked = (await received('companyByFeeTypeAndProject'))[before]
  expect(Object.keys(asked?.query ?? {}).join(' ')).toBe(asks)
})

// On an application the task stays only if no team was chosen before and the task belongs to the
// new one. A second choice of team drops it even if it would fit, while a change keeps it even
// under a team that it doesn't belong to.
test.each<[string, Partial<Contract>, isIts: boolean, stays: boolean]>([
  ['the first team, whose own it is', {}, true, true],
  ["the first team, when it is another's", {}, false, false],
  ['another team', { jytd: 'a' }, true, false],
  ["a change's other team", { lx: 2, jytd: 'a' }, false, true],
])('what becomes of a task that was chosen before: %s', async (_, entries, isIts, stays) => {
  await stage(() => undefined)
  const task = (await readRows<ProjectTaskRow>(relationTaskList({})))[0]!
  const bill = Object.assign(new PayApplication(), { feeType: '1', taskId: task.id, ...entries })
  const { brings, onPick } = decidesPayer(bill, 'jytd')
  const id = isIts ? task.productTeam! : 'b'
  // The picked row is empty, so the outcome rests on the bill and on what `brings` has found for
  // the id.
  onPick({}, await brings({ id }), true)
  expect(bill.taskId).toBe(stays ? task.id : '')
})

// Confirming the same task fills an empty payer and then clears the explanation. A payer that is
// already there stays together with its explanation.
test.each([
  ['old', 'old'],
  ['', 'its own'],
])('after the payer "%s" a task confirmed again leaves "%s"', (qddw, left) => {
  const bill = Object.assign(new PayApplication(), { qddw, companyDiffInstruction: '集团代付' })
  decidesPayer(bill, 'taskId').onPick({}, { taskId: 'a', company: 'its own' }, false)
  expect(bill).toMatchObject({ qddw: left, companyDiffInstruction: left === qddw ? '集团代付' : '' })
})

test.each([
  ['', 'chosen by hand'],
  ['former', ''],
])('a refusal to name the payer, after the task "%s", leaves "%s"', async (taskId, left) => {
  await stage(() => undefined)
  await control('refuse', 'companyByFeeTypeAndProject')
  const bill = Object.assign(new PayApplication(), { feeType: '1', jytd: 'a', taskId, qddw: 'chosen by hand' })
  const { brings, onPick } = decidesPayer(bill, 'taskId')
  // `brings` has to survive the refused request. A payer chosen by hand then stays if there was no
  // task before, but goes after a change of task, since it may have belonged to the former one.
  onPick({}, await brings({ id: 'next' }), true)
  expect(bill.qddw).toBe(left)
})

test('an archived pay contract as its change sends it', async () => {
  await stage(() => undefined)
  const brought = await readArchived(await archived('HT202629181'))
  // Both entries contradict the rest of the contract: it rests on a purchase application, not an
  // invitation, and it is sealed, so it has no paper in place of a seal. The body must carry
  // neither.
  Object.assign(brought.contract, { invitationId: 'stale', masterCopy: 'a.pdf' })
  const bill = Object.assign(new PayChange(), { bglx: '1' })
  takePayContract(bill, brought)

  expect(await pay.body!(bill, 'submit')).toMatchObject({
    ...{ lx: '2', htlx: '2', htbh: 'HT202629181', bglx: '1', sfbgkxxx: '0', bchte: '40000', bail: '2000' },
    ...{ sfyz: '1', yyfs: '4', masterCopy: '', cdfs: '2', invitationId: null, purchaseApplyId: expect.any(String) },
    entrustList: asItStands(brought.entrustList),
    trusteeList: asItStands(brought.trusteeList),
    planList: asItStands(brought.planList).map((row, sortOrder) => ({ ...row, sortOrder })),
  })
  // The change is a record of its own; with the archived id it would pass for a stored bill.
  expect(bill.id).toBeUndefined()
  expect(await pay.title!(bill, 'submit')).toMatch(/^董铺水库水源地生态修复工程 - .+-HT202629181$/)
})

test('after another fee type the contract brings its project back, and nothing that was edited', async () => {
  await stage(() => undefined)
  const brought = await readArchived(await archived('HT202629181'))
  const bill = new PayChange()
  takePayContract(bill, brought)
  const { feeType, xmmc, jytd } = bill
  followFeeType(bill, feeType)
  Object.assign(bill, { feeType: '9', htmc: '改过的名称', planList: [] })
  // Only the fee type and what hangs on the project come back. The edited name and the emptied
  // plan must survive, which a second `takePayContract` would not allow.
  takeProjectBack(bill, brought)
  expect(bill).toMatchObject({ feeType, xmmc, jytd, htmc: '改过的名称', planList: [] })
})

test('an archived framework contract as its change sends it', async () => {
  await stage(() => undefined)
  const brought = await readFramework(await archived('HT202639181'))
  Object.assign(brought.contract, { sfyz: 0, noFormalContract: '1', sfcd: '0' })
  // The payment carries its tasks as a nested list. On sending, the payment and each task get
  // their own `finalId`, and the tasks' names become the payment's text.
  brought.planList = [{ id: 'p', planTaskList: [{ id: 't', categoryName: '环评' }] }]
  const bill = Object.assign(new FrameworkChange(), { contractChangeReason: '延期' })
  takeFramework(bill, brought)

  // As the contract is neither sealed nor filed, what describes sealing and filing is sent empty,
  // whatever the archive held.
  expect(await framework.body!(bill, 'submit')).toMatchObject({
    ...{ lx: 2, htbh: 'HT202639181', contractChangeReason: '延期', bail: '0.00', classList: [] },
    ...{
      sfyz: '0',
      noFormalContract: '1',
      signSealWay: null,
      yzlx: null,
      yyfs: null,
      cdfs: null,
      contractFileType: '',
    },
    entrustList: asItStands(brought.entrustList),
    planList: [{ finalId: 'p', sortOrder: 0, taskId_dictText: '环评', planTaskList: [{ id: 't', finalId: 't' }] }],
  })
  expect(await framework.title!(bill, 'submit')).toMatch(/框架协议 - .+-HT202639181$/)
})

test.each(['erpOmcContractManagerPlanFinal/listAll', 'queryByEntity'])(
  'no archived contract is taken without %s',
  async path => {
    await stage(() => undefined)
    // The contract is picked before the connection is cut, so the rejection can only come from
    // `readArchived`. A contract without its plan or its other details must not pass for a whole
    // one.
    const picked = await archived('HT202629181')
    await control('cut', path)
    await expect(readArchived(picked)).rejects.toThrow()
  },
)

test('a pay contract’s project confirmed again brings the bond that was refused, and leaves the rest', () => {
  const bill = Object.assign(new PayApplication(), { jytd: 'T1', qddw: 'C1', taskId: 'K1', collectSignUnit: 'C2' })
  // `isOther: false` says that the project is the same. Only the bond is written, as text; the
  // company that signs the project's contract stays "C2" although "C3" arrives.
  takeProject(bill, { id: 'P1', signUnit: 'C3' }, { bond: 5000, receivable: undefined }, { isOther: false })
  expect(bill).toMatchObject({ bail: '5000', jytd: 'T1', qddw: 'C1', taskId: 'K1', collectSignUnit: 'C2' })
})

test.each<[string, former: string, feeType: string, left: object]>([
  ['the first, which has the same projects', '', '3', { xmmc: 'P', jytd: 'T', provisionType: '2', qddw: 'C' }],
  ['the first, which has other projects', '', '1', { xmmc: '', jytd: '', provisionType: '2', qddw: 'C' }],
  ['another', '1', '2', { xmmc: '', jytd: '', provisionType: '', qddw: '' }],
])('what a fee type leaves: %s', (_, former, feeType, left) => {
  const bill = Object.assign(new PayApplication(), { xmmc: 'P', jytd: 'T', provisionType: '2', qddw: 'C', feeType })
  // The bill holds the new type by now, and the former one comes as the argument. An empty former
  // type marks the first choice, which spares the purchase and the payer; a real switch from 1 to
  // 2 empties everything.
  followFeeType(bill, former)
  expect(bill).toMatchObject(left)
})

test('a reopened pay contract keeps only the purchase bill of its type', () => {
  const linked = { provisionType: 2, calibrationId: 'a', purchaseApplyId: 'b', invitationId: 'c' }
  const bill = Object.assign(new PayApplication(), linked, { id: '1', bail: 0, skhte: 5 })
  // Type 2 rests on `purchaseApplyId`, so the other two links become null. A bond of 0 has to come
  // out as "0" and not as an empty entry.
  openStored(bill)
  expect(bill).toMatchObject({ calibrationId: null, purchaseApplyId: 'b', invitationId: null, bail: '0', skhte: '' })
})

// 30 % of 999.99 is 299.997 and gives 300.00; 12.5 % of 0.36 is 0.045, and the half cent goes up
// to 0.05. Without a total the amount becomes 0.00 and doesn't keep the old 1.
test.each([
  ['30.00', 999.99, '300.00'],
  ['12.50', '0.36', '0.05'],
  ['40.00', null, '0.00'],
])('%s %% of %s make %s', (ratioPayment, total, amount) => {
  const row = { ratioPayment, je: 1 }
  followRatio(row, total)
  expect(row).toMatchObject({ paymentAmount: amount, je: amount })
})

test.each([
  [{ contractPayment_dictText: '首付款', paymentTerms: '签订后' }, ['首付款', '签订后']],
  [{ kxmc: '合同款', kxrq: '2026-12-01', kxjdsm: '验收后' }, ['合同款', '2026-12-01', '验收后']],
])('approvers see the payment %o', (row, says) => {
  const values = planLines({ contractPayment: '', ...row }).map(line => line && line[1])
  expect(values.filter(Boolean)).toEqual(says)
})

/**
 * The entries agree with each other: 60 and 940 make the amount of 1000, the payee "S" is the
 * party that receives, and the pool's id is that of the purchase. The cases below break one of
 * these ties at a time.
 */
const desk = {
  ...{
    payee: 'S',
    payee_dictText: '原供应商',
    taxation: 60,
    untaxedAmount: 940,
    contractType: '1',
    purchasePoolId: 'B',
  },
  ...{ id: '1', xmmc: 'P', bchte: 1000, isCategoryType: '1', provisionType: '2', purchaseApplyId: 'B' },
}
const inDeskWords = { contractPayment: '1', contractPayment_dictText: '预付款', paymentTerms: '签订后' }
/**
 * A function, so that each bill gets fresh rows: the tests edit them in place and still compare
 * with an untouched plan.
 */
const deskPlan = () => [
  { id: 'a', kxmc: '预付款', kxjdsm: '签订后', je: 333.3, paymentAmount: 333.3, ratioPayment: 33.33, ...inDeskWords },
  { id: 'b', kxmc: '尾款', je: 666.7, paymentAmount: 666.7, ratioPayment: 66.67 },
]
const fromDesk = () =>
  Object.assign(new PayApplication(), desk, {
    entrustList: [{ khdaId: 'S', isSk: 1 }, { khdaId: 'T' }],
    planList: deskPlan(),
  })

// "1000.00" in place of 1000 is no change, as amounts are compared by value. With 1200.00 the tax
// and the untaxed 940 no longer add up, so both go. Another contract in `caId` takes all five
// entries along. The names stand in alphabetical order because the test sorts what it finds.
test.each<[string, (bill: PayApplication) => unknown, emptied: string[]]>([
  ['nothing', bill => (bill.bchte = '1000.00'), []],
  ['the amount', bill => (bill.bchte = '1200.00'), ['taxation', 'untaxedAmount']],
  ['the project', bill => (bill.xmmc = 'Q'), ['payee']],
  ['who receives', bill => (bill.entrustList[0]!.khdaId = 'U'), ['payee']],
  ['another party', bill => (bill.entrustList[1]!.khdaId = 'U'), []],
  ['the purchase', bill => (bill.purchaseApplyId = 'C'), ['purchasePoolId']],
  ['the contract', bill => (bill.caId = 'D'), ['contractType', 'payee', 'purchasePoolId', 'taxation', 'untaxedAmount']],
])('what the desk alone can know goes when the phone changes %s', async (_, correct, emptied) => {
  const bill = fromDesk()
  openStored(bill)
  correct(bill)
  const body = (await pay.body!(bill, 'submit')) as typeof desk
  const gone = Object.entries(body).filter(([name, value]) => value === '' && name in desk)
  expect(gone.map(([name]) => name).sort()).toEqual(emptied)
  // The payee's text must be absent from the body, not merely empty, or it would go on naming the
  // old supplier.
  expect('payee_dictText' in body).toBe(!emptied.includes('payee'))
})

test('a payment that is changed on the phone takes its name, terms and share at the desk along', async () => {
  const bill: PayApplication = fromDesk()
  openStored(bill)
  const [first, last] = bill.planList as [Payment, Payment]
  // The row is edited in place, so its former state has to be copied first; `onChange` compares
  // the two.
  const before = { ...first }
  Object.assign(first, { kxmc: '首期款', je: '250.00' })
  void paymentRow(bill).onChange!(bill.planList, { saved: [first], before })
  Object.assign(last, { je: '750.00' })
  bill.planList.push({ id: 'c', kxmc: '质保金', je: '250.00' })
  bill.bchte = '1250.00'

  const { planList } = (await pay.body!(bill, 'submit')) as PayApplication
  // The shares are worked out from the new total of 1250: 250 gives 20.00 and 750 gives 60.00,
  // also for the rows that never went through `onChange`. The new name empties the desk's code,
  // while the terms stay because their text wasn't touched.
  expect(planList).toMatchObject([
    { contractPayment: '', paymentTerms: '签订后', paymentAmount: '250.00', ratioPayment: '20.00' },
    { paymentAmount: '750.00', ratioPayment: '60.00' },
    { paymentAmount: '250.00', ratioPayment: '20.00' },
  ])
  expect(planLines(planList[0]!)).toContainEqual(['款项名称', '首期款'])

  // A plan that nobody has edited goes back exactly as it came, with its numbers still numbers and
  // its shares not worked out anew.
  const untouched = { ...fromDesk(), bchte: '1000.00' }
  expect(await pay.body!(untouched, 'submit')).toMatchObject({ planList: deskPlan() })
})

test('what the accountant says of a payment is there as text, too', async () => {
  const { row } = await edit(planRow(1000), { kxmc: '合同款', kxjdsm: '验收后', je: 600 })
  expect(row.paymentTerms).toBe('验收后')
  await turn('款项名称', '预付款')
  await fill('付款条件', '签订后 5 日内')
  expect(row).toMatchObject({ kxmc: '预付款', kxjdsm: '签订后 5 日内' })
})

// Here a cent may be lacking, unlike in `checkPayContract`: three times 333.33 make 999.99 and
// pass for 1000.00, while 999.98 doesn't.
test.each([
  [[333.33, 333.33, 333.33], true],
  [['333.33', '333.33', '333.32'], false],
  [[600], false],
  [[], false],
])('a plan of %j of 1000 is whole: %j', (amounts, isWhole) => {
  const purchaseContractPayments = amounts.map(je => ({ je }))
  const bill = { bchte: '1000.00', purchaseContractPayments } as SrmPayContractRecord
  expect(checkPlan(bill)).toBe(!isWhole && '计划总金额与合同金额不对等!')
})

test('a file to be sealed is gone while the contract isn’t sealed, and there again after; the paper the other way', () => {
  const bill = Object.assign(new PayChange(), { sfyz: '1', signFile: '用印稿.pdf', masterCopy: '原件.pdf' })
  const answer = (sfyz: string) => chooseSeal(Object.assign(bill, { sfyz }))
  answer('0')
  // Answering 否 twice must not replace the file that was put aside with the null that has taken
  // its place.
  answer('0')
  expect(bill).toMatchObject({ signFile: null, masterCopy: '原件.pdf' })
  answer('1')
  expect(bill).toMatchObject({ signFile: '用印稿.pdf', masterCopy: '' })
  answer('0')
  expect(bill).toMatchObject({ signFile: null, masterCopy: '原件.pdf' })
})

test('another archived contract has no file of the former', async () => {
  await stage(() => undefined)
  const brought = await readArchived(await archived('HT202629181'))
  const bill = Object.assign(new PayChange(), { sfyz: '0', signFile: '前一份.pdf' })
  // This puts the former contract's file aside. Taking another contract has to forget it, or
  // sealing again would bring it back.
  chooseSeal(bill)
  Object.assign(brought.contract, { sfyz: '0', signFile: null })
  takePayContract(bill, brought)
  bill.sfyz = '1'
  chooseSeal(bill)
  expect(bill.signFile).toBeNull()
})

test('at the administrator, who could not upload it again, a file to be sealed stays after 否', async () => {
  const bill = reactive(Object.assign(new SplitContract(), { htlx: 2, sfyz: '1', signFile: '用印稿.pdf' }))
  const screen = await stage(() => administratorSections(bill, { isCrossEntity: false }))
  // No signer has been entered, so the answer takes effect without a question.
  await screen.getByRole('radio', { name: '否', exact: true }).first().click()
  expect(bill).toMatchObject({ sfyz: '0', signFile: '用印稿.pdf' })
})

test('at the administrator a tap on 否 takes nobody who signs away before the question is answered with 是', async () => {
  const signers = {
    signSealWay: 'online',
    entrustList: [{ isSignSeal: '1', psnName: '赵明' }],
    trusteeList: [{ psnName: '周敏' }],
  }
  // The bill gets a copy, because emptying its signers would otherwise change the expected values
  // as well.
  const bill = reactive(Object.assign(new SplitContract(), { htlx: 2, sfyz: '1' }, structuredClone(signers)))
  const screen = await stage(() => administratorSections(bill, { isCrossEntity: false }))
  const no = screen.getByRole('radio', { name: '否', exact: true }).first()
  await no.click()
  await says('是否确认切换是否用印，此操作将会清空用印类型、对方电子签章、我方经办人中已填写的所有信息？')
  await tap('否')
  expect(bill).toMatchObject({ sfyz: '1', ...signers })
  await no.click()
  await tap('是')
  // The switch follows the answer with a delay, so the test waits for it before it looks at the
  // people.
  await expect.poll(() => bill.sfyz).toBe('0')
  expect(bill).toMatchObject({ entrustList: [{ isSignSeal: '0', psnName: null }], trusteeList: [{ psnName: null }] })
})

/** Draws a row's editor, as it opens. */
async function edit<Row extends object>(kind: RowKind<Row>, entries: Row) {
  const row = reactive(entries) as Row
  let form!: ReturnType<typeof useForm>
  await stage({
    setup() {
      form = useForm({ record: row })
      // `onOpen` comes before the first drawing, since it may still complete the row, as it does
      // with the terms of a payment.
      kind.onOpen?.(row)
      return () => kind.fields!(row)
    },
  })
  return { row, form }
}

test('a payment keeps its amount until its share is typed, and is never less than what has been paid', async () => {
  const stored = { contractPayment: '1', ratioPayment: 60, je: 600, collectMoney: 500 }
  // 500 of this payment has been paid. 49 % of 1000 is 490 and is refused, while 50 % meets the
  // limit exactly and passes.
  const { row, form } = await edit(planRow(1000), stored)
  await expect.poll(() => form.checkFields()).toBeUndefined()
  await fill('付款比例', '49')
  expect(form.checkFields()).toBe('当前款项已付500元 , 金额调整不可低于实付金额')
  await fill('付款比例', '50')
  expect(form.checkFields()).toBeUndefined()
  expect(row).toMatchObject({ paymentAmount: '500.00', je: '500.00' })
})

// 66.67 % of 45,000 would be 30,001.50, but 30,000 also rounds to that share, so the stored amount
// is kept. It gives way only where the other payment leaves exactly 30,001.50, as 14,998.50 does;
// beside 9000 it stays.
test.each([
  ['stay, whatever was typed before', 15_000, ['66.76', '66.67'], '30000.00'],
  ['stay while the other payment is still wrong', 9000, ['66.67'], '30000.00'],
  ['follow the other payment', '14998.50', ['66.67'], '30001.50'],
])('two thirds %s', async (_, je, shares, amount) => {
  const row = { id: 'a', contractPayment: '1', je: 30_000 }
  const { row: edited } = await edit(planRow(45_000, [row, { id: 'b', je }]), { ...row })
  for (const share of shares) {
    await fill('付款比例', share)
    // Filling the remark takes the focus off the share, so each share is finished before the next
    // is typed.
    await fill('备注', '')
  }
  expect(edited.je).toBe(amount)
})

test.each<[string, (bill: Contract) => RowKind<Party>, name: string]>([
  ['a supplier at the node', otherSideAtNode, '郑州环保设备有限公司'],
  ['a company at the node', ownSideAtNode, '柯湾环境科技集团有限公司'],
  ['a customer', bill => otherSideRow(bill, { name: '委托方' }), '企业信用代码'],
  ['a company', bill => ownSideRow(bill, { name: '受托方' }), '柯湾环境科技集团有限公司'],
])('another party has neither the agent nor the signer of the former: %s', async (_, kind, name) => {
  const people = {
    psnName: '旧签署人',
    psnMobile: '13811111111',
    entrustedAgent: '旧代理人',
    liaisonMobile: '13822222222',
  }
  // The row has an id for either side, so one record serves customers, suppliers and own
  // companies. `id` and `finalId` must outlast the choice, as it is still the same row of the
  // contract.
  const former = { id: 'a', finalId: 'b', khdaId: 'old', gsdaId: 'old', ...people }
  const { row } = await edit(kind(new PayApplication()), former)
  await pick('名称', name)
  const nobody = Object.fromEntries(Object.keys(people).map(entry => [entry, '']))
  await expect.poll(() => row).toMatchObject({ id: 'a', finalId: 'b', ...nobody })
})

test('a number that comes after the contract was chosen is none of its change', async () => {
  await stage(() => undefined)
  const bill = new PayChange()
  // The request is started but not awaited: the contract is chosen while it is under way. `number`
  // looks at `caId` again after the answer and drops the new number, as a change bears that of its
  // contract.
  const asked = contractBill.number(bill)
  bill.caId = 'a'
  expect(await asked).toBeUndefined()
})
