/*
 * Runs whole pages in a browser against a test gateway and compares what they show with what they
 * have sent. A page is put under one fixed route, opened with a query or as a task, and worked
 * through its labels and buttons. The gateway holds, refuses, loses or replaces answers on demand,
 * mostly before the step that makes the call, and its list of received calls tells what was saved.
 * Route and calls are shared by the tests, so each begins with a reset and a new stage.
 */
import { h, type Component } from 'vue'
import { signIn } from '#gateway/client'
import { arrives, control, received, release, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { need, request } from '@/api/request'
import { assign, fields, section, TOLD, type Verdict } from '@/fields'
import { pageFiles } from '@/pages'
import { currentRoute, goBack, modal, openPage } from '@/platform'
import { getUserInfo } from '@/store'
import { openBill } from '../tasks'
import { Bill, billKind, sharedNumber, type Shown } from '../bill'
import { billForm, head, lookUp, nodeEdit, plainForm, useEnd, useSaving, type Path } from '.'

const url = '/api/erp/tests/visit'

/**
 * Its head goes by other names than the usual `billNo` and `proposer`, so number, applicant and
 * department are found only through the kind. `host` exists here and in `car`, which keeps a
 * nested entry apart from one of the bill.
 */
class Visit extends Bill {
  visitCode = ''
  handlerId = ''
  handlerDeptId = ''
  host = ''
  reason = ''
  gifts: { name: string }[] = []
  guests: { name: string }[] = []
  car = { plate: '', host: '本公司' }
}

const visit = billKind({
  record: Visit,
  url,
  head: { number: 'visitCode', applicant: 'handlerId', department: 'handlerDeptId' },
  number: sharedNumber('BF', '05'),
  // A node page that writes the title anew sends "node 王总" for the host 王总.
  title: (bill, step) => `${step} ${bill.host}`,
  process: { flowCode: 'visit', formUrl: '/visit', formUrlMobile: '/pages/synergy/loanBill', beanName: 'visits' },
})

/**
 * The car has its own `fields`, so there must be a car to bind to even where the stored bill has
 * null. The sections are shared by bill, node and plain pages.
 */
function sections(bill: Shown<Visit>) {
  const [f, car] = [fields(bill), fields(bill.car)]
  return [
    section('拜访', [head(bill, { department: '所在部门' }), f.text('host', '受访人', { required: true })]),
    section('其他', [f.text('reason', '事由'), car.text('plate', '车牌'), car.text('host', '车主')]),
  ]
}

const form = '/pages/finance/ErpFinanceLoanBillForm'
const detail = '/pages/synergy/loanBill'

/**
 * Without `exact`, "保存" would match "保存并提交" as well.
 */
const tap = (name: string) => screen.getByRole('button', { name, exact: true }).click()
const field = (label: string) => screen.getByLabelText(label)
const says = (text: string | RegExp) => expect.element(screen.getByText(text).first()).toBeVisible()
const isAt = (route: string) => expect.poll(currentRoute).toBe(route)
const bodies = async (verb: string) => (await received(`visit/${verb}`)).map(call => call.body as Visit)
/**
 * Despite the verb, the gateway gives a successful answer with this `result`, in place of its own,
 * for as many calls as `times` says.
 */
const answer = (path: string, result: unknown, times = 1) =>
  control('refuse', path, { body: { success: true, code: 200, result }, times })

/**
 * Pages are loaded by file name, so whatever is placed last is what the form's route opens.
 */
const place = (page: Component) => void (pageFiles[`.${form}.ts`] = async () => ({ default: page }))
function open(page: Component, query = {}) {
  place(page)
  openPage(form, query)
}

/**
 * Stores a bill through a client of its own, without any page, and gives its id. `more` is spread
 * last, so that a null in it replaces the user's department.
 */
async function stored(more = {}) {
  const { empId: handlerId, deptId: handlerDeptId } = getUserInfo()
  const bill = { visitCode: 'BF1', handlerId, handlerDeptId, host: '王总', ...more }
  return (await (await signIn(origin, 'zhoumin')).post(`${url}/add`, bill)).result as string
}

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  pageFiles[`.${detail}.ts`] = async () => ({ default: () => h('p', '审批详情') })
  await stage(() => h('p', '列表'))
})

