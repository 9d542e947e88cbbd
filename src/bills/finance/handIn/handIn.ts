import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** One payment against a bill that has been handed in. */
export interface HandInPaymentRow {
  billNo: string
  paymentAmount: Amount
  actualPaymentAmount: Amount
  billSchedule_dictText?: string
  billPayType_dictText?: string
  /** The stored path of the bank's receipt; "ERROR" once that has expired. */
  attachment?: string | null
}

/** A bill whose papers are handed in at the counter. */
export interface HandInRecord {
  id?: string
  billNo?: string
  billType?: Code
  /** An employee's id. */
  reimburser?: string | null
  paymentAmount?: Amount
  actualPaymentAmount?: Amount
  remainingPaymentAmount?: Amount
  recordStatus?: string
  againstDocumentsTime?: string
  child?: HandInPaymentRow[] | null
}

export const billTypes: Record<Code, string> = {
  1: '费用报销申请',
  2: '差旅报销申请',
  3: '付款申请',
  4: '保证金申请',
  5: '借款申请',
}
