/*
 * Checks the small rules of the personnel bills with tables of input and expected result: scores
 * and grades, the end of probation, pay, allowances, and the entries of a reopened bill.
 */
import { expect, test } from 'vitest'
import { endOfProbation, gradeOf, scoreOf } from './assessment/assessment'
import { trialSalaryOf } from './onboarding'
import { isRoundAmount } from './postAdjustment'
import { asEdited, PostRequirementBill } from './postRequirement'
import { isPayAmount } from './regular/regularFields'

// The last code has just six characters, so there is no twelfth to score.
test('answers score by the twelfth letter of their codes', () => {
  const ranks = [1, 2, 3, 4, 5, 6].map(rank => `A02A01A01A0${rank}`)
  expect(scoreOf(Object.fromEntries([...ranks, 'A02A01'].entries()))).toBe(37)
})

// The pairs stand on both sides of a bound: 74 is still D, 75 already C.
test.each([
  [59, 'E较差'],
  [60, 'D一般'],
  [74, 'D一般'],
  [75, 'C较好'],
  [89, 'C较好'],
  [90, 'B优良'],
  [94, 'B优良'],
  [95, 'A优秀'],
])('%i points are %s', (score, grade) => expect(gradeOf(score)).toBe(grade))

// A day that the last month lacks becomes its final day: 31 January and three months give 30
// April.
test.each([
  ['2024-01-31', '1', '2024-02-29'],
  ['2023-01-31 00:00:00', 3, '2023-04-30'],
  ['2024-01-31', undefined, ''],
  ['', '3', ''],
])('probation from "%s" for %s months ends on "%s"', (entry, months, end) =>
  expect(endOfProbation(entry, months)).toBe(end),
)

test.each([
  ['0', false],
  ['0.5', false],
  ['5000.', false],
  ['5000.50', false],
  ['05', '请输入正确的工资!'],
  ['5000.505', '请输入正确的工资!'],
  ['-1', '请输入正确的工资!'],
  ['五千', '请输入工资!'],
])('the pay "%s"', (text, objection) => expect(isPayAmount('工资')(text)).toBe(objection))

// `isRoundAmount` answers false for what passes, hence the `!`. '1.05' passes by its leading 1,
// '0.50' by its closing 0; '0.55' has neither.
test.each([
  ['0.00', true],
  ['0.50', true],
  ['1.05', true],
  ['300.00', true],
  ['0.5', false],
  ['0.05', false],
  ['0.55', false],
])('the allowance "%s"', (amount, passes) => expect(!isRoundAmount(amount)).toBe(passes))

test.each([
  ['5000', '4000.00'],
  ['1234.56', '987.65'],
  ['0.01', '0.01'],
  ['99999999.00', '79999999.20'],
  ['', '0.00'],
])('a salary of "%s" is %s on probation', (salary, trial) => expect(trialSalaryOf(salary)).toBe(trial))

test('a department without anybody reopens with 0', () => {
  const bill = Object.assign(new PostRequirementBill(), { staffingQuantity: null, practicalQuantity: 0 } as object)
  asEdited(bill)
  expect(bill).toMatchObject({ staffingQuantity: '', practicalQuantity: '0' })
})
