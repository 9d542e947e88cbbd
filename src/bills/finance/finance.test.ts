/*
 * Checks the rules behind the finance forms: balances, titles, what a choice brings or empties,
 * and what the user is asked before entries are lost. Simple rules are called directly on plain
 * records. The others first set a `stage`, prepare the server's replies through `control`, and
 * then choose with `takeChoice` or by tapping. A reply has to be prepared before the step that
 * asks for it, and all of them are cleared after each test so that none reaches the next.
 */
import { pick, says, tap, turn } from '#tests/roads/taps'
import { control, stage } from '#tests/stage'
import { effectScope, proxyRefs, reactive, type VNode } from 'vue'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { erpCompanyFilesList, erpOmcTeamManager } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { useTeamCompany } from '@/bills/shared/useTeamCompany'
import { useForm } from '@/fields'
import { takeChoice } from '@/fields/choice'
import type { BillKind } from '@/frames/bill'
import type { FormDefinition } from '@/frames/form/billForm'
import { pageFile } from '@/pages'
import type { ArchivedContractRecord, TeamRecord } from '@/qx-components/pickers'
import { getUserInfo } from '@/store'
import { isLoanAmount, isPositive } from '../shared/amounts'
import { capitalAllot } from './capitalAllot'
import { OffsetRow } from './claims/offsets'
import {
  begin,
  dropEarlierDeposit,
  followingTenderChoice,
  leadingTenderChoice,
  lostByStartingOver,
  projectChoice,
  startOver,
  takeEarlierDeposit,
} from './deposit/choices'
import { deposit, Deposit } from './deposit/deposit'
import { InvoiceApplication, InvoiceExpenseRow } from './invoice/invoice'
import { lostByVoiding } from './invoice/useInvoiceChoices'
import { balanceOf, dropStrayProject, loan, Loan } from './loan/loan'
import { feeRow } from './paymentSlip/feeRow'
import { PaymentSlip, PaymentSlipFeeRow } from './paymentSlip/paymentSlip'
import type { Paid } from './progressPayment/figures'
import { ProgressPayment } from './progressPayment/progressPayment'
import { lostByProject, useProgressChoices } from './progressPayment/useProgressChoices'
import { repayment } from './repayment'
import { figuresOf } from './repaymentRow'
import { TeamCut } from './teamCut'
import { useTeamCut } from './useTeamCut'

// The expected figures stand in the order returned, reimbursed, settled, open. In the first row
// 500 + 300 = 800 is reimbursed, 1000 + 800 = 1800 is settled and 5000 - 1800 leaves 3200.00.
// Plain addition of 0.1 and 0.2 would give 0.30000000000000004, so the third row fails as soon as
// somebody sums without decimal arithmetic. A negative balance is kept, not cut off at 0.
test.each([
  [
    'with everything',
    { amount: '5000', repaymentAmount: 1000, travelReimbursementAmount: 500, expenseReimbursementAmount: 300 },
    [1000, 800, 1800, '3200.00'],
  ],
  ['new', { amount: '5000.5', repaymentAmount: 0 }, [0, 0, 0, '5000.50']],
  [
    'with figures that binary sums get wrong',
    { amount: 0.3, repaymentAmount: 0.1, travelReimbursementAmount: 0.2 },
    [0.1, 0.2, 0.3, '0.00'],
  ],
  ['with more returned than lent', { amount: 10, repaymentAmount: 12 }, [12, 0, 12, '-2.00']],
])('the balance of a loan %s', (_, figures, [returned, reimbursed, settled, open]) =>
  expect(balanceOf(figures)).toEqual({ returned, reimbursed, settled, open }),
)

// Collapsing the values into a set shows that every figure is an empty string: a 0 in one of them
// would add a second member.
test('a row without its loan has no figures', () =>
  expect(new Set(Object.values(figuresOf({})))).toEqual(new Set([''])))

test.each([
  ['12', true, true],
  ['12.50', true, true],
  ['12.5', false, true],
  ['12.', false, true],
  ['0.01', true, true],
  ['0.00', false, true],
  ['0', false, false],
  ['05', false, false],
  ['12.345', false, false],
  ['-1', false, false],
  ['一百', false, false],
])('the amount "%s"', (amount, isAboveNothing, mayBeLent) => {
  // `isPositive` takes the message and returns a check that yields it on failure, hence the
  // negation. The two rules part at '0.00', which may be lent by its form though it is not above
  // nothing, and at '12.5' and '12.', which lack the two decimals that `isPositive` wants.
  expect(!isPositive('错')(amount)).toBe(isAboveNothing)
  expect(isLoanAmount(amount)).toBe(mayBeLent)
})

