/*
 * Drives the message page with its three tabs of reminders, notices and requests for opinions.
 * Lists come either from the test server or, where exact texts matter, from made-up answers. The
 * tests follow a row from its text to the page it opens, and check the query each request or page
 * receives.
 */
import { openApp } from '#tests/openApp'
import { control, received } from '#tests/stage'
import { origin } from '#tests/world'
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { goBack, stack } from '@/platform/stack/pages'

const reminders = 'getMyAnnouncementSend'
const tab = (name: string) => screen.getByRole('tab', { name })
/**
 * Takes the first match, since a text may fit several rows. The name covers the row's whole text,
 * marks such as 未读 included.
 */
const row = (text: string | RegExp) => screen.getByRole('button', { name: text }).first()
/**
 * Reads the titles in the order of the page; an empty array means that no row is shown.
 */
const shown = () => [...document.querySelectorAll('.message__title')].map(title => title.textContent?.trim())
/**
 * Uses the harness's refuse order with a body that reports success, which makes it a way to serve
 * made-up results for the given number of calls.
 */
const answer = (path: string, result: unknown, times = 1) =>
  control('refuse', path, { times, body: { success: true, code: 200, message: '', result } })
const asked = async (path: string) => (await received(path)).map(({ query }) => query)
const page = (records: object[], more = {}) => ({ records, total: records.length, ...more })

/**
 * Waits until the wanted page is on top of the stack and then returns its query. Without the wait
 * the query could be that of the page being left.
 */
const opened = async (route: string) => {
  await expect.poll(() => stack.at(-1)!.route).toBe(`/pages/message/${route}`)
  return stack.at(-1)!.query
}

beforeEach(() => fetch(`${origin}/__reset`))

test('reminders tell their time, their badge and what was read', async () => {
  const today = dayjs().format('YYYY-MM-DD')
  const records = [
    { id: '1', titile: '今天的', sendTime: `${today} 09:05:00`, readFlag: 0, isTop: 1 },
    { id: '2', titile: '从前的', sendTime: '2020-01-02 09:05:00', readFlag: 1, isTop: 0 },
  ]
  await answer(reminders, page(records, { unread: 7 }))
  await openApp('/pages/message/message', 'zhoumin')
  await expect.element(row(/未读.*置顶.*今天的.*09:05:00/)).toBeVisible()
  // A reminder sent today shows its time alone, while the older one below keeps its date.
  expect(row(/今天的/).element().textContent).not.toContain(today)
  await expect.element(row(/^从前的 2020-01-02 09:05:00$/)).toBeVisible()
  // The badge comes from the answer's unread, 7 here, not from the number of unread rows, which is
  // 1.
  await expect.element(tab('协同提醒')).toHaveTextContent('7')
  expect(await asked(reminders)).toEqual([{ msgCategory: '2', pageNo: '1', pageSize: '10', titile: '' }])
})

test('a reminder arrives whole, and is read when one comes back', async () => {
  // Signs such as %, &, ?, = and # have a meaning in a URL, so a title passed on unencoded would
  // be cut or garbled.
  const title = '发票：100% 新抬头 & 新税号?=#'
  await control('rows', '/api/erpmng/sys/sysAnnouncementSend', 1, {
    titile: title,
    readBy: [],
    isTop: 0,
    sendTime: '2099-01-01 00:00:00',
  })
  await openApp('/pages/message/message', 'zhoumin')
  await row(/未读.*100%/).click()
  await expect.element(screen.getByRole('heading', { name: title })).toBeVisible()
  await expect.poll(() => received('editByAnntIdAndUserId')).toHaveLength(1)
  goBack()
  // The name now begins with the title itself: the 未读 in front is gone.
  await expect.element(row(/^发票：100%/)).toBeVisible()
})

