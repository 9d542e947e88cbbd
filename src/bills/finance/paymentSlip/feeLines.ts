import { shallowReactive } from 'vue'
import { erpOmcContractManagerFinalQueryById, getChildrenListPayment, queryByIdPurchaseContract } from '@/api'
import { need, rowsOf, type PageResult } from '@/api/request'
import type { Shown } from '@/frames/bill'
import type { Line, Value } from '@/frames/detail'
import { is } from '@/utils/codes'
import { keysOf } from '@/utils/keys'
import { ALL_ROWS } from '@/utils/paging'
import type { PaymentSlipFeeRow } from './paymentSlip'

type Row = Shown<PaymentSlipFeeRow>

/** A row's contracts lie in one of two registers, so the server's text beside their ids can't be relied on. */
export async function readContractName({ contractType, contractId }: Row) {
  const nameOf = async (id: string) =>
    is(contractType, 1)
      ? need(await erpOmcContractManagerFinalQueryById<{ htmc?: string }>({ id }))?.htmc
      : need(await queryByIdPurchaseContract<{ purchaseBill?: string }>({ id }))?.purchaseBill
  return (await Promise.all(keysOf(contractId).map(nameOf))).filter(Boolean).join(',')
}

/** A slip's fee rows for reading. A page of them has its contracts' names; a bare list gets them as they come. */
export async function readFeeRows(billId: string): Promise<Row[]> {
  const found = need(await getChildrenListPayment<PageResult<Row> | Row[] | null>({ billId, ...ALL_ROWS }))
  if (!Array.isArray(found)) return rowsOf(found)
  const rows = found.map(row => shallowReactive(row))
  for (const row of rows)
    readContractName(row).then(
      name => name && Object.assign(row, { contractId_dictText: name }),
      () => {},
    )
  return rows
}

/** A row that pays an expense claim, which `claim` names. */
export const claimPaymentLines = (row: Row, claim: Value = row.relReimbursementBillId_dictText): Line[] => [
  ['费用报销单', claim],
  ['应付(元)', row.payableAmount],
  ['已付(元)', row.paidAmount],
  ['扣款(元)', row.deductionAmount],
  ['本次扣款(元)', row.currentDeductionAmount],
  ['本次支付(元)', row.currentPaidAmount],
  ['未付款(元)', row.unpaidAmount],
]
