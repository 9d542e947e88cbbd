/*
 * Checks the start of a bill's process from the inside out: the plain rules for nodes, the popup
 * that picks approvers, then whole starts through useStart. The later tests steer the server with
 * control, which holds, refuses or loses chosen calls, and count the start requests that arrived.
 * Such trouble is set up just before the step that is to meet it, since an earlier call to the
 * same path could meet it instead.
 */
import { h } from 'vue'
import { signIn } from '#gateway/client'
import { arrives, control, received, release, stage } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { getUserListOrder } from '@/api'
import { currentRoute, openPage, pressBack } from '@/platform'
import { pageFiles } from '@/pages'
import { useStart, type StartedBill } from '.'
import { chosenNodes, objectionTo, tableOf } from './nodes'
import ProcessSelectUserPopup from './ProcessSelectUserPopup.vue'

// "onl_" keeps all that follows; "dev_" also loses its last underscore and what comes after. In
// dev_flow the only underscore is the one behind the prefix, so the end is clamped to the start
// and '' remains. Another prefix gives undefined, which is not the same: chosenNodes writes ''
// into a node but leaves dataTable alone for undefined.
test.each([
  ['onl_erp_report_audit', 'erp_report_audit'],
  ['dev_erp_omc_contract_manager_003', 'erp_omc_contract_manager'],
  ['dev_erp_working_flow_001', 'erp_working_flow'],
  ['dev_flow', ''],
  ['other_flow', undefined],
])('the table of %s', (flowCode, table) => expect(tableOf(flowCode)).toBe(table))

const node = (linUser: string, more = {}) => ({ nodeName: '审批', taskType: 'UserTask', linUser, ...more })
const missing = '请完善执行人'
const tooMany = '每个节点只能选择一个审批人'
// A missing approver is reported before a surplus one, whatever the order of the nodes. Nodes that
// aren't a UserTask, or whose isSelectDisabled is 0, are not checked at all, so an empty choice
// passes there.
test.each([
  ['one approver', [node('a')], undefined],
  ['none', [node('')], missing],
  ['several', [node('a,b')], tooMany],
  ['several, and none elsewhere', [node('a,b'), node('')], missing],
  ['several where that is allowed', [node('a,b', { isMultAssignee: '1' })], undefined],
  ['several who are only told', [node('a,b', { nodeName: '知会财务' })], undefined],
  ['none where nobody can choose', [node('', { isSelectDisabled: '0' })], undefined],
  ['none at a service', [node('', { taskType: 'ServiceTask' })], undefined],
  ['several at a node without a name', [node('a,b', { nodeName: null })], tooMany],
  ['no nodes at all', [], undefined],
])('with %s', (_, nodes, objection) => expect(objectionTo(nodes)).toBe(objection))

test('what the server put into a node goes back with the choice', () => {
  const nodes = [{ ...node('b'), execUser: 'a,b', nodeId: 'n1', dataTable: 'kept' }]
  // The choice 'b' replaces the configured 'a,b' in execUser, while nodeId passes through
  // untouched. 'other_flow' names no table, so 'kept' survives; 'onl_t' overwrites it with 't'.
  const stored = { ...nodes[0], execUser: 'b', dataId: '7' }
  expect(chosenNodes(nodes, '7', 'other_flow')).toEqual([stored])
  expect(chosenNodes(nodes, '7', 'onl_t')).toEqual([{ ...stored, dataTable: 't' }])
})

test('the names of those configured don’t hide a choice that was quicker', async () => {
  // Keeps the names of the configured approvers on their way until the choice has been confirmed.
  await control('hold', 'user/userList')
  const detail = { nodeName: '会计审核', taskType: 'UserTask', execUser: 'wangfang,liujing' }
  await stage(() => h(ProcessSelectUserPopup, { detail }))
  const field = screen.getByRole('button', { name: /会计审核/ })
  await field.click()
  // A browser answers equal questions one after the other, so this one differs.
  const search = screen.getByRole('searchbox')
  await search.fill('刘静')
  ;(search.element() as HTMLElement).blur()
  await screen.getByRole('button', { name: /刘静/ }).click()
  await screen.getByRole('button', { name: '确定' }).click()
  await release('user/userList')
  // Anchored at both ends: the late names would otherwise go unnoticed if they were shown beside
  // the chosen one.
  await expect.element(field).toHaveTextContent(/^刘静$/)
})

