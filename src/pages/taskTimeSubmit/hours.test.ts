/*
 * Plays the filling in of working hours through in a browser, for today and for last week, from
 * the first entry to the approval by another user. The tests open the app as a given user, work
 * through visible buttons and fields, and then compare the requests the server received. Many of
 * them arrange trouble first: a refused, held, cut or lost answer must neither store a sheet twice
 * nor lose what was typed. The server is reset before each test, and tests that fake the clock
 * restore it when they finish.
 */
import { openApp } from '#tests/openApp'
import { control, received, release } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { currentRoute, pressBack } from '@/platform'

const home = '/pages/home/home'
const today = '/pages/taskTimeSubmit/submitThisWeekTaskTime'
const lastWeek = '/pages/taskTimeSubmit/submitLastWeekTaskTime'

/**
 * exact keeps 提交 from also finding 稍后提交; it has no effect on a regular expression.
 */
const button = (name: string | RegExp) => screen.getByRole('button', { name, exact: true })
/**
 * Takes the last match, as the same text can stand on the page more than once.
 */
const says = (text: string | RegExp) => expect.element(screen.getByText(text).last()).toBeVisible()
const at = (route: string) => expect.poll(currentRoute).toBe(route)
const hours = (index: number) => screen.getByLabelText('工时', { exact: true }).nth(index)
const fillDay = () => hours(0).fill('8')
const bodies = async (path: string) =>
  (await received(path)).map(call => call.body as { workingHoursDetailedList: { fillHours?: number }[] })

/** Taps "确定" of the dialog on top. */
const confirm = () => button('确定').last().click()

/**
 * 确定 is tapped only once it is enabled, since the dialog opens before the people of the flow have
 * been read.
 */
async function startProcess() {
  await says('流程节点人员配置')
  await expect.element(button('确定').last()).toBeEnabled()
  await confirm()
}

/**
 * Opens the task as the given user and stops there; 同意 is tapped by the tests themselves.
 */
async function agree(username: string, title: RegExp) {
  await openApp('/pages/synergy/synergy', username)
  await screen.getByText(title).first().click()
  await at('/pages/synergy/ErpOmcTaskTimeList')
}

beforeEach(() => fetch(`${origin}/__reset`, { method: 'POST' }))

test('today: fill in, change, submit, revoke; and the head approves', async () => {
  await openApp(home, 'zhoumin')
  await button('工时填报').click()
  await at(today)
  await says('本日已填工时：0(小时)，剩余可填工时：8(小时)')
  await button('提交').click()
  await says('当前工时之和小于8小时，不可提交')
  // The sum is checked before anything is sent, so no sheet may have reached the server.
  expect(await received('erpWorkingHours/add')).toEqual([])

  await hours(0).click()
  await hours(0).fill('3.5')
  await says('本日已填工时：3.5(小时)，剩余可填工时：4.5(小时)')
  await hours(1).fill('4.5')

  // The sheet itself gets stored and only the start of the flow fails, which leaves a stored sheet
  // that hasn't been submitted.
  await control('refuse', 'startMutilProcess', { message: '流程引擎维护中' })
  await button('提交').click()
  await startProcess()
  await says('流程引擎维护中')
  await says('已填工时：8(小时)')

  // The sheet is stored: it is changed from now on, never added again.
  await screen.getByRole('button', { name: '减少' }).first().click()
  // One tap changes the hours by 0.1: the first task goes from 3.5 to 3.4 and the third from 0 to
  // 0.1, so the sum stays 8 and can be submitted.
  await screen.getByRole('button', { name: '增加' }).nth(2).click()
  await button('提交').click()
  await startProcess()
  await at(home)
  expect(await received('erpWorkingHours/add')).toHaveLength(1)
  const [changed] = await bodies('erpWorkingHours/edit')
  // The fourth task was never touched and is sent without hours, not with a zero.
  expect(changed!.workingHoursDetailedList.map(row => row.fillHours)).toEqual([3.4, 4.5, 0.1, undefined])

  await button('查看今日工时').click()
  await button('撤回').click()
  await confirm()
  await says('撤回工时填报成功')
  await says('本日已填工时：0(小时)，剩余可填工时：8(小时)')
  await hours(0).fill('2')
  await hours(2).fill('6')
  await button('提交').click()
  await startProcess()
  await at(home)

  await agree('chenjianguo', /周敏-工时填报/)
  await says('填报工时：8(小时)')
  const tasks = screen
    .getByRole('article')
    .elements()
    .map(task => task.querySelector('b')!.textContent)
  // 2 and 6 were entered for the first and third tasks; the head sees the larger one first and the
  // empty ones last.
  expect(tasks).toEqual(['6', '2', '0', '0'])
  await expect.element(screen.getByRole('heading', { name: '工时填报/补填' })).toBeVisible()
  await button('同意').click()
  await button('是').click()
  await at('/pages/synergy/synergy')
})

