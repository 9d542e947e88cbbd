/*
 * Opens a form page above a stage page and tries to leave it, to see when "要离开吗？" is asked and
 * what each answer does to entries, open row sheets and work under way. Before each test one
 * parcel with a single stop is stored and opened. `checked` and `price` are promises that the page
 * reads when it needs them, so a test can replace one and settle it while the question is on the
 * screen.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { control, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { Refusal } from '@/api/request'
import { fields, section } from '@/fields'
import { pageFiles } from '@/pages'
import { currentRoute, openPage, pressBack } from '@/platform'
import { persons } from '@/qx-components/pickers'
import { Bill, billKind } from '../bill'
import { billForm, mayEmpty, rowList, type RowKind } from '.'

const url = '/api/erp/tests/parcel'

class Parcel extends Bill {
  content = ''
  value = ''
  sender = ''
  isFragile = ''
  stops: { town: string }[] = []
}

let checked: Promise<unknown> = Promise.resolve()

const stop: RowKind<Parcel['stops'][number]> = {
  record: class {
    town = ''
  },
  name: '经停',
  fields: row => [fields(row).text('town', '城镇')],
  // Drops whatever the promise brings: a test can delay this check or make it fail, but not have
  // it object with a text.
  check: () => checked.then(() => undefined),
}

let price = Promise.resolve('')

const form = '/pages/finance/ErpFinanceLoanBillForm'

const tap = (name: string) => screen.getByRole('button', { name, exact: true }).last().click()
const field = (label: string) => screen.getByLabelText(label, { exact: true }).last()
/** A dialog that has been answered stays in the document, unseen. */
const isAsked = () =>
  [...document.querySelectorAll('.van-dialog__header')].some(
    one => one.checkVisibility() && one.textContent === '要离开吗？',
  )
const asks = () => expect.poll(isAsked).toBe(true)
/**
 * Waits until the question is out of sight, so that a later look can't mistake the old one for a
 * new one.
 */
const answer = async (word: '继续填写' | '离开') => {
  await tap(word)
  await expect.poll(isAsked).toBe(false)
}
const isAt = (route: string) => expect.poll(currentRoute).toBe(route)
const sheets = () => document.querySelectorAll('.fields-sheet').length

beforeEach(async () => {
  checked = Promise.resolve()
  await fetch(`${origin}/__reset`)
  const page = billForm(billKind({ record: Parcel, url }), {
    sections(bill) {
      const f = fields(bill)
      return [
        section('包裹', [
          f.text('content', '物品'),
          f.money('value', '价值(元)'),
          f.pick('sender', '寄件人', persons),
          f.radio('isFragile', '是否易碎', 'yes_no', {
            // With a stop in the list the choice has to be confirmed first; on a new form, which
            // has none, it goes straight through.
            accept: () => mayEmpty(bill.stops, '是否易碎', '经停'),
            brings: () => price,
            onPick: (_, price) => void (bill.value = price),
          }),
          rowList(bill, 'stops', stop),
        ]),
      ]
    },
  })
  // Registered under the route's file name, which is how `openPage(form)` comes to show this page.
  pageFiles[`.${form}.ts`] = async () => ({ default: page })
  await stage(() => h('p', '列表'))
  const parcel = { content: '样品', value: 12.5, isFragile: '1', stops: [{ town: '汉口' }] }
  const { result: id } = await (await signIn(origin, 'zhoumin')).post(`${url}/add`, parcel)
  openPage(form, { id: id as string })
  // The stored 12.5 appears as 12.50 once the parcel has been loaded, so no test starts on an
  // empty form.
  await expect.element(field('价值(元)')).toHaveValue('12.50')
})

const ways = { arrow: () => tap('返回'), 'phone’s button': pressBack, 'browser’s button': () => history.back() }

