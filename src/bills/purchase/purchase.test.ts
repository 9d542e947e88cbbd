/*
 * Checks the rules of purchase, calibration and warehouse bills, mostly by calling their functions
 * on records made here. The pure rules compare a result or the changed bill at once. Tests that
 * reach the server first call `stage`, then queue answers with `control` or `answer` before the
 * code asks for them. Many bills are changed in place, so a test that needs the former state
 * copies it before the change.
 */
import { control, stage } from '#tests/stage'
import { expect, test } from 'vitest'
import type { VNode } from 'vue'
import { page as screen } from 'vitest/browser'
import { takeChoice } from '@/fields/choice'
import type { MaterialRecord } from '@/qx-components/pickers'
import type { Amount } from '@/utils/money'
import {
  checkPurchase,
  checkTenderPurchase,
  Purchase,
  purchase,
  TenderPurchase,
  tenderPurchase,
} from './application/application'
import { purchaseLineOf } from './application/purchaseLine'
import { bidRow } from './calibration/bidRow'
import { Calibration, setBids, TenderLink, WinningBid } from './calibration/calibration'
import { checkCalibration } from './calibration/limits'
import { completeBudgets, dropLinks, linkRow } from './calibration/linkRow'
import { ownOrVoidedRows } from './voiding'
import { requisitionLineOf } from './warehouse/requisition'
import { approvedLines, materialFields } from './warehouse/stockLine'
import { checkTransfer, StockTransferLine, Transfer } from './warehouse/transfer'
import { afterExportTeam, afterExportTime, afterFoldTeam, afterFoldTime } from './warehouse/transferRules'

/**
 * Assigns onto a real instance, so entries that a test leaves out keep the defaults of their
 * class.
 */
const made = <M extends object>(Record: new () => M, entries: Partial<M>) => Object.assign(new Record(), entries)
/**
 * The `refuse` control serves successes too: the body given here is a complete successful envelope
 * around the result.
 */
const answer = (path: string, result: unknown) =>
  control('refuse', path, { body: { success: true, code: 200, result } })

/**
 * What a material and a line made of it have under the same names, so both sides of a comparison
 * can spread it.
 */
const same = {
  provisionSmall: 'S1',
  provisionSmall_dictText: '纸张耗材',
  brand: '晨光',
  specification: 'A4',
  referencePrice: 118,
  unit: 5,
  unit_dictText: '箱',
}
/**
 * Kept apart from `same` because a requisition line takes over the broad category and a purchase
 * line does not.
 */
const category = { provisionBroad: 'B1', provisionBroad_dictText: '办公用品' }
const paper: MaterialRecord = { ...same, ...category, id: 'M1', materialName: '复印纸', materialBill: 'WL1' }

// `toEqual` fails on an entry too many, so a line that came with an id of its own would be
// noticed. The code WL1 has to arrive as `materialBillId` in a purchase and as `materialBill` in a
// requisition.
test('a new line names its material by id, has no id itself, and calls the code as its bill does', () => {
  const line = { ...same, materialName: 'M1', materialName_dictText: '复印纸', amount: '', budgetAmount: '' }
  expect(purchaseLineOf(paper)).toEqual({ ...line, materialBillId: 'WL1' })
  expect(requisitionLineOf(paper)).toEqual({ ...line, ...category, materialBill: 'WL1' })
})

test.each([
  ['a transfer', { ...purchaseLineOf(paper), ...category }, '办公用品-纸张耗材'],
  ['a requisition', requisitionLineOf(paper), '办公用品-纸张耗材'],
  [
    'the desk',
    { materialName: '复印纸', materialBillId: 'WL1', categorizeCodeId_dictText: '纸张', materialSpecId_dictText: 'A4' },
    '纸张',
  ],
])('approvers see the material of a line from %s', (_, line, category) => {
  // A line without a brand has `false` in place of that pair, which is passed on instead of being
  // indexed. Only the first four values are compared, since brand and batch differ between the
  // sources.
  const values = approvedLines(line, '规格').map(drawn => drawn && drawn[1])
  expect(values.slice(0, 4)).toEqual([category, 'WL1', '复印纸', 'A4'])
})

