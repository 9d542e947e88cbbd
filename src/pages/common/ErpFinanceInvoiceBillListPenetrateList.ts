/*
 * Lists the invoice applications of one contract as a drill-down page, where a row opens its
 * `invoice` bill. Coded values such as units and people are shown through their `_dictText` twins.
 */
import { invoiceAllList } from '@/api/reports'
import { drillDownList } from '@/bills/archives/drillDown/drillDownList'
import type { InvoiceApplication } from '@/bills/finance/invoice/invoice'
import type { Shown } from '@/frames/bill'

export default drillDownList<Shown<InvoiceApplication>>({
  list: invoiceAllList,
  by: 'contractId',
  card: bill => [
    ['销售方单位', bill.sellerUnit_dictText],
    ['开票金额(元)', bill.invoiceTotalAmount],
    ['开票类型', bill.invoiceCategory_dictText],
    ['开票人', bill.invoiceApplicant_dictText],
    ['购货方单位', bill.buyerUnit_dictText],
    ['费用所属团队', bill.teamId_dictText],
    ['发票备注', bill.invoiceRemark],
  ],
  opens: 'invoice',
})
