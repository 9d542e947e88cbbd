/*
 * Drives the supplier picker in a browser and checks which suppliers may be chosen and what its
 * filter asks the server for. Each test starts from a fresh stage with prepared answers, opens the
 * picker through `pickSupplier` and acts on it like a user.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute, goBack } from '@/platform'
import { pickRecords } from '@/qx-components/pickerEngine/pickRecords'
import { suppliers } from '@/qx-components/pickers'
import { control, received, stage } from '#tests/stage'

/**
 * The first supplier is turned down at three cooperations, while the second may be chosen at four.
 * Codes come both as text and as number, so both forms are covered.
 */
const rows = [
  { id: '1', enterpriseName: '合作三次', officialType: '0', cooperationNum: 3 },
  { id: '2', enterpriseName: '合作四次', officialType: '0', cooperationNum: 4 },
  { id: '3', enterpriseName: '没有通过', officialType: 1, auditStatus: '0' },
  { id: '4', enterpriseName: '正在审核', officialType: 1, auditStatus: 1 },
]
const answer = { success: true, code: 200, message: '', result: { records: rows, total: 4 } }

/**
 * Settles only when the picker is confirmed or left, so the tests keep the promise and await it
 * after their clicks.
 */
const pickSupplier = async (query = {}) => (await pickRecords(suppliers, { query }))?.records[0]
const card = (name: string) => screen.getByRole('radio', { name })
const confirm = () => screen.getByRole('button', { name: '确定', exact: true }).click()

beforeEach(async () => {
  await stage(() => '')
  await control('clear')
  await control('refuse', 'erpPurchaseSupplier/list', { body: answer, times: 9 })
})

test('a supplier whose record is incomplete is not chosen: the user may complete it first', async () => {
  const picked = pickSupplier()
  await card('合作四次').click()
  await card('合作三次').click()
  await expect.element(screen.getByText('该供应商已与我们多次合作，请继续完善信息！')).toBeVisible()
  await screen.getByRole('button', { name: '确认' }).click()
  // Accepting the offer leads to the supplier form; going back returns to the picker, which is
  // still waiting for a choice.
  expect(currentRoute()).toBe('/pages/purchase/ErpPurchaseSupplierForm')
  goBack()

  await card('没有通过').click()
  await expect.element(screen.getByText('该供应商审核未通过，请继续完善信息！')).toBeVisible()
  await screen.getByRole('button', { name: '取消' }).click()
  await card('正在审核').click()
  await expect.element(screen.getByText('该供应商在审核中！')).toBeVisible()
  // After the refusals not even the earlier tap on 合作四次 counts, so there is nothing to confirm.
  await confirm()
  await expect.element(screen.getByText('请选择数据')).toBeVisible()

  await card('合作四次').click()
  await confirm()
  expect(await picked).toMatchObject({ id: '2' })
})

test('for a payment the same is said without an offer, or nobody is refused', async () => {
  const left = pickSupplier({ isProPayContract: '1' })
  await card('合作三次').click()
  await expect.element(screen.getByText('该供应商已与我们多次合作，请继续完善信息！')).toBeVisible()
  // The notice has no confirm button here, so there is no way on to the supplier form.
  expect(screen.getByRole('button', { name: '确认' }).elements()).toHaveLength(0)
  goBack()
  // Leaving without a choice settles the promise with undefined.
  expect(await left).toBeUndefined()
  // The old picker must be gone first, or `card` could find its rows instead of those of the next
  // one.
  await expect.element(card('合作三次')).not.toBeInTheDocument()

  // `isNoJudge` lifts the refusal: the supplier under review, turned down in the first test, is
  // now returned.
  const picked = pickSupplier({ isProPayContract: '1', isNoJudge: '1' })
  await card('正在审核').click()
  await confirm()
  expect(await picked).toMatchObject({ id: '4' })
})

test('the filter holds once it is confirmed, and goes with a reset', async () => {
  // Nobody confirms this picker, so its result is dropped on purpose.
  void pickSupplier()
  await screen.getByRole('button', { name: '筛选' }).click()
  await screen.getByRole('button', { name: '商户类型' }).click()
  await screen.getByText('正式供应商', { exact: true }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  const asked = async () => (await received('erpPurchaseSupplier/list')).map(({ query }) => query.officialType)
  // Requests made up to here are cut off below, which leaves those caused by the filter.
  const before = (await asked()).length
  // The picker's own button bears the same name, hence `exact` and `first`.
  await screen.getByRole('button', { name: '确定', exact: true }).first().click()
  await vi.waitFor(async () => expect((await asked()).slice(before)).toEqual(['1']))
  await screen.getByRole('button', { name: '重置' }).click()
  // A reset asks again with '0', the kind the list starts with.
  await vi.waitFor(async () => expect((await asked()).slice(before)).toEqual(['1', '0']))
})

test('a kind that is not confirmed yet brings no rows of its own into the list', async () => {
  // Ten rows out of a total of 20 leave a second page to load.
  const records = Array.from({ length: 10 }, (_, id) => ({ id, enterpriseName: `第${id}家` }))
  await control('clear')
  await control('refuse', 'erpPurchaseSupplier/list', { body: { ...answer, result: { records, total: 20 } }, times: 2 })
  const before = (await received('erpPurchaseSupplier/list')).length
  void pickSupplier()
  await screen.getByRole('button', { name: '筛选' }).click()
  await screen.getByRole('button', { name: '商户类型' }).click()
  await screen.getByText('正式供应商', { exact: true }).click()
  await screen.getByRole('button', { name: '确认' }).click()
  // Bringing the last row into view makes the list ask for page 2.
  card('第9家').element().scrollIntoView()
  await vi.waitFor(async () => {
    const asked = (await received('erpPurchaseSupplier/list')).slice(before).map(({ query }) => query)
    // The new kind is picked in the filter but not confirmed, so page 2 must still ask for '0',
    // like page 1.
    expect(asked[1]).toMatchObject({ pageNo: '2', officialType: '0' })
  })
})
