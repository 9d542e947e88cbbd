import {
  erpOmcContractManagerFinalQueryById,
  getChildrenListDaily,
  getChildrenListPurchasey,
  getChildrenListSalary,
} from '@/api'
import { need } from '@/api/request'
import { billKind, type Shown } from '@/frames/bill'
import { late } from '@/frames/detail'
import { is } from '@/utils/codes'
import { ALL_ROWS } from '@/utils/paging'
import { nameOr } from '../names'
import { expenseClaim } from './expenseClaim'
import type { ExpenseClaimBill, PurchaseFeeRow } from './records'

export type ShownPurchaseFee = Partial<Shown<PurchaseFeeRow>>

/** For pages that only read: the fee rows come by calls of their own, the offset rows with the claim. */
export const shownExpenseClaim = billKind<ExpenseClaimBill>({
  read: expenseClaim.read,
  lists: {
    salaryFeeInfoList: async (billId, stored) =>
      is((await stored).feeCategory, 0) ? getChildrenListSalary({ billId }) : undefined,
    dailyFeeInfoList: async (billId, stored) =>
      is((await stored).feeCategory, 2) ? getChildrenListDaily({ billId, ...ALL_ROWS }) : undefined,
  },
})

/** For such a page's `setup`. It stays empty in a claim of another category. */
export const latePurchaseFee = ({ id: billId, feeCategory }: ExpenseClaimBill) =>
  late<ShownPurchaseFee>({}, async () =>
    is(feeCategory, 1) ? (need(await getChildrenListPurchasey<ShownPurchaseFee | null>({ billId })) ?? {}) : {},
  )

/** The server's text knows purchase contracts only; a project's contract is named by the archive. */
export function contractName({ relContractId: id, relContractId_dictText: text, ...fee }: ShownPurchaseFee) {
  if (!id || !fee.projectId || !fee.projectId_dictText) return text
  const read = async () => need(await erpOmcContractManagerFinalQueryById<{ htmc?: string } | null>({ id }))?.htmc
  return nameOr(text, `archived contract ${id}`, read)
}
