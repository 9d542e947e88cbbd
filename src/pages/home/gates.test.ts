/*
 * Runs the home page in a browser against a scripted server and checks what the menu's tiles and
 * the reminders do: open a page, tell why not, or ask about a saved bill. `answer` and `control`
 * set the server's replies by path, `openHome` starts the app, and the tests then tap tiles and
 * look at the route, the dialogs and the requests received. A reply has to be scripted before the
 * step that asks for it. The server is reset before each test, so no script carries over.
 */
import { openApp } from '#tests/openApp'
import { control, received } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { modal } from '@/platform'
import { currentRoute, pressBack, stack, switchTab } from '@/platform/stack/pages'

const regular = '/pages/hr/EmploeeRegularApply'
const resign = '/pages/hr/EmploeeLeaveApply'
const adjust = '/pages/work/ErpHrEmployeeAdjustPostBillForm'
const today = '/pages/taskTimeSubmit/submitThisWeekTaskTime'
const lastWeek = '/pages/taskTimeSubmit/submitLastWeekTaskTime'

const titles: Record<string, string> = {
  [regular]: '转正',
  [resign]: '离职',
  [adjust]: '调岗',
  [today]: '今日',
  [lastWeek]: '上周',
}
/**
 * The first test relies on the mix: 会议 leads with sort -1, 用车 counts as open although its status
 * is the string '1', and 停用 with status 0 doesn't appear.
 */
const menu = {
  buttonAuth: [],
  appMenu: [
    {
      value: 'common',
      text: '常用应用',
      appRouteList: [
        ...Object.entries(titles).map(([routeIndex, title], sort) => ({
          routeIndex,
          title,
          sort,
          status: 1,
          icon: '',
        })),
        { routeIndex: '/pages/hr/CarUserInfoForm', title: '用车', sort: 9, status: '1', icon: '' },
        { routeIndex: '会议', title: '会议', sort: -1, status: 1, icon: '' },
        { routeIndex: '/', title: '扫码', sort: 10, status: 1, icon: '' },
        { routeIndex: '/pages/mine/aboutUs', title: '停用', sort: 1, status: 0, icon: '' },
      ],
    },
  ],
}

const home = '/pages/home/home'
/**
 * Goes through the `refuse` control, yet the body reports success: the control only puts a chosen
 * body in place of the server's own. `times` is the number of requests to be answered so.
 */
const answer = (path: string, result: unknown, times = 1) =>
  control('refuse', path, { times, body: { success: true, code: 200, message: '', result } })
const tile = (title: string) => screen.getByRole('button', { name: title, exact: true })
const says = (text: string) => expect.element(screen.getByText(text)).toBeVisible()
/**
 * Waits for the route to leave home before reading the top of the stack, as the checks before an
 * opening are asynchronous.
 */
const opened = async () => {
  await expect.poll(currentRoute).not.toBe(home)
  const { route, query } = stack.at(-1)!
  return { route, query }
}

/**
 * A status at which no stop holds and no reminder about last week shows: thisDay 'no' and lastWeek
 * 'yes' match none of the lines. Tests override single fields of it.
 */
const calm = { thisDay: 'no', lastWeek: 'yes', thisDayFillIn: '', lastWeekFillIn: '' }

// The reset has to come first, or it would wipe the menu scripted after it.
beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  await answer('getUserAppPermissionByToken', menu, 9)
})

/**
 * Once 用车 is visible the menu has loaded, so a test can tap right away. The status is scripted
 * before the start because the reminders read it unasked.
 */
async function openHome(status = {}) {
  await answer('erpWorkingHours/canFillIn', { ...calm, ...status }, 9)
  await openApp(home, 'zhoumin')
  await expect.element(tile('用车')).toBeVisible()
}

test('the menu shows what is open to the user, in its order', async () => {
  await openHome()
  const tiles = document.querySelectorAll('.page:not([hidden]) .tile')
  // Each title here has two characters, so the last two of a tile's text are its title, whatever
  // stands before them.
  expect([...tiles].map(one => one.textContent?.trim().slice(-2))).toEqual([
    '会议',
    '转正',
    '离职',
    '调岗',
    '今日',
    '上周',
    '用车',
    '扫码',
  ])
  // The route of 会议 is no page path, so opening it fails and the user is told. 用车 leads to the
  // list instead of the form that the menu names.
  await tile('会议').click()
  await says('暂未开放')
  await tile('用车').click()
  expect(await opened()).toEqual({ route: '/pages/hr/CarUserInfoList', query: {} })
})

const approved = '您的审批单已经审核通过了，请勿重复提交审批！'
const underWay = '您的审批单正在处理中，请勿重复提交审批！'

