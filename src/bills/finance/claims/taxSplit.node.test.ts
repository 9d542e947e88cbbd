/*
 * Checks the tax arithmetic in two tables: what follows from an amount and its tax, and what a
 * change of invoice type leaves of both.
 */
import { expect, test } from 'vitest'
import { forInvoiceType, taxSplit, type Taxed, type TaxedKind } from './taxSplit'

// The rate is tax over untaxed amount in whole percent: 13 / 87 is 14.9 and 0.29 / 2.00 is 14.5,
// and both become "15". A tax as large as the amount leaves 0 untaxed, and a rate of 0 instead of
// a division by zero. For trips an empty string means no result yet, while null counts as no tax.
test.each<[TaxedKind, isSpecial: string, amount: string, tax: string | number | null, Taxed]>([
  ['fee', '1', '226.00', '26.00', { untaxedAmount: '200.00', taxRate: '13' }],
  ['fee', '1', '100.00', '13.00', { untaxedAmount: '87.00', taxRate: '15' }],
  ['fee', '1', '2.29', '0.29', { untaxedAmount: '2.00', taxRate: '15' }],
  ['fee', '2', '50.00', '5.00', { untaxedAmount: '45.00', taxRate: 0 }],
  ['fee', '0', '106.00', 0, { untaxedAmount: '106.00', taxRate: 0 }],
  ['fee', '1', '100.00', '100.00', { untaxedAmount: 0, taxRate: 0 }],
  ['fee', '1', '100.00', '', { untaxedAmount: '' }],
  ['fee', '1', '0.00', '5.00', {}],
  ['purchase', '1', '113.00', '13.00', { untaxedAmount: '100.00', taxRate: '13' }],
  ['purchase', '1', '113.00', null, { untaxedAmount: '113.00', taxRate: '0' }],
  ['purchase', '1', '', null, {}],
  ['trip', '1', '106.00', '6.00', { untaxedAmount: '100.00' }],
  ['trip', '1', '106.00', null, { untaxedAmount: '106.00' }],
  ['trip', '1', '106.00', '', { untaxedAmount: '' }],
  ['trip', '2', '106.00', '200.00', { untaxedAmount: '0.00' }],
])('%s row, invoice type %s: %s with a tax of %s', (kind, isSpecial, amount, taxation, split) => {
  expect(taxSplit({ isSpecial, amount, taxation }, kind)).toEqual(split)
})

// A purchase row shows the rate "0" where a fee row shows null, because its split goes on with a
// null tax and overwrites the starting rate.
test.each<[TaxedKind, isSpecial: string, Taxed]>([
  ['fee', '0', { taxation: 0, taxRate: 0, untaxedAmount: '106.00' }],
  ['fee', '2', { taxation: 0, taxRate: 0, untaxedAmount: '106.00' }],
  ['fee', '1', { taxation: null, taxRate: null, untaxedAmount: '' }],
  ['purchase', '1', { taxation: null, taxRate: '0', untaxedAmount: '106.00' }],
  ['purchase', '', { taxation: 0, taxRate: 0, untaxedAmount: '106.00' }],
  ['trip', '1', { taxation: null, taxRate: null, untaxedAmount: '106.00' }],
])('a %s row that becomes invoice type "%s" forgets its tax', (kind, isSpecial, split) => {
  expect(forInvoiceType({ isSpecial, amount: '106.00', taxation: '6.00', taxRate: '6' }, kind)).toEqual(split)
})
