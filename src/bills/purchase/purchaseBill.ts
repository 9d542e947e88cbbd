import { request } from '@/api/request'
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

/** A family of endpoints. Unlike those of finance, it gives a number without being told the applicant. */
export const familyAt = (url: string) => ({ url, number: () => request.get(`${url}/gainBillNo`) })

export const NEWEST_FIRST = { column: 'createTime', order: 'desc' }
export const FIRST_HUNDRED = { ...NEWEST_FIRST, pageNo: 1, pageSize: 100 }

const LARGEST_TOTAL = 99_999_999

/** A total as the server can keep it. */
export const storedTotal = (total: number) => money(Math.min(Math.max(total, 0), LARGEST_TOTAL))