// For 转正 and 离职 one approved bill is enough, and it is told ahead of one under way: 1 and 1 gives
// the approved text. For 调岗 three approved ones don't count, so the one under way is told.
test.each([
  [regular, { success: 1, handle: 0 }, '转正审批单提示', approved],
  [regular, { success: 0, handle: 2 }, '转正审批单提示', underWay],
  [resign, { success: 1, handle: 1 }, '离职审批单提示', approved],
  [adjust, { success: 3, handle: 1 }, '人员调岗单提示', underWay],
])('%s is closed to whoever has %o', async (page, bills, title, why) => {
  await openHome()
  // The wildcard covers the status request of whichever page the case takes.
  await answer('*ByEmployeeId', bills)
  await tile(titles[page]!).click()
  await says(title)
  await says(why)
  await screen.getByRole('button', { name: '确定' }).click()
  expect(currentRoute()).toBe(home)
})

// The counterpart: three approved adjustments with none under way let a new one open. The draft
// list is scripted empty, so no question comes between and the query has no id.
test.each([
  ['an earlier adjustment is no hindrance', adjust, 'erpHrEmployeeAdjustPostBill', { success: 3, handle: 0 }],
  ['nothing before', regular, 'erpHrEmployeeRegularBill', { success: 0, handle: 0 }],
])('%s', async (_, page, table, bills) => {
  await openHome()
  await answer('*ByEmployeeId', bills)
  await answer(`${table}/queryTempData`, { records: [] })
  await tile(titles[page]!).click()
  expect(await opened()).toEqual({ route: page, query: {} })
})

// A case holds the button, the query expected and the number of discards. Of the two saved bills
// the first, 77, is the one continued.
test.each([
  ['继续编辑', { id: '77' }, 0],
  ['放弃编辑', {}, 1],
])('a saved bill: %s', async (choice, query, discards) => {
  await openHome()
  await answer('querySuccessResignByEmployeeId', { success: 0, handle: 0 })
  await answer('erpHrEmployeeResignBill/queryTempData', { records: [{ id: '77' }, { id: '78' }] })
  await answer('editResignByEmployeeId', null)
  await tile('离职').click()
  await screen.getByRole('button', { name: choice }).click()
  expect(await opened()).toEqual({ route: resign, query })
  await expect.poll(async () => (await received('editResignByEmployeeId')).length).toBe(discards)
})

test('a new bill opens once the saved one is discarded', async () => {
  await openHome()
  await answer('querySuccessResignByEmployeeId', { success: 0, handle: 0 })
  await answer('erpHrEmployeeResignBill/queryTempData', { records: [{ id: '77' }] })
  // With the discard held, the request has arrived but isn't answered, and the route must still be
  // home. Only the release may let the form open.
  await control('hold', 'editResignByEmployeeId')
  await tile('离职').click()
  await screen.getByRole('button', { name: '放弃编辑' }).click()
  await expect.poll(() => received('editResignByEmployeeId')).toHaveLength(1)
  expect(currentRoute()).toBe(home)
  await control('release')
  expect(await opened()).toEqual({ route: resign, query: {} })
})

// All three close the dialog without an answer. `modal` then gives undefined, which has to be kept
// apart from the false of 放弃编辑, because false discards the saved bill.
test.each([
  ['the back button', pressBack],
  ['an opened push', () => switchTab('/pages/mine/mine')],
  ['another dialog', () => void modal({ content: '别的事', showCancel: false })],
])('a saved bill is kept when %s takes the question away', async (_, dismiss) => {
  await openHome()
  await answer('querySuccessResignByEmployeeId', { success: 0, handle: 0 })
  await answer('erpHrEmployeeResignBill/queryTempData', { records: [{ id: '77' }] })
  await tile('离职').click()
  await says('离职审批单提示')
  dismiss()
  await expect.element(screen.getByRole('button', { name: '放弃编辑' })).not.toBeInTheDocument()
  expect(currentRoute()).not.toBe(resign)
  expect(await received('editResignByEmployeeId')).toEqual([])
})

test('two taps ask once, and a failure frees the entry', async () => {
  await openHome()
  await control('refuse', 'queryTempData', { message: '系统忙' })
  // Clicks through the DOM follow each other without a wait, so the second comes while the first
  // is still being checked and is ignored.
  for (const title of ['转正', '转正']) (tile(title).element() as HTMLElement).click()
  // The tile must stop being busy after the failed lookup too, or the entry could not be tapped
  // again.
  await expect.element(tile('转正')).toHaveAttribute('aria-busy', 'false')
  expect(await received('querySuccessRegularByEmployeeId')).toHaveLength(1)
})

test('of two entries that the server is asked about, the one tapped last opens', async () => {
  await openHome()
  await answer('*ByEmployeeId', { success: 0, handle: 0 }, 2)
  // Both draft lookups are held, so both checks are pending at once and the order of tapping
  // decides, not the speed of the replies.
  await control('hold', 'queryTempData', { times: 2 })
  for (const title of ['转正', '离职']) await tile(title).click()
  // 转正 is no longer busy although its request is still held: the tap on 离职 has replaced it as the
  // checked entry.
  await expect.element(tile('转正')).toHaveAttribute('aria-busy', 'false')
  await expect.poll(() => received('queryTempData')).toHaveLength(2)
  await control('release')
  expect(await opened()).toMatchObject({ route: resign })
})