/**
 * The desk's words for the former material. `approvedLines` prefers them to the line's own
 * entries, so any left behind would hide the new material.
 */
const ofDesk = {
  categorizeCodeId: 'S2',
  categorizeCodeId_dictText: '仪器',
  materialSpecId_dictText: 'L50',
  batchNum: 'PC1',
}

// The desk's batch number becomes an empty string because the line had one; a line from the phone
// does not gain the entry, so its batch stays undefined.
test.each([
  ['the desk', ofDesk, ''],
  ['the phone', {}, undefined],
])('approvers see nothing of its former material once a line from %s has another', (_, former, batch) => {
  const line = { ...new StockTransferLine(), ...category, ...same, specification: 'L50', materialName: 'M2', ...former }
  const { props } = materialFields(line, () => {}).find(field => field.props!.name === 'materialName')!
  // The choice is not awaited, so the expectation below also requires the line to be changed
  // synchronously.
  void takeChoice(props as Parameters<typeof takeChoice>[0], { value: 'M1', picked: paper, title: '复印纸' })
  const values = approvedLines(line, '规格').map(drawn => drawn && drawn[1])
  expect(values).toEqual(['办公用品-纸张耗材', 'WL1', '复印纸', 'A4', '晨光', batch])
})

type Figures = [quantity: Amount, price: Amount]
/**
 * Lines come from the real maker and differ only in quantity and price, so the checks see the
 * shape that the form gives them.
 */
const linesOf = (figures: Figures[]) =>
  figures.map(([amount, budgetAmount]) => ({ ...purchaseLineOf(paper), amount, budgetAmount }))

/**
 * The two limits meet without a gap: 9999.99 is still a purchase, and exactly 10000.00 already
 * needs a tender.
 */
const TOO_LARGE = '当前采购总金额大于等于10000元，请走招标采购申请单！'
const TOO_SMALL = '当前采购总金额小于10000元，请走采购申请单！'
/**
 * For faults in the lines themselves, which both kinds of bill refuse with the same words.
 */
const both = (text: string) => [text, text] as const

// prettier-ignore
test.each<[Figures[], Partial<Purchase>, asPurchase: string | false, asTender: string | false]>([
  [[], {}, ...both('请添加物料明细信息！')],
  [[['1', ''], ['', '1.00']], {}, ...both('请填写物料明细中的数量！')],
  [[[0, '1.00']], {}, ...both('请填写物料明细中的数量！')],
  [[['5', '9000.00'], ['1', null]], {}, ...both('请填写物料明细中的预算价格！')],
  [[['1', 0]], {}, false, TOO_SMALL],
  [[['1', '9999.99']], {}, false, TOO_SMALL],
  [[['5', '1000.00'], ['5', '1000.00']], {}, TOO_LARGE, false],
  [[['1', '10000.00']], { isSupplier: 0 }, TOO_LARGE, false],
  [[['1', '10000.00']], { isSupplier: '1' }, false, false],
  [[['1', '10000.00']], { provisionBroadType: 'business' }, false, false],
])('lines of %j on %j', (figures, entries, asPurchase, asTender) => {
  // The entries come last and override an administration bill with `isSupplier` '0', for which the
  // upper limit holds. Two lines of 5 × 1000.00 reach 10000.00 only together, so the sum is what
  // counts. A quantity of 0 is taken as missing, while a price of 0 is accepted; a missing price
  // is reported before an excessive total.
  const bill = { provisionBroadType: 'administration', isSupplier: '0', detailList: linesOf(figures), ...entries }
  expect(checkPurchase(made(Purchase, bill))).toBe(asPurchase)
  expect(checkTenderPurchase(made(TenderPurchase, bill))).toBe(asTender)
})

// No lines give null and not zero. 3 × 12.5 is written as 37.50, and 99999999 × 2.00 would be
// 199999998 but is held at 99999999.00.
test.each<[Figures[], string | null]>([
  [[], null],
  [[['3', '12.5']], '37.50'],
  [[['99999999', '2.00']], '99999999.00'],
])('lines of %j travel with the total %s', (figures, total) => {
  const detailList = linesOf(figures)
  // The same total travels under a different name in each kind of bill.
  expect(purchase.body!(made(Purchase, { detailList }), 'draft')).toMatchObject({ purchaseBudgetAmount: total })
  expect(tenderPurchase.body!(made(TenderPurchase, { detailList }), 'draft')).toMatchObject({ projectBudget: total })
})

