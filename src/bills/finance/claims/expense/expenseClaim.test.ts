/*
 * Runs claims through the choice functions, the form and node checks, the request body and the
 * title, and compares what comes out. Most cases start from one claim whose sums agree, so that a
 * case overrides just the fields it is about and any other message or change is a failure. The
 * change functions hand back what to empty without touching the claim, so the tables call them
 * directly. The purchase contract test alone needs a drawn form, as its rule lives in a field's
 * pick handler.
 */
import { pick } from '#tests/roads/taps'
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { erpOmcContractManagerFinalList } from '@/api'
import { readRows } from '@/api/request'
import { useForm } from '@/fields'
import type { ArchivedContractRecord } from '@/qx-components/pickers'
import { OffsetRow } from '../offsets'
import { checkAtNode, checkExpenseClaim } from './checks'
import {
  afterCostRows,
  afterFeeCategory,
  afterFirst,
  afterIsPay,
  afterOffsetType,
  afterSettleType,
  afterTeamOrCompany,
  lostBy,
} from './choices'
import { expenseClaim } from './expenseClaim'
import { purchaseFields } from './purchaseFee'
import { DailyFeeRow, ExpenseClaimBill, PurchaseFeeRow, SalaryFeeRow } from './records'

type Entries = Partial<ExpenseClaimBill>

/**
 * The default of 100.00 covers the 30.00 offset and the 70.00 payment of the standard claim
 * exactly. An empty `projectId` makes a cost of no project.
 */
const cost = (projectId: string, amount = '100.00') => Object.assign(new DailyFeeRow(), { projectId, amount })

const offset = (chargedAmount: string) => Object.assign(new OffsetRow(), { chargedAmount })

/** Costs of 100.00, of which 30.00 are set against a loan and 70.00 go to an employee. */
const claim = (entries: Entries = {}) =>
  Object.assign(new ExpenseClaimBill(), {
    createTime: '2024-03-05 10:00:00',
    feeCategory: '2',
    teamFeeCategory: '02',
    applyExplain: '会议费',
    dailyFeeInfoList: [cost('A')],
    isPay: '1',
    payAmount: '70.00',
    settleType: '0',
    transferType: '1',
    accountName: '5',
    bankName: '建设银行',
    postscript: '报销',
    relBillType: '1',
    chargedInfoList: [offset('30.00')],
    ...entries,
  })

/**
 * It has a contract and no project, which is enough for a new team or company to take the payee
 * away. Its 60.00 lies below the standard payment of 70.00, which the form check relies on further
 * down.
 */
const fee = Object.assign(new PurchaseFeeRow(), { relContractId: '8', amount: '60.00' })
const purchase = { feeCategory: '1', purchaseyFeeInfo: fee }
/**
 * A deposit is one document named by `relBillId`, so the loan's offset row is emptied here to keep
 * the two kinds of offset apart.
 */
const deposit = { relBillType: '3', relBillId: '9', depositUnreturnAmount: 500, chargedInfoList: [] }
const crossEntity = { companyDiffInstruction: '集团代付' }
const account = ['accountName', 'bankName']
/**
 * These lists name just the fields that the standard claim or the deposit fills, since an empty
 * field that is emptied again does not count as a change.
 */
const payee = ['transferType', ...account]
const loan = ['relBillType', 'chargedInfoList']
const ofDeposit = ['relBillType', 'relBillId', 'depositUnreturnAmount']