/**
 * Uses the 'refuse' control with a body of its own, which turns the refusal into a successful
 * reply carrying `result`. `path` is a part of the address that is asked.
 */
const answer = (path: string, result: unknown) =>
  control('refuse', path, { body: { success: true, code: 200, result } })
/**
 * Expects the alias to exist. For an unknown one the result is undefined despite its type, and
 * reading its `id` throws.
 */
const teamCalled = async (aliasName: string) =>
  rowsOf(need(await erpOmcTeamManager<PageResult<TeamRecord>>({ aliasName })))[0]!
/**
 * Runs a composable outside a component. The scope collects its effects and is stopped when the
 * test ends, so this must be called while a test is running. `proxyRefs` lets the tests read
 * `state.company` without `.value`.
 */
const running = <State extends object>(use: () => State) => {
  const scope = effectScope()
  onTestFinished(() => scope.stop())
  return proxyRefs(scope.run(use)!)
}

const ignored = () => undefined

afterEach(() => control('clear'))

test('bills are called by their team’s alias, applicant, day and amount, as far as they have them', async () => {
  await stage(() => undefined)
  const createTime = '2024-03-05 08:00:00'
  // The display text differs from the alias on purpose: the title must show the alias that belongs
  // to the id, not the text that came with the bill.
  const team = { teamId: (await teamCalled(oneCompany)).id, teamId_dictText: '全称' }
  const titleOf = <M extends object>(kind: BillKind<M>, entries: Partial<M>) =>
    kind.title!({ ...new kind.record!(), createTime, ...entries }, 'draft')

  expect(await titleOf(loan, {})).toBe('周敏 - 2024年03月05日')
  expect(await titleOf(loan, { ...team, amount: '12.5' })).toBe(`${oneCompany}-周敏 - 2024年03月05日-12.5`)

  // The title adds up the rows and drops trailing zeros: 100.00 + 200.50 becomes 300.5, and 0.10 +
  // 0.20 becomes 0.3.
  const rows = (...amounts: string[]) => amounts.map(currentReturnAmount => ({ currentReturnAmount }) as never)
  expect(await titleOf(repayment, {})).toBe('周敏 - 2024年03月05日')
  expect(await titleOf(repayment, { teamId: '7', slipDetailList: rows('100.00', '200.50') })).toBe(
    '7 - 周敏 - 2024年03月05日 - 300.5',
  )
  expect(await titleOf(repayment, { slipDetailList: rows('0.10', '0.20') })).toBe('周敏 - 2024年03月05日 - 0.3')

  // This title is compared without waiting, so it has to be a plain string and not a promise. A
  // title that the bill already has wins over a newly built one.
  expect(titleOf(capitalAllot, { billNo: 'ZJ1' })).toBe('周敏-ZJ1')
  expect(titleOf(capitalAllot, { billNo: 'ZJ1', bpmBizTitle: '王芳-ZJ1' })).toBe('王芳-ZJ1')
})

/**
 * These two are aliases of teams, one with a single company and one with two, whose names are in
 * `others`. The tests above read them only when they run; the tables below need them declared
 * first.
 */
const oneCompany = '环境咨询核算一组'
const twoCompanies = '工程设计核算一组'
const others = ['柯湾工程设计研究院有限公司', '柯湾水务工程有限公司']