describe('a kind', () => {
  // The required host is left empty: a draft is saved all the same.
  test('has its head stamped under its own names, and no others are sent', async () => {
    open(billForm(visit, { sections }))
    await tap('保存')
    await isAt('/stage')
    const [bill] = await bodies('add')
    expect(bill).toMatchObject({ visitCode: expect.stringMatching(/^BF/), handlerId: getUserInfo().empId })
    // Lists the entries sent that a new record doesn't declare; one stray name makes the test
    // fail.
    expect(Object.keys(bill!).filter(name => !(name in new Visit()))).toEqual([])
  })

  test('keeps the number that a choice has written before the server’s came', async () => {
    // Held before the page opens, or the number could arrive before the choice is written.
    await control('hold', 'generatedFormNumber')
    let bill!: Visit
    open(billForm(visit, { sections, setup: own => ((bill = own), {}) }))
    // `bill` is set only when the page runs its setup, so the next line has to wait for the form.
    await expect.element(field('受访人')).toBeVisible()
    bill.visitCode = 'OWN'
    await release('generatedFormNumber')
    await tap('保存')
    await isAt('/stage')
    expect((await bodies('add'))[0]!.visitCode).toBe('OWN')
  })

  test('is not submitted without its department', async () => {
    open(billForm(visit, { sections }), { id: await stored({ handlerDeptId: null }) })
    await tap('保存并提交')
    await says('请选择所在部门!')
    expect(await bodies('edit')).toEqual([])
  })

  // The answer has null for `gifts` and `car`, and no `guests` at all. An untouched car goes back
  // as null; with a plate it goes as a record whose `host` is empty, not the "本公司" of a new visit.
  test.each([
    ['', { car: null }],
    ['鄂A1', { car: { plate: '鄂A1', host: '' } }],
  ])('sends back what was missing as it came, unless it was touched ("%s")', async (plate, sent) => {
    await answer('visit/queryById', { id: await stored(), gifts: null, car: null })
    // Both lists can be counted here, giving 0, although neither came: the bill is still filled
    // when `body` gets it.
    const body = (bill: Visit, step: string) => ({ ...bill, step, count: bill.gifts.length + bill.guests.length })
    open(billForm({ ...visit, body }, { sections }), { id: '1' })
    await field('车牌').fill(plate)
    await tap('保存')
    await isAt('/stage')
    const [bill] = await bodies('edit')
    expect(bill).toMatchObject({ ...sent, gifts: null, step: 'draft', count: 0 })
    expect(bill).not.toHaveProperty('guests')
  })

  test('reads its lists whole, or not at all', async () => {
    const kind = billKind<Visit>({
      ...visit,
      lists: {
        // The reader gets the stored bill as a promise, and may wait for it when the list hangs on
        // one of its entries.
        gifts: async (_id, stored) => request.get(`${url}Gift/list`, { host: (await stored).host }),
        guests: async () => [{ name: '李工' }],
      },
    })
    // One record of a total of two counts as incomplete, and the form isn't offered. The retry
    // gets one of one.
    await answer('visitGift/list', { records: [{ name: '茶' }], total: 2 })
    open(billForm(kind, { sections }), { id: await stored() })
    await says('明细没有读取完整')
    await answer('visitGift/list', { records: [{ name: '茶' }], total: 1 })
    await tap('重试')
    await tap('保存')
    await isAt('/stage')
    expect((await received('visitGift/list'))[0]!.query).toEqual({ host: '王总' })
    expect((await bodies('edit'))[0]).toMatchObject({ gifts: [{ name: '茶' }], guests: [{ name: '李工' }] })
  })
})