test('names on their way are no missing ones, and have their room', async () => {
  await control('hold', 'user/userList')
  const detail = { taskType: 'UserTask', execUser: 'chenjianguo,hezhiyuan,luohaiyan' }
  await stage(() => h('div', { style: 'width: 160px' }, h(ProcessSelectUserPopup, { detail })))
  const field = screen.getByRole('button', { name: /请选择审批人员/ })
  await expect.element(field).not.toHaveTextContent('执行人')
  // Measured while the names are still held, and compared once they are shown: their arrival must
  // not move what lies below.
  const { height } = field.element().getBoundingClientRect()
  await control('release')
  await expect.element(field).toHaveTextContent('陈建国,何志远,罗海燕')
  expect(field.element().getBoundingClientRect().height).toBe(height)
})

test('a name that was typed last does not narrow the next choice', async () => {
  await stage(() => h(ProcessSelectUserPopup, { detail: { taskType: 'UserTask', execUser: 'wangfang,liujing' } }))
  const field = screen.getByRole('button', { name: /请选择审批人员/ })
  await field.click()
  await screen.getByRole('button', { name: /王芳/ }).last().click()
  // Typed after the tap and left standing on confirming. The person chosen no longer matches the
  // search, yet stays chosen.
  await screen.getByRole('searchbox').fill('刘静')
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(field).toHaveTextContent(/^王芳$/)
  await field.click()
  await expect.element(screen.getByRole('button', { name: /刘静/ })).toBeVisible()
  // The reopened popup starts with an empty search, so both configured people can be chosen again.
  await expect.element(screen.getByRole('searchbox')).toHaveValue('')
  await expect.element(screen.getByRole('button', { name: /王芳/ }).last()).toBeVisible()
})

test('the last tap counts, however late the names of the choice before it come', async () => {
  const detail = { nodeName: '会计审核', taskType: 'UserTask', execUser: 'wangfang,liujing' }
  await stage(() => h(ProcessSelectUserPopup, { detail }))
  const field = screen.getByRole('button', { name: /会计审核/ })
  const person = (name: RegExp) => screen.getByRole('button', { name }).last()
  await expect.element(field).toHaveTextContent('王芳,刘静')
  await field.click()
  await person(/王芳/).click()
  await control('hold', 'user/userList')
  // The first choice is confirmed while its names are held, so the second tap below happens before
  // they come.
  await arrives('user/userList', () => screen.getByRole('button', { name: '确定' }).click())
  await field.click()
  await person(/刘静/).click()
  await control('release')
  // Asked later, answered later.
  await getUserListOrder({ username: 'liujing' })
  // By now the held names have been answered too; they must not have put the first choice back
  // over the tap.
  await expect.element(person(/刘静/)).toHaveAttribute('aria-pressed', 'true')
  await screen.getByRole('button', { name: '确定' }).click()
  await expect.element(field).toHaveTextContent(/^刘静$/)
})