/**
 * Links hold the category's id, such as C01, while the limits go by its code 01, so the check
 * needs this list to get from one to the other.
 */
const categories = ['01', '02', '03'].map(code => ({ id: `C${code}`, categoryCode: code, categoryName: code }))

/**
 * The bids go in through `setBids` and not by assignment, so that the bill's total agrees with
 * them from the start.
 */
function calibrationOf(links: Partial<TenderLink>[], prices: Amount[]) {
  const bill = made(Calibration, { detailList: links.map(link => made(TenderLink, link)) })
  const bids = prices.map(bidding => made(WinningBid, { bidding }))
  setBids(bill, bids)
  return bill
}

// The limit depends on category and segment together: SLYWYWBKFZR has 100000 in category 01 but
// 100000000 in 02.
test.each([
  ['01', 'SLYWYWBKFZR', 100_000],
  ['02', 'HBZXYWBKFZR', 100_000],
  ['02', 'ZLYWYWBKFZR', 200_000],
  ['02', 'JYJCYWBKFZR', 100_000],
  ['02', 'SZXXYWBKFZR', 200_000],
  ['02', 'HBGJYWBKFZR', 100_000_000],
  ['02', 'LTYWYWBKFZR', 100_000],
  ['02', 'SLYWYWBKFZR', 100_000_000],
])('bids of category %s in %s stay below %i', (code, businessSegment, limit) => {
  // The first bid is one below the limit and the last one decides. With 100000, 99999 + 0.99 stays
  // under it, and 99999 + 1.00 equals it and is refused.
  const check = (last: string) =>
    checkCalibration(calibrationOf([{ provisionBroad: `C${code}`, businessSegment }], [limit - 1, last]), categories)
  expect(check('0.99')).toBeUndefined()
  expect(check('1.00')).toBe(`当前中标总金额超过标准金额${limit}元，请先发起“定标意见单”流程`)
})

// The bid of 200000000 is above the highest limit in the table before, so an undefined verdict
// means that no limit was applied. Without known categories the code of the link can't be found.
test.each([
  ['another segment', { provisionBroad: 'C02', businessSegment: 'X' }, categories],
  ['another category', { provisionBroad: 'C03' }, categories],
  ['an opinion', { provisionBroad: 'C01', opinionId: 'O1' }, categories],
  ['refused categories', { provisionBroad: 'C01' }, undefined],
])('there is no limit with %s', (_, link, known) =>
  expect(checkCalibration(calibrationOf([link], [2e8]), known)).toBeUndefined(),
)

test('a saved link brings its budget and its opinion’s bids; with another project it stays alone', async () => {
  await stage(() => undefined)
  await answer('erpPurchaseApplyInvitation/queryById', { projectBudget: 12000.5 })
  // Added as plain numbers, 0.1 and 0.2 give 0.30000000000000004; the bill has to show 0.30.
  await answer('erpPurchaseCalibrationOptionUnit/allList', { records: [{ bidding: 0.1 }, { bidding: 0.2 }] })
  const first = { invitationId: 'I1', projectId: 'P2', opinionId: 'O1' }
  // The second link belongs to the former project P1. Its budget of 7 must be gone from the total
  // once the first link has moved to P2.
  const bill = calibrationOf([first, { projectId: 'P1', projectBudget: 7 }], [5])
  const [saved] = bill.detailList

  // `before` differs in application and project: the one calls for a new budget, the other drops
  // the remaining links.
  void linkRow(bill).onChange!(bill.detailList, {
    saved: [saved!],
    before: { ...saved!, invitationId: 'I0', projectId: 'P1' },
  })
  // Polled because budget and bids arrive in separate answers. The array must match in length too,
  // so a second link left over would fail.
  await expect.poll(() => bill).toMatchObject({ detailList: [first], budget: '12000.50', totalBidPrice: '0.30' })

  // Both totals are expected right after the call, without waiting for the server.
  dropLinks(bill)
  expect(bill).toMatchObject({ detailList: [], unitList: [], budget: '0.00', totalBidPrice: '0.00' })
})

