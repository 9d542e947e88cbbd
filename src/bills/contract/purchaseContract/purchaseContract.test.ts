/*
 * Tests the purchase contract from its rules to its pages. The first tests call the checks and the
 * tidying directly on records made by `contract`; later ones stage sections or open the real form,
 * tap through it and count the requests that were received. Answers of the server are steered with
 * `control`, which has to be set before the step that sends the request.
 */
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { isAt, pick, says, tap } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { erpPurchaseMaterialList } from '@/api'
import { readRows } from '@/api/request'
import { own, useForm } from '@/fields'
import { late, SectionList } from '@/frames/detail'
import { openPage } from '@/platform'
import type { MaterialRecord } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'
import { h, reactive } from 'vue'
import { detailSections } from './detailSections'
import { materialRow } from './materialRow'
import MaterialTools from './MaterialTools.vue'
import {
  checkPurchaseContract,
  chooseSeal,
  purchaseContract,
  PurchaseContractPaymentRow,
  PurchaseContractRecord,
  PurchaseContractSupplyRow,
  tidyStored,
} from './purchaseContract'
import { useApplying } from './useApplying'

/**
 * Starts from a full record, so each test names only the entries it is about.
 */
const contract = (entries: Partial<PurchaseContractRecord>) => Object.assign(new PurchaseContractRecord(), entries)

// Objections come in a fixed order, so each line satisfies one more condition than those before
// it. Shares of 54.26, 20.81, 23.22 and 1.71 must add up to exactly 100 to get past the second
// check. The last line shows that 110 percent passes, as only sums below 100 are refused.
test.each<[shares: Amount[], prices: Amount[], unit: string | null, string | false]>([
  [[], [], null, '请添加付款信息！'],
  [['50', '49.99'], [], null, '付款信息中付款比例之和没有达到100%！'],
  [['54.26', '20.81', '23.22', '1.71'], [], null, '请添加物料信息！'],
  [[100], ['1.00', 0], null, '请输入物料信息单价！'],
  [[100], [undefined], null, '请输入物料信息单价！'],
  [[100], ['1.00'], null, '请选择货期单位！'],
  [[60, 50], ['1.00'], '3', false],
])('shares of %j, prices of %j and the unit %s: %s', (shares, prices, deliveryTimeUnit, objection) => {
  const bill = contract({
    purchaseContractPayments: shares.map(ratioPayment => ({ ...new PurchaseContractPaymentRow(), ratioPayment })),
    purchaseContractSupplies: prices.map(unitPrice => ({ ...new PurchaseContractSupplyRow(), unitPrice })),
    deliveryTimeUnit,
  })
  expect(checkPurchaseContract(bill)).toBe(objection)
})

// The stored tax of 5 is out of date on purpose: 113 × 13 / 113 gives the 13.00 that is sent
// instead.
test('a stored bill goes back with its total, the tax that follows from it, and no seal that it does not ask for', () => {
  const seal = { isUseSeal: 0, sealType: '1', useSealNumber: 2, signSealWay: 'online' }
  const bill = contract({ id: '1', totalAmount: 113, taxRate: 13, expensesTaxation: 5, ...seal })
  // Numbers turn into strings here, and the seal entries are emptied because `isUseSeal` is 0.
  tidyStored(bill)
  expect(purchaseContract.body!(bill, 'node')).toMatchObject({
    ...{ totalAmount: 113, taxRate: '13', expensesTaxation: '13.00' },
    ...{ isUseSeal: '0', sealType: '', useSealNumber: '', signSealWay: '' },
  })
})

// Only the answer "0" empties the names and phones of both sides.
test.each([
  ['0', ''],
  ['1', '字'],
])('the answer "%s" to 是否用印 leaves the signers "%s"', (isUseSeal, left) => {
  const people = { supplyPsnName: '字', supplyPsnMobile: '字', psnName: '字', psnMobile: '字' }
  const bill = contract({ isUseSeal, signSealWay: 'online', ...people })
  chooseSeal(bill)
  expect(Object.keys(people).map(name => bill[name as keyof typeof people])).toEqual(Array(4).fill(left))
})

test("approvers read the bill while its linked bill's number is on its way, and no row is left when there is none", async () => {
  // Set when the loader runs, so the test decides when the number arrives.
  let answer!: (number: string) => void
  const number = late('', () => new Promise<string>(resolve => (answer = resolve)))
  const bill = contract({ procurementType: '2', associationBillId: '1' })
  await stage(() => h('div', { class: 'detail' }, h(SectionList, { sections: () => detailSections(bill, number) })))
  for (const text of ['关联单据', '合同总额(元)', '相关附件'])
    await expect.element(screen.getByText(text, { exact: true })).toBeVisible()
  // Waiting for the number must not put a loading sign over the bill.
  expect(screen.getByLabelText('加载中').elements()).toEqual([])
  answer('')
  // An empty number means no linked bill, and its row goes.
  await expect.element(screen.getByText('关联单据')).not.toBeInTheDocument()
})

// The first row was stored with a tick, which `tidyStored` removes. One new tick on the second row
// is then enough for all three to be sent with a boolean.
test('a stored bill opens with no material ticked, and after a tick every row tells its own', () => {
  const rows = [{ checked: true }, {}, {}].map(row => ({ ...new PurchaseContractSupplyRow(), ...row }))
  const bill = contract({ id: '1', purchaseContractSupplies: rows })
  tidyStored(bill)
  bill.purchaseContractSupplies[1]!.checked = true
  expect(purchaseContract.body!(bill, 'draft')).toMatchObject({
    purchaseContractSupplies: [{ checked: false }, { checked: true }, { checked: false }],
  })
})

