/*
 * Turns an application and its three kinds of rows into ordered pairs of label and value for
 * display. Each function only reads the record it is given, and an entry that doesn't apply
 * becomes false in place of a pair. Codes are shown by the text that came with the record; tax
 * rate rows and issued invoices fall back on a named dictionary when that text is missing.
 */
import { h } from 'vue'
import { filesButton } from '@/bills/shared/filesButton'
import type { Shown } from '@/frames/bill'
import { coded, type Line, type Value } from '@/frames/detail'
import { is } from '@/utils/codes'
import type { InvoiceApplication, InvoiceExpenseRow, InvoiceTaxRateRow, IssuedInvoice } from './invoice'

export const VOIDING_HINT = '作废时开票金额请填负数！'

const highlighted = (text?: string) => h('span', { style: 'color: var(--brand)' }, text)

/**
 * The related application is listed only when this one voids another, since relBillId has a
 * meaning only then.
 */
export const invoiceHeadLines = (bill: Shown<InvoiceApplication>): Line[] => [
  ['单据编号', bill.billNo],
  ['申请人', bill.proposer_dictText],
  ['申请部门', bill.proposerDeptId_dictText],
  ['申请时间', bill.createTime],
  ['销售方单位', bill.sellerUnit_dictText],
  ['经营团队', bill.teamId_dictText],
  ['开票人', bill.invoiceApplicant_dictText],
  ['开票类型', bill.invoiceCategory_dictText],
  ['是否作废', bill.isCrossMonthInvalid_dictText],
  ['总开票金额(元)', bill.invoiceTotalAmount],
  is(bill.isCrossMonthInvalid, 1) && ['关联已开票申请单', highlighted(bill.relBillId_dictText)],
  ['业主单位', bill.buyerUnit_dictText],
  ['纳税人识别号', bill.taxpayerIdNo],
  ['单位地址', bill.companyAddress],
  ['单位电话', bill.companyTel],
  ['开户行', bill.bankName],
  ['银行账号', bill.bankAccountNo],
  ['发票备注', bill.invoiceRemark],
  ['附言', bill.postscript],
]

/**
 * The year's default applies only to undefined: the form passes the dictionary text, and if a row
 * has none, its bare code is shown, say 2023. Callers that pass no options get that code too,
 * along with the amount invoiced before, which showsInvoiced: false leaves out.
 */
export const expenseLines = (
  row: Shown<InvoiceExpenseRow>,
  { year = row.attributionYear, showsInvoiced = true }: { year?: Value; showsInvoiced?: boolean } = {},
): Line[] => [
  ['项目名称', row.projectId_dictText],
  ['项目编号', row.projectCode],
  ['业绩归属年度', year],
  ['项目承接人', row.undertaker_dictText],
  ['经营团队', row.teamId_dictText],
  ['项目合同', row.projectContract_dictText],
  ['合同款项', row.contractFund_dictText],
  ['款项金额(元)', row.itemMoney],
  ['预计回款时间', row.estimateRefundTime],
  showsInvoiced && ['已开票金额(元)', row.onInvoiceAmount],
  ['开票金额(元)', row.invoiceAmount],
]

/**
 * An empty text counts as missing here, so a row with taxRate 6 and no text is looked up in
 * contract_rate_type by its code.
 */
export const rateLines = (row: Shown<InvoiceTaxRateRow>): Line[] => [
  ['税率(%)', row.taxRate_dictText || coded(row.taxRate, 'contract_rate_type')],
  ['应开票金额(元)', row.shouldInvoiceAmount],
  ['已开票金额(元)', row.onInvoiceAmount],
  ['本次开票金额(元)', row.invoiceAmount],
  ['物料类别', row.materialCategory_dictText || coded(row.materialCategory, 'kpsq_wllb')],
  ['计价单位', row.pricingUnit_dictText || coded(row.pricingUnit, 'kpsq_jjdw')],
  ['计价数量', row.pricingQuantity],
  ['型号', row.model],
]

/** Its files stand behind a button, unless `files` shows them otherwise. */
export const issuedLines = (record: Shown<IssuedInvoice>, files: Value = filesButton(record.attachments)): Line[] => [
  ['发票号码', record.invoiceNo],
  ['开票日期', record.createTime],
  ['发票类型', record.invoiceCategory_dictText || coded(record.invoiceCategory, 'invoice_type')],
  ['税率', record.taxRate_dictText || record.contractRateType_dictText || coded(record.taxRate, 'contract_rate_type')],
  ['开票金额(元)', record.invoiceAmount],
  ['备注', record.remark],
  ['发票附件', files],
]