test.each([
  ['1', '13.00', ''],
  ['0', 0, ''],
])('a first invoice type %s makes a typed rate of 13.00 %o, and another one %o', (first, rate, after) => {
  const bid = made(WinningBid, { taxRate: '13.00' })
  // The fields are built anew for each choice, and both choices act on the same bid, so the second
  // starts from the rate that the first one left.
  function choose(value: string) {
    const { props } = bidRow(new Calibration()).fields!(bid).find(
      field => field && field.props!.label === '发票类型',
    ) as VNode
    void takeChoice(props as unknown as Parameters<typeof takeChoice>[0], { value, picked: { value } })
    return bid.taxRate
  }
  // The entries are evaluated from left to right. Type 0 turns 13.00 into the number 0, type 1
  // leaves it, and type 2 then empties either.
  expect([choose(first), choose('2')]).toEqual([rate, after])
})

test('an opinion whose bids can’t be read leaves none of the former ones, until they are asked for again', async () => {
  await stage(() => undefined)
  await control('refuse', 'erpPurchaseCalibrationOptionUnit/allList', { message: '没有权限' })
  // The bill starts with a bid of its own, which must not pass for one of the opinion O1 when the
  // reading fails.
  const bill = calibrationOf([{ projectBudget: 7, opinionId: 'O1' }], [2e8])
  void linkRow(bill).onChange!(bill.detailList, { saved: bill.detailList })
  // Waiting for the message makes sure that the refusal has been handled before the bill is looked
  // at.
  await expect.element(screen.getByText('没有权限')).toBeVisible()
  expect(bill).toMatchObject({ unitList: [], totalBidPrice: '0.00' })
  // The opinion lifts the limit, but a bill without bids is still held back.
  expect(checkCalibration(bill, categories)).toBe('请添加中标信息！')

  // Replaces the refusal, so that the retry through `add` succeeds. Adding is possible only while
  // the opinion's bids are missing, and is closed again afterwards.
  await answer('erpPurchaseCalibrationOptionUnit/allList', { records: [{ bidding: 3 }] })
  expect(bidRow(bill)).toMatchObject({ can: { add: true }, words: { add: '重试' } })
  await bidRow(bill).add!()
  expect(bill).toMatchObject({ unitList: [{ bidding: 3 }], totalBidPrice: '3.00' })
  expect(bidRow(bill).can).toMatchObject({ add: false })
})

// Saving an unchanged link must keep the bids. Another application or a removed opinion makes them
// outdated, even before new ones are there.
test.each([
  ['as it was', '5.00', {}],
  ['with another application', '0.00', { invitationId: 'I2' }],
  ['without its opinion', '0.00', { opinionId: '' }],
])('the first link saved %s leaves bids of %s', async (_, totalBidPrice, entries) => {
  await stage(() => undefined)
  const bill = calibrationOf([{ invitationId: 'I1', opinionId: 'O1', projectBudget: 7 }], [5])
  const [link] = bill.detailList
  // Copied before the entries are assigned, since the link is changed in place and `before` would
  // otherwise show the new values.
  const before = { ...link! }
  Object.assign(link!, entries)
  // The answer is held back, so the total below is the one that the change itself leaves and not
  // one from newly read bids.
  await control('hold', 'erpPurchaseCalibrationOptionUnit/allList')
  void linkRow(bill).onChange!(bill.detailList, { saved: [link!], before })
  expect(bill.totalBidPrice).toBe(totalBidPrice)
  await control('clear')
})

test('a late budget goes to no other application', async () => {
  await stage(() => undefined)
  const body = { success: true, code: 200, result: { projectBudget: 5 } }
  await control('refuse', 'erpPurchaseApplyInvitation/queryById', { body, times: 2 })
  const bill = calibrationOf([{ invitationId: 'I1' }, { invitationId: 'I1' }], [])
  // Started but not awaited, so the first link can change its application while the budget of I1
  // is still on its way.
  const late = completeBudgets(bill)
  Object.assign(bill.detailList[0]!, { invitationId: 'I2', projectBudget: 3 })
  await late
  // The first link keeps its 3, because the answer of 5 was for I1 and the link now names I2. The
  // second still names I1 and takes the 5.
  expect(bill.detailList.map(link => link.projectBudget)).toEqual([3, 5])
})