// Where two stops hold, their order is tested: 'miss' is told before thisDay 'yes', and for last
// week before lastWeek 'not'.
test.each([
  ['今日', { thisDayFillIn: 'miss', thisDay: 'yes' }, '今日已统计,请于明日补填！'],
  ['今日', { thisDay: 'not' }, '无填报任务!'],
  ['今日', { thisDay: 'yes' }, '今日工时已填报!'],
  ['今日', { thisDay: 'vacation' }, '当日为假勤日，无需填报工时!'],
  ['上周', { lastWeekFillIn: 'miss', lastWeek: 'not' }, '工时已补填，无需再次补填'],
  ['上周', { thisDay: 'not' }, '无需要补填的任务！'],
  ['上周', { lastWeek: 'not' }, '无需要补填的任务！'],
])('%s with %o', async (title, status, text) => {
  await openHome(status)
  await tile(title).click()
  await says(text)
  expect(currentRoute()).toBe(home)
})

// The calm status has no stop, so the refusal can come only from the user type.
test('whoever is exempt needs no hours', async () => {
  await openHome()
  await answer('getUserTypeByUserId', { type: 'white' })
  await tile('今日').click()
  await says('您无需填报工时')
})

// null means that nothing is recorded for today and gives 'add'; a record gives 'pierce'. The user
// type read during the check travels in the query.
test.each([
  ['add', null],
  ['pierce', { id: '5' }],
])('today’s page opens to %s', async (iptStatus, record) => {
  await openHome()
  await answer('getUserTypeByUserId', { type: 'coordinator' })
  await answer('erpWorkingHours/today', record)
  await tile('今日').click()
  expect(await opened()).toEqual({ route: today, query: { userType: 'coordinator', iptStatus } })
})

// `userType` is empty both times, since only the check for today asks for it and 今日 isn't tapped
// here.
test('last week’s page is to be viewed from its tile, and to be filled in from the reminder', async () => {
  await openHome()
  await tile('上周').click()
  expect(await opened()).toEqual({ route: lastWeek, query: { userType: '', iptStatus: 'viewLastWeek' } })

  // The reset also drops the menu and the old status. Coming back to the home tab must then bring
  // up the reminder.
  await fetch(`${origin}/__reset`)
  await answer('erpWorkingHours/canFillIn', { ...calm, lastWeek: 'no' }, 9)
  switchTab(home)
  await says('请先补填工时')
  // The reminder has to outlast the back button and another dialog: after both, 确定 still leads to
  // the page for filling in.
  pressBack()
  void modal({ content: '别的事' })
  await screen.getByRole('button', { name: '确定' }).click()
  expect(await opened()).toEqual({ route: lastWeek, query: { userType: '', iptStatus: 'fillLastWeek' } })
})

test('hours of others that wait lead to the to-do list', async () => {
  await answer('todoCountByFlow', 3, 9)
  await openHome()
  await says('您待办存在3条工时未审批，请您及时审批！')
  await screen.getByRole('button', { name: '知道了' }).click()
  // `tabValue` is passed as the number 0 and arrives as the string '0'.
  expect(await opened()).toEqual({
    route: '/pages/synergy/synergy',
    query: { tabValue: '0', dictValue: 'development' },
  })
})

// Three ways to be no bill: no JSON at all, an array without `billNo`, and an object that lacks
// `billType`. None may reach the server.
test.each([
  ['plain text', '借款单'],
  ['a list', '[1]'],
  ['no kind of bill', '{"billNo":"JK01"}'],
])('a code that holds %s is told to be none', async (_, text) => {
  await openScanner(text)
  await says('该二维码无效，请重新生成扫描')
  expect(await received('scanCode')).toEqual([])
})

test('a scanned bill goes to the page that hands it in', async () => {
  // The % and & in the title would garble a query that isn't encoded, so they show that the model
  // survives the route.
  await answer('scanCode', { billNo: 'JK01', title: '100% & 更多' })
  await openScanner('{"billNo":"JK01","billType":"5","more":1}')
  const { route, query } = await opened()
  expect(route).toBe('/pages/finance/ErpFinanceScanForm')
  expect(JSON.parse(query.model!)).toEqual({ billNo: 'JK01', title: '100% & 更多' })
  // `more` is sent too: the parsed object goes out whole, not just the two fields that are tested.
  expect((await received('scanCode'))[0]!.body).toEqual({ billNo: 'JK01', billType: '5', more: 1 })
})

/**
 * Here a scan is answered by typing the code's text into a box and confirming it.
 */
async function openScanner(text: string) {
  await openHome()
  await tile('扫码').click()
  await screen.getByRole('textbox').fill(text)
  await screen.getByRole('button', { name: '确定' }).click()
}
