/*
 * Drives the work list page in a browser against a test server and checks what it asks for, what
 * it shows and where it leads. Before each test the server is reset and a stage is set for
 * chenjianguo; tests about another user set it again before open() launches the page. control()
 * arranges how the server answers, release() lets held answers go, and received() gives the
 * requests that came in. An answer has to be arranged before the step that asks for it. The table
 * at the end checks isClaimable without the page.
 */
import { h } from 'vue'
import { control, received, release, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { bus, currentRoute, goBack, pressBack, relaunch, switchTab } from '@/platform'
import type { WorkTab } from '@/frames/tasks'
import { isClaimable, tabNames } from './parts/workLists'

/**
 * In the order of tabNames, as an index found there is used here: 4 is 待提交 there and
 * queryClientList here.
 */
const lists = ['task/list', 'taskHistoryList', 'taskAllCcHistoryList', 'myApplyProcessList', 'queryClientList']
/**
 * Gives undefined as long as no request has come, so it can be polled from the start.
 */
const last = async (path: string) => (await received(path)).at(-1)?.query
const tab = (name: string) => screen.getByRole('tab', { name })
/**
 * Cards inside an element with an inline display: none don't count, which leaves out the rows of
 * lists that aren't looked at.
 */
const cards = () => document.querySelectorAll('.bill-card:not([style*="display: none"] *)').length

/**
 * The 财务管理 tab comes from the process types, so once it is visible the filters can be tapped.
 */
async function open(query = {}) {
  relaunch('/pages/synergy/synergy', query)
  await expect.element(tab('财务管理')).toBeVisible()
}

beforeEach(async () => {
  await fetch(`${origin}/__reset`, { method: 'POST' })
  await stage(() => h('p', '首页'), 'chenjianguo')
})

/**
 * The numbers are strings, since they are compared as they arrived in the query.
 */
const newest = { column: 'createTime', order: 'desc', pageNo: '1', pageSize: '20' }
const plain = { pageNo: '1', pageSize: '20', userName: 'chenjianguo' }
// Each row holds the tab, its query without a search and its query with one. An empty title is
// sent as "" by the first two lists and left out by the others.
test.each<[WorkTab, object, object]>([
  ['待办', { ...newest, bpmBizTitle: '' }, { ...newest, bpmBizTitle: '借款' }],
  ['已办', { ...newest, bpmBizTitle: '' }, { ...newest, bpmBizTitle: '借款' }],
  ['知会', newest, { ...newest, bpmBizTitle: '借款' }],
  ['发起', newest, { ...newest, bpmBizTitle: '借款' }],
  ['待提交', plain, { ...plain, bizBpmTitle: '*借款*' }],
])('the list "%s" asks with its own filters', async (name, all, searched) => {
  const index = tabNames.indexOf(name)
  await open({ tabValue: index })
  await expect.poll(() => last(lists[index]!)).toEqual({ ...all, processType: '' })
  await tab('财务管理').click()
  await expect.poll(() => last(lists[index]!)).toEqual({ ...all, processType: 'finance' })

  const search = screen.getByRole('searchbox')
  await search.fill('借款')
  // Filling in the box hasn't changed the last query yet; the blur that follows brings the text
  // into it.
  expect(await last(lists[index]!)).toEqual({ ...all, processType: 'finance' })
  ;(search.element() as HTMLElement).blur()
  await expect.poll(() => last(lists[index]!)).toEqual({ ...searched, processType: 'finance' })
})

test('opened for one kind of process, the first rows are of that kind; another tab shows all again', async () => {
  await open({ tabValue: 0, dictValue: 'finance' })
  await expect.poll(() => last('task/list')).toMatchObject({ processType: 'finance' })
  // Exactly one request may have come: a list that asked before the process types were known would
  // have sent an unfiltered one first.
  expect((await received('task/list')).map(call => call.query.processType)).toEqual(['finance'])
  await tab('发起').click()
  await expect.poll(() => last('myApplyProcessList')).toMatchObject({ processType: '' })
  await expect.element(tab('全部')).toHaveAttribute('aria-selected', 'true')
})

test('a list keeps its rows and its place while another one is looked at', async () => {
  await control('tasks', 100, 'chenjianguo')
  await open()
  const body = document.querySelector('.page:not([hidden]) .page__body')!
  await expect.poll(cards).toBeGreaterThan(10)
  // The first page is there already, and each scroll to the end adds one, up to four pages of 20
  // rows.
  for (const pages of [2, 3, 4]) {
    body.scrollTo(0, body.scrollHeight)
    // The list's end moves only when the rows are there, not when they are asked for.
    await expect.poll(() => body.querySelectorAll('[data-page]').length).toBe(pages)
  }
  await new Promise(resolve => {
    // The listener is in place before the scroll, and the tab changes only after the event, so the
    // page has had the chance to note the new position.
    body.addEventListener('scroll', resolve, { once: true })
    body.scrollTo(0, 4000)
  })
  await tab('已办').click()
  await tab('待办').click()
  // Checked without polling: the kept rows have to be there at once, not after a new answer.
  expect(cards()).toBeGreaterThan(0)
  await expect.poll(() => body.scrollTop).toBe(4000)
  // The four loaded pages are renewed as one of 4 × 20 = 80 rows, so the list doesn't get shorter
  // above the reader's place.
  await expect.poll(() => last('task/list')).toMatchObject({ pageNo: '1', pageSize: '80' })
  expect(body.scrollTop).toBe(4000)

  switchTab('/stage')
  switchTab('/pages/synergy/synergy')
  await expect.poll(() => body.scrollTop).toBe(4000)
})

test('its own tab tapped again leads to the top and reads the rows again', async () => {
  await open()
  await expect.poll(cards).toBeGreaterThan(3)
  const body = document.querySelector('.page:not([hidden]) .page__body')!
  body.scrollTo(0, 500)
  // Counted before the tap, so that exactly one further request can be told from the earlier ones.
  const before = (await received('task/list')).length
  await screen.getByRole('tab', { name: '协同' }).click()
  await expect.poll(() => body.scrollTop).toBe(0)
  await expect.poll(async () => (await received('task/list')).length).toBe(before + 1)
})

test('says when the rows can’t be read, and reads them again', async () => {
  await control('refuse', 'task/list', { message: '服务器正忙' })
  // The images fail as well, and the message of the list has to show all the same.
  await control('cut', 'queryImages', { times: 9 })
  await open()
  await expect.element(screen.getByText('服务器正忙')).toBeVisible()
  await screen.getByRole('button', { name: '重试' }).click()
  await expect.poll(cards).toBeGreaterThan(3)
})

test('a task that the server knows no more holds up no other, and of two the one tapped last opens', async () => {
  await open()
  await expect.poll(cards).toBeGreaterThan(3)
  const rows = [...document.querySelectorAll<HTMLElement>('.bill-card__body')]
  // A successful answer with a null result is how the server reports a task it doesn't know.
  await control('refuse', 'getProcessNodeInfo', { body: { success: true, code: 200, result: null } })
  rows[0]!.click()
  await expect.element(screen.getByText('请联系管理员配置')).toBeVisible()

  await control('hold', 'getProcessNodeInfo')
  rows[0]!.click()
  // The first tap's request and this held one make two. Waiting for it makes sure that the first
  // row is really being opened when the second is tapped.
  await expect.poll(() => received('getProcessNodeInfo')).toHaveLength(2)
  rows[1]!.click()
  await expect.poll(currentRoute).not.toBe('/pages/synergy/synergy')
  await release('getProcessNodeInfo')
  goBack()
  // One step back has to reach the list; a page opened by the late answer for the first row would
  // lie in between.
  expect(currentRoute()).toBe('/pages/synergy/synergy')
})

test('who has gone on to something else is led to no bill', async () => {
  await open()
  await expect.poll(cards).toBeGreaterThan(3)
  // Entering the search box and changing the tab both count as going on. The opening mark must be
  // gone before the held answer is released, and that answer must then open nothing.
  for (const next of [screen.getByRole('searchbox'), tab('已办')]) {
    await control('hold', 'getProcessNodeInfo')
    document.querySelector<HTMLElement>('.bill-card__body')!.click()
    await expect.poll(() => document.querySelectorAll('.task-opening').length).toBe(1)
    await next.click()
    await expect.poll(() => document.querySelectorAll('.task-opening').length).toBe(0)
    await release('getProcessNodeInfo')
    expect(currentRoute()).toBe('/pages/synergy/synergy')
  }
})

test('the announcements have their place before they are there', async () => {
  await control('hold', 'annountCement/listByUser', { times: 9 })
  await open()
  await expect.poll(cards).toBeGreaterThan(3)
  // The top of the first card is measured while the announcements are held and again once they
  // show; any difference means the list has jumped.
  const top = () => document.querySelector('.bill-card')!.getBoundingClientRect().top
  const before = top()
  await control('release')
  await expect.poll(() => document.querySelectorAll('.announcements .van-swipe-item').length).toBeGreaterThan(0)
  expect(top()).toBe(before)

  const swipe = document.querySelector('.announcements .van-swipe')!
  expect(swipe.clientHeight).toBe(document.querySelector('.announcements')!.clientHeight)
  expect(swipe.querySelector('.van-swipe-item')!.clientHeight).toBe(swipe.clientHeight)
})

test('a claim whose answer was lost shows at its row', async () => {
  await stage(() => h('p', '首页'), 'liujing')
  await open()
  const claims = screen.getByRole('button', { name: '签收' })
  await expect.poll(() => claims.elements().length).toBe(3)
  // The server carries out the claim and only the answer is lost. So the row can't be claimed
  // again, and the buttons go from 3 to 2 after the message is confirmed.
  await control('lose', 'task/claim')
  await claims.first().click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByText(/请确认已查看详情/)).toBeVisible()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => claims.elements().length).toBe(2)
})

