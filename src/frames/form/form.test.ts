/*
 * Drives the application form and the node form in a browser against a test server, using an
 * invented trip bill with child legs. Each test opens a page by its route, acts through visible
 * texts and labels, and then checks the current route and the bodies that the server has received.
 * `control` makes the server refuse, hold or lose chosen calls. The server and the three page
 * entries are set anew before each test, so no test rests on another's bills.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { control, received, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { request } from '@/api/request'
import { fields, section } from '@/fields'
import { pageFiles } from '@/pages'
import { currentRoute, goBack, openPage, pressBack } from '@/platform'
import { getUserInfo } from '@/store'
import { openBill, type TaskListItem } from '../tasks'
import { BillHead, billKind, numberForApplicant, type Shown } from '../bill'
import { billForm, clientRowId, head, nodeEdit, rowList, type RowKind } from '.'

/**
 * The child rows' address is made by appending to this: `${trips}Leg/allList` becomes
 * `/api/erp/tests/tripLeg/allList`.
 */
const trips = '/api/erp/tests/trip'

class Leg {
  id = clientRowId()
  place = ''
  fare = ''
}

class Trip extends BillHead {
  place = ''
  note = ''
  isAbroad = '0'
  passport = ''
  legs: Leg[] = []
}

/**
 * One kind serves both the form and the node page, so the two differ only in their definitions.
 */
const trip = billKind({
  record: Trip,
  url: trips,
  number: numberForApplicant(query => request.get(`${trips}/getBillNo`, query)),
  title: bill => `去${bill.place}`,
  lists: { legs: billId => request.get(`${trips}Leg/allList`, { billId }) },
  process: { flowCode: 'trip', formUrl: '/trip', formUrlMobile: '/pages/synergy/loanBill', beanName: 'trips' },
})

const legs: RowKind<Leg> = {
  record: Leg,
  name: '路段',
  fields: row => [fields(row).text('place', '地点'), fields(row).money('fare', '票价(元)')],
}

/**
 * The passport field is there only while `isAbroad` is '1', and is required then. One test relies
 * on its being hidden, another on its being required but closed.
 */
function sections(bill: Shown<Trip>) {
  const f = fields(bill)
  return [
    section('行程', [
      head(bill),
      f.text('place', '目的地', { required: true }),
      f.text('note', '备注'),
      bill.isAbroad === '1' && f.text('passport', '护照号', { required: true }),
    ]),
    section('路段', [rowList(bill, 'legs', legs)]),
  ]
}

const form = '/pages/finance/ErpFinanceLoanBillForm'
const node = '/pages/synergy/ErpFinanceLoanBillFormBack'
const detail = '/pages/synergy/loanBill'

/**
 * Exact, because '保存' is also the beginning of '保存并提交'.
 */
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const place = () => screen.getByLabelText('目的地')
const says = (text: string | RegExp) => expect.element(screen.getByText(text)).toBeVisible()
/**
 * Polled, since pages are left only after saves and toasts have run their course.
 */
const isAt = (route: string) => expect.poll(currentRoute).toBe(route)
/**
 * Counts whatever the server has got under this path, so an `add` sent by `stored` is among them.
 */
const bodies = async (verb: string) => (await received(`trip/${verb}`)).map(call => call.body as Trip)

/**
 * Puts a draft with one leg on the server without using the form. `more` is spread last and so can
 * override the defaults.
 */
async function stored(more = {}) {
  const applicant = await signIn(origin, 'zhoumin')
  const { result: id } = await applicant.post(`${trips}/add`, {
    billNo: 'CX01',
    proposer: getUserInfo().empId,
    proposerDeptId: getUserInfo().deptId,
    place: '武汉',
    note: '带样品',
    ...more,
  })
  await applicant.post(`${trips}Leg/add`, { billId: id, place: '汉口', fare: '95.50' })
  return id as string
}

// Real routes are borrowed: their entries in `pageFiles` are replaced by trip pages. The stage is
// opened last and becomes the page that a finished form returns to.
beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  pageFiles[`.${form}.ts`] = async () => ({
    default: billForm(trip, { sections, check: bill => !bill.legs.length && '请添加路段！' }),
  })
  pageFiles[`.${node}.ts`] = async () => ({
    default: nodeEdit(trip, { sections, editable: ['note'], detail }),
  })
  pageFiles[`.${detail}.ts`] = async () => ({ default: () => h('p', '审批详情') })
  await stage(() => h('p', '列表'))
})

