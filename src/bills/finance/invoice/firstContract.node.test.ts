/*
 * Tests how an open application follows the contract of its first row: which buyer, tax rates and
 * failure message remain after a switch, a failed read or a retry. The lookups are mocked to
 * answer with the contract's id, so each expected value tells which contract it was read for.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { FailedCall, Refusal } from '@/api/request'
import { patiently } from '@/utils/patiently'
import { openFirstContract } from './firstContract'
import type { InvoiceApplication, InvoiceTaxRateRow } from './invoice'
import { readBuyers, readRates } from './lookUps'

vi.mock('@/platform', () => ({ settings: {} }))
vi.mock('@/fields', () => import('@/fields/entries'))
// Hands the step straight back, so waiting ends early only where a test makes this mock reject.
vi.mock('@/utils/patiently', () => ({ patiently: vi.fn((step: unknown) => step) }))
vi.mock('./lookUps', () => ({ readBuyers: vi.fn(async (id: string) => `buyers of ${id}`), readRates: vi.fn() }))

const rates = vi.mocked(readRates)
// Without void the hook would return the mock, a function, which Vitest would then call as a
// cleanup.
beforeEach(() => void rates.mockImplementation(async (_bill, contract) => [{ taxRate: contract }]))

async function opened() {
  const stored = { invoiceExpensesDetails: [{ projectContract: 'a' }], invoiceTaxRateDetails: [{ taxRate: 'stored' }] }
  const bill = { ...stored, buyerUnit: 'buyer' } as InvoiceApplication
  const contract = await openFirstContract(bill)
  const switchTo = (id: string) => {
    bill.invoiceExpensesDetails[0]!.projectContract = id
    return contract.follow()
  }
  const state = () => [bill.buyerUnit, bill.invoiceTaxRateDetails[0]?.taxRate, contract.failure]
  return { bill, contract, switchTo, state }
}

test('the buyer stays while the contract does', async () => {
  const { switchTo, state } = await opened()
  await switchTo('a')
  expect(state()).toEqual(['buyer', 'a', ''])
  await switchTo('b')
  expect(state()).toEqual(['', 'b', ''])
})

test('rates that cannot be read stay on a draft, and never pass to another contract', async () => {
  // One refusal is used up by opening, the other by the switch to b; the retry then gets the usual
  // answer.
  rates.mockRejectedValueOnce(new Refusal('繁忙')).mockRejectedValueOnce(new Refusal('繁忙'))
  const { contract, switchTo, state } = await opened()
  expect(state()).toEqual(['buyer', 'stored', '繁忙'])
  await switchTo('b')
  expect(state()).toEqual(['', undefined, '繁忙'])
  await contract.retry()
  expect(state()).toEqual(['', 'b', ''])
})

test('asking again for the buyers keeps what was typed into the rates', async () => {
  // Only the buyers fail here. The rates have arrived, which clears `outdated`, so the retry
  // leaves them alone.
  vi.mocked(readBuyers).mockRejectedValueOnce(new Refusal('繁忙'))
  const { bill, contract, state } = await opened()
  expect(state()).toEqual(['buyer', 'a', '繁忙'])
  bill.invoiceTaxRateDetails[0]!.taxRate = 'typed'
  await contract.retry()
  expect([contract.buyers, ...state()]).toEqual(['buyers of a', 'buyer', 'typed', ''])
})

test('once somebody has given up waiting for rates, none replace what is typed', async () => {
  const { bill, contract, switchTo, state } = await opened()
  let answer!: (rows: InvoiceTaxRateRow[]) => void
  rates.mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  // The read has already begun when this rejects, so its answer can still arrive, but nobody calls
  // the function that would write it.
  vi.mocked(patiently).mockRejectedValueOnce(new FailedCall(0))
  await switchTo('a')
  bill.invoiceTaxRateDetails[0]!.taxRate = 'typed'
  answer([{ taxRate: 'late' }])
  // Lets the pending promise callbacks run first, or the late answer would have had no chance to
  // do harm.
  await new Promise(resolve => setTimeout(resolve))
  expect(state()).toEqual(['buyer', 'typed', '加载失败'])
  await contract.retry()
  expect(state()).toEqual(['buyer', 'typed', ''])
})

test('nobody can be chosen as the buyer while they are being read', async () => {
  const { contract, switchTo } = await opened()
  expect(contract.lacksBuyers()).toBe('')
  let answer!: (buyers: string) => void
  vi.mocked(readBuyers).mockReturnValueOnce(new Promise(resolve => (answer = resolve)))
  // Not awaited: follow empties the buyers before it first waits, so the reason can be checked at
  // once.
  const slow = switchTo('b')
  expect(contract.lacksBuyers()).toBe('正在读取合同的业主单位')
  answer('buyers of b')
  await slow
  expect(contract.lacksBuyers()).toBe('')
})
