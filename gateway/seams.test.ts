/*
 * Follows bills from their entry through approval and checks what other tables, lists and reports
 * then show. All tests share one gateway and one signed-in user, but each starts from reset data
 * with a project of its own. `started` enters a bill and sets it going, `approved` also takes it
 * to the end, and `read` and `listed` fetch the outcome over HTTP.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import type { Fields, Row } from './area'
import { signIn } from './client'
import { startGateway, type Gateway } from './server'

const omc = '/api/erp/omc'
const finance = '/api/erp/finance'
const reports = '/api/erp/project/report'
const claims = `${finance}/reimbursement/erpFinanceReimbursementBill`
const slips = `${finance}/payment/erpFinancePaymentSlip`
const loans = `${finance}/borrow/erpFinanceLoanBill`
const distributions = `${omc}/task/erpOmcTaskDistribution`

let gateway: Gateway
let zhou: Awaited<ReturnType<typeof signIn>>
let project: Row

beforeAll(async () => {
  gateway = await startGateway()
  zhou = await signIn(gateway.origin, 'zhoumin')
})
// The project is added after the reset and takes its team's id from the fresh data, so that it
// belongs to what the test runs on.
beforeEach(() => {
  gateway.reset()
  const [team] = gateway.db.table('erpOmcTeamManager').find({ aliasName: '环境咨询经营团队' })
  project = gateway.db.table('erpOmcProject').add({ projectName: '淠河调查', status: '2', teamName: team.id })
})
afterAll(() => gateway.close())

/**
 * Unwraps the envelope. A refused call has a null result, on which `listed` throws rather than
 * passing for an empty list.
 */
const read = async (path: string, query?: Fields) => (await zhou.get(path, query)).result
const listed = async (path: string, query?: Fields): Promise<Row[]> => (await read(path, query)).records
const empIdOf = (username: string) => gateway.db.record(username)!.empId

/**
 * The bill goes in over HTTP, but its process is started directly in the unnamed world, the one
 * `zhou` is signed in to. A kind may have one flow or several; `flat` evens that out and the first
 * is taken.
 */
async function started(table: string, bill: Fields): Promise<string> {
  const { result: id } = await zhou.post(`${table}/add`, bill)
  const { workflow, db } = gateway.world('')
  workflow.start({ id, flowCode: [workflow.roads.kindsOf(db.record(id)!)[0].flow].flat()[0] }, 'zhoumin')
  return id
}

async function approved(table: string, bill: Fields) {
  const id = await started(table, bill)
  gateway.control.bring(id, 'done')
  return id
}

it('invoices and collects on the plan of a new contract, and keeps both through its change', async () => {
  const contracts = `${omc}/contractmanager/erpOmcContractManager`
  const contract = { htlx: 1, htbh: 'HT-1', xmmc: project.id, bchte: '1000' }
  await approved(contracts, { ...contract, planList: [{ kxmc: '进度款1', je: '1000' }] })
  // Later bills refer to the contract's record in the Final list, so its id is read there instead
  // of taken from `approved`.
  const [{ id: contractId }] = await listed(`${contracts}Final/list`, { xmmc: project.id })
  // A function, because the plan is read twice: once for the item's id and again after the change.
  const payments = () => read('/api/erp/progress/erpProgressPaymentNode/queryListByContractId', { contractId })
  const [{ id: item }] = await payments()

  await approved(`${finance}/invoice/erpFinanceInvoiceApplicationBill`, {
    invoiceTotalAmount: '600',
    invoiceExpensesDetails: [{ projectContract: contractId, contractFund: item, invoiceAmount: '600' }],
  })
  const collections = `${finance}/collectMoney/erpFinanceCollectMoneyApplicationBill`
  const collection = await approved(collections, {
    itemList: [{ contractNo: contractId, contractMoneyItemId: item, amount: '500', deductMoney: '0' }],
  })
  // The change sends its plan item without an id, under the same name `进度款1` and with 900 in place
  // of 1000. The item must still keep its id, or the invoice and the collection would lose what
  // they point to.
  await approved(contracts, { ...contract, lx: '2', caId: contractId, planList: [{ kxmc: '进度款1', je: '900' }] })

  expect(await payments()).toMatchObject([
    { id: item, paymentMoney: 900, invoicePaidAmount: 600, realCollectionPaymentMoney: 500 },
  ])
  // The rate is 500 collected of the contract's 1000, so 50. The change leaves `bchte` at 1000;
  // measured against the plan's 900 it would be about 55.6.
  expect(await listed(`${reports}/erpProjectContractReport/list`, { projectId: project.id })).toMatchObject([
    { contractType: '1', invoiceCountAmount: 600, realCollectionPaymentMoney: 500, collectPaymentRate: 50 },
  ])
  expect(await listed(`${collections}/allList`, { contractId })).toMatchObject([{ id: collection }])
})

