/*
 * Pins down the rounding of the payment ratios and what becomes of them when a whole is zero or
 * unknown.
 */
import { expect, test } from 'vitest'
import { paymentFigures, rate } from './figures'

// 2 of 3 is 0.6667 after rounding to four places, hence 66.67. A whole of "0.00" gives undefined,
// not 0.
test.each([
  [1, 3, '33.33'],
  [2, 3, '66.67'],
  [0.12345, 1, '12.35'],
  [0, 80000, '0.00'],
  [5, '0.00', undefined],
])('%j of %j is %j per cent', (part, whole, percent) => {
  expect(rate(part, whole)).toBe(percent)
})

// Project total and rate, contract total and rate, this payment's rate.
test.each([
  [50000, 200000, 20000, '100000.00', '30000', ['80000.00', '40.00', '50000.00', '50.00', '30.00']],
  [0, 0, 0, 100000, '30000', ['30000.00', '30.00', '30000.00', '30.00', '30.00']],
  [50000, 200000, 20000, 100000, '', ['50000.00', '25.00', '20000.00', '20.00', '0.00']],
  [50000, 200000, null, '0.00', '10', ['50010.00', '25.01', '10.00', undefined, undefined]],
  [undefined, undefined, 0.1, '', '0.2', ['0.20', undefined, '0.30', undefined, undefined]],
])('%j of %j and %j of %j paid, %j now', (onProject, projectBase, onContract, adjusted, payment, figures) => {
  // `Object.values` goes by the order of the keys in `paymentFigures`, so reordering them there
  // breaks these rows. In the first row 50000 + 30000 = 80000, which is 40.00 per cent of 200000.
  expect(Object.values(paymentFigures({ onProject, projectBase, onContract }, adjusted, payment))).toEqual(figures)
})
