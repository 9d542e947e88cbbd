/*
 * Tries the receivable contract in the browser: how its choices on sealing, pricing and the
 * archived contract change the bill, and what is sent for it. Small builders make a bill or a plan
 * with just the fields a case needs, and the functions that the form uses are run on it. Cases
 * that read from the server or show a field await `stage` first, and `control` then steers how the
 * server answers. Rows edited on screen are reactive, because the assertions read back what the
 * fields wrote into them.
 */
import { control, stage } from '#tests/stage'
import { defineComponent, reactive } from 'vue'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { erpOmcContractManagerFinalList } from '@/api'
import { readRows } from '@/api/request'
import { assign, useForm } from '@/fields'
import type { ArchivedContractRecord } from '@/qx-components/pickers'
import type { Payment, TaxShare } from '../rows'
import { chooseSeal, followSeal, followSealWay } from '../sealFields'
import { emptiedByPricing, readContract, readPricing, takeContract } from './choices'
import { alignStoredShares } from '../shareFigures'
import { completed, firstPlan, withBond } from './plan'
import { planRow } from './planRow'
import { receivable, Receivable } from './receivable'
import { receivableSections } from './sections'
import { taxRow } from './taxRow'

/**
 * The entries are laid over the constructor's defaults by reference, so a `planList` given here
 * stays the very array that the test holds.
 */
const billWith = (entries: Partial<Receivable>) => Object.assign(new Receivable(), entries)
const kindsOf = (plan: Payment[]) => plan.map(payment => payment.contractPaymentType)
const planOf = (...kinds: string[]): Payment[] => kinds.map(contractPaymentType => ({ contractPaymentType }))
/**
 * The `!` only quiets the type: a number that finds no contract gives undefined, and the calling
 * test breaks further on.
 */
const archived = async (finalNo: string) =>
  (await readRows<ArchivedContractRecord>(erpOmcContractManagerFinalList({ finalNo })))[0]!

// `chooseSeal` clears what no longer fits: "no" leaves `yyfs` empty and both names null.
// `followSeal` on a stored 0 only turns it into the code '0'; the '1', the file and both names
// stay. The two flags say whether the client's signer and the contractor's agent keep their names.
test.each<[string, Partial<Receivable>, typeof followSeal, Partial<Receivable>, signer: boolean, agent: boolean]>([
  ['yes', { sfyz: '1' }, chooseSeal, { masterCopy: '', noFormalContract: '', yyfs: 2 }, true, true],
  ['no', { sfyz: '0' }, chooseSeal, { noFormalContract: '0', signSealWay: null, yzlx: '', yyfs: '' }, false, false],
  ['a stored no', { sfyz: 0 }, followSeal, { sfyz: '0', noFormalContract: '1', masterCopy: 'a.pdf' }, true, true],
  ['electronically', {}, followSealWay, { yzlx: '2' }, false, true],
  ['on paper', { signSealWay: 'offline' }, followSealWay, { yzlx: '2' }, false, false],
])('sealing: %s', (_, chosen, follow, left, signer, agent) => {
  // Every sealing field starts filled, so that a field left alone can be told from one that was
  // cleared.
  const bill = billWith({ signSealWay: 'online', yzlx: '2', yyfs: 2, masterCopy: 'a.pdf', noFormalContract: '1' })
  assign(bill, { ...chosen, entrustList: [{ isSignSeal: '1', psnName: '赵明' }], trusteeList: [{ psnName: '周敏' }] })
  follow(bill)
  expect(bill).toMatchObject({
    ...left,
    entrustList: [{ isSignSeal: signer ? '1' : '0', psnName: signer ? '赵明' : null }],
    trusteeList: [{ psnName: agent ? '周敏' : null }],
  })
})

// Missing kinds are put behind what is stored, without sorting: "quality" stays in front of the
// "bail" it gets, and no "progress" is made up for it.
test.each([
  ['progress', 'progress bail quality'],
  ['quality', 'quality bail'],
  ['bail', 'bail'],
])('a stored plan of %s becomes %s', (stored, whole) =>
  expect(kindsOf(completed(planOf(stored))).join(' ')).toBe(whole),
)

