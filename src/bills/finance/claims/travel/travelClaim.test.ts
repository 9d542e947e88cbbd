/*
 * Checks the claim's title, the body it sends, the verdicts before submitting and the message
 * about unfinished drives. The bills are built from the record's defaults with a few entries laid
 * over them, and tests that need a running page set one up with `stage`.
 */
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { TOLD } from '@/fields'
import { OffsetRow } from '../offsets'
import { checkTravelClaim, tellUnfinishedDrives } from './checks'
import { TravelClaimBill, TravelDetailRow } from './records'
import { travelClaim } from './travelClaim'

/**
 * The fixed creation time makes the date in the title predictable; `entries` come last and win
 * over it and over the defaults.
 */
const claim = (entries: Partial<TravelClaimBill>) =>
  Object.assign(new TravelClaimBill(), { createTime: '2024-03-05 10:00:00' }, entries)

// Without a team the title has no leading hyphen. The total is not formatted, so 1234.50 ends as
// 1234.5, and only a zero total is written as "0.00".
test('the title ends in the trip total', async () => {
  await stage(() => undefined)
  const titleOf = (entries: Partial<TravelClaimBill>) => travelClaim.title!(claim(entries), 'draft')
  expect(await titleOf({})).toBe('周敏-2024年03月05日-0.00')
  expect(await titleOf({ teamId: '7', travelDetail: [{ amount: '1234.50' }] })).toBe('7-周敏-2024年03月05日-1234.5')
})

// The stored trip keeps its key 4 but loses `id` and the display text, which are not known
// entries, and `mileage`, which only drives send. The fresh trip takes its index 1 as key. Drives
// of 123.50 are rounded to 124, yet count in full in 100.10 + 123.50 = 223.60.
test('the body has the sums, and of each row what it holds of the known entries', async () => {
  const stored = { id: '9', key: 4, detailType: '1', amount: 100, taxRate: 6, mileage: 3, feeType_dictText: '住宿费' }
  const fresh = Object.assign(new TravelDetailRow(), { amount: '0.10', remark: null })
  const drive = { id: '8', amount: '123.50', mileage: '247', taxRate: 6 }
  const bill = claim({ travelDetail: [stored, fresh], reimbursementDetail: [drive] })
  const body = (await travelClaim.body!(bill, 'submit')) as TravelClaimBill

  expect(body).toMatchObject({ reimbursementAmount: '100.10', kilometresAmount: '124', thisAmount: '223.60' })
  expect(body.travelDetail).toEqual([
    { key: 4, detailType: '1', amount: 100, taxRate: 6 },
    { key: 1, detailType: 1, amount: '0.10', remark: null },
  ])
  expect(body.reimbursementDetail).toEqual([{ key: 0, detailType: 2, amount: '123.50', mileage: '247' }])
})

// The first case also lacks offset rows, so it shows that drives are checked before offsets.
// Offsets may equal the 200.00 but not pass it; with 50 offset, 150 is left and 150.01 is too
// much.
test.each<[string, Partial<TravelClaimBill>, unknown]>([
  ['a drive without readings', { reimbursementDetail: [{}], chargedInfoList: [] }, TOLD],
  ['no offset row', { chargedInfoList: [] }, '请填写冲账信息'],
  ['no offset type', { chargedInfoList: [], relBillType: '' }, undefined],
  ['all offset', { chargedAmount: '200.00' }, undefined],
  ['more than all offset', { chargedAmount: '200.01' }, '本次冲账金额不能大于报销金额'],
  [
    'too much to pay',
    { chargedAmount: 50, currentPaymentAmount: 150.01 },
    '本次支付金额不能大于报销金额冲账后的剩余金额',
  ],
])('trips of 200.00 with %s', (_, entries, verdict) => {
  const bill = claim({ travelDetail: [{ amount: '200.00' }], chargedInfoList: [new OffsetRow()], ...entries })
  expect(checkTravelClaim(bill)).toBe(verdict)
})

// Rows are counted from 1, and a null start reading counts as missing just like an absent one.
test('drives without readings are named by their places', async () => {
  const screen = await stage(() => undefined)
  tellUnfinishedDrives(claim({ reimbursementDetail: [{}, { startMileage: 1 }, { startMileage: null }] }))
  await expect.element(screen.getByText('请完善自驾公里数补助明细中序号为【1，3】的明细信息！')).toBeVisible()
})
