/*
 * Drives a form and a node page in the browser to see when entries that were left unsaved are
 * offered again, and what of them comes back. The tests fill in a bill, leave by the back button
 * and open the page anew, while `control` delays or loses the server's answers. Both pages draw
 * the same sections, so that they differ in their route and in what may be edited.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { control, received, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { fields, section } from '@/fields'
import { pageFiles } from '@/pages'
import { currentRoute, goBack, openPage } from '@/platform'
import { openBill } from '../tasks'
import { assign, BillHead, billForm, billKind, nodeEdit, type Shown } from '.'

const trips = '/api/erp/tests/trip'

class Trip extends BillHead {
  place = ''
  note = ''
  companyId = ''
}

const trip = billKind({ record: Trip, url: trips, number: 'getBillNo' })

/** The company follows from the place. */
function sections(bill: Shown<Trip>) {
  const f = fields(bill)
  return [
    section('行程', [
      f.text('place', '目的地', { onTyped: () => assign(bill, { companyId: '2' }) }),
      f.text('note', '备注'),
      f.shown('companyId', '公司'),
    ]),
  ]
}

const form = '/pages/finance/ErpFinanceLoanBillForm'
const node = '/pages/synergy/ErpFinanceLoanBillFormBack'

const button = (name: string) => screen.getByRole('button', { name, exact: true })
const place = () => screen.getByLabelText('目的地')
const note = () => screen.getByLabelText('备注')
const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))
const isOffered = (text = /是否恢复/) => expect.element(screen.getByText(text)).toBeVisible()

/**
 * Waits until the page that was left is gone from the document, so that the next one isn't opened
 * beside it.
 */
async function leave() {
  goBack()
  await expect.poll(() => document.querySelectorAll('.page')).toHaveLength(1)
}

async function leaveUnsaved(query?: { id: string }) {
  openPage(form, query)
  await place().fill('宜昌')
  await leave()
}

/**
 * Adds the bill through the client, past the form. The applicant is answered as well, so that a
 * test can change the bill while a draft of it is waiting.
 */
async function stored() {
  const applicant = await signIn(origin, 'zhoumin')
  const bill = { place: '武汉', note: '带样品', companyId: '1', companyId_dictText: '甲公司' }
  return { applicant, id: (await applicant.post(`${trips}/add`, bill)).result as string }
}

// The server and both page definitions are set anew before each test; the stage is the one page
// that remains after `leave`.
beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  pageFiles[`.${form}.ts`] = async () => ({ default: billForm(trip, { sections }) })
  pageFiles[`.${node}.ts`] = async () => ({ default: nodeEdit(trip, { sections, editable: ['note'], detail: form }) })
  await stage(() => h('p', '列表'))
})

test('a new bill outlasts a draft that is saved, and a question that is left by the back button', async () => {
  const { id } = await stored()
  await leaveUnsaved()
  // Saving this bill must clear only its own entries: those of the new bill are kept under 'new'
  // instead of an id.
  openPage(form, { id })
  await note().fill('改期')
  await button('保存').click()
  await expect.poll(currentRoute, { timeout: 5000 }).toBe('/stage')
  openPage(form)
  await isOffered()
  // The question is still open here. Going back answers it with no, and a no must not throw the
  // entries away.
  await leave()
  openPage(form)
  await isOffered()
})

test('what was taken up again is kept until it is saved, whatever the app fills in', async () => {
  await leaveUnsaved()
  await control('delay', 'trip/getBillNo', 500)
  openPage(form)
  await button('恢复').click()
  await note().click()
  // Long enough for the delayed number to arrive and for the 500 ms that useUnsaved waits before
  // it writes. By then a number that the app filled in must not have displaced what was restored.
  await pause(1300)
  await leave()
  openPage(form)
  await isOffered()
})

test('a bill that may have been saved is offered as such each time', async () => {
  openPage(form)
  await place().fill('宜昌')
  await control('lose', 'trip/add')
  await button('保存').click()
  await isOffered(/没有收到保存结果/)
  await leave()
  openPage(form)
  await button('恢复').click()
  // A new change makes the entries be written again. That they may have been saved must be carried
  // over from the restored ones, as this page has sent nothing itself.
  await note().fill('改期')
  await leave()
  openPage(form)
  await isOffered(/单据可能已经在“待提交”中/)
})

test('a bill whose page was left while it was being saved is offered as one that may be saved', async () => {
  openPage(form)
  await place().fill('宜昌')
  await control('delay', 'trip/add', 3000)
  await button('保存').click()
  // The request must have reached the server before the page is left, or there would be no save
  // under way to warn about.
  await expect.poll(() => received('trip/add')).toHaveLength(1)
  await leave()
  openPage(form)
  await isOffered(/单据可能已经在“待提交”中/)
})

test('a draft gets back what was filled in, and keeps what has changed elsewhere', async () => {
  const { applicant, id } = await stored()
  await leaveUnsaved({ id })
  // Only the note changes on the server. The draft holds the place and the company that follows
  // from it, so restoring must leave this new note alone.
  await applicant.put(`${trips}/edit`, { id, note: '改期' })
  openPage(form, { id })
  await button('恢复').click()
  await expect.element(place()).toHaveValue('宜昌')
  await expect.element(note()).toHaveValue('改期')
  // The text beside the old id is gone.
  await expect.element(screen.getByRole('definition')).toHaveTextContent('2')
})

test('whoever completes a bill at its node gets nothing of what was left on its form', async () => {
  const { id } = await stored()
  await leaveUnsaved({ id })
  // The node page shows the same bill under another route, and the route is part of the key that
  // entries are kept under.
  openBill(node, { id: '1', processInstanceId: '1' }, { node: { dataId: id }, tab: '待办' })
  await expect.element(place()).toHaveTextContent('武汉')
})

test('a page that was left while its bill was on its way asks nothing', async () => {
  const { id } = await stored()
  await leaveUnsaved({ id })
  await control('delay', 'trip/queryById', 600)
  openPage(form, { id })
  // After 300 of the 600 ms the bill is still loading. The second pause lasts until after its
  // answer, when a question could wrongly appear.
  await pause(300)
  await leave()
  await pause(600)
  const questions = screen.getByText(/是否恢复/).elements()
  // A question may be in the document without being seen, so only visible ones count.
  expect(questions.filter(question => question.checkVisibility())).toEqual([])
})