test('a saved payment renumbers and sorts the plan', async () => {
  await stage(() => undefined)
  const planList = planOf('quality', 'progress', 'bail', 'progress', 'advance', 'settlement')
  const { onChange } = planRow(billWith({ planList }), true)
  // `onChange` resolves to a function, and the plan is compared only after that has been called.
  // The saved row is the second "progress", at index 3.
  const write = await (onChange!(planList, { saved: [planList[3]!], before: {} }) as Promise<() => void>)
  write()
  expect(kindsOf(planList)).toEqual(['settlement', 'advance', 'progress', 'progress', 'bail', 'quality'])
  // Payments of one kind are numbered by their order in the plan. The saved row had nothing but
  // its kind, so the id, the status and the empty task list were given to it on saving.
  expect(planList.slice(2, 4)).toMatchObject([
    { kxmc: '进度款1' },
    { kxmc: '进度款2', id: expect.any(Number), collectMoneyStatus: '未生成', planTaskList: [] },
  ])
})

test('a bond is 0 where the server knows none, never for want of an answer', async () => {
  await stage(() => undefined)
  const { xmmc } = await archived('HT202619171')
  // Each call reads again, so it meets whatever `control` was set just before it.
  const bond = async () => (await readPricing({ xmmc })).planList[0]!.je
  expect(await bond()).toBe(5300)
  // A refused query counts as "no bond" and gives '0'. A cut connection has to reject instead, or
  // a bond that does exist would pass for 0.
  await control('refuse', 'erpFinanceProjectDepositBill/queryByEntity')
  expect(await bond()).toBe('0')
  await control('cut', 'erpFinanceProjectDepositBill/queryByEntity')
  await expect(bond()).rejects.toThrow()
})

test.each<[string, Partial<Receivable>, string]>([
  ['nothing that was entered', {}, ''],
  ['a retention', { planList: [{ contractPaymentType: 'quality', je: '0.00', kxrq: '2027-01-01' }] }, '收付款计划'],
  ['another payment', { planList: planOf('bail', 'progress') }, '收付款计划'],
  ['a taxed amount', { rateList: [{ amount: 0 }, { amount: '5.00' }] }, '合同税率'],
  ['how it is settled', { pricingMode: 'unit', settlementStatement: '按月' }, '收付款计划'],
])('another pricing mode empties %s', (_, entered, places) => {
  // This is the untouched state: 0 and '0.00' both count as not entered. A retention of '0.00'
  // that has a date does count, since the date would be lost.
  const begins = { planList: withBond(firstPlan(), 5300), rateList: [{ amount: 0 }, { amount: '0.00' }] }
  expect(emptiedByPricing(billWith({ ...begins, ...entered }), {}).join()).toBe(places)
})

test('another project empties how it is settled, unless that is priced by the unit, too', () => {
  const bill = billWith({ pricingMode: 'unit', settlementStatement: '按月' })
  // With the same mode nothing is lost; without a mode, as in the next line, the statement on
  // settling goes, and it is named by the section it stands in.
  expect(emptiedByPricing(bill, { pricingMode: 'unit' })).toEqual([])
  expect(emptiedByPricing(bill, {})).toEqual(['收付款计划'])
})

test('a change sends the contract that was picked last, each row under its archived id', async () => {
  await stage(() => undefined)
  const bill = billWith({ lx: '2', htbh: 'HT1' })
  const sent = async () => (await receivable.body!(bill, 'draft')) as Receivable
  // `takeContract` writes into the same bill each time, so the second pick below also shows that
  // nothing of the first is left over.
  takeContract(bill, await readContract(await archived('HT202619171')))
  const { entrustList, trusteeList, planList, rateList } = await sent()
  const links = planList.flatMap(payment => payment.planTaskList!)
  // Archived rows have string ids, and each is sent with `finalId` equal to its `id`.
  for (const row of [...entrustList, ...trusteeList, ...planList, ...links, ...rateList])
    expect(row).toMatchObject({ id: expect.any(String), finalId: row.id })
  expect(await receivable.title!(bill, 'draft')).toMatch(/^巢湖北岸湿地修复工程环境影响评价-.* - HT202619171$/)

  takeContract(bill, await readContract(await archived('HT202619173')))
  const body = await sent()
  // `id` must be undefined, and the number 'HT1' that the bill began with is replaced by that of
  // the contract picked last.
  expect(body).toMatchObject({ id: undefined, lx: '2', htbh: 'HT202619173', sfyz: '1', bglx: '', bail: '0.00' })
  // The third payment has a number as its id, unlike the archived rows, yet it too is sent with a
  // `finalId` equal to it.
  expect(body.planList).toMatchObject([
    { contractPaymentType: 'progress', sortOrder: 0, taskId_dictText: '环境影响评价,现状监测' },
    { contractPaymentType: 'quality', sortOrder: 1 },
    { contractPaymentType: 'bail', sortOrder: 2, je: '0', id: expect.any(Number), finalId: body.planList[2]!.id },
  ])
  // These are the empty rows made for each tax rate; they stand for nothing in the archive and so
  // have no `finalId`.
  expect(body.rateList.map(row => [row.amount, row.finalId])).toEqual(Array(6).fill([0, undefined]))
  expect(body.classList.map(share => share.distributionType === 'cancel')).toEqual([false, false, true])
  expect(body.classList[0]!.productCompanyId).toBe(body.businessCompanyId)
})

