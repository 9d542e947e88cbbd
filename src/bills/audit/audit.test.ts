/*
 * Exercises the audit bills on a stage that is set up afresh before each test: what choosing a
 * project fills in, how titles are put together, and the checks and calculations on single rows.
 * The project tests find a project by name through the list endpoint and hand it to the
 * `fromProject` of one kind. `control` changes how chosen endpoints answer, and `received` serves
 * to count requests.
 */
import { control, received, stage } from '#tests/stage'
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { queryOmcProjectList } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import { takeChoice } from '@/fields/choice'
import { titleOf, type AuditBill, type AuditKind } from './auditBill'
import { dictionariesOf } from './dictionaries'
import { disclaimer, Disclaimer } from './disclaimer'
import { endBounds, Exemption, partiesOf } from './exemption'
import { checkLitigation, claimRow, litigation, Litigation } from './litigation'
import { productionTeams, type Project } from './project'
import { askBeforeSwitch } from './projectSwitch'
import { feeOn, feeRow, settlementFee } from './settlementFee'
import { transfer } from './transfer'

/**
 * The three projects cover the cases told apart below: a contract with payment nodes, a contract
 * without any, and no collection contract.
 */
const [WITH_NODES, WITHOUT_NODES, WITHOUT_CONTRACT] = ['巢湖湿地修复方案', '滁河排污口排查', '皖南矿山复绿咨询']
const kinds = { disclaimer, litigation, transfer, settlementFee } as unknown as Record<string, AuditKind<AuditBill>>

/**
 * The first match is taken with `!`, which checks nothing at run time, so each name used here has
 * to exist in the staged data.
 */
const projectCalled = async (projectName: string) =>
  rowsOf(need(await queryOmcProjectList<PageResult<Project>>({ projectName })))[0]!
/**
 * The fresh `{}` is its own key in `dictionariesOf`, so no call shares `dictOptions` with another.
 */
const broughtBy = async (kind: string, projectName: string) =>
  kinds[kind]!.fromProject(await projectCalled(projectName), dictionariesOf({}))

let screen: Awaited<ReturnType<typeof stage>>
// Vitest treats a function returned from `beforeEach` as a cleanup. `void` makes the hook resolve
// to undefined whatever `stage` yields.
beforeEach(async () => void (screen = await stage(() => null)))