// A team with a single company fills it in for both users, but only the first user finds the field
// locked. With two companies nothing is filled in, and the first user is offered exactly those
// two. For the second user the range is empty either way.
test.each<[who: string, team: string, company: string, isFixed: boolean, offered: string[]]>([
  ['zhoumin', oneCompany, '柯湾工程咨询有限公司', true, ['柯湾工程咨询有限公司']],
  ['zhoumin', twoCompanies, '', false, others],
  ['hezhiyuan', oneCompany, '柯湾工程咨询有限公司', false, []],
  ['hezhiyuan', twoCompanies, '', false, []],
])('%s chooses %s: its company, and which may be chosen', async (who, team, company, isFixed, offered) => {
  await stage(() => undefined, who)
  const companies = rowsOf(
    need(await erpCompanyFilesList<PageResult<{ id: string; fileName: string }>>({ pageSize: -1 })),
  )
  // An empty or unknown id becomes an empty name, so a bill without a company can be compared with
  // '' in the table.
  const nameOf = (id: string) => companies.find(one => one.id === id)?.fileName ?? ''
  const { id } = await teamCalled(team)

  const bill = reactive(new Loan())
  const state = running(() => useTeamCompany(bill))
  await takeChoice({ record: bill, name: 'teamId', options: state.teamChoice(ignored) }, { value: id, picked: { id } })

  expect(nameOf(bill.companyId)).toBe(company)
  // What the field allows may settle only after the choice itself is done, so it is polled and not
  // read once.
  await expect.poll(() => state.company.readonly).toBe(isFixed)
  // Splitting an empty range gives one empty string. Without the filter an empty offer would look
  // like one company without a name.
  const offers = () => state.company.query.listRange.split(',').filter(Boolean).map(nameOf)
  await expect.poll(offers).toEqual(offered)
  expect(state.isCrossEntity).toBe(false)
  // A company from outside the team's range makes the bill cross-entity, which it was not a line
  // earlier.
  bill.companyId = companies.find(one => one.fileName === '柯湾检测技术有限公司')!.id
  expect(state.isCrossEntity).toBe(true)
})

// The company entered before is 'before', which is neither 'a' nor 'b'. It goes when the team's
// companies are refused or don't include it, and stays when the reply names none. It also stays if
// the bill had no team until now, since it then hung on no other team.
test.each([
  ['refused', {}, 'former', ''],
  ['answered with nothing', { body: { success: true, code: 200, result: '' } }, 'former', 'before'],
  ['two', { body: { success: true, code: 200, result: 'a,b' } }, 'former', ''],
  ['two, and the first', { body: { success: true, code: 200, result: 'a,b' } }, '', 'before'],
])('a team whose companies are %s is taken, under any entry names', async (_, how, team, company) => {
  await stage(() => undefined)
  const bill = reactive({ team, applicant: 'before' })
  const state = running(() => useTeamCompany(bill, { team: 'team', company: 'applicant' }))
  // The form asks for the stored team's companies too, and either call may come first.
  await control('refuse', 'findBelongCompanyIdsByTeamId', { times: 9, ...how })
  await takeChoice(
    { record: bill, name: 'team', options: state.teamChoice(ignored) },
    { value: 't', picked: { id: 't' } },
  )
  expect(bill.applicant).toBe(company)
})

test.each([
  ['', 'a'],
  ['b', 'b'],
])('a team whose companies were refused is confirmed again, with the company %j', async (chosen, company) => {
  await stage(() => undefined)
  const bill = reactive(new Loan())
  const state = running(() => useTeamCompany(bill))
  const onPick = vi.fn()
  // Built anew at each call, because `again` changes with the outcome of the last request and a
  // kept object would show the old value.
  const field = () => ({ record: bill, name: 'teamId', options: state.teamChoice(onPick) })
  const confirm = () => takeChoice(field(), { value: 't', picked: { id: 't' } })
  await control('refuse', 'findBelongCompanyIdsByTeamId')
  await confirm()
  expect(field().options.again).toBe(true)
  // What the user chose between the two attempts decides: an empty company is filled with 'a' by
  // the second reply, while 'b' is left alone.
  bill.companyId = chosen
  await answer('findBelongCompanyIdsByTeamId', 'a')
  await confirm()
  expect(bill.companyId).toBe(company)
  // Confirming the same team again only fetches what was missing. A second call would repeat the
  // consequences of a change of team that has not taken place.
  expect(onPick).toHaveBeenCalledOnce()
  expect(field().options.again).toBe(false)
})

test('a stored loan is asked for its reason although the applicant’s posts are refused', async () => {
  await stage(() => undefined)
  // 'foreign' is the id of no company of this team, so the loan counts as cross-entity as soon as
  // the team's range is known, whatever happens to the posts.
  const bill = reactive({ ...new Loan(), teamId: (await teamCalled(oneCompany)).id, companyId: 'foreign' })
  await control('refuse', 'queryPostInfoByFinance')
  const state = running(() => useTeamCompany(bill))
  await expect.poll(() => state.isCrossEntity).toBe(true)
})

test('all of a deposit is still to be returned, whatever is paid now', () => {
  const bill = Object.assign(new Deposit(), { remittanceAmount: 5000, originPaymentAmount: 3000 })
  // `unreturnAmount` is taken from the whole deposit: 2000.00 is paid now, but the 3000 lodged
  // earlier has to come back as well.
  expect(deposit.body!({ ...bill, currentPaymentAmount: '2000.00' }, 'draft')).toMatchObject({ unreturnAmount: 5000 })
})

