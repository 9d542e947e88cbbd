import { areThere, MOST } from '@/bills/shared/amounts'
import { hasTwice } from '@/bills/shared/checks'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big, minus, money, sum, type Amount } from '@/utils/money'
import type { InvoiceExpenseRow, InvoiceTaxRateRow, IssuedInvoice } from './invoice'

/** What may be invoiced on a payment item. Whatever isn't an ordinary application voids, and takes negative amounts. */
export function expenseBounds(row: Partial<InvoiceExpenseRow>, voiding: Code | null) {
  const { itemMoney, onInvoiceAmount } = row
  if (!is(voiding, 0)) return { min: -MOST, max: 0 }
  if (isEmpty(itemMoney)) return { min: 0, max: MOST }
  if (big(itemMoney).eq(0)) return { min: 0, max: 0 }
  return { min: 0, max: areThere(onInvoiceAmount) ? minus(itemMoney, onInvoiceAmount) : MOST }
}

/** A row's amount, lowered to what its payment item allows. */
export function withinCap(row: Partial<InvoiceExpenseRow>, voiding: Code | null) {
  const { min, max } = expenseBounds(row, voiding)
  return big(row.invoiceAmount).gt(max) ? money(Math.max(min, max)) : row.invoiceAmount
}

/** What may be invoiced at a tax rate. */
export function rateBounds(row: Partial<InvoiceTaxRateRow>, voiding: Code | null) {
  const { shouldInvoiceAmount: due, onInvoiceAmount } = row
  const isKnown = !big(due).eq(0)
  if (!is(voiding, 0)) return { min: isKnown ? minus(0, due) : -MOST, max: 0 }
  return { min: 0, max: isKnown && areThere(onInvoiceAmount) ? minus(due, onInvoiceAmount) : MOST }
}

/** Not zero, and whole or with two decimals. */
export const isInvoiceAmount = (amount: Amount) =>
  /^-?(0|[1-9]\d*)(\.\d{2})?$/.test(String(amount)) && !big(amount).eq(0)

/** A mobile number of a range that is given out, or a fixed line with its area code. */
export const isBuyerTelephone = (text: string) =>
  /^(1(3\d|4[014-9]|5[0-35-9]|6[25-7]|7[0-8]|8\d|9[0-35-9])\d{8}|0\d{2,3}-?\d{7,8})$/.test(text)

export const checkVoidingChosen = (bill: { isCrossMonthInvalid: Code | null }) =>
  isEmpty(bill.isCrossMonthInvalid) && '请选择是否作废!'

interface Amounts {
  invoiceTotalAmount: Amount
  invoiceExpensesDetails: Partial<InvoiceExpenseRow>[]
  invoiceTaxRateDetails: Partial<InvoiceTaxRateRow>[]
}

export const checkInvoiceRows = (bill: Amounts) =>
  (hasTwice(bill.invoiceExpensesDetails, 'contractFund') && '同一个款项不能重复开票!') ||
  (!big(bill.invoiceTotalAmount).eq(sum(bill.invoiceTaxRateDetails, 'invoiceAmount')) &&
    '税率信息的本次开票金额总和必须等于总开票金额!')

export const checkIssuing = (bill: Amounts & { issuedInvoices: object[] }) =>
  (!bill.issuedInvoices.length && '必须填写至少一条开票信息!') || checkInvoiceRows(bill)

export const checkIssuedInvoice = (record: Partial<IssuedInvoice>) =>
  (isEmpty(record.invoiceNo) && '请输入发票号码') ||
  (isEmpty(record.createTime) && '请选择开票日期') ||
  (isEmpty(record.invoiceCategory) && '请选择发票类型') ||
  (isEmpty(record.taxRate) && '请选择税率') ||
  (isEmpty(record.invoiceAmount) && '请输入开票金额') ||
  (isEmpty(record.attachments) && '请上传发票附件')
