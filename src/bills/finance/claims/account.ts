/*
 * Finds the bank account that a claim is paid to, from an employee's file or a supplier's record,
 * and brings both into the same shape. Missing values become empty texts, so callers never meet
 * null in an account.
 */
import { erpEmployeeFileQueryFileById, erpPurchaseSupplierId } from '@/api'
import { need } from '@/api/request'
import type { SupplierRecord } from '@/qx-components/pickers'

/** Where a claim is paid to. It is never typed, only copied from the payee's record. */
interface Account {
  bankName: string
  cnapsCode: string
  accountNo: string
}

interface EmployeeFile {
  name?: string
  bankName?: string | null
  cnapsCode?: string | null
  bankCard?: string | null
}

/**
 * One shared object: copy its entries into a claim, since a change to it would show wherever it is
 * used.
 */
export const noAccount: Account = { bankName: '', cnapsCode: '', accountNo: '' }

export const readEmployee = (id: string) => erpEmployeeFileQueryFileById<EmployeeFile | null>({ id }).then(need)

export async function accountOfEmployee({ empId }: { empId?: string }): Promise<Account> {
  // Without an empId nothing is requested, and the account comes back blank.
  const file = empId ? await readEmployee(empId) : undefined
  return { bankName: file?.bankName ?? '', cnapsCode: file?.cnapsCode ?? '', accountNo: file?.bankCard ?? '' }
}

/**
 * The number is called bankAccountNo here and bankCard in an employee's file; both end up as
 * accountNo.
 */
export const accountOfSupplier = ({ bankName, cnapsCode, bankAccountNo }: Partial<SupplierRecord>): Account => ({
  bankName: bankName ?? '',
  cnapsCode: cnapsCode ?? '',
  accountNo: bankAccountNo ?? '',
})

/** A contract's supplier as the payee of an expense claim. */
export async function supplierAsPayee(id: string | null | undefined) {
  const supplier = id ? need(await erpPurchaseSupplierId<SupplierRecord | null>({ id })) : undefined
  // accountName receives the supplier's id, not its name.
  return { accountName: id ?? '', ...accountOfSupplier(supplier ?? {}) }
}