test('last week: led there from the home page, saved day by day, submitted together; and the head approves', async () => {
  await openApp(home, 'zhaolei')
  await says('请先补填工时')
  await confirm()
  await at(lastWeek)
  const day = (index: number) => screen.getByRole('button', { name: /月\d\d日/ }).nth(index)

  await fillDay()
  // Only another day takes them away.
  await day(0).click()
  // The day was tapped while it was already chosen, and its hours must still be there to be saved.
  await button('保存').click()
  await says('保存成功')
  await expect.element(day(0).getByAltText('已填')).toBeVisible()
  await expect.element(day(0)).toHaveAttribute('aria-pressed', 'true')

  await day(1).click()
  await says('重填说明')
  await fillDay()
  // The second day is filled in but not saved, so the submission is turned down with that day's
  // date.
  await button('提交').click()
  await says(/^请先保存\d{4}年\d\d月\d\d日的工时，再提交$/)
  await confirm()

  await day(2).click()
  await says('已补填工时：0(小时)，剩余可补填工时：8(小时)')
  await fillDay()
  await control('hold', 'getBpmListByCode')
  await button('提交').click()
  await expect.element(button('关闭').nth(1)).toBeVisible()
  // Turned into text because toBe compares objects by identity, and each call returns a new
  // rectangle.
  const confirms = () => JSON.stringify(button('确定').last().element().getBoundingClientRect())
  const place = confirms()
  await release('getBpmListByCode')
  await expect.element(button('关闭').nth(1)).not.toBeInTheDocument()
  // The button must not move when the flow arrives, or a tap already aimed at it would miss.
  expect(confirms()).toBe(place)
  await startProcess()
  await at(home)

  await agree('tanguoqiang', /赵磊-工时补填/)
  await says('填报工时：8(小时)')
  // What stands below the tasks stays there while the next day's are on their way.
  const history = () => screen.getByRole('heading', { name: '流程图' }).element().getBoundingClientRect().top
  const top = history()
  // With the next day's tasks held, the sum shows … and the heading below has to keep its height,
  // both now and after the release.
  await control('hold', 'findHistoryWeekTask')
  await day(2).click()
  await says('填报工时：…(小时)')
  expect(history()).toBe(top)
  await control('release')
  await says('填报工时：8(小时)')
  expect(history()).toBe(top)
  await day(1).click()
  await says('重填说明')
  await button('同意').click()
  await button('是').click()
  await at('/pages/synergy/synergy')
})

test('a sheet whose answer was lost is found again, and changed', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  // The server stores the sheet although the page reports a network error. The next submission has
  // to find it and edit it, so add is received only once.
  await control('lose', 'erpWorkingHours/add')
  await button('提交').click()
  await says('网络异常，请稍后重试')
  await hours(0).fill('6')
  await hours(1).fill('2')
  await button('提交').click()
  await startProcess()
  await at(home)
  expect(await received('erpWorkingHours/add')).toHaveLength(1)
  const [changed] = await bodies('erpWorkingHours/edit')
  expect(changed!.workingHoursDetailedList.map(row => row.fillHours)).toEqual([6, 2, undefined, undefined])
})

// Both cases add up to 8 hours, 3 + 5 and 8 + 0, so the sum can't be what stops them; only the
// change itself makes the difference.
test.each([
  ['changed', '3', '5', /修改没有保存/],
  ['unchanged', '8', '0', /^提交成功$/],
])('hours %s after a start whose answer was lost', async (_, first, second, word) => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  await control('lose', 'startMutilProcess')
  await button('提交').click()
  await startProcess()
  await button('稍后提交').click()
  await hours(0).fill(first)
  await hours(1).fill(second)
  await button('提交').click()
  await says(word)
  // The flow is already running on the server, so the sheet may be neither edited nor started a
  // second time.
  expect(await received('erpWorkingHours/edit')).toEqual([])
  expect(await received('startMutilProcess')).toHaveLength(1)
})

test('a withdrawal without an answer reads the sheet again', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  await button('提交').click()
  await startProcess()
  await at(home)

  await openApp(`${today}?iptStatus=viewThisDay`, 'zhoumin')
  // With cut the server hasn't deleted anything and the 8 hours are still there; with lose it has,
  // and only the answer is missing, so the sheet is back at 0.
  for (const [trouble, outcome] of [
    ['cut', '已填工时：8(小时)'],
    ['lose', '本日已填工时：0(小时)，剩余可填工时：8(小时)'],
  ] as const) {
    await control(trouble, 'erpWorkingHours/delete')
    await button('撤回').click()
    await confirm()
    // The sheet is read once on opening and once more after each failure, which makes 2 and then
    // 3.
    await expect.poll(async () => (await received('queryHistoryWorkingHours')).length).toBe(trouble === 'cut' ? 2 : 3)
    await says(outcome)
  }
})

