/*
 * Checks what a leaver still owes for trainings, for one training around the bounds of its service
 * and for several together.
 */
import { expect, test } from 'vitest'
import { deductionsOf, remainingDeduction } from './deduction'

/**
 * The service is 1094 days from start to end, so 2025-07-01, 547 days in, leaves exactly half of
 * the fee.
 */
const training = {
  serviceStartDate: '2024-01-01',
  serviceEndDate: '2026-12-30',
  trainingServiceLimit: '1094',
  trainingFee: 3000,
}

test.each([
  ['without a day', '', {}, '0.00'],
  ['before the service', '2023-12-31', {}, '0.00'],
  ['on its first day', '2024-01-01', {}, '3000.00'],
  ['halfway', '2025-07-01', {}, '1500.00'],
  ['a day before its end', '2026-12-29', {}, '2.74'],
  ['on its last day', '2026-12-30', {}, '0.00'],
  ['after it', '2026-12-31', {}, '0.00'],
  ['where it has no start', '2025-07-01', { serviceStartDate: null }, '1500.00'],
  ['where it has no end', '2025-07-01', { serviceEndDate: null }, '0.00'],
  ['where it has no length', '2025-07-01', { trainingServiceLimit: 0 }, '0.00'],
  ['where there was no fee', '2025-07-01', { trainingFee: null }, '0.00'],
])('leaving %s', (_, day, odd, owed) => expect(remainingDeduction({ ...training, ...odd }, day)).toBe(owed))

// Without trainings the total is the number 0; with them it is text, even when nothing is owed:
// '0.00'.
test.each([
  [[], '2026-12-29', 0],
  [[training], '', '0.00'],
  [[training, training], '2026-12-29', '5.48'],
])('what is owed in all, case %#', (trainings, day, total) =>
  expect(deductionsOf(trainings, day).trainingDeduction).toBe(total),
)