test('the notices show how far the reader and the sending have come', async () => {
  // The common part is unread and unsigned; each record below overrides only what sets it apart.
  const notice = { publishTime: '2026-01-01 10:00:00', isTop: '0', readStatus: 0, signStatus: 0 }
  const records = [
    { ...notice, id: '1', title: '甲', isTop: '1', readStatus: 1, progress: 'sign', signStatus: 1 },
    { ...notice, id: '2', title: '乙', progress: 'sign' },
    { ...notice, id: '3', title: '丙' },
  ]
  await answer('publishNotice/listPage', page(records), 9)
  await answer('publishCollect/listPage', page(records), 9)
  await openApp('/pages/message/message', 'zhoumin')
  await tab('通知公告').click()
  await expect.element(row(/置顶 甲 2026-01-01 10:00:00 已读 已签发/)).toBeVisible()
  await expect.element(row(/乙 .* 未读 未签发/)).toBeVisible()
  await expect.element(row(/丙 .* 未读$/)).toBeVisible()
  // Two of these notices have the step sign, yet this tab offers no button for it.
  expect(screen.getByRole('button', { name: '签发', exact: true }).elements()).toHaveLength(0)
  await row(/丙/).click()
  expect(await opened('noticeMessageDetail')).toEqual({ id: '3', progress: '' })

  goBack()
  await tab('意见征集').click()
  const sign = screen.getByRole('button', { name: '签发', exact: true })
  // 甲 and 乙 have the step sign and get a button, though 甲 is signed already; 丙 has no step and
  // gets none.
  await expect.poll(() => sign.elements()).toHaveLength(2)
  await sign.first().click()
  expect(await opened('opinionMessageDetail')).toEqual({ id: '1', progress: 'sign' })
  goBack()
  await row(/甲/).click()
  // Opening the row instead of the button adds onlyLook, the sole difference between the two ways
  // in.
  expect(await opened('opinionMessageDetail')).toEqual({ id: '1', progress: 'sign', onlyLook: '1' })
})

test('one search serves all lists, and leaving its box for a row keeps the row', async () => {
  await openApp('/pages/message/message', 'zhoumin')
  const box = screen.getByRole('searchbox')
  await box.fill('体检')
  await screen.getByRole('tab', { name: '协同提醒' }).click()
  await expect.poll(shown).toEqual(expect.arrayContaining(['年度体检预约已开放']))
  // Rows from before the search may stay for a moment, so this polls until every title contains
  // the word.
  await expect.poll(() => shown().every(title => title?.includes('体检'))).toBe(true)
  expect((await asked(reminders)).at(-1)).toMatchObject({ titile: '体检' })

  // Puts the focus back into the box, so that the click on the row is also what takes it away. The
  // row must survive that and still open.
  await box.click()
  await row(/年度体检/).click()
  await opened('detail')
  goBack()
  await tab('通知公告').click()
  await expect.element(screen.getByText('~ 暂无相关数据 ~')).toBeVisible()
  // The search typed on another tab reaches this list too, here between asterisks, unlike the
  // reminders' plain text.
  expect((await asked('publishNotice/listPage')).at(-1)).toEqual({
    bpmStatus: '3',
    column: 'createTime',
    permissionType: '1',
    order: 'desc',
    pageNo: '1',
    pageSize: '10',
    title: '*体检*',
  })
})

test('a tab is loaded before another is chosen, and a failed list is asked for again', async () => {
  await openApp('/pages/message/message', 'zhoumin')
  await expect.poll(() => shown().length).toBeGreaterThan(5)
  // Clicks through the DOM without a pause, so the second click lands while the first tab is still
  // loading. It is ignored, and 通知公告 stays selected.
  for (const name of ['通知公告', '意见征集']) (tab(name).element() as HTMLElement).click()
  await expect.poll(() => shown().length).toBeGreaterThan(0)
  await expect.element(tab('通知公告')).toHaveAttribute('aria-selected', 'true')

  await control('refuse', 'publishCollect/listPage', { message: '查询超时' })
  await tab('意见征集').click()
  await expect.element(screen.getByRole('alert')).toHaveTextContent('查询超时')
  // The rows of the tab before may not remain under the failed one.
  expect(shown()).toEqual([])
  await screen.getByRole('button', { name: '重试' }).click()
  await expect.poll(() => shown().length).toBeGreaterThan(0)
})