// A change of project at the first link drops the others, so it may move; a later link would bring
// a second project into the bill.
test('only the first link may leave the project', () => {
  const bill = calibrationOf([{ projectId: 'P1' }, { projectId: 'P1' }], [])
  const moved = made(TenderLink, { projectId: 'P2' })
  const verdicts = bill.detailList.map(before => linkRow(bill).check!(moved, { before, others: [] }))
  expect(verdicts).toEqual([false, '请关联同一个项目的招标采购申请单！'])
})

// Both bills name a voided one, so the number alone decides. The prefix is matched with its case:
// zf does not count as ZF.
test.each([
  ['ZFZB1', 'voided'],
  ['zfZB1', 'own'],
])('the bill %s shows the %s rows', async (purchaseBill, billId) => {
  // The reader returns its own query as the result, which shows the id that was asked for.
  const rows = ownOrVoidedRows(async result => ({ success: true, code: 200, message: '', result }), {})
  const stored = Promise.resolve({ purchaseBill, purchaseBillId: 'voided', createTime: '', departId: '' })
  expect(await rows('own', stored)).toMatchObject({ result: { billId } })
})

const SAME_TEAM = '调入团队不能和调出团队相同'
const [early, late] = ['2026-03-01 09:00:00', '2026-03-01 09:01:00']
/**
 * What a new exporting team costs: its warehouse and the lines chosen from there.
 */
const noLines = { exportWarehouse: '', detailList: [] }

// Each row has the rule, what was just chosen, what else must change, and the message if there is
// one. A new receiving team keeps the lines, as they come from the exporting side. Equal times
// stand. An export time moved past the other empties that one silently, whereas a wrong receiving
// time is explained.
test.each<[(bill: Transfer) => string | undefined, chosen: Partial<Transfer>, follows: Partial<Transfer>, string?]>([
  [afterExportTeam, { exportTeamId: 'T3' }, noLines],
  [afterExportTeam, { exportTeamId: 'T2' }, { ...noLines, exportTeamId: '' }, SAME_TEAM],
  [afterFoldTeam, { foldTeamId: 'T3' }, { foldWarehouse: '' }],
  [afterFoldTeam, { foldTeamId: 'T1' }, { foldWarehouse: '', foldTeamId: '' }, SAME_TEAM],
  [afterExportTime, { exportTime: early, foldTime: early }, {}],
  [afterExportTime, { exportTime: late, foldTime: early }, { foldTime: '' }],
  [afterFoldTime, { exportTime: early, foldTime: early }, {}],
  [afterFoldTime, { exportTime: late, foldTime: early }, { foldTime: '' }, '调入日期必须大于调出日期！'],
  [afterFoldTime, { foldTime: early }, { foldTime: '' }, '请先选择调出日期'],
])('a transfer %o with %j', (rule, chosen, follows, reason) => {
  const sides = { exportTeamId: 'T1', exportWarehouse: 'W1', foldTeamId: 'T2', foldWarehouse: 'W2' }
  const bill = made(Transfer, { ...sides, detailList: [new StockTransferLine()], ...chosen })
  // Taken before the rule runs, because the rule changes the bill itself.
  const expected = { ...bill, ...follows }
  expect(rule(bill)).toBe(reason)
  expect(bill).toEqual(expected)
})

test('a transfer goes on only when the server has said that the stock will do', async () => {
  await stage(() => undefined)
  const bill = { ...made(Transfer, { detailList: [new StockTransferLine()] }), exportWarehouse_dictText: '常用仓' }
  // Sets the next answer before each check, so the three cases can follow one another on the same
  // bill.
  const check = (result: unknown) => answer('checkErpPurchaseCannibalize', result).then(() => checkTransfer(bill))
  expect(await check({ isOk: true })).toBe(false)
  // This answer has no `isOk` at all, which counts as too little stock.
  expect(await check({ material_dictText: '复印纸', message: '库存不足' })).toBe(
    '（调出团队） 常用仓 仓库 复印纸 库存不足',
  )
  // A null result says nothing about the stock, so it has to stop the bill as well.
  expect(await check(null)).toBeTruthy()
})
