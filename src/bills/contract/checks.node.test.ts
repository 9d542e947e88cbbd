/*
 * Runs the checks of framework and pay contracts, without a browser, on a contract that passes all
 * of them. Each case lays a few entries over that contract and compares the first message that
 * comes back. The cases cover the parties, the plan's total, and the order in which several faults
 * at once are told.
 */
import { expect, test } from 'vitest'
import type { SplitContract } from './contract'
import { checkFiling } from './framework/checkFiling'
import { checkFrameworkParties } from './partyChecks'
import { checkAtAdministrator, checkPayContract } from './pay/checks'

type Entries = Partial<SplitContract>

const person = { psnName: '赵明', psnMobile: '13800001111' }
const signer = { isSignSeal: 1 }

/** Sealed electronically, with codes that come as numbers, and right on every page. */
const contract = (more: Entries) =>
  ({
    ...{ htlx: 2, htmc: '合同', yjgsnd: '2026', yzdw: 'owner', qddw: 'ours', fwqx: '2026-01-01', bail: 0 },
    ...{ sfyz: 1, signSealWay: 'online', yzlx: '2', yyfs: 2, qdrq: '2026-01-01', sfcd: 0, contractOrgFile: 'a.pdf' },
    bchte: '999.99',
    planList: [{ je: '333.33' }, { je: 333.33 }, { je: '333.33' }],
    classList: [],
    entrustList: [{ isSk: 1, isFk: 1, isSignSeal: 0 }],
    trusteeList: [{ gsdaId: 'ours', isFk: 1, isSk: 1, ...person }],
    ...more,
  }) as SplitContract

const noClient = '请填写委托方信息!'
const noContractor = '请填写受托方信息!'
const client = '请填写委托方联系人和联系方式!'
const contractor = '请填写受托方联系人和联系方式!'
const onePayer = '委托方有且仅有一个是付款单位!'
const onePayee = '受托方有且仅有一个是收款单位!'
const flagged = { isSk: '1', isFk: '1' }
/**
 * The shares 33.4, 33.3 and 33.3 make exactly 100, so the fifth verdict of a party case can only
 * be about the parties.
 */
const receivable = { htlx: 1, distributionMethod: 1, classList: [{ htzb: 33.4 }, { htzb: '33.3' }, { htzb: 33.3 }] }

// What is said by: the framework form, its node, the pay form, its node, and that node of a receivable contract.
test.each<[string, Entries, string[]]>([
  ['right', {}, ['', '', '', '', '']],
  ['nobody', { entrustList: [], trusteeList: [] }, [noClient, noClient, noContractor, noContractor, noContractor]],
  [
    'no signer, no own side',
    { entrustList: [{ ...flagged, ...signer }], trusteeList: [] },
    [noContractor, client, noClient, contractor, noContractor],
  ],
  [
    'no signer',
    { entrustList: [{ ...flagged, ...signer, psnName: '赵明' }] },
    [client, client, contractor, contractor, client],
  ],
  ['no agent', { trusteeList: [{ ...flagged, gsdaId: 'ours' }] }, [contractor, contractor, client, client, contractor]],
  [
    'no agent on paper',
    { signSealWay: 'offline', trusteeList: [{ ...flagged, gsdaId: 'ours' }] },
    ['', '', '', '', ''],
  ],
  ['two on the other side', { entrustList: [flagged, flagged] }, ['', '', onePayee, onePayee, '']],
  ['no flags', { entrustList: [{}], trusteeList: [person] }, ['', '', onePayer, onePayee, onePayee]],
  ['no payer among the others', { entrustList: [{ isSk: 1 }] }, ['', '', '', '', '委托方必须有一个是付款单位!']],
  ['another company', { qddw: 'other' }, ['', '', '付款签订单位与委托方(合同甲方)必须一致！', '', '']],
])('parties: %s', (_, entries, said) => {
  const bill = contract(entries)
  // The order of the checks is that of the messages in the table; a check that finds nothing
  // counts as ''.
  const verdicts = [checkFrameworkParties, checkFiling, checkPayContract, checkAtAdministrator].map(check =>
    check(bill),
  )
  verdicts.push(checkAtAdministrator({ ...bill, ...receivable }))
  expect(verdicts.map(verdict => verdict || '')).toEqual(said)
})