// Each case gives the change function, the entries laid over the standard claim, and the fields
// that must end up different. The choice is already in the entries: `isPay: 0` stands for a user
// who has just picked it. A payment of 70.00 survives "paying now", while 0.00 is emptied so that
// an amount has to be typed.
test.each<[string, (bill: ExpenseClaimBill) => Entries, Entries, string[]]>([
  ['team or company', afterTeamOrCompany, crossEntity, ['companyDiffInstruction', 'dailyFeeInfoList', ...loan]],
  [
    'team or company, with a contract',
    afterTeamOrCompany,
    purchase,
    ['purchaseyFeeInfo', 'dailyFeeInfoList', ...account, ...loan],
  ],
  ['the first team or company', afterFirst, { dailyFeeInfoList: [cost('')], chargedInfoList: [] }, []],
  [
    'the first team or company, with a project',
    afterFirst,
    crossEntity,
    ['companyDiffInstruction', 'dailyFeeInfoList', ...loan],
  ],
  ['fee category, with a loan', afterFeeCategory, {}, ['dailyFeeInfoList', ...payee, 'settleType']],
  [
    'fee category, with a deposit',
    afterFeeCategory,
    deposit,
    ['dailyFeeInfoList', ...payee, 'settleType', ...ofDeposit],
  ],
  ['paying now', afterIsPay, {}, [...payee, 'settleType', ...loan]],
  ['paying now after all', afterIsPay, { payAmount: '0.00' }, ['payAmount', ...payee, 'settleType', ...loan]],
  ['paying nothing', afterIsPay, { isPay: 0 }, ['payAmount', ...payee, 'settleType', ...loan]],
  ['a transfer', afterSettleType, {}, ['transferType']],
  ['another settlement', afterSettleType, { settleType: '1' }, payee],
  ['cost rows, with a loan', afterCostRows, {}, []],
  ['the last cost row', afterCostRows, { dailyFeeInfoList: [] }, loan],
  ['cost rows of a project, with a deposit', afterCostRows, deposit, ofDeposit],
  ['cost rows of no project, with a deposit', afterCostRows, { ...deposit, dailyFeeInfoList: [cost('')] }, []],
])('what is emptied by %s', (_, after, entries, emptied) => {
  const bill = claim(entries)
  // Compared as JSON because a fresh list or `PurchaseFeeRow` is never the same object as the
  // claim's. A field set to what it already holds, like the deposit amounts of a claim with a
  // loan, drops out here.
  const changes = Object.entries(after(bill)).filter(
    ([name, value]) => JSON.stringify(value) !== JSON.stringify(bill[name as keyof Entries]),
  )
  expect(changes.map(([name]) => name).sort()).toEqual([...emptied].sort())
  // The names alone would not show that a field was emptied, as a change could write some other
  // value into it. `'0.00'` is allowed for the payment of a claim that pays nothing.
  for (const [, value] of changes) expect(['', '0.00', [], new PurchaseFeeRow()]).toContainEqual(value)
})

/**
 * An amount without any category or project, to show that typing a number already counts as
 * entered fees.
 */
const typedAmount = Object.assign(new PurchaseFeeRow(), { amount: '60.00' })

// The claim with all keeps its loan and its cross-company reason, because another fee category
// takes neither, so their labels are not expected. The deposit does go and is asked about. Costs
// of no project are given as the numbers 2 and 0, which must match like the strings.
test.each<[string, ExpenseClaimBill, string[]]>([
  ['a new claim', new ExpenseClaimBill(), []],
  ['a claim with all', claim(crossEntity), ['费用报销信息', '结算方式', '转账类型', '收款户名']],
  ['a payee alone', claim({ dailyFeeInfoList: [] }), ['结算方式', '转账类型', '收款户名']],
  ['a typed amount', Object.assign(new ExpenseClaimBill(), { purchaseyFeeInfo: typedAmount }), ['费用报销信息']],
  ['costs of no project', Object.assign(new ExpenseClaimBill(), { feeCategory: 2, isRelProject: 0 }), ['是否关联项目']],
  ['a deposit', Object.assign(new ExpenseClaimBill(), deposit), ['冲账信息']],
])('another fee category asks about what it takes from %s', (_, bill, lost) => {
  expect(lostBy(afterFeeCategory(bill), bill)).toEqual(lost)
})

const ofTransfer = ['结算方式', '转账类型', '收款户名']

// A payment of 0.00 is no loss: the change holds `payAmount`, but its number is zero, so its label
// is left out. A deposit has no offset rows and is noticed by its `relBillId`. With neither rows
// nor a document, another offset type loses nothing, although `relBillType` is still filled.
test.each<[string, (bill: ExpenseClaimBill) => Entries, ExpenseClaimBill, string[]]>([
  ['paying nothing', afterIsPay, claim({ isPay: '0' }), ['本次付款金额', ...ofTransfer, '冲账信息']],
  ['paying now after all', afterIsPay, claim({ payAmount: '0.00' }), [...ofTransfer, '冲账信息']],
  ['the first answer', afterIsPay, new ExpenseClaimBill(), []],
  ['another offset type', afterOffsetType, claim(), ['冲账信息']],
  ['another offset type than a deposit', afterOffsetType, claim(deposit), ['冲账信息']],
  ['another offset type without an offset', afterOffsetType, claim({ chargedInfoList: [] }), []],
])('%s asks about %4$j', (_, after, bill, lost) => {
  expect(lostBy(after(bill), bill)).toEqual(lost)
})

