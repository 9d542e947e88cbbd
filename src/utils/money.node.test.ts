/*
 * Checks amounts in capitals, exact arithmetic and the display with two decimals.
 */
import { expect, test } from 'vitest'
import { convertCurrency, minus, money, plus, sum, times } from './money'

// Zeros in a row are read as one 零 before the next digit, and four of them drop their group's
// unit: 100000001 has no 万. '1,000' is 1 because `parseFloat` stops at the comma. Only four
// decimals are read, so 12.00001 names none, yet gets no 整.
test.each([
  [0, '零元整'],
  ['', ''],
  [1, '壹元整'],
  [10, '壹拾元整'],
  [15, '壹拾伍元整'],
  [1001, '壹仟零壹元整'],
  [10000, '壹万元整'],
  [100010, '壹拾万零壹拾元整'],
  [1000000, '壹佰万元整'],
  [10010000, '壹仟零壹万元整'],
  [100000000, '壹亿元整'],
  [100000001, '壹亿零壹元整'],
  [20300.7, '贰万零叁佰元柒角'],
  [0.5, '伍角'],
  [1.05, '壹元伍分'],
  ['12.5', '壹拾贰元伍角'],
  ['1,000', '壹元整'],
  [12.34567, '壹拾贰元叁角肆分伍毫陆厘'],
  [12.00001, '壹拾贰元'],
  [0.0000001, '零元整'],
  [999999999999999, '玖佰玖拾玖兆玖仟玖佰玖拾玖亿玖仟玖佰玖拾玖万玖仟玖佰玖拾玖元整'],
  [1e15, ''],
  [-15, '负壹拾伍元整'],
])('%s in capitals is %s', (amount, capitals) => {
  expect(convertCurrency(amount)).toBe(capitals)
})

test('sums are exact, and what is empty or no number counts as 0', () => {
  expect(plus(0.1, '0.2', null, undefined, '', '无')).toBe(0.3)
  expect(minus('1.1', 1)).toBe(0.1)
  // Plain floating point would give 100.49999999999999.
  expect(times(1.005, 100)).toBe(100.5)
  expect(sum([{ amount: '0.1' }, { amount: 0.2 }, { amount: null }], 'amount')).toBe(0.3)
  expect(sum(undefined, 'amount' as never)).toBe(0)
})

test.each([
  [1.005, '1.01'],
  ['12.5', '12.50'],
  [0, '0.00'],
  [-0.001, '0.00'],
  [-1.005, '-1.01'],
  ['', ''],
  [null, ''],
])('the amount %s is shown as %j', (value, text) => {
  expect(money(value)).toBe(text)
})