describe('an application', () => {
  // The signs %, & and # have a meaning in addresses, so the place shows that the text arrives
  // unharmed in both the body and the title. The empty leg list must not stop a draft.
  test('new: saved as it stands, under its number, and left', async () => {
    openPage(form)
    await says(/^TRIP|\d{6}/)
    await place().fill('100% & 2#楼')
    await button('保存').click()
    await isAt('/stage')
    const [bill] = await bodies('add')
    expect(bill).toMatchObject({ place: '100% & 2#楼', bpmBizTitle: '去100% & 2#楼', legs: [] })
    expect(bill!.billNo).toBeTruthy()
    expect(bill!.proposer).toBeTruthy()
    expect(bill!.proposerDeptText).toContain('环评一部')
  })

  test('reopened: goes back whole, with its rows and what no field shows', async () => {
    openPage(form, { id: await stored({ isAbroad: '0', passport: 'E1' }) })
    // The fare belongs to the child row, so seeing it means that the rows have come before
    // anything is changed.
    await says('95.50')
    await place().fill('宜昌')
    await button('保存').click()
    await isAt('/stage')
    const [bill] = await bodies('edit')
    expect(bill).toMatchObject({
      billNo: 'CX01',
      place: '宜昌',
      passport: 'E1',
      legs: [{ place: '汉口', fare: '95.50' }],
    })
    // The draft has its number CX01 already, so none may be asked for.
    expect(await received('trip/getBillNo')).toEqual([])
  })

  test('left by hand while it says that it is saved: nobody goes back twice', async () => {
    // The pages now lie as stage, detail, form. Going back by hand leads to detail; a second step
    // back by the form's own ending would lead on to the stage.
    openPage(detail)
    openPage(form)
    await place().fill('宜昌')
    await button('保存').click()
    await says('添加成功！')
    goBack()
    // Long enough for a late step back to show itself if there were one.
    await new Promise(resolve => setTimeout(resolve, 1200))
    expect(currentRoute()).toBe(detail)
  })

  // Place and legs are both missing at first, yet only the place is complained of. Once it is
  // filled, the bill's own check speaks, and nothing has been sent by then.
  test('checked before it is submitted: fields first, then the bill as a whole', async () => {
    openPage(form)
    await button('保存并提交').click()
    await says('请输入目的地!')
    await place().fill('宜昌')
    await button('保存并提交').click()
    await says('请添加路段！')
    expect(await bodies('add')).toEqual([])
  })

  test('added once: refused starts, double taps and further saves change the same bill', async () => {
    // Approvers are chosen elsewhere.
    await control('refuse', 'getBpmListByCode', { body: { success: true, code: 200, result: [] }, times: 2 })
    openPage(form, { id: await stored() })
    await says('95.50')
    const submit = button('保存并提交').element() as HTMLElement
    // Tapped through the element, so that the second tap follows at once, without waiting for the
    // button to be ready.
    submit.click()
    submit.click()
    await control('refuse', 'startMutilProcess', { message: '流程已停用' })
    await button('确定').click()
    await says('流程已停用')
    // Two taps, one save: the second fell into the run of the first.
    expect(await bodies('edit')).toHaveLength(1)

    await button('保存并提交').click()
    await button('确定').click()
    await isAt('/stage')
    // The single `add` is the one sent by `stored`; the form itself has sent two edits, one for
    // each submit.
    expect(await bodies('add')).toHaveLength(1)
    expect(await bodies('edit')).toHaveLength(2)
  })

  test('given up before its start: it waits among the drafts', async () => {
    openPage(form, { id: await stored() })
    await button('保存并提交').click()
    await button('关闭').click()
    // The last of the buttons with this text, as more than one may be on the page.
    await button('确定').last().click()
    await isAt('/stage')
    expect(await received('startMutilProcess')).toEqual([])
  })

  test('left while it is being saved: it waits among the drafts, and nobody is asked for approvers', async () => {
    openPage(form, { id: await stored() })
    await control('hold', 'trip/edit')
    await button('保存并提交').click()
    // Going back makes sense only once the save is under way, so this waits until the held call
    // has arrived.
    await expect.poll(() => bodies('edit')).toHaveLength(1)
    pressBack()
    // The first answer keeps the page and the second leaves it; the save is held during both.
    await button('继续等待').click()
    expect(currentRoute()).toBe(form)
    pressBack()
    await button('离开').click()
    await isAt('/stage')
    await control('release')
    // Something that must not happen needs time in which it could: the released save is answered
    // now, and no approvers may be asked for after it.
    await new Promise(resolve => setTimeout(resolve, 1000))
    expect(await received('getBpmListByCode')).toHaveLength(0)
  })

  // A refusal is a clear answer that nothing was stored. The second tap therefore saves without a
  // question, which makes two adds in all.
  test.each([500, 510])('refused with the code %d: keeps what was entered, and can be saved again', async code => {
    openPage(form)
    await place().fill('宜昌')
    await control('refuse', 'trip/add', { message: '额度不足', code })
    await button('保存').click()
    await says('额度不足')
    await expect.element(place()).toHaveValue('宜昌')
    await button('保存').click()
    await isAt('/stage')
    expect(await bodies('add')).toHaveLength(2)
  })

  // Here the bill may have been stored although no answer came, so a repeated `add` could make a
  // second one. Cancelling the question leaves the count at 1, and only '继续保存' brings it to 2.
  test.each(['cut', 'lose'])('without an answer ("%s"): asks before it adds the bill once more', async trouble => {
    openPage(form)
    await place().fill('宜昌')
    await control(trouble, 'trip/add')
    await button('保存').click()
    await says('没有收到保存结果，填写的内容仍在本页')
    await button('保存').click()
    await button('取消').click()
    expect(await bodies('add')).toHaveLength(1)
    await expect.element(place()).toHaveValue('宜昌')
    await button('保存').click()
    await button('继续保存').click()
    await isAt('/stage')
    expect(await bodies('add')).toHaveLength(2)
  })

  test('is covered while it is being saved, whatever else is answered meanwhile', async () => {
    openPage(form)
    await place().fill('宜昌')
    await control('hold', 'trip/add')
    await button('保存').click()
    await expect.poll(() => bodies('add')).toHaveLength(1)
    // An unrelated call is answered while the save is still held; the cover must not go away with
    // it.
    await request.get(`${trips}/list`)
    await new Promise(resolve => setTimeout(resolve, 300))
    await says('正在保存')
    await control('release')
    await isAt('/stage')
  })

  test('saved by a server that says nothing to it: left all the same', async () => {
    openPage(form)
    await place().fill('宜昌')
    // The answer carries a result but no message. `draft` stays on the page only for `undefined`,
    // so an empty message still leads away.
    await control('refuse', 'trip/add', { body: { success: true, code: 200, result: '7' } })
    await button('保存').click()
    await isAt('/stage')
  })

  // The first request for the number fails while the page opens. Completing the head before the
  // save asks again, so the added bill has one.
  test('its number is asked for again when it had not come', async () => {
    await control('refuse', 'trip/getBillNo', { message: '编号服务繁忙' })
    openPage(form)
    await says('编号服务繁忙')
    await place().fill('宜昌')
    await button('保存').click()
    await isAt('/stage')
    expect((await bodies('add'))[0]!.billNo).toBeTruthy()
  })

  // The bill and its legs are each refused in turn: a form shown without its rows could send the
  // bill back without them.
  test.each(['trip/queryById', 'tripLeg/allList'])('can’t be saved before %s has answered', async path => {
    const id = await stored()
    await control('refuse', path, { message: '服务器正忙' })
    openPage(form, { id })
    await expect.element(screen.getByRole('alert')).toHaveTextContent('服务器正忙')
    // The buttons are absent, not merely disabled, until the retry has brought everything.
    expect(button('保存').elements()).toHaveLength(0)
    await button('重试').click()
    await says('95.50')
    await expect.element(button('保存')).toBeEnabled()
  })
})

