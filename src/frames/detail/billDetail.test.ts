/*
 * Tests the detail and view pages in a real browser, from loading a bill to agreeing to its task.
 * The bill, its rows and two late records come from mocks in this module, while tasks, histories
 * and decisions go through the test server, which `control` can make refuse and `received` can
 * question. Before each test both are reset and the page stack starts afresh; `open` then defines
 * the page and opens it as a task. Tests that hold or refuse an answer must do so before the page
 * asks for it.
 */
import { h, type Component } from 'vue'
import { signIn } from '#gateway/client'
import { mount } from '#tests/mount'
import { control, received } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getProcessNodeInfo, taskList } from '@/api'
import { need, Refusal, rowsOf, type PageResult } from '@/api/request'
import { billKind } from '@/frames/bill'
import {
  openBill,
  type ApprovalPageMessage,
  type ProcessNodeInfo,
  type TaskListItem,
  type WorkTab,
} from '@/frames/tasks'
import { currentRoute, openPage, PageStack, pressBack, startPages, storage, usePage } from '@/platform'
import { persons } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { sum } from '@/utils/money'
import {
  attachments,
  billDetail,
  billView,
  cards,
  coded,
  historyOf,
  late,
  lines,
  named,
  place,
  type DetailOptions,
} from '.'

interface Leg {
  town: string
  fare: string
}

interface Trip {
  billNo: string
  isAbroad: number
  legs: Leg[]
}

/**
 * The sum is 280 + 0 + 95.5 = 375.5. The leg with the fare '0' counts there, but the cards' filter
 * drops it, since Number('0') is falsy.
 */
const legs = [
  { town: '武汉', fare: '280' },
  { town: '北京', fare: '0' },
  { town: '宜昌', fare: '95.5' },
]
const server = {
  bill: vi.fn(async (id: string) => ({ billNo: id, isAbroad: 0, legs: [] })),
  legs: vi.fn(async () => legs),
  hotel: vi.fn(async () => ({ name: '江城宾馆' })),
  needsVisa: vi.fn(async () => true),
}
const trip = billKind<Trip>({ read: server.bill, lists: { legs: server.legs } })

const setup = () => ({ hotel: late({ name: '' }, server.hotel), needsVisa: late(false, server.needsVisa) })
type Options = DetailOptions<Trip, ReturnType<typeof setup>>

/**
 * Covers each way to use something late: `needsVisa()` is called while the list itself is built,
 * so the whole list depends on it, whereas the sum, the hotel and the cards stand in functions and
 * can wait at their own places.
 */
const sections: Options['sections'] = (bill, { hotel, needsVisa }) => [
  lines('行程', [
    ['单号', bill.billNo],
    ['合计(元)', () => sum(bill.legs, 'fare')],
    is(bill.isAbroad, 1) && ['护照', '已核对'],
    needsVisa() && ['签证', '需要'],
  ]),
  lines('住宿', () => [['宾馆', hotel().name]], { tab: false }),
  cards(
    '路段',
    () => bill.legs.filter(leg => Number(leg.fare)),
    leg => [['地点', leg.town]],
    { tab: '交通' },
  ),
]

const seen = (text: string | RegExp) => expect.element(screen.getByText(text, { exact: true })).toBeVisible()
const count = (text: string | RegExp) => screen.getByText(text, { exact: true }).elements().length
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const busy = new Refusal('服务器正忙')

let row: TaskListItem
let shown: Component
let handedOver: ApprovalPageMessage | undefined

const components: Record<string, Component> = {
  '/pages/synergy/synergy': () => h('p', '协同'),
  '/between': () => h('p', '消息'),
  '/trip': () => h(shown),
  '/pages/synergy/approval': {
    // Keeps the message that the opener sends along, so that a test can look at what would reach
    // the approval page.
    setup() {
      void usePage()
        .channel.next<ApprovalPageMessage>('acceptDataFromOpenerPage')
        .then(message => (handedOver = message))
      return () => h('p', '审批页')
    },
  },
}

/**
 * The node's code 'cw' and the task key 'audit' differ on purpose from each other, which lets the
 * test of `prepare` tell them apart. `isSubmit` '1' makes it the applicant's own node.
 */
function open(options: Partial<Options> = {}, tab: WorkTab = '待办', isSubmit = '0') {
  shown = billDetail(trip, { setup, sections, ...options })
  openBill('/trip', row, { node: { dataId: 'CX01', isSubmit, taskDefKey: 'audit' }, tab, params: { node: 'cw' } })
}