// Each line has the former company, the companies of the newly picked team, and the company and
// account that are left. A single company is taken over; with several or unknown ones the former
// choice is dropped, even if it is among them. The account survives only where the company stays
// the same.
test.each([
  ['C1', ['C1'], 'C1', '6222'],
  ['C1', [], 'C1', '6222'],
  ['C1', ['C2'], 'C2', ''],
  ['C1', ['C1', 'C2'], '', ''],
  ['C1', undefined, '', ''],
  ['', ['C2'], 'C2', ''],
])(
  'after "%s" a cost team of %j leaves the company "%s" with the account "%s"',
  (former, companies, company, account) => {
    const bill = contract({ demandCompanName: former, demandBankAccountNo: '6222' })
    useApplying(bill).followTeam(companies, true)
    expect([bill.demandCompanName, bill.demandBankAccountNo]).toEqual([company, account])
  },
)

// With the same team confirmed again a company already chosen stays, whatever the list says now;
// only an empty one is filled.
test.each([
  ['C1', ['C1', 'C2'], 'C1'],
  ['C1', ['C2'], 'C1'],
  ['C1', undefined, 'C1'],
  ['', ['C2'], 'C2'],
])('after "%s" the same cost team, now with %j, leaves the company "%s"', (former, companies, company) => {
  const bill = contract({ demandCompanName: former })
  useApplying(bill).followTeam(companies, false)
  expect(bill.demandCompanName).toBe(company)
})

// The first request is refused, so the companies are still unread at the first repeat, which asks
// again. The second repeat finds them read and sends nothing.
test('the same cost team confirmed again is asked for its companies only while they are unread', async () => {
  const screen = await stage(() => undefined)
  const form = '/pages/contract/ErpPurchaseContractForm'
  const asked = async () => (await received('findBelongCompanyIdsByTeamId')).length
  // Requests of earlier tests may be in the record too, so only the difference counts.
  const before = await asked()
  const confirmAgain = async () => {
    await screen.getByLabelText('费用所属团队').click()
    await expect.element(screen.getByRole('radio', { name: /团队编号/, checked: true })).toBeVisible()
    await tap('确定')
    await isAt(form)
  }
  await control('refuse', 'findBelongCompanyIdsByTeamId', { message: '没有权限' })
  openPage(form)
  await pick('费用所属团队', '团队编号')
  await says('没有权限')
  await confirmAgain()
  await expect.element(screen.getByLabelText('公司名称')).toHaveTextContent('公司')
  await confirmAgain()
  // Saving waits for a choice that is under way.
  await tap('保存')
  await isAt('/stage')
  // Two requests: the refused one and the one that succeeded.
  expect((await asked()) - before).toBe(2)
})

// The row has its code in one case and lacks it in the other, as an imported row may.
test.each(['the code', ''])(
  'a material confirmed again keeps its amount, and "%s" or gets its code',
  async materialBillId => {
    const row = reactive({ ...new PurchaseContractSupplyRow(), amount: '5' as Amount })
    // The form is registered during setup, and the comma expression then returns the render
    // function.
    const screen = await stage({ setup: () => (useForm({ record: row }), () => materialRow.fields!(row)) })
    const [material] = await readRows<MaterialRecord>(erpPurchaseMaterialList({ auditStatus: 2 }))
    const { id, provisionBroad, provisionSmall, materialBill } = material!
    Object.assign(row, { provisionBroad, provisionSmall, materialName: id, materialBillId })

    await screen.getByLabelText('物料名称').click()
    await expect.element(screen.getByRole('radio', { checked: true })).toBeVisible()
    await tap('确定')
    await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
    // The amount of 5 shows that confirming the same material did not clear the row.
    expect(row).toMatchObject({ amount: '5', materialBillId: materialBillId || materialBill })
  },
)

// One row is ticked in the month shown at first and one in a month of last year; both must arrive
// in `rows`.
test('checklists are listed month by month, and what is ticked in any of them is imported', async () => {
  const rows = reactive<PurchaseContractSupplyRow[]>([])
  await stage({ setup: () => (useForm({ record: {} }), () => own(MaterialTools, { rows })) })
  const tickFirst = () => screen.getByRole('checkbox', { name: '大类名称', checked: false }).first().click()

  await screen.getByRole('button', { name: '导入采购清单' }).click()
  await tickFirst()
  // This replaces the next answer by a successful one with a single row, by which the other month
  // can be recognised.
  await control('refuse', 'erpPurchaseChecklist/list', {
    body: { success: true, code: 200, result: { records: [{ id: 'other', brand: '别月' }], total: 1 } },
  })
  // The button that carries the current month opens the choice of another one.
  await screen.getByRole('button', { name: /^\d{4}-\d\d$/ }).click()
  await screen.getByRole('button', { name: String(new Date().getFullYear() - 1) }).click()
  await screen
    .getByRole('dialog')
    .last()
    .getByText(/^确[认定]$/)
    .click()
  await screen.getByText('别月').click()
  await screen.getByRole('dialog').first().getByRole('button', { name: '确定' }).click()

  await expect.poll(() => rows.length).toBe(2)
  // `parseInt` stops at the hyphen and so reads just the year of the month asked for.
  const years = (await received('erpPurchaseChecklist/list')).map(({ query }) => parseInt(query.monthDate!))
  expect(years[0]! - years.at(-1)!).toBe(1)
})