// The year belongs to the team, so it survives only a choice that names the same team. The
// comparison has to come before the new team is written, or the two would always be equal.
// Projects carry the team in `teamName`, tenders in `businessTeam`.
test.each<[string, (bill: Deposit) => void, string]>([
  ['a project of the same team', bill => projectChoice(bill).onPick!({ teamName: 'a' }, 0, true), '2023'],
  ['a project of another team', bill => projectChoice(bill).onPick!({ teamName: 'b' }, 0, true), ''],
  [
    'a tender of another team',
    bill => leadingTenderChoice(bill).onPick!({ id: 't', businessTeam: 'b' }, null, true),
    '',
  ],
  ['another company', startOver, ''],
])("a deposit keeps no former team's year: %s", (_, choose, year) => {
  const bill = Object.assign(new Deposit(), { teamId: 'a', teamYear: '2023' })
  choose(bill)
  expect(bill.teamYear).toBe(year)
})

const payee = { remittanceMode: '2', payeeUnit: '甲', payeeAccountNo: '6201' }
const nobody = { remittanceMode: '', payeeUnit: '', payeeAccountNo: '' }

// After the earlier deposit has overwritten the payee, dropping it can't tell what was typed
// before. The payee is therefore emptied, unless the caller passes the former one, as the last row
// does.
test.each<[string, (bill: Deposit) => void, Partial<Deposit>]>([
  ['no earlier deposit after all', dropEarlierDeposit, nobody],
  ['another project', bill => projectChoice(bill).onPick!({}, 5000, true), nobody],
  ['another company', startOver, nobody],
  ['a node, where nobody can enter the payee', bill => dropEarlierDeposit(bill, payee), payee],
])('an earlier deposit takes along the payee that it has brought: %s', (_, drop, left) => {
  // `relDepositBill` has to be set by hand, because `takeEarlierDeposit` doesn't write it and
  // `dropEarlierDeposit` leaves the payee alone without it.
  const bill = Object.assign(new Deposit(), { ...payee, isRelDeposit: '1', relDepositBill: '7' })
  takeEarlierDeposit(bill, { remittanceMode: '2', payeeUnit: '乙', payeeAccountNo: '6202', remittanceAmount: 3000 })
  drop(bill)
  expect(bill).toMatchObject({ relDepositBill: '', originPaymentAmount: '', ...left })
})

test.each([
  ['the one that was linked', '7', '6201'],
  ['another one', '8', '6202'],
])('at a node an earlier deposit chosen again is paid to the account of then: %s', (_, id, payeeAccountNo) => {
  const stored = Object.assign(new Deposit(), { ...payee, relDepositBill: '7' })
  // The link is already gone from the bill here, so the id is compared with the one in `stored`.
  // '7' matches and brings back 6201; '8' doesn't and brings its own 6202. The amount comes from
  // the chosen deposit in both cases.
  const bill = Object.assign(new Deposit(), { ...stored, relDepositBill: '' })
  takeEarlierDeposit(bill, { id, payeeAccountNo: '6202', remittanceAmount: 3000 }, stored)
  expect(bill).toMatchObject({ payeeAccountNo, originPaymentAmount: 3000 })
})

// An account stored under mode '1' is remembered when the mode leaves it, and returns although the
// lookup fails. One stored beside mode '2' isn't relied on, so after the refusal the field stays
// empty.
test.each([
  ['known', '1', '6201'],
  ['not known', '2', ''],
])(
  'a progress payment is paid by transfer again although the server refuses the payee, whose account is %s',
  async (...[, stored, accountNo]) => {
    await stage(() => undefined)
    const bill = new ProgressPayment()
    // `side` is the nested object itself, so whatever the choices write into the bill can be read
    // from it.
    const { constructInfo: side } = bill
    Object.assign(side, { payMode: stored, payeeName: 's', accountNo })
    const options = useProgressChoices(bill, {} as Paid).payMode
    const pay = (value: string) =>
      takeChoice({ record: side, name: 'payMode', options }, { value, picked: { value, text: '' } })

    await pay('2')
    expect(side.accountNo).toBe('')
    await control('refuse', 'erpPurchaseSupplier/queryById')
    await pay('1')
    expect(side).toMatchObject({ payMode: '1', accountNo })
  },
)