it('asks the leader whom an earlier node names, and gives the members the task for their hours', async () => {
  const task = gateway.db.table('erpOmcProjectTask').add({ projectId: project.id, distributionType: 'waiting' })
  const distributionDtList = [{ projectMember: empIdOf('wangfang') }]
  const id = await started(distributions, { taskType: '3', taskId: task.id, distributionDtList })
  // Has to be set before the bill reaches `xmfzr`, whose assignee is taken from it. The field
  // holds an employee id, while the task names the username.
  gateway.db.record(id)!.projectLeading = empIdOf('wangfang')
  gateway.control.bring(id, 'xmfzr')
  const { workflow } = gateway.world('')
  expect(workflow.waiting(workflow.running(id)!)!.assignee).toBe('wangfang')

  gateway.control.bring(id, 'done')
  const wang = await signIn(gateway.origin, 'wangfang')
  const { result } = await wang.get('/api/erp/hours/workdetail/erpWorkingHoursDetailed/findThisWeekTask')
  expect(result.records).toMatchObject([{ projectTaskId: task.id }])
})

it('offers a business team’s project to its accounting teams alone', async () => {
  const offered = async (aliasName: string) => {
    const [{ id: teamName2 }] = gateway.db.table('erpOmcTeamManager').find({ aliasName })
    // Stars at both ends mean "contains", as in the table's own filters. The name keeps sample
    // projects out of the count.
    return listed(`${omc}/project/erpOmcProject/queryOmcProjectList`, { teamName2, projectName: '*淠河*' })
  }
  expect(await offered('环境咨询核算一组')).toHaveLength(1)
  expect(await offered('工程设计核算一组')).toEqual([])
})

it('settles a loan by a trip, which is a cost of its project', async () => {
  const loanBillId = await approved(loans, { amount: '2000', settleAccounts: '0' })
  await approved(`${finance}/travel/erpFinanceTravelReimbursementBill`, {
    settleType: '2',
    loanBillId,
    travelDetail: [{ projectId: project.id, amount: '2120.50' }],
  })
  // The trip costs 2120.50 but settles no more than the 2000 that was lent, whereas the project
  // below bears the full 2120.50.
  expect(await read(`${loans}/queryById`, { id: loanBillId })).toMatchObject({
    travelReimbursementAmount: 2000,
    settleAccounts: '1',
  })
  expect(await read(`${reports}/erpProjectReport/queryById`, { id: project.id })).toMatchObject({ costAmonut: 2120.5 })
})

it('offers a new claim to payment slips until it is paid', async () => {
  const relReimbursementBillId = await approved(claims, { billNo: 'FYBX-1', accumulateAmount: '500', isPay: '0' })
  // Asked before and after the slip with the same filters, so only the payment can make the
  // difference.
  const open = () => listed(`${claims}/allList`, { billNo: 'FYBX-1', checkStatus: 2, isBalanced: 0 })
  expect(await open()).toHaveLength(1)

  // Pays the whole 500 and leaves 0.00 unpaid, which takes the claim off the list of open ones.
  const slip = await approved(slips, {
    itemList: [{ relReimbursementBillId, currentPaidAmount: '500', unpaidAmount: '0.00' }],
  })
  expect(await open()).toEqual([])
  expect(await listed(`${slips}/allList`, { relReimbursementBillId })).toMatchObject([{ id: slip }])
})

it('lists a claim with its amount among its project’s costs', async () => {
  await approved(claims, { projectId: project.id, accumulateAmount: '5300' })
  const costs = `${reports}/erpProjectFinanceReimbursementReport/list`
  // The amount was sent as the text '5300' and is reported as a number.
  expect(await listed(costs, { projectId: project.id, billType: 1 })).toMatchObject([{ reimbursementAmount: 5300 }])
})