test('a draft whose deletion the user no longer waits for goes as soon as it is deleted', async () => {
  await stage(() => h('p', '首页'), 'zhoumin')
  await open({ tabValue: 4 })
  const removes = screen.getByRole('button', { name: '删除' }).first()
  await expect.element(removes).toBeVisible()
  // Read now, because the card it comes from is expected to disappear.
  const title = document.querySelector('.bill-card strong')!.textContent!
  await control('hold', '*/delete')
  await removes.click()
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(screen.getByText('正在提交')).toBeVisible()
  pressBack()
  await screen.getByRole('button', { name: '离开' }).click()
  // The deletion succeeds only after the user has left the waiting dialog, and the row has to go
  // nevertheless.
  await release('/delete')
  await expect.element(screen.getByText(title)).not.toBeInTheDocument()
})

test('a deleted draft is gone before the drafts have been read again, one that the server keeps stays', async () => {
  await stage(() => h('p', '首页'), 'zhoumin')
  await open({ tabValue: 4 })
  const removes = screen.getByRole('button', { name: '删除' }).first()
  await expect.element(removes).toBeVisible()
  const draft = screen.getByText(document.querySelector('.bill-card strong')!.textContent!)
  await control('refuse', '*/delete', { message: '单据已锁定' })
  // While the drafts can't be read again, only forgetDraft can take the row away.
  await control('hold', 'queryClientList', { times: 9 })
  // The first round is refused, so the draft must still be visible when the second begins; that
  // one succeeds.
  for (const outcome of ['单据已锁定', '删除成功']) {
    await expect.element(draft).toBeVisible()
    await removes.click()
    await screen.getByRole('button', { name: '确定' }).click()
    await expect.element(screen.getByText(outcome)).toBeVisible()
  }
  await expect.element(draft).not.toBeInTheDocument()
  await control('release')
})