test('a reopened progress payment in cash finds the account of its payee, also of one chosen since', async () => {
  await stage(() => undefined)
  const bill = new ProgressPayment()
  const { constructInfo: side } = bill
  Object.assign(side, { payMode: '2', payeeName: 's' })
  const { payMode: options, takePayee } = useProgressChoices(bill, {} as Paid)
  const pay = (value: string) =>
    takeChoice({ record: side, name: 'payMode', options }, { value, picked: { value, text: '' } })

  await answer('erpPurchaseSupplier/queryById', { id: 's', bankName: '徽商银行', bankAccountNo: '6201' })
  await pay('1')
  expect(side).toMatchObject({ payMode: '1', bankName: '徽商银行', accountNo: '6201' })

  // The new payee brings 6202 while the mode is '1'. After the detour through '2' the lookup is
  // refused, so a 6202 at the end can only be the remembered one, and 6201 would be that of the
  // former payee.
  takePayee({ id: 's', bankAccountNo: '6202' })
  await pay('2')
  await control('refuse', 'erpPurchaseSupplier/queryById')
  await pay('1')
  expect(side).toMatchObject({ payMode: '1', accountNo: '6202' })
})

test('the first project and the first contracts of a progress payment leave what was entered; others don’t', async () => {
  await stage(() => undefined)
  const bill = new ProgressPayment()
  const { ownerInfo: owner, constructInfo: side } = bill
  const choices = useProgressChoices(bill, {} as Paid)
  const entered = { isSpecialInvoice: '1', currentPaymentAmount: '300.00', payeeName: 's', accountNo: '6201' }
  Object.assign(side, entered)
  Object.assign(owner, { ownerReturnedAmount: '50.00' })
  const chooseProject = (id: string) =>
    takeChoice({ record: bill, name: 'projectId', options: choices.project }, { value: id, picked: { id } })
  const choosePaid = (id: string) =>
    takeChoice(
      { record: side, name: 'paymentContractId', options: choices.payContract },
      { value: id, picked: { id, bchte: 1000 } },
    )

  // The project's 100 and the current 300.00 make 400.00, which is 40.00 percent of 1000. Further
  // down, 50.00 of a contract of 200 gives 25.00, and 300.00 of one of 1000 gives 30.00.
  await answer('queryByProject', { projectTotalAmount: 100, constructAmount: 1000 })
  await chooseProject('p1')
  expect(side).toMatchObject(entered)
  expect(bill).toMatchObject({ projectPaidTotalAmount: '400.00', projectPaidRate: '40.00' })
  await takeChoice(
    { record: owner, name: 'conllectionContractId', options: choices.receivableContracts },
    { value: 'r1', picked: [{ id: 'r1', bchte: 200 } as ArchivedContractRecord] },
  )
  expect(owner).toMatchObject({ ownerReturnedAmount: '50.00', ownerReturnedRate: '25.00' })
  await choosePaid('c1')
  expect(side).toMatchObject({ ...entered, currentPaymentRate: '30.00' })

  // A second contract takes the payee and the account away but leaves the amount and the invoice
  // type. Only a second project empties those two, to null.
  await choosePaid('c2')
  expect(side).toMatchObject({ ...entered, payeeName: '', accountNo: '' })
  await chooseProject('p2')
  expect(side).toMatchObject({ isSpecialInvoice: null, currentPaymentAmount: null })
})

// An amount of 0 counts as not entered, while a code of 0 is an answer and would be lost: compare
// `taxAmount` in the first row with `isSpecialInvoice` in the last.
test.each<[string, Partial<ProgressPayment['ownerInfo']>, Partial<ProgressPayment['constructInfo']>, string[]]>([
  ['amounts of 0', { ownerReturnedAmount: '0.00' }, { taxAmount: 0, remark: '急' }, []],
  ['a contract', { conllectionContractId: 'r', ownerReturnedAmount: 5 }, {}, ['关联收款合同', '建设方金额']],
  ['a contract that stays', {}, { isRelPaymentContract: '0', paymentContractId: 'c' }, []],
  ['codes and an amount', {}, { isSpecialInvoice: 0, currentPaymentAmount: '9.00' }, ['施工方金额', '发票类型']],
])('a progress payment with %s asks before another project takes them', (_, owner, side, lost) => {
  const bill = new ProgressPayment()
  Object.assign(bill.ownerInfo, owner)
  Object.assign(bill.constructInfo, side)
  // As long as no project is chosen there is nothing to ask, even with the same entries, because
  // the first project leaves them in place.
  expect(lostByProject(bill)).toEqual([])
  bill.projectId = 'p'
  expect(lostByProject(bill)).toEqual(lost)
})