test('another company asks about the reason for the former, and not about the payee, who stays', () => {
  const bill = claim(crossEntity)
  // The payee goes only along with a purchase contract, and this claim has none, so its labels are
  // missing although the payee is filled in.
  expect(lostBy(afterTeamOrCompany(bill), bill)).toEqual(['费用报销信息', '跨主体原因说明', '冲账信息'])
})

const noOffset = { relBillType: '', chargedInfoList: [] }

// The verdict is the first fault found, or `false`. The pairs sit on either side of each limit: an
// offset of 100.00 against costs of 100.00 passes and 100.01 fails; a payment of 70.01 fails
// because 100.00 - 30.00 leaves 70.00. A payment of 999 beside a missing offset shows that the
// offset is checked first.
test.each<[Entries, string | false]>([
  [{}, false],
  [{ feeCategory: 0, chargedInfoList: [] }, '请填写工资福利类报销信息！'],
  [{ dailyFeeInfoList: [], chargedInfoList: [] }, '请填写费用类报销信息！'],
  [{ chargedInfoList: [], payAmount: '999' }, '请填写冲账信息!'],
  [{ chargedInfoList: [offset('100.01')], payAmount: '999' }, '本次冲账金额不能大于报销金额！'],
  [{ chargedInfoList: [offset('100.00')], payAmount: '0.00' }, false],
  [{ ...noOffset, payAmount: '100.01' }, '本次付款金额不能大于报销金额！'],
  [{ ...noOffset, payAmount: '100.00' }, false],
  [purchase, '本次付款金额不能大于报销金额！'],
  [{ payAmount: '70.01' }, '本次付款金额不能大于报销金额冲账后的剩余金额！'],
  [{ payAmount: 0 }, '请输入本次付款金额！'],
])('the form checks %j', (entries, verdict) => {
  // The team's name is an argument of its own. The next table passes one that brings in the rule
  // of a single project.
  expect(checkExpenseClaim(claim(entries), '环境咨询一组')).toBe(verdict)
})

// Rows without a project are passed over as long as another row names one, so A, none, A counts as
// one project, whereas a single row without any fails. Team fee category 01 lifts the rule, and so
// does a claim that is not tied to projects.
test.each<[string[], Entries, boolean]>([
  [['A', '', 'A'], {}, true],
  [['A', 'B'], {}, false],
  [[''], {}, false],
  [['A', 'B'], { teamFeeCategory: '01' }, true],
  [[''], { isRelProject: 0 }, true],
])('an operations team claims for the projects %j with %j', (projects, entries, passes) => {
  const bill = claim({ dailyFeeInfoList: projects.map(id => cost(id)), ...entries })
  // For a passing case `!passes && ...` is `false`, which is also what the check returns when it
  // finds nothing.
  expect(checkExpenseClaim(bill, '工程运维一部')).toBe(!passes && '工程运维、数字信息类项目只能关联同一个项目')
})

// Several cases hold two faults to pin the order: payment amount, explanation, team category,
// postscript, payment over the limit, and the reason last. With `isPay` 0 a missing postscript,
// settlement or amount is no fault.
test.each<[Entries, asksReason: boolean, string | false]>([
  [{}, false, false],
  [{ payAmount: '', applyExplain: '' }, true, '请输入本次付款金额!'],
  [{ applyExplain: '', teamFeeCategory: '' }, true, '请输入报销说明!'],
  [{ teamFeeCategory: '', postscript: '' }, true, '请选择团队费用类别!'],
  [{ postscript: '', payAmount: '999' }, true, '请输入打款附言!'],
  [{ postscript: '', isPay: '0', payAmount: 0, settleType: '' }, false, false],
  [{ payAmount: '70.01' }, true, '本次付款金额不能大于报销金额冲账后的剩余金额!'],
  [{}, true, '请输入跨主体原因说明!'],
])('a node checks %j', (entries, asksReason, verdict) => {
  expect(checkAtNode(claim(entries), { asksReason })).toBe(verdict)
})

