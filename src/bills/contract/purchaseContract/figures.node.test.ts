/*
 * Checks the arithmetic and the text rules behind rates, shares, prices and imports with tables of
 * inputs and results, without any page.
 */
import { expect, test } from 'vitest'
import type { Amount } from '@/utils/money'
import { cleanRate, freeShare, isRate, notYetListed, priceOf, taxIn, typedPercent } from './figures'

test.each([
  ['06', ['06', '12.00'], ['6', '12.00']],
  ['6.05', ['6.05', '12.09'], ['6.05', '12.09']],
  ['0.5', ['0.5', '1.05'], ['0.5', '1.05']],
  ['0', ['0', '0.00'], ['', '0.00']],
  ['150', ['150', '127.20'], ['100', '106.00']],
  ['0.', ['', '0.00'], ['', '0.00']],
])('the rate %s and the tax in 212.00: with invoice type "0" %j, with another %j', (typed, ...expected) => {
  const rates = ['0', '1'].map(invoiceCategory => cleanRate(typed, invoiceCategory))
  expect(rates.map(rate => [rate, taxIn('212.00', rate)])).toEqual(expected)
})

// 2.01 × 100 / 200 is exactly 1.005, the case where binary floating point could round down.
test('half a cent of tax is rounded up, and no total has none', () => {
  expect([taxIn('2.01', '100'), taxIn(undefined, '6'), taxIn('226000000.00', 13)]).toEqual([
    '1.01',
    '0.00',
    '26000000.00',
  ])
})

test('what passes as a rate', () => {
  expect(['06', '5.', '0.5', '12.34', '05.5', '.5', '1.234'].filter(isRate)).toEqual(['06', '5.', '0.5', '12.34'])
  expect(['6。5%', '-100', '123456789'].map(typedPercent)).toEqual(['6.5', '0', '99999999'])
})

// The stored shares 54.26, 20.81 and 23.22 add up to 98.29 and leave 1.71, without a trace of
// floating point; 60 and 50 leave a negative rest.
test.each<[Amount[], number]>([
  [[], 100],
  [['60', null], 40],
  [['33.33'], 66.67],
  [[54.26, 20.81, 23.22], 1.71],
  [[60, 50], -10],
])('shares of %j leave %d', (shares, free) => {
  expect(freeShare(shares.map(ratioPayment => ({ ratioPayment })))).toBe(free)
})

test.each<[Amount, Amount, string]>([
  [3, '19.99', '59.97'],
  ['3', null, '0.00'],
  [3, undefined, '0.00'],
])('%s at %s cost %s', (amount, unitPrice, price) => expect(priceOf({ amount, unitPrice })).toBe(price))

/** "a:X" has the id a and the code X. */
const rows = (text: string) =>
  text
    .split(' ')
    .filter(Boolean)
    .map(row => ({ id: row.split(':')[0]!, materialBillId: row.split(':')[1] }))

// A code that occurs twice within one import counts once as well, while rows without a code are
// told apart by id.
test.each([
  ['a:X b:X', 'c:X d:Y', 'd:Y'],
  ['', 'a:X b:X', 'a:X'],
  ['a', 'a b c', 'b c'],
  ['a:X', 'a', ''],
])('to "%s" the import of "%s" adds "%s"', (listed, imported, added) => {
  expect(notYetListed(rows(listed), rows(imported))).toEqual(rows(added))
})