// What is lost depends on the new answer. An expense row counts even when it is blank, whereas a
// tax rate row counts only once it has an amount.
test.each<[Partial<InvoiceApplication>, answer: string, string[]]>([
  [{ sellerUnit: 's', companyTel: '1', invoiceRemark: '急' }, '0', []],
  [{ relBillId: 'v', invoiceExpensesDetails: [new InvoiceExpenseRow()] }, '0', ['关联已开票申请单', '发票信息']],
  [{ invoiceTaxRateDetails: [{ taxRate: 6 }], companyAddress: '合肥' }, '1', ['单位地址']],
  [{ invoiceTaxRateDetails: [{ taxRate: 6, invoiceAmount: '5.00' }], buyerUnit: 'b' }, '1', ['税率信息', '业主单位']],
])('an invoice application with %o asks before its answer to 是否作废 becomes %s about %j', (entries, answer, lost) =>
  expect(lostByVoiding(Object.assign(new InvoiceApplication(), entries), answer)).toEqual(lost),
)

test('the first company and category of a deposit leave the amount and the payee; others don’t', () => {
  const entered = { remittanceAmount: '5000', payeeUnit: '甲', payeeAccountNo: '6201' }
  const bill = Object.assign(new Deposit(), { ...entered, applicant: 'c' })
  begin(bill)
  expect(bill).toMatchObject({ ...entered, remittanceUnit: 'c', currentPaymentAmount: '5000' })
  startOver(bill)
  expect(bill).toMatchObject({ remittanceAmount: '', payeeUnit: '', payeeAccountNo: '' })
  // A 0 would pass where a deposit may come to nothing.
  begin(bill)
  // `begin` works out the payment, which is 0 for an empty deposit, but that 0 must not find its
  // way into the deposit's own amount.
  expect(bill.remittanceAmount).toBe('')
})

// An amount of 0 isn't reported, but the string '0' as an answer is. Bank name and account share
// one label, which appears once. The mode in the first row isn't lost, since starting over empties
// it only together with an earlier deposit.
test.each<[Partial<Deposit>, string[]]>([
  [{ remittanceMode: '2', letterAmount: '10', remark: '投标' }, []],
  [{ remittanceAmount: '3000' }, ['保证金金额']],
  [
    { remittanceAmount: 0, payeeUnit: '甲', payeeBankName: '乙', payeeAccountNo: '6201' },
    ['收款单位名称', '收款方账户'],
  ],
  [{ preProjectId: 'p', isRelDeposit: '0' }, ['关联项目', '是否投标转履约']],
])('a deposit with %o asks before it starts over about %j', (entries, lost) => {
  const bill = Object.assign(new Deposit(), entries)
  expect(lostByStartingOver(bill)).toEqual(lost)
  // The question must not change anything yet: the loss is worked out on a copy of the bill.
  expect(bill).toMatchObject(entries)
})

test.each([
  ['preProjectId', projectChoice, 'queryTenderResultDataByProjectId'],
  ['tenderId', followingTenderChoice, 'queryResultByTenderId'],
] as const)('the first %s of a deposit leaves the amount, unless it names one; another doesn’t', async (...row) => {
  const [name, choiceOf, asked] = row
  await stage(() => undefined)
  const bill = Object.assign(new Deposit(), { remittanceAmount: '5000' })
  // Without `bail` the reply is null, as for a project or tender that has no result. The choice
  // looks at the entry before it is overwritten, so 'p1' counts as the first and keeps 5000, while
  // 'p2' follows another and empties it.
  const choose = async (id: string, bail?: number) => {
    await answer(asked, bail ? { bail } : null)
    await takeChoice({ record: bill, name, options: choiceOf(bill) }, { value: id, picked: { id } })
    return bill.remittanceAmount
  }
  expect(await choose('p1')).toBe('5000')
  expect(await choose('p2')).toBe('')
  // Emptying the entry makes the next choice a first one again, and this time the 800 of the
  // result wins over the typed 5000.
  Object.assign(bill, { [name]: '', remittanceAmount: '5000' })
  expect(await choose('p3', 800)).toBe(800)
})