describe('starting', () => {
  const loans = '/api/erp/finance/borrow/erpFinanceLoanBill'
  let bill: StartedBill
  let started: Promise<boolean>
  // Replaced before each test: every useStart keeps its own map of unanswered starts, and one left
  // over would change how the next start is judged.
  let { startProcess, hasStarted } = useStart()
  let before: number
  const button = (name: string) => screen.getByRole('button', { name, exact: true })
  const calls = async (path: string) => (await received(path)).length

  beforeEach(async () => {
    // A bill that the server really has, because its process is looked up and started there by id.
    const { result } = await (await signIn(origin, 'zhoumin')).post(`${loans}/add`, { amount: 100 })
    pageFiles['./pages/finance/ErpFinanceLoanBillForm.ts'] = async () => ({ default: () => h('p', '表单') })
    await stage(() => h('p', '列表'))
    // Opened on top of the stage, so that leaving the form has a page to go back to: the tests
    // that close it expect '/stage'.
    openPage('/pages/finance/ErpFinanceLoanBillForm')
    bill = {
      id: result,
      flowCode: 'onl_erp_finance_loan_bill',
      formUrl: '/f',
      formUrlMobile: '/pages/synergy/loanBill',
      beanName: 'loans',
    }
    ;({ startProcess, hasStarted } = useStart())
    before = await calls('startMutilProcess')
  })
  // The requests of earlier tests and of the set-up are still among those received, so only the
  // difference to before counts.
  const starts = async () => (await calls('startMutilProcess')) - before

  async function chooseAccountant() {
    await screen.getByRole('button', { name: '团队核算会计审核：请选择审批人员' }).click()
    await screen.getByRole('button', { name: /刘静/ }).last().click()
    // Two 确定 buttons are there by now: the first one submits the approvers, the last one belongs
    // to the popup that picks a person.
    await button('确定').last().click()
    await expect
      .element(screen.getByRole('button', { name: '团队核算会计审核：请选择审批人员' }))
      .toHaveTextContent('刘静')
  }

  test('asks for approvers first, stores them, and starts once however often it is tapped', async () => {
    started = startProcess(bill)
    await button('确定').click()
    // The accountant's node begins with several configured people, which is one too many until
    // somebody is chosen.
    await expect.element(screen.getByText(tooMany)).toBeVisible()
    await chooseAccountant()
    // Clicks on the element itself follow each other without waiting, so the second and third tap
    // come before the first has had any effect on the page.
    for (let tap = 0; tap < 3; tap++) (button('确定').first().element() as HTMLElement).click()
    expect(await started).toBe(true)
    expect(await starts()).toBe(1)
    const { body } = (await received('addBatch')).at(-1)!
    // Only the second node is looked at, but the length counts: toMatchObject wants exactly four
    // nodes. The table is the process code without "onl_".
    expect(body).toMatchObject({
      id: bill.id,
      dataList: [
        {},
        { execUser: 'liujing', linUser: 'liujing', dataId: bill.id, dataTable: 'erp_finance_loan_bill' },
        {},
        {},
      ],
    })
  })

  /** The bill comes back to its applicant. */
  async function returned() {
    const applicant = await signIn(origin, 'zhoumin')
    await applicant.post('/api/erpmng/act/process/extActProcess/startMutilProcess', bill)
    await control('bring', bill.id, 'returned')
    // Counted anew, because the start two lines above was only needed to give the bill a past.
    before = await calls('startMutilProcess')
  }

  // Before sending again, the progress is compared with that before the first start. After "lose"
  // it has moved on, say from "p 3" to "p 5", or from '' to "p 1" for a new bill, so one request
  // was enough. After "cut" it is unchanged and a second one goes out.
  test.each([
    ['lose', 'new', 1],
    ['cut', 'new', 2],
    ['lose', 'returned', 1],
    ['cut', 'returned', 2],
  ])('after "%s" the start of a %s bill is looked up, and sent %d time(s)', async (trouble, kind, times) => {
    if (kind === 'returned') await returned()
    started = startProcess(bill)
    await chooseAccountant()
    await control(trouble, 'startMutilProcess')
    await button('确定').first().click()
    await button('重新提交').click()
    expect(await started).toBe(true)
    expect(await starts()).toBe(times)
  })

  test('a second start without an answer is told from the first one’s past, not from its outcome', async () => {
    await returned()
    started = startProcess(bill)
    await chooseAccountant()
    await control('cut', 'startMutilProcess')
    await button('确定').first().click()
    await control('lose', 'startMutilProcess')
    await button('重新提交').click()
    // The retry must have arrived before the next tap, which is meant for the question that
    // follows it.
    await expect.poll(starts).toBe(2)
    await button('重新提交').click()
    expect(await started).toBe(true)
    // The third round sends nothing: measured against the progress kept from before the first
    // start, the process has moved on.
    expect(await starts()).toBe(2)
  })

  test.each([
    ['cut', {}],
    ['refuse', {}],
    ['refuse', { code: 510 }],
  ] as const)(
    'a returned bill’s old process that couldn’t be read at first ("%s" %o) passes for none',
    async (...how) => {
      await returned()
      // The lookup before the first start fails, so the bill's earlier progress is remembered as
      // undefined. What is found later then counts as a start only if no step has been decided on.
      // The old process has such steps, so the bill is sent again.
      await control(how[0], 'queryExtByBusinessKey', how[1])
      started = startProcess(bill)
      await chooseAccountant()
      await control('cut', 'startMutilProcess')
      await button('确定').first().click()
      await button('重新提交').click()
      expect(await started).toBe(true)
      expect(await starts()).toBe(2)
    },
  )

  test.each(['cut', 'refuse'])('a stored draft that couldn’t be looked up first ("%s") starts once', async trouble => {
    // Here too the earlier progress stays unknown. The process found on the retry has no decided
    // step, so it can only come from the lost start, and nothing is sent twice.
    await control(trouble, 'queryExtByBusinessKey')
    started = startProcess(bill)
    await chooseAccountant()
    await control('lose', 'startMutilProcess')
    await button('确定').first().click()
    await button('重新提交').click()
    expect(await started).toBe(true)
    expect(await starts()).toBe(1)
  })

  test.each([500, 510])('"no process", said by a refusal with the code %d, lets it be started', async code => {
    started = startProcess({ ...bill, isNew: true })
    await chooseAccountant()
    await control('cut', 'startMutilProcess')
    // With isNew nothing is looked up before the first start, so this refusal meets the lookup of
    // the retry. A refusal counts as no process found, where a lookup without an answer would
    // bring up the question again.
    await control('refuse', 'queryExtByBusinessKey', { code })
    await button('确定').first().click()
    await button('重新提交').click()
    expect(await started).toBe(true)
  })

  test('on its next page a bill that has come back meanwhile has not been started', async () => {
    started = startProcess({ ...bill, isNew: true })
    await chooseAccountant()
    await control('lose', 'startMutilProcess')
    await button('确定').first().click()
    await button('稍后提交').click()
    expect(await started).toBe(false)
    expect(await hasStarted(bill.id)).toBe(true)
    await control('bring', bill.id, 'returned')
    // A new useStart knows of no unanswered start and says false without asking the server; the
    // old one would compare with an empty past.
    expect(await useStart().hasStarted(bill.id)).toBe(false)
  })

  test('nothing starts when the approvers aren’t stored', async () => {
    started = startProcess(bill)
    await chooseAccountant()
    // The approvers are stored before the start is sent, so a refusal here ends it. As the server
    // did answer, there is no question about submitting again.
    await control('refuse', 'addBatch', { message: '审批人已离职' })
    await button('确定').first().click()
    await expect.element(screen.getByText('审批人已离职')).toBeVisible()
    expect(await started).toBe(false)
    expect(await starts()).toBe(0)
  })

  test('nothing starts when the nodes can’t be read: the bill waits among the drafts', async () => {
    await control('cut', 'getBpmListByCode')
    started = startProcess(bill)
    // The answer comes only after a pause of 1.5 seconds and the move to the other page, so the
    // route can be checked right away.
    expect(await started).toBe(false)
    expect(currentRoute()).toBe('/pages/synergy/synergy')
    expect(await starts()).toBe(0)
  })

  test('closing asks, and leaves the form', async () => {
    started = startProcess(bill)
    await button('关闭').click()
    await button('取消').click()
    expect(currentRoute()).toBe('/pages/finance/ErpFinanceLoanBillForm')
    await button('关闭').click()
    // The form's own 确定 may be there as well; the last one in the dialog answers the question.
    await screen.getByRole('dialog').getByRole('button', { name: '确定' }).last().click()
    expect(await started).toBe(false)
    expect(currentRoute()).toBe('/stage')
  })

  test('"关闭" right behind "确定" asks, and nothing starts', async () => {
    started = startProcess(bill)
    await chooseAccountant()
    // Both taps fall into the same turn, so the second comes before a start could have gone out.
    for (const name of ['确定', '关闭']) (button(name).first().element() as HTMLElement).click()
    await screen.getByText('确定取消提交流程').click()
    // Leaves a start that was merely delayed the time to go out while the question is open; it
    // would show in the count below.
    await new Promise(resolve => setTimeout(resolve, 600))
    await screen.getByRole('dialog').getByRole('button', { name: '确定' }).last().click()
    expect(await started).toBe(false)
    expect(await starts()).toBe(0)
  })

  test('where only the start is offered, the back button still leads out', async () => {
    started = startProcess({ ...bill, showClose: false })
    await expect.element(button('确定')).toBeEnabled()
    expect(button('关闭').query()).toBeNull()
    // The back button asks the same way as 关闭 does, so the bill can still be left without a start.
    pressBack()
    await button('确定').last().click()
    expect(await started).toBe(false)
    expect(currentRoute()).toBe('/stage')
  })
})