test('hours that came back are today’s, or can’t be changed here', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  await button('提交').click()
  await startProcess()
  await at(home)
  // The id the sheet was submitted under is taken from the request, to open the same sheet again
  // below.
  const [start] = await received('startMutilProcess')

  await openApp(`${today}?iptStatus=pierce&id=${(start!.body as { id: string }).id}`, 'zhoumin')
  await says('已填工时：8(小时)')
  await expect.element(button('提交')).toBeEnabled()
  await openApp(`${today}?iptStatus=pierce&id=1789904014000000001`, 'zhoumin')
  await says('这是其他日期的工时，不能在这里修改')
  await expect.element(button('提交')).toBeDisabled()
})

test('hours sent past midnight tick their own day', async () => {
  // Only Date is faked, so timers keep running and the page can go on working.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-03-05T23:55:00') })
  onTestFinished(() => void vi.useRealTimers())
  await control('refuse', 'erpWorkingHours/queryWorkingHours', {
    body: { success: true, code: 200, message: '', result: { vestingDay: '2026-03-05' } },
  })
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  // Ten minutes later it is the 6th, but the hours were entered for the 5th, and that day has to
  // get the tick.
  vi.setSystemTime(new Date('2026-03-06T00:05:00'))
  await button('提交').click()
  await says('流程节点人员配置')
  await expect.element(screen.getByRole('button', { name: /3月05日/ }).getByAltText('已填')).toBeInTheDocument()
})

test('last week: nothing is saved without its tasks or without its flow, and once however often it is tapped', async () => {
  await control('refuse', 'findHistoryWeekTask', { message: '任务查询超时' })
  await openApp(home, 'zhaolei')
  await confirm()
  await says('任务查询超时')
  // While the tasks couldn't be read there is nothing to fill in, so saving stays disabled until
  // 重试 has brought them.
  await expect.element(button('保存')).toBeDisabled()
  await button('重试').click()
  await fillDay()

  await control('refuse', 'initWorkFlow', { message: '流程生成失败' })
  await button('保存').click()
  await says('流程生成失败')
  // The flow is set up before the sheet is saved; when that fails, no edit may go out.
  expect(await received('erpWorkingHours/edit')).toEqual([])

  // Clicks the element directly, because the locator would wait between the taps, and the three
  // have to come in quick succession.
  const save = button('保存').element() as HTMLElement
  for (let tap = 0; tap < 3; tap++) save.click()
  await says('保存成功')
  expect(await received('erpWorkingHours/edit')).toHaveLength(1)
})

test('tasks that the filter hides count and are sent', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  await screen.getByPlaceholder('请输入项目名称').fill('没有这个项目')
  await says('暂无数据')
  // Tapping the day brings the hidden tasks back, which shows that the 8 hours were kept while the
  // filter was on.
  await screen.getByRole('button', { name: /月\d\d日/ }).click()
  await expect.element(hours(0)).toHaveValue('8.0')
  await screen.getByPlaceholder('请输入项目名称').fill('没有这个项目')
  await says('暂无数据')
  await says(/^本日已填工时：8\(小时\)/)
  await button('提交').click()
  await says('流程节点人员配置')
  const [sent] = await bodies('erpWorkingHours/add')
  // All four tasks go out although the filter shows none of them at that moment.
  expect(sent!.workingHoursDetailedList).toHaveLength(4)
})

test('last week: the next day is filled in while the days are read again, and saved once they are here', async () => {
  await openApp(`${lastWeek}?iptStatus=fillLastWeek`, 'zhaolei')
  const day = (index: number) => screen.getByRole('button', { name: /月\d\d日/ }).nth(index)
  await fillDay()
  // Keeps the days from being read again after the first save, so the second day is filled in
  // while they are out of date.
  await control('hold', 'queryDayHistoryWorkingHours')
  await button('保存').click()
  await says('保存成功')

  await day(1).click()
  await expect.element(day(1)).toHaveAttribute('aria-pressed', 'true')
  await fillDay()
  await button('保存').click()
  await button('取消').click()
  await button('保存').click()
  await says('加载中...')
  // The second save waits for the days, so only the first day's edit has arrived so far.
  expect(await received('erpWorkingHours/edit')).toHaveLength(1)
  await control('release')
  await expect.element(day(1).getByAltText('已填')).toBeVisible()
  const saved = await received('erpWorkingHours/edit')
  // Two different ids prove that the second day went into its own sheet and not over the first
  // one.
  expect(new Set(saved.map(call => (call.body as { id: string }).id)).size).toBe(2)
})

