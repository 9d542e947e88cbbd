/*
 * Shows an invoice application with three folded lists: the invoice details, the tax rates and the
 * invoices issued so far. The record is read as the shared invoice kind defines it, while all
 * three lists get the readers defined here, and the lines of each row come from invoiceLines.
 */
import {
  erpFinanceInvoiceApplicationBillApi as api,
  erpFinanceInvoiceHandleRecordList,
  queryByIdInvoiceChildren,
} from '@/api'
import { invoice } from '@/bills/finance/invoice/invoice'
import { expenseLines, invoiceHeadLines, issuedLines, rateLines } from '@/bills/finance/invoice/invoiceLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

const page = { pageNo: 1, pageSize: 100 }

/**
 * Typed after invoice.lists, so a misspelt key is a compile error. The object isn't merged with
 * the shared one; it replaces it in the kind passed to billDetail. Two readers share
 * FIRST_HUNDRED, and the tax rates use the local page of 100 rows.
 */
const lists: typeof invoice.lists = {
  invoiceExpensesDetails: billId => queryByIdInvoiceChildren({ ...FIRST_HUNDRED, billId }),
  invoiceTaxRateDetails: billId => api.erpFinanceInvoiceTaxRateRecordList({ ...page, billId }),
  issuedInvoices: billId => erpFinanceInvoiceHandleRecordList({ ...FIRST_HUNDRED, billId }),
}

export default billDetail(
  { ...invoice, lists },
  {
    leaveTo: 'tab',
    sections: bill => [
      lines('基本信息', invoiceHeadLines(bill)),
      cards(
        '发票信息',
        () => bill.invoiceExpensesDetails,
        row => expenseLines(row),
        { folded: true },
      ),
      cards('税率信息', () => bill.invoiceTaxRateDetails, rateLines, { folded: true, tab: false }),
      cards(
        '开票信息',
        () => bill.issuedInvoices,
        record => issuedLines(record),
        { folded: true },
      ),
      attachments(bill.attachments),
    ],
  },
)
