import { get } from './endpoint'
import type { PageResult } from './request'

type Amount = string | number | null

export const reimburseSlipBillNo = get<string | { records: string } | null>(
  '/api/erp/finance/reimbursement/erpFinanceReimbursementBill/getBillNo',
)
export const offsetRowsOfClaim = get(
  '/api/erp/finance/reimbursement/erpFinanceReimbursementChargedBillInfo/queryBillById',
)
/** A payment slip's fee row: what was paid ahead, and how much of it claims have offset. */
export const queryBillInfoByBillId = get<PageResult<{ currentPaidAmount?: Amount; onChargedAmount?: Amount }> | null>(
  '/api/erp/finance/payment/erpFinancePaymentSlipFeeDetail/queryBillInfoByBillId',
)
