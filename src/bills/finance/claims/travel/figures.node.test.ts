/*
 * Pins down the figures of a travel claim: the length of a journey, the subsidy for a drive, what
 * is to be paid, and what goes beyond a loan. The functions return just the fields they can
 * derive, so an empty object means that nothing changes.
 */
import { expect, test } from 'vitest'
import { beyondLoan, duration, payable, subsidy } from './figures'
import type { TravelClaimBill, TravelDetailRow } from './records'

const setOutTime = '2024-05-01 08:00:00'

// 57 hours make 2 days and 9 hours. An end before the start is moved to the start.
test.each([
  ['2024-05-03 17:00:00', { days: '2天9小时' }],
  ['2024-05-02 07:00:00', { days: '0天23小时' }],
  [setOutTime, { days: '0天0小时' }],
  ['2024-05-01 07:00:00', { days: '0天0小时', backTime: setOutTime }],
  ['', {}],
])('a journey that ends at "%s"', (backTime, length) => {
  expect(duration({ setOutTime, backTime })).toEqual(length)
})

// The price is a code: "1" pays 1 yuan, "2" pays 1.5 and all else 0.5, so 7 km at "3" give 3.50. A
// missing price yields no amount, but an empty or null one counts as 0.5.
test.each<[string, TravelDetailRow, TravelDetailRow]>([
  ['at 1 yuan', { subsidyUnitPrice: '1' }, { mileage: '20', amount: '20.00' }],
  ['at 1.5 yuan', { subsidyUnitPrice: 2 }, { mileage: '20', amount: '30.00' }],
  ['at any other price', { subsidyUnitPrice: '3', endMileage: '107' }, { mileage: '7', amount: '3.50' }],
  ['whose price was never chosen', {}, { mileage: '20' }],
  ['whose price was cleared', { subsidyUnitPrice: '' }, { mileage: '20', amount: '10.00' }],
  ['stored without a price', { subsidyUnitPrice: null, amount: 4 }, { mileage: '20', amount: '10.00' }],
  ['backwards', { subsidyUnitPrice: '1', endMileage: '90' }, { mileage: '0', amount: '0.00' }],
  ['with one reading', { subsidyUnitPrice: '1', endMileage: '' }, {}],
])('a drive %s', (_, row, figures) => {
  expect(subsidy({ startMileage: '100', endMileage: '120', ...row })).toEqual(figures)
})

/**
 * Every claim carries a drive of 30, so a total that included drives would fail below.
 */
const claim = (amounts: string[], entries: Partial<TravelClaimBill>) =>
  ({ travelDetail: amounts.map(amount => ({ amount })), reimbursementDetail: [{ amount: 30 }], ...entries }) as never

test('the trips less the offsets are paid, the drives are not', () => {
  // Plain floating-point addition would give 0.30000000000000004 here.
  expect(payable(claim(['0.10', '0.20'], {}))).toEqual({ currentPaymentAmount: 0.3 })
  expect(payable(claim(['200.00'], { chargedAmount: '300.00' }))).toEqual({ currentPaymentAmount: -100 })
})

// Only the part above the open loan is paid: 4000 − 3500 = 500. Without a loan nothing is derived.
test.each([
  ['4000.00', '7', { paymentAmount: '500.00' }],
  ['3500.00', '7', { paymentAmount: 0 }],
  ['4000.00', null, {}],
])('trips of %s against 3500.00 open on the loan %s', (amount, loanBillId, beyond) => {
  expect(beyondLoan(claim([amount], { loanBillId, outstandingAmount: '3500.00' }))).toEqual(beyond)
})