test.each([
  ['amount', { currentPaidAmount: '1.00' }, 's'],
  ['contract', { contractId: 'c2' }, ''],
])('a payment whose %s has been edited: its payee is "%3$s"', (_, former, payeeName) => {
  const row = { ...new PaymentSlipFeeRow(), currentPaidAmount: '2.00' }
  const slip = Object.assign(new PaymentSlip(), { payeeName: 's', itemList: [row] })
  // The promise is deliberately not awaited: the total and the emptied payee must be there as soon
  // as the call returns. `before` is the row prior to the edit, and a changed contract costs the
  // payee its place while a changed amount doesn't.
  void feeRow(slip).onChange!([row], { saved: [row], before: { ...row, ...former } })
  expect(slip).toMatchObject({ payAmount: '2.00', payeeName })
})

test('the payee of a payment’s claim is written by whoever still waits for it', async () => {
  await stage(() => undefined)
  await answer('erpFinanceReimbursementBill/queryById', { transferType: 2, accountName: 's', accountNo: '6201' })
  const row = { ...new PaymentSlipFeeRow(), relReimbursementBillId: 'b', currentPaidAmount: '2.00' }
  const slip = Object.assign(new PaymentSlip(), { payeeName: 'former', itemList: [row] })
  // The handler resolves to a function and doesn't write the payee itself. The former payee is
  // gone at once, and a caller that no longer waits for the reply can leave `write` uncalled, so a
  // late reply overwrites nothing.
  const write = await (feeRow(slip).onChange!([row], { saved: [row] }) as Promise<() => void>)
  expect(slip).toMatchObject({ payAmount: '2.00', payeeName: '', payeeAccountNo: '' })
  write()
  expect(slip).toMatchObject({ payeeName: 's', payeeAccountNo: '6201' })
})

const trips = { teamId: 't', companyId: 'c', isRelProject: '0', travelDetail: [{ amount: '100.00' }] }
const offsets = { isPay: '1', payAmount: '70.00', relBillType: '1', chargedInfoList: [new OffsetRow()] }
const payment = { payeeName: 's', itemList: [new PaymentSlipFeeRow()] }
const toTeam = (field: string) => pick(field, oneCompany)
const toCompany = (field: string) => pick(field, others[1]!)
const toSlips = (field: string) => turn(field, '付款单')
/**
 * Anchored so that it matches the option 否 alone and no longer text that contains the character.
 */
const toNo = (field: string) => turn(field, /^否$/)

test.each<[form: string, field: string, entries: object, choose: (field: string) => Promise<void>, lost: string]>([
  ['TravelReimbursementBill', '费用所属团队', trips, toTeam, '报销详情明细'],
  ['TravelReimbursementBill', '申请公司', trips, toCompany, '报销详情明细'],
  ['TravelReimbursementBill', '冲账单据类型', offsets, toSlips, '冲账信息'],
  ['ReimbursementBill', '冲账单据类型', offsets, toSlips, '冲账信息'],
  ['ReimbursementBill', '本次是否付款', offsets, toNo, '本次付款金额、冲账信息'],
  ['PaymentSlip', '费用所属团队', payment, toTeam, '费用信息、收款方名称'],
  ['PaymentSlip', '申请公司', payment, toCompany, '费用信息、收款方名称'],
])('%s asks before another %s empties what was entered', async (form, field, entries, choose, lost) => {
  const { default: page } = await pageFile(`/pages/finance/ErpFinance${form}Form`)()
  // The page is called as a plain function, and the kind and definition are read from the props of
  // the node it returns. That way the form's real sections are tested.
  const { kind, definition } = (page as () => VNode)().props as { kind: BillKind<object>; definition: FormDefinition }
  const bill = reactive({ ...new kind.record!(), ...entries })
  const at = { query: {}, node: '', taskKey: '' }
  // The user is read in here and not earlier, because the stage is set for a certain user.
  // `useForm` comes before the definition's own setup, which may rely on the form.
  const setup = () => {
    const { empId: proposer, deptId: proposerDeptId } = getUserInfo()
    Object.assign(bill, { proposer, proposerDeptId })
    useForm({ record: bill })
    const state = proxyRefs(definition.setup?.(bill, at, undefined) ?? {})
    return () => definition.sections(bill, state, at)
  }
  // The second user of the company table is needed: for the first one the company of a team with a
  // single company is locked and could not be changed.
  await stage({ setup }, 'hezhiyuan')
  // Taken after the stage is set, since the setup writes the applicant into the bill. After the
  // answer 否 the whole record must be the same, the chosen field included.
  const before = JSON.stringify(bill)
  await choose(field)
  await says(`是否确认切换${field}，此操作将会清空${lost}中已填写的所有信息？`)
  await tap('否')
  expect(JSON.stringify(bill)).toBe(before)
})

