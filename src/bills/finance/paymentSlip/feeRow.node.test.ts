/*
 * Tests the amounts of a payment slip's fee rows and the payee read for them. The amounts are pure
 * calculations on a claim. The payee is looked up through a stubbed API whose records refer to
 * each other by id, from contract to supplier or from claim to account.
 */
import { expect, test, vi } from 'vitest'
import { amountsForClaim, followingAmounts } from './feeAmounts'
import { readPayee } from './payee'

// Vitest lifts these mocks above the imports, so the payee module loads with the stubs already in
// place.
vi.mock('@/platform', () => ({ settings: {} }))
vi.mock('@/api', () => {
  // An id that isn't listed gives a failed reply, while one listed with null succeeds without a
  // result. That is how contract c2, which has no parties, differs from supplier 'gone', which
  // can't be read.
  const among = (records: Record<string, unknown>) => async (query: { id?: string; mainId?: string }) => {
    const result = records[query.id ?? query.mainId!]
    return { success: result !== undefined, message: '未找到', result }
  }
  const bank = { bankName: '徽商银行', cnapsCode: '319' }
  const erpFinancePaymentSlipApi = {
    queryProjectContractById: among({ c1: [{ khdaId: 's1' }, { khdaId: 's2' }], c2: null }),
    queryPurchaseContractById: among({ p1: { supplyCompanName: 's1' }, p2: { supplyCompanName: 'gone' } }),
    queryPurchaseSupplierById: among({ s1: { ...bank, bankAccountNo: '6201' } }),
    queryRelReimbursementBillId: among({
      b1: { ...bank, id: 'b1', transferType: 2, accountName: 's2', accountNo: '6202' },
      b2: { ...bank, id: 'b2', transferType: '1', accountName: 'employee', accountNo: '6203' },
    }),
  }
  return { erpFinancePaymentSlipApi }
})

/**
 * Of the 1000 claimed, 200 + 100 are paid and 50 deducted, which leaves 650 for the rows below to
 * pay or deduct.
 */
const claim = { id: 'b1', reimbursementAmount: 1000, totalPayAmount: 200, chargedAmount: '100', deductionAmount: 50 }

// A missing deduction counts as nothing, be it '', null or undefined. A missing payment leaves the
// unpaid amount undefined, even with 5.00 deducted.
test.each([
  ['0.00', '650.00', '0.00'],
  ['0.00', '700.00', '-50.00'],
  ['', '0.10', '649.90'],
  [undefined, '650.00', '0.00'],
  [null, '700.00', '-50.00'],
  ['5.00', undefined, undefined],
])('deducting %j and paying %j leaves %j unpaid', (currentDeductionAmount, currentPaidAmount, unpaidAmount) => {
  const row = { ...amountsForClaim({}, claim), currentDeductionAmount, currentPaidAmount }
  expect(followingAmounts(row)).toEqual({ unpaidAmount, onChargedAmount: 0, unChargedAmount: currentPaidAmount })
})

test.each([
  ['a payment was typed before the claim was chosen', amountsForClaim({ currentPaidAmount: '1.00' }, claim)],
  ['the row was stored without a deduction', { ...amountsForClaim({}, claim), unpaidAmount: 0 }],
])('too much is not passed as leaving 0 unpaid when %s', (_what, before) => {
  // 1000 - 300 - 50 - 5000 gives -4350. The older figure in `before` has to be overwritten,
  // because a 0 that stayed would hide the overpayment.
  const row = { ...before, currentPaidAmount: '5000.00' }
  expect({ ...row, ...followingAmounts(row) }.unpaidAmount).toBe('-4350.00')
})

test('another claim takes back what was entered for the one before', () => {
  // The 5.00 and 9.00 no longer count, so the full 650 is open again.
  expect(amountsForClaim({ currentDeductionAmount: '5.00', currentPaidAmount: '9.00' }, claim)).toMatchObject({
    paidAmount: '300.00',
    currentDeductionAmount: '0.00',
    currentPaidAmount: '0.00',
    unChargedAmount: '0.00',
    unpaidAmount: '650.00',
  })
})

// The contract type comes as a number or as a string, and both have to lead to the same register.
test.each([
  ['the first party of a project contract', { contractType: 1, contractId: 'c1' }, 's1,徽商银行,6201,319'],
  ['nobody for a contract without parties', { contractType: '1', contractId: 'c2' }, ',,,'],
  ['the supplier of the first purchase contract', { contractType: '2', contractId: 'p1,p2' }, 's1,徽商银行,6201,319'],
  ['nobody without a contract', { contractType: '2' }, ',,,'],
  ['the account of a claim that pays a supplier', { relReimbursementBillId: 'b1' }, 's2,徽商银行,6202,319'],
  ['nobody for a claim that pays an employee', { relReimbursementBillId: 'b2' }, ',,,'],
])('the payee is %s', async (_what, row, payee) => {
  // Joining the values makes their order part of the test: supplier, bank, account, bank code.
  // Empty, null and undefined values all join as nothing, hence ',,,' for nobody.
  expect(Object.values(await readPayee(row)).join()).toBe(payee)
})

test('a payee whose account cannot be read is not named', async () => {
  // The contract itself is found, but its supplier isn't, and the message of that failed reply has
  // to reach the caller.
  await expect(readPayee({ contractType: '2', contractId: 'p2' })).rejects.toThrow('未找到')
})
