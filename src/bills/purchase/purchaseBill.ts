import type { BillApi } from '@/api/endpoint'
import type { Envelope } from '@/api/request'
import { MOST } from '@/bills/shared/amounts'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { Bill } from '@/frames/bill'
import { money } from '@/utils/money'

/** What all bills of purchase and warehouse have. Each calls its department by a name of its own. */
export class PurchaseBill extends Bill {
  /** Its number. */
  purchaseBill = ''
  proposer = ''
  proposerDeptText = ''
  remark = ''
  purchaseFile: string | null = null
}

/** The beginning of a kind. */
export const purchaseKind = <Department extends string>(department: Department) => ({
  head: { number: 'purchaseBill' as const, department },
  title: numberedTitle,
})

/** Unlike those of finance, these modules give a number without being told the applicant. */
export const servedBy = (api: BillApi & { gainBillNo: () => Promise<Envelope> }) => ({
  api,
  number: () => api.gainBillNo(),
})

/** A total as the server can keep it. */
export const storedTotal = (total: number) => money(Math.min(Math.max(total, 0), MOST))