// The plan of the base contract makes 3 × 333.33 = 999.99, so 1000.00 is refused for a single
// cent. 0.1 + 0.2 has to equal 0.3 although plain floating-point addition misses it. Without a
// plan only an empty amount fits here.
test.each<[Entries, boolean]>([
  [{ bchte: '1000.00' }, false],
  [{ bchte: 0.3, planList: [{ je: 0.1 }, { je: 0.2 }] }, true],
  [{ bchte: '', planList: [] }, true],
  [{ planList: [] }, false],
])('the plan against the amount: %j', (entries, fits) =>
  expect(checkPayContract(contract(entries))).toBe(!fits && '计划总金额与合同金额不对等!'),
)

/** Each fault is told while all later ones are there too. */
function expectInOrder(check: (bill: SplitContract) => unknown, base: Entries, faults: [Entries, string][]) {
  // Fault number `first` is laid on together with all later ones. They are merged backwards, so
  // where two set the same entry the earlier one wins: `sfyz: 1` with no copies is told before the
  // later `sfyz: 0` takes effect.
  const told = faults.map((_, first) => {
    const left = faults.slice(first).map(([fault]) => fault)
    return check(contract(Object.assign({ ...base }, ...left.reverse())))
  })
  expect(told).toEqual(faults.map(([, message]) => message))
}

// Zero copies to be sealed are refused, but zero copies to be filed pass: with `cdfs: 0` the last
// case gets as far as the form of filing.
test('the archive node of a framework contract', () =>
  expectInOrder(checkFiling, { sfcd: '1', cdfs: 0, contractFileType: '1' }, [
    [{ classList: [{ cutContractAmount: '' }] }, '请填写“任务信息”中委托生产费用!'],
    [{ yzdw: null }, '请选择业主单位'],
    [{ qdrq: '' }, '请选择签订日期'],
    [{ sfyz: 1, yyfs: '0' }, '请输入用印份数'],
    [{ sfyz: 0 }, '请选择无正式合同'],
    [{ glskht: 1 }, '请选择收款合同名称'],
    [{ sfcd: null }, '请选择是否存档'],
    [{ contractOrgFile: '' }, '请上传合同原件或扫描件'],
    [{ cdfs: '' }, '请输入存档份数'],
    [{ contractFileType: null }, '请选择存档形式'],
  ]))

// The empty plan comes last because its total of 0 equals the amount 0. It therefore passes the
// comparison of totals and is told only once the shares are right, too.
test("the administrator's node", () =>
  expectInOrder(checkAtAdministrator, { ...receivable, sfcd: 1, cdfs: 0 }, [
    [{ isCategoryType: 1, provisionType: '' }, '请选择采购类型'],
    [{ isCategoryType: 1, provisionType: 3, calibrationId: 'a' }, '请选择关联单据'],
    [{ yjgsnd: '', feeType: 3 }, '研发归属年度'],
    [{ contractOrgFile: null }, '请上传合同原件扫描件'],
    [{ bail: '' }, '请输入履约保证金'],
    [{ cdfs: null }, '请输入存档份数'],
    [{ bchte: 1 }, '计划总金额与合同金额不对等!'],
    [{ distributionMethod: 1, classList: [{ htzb: 99.99 }] }, '合同占比相加不等于100%，请重新填写!'],
    [{ distributionMethod: 2, classList: [{ fphte: 1 }] }, '所有分配金额总计和本次合同额不相等，请重新填写!'],
    [{ bchte: 0, planList: [] }, '请填写收付款计划'],
  ]))
