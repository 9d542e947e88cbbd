/*
 * Finds the account that a fee row is to be paid to. `readPayee` goes by the expense claim if the
 * row names one, otherwise from the contract to its supplier and on to the supplier's account.
 * Results are built by `payeeOf`, so all four fields are there, with '' for what is unknown, and
 * assigning one leaves nothing of an earlier payee.
 */
import { erpFinancePaymentSlipApi as api } from '@/api'
import { need, readRows } from '@/api/request'
import type { SupplierRecord } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { keysOf } from '@/utils/keys'
import type { PaymentSlip, PaymentSlipFeeRow } from './paymentSlip'

type Payee = Pick<PaymentSlip, 'payeeName' | 'payeeBankName' | 'payeeAccountNo' | 'cnapsCode'>

export const payeeOf = (supplier: Partial<SupplierRecord> = {}): Payee => ({
  payeeName: supplier.id ?? '',
  payeeBankName: supplier.bankName ?? '',
  payeeAccountNo: supplier.bankAccountNo ?? '',
  cnapsCode: supplier.cnapsCode ?? '',
})

export const noPayee = payeeOf()

async function supplierOfContract({ contractType, contractId }: Partial<PaymentSlipFeeRow>) {
  // Of "7,9" only 7 counts.
  const [id] = keysOf(contractId)
  if (!id) return
  if (is(contractType, 1)) {
    const asked = { mainId: id, isSk: '1' }
    return (await readRows<{ khdaId?: string }>(api.queryProjectContractById(asked)))[0]?.khdaId
  }
  if (is(contractType, 2))
    return need(await api.queryPurchaseContractById<{ supplyCompanName?: string } | null>({ id }))?.supplyCompanName
}

interface ClaimAccount extends Pick<SupplierRecord, 'bankName' | 'cnapsCode'> {
  /** "2" is paid to a supplier, whose id is in `accountName`. */
  transferType?: Code
  accountName?: string
  accountNo?: string
}

async function payeeOfClaim(id: string) {
  const claim = need(await api.queryRelReimbursementBillId<ClaimAccount | null>({ id }))
  // Any other transfer type leaves the payee empty.
  if (!claim || !is(claim.transferType, 2)) return noPayee
  // The spread comes first, so that the supplier's id from `accountName` replaces any id of the
  // claim itself.
  return payeeOf({ ...claim, id: claim.accountName, bankAccountNo: claim.accountNo })
}

/** Whom a fee row pays: the account of its expense claim, or the supplier of its first contract. */
export async function readPayee(row: Partial<PaymentSlipFeeRow>): Promise<Payee> {
  if (row.relReimbursementBillId) return payeeOfClaim(row.relReimbursementBillId)
  const id = await supplierOfContract(row)
  // `id` stands after the spread: the payee keeps the id asked for even if no supplier record
  // comes back.
  return id ? payeeOf({ ...need(await api.queryPurchaseSupplierById<SupplierRecord | null>({ id })), id }) : noPayee
}