test('a loan for no project opens without one', () => {
  const bill = { ...new Loan(), isFree: '0', projectId: 'p1' }
  dropStrayProject(bill)
  expect(bill.projectId).toBe('')
})

test('a cut takes its figures from the project and from the team’s tasks there; none stays under another', async () => {
  await stage(() => undefined)
  // Team 'a' has two tasks, so its rate is 20 + 10.5 = 30.5, and 30.5 percent of 1234.56 is
  // 376.5408. The task without a team is left out of the dictionary's condition.
  const tasks = [
    { productTeam: 'a', contractRate: 20 },
    { productTeam: 'a', contractRate: 10.5 },
    { productTeam: null, contractRate: 0 },
  ]
  const bill = reactive(new TeamCut())
  const state = running(() => useTeamCut(bill))
  // `again` lets the same project or team be confirmed repeatedly, which the steps below do with
  // 'b' and 'p3' to fetch what an earlier attempt didn't get.
  const project = { record: bill, name: 'projectId', options: { again: true, ...state.project } }
  const produceTeam = { record: bill, name: 'produceTeamId', options: { again: true, ...state.produceTeam } }
  const chooseProject = (id: string) => takeChoice(project, { value: id, picked: { id, teamName: 'm' } })
  const chooseTeam = (value: string) => takeChoice(produceTeam, { value, picked: { value, text: value } })

  await answer('erpOmcContractManagerFinal/list', [{ bchte: 1234.56, realCollectionPaymentMoney: 200 }])
  await answer('erpOmcProjectTask/list', { records: tasks })
  await chooseProject('p1')
  expect(bill).toMatchObject({ manageTeamId: 'm', contractTotalAmount: 1234.56, returnedAmount: 200 })
  expect(state.teamDictionary).toBe('erp_omc_team_manager,alias_name,id,audit_status=2 and id in (a&a)')

  await answer('erpOmcProjectTask/list', tasks.slice(0, 2))
  await answer('getTeamCutAmount', 50)
  await chooseTeam('a')
  expect(bill).toMatchObject({ contractRate: 30.5, contractRateAmount: 376.5408, cutAmount: 50 })

  await answer('erpOmcProjectTask/list', tasks.slice(0, 1))
  // A refused cut amount becomes null, so the 50 of team 'a' can't stay under 'b'. Confirming 'b'
  // again then fetches 70, and its rate of 20 survives the refused tasks because the team is the
  // same.
  await control('refuse', 'getTeamCutAmount')
  await chooseTeam('b')
  expect(bill).toMatchObject({ contractRate: 20, cutAmount: null })

  await control('refuse', 'erpOmcProjectTask/list')
  await answer('getTeamCutAmount', 70)
  await chooseTeam('b')
  expect(bill).toMatchObject({ contractRate: 20, cutAmount: 70 })

  const before = { ...bill }
  // A cut connection differs from a refusal: the choice as a whole fails and the bill keeps every
  // value, the project included.
  await control('cut', 'erpOmcContractManagerFinal/list')
  await expect(chooseProject('p2')).rejects.toThrow()
  expect(bill).toEqual(before)

  // A refusal lets the new project through, but with none of the old one's figures, team or
  // dictionary.
  await control('refuse', 'erpOmcContractManagerFinal/list')
  await control('refuse', 'erpOmcProjectTask/list')
  await chooseProject('p3')
  expect(bill).toMatchObject({ contractTotalAmount: null, produceTeamId: null, contractRate: 0, cutAmount: 0 })
  expect(state.teamDictionary).toBe('')

  // Confirming the same project mends the gaps: 20 percent of 1000 is 200, and the team stays
  // because the project hasn't changed.
  Object.assign(bill, { produceTeamId: 'a', contractRate: 20 })
  await answer('erpOmcContractManagerFinal/list', [{ bchte: 1000, realCollectionPaymentMoney: 0 }])
  await answer('erpOmcProjectTask/list', { records: tasks })
  await chooseProject('p3')
  const mended = { contractTotalAmount: 1000, returnedAmount: 0, contractRateAmount: 200, produceTeamId: 'a' }
  expect(bill).toMatchObject(mended)
  expect(state.teamDictionary).not.toBe('')

  // For the project that is already there a refusal takes nothing away, unlike the refusal above,
  // which met a new project.
  await control('refuse', 'erpOmcContractManagerFinal/list')
  await control('refuse', 'erpOmcProjectTask/list')
  await chooseProject('p3')
  expect(bill).toMatchObject(mended)
  expect(state.teamDictionary).not.toBe('')
})
