/*
 * Takes bills through approval as several signed-in people, checking both the answers and what
 * people's lists then show. Most tests add a loan, submit it with chosen approvers and let people
 * decide on the task found in their own list. The bills share one title, by which the helpers find
 * them, so the tests depend on the reset before each of them.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest'
import { signIn } from './client'
import { startGateway, type Gateway } from './server'

type Person = Awaited<ReturnType<typeof signIn>>

const act = '/api/erpmng/act'
const loans = '/api/erp/finance/borrow/erpFinanceLoanBill'

let gateway: Gateway
/**
 * Filled by `beforeAll`; the order must match the user names there.
 */
let [zhou, chen, wang, he, xu]: Person[] = []

beforeAll(async () => {
  gateway = await startGateway()
  ;[zhou, chen, wang, he, xu] = await Promise.all(
    ['zhoumin', 'chenjianguo', 'wangfang', 'hezhiyuan', 'xuminghui'].map(name => signIn(gateway.origin, name)),
  )
})
beforeEach(() => gateway.reset())
afterAll(() => gateway.close())

/**
 * Gives undefined when the person's list has no such bill, which the tests use to show that
 * somebody is not asked.
 */
const find = async (person: Person, list: string) =>
  (await person.get(`${act}/task/${list}`, { pageNo: 1, pageSize: 10, bpmBizTitle: '试验借款' })).result.records[0]
const drafts = async () =>
  (
    await zhou.get('/api/erp/deformDraft/erpActDeformDraftRecord/queryClientList', {
      userName: 'zhoumin',
      bizBpmTitle: '*试验借款*',
    })
  ).result.records

/**
 * The choice of approvers must be sent before the start, which reads it. Node 1 offers
 * `wangfang,liujing`; with one name left, that person alone is asked. The start's answer is
 * returned even when it is a refusal, so callers can check both outcomes.
 */
async function submit(id: string, accountant = 'wangfang') {
  const request = { id, flowCode: 'onl_erp_finance_loan_bill' }
  const { result: nodes } = await zhou.get('/api/erp/base/getBpmListByCode', { ...request, beanName: 'x' })
  expect(nodes[1].execUser).toBe('wangfang,liujing')
  nodes[1].execUser = accountant
  await zhou.post('/api/erp/process/erpProcessConfigData/addBatch', { id, dataList: nodes })
  return zhou.post(`${act}/process/extActProcess/startMutilProcess`, request)
}