test('last week: another day asks before it takes hours that aren’t saved, and only then', async () => {
  await openApp(`${lastWeek}?iptStatus=fillLastWeek`, 'zhaolei')
  const day = (index: number) => screen.getByRole('button', { name: /月\d\d日/ }).nth(index)
  const chosen = (index: number) => expect.element(day(index)).toHaveAttribute('aria-pressed', 'true')
  const question = screen.getByText('切换日期？')
  // The day changes straight away and its first field shows 0, so no question came and no hours
  // were carried over.
  const asksNothing = async (index: number) => {
    await day(index).click()
    await chosen(index)
    await expect.element(hours(0)).toHaveValue('0')
  }
  await expect.element(hours(0)).toBeVisible()
  await asksNothing(1)

  await fillDay()
  // The back button counts as staying, just like 继续填写: the day and its 8.0 hours remain.
  for (const stay of [() => button('继续填写').click(), pressBack]) {
    // Tapped directly twice in a row; closing the question once must be enough.
    for (let tap = 0; tap < 2; tap++) (day(2).element() as HTMLElement).click()
    await expect.element(question).toBeVisible()
    await stay()
    await expect.element(question).not.toBeVisible()
    await chosen(1)
    await expect.element(hours(0)).toHaveValue('8.0')
  }

  // The days are read again while the question stands, and the chosen one comes late.
  await control('hold', 'queryDayHistoryWorkingHours')
  await button('保存').click()
  await says('保存成功')
  // Typed after the save, so there is again something to lose and the next day has to ask.
  await hours(0).fill('7')
  await day(2).click()
  await expect.element(question).toBeVisible()
  await release('queryDayHistoryWorkingHours')
  await control('hold', 'findHistoryWeekTask')
  await button('切换').click()
  await chosen(2)
  // The third day's tasks are still held and nothing was typed for it, so leaving it needs no
  // question.
  await day(0).click()
  await chosen(0)
  await control('release')

  // A save whose answer was lost has saved them all the same.
  await fillDay()
  // Once the days are read again the tick appears, and these hours no longer count as unsaved.
  await control('lose', 'erpWorkingHours/edit')
  await button('保存').click()
  await expect.element(day(0).getByAltText('已填')).toBeVisible()
  await asksNothing(2)
})

test('what is typed takes the place of a zero, also in a box that was left as it was', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  // Returns to the first box after leaving it untouched; the 4 typed next has to replace its zero,
  // leaving 8 − 4 = 4 hours.
  for (const index of [0, 1, 0]) await hours(index).click()
  await userEvent.keyboard('4')
  await says('本日已填工时：4(小时)，剩余可填工时：4(小时)')
})

test('the filter leaves the tasks alone as long as somebody is busy with them', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await expect.element(hours(3)).toBeVisible()
  // Only the timeouts are faked, so the test alone decides when the filter's delay is over.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  onTestFinished(() => void vi.useRealTimers())
  await screen.getByPlaceholder('请输入项目名称').fill('没有这个项目')
  vi.advanceTimersByTime(900)
  await button('增加').nth(3).click()
  // 1800 ms have passed since the filter was typed but only 900 since the last tap on a task, and
  // the tasks must still be there.
  vi.advanceTimersByTime(900)
  await hours(3).click()
  // However long it takes, a task's box that has the focus holds the filter back. The 8 then
  // replaces the 0.1 from the tap.
  vi.advanceTimersByTime(5000)
  await userEvent.keyboard('8')
  await says(/^本日已填工时：8\(小时\)/)
  // A tap outside the box ends the work on the tasks, and after the next 2000 ms the filter takes
  // effect.
  await screen.getByText('本日已填工时').click()
  vi.advanceTimersByTime(2000)
  await says('暂无数据')
})

test('where the address names no kind of user, the sheet does', async () => {
  await openApp(`${today}?iptStatus=add`, 'yaozhiheng')
  // 5 hours are enough for this user, while others are held to 8; the address is the same, so the
  // difference comes from the sheet.
  await hours(0).fill('5')
  await button('提交').click()
  await says('流程节点人员配置')
})

test('a sheet that has come after all is found, also when it wasn’t there yet at the first look', async () => {
  await openApp(`${today}?iptStatus=add`, 'zhoumin')
  await fillDay()
  await control('lose', 'erpWorkingHours/add')
  await button('提交').click()
  await says('网络异常，请稍后重试')
  // The stored sheet isn't found at this look, so the page adds it once more and the server
  // answers that it exists.
  await control('refuse', 'erpWorkingHours/today', { body: { success: true, code: 200, message: '', result: null } })
  await button('提交').click()
  await says('今日工时已存在，请勿重复新增！')
  // This time the look finds the sheet, and the submission goes on to the flow.
  await button('提交').click()
  await startProcess()
  await at(home)
})
