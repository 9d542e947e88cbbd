/*
 * Pins down what a claim leaves open on an item, which entry a row still lacks and which message
 * stops the whole bill. A verdict of `false` means that there is no objection.
 */
import { expect, test } from 'vitest'
import { checkClaim, checkClaimRow, unreturnedOf } from './claimRules'

const item = { receivables: 1000, collectedMoney: 300, totalDeductMoney: 50, unreturnedMoney: 'as it was' }

test.each([
  ['600', '50', 0],
  ['700', '50', '-100.00'],
  ['0.1', '', '649.90'],
  ['600', null, 'as it was'],
])('claiming %j and deducting %j leaves %j', (amount, deductMoney, rest) => {
  expect(unreturnedOf({ ...item, amount, deductMoney })).toBe(rest)
})

test('a row asks for one thing after the other', () => {
  const steps = [
    {},
    { projectId: 'p' },
    { contractNo: 'c' },
    { contractMoneyItemId: 'i', amount: '1,0' },
    { amount: '1' },
  ]
  // Each step is assigned to this same object, so the entries pile up. '1,0' is not a number and
  // still draws the question for the amount.
  const row = {}
  expect([...steps, { deductMoney: 0 }].map(step => checkClaimRow(Object.assign(row, step)))).toEqual([
    '请选择项目名称',
    '请选择项目合同',
    '请选择合同款项',
    '请输入本次收款',
    '请输入本次扣款',
    false,
  ])
})

const row = (contractMoneyItemId: string | null, amount: string) => ({ contractMoneyItemId, amount })

// In the last row 600.004 + 399.997 = 1000.001, which equals 1000 only because the sum is rounded
// before it is compared.
test.each([
  ['no rows', [], false, '请填写认领信息表格！'],
  ['the one row that came is incomplete', [row(null, '1000')], true, '请完善认领信息中的数据！'],
  ['one of two that came is', [row(null, '600'), row('b', '400')], false, false],
  ['both are', [row(null, '600'), row('', '400')], false, '请确保认领信息中不存在相同的合同款项！'],
  ['an item twice', [row('a', '600'), row('a', '1')], false, '请确保认领信息中不存在相同的合同款项！'],
  ['a cent short', [row('a', '600'), row('b', '399.99')], false, '汇款金额不等于收款金额总和！'],
  ['equal once rounded', [row('a', '600.004'), row('b', '399.997')], true, false],
])('1000 received, %s', (_what, itemList, cameWithOneRow, verdict) => {
  expect(checkClaim({ isDeposit: '0', remittanceAmount: 1000, itemList }, { cameWithOneRow })).toBe(verdict)
})

test.each([
  [null, '', '请选择关联保证金申请单！'],
  ['d', null, '请输入利息金额！'],
  ['d', '05', '请输入正确的利息金额！'],
  ['d', '.5', '请输入正确的利息金额！'],
  ['d', '1.234', '请输入正确的利息金额！'],
  ['d', '5.', false],
  ['d', 0, false],
])('deposit %j with interest %j', (depositBillId, interestAmount, verdict) => {
  const bill = { isDeposit: 1, depositBillId, interestAmount, itemList: [] }
  expect(checkClaim(bill, { cameWithOneRow: false })).toBe(verdict)
})
