/*
 * Checks the rules by which the tender bills take data from each other and from a project or an
 * account, along with their titles, verdicts and sent bodies. Most cases call the functions
 * directly on bills made by `filled`. Those that need a user, a server answer or a page mount the
 * stage first, and steer the server with `control` and read its calls with `received`. Verdicts
 * share one convention: `false` lets the user go on, a text is the reason to stop.
 */
import { isAt, tap } from '#tests/roads/taps'
import { control, received, stage } from '#tests/stage'
import { describe, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { erpOmcTenderResultAdd } from '@/api'
import { need } from '@/api/request'
import { assign } from '@/fields'
import { openPage, pressBack } from '@/platform'
import { isWebAddress } from './accountSections'
import { noReceiptContract, yearAsText } from './bid'
import {
  fromAccount,
  platformAccount,
  platformAccountChange,
  PlatformAccountBill,
  updateStatus,
} from './platformAccount'
import { changeOf, fromProject, tender, Tender } from './tender'
import { reviewOf, TenderFile } from './tenderFile'
import { Bidder, bidderRow, isReviewed, oneWinner, resultOf, tenderResult, TenderResult } from './tenderResult'

/**
 * Assigns the entries in order, so a later one wins. Passing typed values first and a takeover
 * second replays what happens when a user picks an archive on a bill that is already partly filled
 * in.
 */
function filled<M extends object>(bill: M, ...entries: Partial<NoInfer<M>>[]) {
  for (const some of entries) assign(bill, some)
  return bill
}

describe('takeovers', () => {
  // Holds the edge values on purpose: a fee of 0 has to survive as 0, while a `needHelp` of null
  // has to arrive as an empty text. The year is a number here and a text on the bills.
  const archived = {
    id: 'a1',
    finalNo: 'TBDA1',
    tenderCode: 'TB1',
    prepareProjectId: 'p1',
    year: 2026,
    entryFee: 0,
    tenderEndDate: '2026-05-01 09:30:00',
    tenderUnit: 'c1',
    tenderPerson: 'e1',
    tenderPerson_dictText: '林浩',
    needHelp: null,
  }
  // The archive above has neither a phone nor a file, so these former values must be emptied by a
  // takeover and not linger beside the new tender's data.
  const typed = { ownerTel: '13900000000', tenderFile: 'old.pdf', tenderFinalCode: 'OLD' }
  const emptied = { ownerTel: '', tenderFile: '', year: '2026', tenderUnit: 'c1' }
  const service = { id: 's', serviceType: 'B0101', serviceName: '环评' }

  test('a change keeps its own number, and loses the rows of the former tender', () => {
    // The change's `tenderFinalCode` is the archive's `tenderCode`, TB1, and not its `finalNo`,
    // TBDA1. The bill's own `tenderCode` stays TB2.
    const bill = filled(new Tender(), { ...typed, tenderCode: 'TB2', itemList: [service] }, changeOf(archived, []))
    expect(bill).toMatchObject({ ...emptied, tenderCode: 'TB2', tenderFinalCode: 'TB1', prepareProjectId: 'p1' })
    expect(bill).toMatchObject({ itemList: [], needHelp: '', tenderPerson_dictText: '林浩', bpmBizTitle: undefined })
  })

  test('a review keeps its agency and its own tender unit', () => {
    const own = { tenderAgent: '衡正', tenderUnitId: 'c2' }
    const personList = [{ id: 'u1', tenderPerson: 'e1', responsiblePart: '' }]
    const bill = filled(new TenderFile(), { ...typed, ...own }, reviewOf(archived, personList))
    // A review refers to the archive by `finalNo`, and gets its `bidFee` from the archive's
    // `entryFee`. `tenderUnitId` is the review's own choice and stays c2 beside the archive's c1.
    expect(bill).toMatchObject({ ...emptied, ...own, tenderFinalCode: 'TBDA1', bidFee: 0, personList })
  })

  test.each([
    [{ id: 'f1', tenderAgent: '衡正' }, '衡正'],
    [null, ''],
  ])('a result has the agency of the review %j', (tenderFileFinal, tenderAgent) => {
    // The old agency has to go even when the archive has no review: then it becomes empty, not
    // 旧代理.
    const before = { ...typed, tenderAgent: '旧代理', resultUnitList: [new Bidder()] }
    const bill = filled(new TenderResult(), before, resultOf({ ...archived, tenderFileFinal }, []))
    expect(bill).toMatchObject({ ...emptied, tenderAgent, tenderFinalCode: 'TBDA1', resultUnitList: [] })
    expect(bill.bidOpeningData).toBe(archived.tenderEndDate)
  })

  // Without an `id` a takeover consists of the emptied code alone, so assigning it leaves the
  // bill's other entries as they are.
  test.each([changeOf, reviewOf, resultOf])('a cleared archive copies nothing (%#)', takeover =>
    expect(takeover({}, [])).toEqual({ tenderFinalCode: '' }),
  )

  test('a project gives its region and street under other names, and rows only where it has some', () => {
    // `projectAddress` means the street on a project but the region on a bill. The street
    // therefore moves to `detailedAddress`, and `areaCode` takes its place.
    const project = { projectName: '河道', areaCode: '34,3401', projectAddress: '环城路', teamName: 't1' }
    const taken = fromProject(project, [])
    expect(taken).toMatchObject({ projectAddress: '34,3401', detailedAddress: '环城路', businessTeam: 't1', year: '' })
    // The key itself must be absent: an empty list would wipe the rows the bill already has.
    expect(taken).not.toHaveProperty('itemList')

    const category = { id: 's', categoryCode: 'B0101', categoryName: '环评' }
    // When a project has both, `oldTeamId` (t0) is preferred to `teamName` (t1).
    expect(fromProject({ ...project, oldTeamId: 't0' }, [category])).toMatchObject({
      businessTeam: 't0',
      itemList: [{ ...category, ...service }],
    })
  })

  test('an application is called after its project and its number, which may come later; a change as it was', async () => {
    // The title contains the name of the signed-in user, here 周敏, so the stage has to be up before
    // a title is asked for.
    await stage({ render: () => null })
    const titleOf = (bill: Partial<Tender>) => tender.title!(filled(new Tender(), bill), 'draft')
    const bill = { projectName: '河道', tenderCode: 'TB1' }
    expect(titleOf(bill)).toBe('河道-周敏-TB1')
    expect(titleOf({ ...bill, applyType: 2, bpmBizTitle: '变更' })).toBe('变更')
    expect(titleOf({})).toBeUndefined()
  })

  test('an account gives its code as the number, and its lack of a password', () => {
    const bill = filled(new PlatformAccountBill(), { ptzhbm: 'PTZH1', mm: 'old' })
    expect(fromAccount({})).toEqual({})
    // A null password overwrites the old one with an empty text; keeping "old" would pair it with
    // another account.
    expect(filled(bill, fromAccount({ id: 'k', ptzhbm: 'PT0001', mm: null }))).toMatchObject({
      ptzhbm: 'PT0001',
      mm: '',
    })
  })
})

test('a stored year goes back as a text, with the words beside it', () => {
  const bill = Object.assign(new Tender(), { year: 2026, year_dictText: '2026年' })
  yearAsText(bill)
  expect(bill).toMatchObject({ year: '2026', year_dictText: '2026年' })
})

describe('a result', () => {
  const BOTH = '外部单位与内部单位只可有一个中标'
  const bids = (results: (string | number)[]) => results.map(bidResult => filled(new Bidder(), { bidResult }))

  // Code 1 marks a winner, as a number or a text. Own 1 beside ["2", 1] gives `BOTH`, and so does
  // own "1" beside two winners, so that message comes before the one about several outside
  // winners, which needs an own result that hasn't won.
  test.each([
    ['1', [], false],
    ['1', ['2', '3'], false],
    ['2', ['1', '2'], false],
    [1, ['2', 1], BOTH],
    ['1', ['1', '1'], BOTH],
    ['', [1, '1'], '已有中标单位'],
  ])('of its own %j beside %j: %j', (bidResult, others, verdict) =>
    expect(oneWinner({ bidResult }, bids(others))).toBe(verdict),
  )

  test.each([
    ['1', '2', false],
    ['2', '1', '已有中标单位'],
  ])('of its own %j beside another winner takes a row with %j: %j', (bidResult, ofRow, verdict) => {
    // The row under test is passed apart from `others`, which already holds one winner. A row with
    // "2" is accepted all the same, since it adds no second winner; a row with "1" is refused.
    const { check } = bidderRow(filled(new TenderResult(), { bidResult }))
    expect(check!(bids([ofRow])[0]!, { others: bids(['1']) })).toBe(verdict)
  })

  // A stored name is sent as `tenderUnit` in place of the id, and without one the id goes out.
  // `draftFlag` is false for a draft and true for a submission; at a node only the name is
  // checked.
  test.each([
    ['draft', '一部', { tenderUnit: '一部', draftFlag: false }],
    ['submit', '', { tenderUnit: 'c1', draftFlag: true }],
    ['node', '一部', { tenderUnit: 'c1' }],
  ] as const)('is sent at "%s" with the stored name %j', (step, tenderDeptName, sent) =>
    expect(tenderResult.body!(filled(new TenderResult(), { tenderUnit: 'c1', tenderDeptName }), step)).toMatchObject(
      sent,
    ),
  )
})

test('a company that is chosen goes out in place of the stored name', async () => {
  await stage({ render: () => null })
  // The bill starts with both an id and a stored name. Choosing a company must clear the name, or
  // the body would keep sending 一部 in place of the new choice.
  const id = need(await erpOmcTenderResultAdd<string>({ tenderUnit: 'c1', tenderDeptName: '一部' }))
  await openPage(`/pages/project/ErpOmcTenderResultForm?id=${id}`)
  const unit = screen.getByRole('region', { name: '投标单位信息(内部)' }).getByLabelText('投标单位')
  await unit.click()
  await screen.getByRole('radio', { name: '柯湾检测技术有限公司' }).click()
  await tap('确定')
  await expect.element(unit).toHaveTextContent('柯湾检测技术有限公司')
  await tap('保存')
  await isAt('/stage')
  const { tenderUnit, tenderDeptName } = (await received('erpOmcTenderResult/edit')).at(-1)!.body as TenderResult
  expect([tenderUnit, tenderDeptName]).toEqual([expect.stringMatching(/^\d+$/), ''])
})

// The two checks read the same count in opposite ways: 0 contracts is fine but 0 reviews stops the
// user, and 2 turns both round. When the request fails, the first passes on the server's message
// and the second has a text of its own.
test.each([
  [{ success: true, result: 0 }, false, '请先添加投标文件审核!'],
  [{ success: true, result: 2 }, '该项目已签收款合同，无法进行投标!', false],
  [{ success: false, message: '服务繁忙' }, '服务繁忙', '请求错误，请稍后再试!'],
])('the count %j, of contracts and of reviews', async (answer, ofContracts, ofReviews) => {
  await stage({ render: () => null })
  for (const path of ['totalCount', 'countBytenderid'])
    await control('refuse', path, { body: { code: 200, ...answer } })
  expect(await noReceiptContract({ tenderFinalCode: 'TBDA1' })).toBe(ofContracts)
  expect(await isReviewed(new TenderResult())).toBe(ofReviews)
})

describe('an account', () => {
  const account = (entries: Partial<PlatformAccountBill>) => filled(new PlatformAccountBill(), entries)

  // The status depends on `lx` first: an application with `changeStatus` "invalid" still gets
  // none, because only a change may set it.
  test.each([
    [{ lx: 2, changeStatus: 'invalid' }, '3'],
    [{ lx: '2', changeStatus: '' }, '2'],
    [{ lx: 1, changeStatus: 'invalid' }, undefined],
  ])('%j asks for the status %j', (entries, status) =>
    expect((platformAccountChange.body!(account(entries), 'draft') as { status?: string }).status).toBe(status),
  )

  test.each([
    ['采购网', '采购网-林浩-PT1'],
    ['', '林浩-PT1'],
  ])('on %j is titled %j', (ptmc, title) =>
    expect(platformAccount.title!({ ...account({ ptmc, ptzhbm: 'PT1' }), proposer_dictText: '林浩' }, 'draft')).toBe(
      title,
    ),
  )

  test.each([
    [{ success: true, message: '操作成功！' }, '操作失败！'],
    [{ success: false, message: '账号已注销' }, '账号已注销'],
  ])('has its status updated for a change alone, and stopped by %j ends in %s', async (answer, said) => {
    await stage({ render: () => null })
    // The `result` of 0 makes the callback below return false in both cases. After a success the
    // server's 操作成功！ would mislead, so the general refusal is expected in its place.
    await control('refuse', 'updateStatus', { body: { ...answer, code: 200, result: 0 } })
    // Calls from earlier cases may still be on record, so only those after this count are
    // compared. Exactly one is expected: the application with `lx` 1 returns before any request.
    const before = (await received('updateStatus')).length
    expect(await updateStatus(account({ lx: 1 }), () => false)).toBeFalsy()
    expect(await updateStatus(account({ lx: '2', ptzhbm: 'PT1' }), ({ result }) => !!result)).toBe(said)
    expect((await received('updateStatus')).slice(before).map(call => call.query)).toEqual([{ code: 'PT1' }])
  })

  test('isn’t left without a question while its status is being updated', async () => {
    const screen = await stage({ render: () => null })
    await control('hold', 'updateStatus')
    // The answer is held back, so awaiting this would block the test before it could press back.
    void updateStatus(account({ lx: '2', ptzhbm: 'PT1' }), () => true)
    pressBack()
    await expect.element(screen.getByText('尚未完成，要离开吗？')).toBeVisible()
    await control('clear')
  })

  // `isWebAddress` is a verdict too, false for a good address, hence the negation in the test.
  test.each([
    ['https://ggzy.example.com:8443/login?from=1', true],
    ['www.example.com', true],
    ['http://10.0.0.8', true],
    ['采购网', false],
    ['https://a b.com', false],
  ])('%j is a web address: %j', (text, isOne) => expect(!isWebAddress(text)).toBe(isOne))
})
