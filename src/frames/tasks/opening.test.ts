/*
 * Follows a task from its row in a work list to the page of its bill and on to the decision, with
 * server answers that the tests set. Stub pages take the paths of real ones and call useTask, so
 * what openBill and openTask send is read by the code that receives it in the app. They leave the
 * result in `task`, which beforeEach empties and the tests poll, since a page is set up some time
 * after it is asked for. The last two tests lay a bill over its node's form to see where both lead
 * once the task is decided.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { control, received, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute, goBack, openPage } from '@/platform'
import { pageFiles } from '@/pages'
import {
  openBill,
  openDraft,
  openTask,
  pathParameters,
  useTask,
  type OpenedTask,
  type TaskListItem,
  type WorkTab,
} from '.'

/**
 * `id` and `taskId` differ so that a query shows which of them was sent. The title holds signs
 * that would cut or spoil a query if they were not encoded.
 */
const row: TaskListItem = {
  id: 'task-1',
  taskId: 'task-2',
  processInstanceId: 'process-1',
  bpmBizTitle: '【借款】100% & 2#楼 "A=B?" 【急】',
}
let task: OpenedTask | undefined

/** A bill's page that only receives. */
const receiver = {
  setup() {
    task = useTask()
    return () => h('p', '单据')
  },
}

// The stubs must be in place before a test opens their paths, because the loader is looked up by
// path then.
beforeEach(async () => {
  task = undefined
  for (const path of ['./pages/synergy/loanBill.ts', './pages/finance/ErpFinanceLoanBillForm.ts'])
    pageFiles[path] = async () => ({ default: receiver })
  await stage(() => h('p', '列表'))
})

test('hands the task, its node and the tab over as they are, whatever signs they hold', async () => {
  const node = { dataId: '7', isSubmit: '0', formUrl: '/a?b=%E4%BD%A0&c=100%' }
  // "50%25" must arrive unchanged: toParameter doubles the escaping of each percent sign, and the
  // two decodings on the way take off exactly that. One escaping less and the page would read
  // "50%".
  openBill('/pages/synergy/loanBill?node=abc', row, { node, tab: '已办', params: { node: '50%25' } })
  await expect.poll(() => task).toBeTruthy()
  expect(await task!.ready).toEqual(node)
  expect(task).toMatchObject({ row, params: { node: '50%25' }, tab: '已办', canDecide: false })
  // Only the brackets 【 and 】 are dropped from the title; every other sign stays.
  expect(document.querySelector('[data-route="/pages/synergy/loanBill"] h1')!.textContent).toBe(
    '借款100% & 2#楼 "A=B?" 急',
  )
})

// A path without "?" is split as a whole and yields nothing, as it has no "=". In the third, the
// empty pair and the bare `flag` are dropped, and "y=1=2" splits into three pieces of which the
// first two count, so `y` is "1". Values stay encoded.
test.each([
  ['/pages/a?node=abc', { node: 'abc' }],
  ['/pages/a', {}],
  ['/pages/a?x=%E4%BD%A0&&flag&y=1=2', { x: '%E4%BD%A0', y: '1' }],
])('the parameters of %s', (path, parameters) => expect(pathParameters(path)).toEqual(parameters))

const toDo = 'getProcessNodeInfo'
const past = 'getHisProcessNodeInfo'
// A to-do row is asked for by its `id`, the others by process. For "发起" `taskId` is undefined and
// so never reaches the query. With "sign" the page is told "知会" instead of the tab it came from,
// so it can't decide there.
test.each<[WorkTab, 'sign' | undefined, string, object, string, WorkTab]>([
  ['待办', undefined, toDo, { taskId: 'task-1' }, '/pages/synergy/loanBill', '待办'],
  ['待办', 'sign', toDo, { taskId: 'task-1' }, '/pages/finance/ErpFinanceLoanBillForm', '知会'],
  ['已办', undefined, past, { procInstId: 'process-1', taskId: 'task-2' }, '/pages/synergy/loanBill', '已办'],
  ['知会', undefined, past, { procInstId: 'process-1', taskId: 'task-2' }, '/pages/synergy/loanBill', '知会'],
  ['发起', undefined, past, { procInstId: 'process-1' }, '/pages/synergy/loanBill', '发起'],
])('opens a row of "%s" (%s) by %s', async (tab, mode, path, query, page, told) => {
  const result = {
    dataId: '7',
    formUrlMobile: '/pages/synergy/loanBill?node=abc',
    formDetailUrlMobile: '/pages/finance/ErpFinanceLoanBillForm',
  }
  await control('refuse', path, { body: { success: true, code: 200, message: '', result } })
  await openTask(row, tab, mode)
  expect(currentRoute()).toBe(page)
  expect((await received(path)).at(-1)!.query).toEqual(query)
  // The tab comes over the page's channel after the route has changed, so it is waited for.
  await expect.poll(() => task?.tab).toBe(told)
  expect(task!.params).toEqual(mode ? {} : { node: 'abc' })
})

// Two ways to fail: the refused call throws and its message is shown, while a node with an unknown
// path is read well and only openPage turns it down.
test('stays and says why when the node can’t be read or names no page of this app', async () => {
  await control('refuse', toDo, { message: '该任务已被处理' })
  await openTask(row, '待办')
  await expect.element(screen.getByText('该任务已被处理')).toBeVisible()
  await control('refuse', toDo, {
    body: { success: true, code: 200, result: { dataId: '7', formUrlMobile: '/pages/none' } },
  })
  await openTask(row, '待办')
  await expect.element(screen.getByText('请联系管理员配置')).toBeVisible()
  expect(currentRoute()).toBe('/stage')
})