async function addLoan() {
  const { employee } = (await zhou.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo
  return (
    await zhou.post(`${loans}/add`, { bpmBizTitle: '试验借款', proposer: employee.id, amount: '10.00', checkStatus: 0 })
  ).result as string
}

/**
 * `processModel` 1 stands for consent here; `more` overrides fields, as the return to a node with
 * 3 does below.
 */
const decision = (task: { id: string; processInstanceId: string }, more = {}) => ({
  taskId: task.id,
  procInsId: task.processInstanceId,
  processModel: 1,
  nextnode: '',
  rejectModelNode: '',
  reason: '同意',
  fileList: '[]',
  ...more,
})

/**
 * Sends back the `nextnode` that the gateway has just named, since any other non-empty one is
 * refused.
 */
const agree = async (person: Person) => {
  const task = await find(person, 'list')
  const { transitionList } = (await person.get(`${act}/task/getProcessTaskTransInfo`, { taskId: task.id })).result
  return person.post(`${act}/task/processNewComplete`, decision(task, { nextnode: transitionList[0].nextnode }))
}

describe('a loan on its road', () => {
  it('goes from the draft over every node to the end, and tells the rest', async () => {
    const id = await addLoan()
    expect(await drafts()).toMatchObject([
      { dataId: id, appUrl: '/pages/finance/ErpFinanceLoanBillForm', isAllowDel: 1 },
    ])
    expect(await submit(id)).toMatchObject({ success: true })
    expect(await submit(id), 'a second start').toMatchObject({ success: false })
    expect(await drafts()).toEqual([])
    expect(
      await zhou.put(`${loans}/edit`, { id, amount: '9999' }),
      'the applicant changes a running bill',
    ).toMatchObject({ success: false })

    await agree(chen)
    const task = await find(wang, 'list')
    const node = (await wang.get(`${act}/process/extActProcessNode/getProcessNodeInfo`, { taskId: task.id })).result
    expect(node).toMatchObject({
      dataId: id,
      formUrlMobile: '/pages/synergy/ErpFinanceLoanBillFormBack',
      formDetailUrlMobile: '/pages/synergy/loanBill',
      isSubmit: '0',
    })
    // wang holds the open task and may therefore edit, unlike the applicant above. The status `1`
    // sent along must not last: the finished bill is expected to read `3`.
    expect(await wang.put(`${loans}/edit`, { id, companyDiffInstruction: '代垫', bpmStatus: '1' })).toMatchObject({
      success: true,
    })
    await agree(wang)
    await agree(he)

    expect((await zhou.get(`${loans}/queryById`, { id })).result).toMatchObject({
      bpmStatus: '3',
      checkStatus: 2,
      companyDiffInstruction: '代垫',
    })
    // xu only gets a copy. That node asks for no decision and leaves no entry, so the history
    // below has five: start, three decisions, end.
    expect(await find(xu, 'taskAllCcHistoryList')).toBeDefined()
    expect(await find(chen, 'taskHistoryList')).toMatchObject({ taskName: '部门负责人审批' })
    const { processInstanceId } = await find(zhou, 'myApplyProcessList')
    const history = (await zhou.get(`${act}/task/appProcessHistoryList`, { processInstanceId })).result.records
    expect(history.map((entry: { taskName: string }) => entry.taskName)).toEqual([
      '发起申请',
      '部门负责人审批',
      '团队核算会计审核',
      '总经理审批',
      '结束',
    ])
  })

  it('comes back to the applicant with an opinion and a file, and starts again', async () => {
    const id = await addLoan()
    await submit(id)
    const task = await find(chen, 'list')
    const fileList = JSON.stringify([{ fileName: '意见.pdf', filePath: 'upload/意见.pdf' }])
    await chen.put(`${act}/task/rejectProcess`, decision(task, { reason: '金额有误', fileList }))
    // A returned bill is a draft again, but is not marked as deletable: `isAllowDel` is 0 here
    // against 1 for the fresh one in the test above.
    expect(await drafts()).toMatchObject([{ dataId: id, processFlag: 4, isAllowDel: 0 }])
    const process = () => zhou.get(`${act}/process/activiti/queryExtByBusinessKey`, { businessKey: id })
    const { processInstanceId } = task
    expect((await process()).result).toEqual({ processInstId: processInstanceId })

    expect(await submit(id)).toMatchObject({ success: true })
    // The restart takes up the returned process, so its id stays and the history goes on with the
    // opinion still in it.
    expect((await process()).result, 'the same one again').toEqual({ processInstId: processInstanceId })
    const history = (await chen.get(`${act}/task/appProcessHistoryList`, { processInstanceId })).result.records
    expect(history).toMatchObject([
      {},
      { remarks: '金额有误', bpmFiles: [{ filePath: 'upload/意见.pdf' }] },
      { taskName: '重新提交' },
      { opUserName: '' },
    ])
  })

  it('goes back to an earlier node', async () => {
    await submit(await addLoan())
    await agree(chen)
    const task = await find(wang, 'list')
    const { isRejectNode, rejectNodeTask } = (
      await wang.get(`${act}/task/getProcessTaskTransInfo`, { taskId: task.id })
    ).result
    // wang stands at index 1, so only the node at index 0 is offered to go back to.
    expect([isRejectNode, rejectNodeTask]).toEqual([1, [{ NAME_: '部门负责人审批', TASK_DEF_KEY_: 'node1' }]])
    // Going back closes wang's task and makes a new one for chen.
    await wang.post(`${act}/task/processNewComplete`, decision(task, { processModel: 3, rejectModelNode: 'node1' }))
    expect(await find(wang, 'list')).toBeUndefined()
    expect(await find(chen, 'list')).toBeDefined()
  })

  it('starts no process that is not its own', async () => {
    // A loan sent with the flow code that belongs to withdrawals.
    const request = { id: await addLoan(), flowCode: 'onl_erp_withdraw_money' }
    expect(await zhou.post(`${act}/process/extActProcess/startMutilProcess`, request)).toMatchObject({ success: false })
  })

  it('is decided only by whoever it waits for, and once', async () => {
    await submit(await addLoan())
    const task = await find(chen, 'list')
    // The same task is sent four times; the first two refusals must leave it open, or chen's valid
    // decision would fail too.
    const send = (person: Person, more = {}) => person.post(`${act}/task/processNewComplete`, decision(task, more))
    expect(await send(wang)).toMatchObject({ success: false })
    expect(await send(chen, { nextnode: 'elsewhere' })).toMatchObject({ success: false })
    expect(await send(chen)).toMatchObject({ success: true })
    expect(await send(chen)).toMatchObject({ success: false })
  })

  it('waits for whoever claims it, or for each in turn', async () => {
    const withdrawals = '/api/erp/finance/withdrawMoney/erpWithdrawMoney'
    const cuts = '/api/erp/finance/team/erpFinanceTeamCutBill'
    // No approvers are sent, so the flow's own people are asked. chen's consent brings the bill to
    // the node under test.
    const start = async (path: string, flowCode: string) => {
      const { employee } = (await zhou.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo
      const { result: id } = await zhou.post(`${path}/add`, { bpmBizTitle: '试验借款', proposer: employee.id })
      await zhou.post(`${act}/process/extActProcess/startMutilProcess`, { id, flowCode })
      await agree(chen)
    }

    await start(withdrawals, 'onl_erp_withdraw_money')
    const task = await find(wang, 'list')
    // An empty assignee means that candidates see the task but cannot decide before one of them
    // claims it.
    expect(task).toMatchObject({ taskAssigneeName: '', isIgnore: 1 })
    expect(await agree(wang), 'not claimed').toMatchObject({ success: false })
    expect(await wang.put(`${act}/task/claim`, { taskId: task.id })).toMatchObject({ success: true })
    expect(await agree(wang)).toMatchObject({ success: true })

    await start(cuts, 'onl_erp_finance_team_cut_bill')
    const gao = await signIn(gateway.origin, 'gaowei')
    // gao has nothing to decide until xu has agreed.
    expect(await find(gao, 'list')).toBeUndefined()
    await agree(xu)
    expect(await agree(gao)).toMatchObject({ success: true })
  })
})