/** Holds a read back until the function that it answers is called. */
function hold<T>(read: { mockReturnValueOnce(answer: Promise<T>): unknown }) {
  // A promise runs its executor at once, so `answer` is set before it is returned. If nobody calls
  // it, the read hangs for good.
  let answer!: (value: T) => void
  read.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  return answer
}

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  // Besides the recorded calls this must drop answers set by a test, such as the 10,000 rows, and
  // bring back the functions given to `vi.fn`, on which the other tests rely.
  for (const read of Object.values(server)) read.mockReset()
  handedOver = undefined
  storage.set('ACCESS_TOKEN', (await signIn(origin, 'chenjianguo')).token)
  const tasks = rowsOf(need(await taskList<PageResult<TaskListItem>>({ pageNo: 1, pageSize: 100 })))
  // The tests need a task with an assignee whose process name contains '借款'; it is looked for
  // among the first 100.
  row = tasks.find(task => task.taskAssigneeName && task.processDefinitionName?.includes('借款'))!

  // Clears the fragment that the test before left in the address, before the pages start.
  history.replaceState(null, '', '#')
  startPages({
    pages: Object.keys(components).map(path => ({
      path,
      meta: { isTabBar: path.endsWith('synergy') },
      window: { navigationBarTitleText: '' },
    })),
    load: path => async () => ({ default: components[path]! }),
  })
  mount(PageStack)
})

test('shows the bill, what came late, its rows and its history under their tabs', async () => {
  open()
  for (const text of ['CX01', '375.5', '需要', '江城宾馆', '宜昌', '发起申请']) await seen(text)
  // '护照' is left out because `isAbroad` is 0, '北京' because its fare is '0'.
  expect(count(/护照|北京/)).toBe(0)
  const tabs = screen.getByRole('navigation').getByRole('button').elements()
  expect(tabs.map(tab => tab.textContent)).toEqual(['行程', '交通', '流程'])

  // Folding the cards takes away the later rows but leaves the first one.
  await button('收起').click()
  await expect.element(screen.getByText('宜昌')).not.toBeInTheDocument()
  await seen('武汉')
})

test('attachments may have a note below their title', async () => {
  open({ sections: () => [attachments('', '车票', { note: '只收原件' })] })
  await seen('只收原件')
})

test('asks for the rows without waiting for the bill, and shows the bill without waiting for the rows', async () => {
  const sendBill = hold(server.bill)
  // These rows never come. A '0' on the page would be the sum of a list that is still empty, taken
  // for the real one.
  hold(server.legs)
  open()
  await expect.poll(() => server.legs.mock.calls).toHaveLength(1)
  sendBill({ billNo: 'CX01', isAbroad: 0, legs: [] })
  await seen('CX01')
  expect(count('0')).toBe(0)
})

test.each([
  ['the bill', () => server.bill.mockRejectedValueOnce(busy), 'CX01'],
  ['one record', () => server.hotel.mockRejectedValueOnce(busy), '江城宾馆'],
  ['a condition', () => server.needsVisa.mockRejectedValueOnce(busy), '需要'],
  // The page of the test before may still ask for its own.
  ['the history', () => control('refuse', 'appProcessHistoryList', { message: busy.message, times: 9 }), '发起申请'],
])('%s that failed to load says so and can be read again', async (_, fail, text) => {
  // The first three fail once by their mocks; the history is refused by the server up to nine
  // times, so `control('clear')` has to come before the retry.
  await fail()
  open()
  await seen(/服务器正忙/)
  expect(count(text)).toBe(0)
  await control('clear')
  await button('重试').click()
  await seen(text)
  expect(count(/服务器正忙/)).toBe(0)
})

test('nobody waits again for a part that hangs, on coming back from another page', async () => {
  // Only the timeouts are faked: the wait for the hanging part ends when the test says so, while
  // everything else runs in real time.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  hold(server.hotel)
  open()
  await seen('住宿')
  await expect.element(screen.getByText('路段')).not.toBeVisible()
  vi.advanceTimersByTime(5000)
  await seen('路段')
  await openPage('/between')
  await expect.element(screen.getByText('路段')).not.toBeVisible()
  await pressBack()
  await seen('住宿')
  // By default `checkVisibility` overlooks `visibility: hidden`, so the option is needed. It is
  // asked once instead of polled, and the fake clock stands still meanwhile: the section must show
  // without a second wait.
  expect(screen.getByText('路段').element().checkVisibility({ visibilityProperty: true })).toBe(true)
})