describe('at a node of its process', () => {
  const row: TaskListItem = { id: 'task-1', processInstanceId: 'process-1', bpmBizTitle: '【出差】武汉' }
  // The trip goes abroad but has no passport number, so a required field stands empty. Submitting
  // must still work, because the node leaves only the note open.
  const open = async () => openBill(node, row, { node: { dataId: await stored({ isAbroad: '1' }) }, tab: '待办' })

  test('only what the node leaves open can be filled in and is asked for; then the task is decided on', async () => {
    await open()
    await screen.getByLabelText('备注').fill('已核对')
    await expect.element(place()).toHaveAttribute('aria-readonly', 'true')
    // The list of legs is closed too: no row can be added.
    expect(button('新增').elements()).toHaveLength(0)
    await button('提交审核').click()
    await isAt(detail)
    const [bill] = await bodies('edit')
    expect(bill).toMatchObject({ place: '武汉', note: '已核对', legs: [{ place: '汉口' }] })
    // The title is written at a node only when the definition sets `writesTitle`, which this one
    // doesn't.
    expect(bill).not.toHaveProperty('bpmBizTitle')
  })

  test.each([
    ['refuse', '单据已锁定'],
    ['lose', '网络异常，请稍后重试'],
  ])('without a good answer ("%s") nothing is handed over, until it is saved again', async (trouble, message) => {
    await open()
    await screen.getByLabelText('备注').fill('已核对')
    await control(trouble, 'trip/edit', { message })
    await button('提交审核').click()
    await says(message)
    // Still at the node: a failed save must not open the detail page, where the task is decided.
    expect(currentRoute()).toBe(node)
    // Saved again without a question even after a lost answer, since an edit repeated on the same
    // bill makes no second one.
    await button('提交审核').click()
    await isAt(detail)
    expect((await bodies('edit')).map(bill => bill.note)).toEqual(['已核对', '已核对'])
  })
})
