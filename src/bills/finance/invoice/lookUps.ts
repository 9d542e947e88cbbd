/*
 * Reads from the server what the choices on an invoice application bring with them: the clerk, the
 * buyer, the contract's tax rates and the rows that void an earlier application. Voiding takes two
 * steps, first the rows of the old application and then the payment item of each row.
 */
import {
  erpFinanceInvoiceApplicationBillApi as api,
  erpOmcContractManagerEntrustFinalList,
  querySupplierByIds,
} from '@/api'
import { need, readRows, rowsOf, type PageResult } from '@/api/request'
import type { SupplierRecord, PaymentNodeRecord } from '@/qx-components/pickers'
import { tableDict } from '@/utils/dictionaries'
import { keysOf } from '@/utils/keys'
import { minus, money } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'
import type { InvoiceApplication, InvoiceExpenseRow, InvoiceTaxRateRow } from './invoice'

const CLERKS_POST = 'GSSW'

/** The first of a company's invoicing clerks. */
export async function readClerk(companyId: string) {
  // An empty list gives undefined, which the seller's choice stores as ''.
  return keysOf(need(await api.queryEmpIdByCompanyIdAndPostCode({ companyId, postCode: CLERKS_POST })))[0]
}

/**
 * The endpoint takes several ids and answers with a list, so the first record is the buyer. A null
 * or empty list gives undefined.
 */
export const readBuyer = async (ids: string) => need(await querySupplierByIds<SupplierRecord[] | null>({ ids }))?.[0]

/** The dictionary of those who pay under a contract. */
export async function readBuyers(mainId: string) {
  const parties = need(
    await erpOmcContractManagerEntrustFinalList<{ khdaId: string }[] | null>({ mainId, isFk: '1', ...ALL_ROWS }),
  )
  const id = rowsOf(parties).map(party => party.khdaId)
  return tableDict('erp_purchase_supplier', 'enterprise_name', 'id', { del_flag: 0, id })
}

export async function readRates({ id: billId, relBillId }: InvoiceApplication, contractId: string) {
  // An ordinary application has '' as relBillId, and this turns it into undefined so that no empty
  // id is passed.
  const asked = { contractId, billId, billCancelId: relBillId || undefined }
  return readRows<InvoiceTaxRateRow>(api.queryContractRateFinal(asked))
}

/**
 * An amount of '500.00' becomes '-500.00'. If the item can't be read or isn't found, `item` is
 * undefined and the row keeps its stored onInvoiceAmount.
 */
async function voided(row: InvoiceExpenseRow): Promise<InvoiceExpenseRow> {
  const [item] = await api
    .queryContractPaymentNodeFinal<PageResult<PaymentNodeRecord>>({ id: row.contractFund })
    .then(need)
    .then(rowsOf, () => [])
  return {
    ...row,
    invoiceAmount: money(minus(0, row.invoiceAmount)),
    ...(item && { onInvoiceAmount: item.invoicePaidAmount }),
  }
}

/** The rows that undo an application, with what is invoiced on their items by now where that can be read. */
export async function readVoidingRows(billId: string) {
  // The items are read at the same time, and the result keeps the rows' order.
  return Promise.all(
    (await readRows<InvoiceExpenseRow>(api.queryInvoiceExpensesDetailByBillId({ billId, ...ALL_ROWS }))).map(voided),
  )
}