test.each(Object.entries(ways))('the %s asks whoever has entered something, and nobody else', async (_, goBack) => {
  // What was only looked at, or given up, was not entered.
  await field('价值(元)').click()
  await screen.getByRole('radio', { name: '否' }).click()
  // Declines the confirmation. This "否" is a button, the one before it a radio, so the role tells
  // them apart.
  await tap('否')
  await tap('编辑经停1')
  // Saved without typing: the sheet closes through its regular way, yet the form doesn't count it
  // as an entry.
  await tap('保存')
  await expect.poll(sheets).toBe(0)
  await goBack()
  await isAt('/stage')
  expect(isAsked()).toBe(false)

  // Opened without an id, so this half starts from a new, empty form.
  openPage(form)
  await field('物品').fill('水样')
  await goBack()
  await asks()
  await answer('继续填写')
  await expect.element(field('物品')).toHaveValue('水样')
  await goBack()
  await asks()
  await answer('离开')
  await isAt('/stage')
})

test('what lies above the form closes first, and a row’s sheet asks for itself', async () => {
  await tap('新增')
  await field('城镇').fill('宜昌')
  pressBack()
  await asks()
  // Leaves only the sheet; the form beneath stays open.
  await answer('离开')
  await expect.poll(sheets).toBe(0)
  await tap('新增')
  await field('城镇').fill('宜昌')
  await tap('关闭')
  await expect.poll(sheets).toBe(0)
  expect(isAsked()).toBe(false)

  // Removing a stop counts as an entry in the form. The empty sheet opened next still closes
  // unasked, and only the second step back, which concerns the form, brings the question.
  await tap('删除经停1')
  await tap('确定')
  await tap('新增')
  pressBack()
  await expect.poll(sheets).toBe(0)
  expect([isAsked(), currentRoute()]).toEqual([false, form])
  pressBack()
  await asks()
})

test('whoever stays after all still gets what is under way', async () => {
  let come!: (price: string) => void
  // Keeps the picked price on its way until `come` is called, which happens after the user has
  // chosen to stay.
  price = new Promise(resolve => (come = resolve))
  openPage(form)
  await field('物品').fill('水样')
  await screen.getByRole('radio', { name: '是' }).click()
  pressBack()
  await asks()
  await answer('继续填写')
  come('20.00')
  await expect.element(field('价值(元)')).toHaveValue('20.00')
})

// The same finished check has two ends: leaving keeps the stored 汉口, staying lets the edit to 宜昌
// through.
test.each([
  ['离开', '汉口'],
  ['继续填写', '宜昌'],
] as const)('a row whose check ends behind the question follows the answer (%s)', async (word, town) => {
  let end!: (answer?: unknown) => void
  checked = new Promise(resolve => (end = resolve))
  await tap('编辑经停1')
  await field('城镇').fill('宜昌')
  await tap('保存')
  pressBack()
  await asks()
  end()
  await new Promise(resolve => setTimeout(resolve, 100))
  // The check has passed, but the sheet must wait for the answer; closing now would take the row
  // before the user has decided.
  expect(sheets()).toBe(1)
  await answer(word)
  await expect.poll(sheets).toBe(0)
  await expect.element(screen.getByText(town, { exact: true })).toBeVisible()
})

test('whoever has left a row isn’t told what is wrong with it', async () => {
  let refuse!: (error: Error) => void
  checked = new Promise((_, reject) => (refuse = reject))
  await tap('编辑经停1')
  await field('城镇').fill('宜昌')
  await tap('保存')
  pressBack()
  await asks()
  // The refusal arrives while the question is open, and leaving must drop it rather than show it
  // over the form.
  refuse(new Refusal('没有这个城镇'))
  await answer('离开')
  await expect.poll(sheets).toBe(0)
  expect(document.body.textContent).not.toContain('没有这个城镇')
})

test('whoever leaves while it is being saved isn’t asked again', async () => {
  // Keeps the save unanswered on the server, so the step back falls in the middle of it.
  await control('hold', 'parcel/edit')
  await field('物品').fill('水样')
  await tap('保存')
  await expect.element(screen.getByText('正在保存')).toBeVisible()
  pressBack()
  await expect.element(screen.getByText('尚未完成，要离开吗？')).toBeVisible()
  await tap('离开')
  await isAt('/stage')
  // `isAsked` compares the whole title, so the question about unfinished work doesn't count; what
  // must not follow is the one about unsaved entries.
  expect(isAsked()).toBe(false)
  await control('release')
})