test('the draft that was searched for can be deleted by the tap that leaves the search box', async () => {
  await stage(() => h('p', '首页'), 'zhoumin')
  await open({ tabValue: 4 })
  await expect.poll(cards).toBeGreaterThan(3)
  const title = document.querySelector('.bill-card strong')!.textContent!.trim()
  // Without its first and last characters the text matches only inside the title, which the
  // asterisks around the search allow.
  await screen.getByRole('searchbox').fill(title.slice(1, -1))
  // This tap also blurs the search box and so starts a search. The button must not vanish under it
  // while the new rows are on their way.
  await screen.getByRole('button', { name: '删除' }).first().click()
  await expect.element(screen.getByText('确定删除吗？')).toBeVisible()
})

test('a decided task is gone at once, and the last one takes the dot with it', async () => {
  const result = { records: [{ id: 'task-1', bpmBizTitle: '最后一个' }], total: 1 }
  await control('refuse', 'task/list', { body: { success: true, code: 200, result } })
  await open()
  await expect.element(screen.getByText('最后一个')).toBeVisible()
  await expect.element(screen.getByLabelText('有待处理')).toBeVisible()
  // Reading the list again fails from here on, so the row and the dot can only go through
  // forget(), which lowers the count from 1 to 0.
  await control('cut', 'task/list', { times: 9 })
  bus.emit('taskDecided', 'task-1')
  await expect.element(screen.getByText('~ 暂无相关数据 ~')).toBeVisible()
  expect(screen.getByLabelText('有待处理').elements()).toHaveLength(0)
})

test('a submitted draft is gone before the drafts have been read again, one that was only saved stays', async () => {
  await stage(() => h('p', '首页'), 'zhoumin')
  await open({ tabValue: 4 })
  const draft = screen.getByText(/环境咨询2023核算组-周敏/)
  // exact is needed because 保存并提交 contains 保存 too.
  const save = () => screen.getByRole('button', { name: '保存', exact: true }).click()
  await draft.click()
  await save()
  await expect.poll(currentRoute).toBe('/pages/synergy/synergy')
  await expect.element(draft).toBeVisible()

  await draft.click()
  await screen.getByRole('button', { name: '保存并提交' }).click()
  await screen.getByRole('button', { name: /^团队核算会计审核/ }).click()
  await screen.getByRole('button', { name: /刘静/ }).last().click()
  await screen.getByRole('button', { name: '确定' }).last().click()
  // Set just before the last confirmation: back on the list, the drafts can't be read again, so
  // the row has to be gone without that.
  await control('cut', 'queryClientList', { times: 9 })
  await screen.getByRole('button', { name: '确定' }).first().click()
  await expect.poll(currentRoute).toBe('/pages/synergy/synergy')
  await expect.element(draft).not.toBeInTheDocument()
})

// 待办 and 已办 go by the assignee, 发起 by prcocessDefinitionName even where an assignee is given, and
// 知会 can't be claimed at all.
test.each<[WorkTab, object, boolean]>([
  ['待办', {}, true],
  ['待办', { taskAssigneeName: '陈建国' }, false],
  ['已办', {}, true],
  ['知会', {}, false],
  ['发起', { prcocessDefinitionName: '借款' }, false],
  ['发起', { taskAssigneeName: '陈建国' }, true],
])('a row of "%s" with %o can be claimed: %s', (name, row, claimable) =>
  expect(isClaimable({ id: '', processInstanceId: '', ...row }, name)).toBe(claimable),
)
