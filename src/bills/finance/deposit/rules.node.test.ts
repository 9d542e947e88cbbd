/*
 * Checks which traits each fee category gives a deposit, and how much is paid after an earlier one
 * is counted.
 */
import { expect, test } from 'vitest'
import { currentPayment, shapeOf } from './rules'

test.each([
  ['', 'needsTender', false],
  ['1', 'isTenderFirst needsTender', false],
  [2, 'isProjectFirst converts hasEarlierDeposit', false],
  ['3', 'isTenderFirst needsTender hasLetter', true],
  ['4', 'isProjectFirst hasLetter', true],
  ['5', 'isProjectFirst hasLetter', true],
  ['9', 'needsTender', true],
])('category %j: %s', (feeCategory, traits, takesZero) => {
  // '1' is passed for every category, yet only category 2 may show an earlier deposit, since the
  // answer counts only where `converts` holds.
  const { isAmount, ...shape } = shapeOf({ feeCategory, isRelDeposit: '1' })
  expect(Object.entries(shape).flatMap(([trait, holds]) => (holds ? trait : []))).toEqual(traits.split(' '))
  expect(isAmount('0')).toBe(takesZero)
  expect(['0.00', '12.', '12.34', '012', '12.345', '-1', '1e3'].filter(isAmount)).toEqual(['0.00', '12.', '12.34'])
})

test.each([
  [5000, 3000, '2000.00'],
  [5000, 6000, 0],
  ['0.30', '0.10', '0.20'],
  ['1234.5', '', '1234.5'],
  ['', 3000, 0],
])('of a deposit of %j after an earlier one of %j, %j is paid', (deposit, earlier, paid) => {
  // An earlier 6000 exceeds 5000 and gives 0, not -1000; without an earlier one the deposit comes
  // back unformatted.
  expect(currentPayment(deposit, earlier)).toBe(paid)
})