describe('what a project brings', () => {
  // Matches three values of which the first and third are equal and the second differs: "7,9,7"
  // passes, "7,7,7" and "7,9" do not. It proves that teams keep the order of the tasks and are not
  // merged.
  const aba = expect.stringMatching(/^([^,]+),(?!\1,)[^,]+,\1$/)
  const signed = { contractName: `${WITHOUT_NODES}技术服务合同` }
  // A missing contract has to clear both entries with empty texts, so that nothing of an earlier
  // project remains. The transfer case spells out null instead.
  const unsigned = { contractId: '', contractName: '' }

  // prettier-ignore
  test.each([
    ['disclaimer', WITH_NODES, { contractAmount: 100_000, totalAmountReceived: 30_012.34, productionTeam: aba, productionTeamId: aba,
      taskInfoList: [{ contractProportion: 50, allocationAmount: 50_000 }, {}, {}], disclaimerInfoList: [] }],
    ['disclaimer', WITHOUT_NODES, { ...signed, totalAmountReceived: 0, productionTeam: '', taskInfoList: [] }],
    ['disclaimer', WITHOUT_CONTRACT, { ...unsigned, contractAmount: '', totalAmountReceived: '' }],
    ['litigation', WITH_NODES, { productTeam: aba, productTeamName: aba,
      auditLitigationDetail: [{ paymentNodeName: '预付款', paymentMoney: 30_000 }, {}, {}] }],
    ['litigation', WITHOUT_NODES, { ...signed, productTeam: '', auditLitigationDetail: [] }],
    ['litigation', WITHOUT_CONTRACT, { ...unsigned, auditLitigationDetail: [] }],
    ['transfer', WITH_NODES, { productionTeam: aba, productionTeamId: aba,
      details: [{}, { paymentName: '初稿款', receivableAmount: 50_000, invoicingAmount: 20_000, refundedAmount: 12.34 }, {}] }],
    ['transfer', WITHOUT_NODES, { ...signed, details: [] }],
    ['transfer', WITHOUT_CONTRACT, { contractId: null, contractName: null, details: [] }],
    ['settlementFee', WITH_NODES, { detailList: [{ manageMoney: '6000.00' }, { manageMoney: '2.47' }, { manageMoney: null }] }],
    ['settlementFee', WITHOUT_NODES, { ...signed, detailList: [] }],
    ['settlementFee', WITHOUT_CONTRACT, { ...unsigned, detailList: [] }],
  ])('to %s: %s', async (kind, project, entries) => expect(await broughtBy(kind, project)).toMatchObject(entries))

  // Each case refuses one request behind `fromProject`. The server's message has to reach the
  // caller, and no half-filled set of entries may come back.
  test.each([
    ['disclaimer', 'erpProgressPayment/listForAudit'],
    ['disclaimer', 'erpOmcProjectTaskFinal/queryPageList'],
    ['litigation', 'erpOmcProjectTask/list'],
    ['transfer', 'queryListByContractId'],
    ['settlementFee', 'erpOmcContractManagerFinal/listForAudit'],
  ])('is nothing for %s when %s is refused', async (kind, path) => {
    await control('refuse', path, { message: '服务繁忙' })
    await expect(broughtBy(kind, WITH_NODES)).rejects.toThrow('服务繁忙')
  })

  test('a disclaimer gets all tasks of its project, or none', async () => {
    const { id: projectId } = await projectCalled(WITH_NODES)
    await control('rows', 'erpOmcProjectTaskFinal', 12, { projectId })
    const { taskInfoList } = (await broughtBy('disclaimer', WITH_NODES)) as Disclaimer
    expect(taskInfoList.length).toBeGreaterThanOrEqual(12)

    // The page announces a total of 2 but holds one record, so the read must fail instead of
    // passing on a shortened list.
    const body = { success: true, code: 200, result: { records: [{}], total: 2 } }
    await control('refuse', 'erpOmcProjectTaskFinal/queryPageList', { body })
    await expect(broughtBy('disclaimer', WITH_NODES)).rejects.toThrow('明细没有读取完整')
  })

  test('keeps repeated, unknown and empty teams', () => {
    // One place is kept per task. The null team leaves an empty last place, hence the trailing
    // comma, and 9, which the table lacks, stands for itself among the names.
    const tasks = ['7', '7', '9', null].map(productTeam => ({ id: '', productTeam }))
    const teams = [{ value: '7', text: '水组', title: '水组' }]
    expect(productionTeams(tasks, teams)).toEqual({ ids: '7,7,9,', names: '水组,水组,9,' })
  })
})

describe('the title', () => {
  const createTime = '2024-03-05 09:12:30'
  // The bill's own name, its dictionary text and the register's name all differ, so the title
  // shows which source was used.
  const stored = async () => ({
    createTime,
    projectId: (await projectCalled(WITH_NODES)).id!,
    projectName: '旧名',
    projectId_dictText: '今名',
  })
  const title = (kind: string, bill: object) => titleOf(kinds[kind]!, bill as AuditBill)
  const register = encodeURIComponent('erp_omc_project,project_name,id')

  // The last column is the title of a bill without a project. The empty part is dropped, so no
  // double hyphen appears.
  test.each([
    ['disclaimer', `回款免责申请单-${WITH_NODES}-周敏-2024-03-05`, '回款免责申请单-周敏-2024-03-05'],
    ['litigation', '诉讼申请单-今名-周敏-2024年03月05日', '诉讼申请单-周敏-2024年03月05日'],
    ['transfer', `移交申请-${WITH_NODES}-周敏-2024-03-05`, '移交申请-周敏-2024-03-05'],
    ['settlementFee', `管理结算费用单-${WITH_NODES}-周敏-2024年03月05日`, '管理结算费用单-周敏-2024年03月05日'],
  ])('of %s', async (kind, withProject, without) => {
    expect(await title(kind, await stored())).toBe(withProject)
    expect(await title(kind, { createTime })).toBe(without)
  })

  test('takes the bill’s own name while the register can’t be read, and reads that only once', async () => {
    // The same object has to serve all the calls, because dictionaries are kept per bill. The
    // first read fails and stores nothing, the second succeeds, and the third is answered from
    // memory without a new request.
    const bill = await stored()
    await control('refuse', register)
    expect(await title('transfer', bill)).toContain('-旧名-')
    expect(await title('transfer', bill)).toContain(WITH_NODES)
    const reads = (await received(encodeURIComponent(register))).length
    await title('transfer', bill)
    expect(await received(encodeURIComponent(register))).toHaveLength(reads)
  })
})