// 53000 of 106000 is sent as 50 percent, not the 75 that was entered, so the next node finds the
// amount unchanged. 33.33 percent of 1000 is 333.30, near enough to 333.34 for both to stay.
// Without a contract amount the share is 0 and the percentage is kept.
test.each([
  ['what was typed, under a share that follows', '106000.00', ['53000.00', 75], ['53000.00', 50]],
  ['what the share gives, or gives but for cents', '1000.00', ['333.34', 33.33], ['333.34', 33.33]],
  ["the share that can't be worked out yet", '', ['53000.00', 75], [0, 75]],
])('where shares give the amounts, the next node finds %s', async (_, bchte, [fphte, htzb], found) => {
  await stage(() => undefined)
  const bill = billWith({ distributionMethod: '1', bchte, classList: [{ fphte, htzb }] })
  const sent = (await receivable.body!(bill, 'node')) as Receivable
  alignStoredShares(sent)
  expect(sent.classList.map(share => [share.fphte, share.htzb])).toEqual([found])
})

test('an archived contract without a project brings no tasks of other projects', async () => {
  await stage(() => undefined)
  // Only the project is emptied, so the empty list can't come from anything else in the contract.
  expect((await readContract({ ...(await archived('HT202619171')), xmmc: '' })).classList).toEqual([])
})

// With nothing editable, empty fields aren't reported, but wrong content is: '123' as a contact
// and 0 copies are told, while '/' passes as a contact.
test.each<[Partial<Receivable>, string | undefined]>([
  [{ lxfs: '/', sfyz: '1', yyfs: 2 }, undefined],
  [{ lxfs: '123' }, '请输入正确的联系方式!'],
  [{ sfyz: '1', yyfs: 0 }, '请输入正整数!'],
])('a node that opens nothing says of %o: %s', async (entries, told) => {
  const record = reactive(billWith(entries))
  let form: ReturnType<typeof useForm> | undefined
  await stage(
    defineComponent(() => {
      form = useForm({ record, editable: () => [] })
      // The fields have to be rendered inside the component that calls `useForm`, as `checkFields`
      // is asked about them below.
      return () => receivableSections(record, { atNode: true, isPlanOpen: false })
    }),
  )
  // `form` is assigned in the component's setup, so it is waited for before the `!` below relies
  // on it.
  await expect.poll(() => form).toBeDefined()
  expect(form!.checkFields()).toBe(told)
})

// The amount is held between what has been invoiced and 99999999.00, and the tax follows the
// corrected amount: 300 becomes 500.00, and 500 - 500 / 1.06 is 28.30.
test.each([
  ['-100', 0, '0.00', '0.00'],
  ['123456789', 0, '99999999.00', '5660377.30'],
  ['300', 500, '500.00', '28.30'],
])('a typed %s with %d invoiced is taxed as %s', async (typed, invoicingAmount, amount, taxation) => {
  const row = reactive<TaxShare>({ taxRate: '6', invoicingAmount })
  const screen = await stage(() => taxRow(new Receivable()).fields!(row))
  await screen.getByLabelText('含税金额').fill(typed)
  // Leaving the field is what works out the tax; filling it alone doesn't.
  await userEvent.tab()
  expect(row).toMatchObject({ amount, taxation })
})

test('a payment is raised to its floor before it is shared', async () => {
  // The floor is the larger of the two, 500 invoiced against 300 received. The task's 50 percent
  // must be 250; sharing the typed 200 first would give 100.
  const payment = reactive<Payment>({ collectMoney: 300, invoicePaidAmount: 500, planTaskList: [{ paymentRate: 50 }] })
  const screen = await stage(() => planRow(new Receivable(), true).fields!(payment))
  await screen.getByLabelText('金额').fill('200')
  await userEvent.tab()
  expect(payment).toMatchObject({ je: '500.00', planTaskList: [{ paymentMoney: 250 }] })
})