describe('a form', () => {
  test('is not there before it has been prepared', async () => {
    await control('refuse', 'visitRule/list', { message: '规则服务繁忙' })
    const page = billForm(visit, {
      // The comma makes `query.kind` the result, which `setup` gets as its third argument and
      // hands on to the sections.
      prepare: async (_bill, { query }) => (need(await request.get(`${url}Rule/list`)), query.kind),
      setup: (_bill, _at, kind) => ({ kind }),
      sections: (_bill, { kind }) => [h('p', kind)],
      buttons: { draft: '保存草稿' },
    })
    open(page, { kind: '回访' })
    await says('规则服务繁忙')
    expect(screen.getByText('保存草稿').elements()).toEqual([])
    await tap('重试')
    await says('回访')
    await says('保存草稿')
  })

  // Four submits use up the verdicts. The first ends at the text of `checkFirst`, the second at
  // the empty reason, before `check` is asked. The third ends at TOLD, and the fourth passes with
  // false twice.
  test('checks in its order, after its look-ups; a text and TOLD object, false passes', async () => {
    const firsts: Verdict[] = ['先看这里', false, false, false]
    const lasts: Verdict[] = [TOLD, false]
    let found!: () => void
    const slowly = (host: string) => new Promise<string>(resolve => (found = () => resolve(host)))
    const page = billForm(visit, {
      setup: bill => ({ host: lookUp(() => bill.host, slowly) }),
      sections: (bill, { host }) => [host === '王总' && fields(bill).text('reason', '事由', { required: true })],
      checkFirst: () => firsts.shift(),
      saysFirstWrong: true,
      check: () => lasts.shift(),
    })
    open(page, { id: await stored() })
    await tap('保存并提交')
    // All four are still there: `checkFirst` hasn't run while the look-up is open.
    expect(firsts).toHaveLength(4)
    found()
    await says('先看这里')
    expect(field('事由').elements()).toHaveLength(1)
    await tap('保存并提交')
    await expect.poll(() => screen.getByText('请输入事由!').elements()).toHaveLength(2)
    await field('事由').fill('回访')
    await tap('保存并提交')
    // TOLD brings no text to wait for, so the used verdict shows that the check has run.
    await expect.poll(() => lasts).toHaveLength(1)
    expect(await bodies('edit')).toEqual([])
    await tap('保存并提交')
    await says('流程节点人员配置')
  })

  test('shows that a check takes its time, but not over the check’s own dialog', async () => {
    let goOn!: () => void
    async function check() {
      await new Promise<void>(resolve => (goOn = resolve))
      // Confirming gives false, which passes; declining gives TOLD, an objection without a further
      // message.
      return !(await modal({ content: '仍要提交吗？' })) && TOLD
    }
    open(billForm(visit, { sections, check }), { id: await stored() })
    await tap('保存并提交')
    await says('加载中...')
    goOn()
    await expect.element(screen.getByText('加载中...')).not.toBeInTheDocument()
    await arrives('getBpmListByCode', () => tap('确定'))
    await says('流程节点人员配置')
  })

  test('is left as a draft when it is objected to after the save', async () => {
    // The text begins with "已保存" only if the bill has got its id from the add by then.
    open(billForm(visit, { sections, afterSave: bill => `${bill.id && '已保存，'}不能提交` }))
    await field('受访人').fill('王总')
    await tap('保存并提交')
    await says('已保存，不能提交')
    await isAt('/stage')
    expect(await received('getBpmListByCode')).toEqual([])
  })

  test('stays when its add has brought no id', async () => {
    open(billForm(visit, { sections }))
    await field('受访人').fill('王总')
    await answer('visit/add', null)
    await tap('保存并提交')
    await says('没有收到保存结果')
    // A page that leaves with a delay would be gone after this wait.
    await new Promise(resolve => setTimeout(resolve, 1300))
    expect(currentRoute()).toBe(form)
  })

  // The start arrives but its answer is lost. The first row fills in the same host again, so
  // nothing has changed and the second submit succeeds; the second row changes it and is told that
  // this wasn't saved. Either way there is one edit.
  test.each([
    ['王总', '提交成功'],
    ['李总', '单据已在审批中，之后所做的修改没有保存。'],
  ])('whose start came through unanswered is not saved again (%s)', async (host, said) => {
    await answer('getBpmListByCode', [])
    open(billForm(visit, { sections }), { id: await stored() })
    await tap('保存并提交')
    await control('lose', 'startMutilProcess')
    await tap('确定')
    await tap('稍后提交')
    await field('受访人').fill(host)
    await tap('保存并提交')
    await says(said)
    expect(await bodies('edit')).toHaveLength(1)
  })
})