test.each([
  ['0', { salaryFeeInfoList: [{ amount: '' }], dailyFeeInfoList: null }, { taxation: 0 }],
  ['1', { salaryFeeInfoList: null, dailyFeeInfoList: null }, purchase.purchaseyFeeInfo],
  ['2', { salaryFeeInfoList: null, dailyFeeInfoList: [{ projectId: 'A' }] }, { taxation: 0 }],
])('a claim of category %s sends its own fees alone', async (feeCategory, lists, purchaseyFeeInfo) => {
  // The claim carries salary, purchase and cost entries at once, so that anything of another
  // category left in the body would show.
  const bill = claim({ ...purchase, feeCategory, salaryFeeInfoList: [new SalaryFeeRow()] })
  const body = (await expenseClaim.body!(bill, 'draft')) as ExpenseClaimBill
  expect(body).toMatchObject({ ...lists, salaryFeeInfo: { taxation: 0 } })
  // `toEqual` rather than `toMatchObject`, so that leftovers of the purchase beside the bare tax
  // would fail.
  expect(body.purchaseyFeeInfo).toEqual(purchaseyFeeInfo)
})

/**
 * An offset without rows, whose amount of 500 stands on the claim itself. Once there is a row, the
 * row's 20.00 is expected instead.
 */
const single = { relBillId: '8', chargedInfoList: [], chargedAmount: 500 }

// 0.10 and 0.20 must give 0.30, which plain floating point would miss. The purchase still holds a
// cost row of 100.00, yet its total is 60.00, because the fee category decides which fees count.
test.each<[Entries, accumulateAmount: string, chargedAmount: string]>([
  [{}, '100.00', '30.00'],
  [{ dailyFeeInfoList: [cost('A', '0.10'), cost('A', '0.20')], chargedInfoList: [] }, '0.30', '0.00'],
  [{ ...purchase, ...deposit }, '60.00', '0.00'],
  [single, '100.00', '500.00'],
  [{ ...single, chargedInfoList: [offset('20')] }, '100.00', '20.00'],
])('a claim with %j sends its totals', async (entries, accumulateAmount, chargedAmount) => {
  // A node sends the fees unfiltered, but the totals are due at both steps.
  for (const step of ['draft', 'node'] as const)
    expect(await expenseClaim.body!(claim(entries), step)).toMatchObject({ accumulateAmount, chargedAmount })
})

test.each([
  ['the first contract', '', '5'],
  ['another contract', 'former', ''],
])('%s of a purchase, after the payee "5": "%3$s"', async (_, relContractId, accountName) => {
  // Settlement 0 comes from the standard claim; together with transfer type 2 it makes the claim
  // pay a supplier. Without both, the payee would stay in either case. The claim is reactive so
  // that the drawn fields follow it.
  const bill = reactive(
    claim({ feeCategory: '1', purchaseyFeeInfo: new PurchaseFeeRow(), teamId: 'T', transferType: '2' }),
  )
  await stage({
    setup() {
      useForm({ record: bill })
      return () => purchaseFields(bill)
    },
  })
  // The same filter as the field's own query, so the contract found here is one that the popup can
  // offer once its project is set.
  const asked = erpOmcContractManagerFinalList({ htlx: '2', status: '2', isCategoryType: '1' })
  const [contract] = await readRows<ArchivedContractRecord>(asked)
  // The project is set directly, not picked: picking one while a contract is filled would already
  // empty the contract and the payee.
  Object.assign(bill.purchaseyFeeInfo, { projectId: contract!.xmmc, relContractId })
  await pick('关联采购合同:', contract!.htmc!)
  await expect.poll(() => bill.purchaseyFeeInfo.relContractId).toBe(contract!.id)
  expect(bill.accountName).toBe(accountName)
})

// 12.5 is written as 12.50, and a claim without a team starts with the next part instead of a gap.
// The last claim still has costs of 100.00, but category 0 counts salary rows, of which it has
// none, so 0.00 is shown rather than dropped.
test('the title names the total, be it nothing', async () => {
  await stage(() => undefined)
  const titleOf = (entries: Entries) => expenseClaim.title!(claim(entries), 'draft')
  expect(await titleOf({ teamId: '7', dailyFeeInfoList: [cost('', '12.5')] })).toBe(
    '7 - 周敏 - 2024年03月05日 - 12.50 - 费用类',
  )
  expect(await titleOf({ feeCategory: 0 })).toBe('周敏 - 2024年03月05日 - 0.00 - 工资福利类')
})
