/*
 * Runs the table routes of one started gateway through a signed-in client and compares the answers
 * with the rows in `gateway.db`. Gateway and sign-in are made once, while the data is reset before
 * each test, so a test can count on the sample rows and on none of another test's additions. The
 * tests go from a bill with child rows to filtering, paging, wrong paths and dictionaries.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { signIn } from './client'
import { startGateway, type Gateway } from './server'

const slips = '/api/erp/finance/repayment/erpFinanceRepaymentSlip'
const anything = '/api/erp/tests/erpThing'

let gateway: Gateway
let zhou: Awaited<ReturnType<typeof signIn>>

beforeAll(async () => {
  gateway = await startGateway()
  zhou = await signIn(gateway.origin, 'zhoumin')
})
beforeEach(() => gateway.reset())
afterAll(() => gateway.close())

it('keeps a bill with its child rows: added, read, edited, deleted', async () => {
  const loan = gateway.db.table('erpFinanceLoanBill').rows[0]
  const { result: id } = await zhou.post(`${slips}/add`, {
    teamId: loan.teamId,
    slipDetailList: [
      { id: 123456, loanBillId: loan.id, currentReturnAmount: '9.00' },
      { id: 123457, currentReturnAmount: '1.00' },
    ],
  })
  const rows = async () => (await zhou.get(`${slips}Detail/allList`, { billId: id })).result.records

  // A bill is read without its child rows: the field is null and the rows must be asked for apart.
  expect((await zhou.get(`${slips}/queryById`, { id })).result).toMatchObject({
    id,
    slipDetailList: null,
    teamId_dictText: gateway.db.titleOf(loan.teamId),
  })
  const [first, second] = await rows()
  expect([first, second]).toMatchObject([
    { currentReturnAmount: '9.00', loanBillId_dictText: loan.billNo },
    { currentReturnAmount: '1.00' },
  ])

  await zhou.put(`${slips}/edit`, { id, remark: '改' })
  expect(await rows(), 'a body without the list leaves the rows').toHaveLength(2)
  // A list that is sent replaces the stored one: the row of 9.00 is left out and goes, the one of
  // 1.00 keeps its id and becomes 2.00.
  await zhou.put(`${slips}/edit`, { id, slipDetailList: [{ ...second, currentReturnAmount: '2.00' }] })
  expect(await rows()).toMatchObject([{ id: second.id, currentReturnAmount: '2.00' }])
  expect((await zhou.get(`${slips}/queryById`, { id })).result.remark).toBe('改')

  await zhou.delete(`${slips}/delete`, { id })
  expect(await rows()).toEqual([])
  const unpaged = '/api/erp/purchase/procurement/erpPurchaseApplyFormDetail/allList'
  // A child list without pages answers null when nothing is found, where the paged one above gives
  // empty records.
  expect((await zhou.get(unpaged, { billId: id })).result, 'a list of no child rows').toBeNull()
  expect(await zhou.get(`${slips}/queryById`, { id })).toMatchObject({ success: false, message: expect.any(String) })
})

it('filters, sorts and pages', async () => {
  for (const [name, status] of [
    ['甲', 1],
    ['乙', 2],
    ['丙', 3],
    ['甲乙', 2],
  ])
    await zhou.post(`${anything}/add`, { name, status })
  const names = async (query: Record<string, unknown>) =>
    (await zhou.get(`${anything}/list`, query)).result.records.map((row: { name: string }) => row.name)

  expect(await names({ name: '*甲*', column: 'name', order: 'asc' })).toEqual(['甲', '甲乙'])
  expect(await names({ name: '甲' })).toEqual(['甲'])
  // A comma means one of several values. With no column named, the row added last comes first, so
  // 丙 stands before 甲.
  expect(await names({ status: '1,3' })).toEqual(['丙', '甲'])
  // A field that no row has and an empty value do not narrow the result.
  expect(await names({ status: '!2', unknown: 'x', name: '' })).toEqual(['丙', '甲'])
  // Four rows at three a page make two pages; newest first, the second holds only 甲, the first one
  // added.
  expect((await zhou.get(`${anything}/list`, { pageNo: 2, pageSize: 3 })).result).toMatchObject({
    total: 4,
    current: 2,
    pages: 2,
    records: [{ name: '甲' }],
  })
  expect(await names({ pageNo: 1, pageSize: -1 })).toHaveLength(4)
})

it('gives ten rows unless asked for more, and records by id in its own order', async () => {
  const companies = '/api/erp/files/company/erpCompanyFiles'
  expect((await zhou.get(`${companies}/list`)).result).toMatchObject({ records: { length: 10 }, total: 12 })
  const [first, second] = gateway.db.table('erpOmcProject').rows
  // Asked for in reverse, so the answer shows the table's order and not the request's.
  const { result } = await zhou.get('/api/erp/omc/project/erpOmcProject/queryByIds', { ids: [second.id, first.id] })
  expect(result).toMatchObject([{ id: first.id }, { id: second.id }])
})

// A path that no route has gives 404; a known path with the wrong method gives 405.
it.each([
  ['get', '/api/erp/some/erpThing/list', 404],
  ['get', `${slips}/queryEverything`, 404],
  ['post', `${slips}/edit`, 405],
  ['post', '/api/erpmng/act/task/claim', 405],
  ['put', '/api/erp/dict/getDictItems/sex', 405],
] as const)('answers %s %s with %d', async (method, path, code) =>
  expect(await zhou[method](path)).toMatchObject({ success: false, code }),
)

it('reads table dictionaries with their conditions', async () => {
  const texts = async (code: string) => {
    const { result } = await zhou.get(`/api/erp/dict/getDictItems/${encodeURIComponent(code)}`)
    return result.map((item: { text: string }) => item.text)
  }
  const [one, two] = gateway.db.table('erpOmcTeamManager').rows
  // The ids in the condition are parted by `&`, and the one after the last id adds nothing.
  expect(await texts(`erp_omc_team_manager,alias_name,id,audit_status=2 and id in (${one.id}&${two.id}&)`)).toEqual([
    one.aliasName,
    two.aliasName,
  ])
  expect(await texts('erp_omc_team_manager, alias_name,id,audit_status=0')).toEqual([])
  expect(await texts('borrow_money')).toContain('银行转账')
})