test('rows that failed to load pass neither for none after a filter, nor for 0 in a sum', async () => {
  server.legs.mockRejectedValueOnce(busy)
  open()
  // The two places are the sum and the cards. Both hang on the same read, so one tap on the first
  // '重试' below fills them both.
  await expect.poll(() => count(/服务器正忙/)).toBe(2)
  expect(count('0')).toBe(0)
  expect(screen.getByAltText('暂无数据').elements()).toHaveLength(0)
  await button('重试').first().click()
  await seen('375.5')
  await seen('宜昌')
})

test('`prepare` has the whole bill and knows where it was opened; its failure is that of the page', async () => {
  const prepare = vi.fn<NonNullable<Options['prepare']>>(async (bill, { node, taskKey }) => {
    bill.billNo = `${node} ${taskKey} ${bill.legs.length}`
  })
  // The first call fails and the retry runs it again. The 3 in the result shows that the rows had
  // arrived before `prepare` ran.
  open({ prepare: prepare.mockRejectedValueOnce(busy) })
  await button('重试').click()
  await seen('cw audit 3')
})

// `RowBatch` splits 10,000 rows into 5 parts of 2,000, each of these into 10 of 200, and those
// into 10 of 20. Parts far from the screen stay empty boxes of the right height, so the jump to
// the history passes over most rows undrawn.
test('10,000 rows are drawn where one looks, and the tab below them is reached', async () => {
  server.legs.mockResolvedValue(Array.from({ length: 10_000 }, (_, index) => ({ town: `第${index + 1}站`, fare: '1' })))
  open()
  await seen('第1站')
  await button('流程').click()
  await expect.element(screen.getByText('发起申请')).toBeInViewport()
  await seen('第10000站')
  expect(document.querySelectorAll('.row').length).toBeLessThan(1500)
})

test('codes, ids and regions are read once for all rows, also for those drawn later', async () => {
  const { userInfo } = (await (await signIn(origin, 'zhoumin')).get('/api/erpmng/sys/oauth/userInfo')).result
  const read = vi.fn(persons.read!)
  const people = { ...persons, read }
  // The refused read and its retry make the two requests expected below, however many rows show
  // the code.
  await control('refuse', 'getDictItems/allot_type')
  open({
    sections: bill => [
      cards(
        '路段',
        () => bill.legs,
        () => [
          ['分类', coded(1, 'allot_type')],
          ['同行人', named(people, userInfo.empId)],
          ['地点', place('34,3401,349999', '长江路1号')],
        ],
        { folded: true },
      ),
    ],
  })
  await button('重试').click()
  await button('展开').click()
  // Three rows give three texts each; the name may stand elsewhere on the page too, hence "at
  // least". The region code 349999 adds no text, so the street follows right after the city.
  await expect
    .poll(() => [count('公司间调拨'), count(userInfo.realname) >= 3, count('安徽省合肥市长江路1号')])
    .toEqual([3, true, 3])
  expect(await received('getDictItems/allot_type')).toHaveLength(2)
  expect(read).toHaveBeenCalledOnce()
})

test('another bill’s history shows when it has one', async () => {
  const { dataId } = need(await getProcessNodeInfo<ProcessNodeInfo>({ taskId: row.id }))
  // One refusal is for the page's own history, the other for that of the other bill. Bill '1' has
  // no process, so no steps are asked for and its heading never shows.
  await control('refuse', 'appProcessHistoryList', { times: 2 })
  open({ sections: () => [historyOf(dataId, '原单据流程图'), historyOf('1', '没有流程')] })
  await expect.poll(() => count('重试')).toBe(2)
  await button('重试').first().click()
  await seen('发起申请')
  expect([count(/原单据流程图/), count(/没有流程/)]).toEqual([1, 0])
})

test('a view shows the bill of its address with its history, and offers no decision', async () => {
  shown = billView(trip, { setup, sections, processOf: async () => row.processInstanceId })
  openPage('/trip', { id: 'CX02' })
  for (const text of ['CX02', '宜昌', '发起申请']) await seen(text)
  expect(button('同意').elements().length).toBe(0)
})

