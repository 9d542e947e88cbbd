/*
 * Shows an invoice application with its expense rows and the invoices issued for it. The kind of
 * bill is the one defined in invoice, but this view reads both lists with requests of its own, by
 * the bill's id.
 */
import { h } from 'vue'
import { erpFinanceInvoiceHandleRecordList, queryByIdInvoiceChildren } from '@/api'
import { linkedProject } from '@/bills/archives/links'
import { invoice, type InvoiceExpenseRow, type IssuedInvoice } from '@/bills/finance/invoice/invoice'
import { invoiceHeadLines } from '@/bills/finance/invoice/invoiceLines'
import type { Shown } from '@/frames/bill'
import { attachments, billView, cards, lines, type Line } from '@/frames/detail'
import { FIRST_HUNDRED } from '@/utils/paging'

/**
 * Typed after the lists of invoice, so a renamed or missing list fails to compile.
 */
const lists: typeof invoice.lists = {
  // Each request asks for one page, as FIRST_HUNDRED sets it; rows beyond that page don't appear.
  invoiceExpensesDetails: billId => queryByIdInvoiceChildren({ ...FIRST_HUNDRED, billId }),
  issuedInvoices: billId => erpFinanceInvoiceHandleRecordList({ ...FIRST_HUNDRED, billId }),
}

const expenseLines = (row: Shown<InvoiceExpenseRow>): Line[] => [
  ['项目名称', linkedProject(row)],
  ['项目承接人', row.undertaker_dictText],
  ['业绩归属年度', row.attributionYear],
  ['经营团队', row.teamId_dictText],
  ['项目合同', row.projectContract_dictText],
  ['合同款项', row.contractFund_dictText],
  ['款项金额(元)', row.itemMoney],
  ['预计回款时间', row.estimateRefundTime],
  ['开票金额(元)', row.invoiceAmount],
]

const issuedLines = (record: Shown<IssuedInvoice>): Line[] => [
  ['发票号码', record.invoiceNo],
  ['开票日期', record.createTime],
  ['发票类型', record.invoiceCategory_dictText],
  ['备注', record.remark],
]

/**
 * The lists stand after the spread and replace those of invoice as a whole, while its other
 * settings stay.
 */
export default billView(
  { ...invoice, lists },
  {
    sections: bill => [
      lines('基本信息', invoiceHeadLines(bill)),
      cards('发票信息', () => bill.invoiceExpensesDetails, expenseLines, {
        note: h('span', { style: 'color: var(--danger)' }, '（作废时开票金额请填负数！)'),
      }),
      cards('开票信息', () => bill.issuedInvoices, issuedLines),
      attachments(bill.attachments),
    ],
  },
)
