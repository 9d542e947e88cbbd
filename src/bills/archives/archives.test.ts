/*
 * Checks the archive pages on three levels. Builders of lines, queries and orders are called
 * directly, with records that hold little more than the fields in question; a few pieces are
 * rendered alone on a stage; the last tests walk through the running app. Those make the gateway
 * refuse a request through control and count requests through received.
 */
import { h } from 'vue'
import { FULL_PROJECT, UNTIED_PROGRESS_PAYMENT } from '#gateway/areas/reports/ids'
import { openApp } from '#tests/openApp'
import { control, received, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { Contract } from '@/bills/contract/contract'
import { DailyFeeRow, ExpenseClaimBill } from '@/bills/finance/claims/expense/records'
import { contractName } from '@/bills/finance/claims/expense/shownClaim'
import { payeeName } from '@/bills/finance/claims/names'
import { LabelLines, place, type Line } from '@/frames/detail'
import { currentRoute, goBack, openPage } from '@/platform'
import { nullAsDash, orDash } from './dashes'
import { billsBehind } from './drillDown/drillDownList'
import { archivePages } from './links'
import { contractsOfType } from './overview/contracts'
import { heading } from './sections'
import { basicLines as contractLines, changeLines } from './views/contractLines'
import { rowSections } from './views/contractView'
import { basicLines as claimLines } from './views/expenseLines'
import { costLines, paidItems } from './views/feeLines'

/**
 * A line that does not apply is falsy and is skipped; otherwise the label is its first element.
 */
const labelsOf = (lines: readonly Line[]) => lines.flatMap(line => (line ? [line[0]] : []))
/**
 * Compares labels only, so a line whose value changes, or one that disappears, is not reported.
 */
const addedTo = (plain: readonly Line[], lines: readonly Line[]) =>
  labelsOf(lines).filter(label => !labelsOf(plain).includes(label))

test.each([
  [null, '--', '--'],
  [undefined, '--', undefined],
  ['', '--', ''],
  [0, '--', 0],
  [12.5, 12.5, 12.5],
])('%j is %j as a text and %j as an amount', (value, text, amount) => {
  expect([orDash(value), nullAsDash(value)]).toEqual([text, amount])
})

test('contracts stand newest first, equal times reversed; a type that is a number is none', () => {
  // Ascending, the order is undated, a, b, newest, because a missing time counts as '' and the
  // stable sort leaves a before b. Reversed, that gives newest, b, a, undated. The row "number"
  // drops out because 1 is not '1'.
  const contracts = [
    { id: 'undated', contractType: '1', createTime: null },
    { id: 'a', contractType: '1', createTime: '2024-03-01 09:00:00' },
    { id: 'b', contractType: '1', createTime: '2024-03-01 09:00:00' },
    { id: 'newest', contractType: '1', createTime: '2024-11-01 09:00:00' },
    { id: 'number', contractType: 1, createTime: '2025-01-01 09:00:00' },
    { id: 'pay', contractType: '2', createTime: '2025-01-01 09:00:00' },
  ]
  expect(contractsOfType(contracts, '1').map(contract => contract.id)).toEqual(['newest', 'b', 'a', 'undated'])
})

/**
 * The base for the cases below, which list only what their entries add to a bill with htlx 1.
 */
const contract = (entries: Partial<Contract>) => Object.assign(new Contract(), { htlx: 1, classList: [] }, entries)

// Codes come as texts in some cases and as numbers in others. 费用所属团队 appears for htlx 2 with
// feeType '2', yet not for htlx 3 with feeType 2.
test.each<[Partial<Contract>, string[]]>([
  [{ htlx: '2' }, ['费用类型', '是否采购类', '关联收款合同']],
  [{ htlx: 2, feeType: '2' }, ['费用类型', '是否采购类', '费用所属团队', '关联收款合同']],
  [{ htlx: 3, feeType: 2 }, ['关联收款合同']],
  [{ glskht: '1' }, ['收款合同名称', '收款合同额(元)', '收款合同额大写']],
  [{ sfyz: 1, sfcd: 1 }, ['印章类型', '用印份数']],
  [{ sfcd: '1' }, ['合同存档份数']],
  [{ lx: 2 }, ['合同编号', '变更类型']],
])('a contract bill with %j has the further lines %j', (entries, labels) => {
  const bill = contract(entries)
  // The plain side gets no change lines, so whatever changeLines yields for the bill counts as
  // added, unless the plain lines already carry that label.
  expect(addedTo(contractLines(contract({})), contractLines(bill, changeLines(bill)))).toEqual(labels)
})

// Type 1 begins with the client and is the only one with 任务信息; types 2 and 3 begin with the
// contractor. For type 3 both titles read 受托方信息, and only the tabs tell the two apart.
test.each([
  [1, ['委托方信息 委托方(合同甲方)信息', '受托方信息 受托方(合同乙方)信息', '任务信息 任务信息']],
  ['2', ['受托方信息 受托方(合同乙方)信息', '委托方信息 委托方(合同甲方)信息']],
  [3, ['受托方信息 受托方(合同乙方)信息', '受托方信息 委托方(合同甲方)信息']],
])('a contract of type %j has the titles and tabs %j', (htlx, titles) => {
  // A section is read as its name, a space and its tab; one that does not apply is falsy and drops
  // out.
  const shown = rowSections(contract({ htlx })).flatMap(one =>
    one ? `${one.props!.name} ${one.props!['data-tab']}` : [],
  )
  expect(shown).toEqual([...titles, '收付款计划 收付款计划'])
})

const claim = (entries: Partial<ExpenseClaimBill>) => Object.assign(new ExpenseClaimBill(), entries)
/**
 * A complete transfer, from which the cases depart one field at a time: isPay 0 removes all three
 * lines, and an accountName adds the two bank lines.
 */
const transfer = { isPay: 1, settleType: 0, transferType: 2 }

test.each<[Partial<ExpenseClaimBill>, string[]]>([
  [{ feeCategory: 2 }, ['是否关联项目']],
  [{ ...transfer, isPay: 0 }, []],
  [transfer, ['结算方式', '转账类型', '收款户名']],
  [{ ...transfer, accountName: '7' }, ['结算方式', '转账类型', '收款户名', '收款方开户行', '收款方银行账户']],
  [{ relBillType: 1 }, ['关联单据单号', '借款金额(元)', '已还金额(元)', '未还金额(元)', '剩余未付金额(元)']],
  [{ relBillType: '2' }, ['关联单据单号', '预付金额(元)', '已冲账金额(元)', '未冲账金额(元)']],
  [
    { relBillType: 3 },
    ['关联单据单号', '保证金总额(元)', '服务费(元)', '利息金额(元)', '归还金额(元)', '未还金额(元)'],
  ],
])('an expense claim with %j has the further lines %j', (entries, labels) => {
  expect(addedTo(claimLines(claim({})), claimLines(claim(entries)))).toEqual(labels)
})

test('a claim that is offset in rows asks for no bill', () => {
  // The label stays, with an empty value. The whole pair is compared, so a link or any other text
  // in its place would fail.
  expect(claimLines(claim({ relBillType: 1 }))).toContainEqual(['关联单据单号', ''])
})

// Only the 0 gives the short list. An empty text counts like '1', so a value not yet set is not
// taken for "no project".
test.each([
  [0, 6],
  ['1', 11],
  ['', 11],
])('with isRelProject %j a cost row has %i lines', (isRelProject, count) => {
  expect(costLines(new DailyFeeRow(), { isRelProject })).toHaveLength(count)
})

test('a purchase without a project names its instalments, the last first', () => {
  // Read from the end, 3 is 尾款, 9 names no instalment and drops out, and 1 is 预付款.
  expect(paidItems({ contractPaymentId_dictText: '1,9,3' })).toBe('尾款,预付款')
})

test("where a register refuses a name, the server's own text stands", async () => {
  // The id "gone" gets no name from either register, so both names fall back on their _dictText
  // and stand side by side in one paragraph.
  const fee = { projectId: '1', projectId_dictText: '项目', relContractId: 'gone', relContractId_dictText: '分包合同' }
  const payee = { transferType: 1, accountName: 'gone', accountName_dictText: '林浩' }
  await stage(() => h('p', [contractName(fee), payeeName(payee)]))
  await expect.element(screen.getByText('分包合同林浩')).toBeVisible()
})

test('a drill-down without its id asks for bills of every state', () => {
  const page = { pageNo: 1, pageSize: 10 }
  const plain = { ...page, column: 'createTime', order: 'desc' }
  // Without an id both contractId and bpmStatus are left out, and an empty number leaves out
  // billNo; paging and order remain.
  expect(billsBehind(page, 'contractId', undefined, '')).toEqual(plain)
  expect(billsBehind(page, 'contractId', '7', 'SK')).toEqual({
    ...plain,
    contractId: '7',
    bpmStatus: '3',
    billNo: 'SK',
  })
})

// Each code has to lie under the one before it. In 34,3201,340104 the second does not belong to
// 34, so the name ends at the province, although 340104 would fit it. The unknown 99 leaves the
// street alone.
test.each([
  ['34,3401,340104', '安徽省合肥市蜀山区环城路'],
  ['34,3401', '安徽省合肥市环城路'],
  ['34,3201,340104', '安徽省环城路'],
  ['99,3401,340104', '环城路'],
])('the address with the codes %s is %s', async (codes, address) => {
  await stage(() => h('p', [place(codes, '环城路')]))
  await expect.element(screen.getByText(address, { exact: true })).toBeVisible()
})

test('a heading begins where the labels do', async () => {
  await stage(() => h(LabelLines, { lines: [heading('预付款'), ['金额(元)', 1]] }))
  const leftOf = (text: string) => screen.getByText(text).element().getBoundingClientRect().left
  // Polled, because the layout may settle after the first look; a difference of 0 means that both
  // texts share a left edge.
  await expect.poll(() => leftOf('预付款') - leftOf('金额(元)')).toBe(0)
})

/**
 * Patterns such as /^SK/ can match several rows, and a click needs a single element.
 */
const button = (name: string | RegExp) => screen.getByRole('button', { name }).first()
const tab = (name: string) => screen.getByRole('tab', { name })

async function openOverview() {
  // The overview is opened on top of another page, as it would be in use, and not as the first
  // page of the app.
  await openApp('/pages/mine/mine', 'zhoumin')
  openPage(archivePages.overview, { id: FULL_PROJECT })
}

test('the way back from a drill-down skips the list and the bill', async () => {
  await openOverview()
  await button(/有限公司/).click()
  // This amount opens the list on top of the overview. The next two clicks each replace the page
  // they stand on: the list gives way to the bill, and the bill to the project.
  await button('300000').click()
  await button(/^SK/).click()
  await button(/生态保护工程/).click()
  await expect.element(screen.getByRole('heading', { name: '总成本信息' })).toBeVisible()
  goBack()
  // Both overviews have the same route, so the route alone could not tell them apart. The heading
  // of the contracts tab shows that this is the first one, still on the tab where it was left.
  await expect.element(screen.getByRole('heading', { name: '收款合同' })).toBeVisible()
  expect(currentRoute()).toBe(archivePages.overview)
})

test('costs wait for the report, and the two halves of the archive share one reading', async () => {
  // Has to come before the overview opens, since opening it sends the request. The retry further
  // down is answered.
  await control('refuse', 'erpProjectReport/queryById')
  await openOverview()
  await expect.element(button('重试')).toBeVisible()
  // A cost section drawn too early would read 总额：0元, so no total may be on the page while the
  // report is missing.
  await expect.element(screen.getByText(/总额：/)).not.toBeInTheDocument()
  await button('重试').click()
  await expect.element(button(/^CLBX/)).toBeVisible()

  await tab('项目信息').click()
  await expect.element(button('XM20240101-1')).toBeVisible()
  await tab('进度信息').click()
  await expect.element(screen.getByText('任务编码')).toBeVisible()
  // Both tabs have been opened by now; a single recorded request shows that the second used what
  // the first had read.
  expect(await received('erpProgressTask/progressList')).toHaveLength(1)
})

test('one "重试" brings the tender and its lists', async () => {
  await control('refuse', 'queryTenderDataByProjectId')
  await openOverview()
  await tab('投标信息').click()
  await button('重试').click()
  // This number belongs to one of the tender's lists, which are asked for with the tender's id. It
  // can appear only after the retried tender has arrived.
  await expect.element(screen.getByText('TBJG202403150001')).toBeInTheDocument()
  await expect.element(button('重试')).not.toBeInTheDocument()
})

test('a progress payment without its side records shows the short lists', async () => {
  await openApp('/pages/mine/mine', 'zhoumin')
  openPage(archivePages.progressPayment, { id: UNTIED_PROGRESS_PAYMENT })
  await expect.element(screen.getByText('建设单位已回款金额(元)')).toBeInTheDocument()
  await expect.element(screen.getByText('已开票累计金额(元)')).toBeInTheDocument()
  // Checked last, because a page that is still loading would lack these lines too.
  await expect.element(screen.getByText(/关联[收付]款合同/)).not.toBeInTheDocument()
})