const calibration = '/pages/purchase/ErpPurchaseCalibrationForm'
const voided = '作废-某单据-ZF001'
// "作废-某单据-ZF001" counts as voided because its first piece is "作废" and its third starts with "ZF";
// "作废-ZF001" has no third piece and opens. The first case has a voided title too, but its path is
// not among those that can't be opened for it.
test.each([
  ['a draft', '/pages/finance/ErpFinanceLoanBillForm', voided, '/pages/finance/ErpFinanceLoanBillForm'],
  [
    'one whose path has a query',
    '/pages/finance/ErpFinanceLoanBillForm?kind=1',
    '',
    '/pages/finance/ErpFinanceLoanBillForm',
  ],
  ['a voided calibration', calibration, voided, '/stage'],
  ['a calibration', calibration, '作废-ZF001', calibration],
  ['a calibration opinion', '/pages/purchase/ErpPurchaseCalibrationOpinionForm', '', '/stage'],
  ['one without a page', undefined, '', '/stage'],
])('reopens %s', (_, appUrl, bizBpmTitle, route) => {
  openDraft({ dataId: '7', appUrl, bizBpmTitle, delApi: '' })
  expect(currentRoute()).toBe(route)
})

test('reads the transitions again when they are needed and had failed', async () => {
  const calls = async () => (await received('getProcessTaskTransInfo')).length
  const before = await calls()
  await control('refuse', 'getProcessTaskTransInfo', { message: '服务器正忙' })
  openBill('/pages/synergy/loanBill', row, { node: { dataId: '7' }, tab: '待办' })
  // The refused read must have reached the server before the next answer is set, or it would take
  // that one.
  await expect.poll(calls).toBe(before + 1)

  const result = { transitionList: [{ nextnode: 'a' }, { nextnode: 'b' }] }
  await control('refuse', 'getProcessTaskTransInfo', { body: { success: true, code: 200, result } })
  // approve waits for the read begun on opening, finds no transitions and reads once more.
  await task!.approve()
  expect(currentRoute()).toBe('/pages/synergy/approval')
  expect(task!.transitions).toEqual(result)
})

const nodePage = '/pages/synergy/ErpFinanceLoanBillFormBack'
const nodeForm = { setup: () => (useTask({ edits: true }), () => h('p', '节点表单')) }
const opened = { node: { dataId: '7' }, tab: '待办' } as const

test('agreeing above the form of a node leads to the collaboration tab, not back to that form', async () => {
  pageFiles[`.${nodePage}.ts`] = async () => ({ default: nodeForm })
  const body = { success: true, code: 200, message: '审批成功', result: {} }
  // Both pages read the transitions, the node's form because it edits and the bill because it is
  // on the to-do tab, so the answer is needed twice.
  await control('refuse', 'getProcessTaskTransInfo', { body, times: 2 })
  await control('refuse', 'processNewComplete', { body })

  openBill(nodePage, row, opened)
  await expect.element(screen.getByText('节点表单')).toBeVisible()
  openBill('/pages/synergy/loanBill', row, opened)
  await expect.poll(() => task).toBeTruthy()
  await task!.ready
  // Not awaited yet: agree settles only after the question it asks has been answered.
  const agreed = task!.agree()
  await screen.getByRole('button', { name: '是', exact: true }).click()
  await agreed
  // The bill goes back to its opener, but that form has heard of the decision too and leaves for
  // the tab once it is in sight.
  expect(currentRoute()).toBe('/pages/synergy/synergy')
})

// An empty `landsAt` means that the user stays on the page just opened until going back from it.
test.each([
  ['gone back to the form of its node', () => goBack(), '/pages/synergy/synergy'],
  ['opened another page', () => void openPage('/pages/finance/ErpFinanceLoanBillForm'), ''],
])('who has %s while a task is decided finds none of its pages open', async (_, go, landsAt) => {
  const applicant = await signIn(origin, 'zhoumin')
  const { result: id } = await applicant.post('/api/erp/finance/borrow/erpFinanceLoanBill/add', { amount: 100 })
  const process = { id, flowCode: 'onl_erp_finance_loan_bill' }
  await applicant.post('/api/erpmng/act/process/extActProcess/startMutilProcess', process)
  const head = await signIn(origin, 'chenjianguo')
  const { records } = (await head.get('/api/erpmng/act/task/list')).result
  await stage(() => h('p', '列表'), 'chenjianguo')
  pageFiles[`.${nodePage}.ts`] = async () => ({ default: nodeForm })

  openBill(nodePage, records[0], opened)
  await expect.element(screen.getByText('节点表单')).toBeVisible()
  openBill('/pages/synergy/loanBill', records[0], opened)
  await expect.poll(() => task).toBeTruthy()
  await task!.ready
  // Holding the answer keeps the decision under way while the user leaves.
  await control('hold', 'processNewComplete')
  void task!.agree()
  await screen.getByRole('button', { name: '是', exact: true }).click()
  go()
  const there = currentRoute()
  await control('release')
  await expect.poll(currentRoute).toBe(landsAt || there)
  if (!landsAt) {
    await expect.element(screen.getByText('审批成功')).toBeVisible()
    // Going back brings the bill into sight, and only now may it and the form below it leave.
    goBack()
  }
  await expect.poll(currentRoute).toBe('/pages/synergy/synergy')
})