// The missing contract is reported before the amounts are looked at. The text "0.00" is truthy and
// passes, while the number 0 and null count as unfilled; `false` means there is no objection.
test.each([
  ['', [], '该项目还未签收款合同!'],
  ['H1', [], false],
  ['H1', [5, '0.00'], false],
  ['H1', [5, 0], '请完善诉讼信息!'],
  ['H1', [null], '请完善诉讼信息!'],
])('a litigation with the contract "%s" and the amounts %j', (contractId, amounts, verdict) => {
  const auditLitigationDetail = amounts.map(paymentMoney => ({ paymentMoney }))
  expect(checkLitigation({ ...new Litigation(), contractId, auditLitigationDetail })).toBe(verdict)
})

// The fee is a fifth of the amount, rounded to cents: 5.025 gives 1.005 and has to become 1.01. A
// zero amount has a fee of "0.00", but an empty one has none, which is null.
test.each([
  [12.34, '2.47'],
  ['100', '20.00'],
  [5.025, '1.01'],
  [0, '0.00'],
  ['', null],
  [null, null],
])('the fee on %j', (amount, fee) => expect(feeOn(amount)).toBe(fee))

test('a stored fee follows its received amount when its row is opened', () => {
  // The stored fee of 7 is replaced by a fifth of the received 100, not of the 200 in
  // `paymentMoney`.
  const row = { paymentMoney: 200, realCollectionPaymentMoney: 100, manageMoney: 7 }
  feeRow.onOpen!(row)
  expect(row).toMatchObject({ realCollectionPaymentMoney: '100.00', manageMoney: '20.00' })
})

// A zero turns into "0.00", which `checkLitigation` accepts, while null turns into an empty text,
// which it still refuses.
test.each([
  [12.34, '12.34'],
  [0, '0.00'],
  [null, ''],
])('a claim of %j is a text once its row has been opened', (paymentMoney, text) => {
  const claim = { paymentMoney }
  claimRow.onOpen!(claim)
  expect(claim.paymentMoney).toBe(text)
})

// The first month counts as one of the three, so the limit lies two months later, even across a
// year's end: 2024-11 allows up to 2025-01.
test.each([
  ['2024-05', { min: '2024-05', max: '2024-07' }],
  ['2024-11', { min: '2024-11', max: '2025-01' }],
  ['', {}],
])('an exemption from "%s" ends within three months', (first, bounds) => expect(endBounds(first)).toEqual(bounds))

// The expected values follow the key order of `partiesOf`: team, undertaker, project heads. The
// type may be a text or a number.
test.each([
  ['1', ['团队', null, null]],
  [2, [null, '承接人', null]],
  ['3', [null, null, '甲,乙']],
])('the parties of an exemption of type %j', (exemptionType, parties) => {
  // The old values must not survive a change of type. Only the project heads are carried over, and
  // only for type 3.
  const former = { exemptionManagementTeam: '旧', exemptionUndertaker: '旧', exemptionProjectHead: '甲,乙' }
  const bill = { ...new Disclaimer(), managementTeam: '团队', undertaker: '承接人' }
  expect(Object.values(partiesOf({ ...new Exemption(), ...former, exemptionType }, bill))).toEqual(parties)
})

describe('a disclaimer’s project', () => {
  test('is taken unasked the first time, and not read again after its field was emptied', async () => {
    const bill = new Disclaimer()
    const brings = vi.fn()
    const options = askBeforeSwitch(bill, { brings })
    // Choosing, emptying and choosing again must bring the project's data once, for the first
    // choice.
    for (const value of ['P1', '', 'P1'])
      await takeChoice({ record: bill, name: 'projectId', options }, { value, picked: value ? { id: value } : {} })
    expect(bill.projectId).toBe('P1')
    expect(brings).toHaveBeenCalledOnce()
  })

  test.each([
    ['another project', { projectId: 'P1' }],
    ['exemptions but no project', { disclaimerInfoList: [new Exemption()] }],
  ])('is asked about on a draft with %s', async (_, draft) => {
    // The promise is kept without awaiting it, because it needs the click on 取消 to settle;
    // awaiting it here would block the test before that click.
    const answer = askBeforeSwitch({ ...new Disclaimer(), ...draft }, {}).accept!({ id: 'P2' })
    await screen.getByRole('button', { name: '取消' }).click()
    expect(await answer).toBe(false)
  })
})