test('the check before "同意" waits for the rows that it tests', async () => {
  const sendLegs = hold(server.legs)
  // One leg is fewer than two, so the check objects and the question with '是' doesn't appear. Had
  // it run on the list still empty, the text would say 0.
  open({ check: bill => bill.legs.length < 2 && `只有${bill.legs.length}个路段` })
  await button('同意').click()
  sendLegs(legs.slice(0, 1))
  await seen('只有1个路段')
  expect(count('是')).toBe(0)
})

test('nothing is agreed to while the rows that the check tests can’t be read', async () => {
  // The first failure is the page's own read, the second the new attempt that '同意' makes. The
  // third read brings 3 legs, which pass the check, so the question appears and '否' can answer it.
  server.legs.mockRejectedValueOnce(busy).mockRejectedValueOnce(new Refusal('还是很忙'))
  open({ check: bill => bill.legs.length > 5 && '路段太多' })
  await seen('CX01')
  await button('同意').click()
  await expect.poll(() => count('还是很忙')).toBe(1)
  expect(count('是')).toBe(0)
  await button('同意').click()
  await button('否').click()
})

// `earlierNodes: false` keeps the transitions from '审批' only; '退回' hands them on regardless, since
// the page passes the option to `approve` alone.
test.each([
  ['审批', undefined, true],
  ['审批', false, false],
  ['退回', false, true],
])('"%s" with `earlierNodes` %s hands the transitions on: %s', async (name, earlierNodes, handsOn) => {
  open({ earlierNodes })
  await button(name).click()
  await expect.poll(() => handedOver).toBeDefined()
  expect('resultObj' in handedOver!).toBe(handsOn)
})

test.each<WorkTab>(['已办', '知会', '发起'])('is there to be read only from the tab "%s"', async tab => {
  open({}, tab)
  await seen('CX01')
  expect(button('同意').elements()).toHaveLength(0)
  // A page that can't decide doesn't even ask the server for the task's transitions.
  expect(await received('getProcessTaskTransInfo')).toEqual([])
})

test('offers no return at the applicant’s own node', async () => {
  open({}, '待办', '1')
  await expect.element(button('审批')).toBeVisible()
  await expect.element(button('同意')).toBeVisible()
  expect(button('退回').elements()).toHaveLength(0)
})

test.each([
  [undefined, '/between'],
  ['tab', '/pages/synergy/synergy'],
] as const)('agrees once, however often it is tapped; `leaveTo` %s leads to %s', async (leaveTo, route) => {
  // Gives the bill a page to go back to, which tells plain going back apart from `leaveTo: 'tab'`.
  openPage('/between')
  await seen('消息')
  open({ leaveTo })
  await expect.element(button('同意')).toBeVisible()
  // Clicks the element itself, twice in the same turn, so that the second tap lands before the
  // first has been dealt with.
  const agree = button('同意').element() as HTMLElement
  agree.click()
  agree.click()
  await seen('请勿重复点击！')
  await button('是').click()
  await expect.poll(currentRoute).toBe(route)
  expect(await received('processNewComplete')).toHaveLength(1)
})

test('stays after a refused "同意", which can be given again', async () => {
  await control('refuse', 'processNewComplete', { message: '预算已用完' })
  open()
  await button('同意').click()
  await button('是').click()
  await seen('预算已用完')
  expect(currentRoute()).toBe('/trip')
  // Waits until the message is gone before tapping again. The question then appears once more, and
  // since '否' sends nothing, the count stays at one.
  await expect.element(screen.getByText('预算已用完')).not.toBeVisible()
  await button('同意').click()
  await button('否').click()
  expect(await received('processNewComplete')).toHaveLength(1)
})

test("a section's button stays while it is folded; rows that must all show can't be put away", async () => {
  const edit = vi.fn()
  const own = { showsAll: true, emptyText: '请添加同行人' }
  const linesOf = ({ name }: { name: string }) => [['姓名', name] as const]
  open({
    sections: () => [
      cards('司机', () => [{ name: '赵' }, { name: '钱' }], linesOf, { ...own, handler: ['编辑', edit] }),
      cards('同行人', () => [], linesOf, own),
    ],
  })
  await seen('钱')
  expect([count('收起'), count('请添加同行人')]).toEqual([0, 1])
  // The tab and the section's heading share this name; the heading comes last in the document.
  await button('司机').last().click()
  await expect.element(screen.getByText('钱', { exact: true })).not.toBeVisible()
  await button('编辑司机').click()
  expect(edit).toHaveBeenCalledOnce()
})