describe('a node page', () => {
  // A code without an entry gives undefined, which opens nothing. "car.plate" opens the plate but
  // not the car's host.
  const opens: Record<string, Path<Visit>[]> = { zg: ['host'], sj: ['car.plate'] }
  async function openNode(page: Component, code: string) {
    place(page)
    const node = { dataId: await stored(), taskDefKey: 'task7' }
    openBill(
      `${form}?node=${code}`,
      { id: 't', processInstanceId: 'p', bpmBizTitle: '【拜访单】王总' },
      { node, tab: '待办' },
    )
    // Waits for the number in the head, so an answer put in place of the stored bill must carry
    // BF1 too.
    await says('BF1')
  }

  test.each([
    ['zg', ['受访人']],
    ['sj', ['车牌']],
    ['other', []],
  ])('at "%s" opens %j, and asks for what is required though it is closed', async (code, open) => {
    await openNode(
      nodeEdit(visit, { sections, editable: (_, at) => opens[at.node], required: ['reason'], detail }),
      code,
    )
    const isOpen = (label: string) => field(label).element().getAttribute('aria-readonly') !== 'true'
    expect(['受访人', '事由', '车牌', '车主'].filter(isOpen)).toEqual(open)
    await tap('提交审核')
    await says('请输入事由!')
  })

  test.each([false, true])("bears the task's title only where it says so (%s)", async showsTaskTitle => {
    await openNode(nodeEdit(visit, { sections, editable: [], showsTaskTitle, detail }), 'zg')
    expect(document.body.innerText.includes('拜访单王总')).toBe(showsTaskTitle)
  })

  test('sends a list that has travelled filled as it is from then on', async () => {
    const page = nodeEdit(visit, {
      sections,
      editable: [],
      save(bill, store) {
        // The list came as null and is empty here. The first round adds a gift, the second takes
        // it away, and then an empty list is sent, not null again. The untouched car stays null
        // both times.
        if (!bill.gifts.pop()) bill.gifts.push({ name: '茶' })
        return store()
      },
      detail,
    })
    await answer('visit/queryById', { id: await stored(), visitCode: 'BF1', gifts: null, car: null })
    await openNode(page, 'zg')
    for (let time = 0; time < 2; time++) {
      await tap('提交审核')
      await isAt(detail)
      goBack()
    }
    expect(await bodies('edit')).toMatchObject([
      { gifts: [{ name: '茶' }], car: null },
      { gifts: [], car: null },
    ])
  })

  test('that can’t be loaded still lets its task be returned', async () => {
    await control('refuse', 'visit/queryById', { message: '服务器正忙' })
    // Opened without `openNode`, which would wait for a number that never appears.
    place(nodeEdit(visit, { sections, editable: [], detail }))
    const node = { dataId: await stored(), isSubmit: '0' }
    openBill(form, { id: 't', processInstanceId: 'p' }, { node, tab: '待办' })
    await says('服务器正忙')
    await expect.element(screen.getByRole('button', { name: '提交审核' })).toBeDisabled()
    await answer('getProcessTaskTransInfo', {})
    await tap('退回')
    await isAt('/pages/synergy/approval')
  })

  test('stores in its own way under a new title, and stays while it is objected to afterwards', async () => {
    const objections = ['没有审批人']
    const page = nodeEdit(visit, {
      sections,
      editable: [],
      writesTitle: true,
      // The entry is written before `store()`, so that it goes out with the edit.
      save: (bill, store, _state, { taskKey }) => (assign(bill, { reason: taskKey }), store()),
      // The first submit gets the objection, the second undefined, which passes.
      afterSave: () => objections.shift(),
      detail,
    })
    await openNode(page, 'zg')
    await tap('提交审核')
    await says('没有审批人')
    expect(currentRoute()).toBe(form)
    expect(await bodies('edit')).toMatchObject([{ bpmBizTitle: 'node 王总', reason: 'task7' }])
    await tap('提交审核')
    await isAt(detail)
  })
})

test('a plain form runs its action when it is right, and stays after a refusal', async () => {
  const page = plainForm({
    record: Visit,
    prepare: (bill, { query }) => assign(bill, { reason: query.reason }),
    setup: bill => ({ ...useSaving(visit, bill), end: useEnd() }),
    sections,
    // When `save` throws, `end` isn't reached and the page stays.
    actions: (_bill, { save, end }) => [{ text: '登记', run: async () => end((await save()) ?? '') }],
  })
  open(page, { reason: '回访' })
  await tap('登记')
  await says('请输入受访人!')
  await field('受访人').fill('王总')
  await control('refuse', 'visit/add', { message: '时间冲突' })
  await tap('登记')
  await says('时间冲突')
  await tap('登记')
  await isAt('/stage')
  // The refused add counts as received, so there are two. The tap without a host sent nothing.
  expect(await bodies('add')).toMatchObject([{ reason: '回访' }, { host: '王总' }])
})
