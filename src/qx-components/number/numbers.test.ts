/*
 * Pins what number fields keep of a text: tables for the pure functions first, then a money and a
 * number field mounted on one reactive record. The last test follows the amount through page
 * value, mere focus, typing and leaving, and compares the record with the texts that `onTyped` was
 * told at each stage.
 */
import { reactive } from 'vue'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { fields } from '@/fields'
import { stage } from '#tests/stage'
import { boundMoney, boundNumber, inForm, typedNumber } from './numbers'

// "1.2.3" splits into 1, 2 and 3; all after the first point is joined, which gives 1.23.
test.each([
  ['12.5', '12.5'],
  ['１２。５', '12.5'],
  ['1,234.50元', '1234.50'],
  ['1.2.3', '1.23'],
  ['-5-', '-5'],
  ['abc', ''],
])('typed %s stays %s', (typed, kept) => expect(typedNumber(typed)).toBe(kept))

// Big reads 1.005 as an exact decimal, so the half rounds up to 1.01. -0.001 rounds to "-0.00" and
// loses its minus.
test.each([
  ['0.4', { digit: 0, min: 1 }, '1'],
  ['3.14159', { digit: 2 }, '3.14'],
  ['1.005', { digit: 2 }, '1.01'],
  ['150', { digit: 0, max: 100 }, '100'],
  ['-0.001', { digit: 2 }, '0.00'],
  ['-', { digit: 1 }, ''],
])('number %s within %o is %s', (typed, bounds, left) => expect(boundNumber(typed, bounds)).toBe(left))

/**
 * With max -20, 50 is first cut to -20, then lifted by min to 0.
 */
const usual = { min: 0, max: 99999999, isMinus: true }
test.each([
  ['123456789', usual, '99999999.00'],
  ['-5', usual, '0.00'],
  ['12.345', usual, '12.35'],
  ['12.', usual, '12.00'],
  ['-12.5', { min: -99999999, isMinus: false }, '-12.50'],
  ['7', { ...usual, max: 0 }, '0.00'],
  ['123456789', { ...usual, max: null }, '123456789.00'],
  ['50', { ...usual, max: -20 }, '0.00'],
])('amount %s within %o is %s', (typed, bounds, left) => expect(boundMoney(typed, bounds)).toBe(left))

test('what is no number stays as it came', () => expect(inForm('面议', 2)).toBe('面议'))

test('the page sets a value in its form but never cut; the user types within bounds', async () => {
  const bill = reactive<{ amount: string | number; rate: string | number }>({ amount: 150000000, rate: 0 })
  const typed: string[] = []
  const f = fields(bill)
  const screen = await stage(() => [
    f.money('amount', '合同额', { max: 1000, onTyped: text => typed.push(text) }),
    f.number('rate', '税率', { digit: 2 }),
  ])
  const amount = screen.getByLabelText('合同额')
  await expect.element(amount).toHaveValue('150000000.00')
  expect([bill, typed]).toEqual([{ amount: '150000000.00', rate: 0 }, []])

  // Looking at an amount changes nothing.
  await amount.click()
  await userEvent.tab()
  expect([bill.amount, typed]).toEqual(['150000000.00', []])

  await amount.fill('1500')
  expect(bill.amount).toBe('1500')
  await userEvent.tab()
  expect(bill.amount).toBe('1000.00')
  expect(typed).toEqual(['1500', '1000.00'])

  // The field has been left, so a new page value shows in its form at once.
  bill.amount = 88.5
  await expect.element(amount).toHaveValue('88.50')
})
