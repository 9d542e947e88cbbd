import { erpFinanceInvoiceApplicationBillApi as api, erpFinanceInvoiceHandleRecordList } from '@/api'
import { datedTitle } from '@/bills/shared/datedTitle'
import { teamAlias } from '@/bills/shared/titleNames'
import { BillHead, billKind } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import type { Code } from '@/utils/codes'
import { sum, type Amount } from '@/utils/money'
import { ALL_ROWS } from '@/utils/paging'

/** One payment item of a contract that is invoiced. */
export class InvoiceExpenseRow {
  id: string | number = clientRowId()
  projectId = ''
  projectCode?: string
  attributionYear?: Code
  undertaker?: string
  teamId?: string
  projectContract?: string
  /** The payment item, its node of the contract, its amount, and how much of that has been invoiced before. */
  contractFund?: string
  projectProgress?: string
  itemMoney: Amount = ''
  onInvoiceAmount?: Amount
  estimateRefundTime?: string
  invoiceAmount: Amount = ''
}

/** What is invoiced at one of the contract's tax rates. The server proposes the rows. */
export interface InvoiceTaxRateRow {
  id?: string
  taxRate: Code
  shouldInvoiceAmount?: Amount
  onInvoiceAmount?: Amount
  invoiceAmount?: Amount
  materialCategory?: Code
  pricingUnit?: Code
  pricingQuantity?: Amount
  model?: string
}

export class IssuedInvoice {
  id?: string
  billId = ''
  invoiceNo = ''
  /** When it was issued. */
  createTime = ''
  invoiceCategory: Code = '0'
  taxRate: Code = ''
  /** Where some answers have the tax rate's text. */
  contractRateType_dictText?: string
  invoiceAmount: Amount = ''
  remark = ''
  attachments: string | null = ''
  /** Marks the records that came from the server. */
  infoDisabled?: boolean
}

/** Asks for invoices on a contract's payment items, or voids those of an earlier application. */
export class InvoiceApplication extends BillHead {
  checkStatus: Code = '0'
  sellerUnit = ''
  teamId?: string
  /** The seller's invoicing clerk. */
  invoiceApplicant?: string
  invoiceCategory: Code = '1'
  /** "1" voids the application `relBillId`. */
  isCrossMonthInvalid: Code | null = '1'
  invoiceTotalAmount: Amount = ''
  relBillId = ''
  buyerUnit = ''
  taxpayerIdNo = ''
  companyAddress = ''
  companyTel = ''
  bankName = ''
  bankAccountNo = ''
  invoiceRemark = ''
  postscript = ''
  attachments?: string | null
  invoiceExpensesDetails: InvoiceExpenseRow[] = []
  invoiceTaxRateDetails: InvoiceTaxRateRow[] = []
  /** Stored by a call of their own, never with the bill. */
  issuedInvoices: IssuedInvoice[] = []
  /** Records whose `lx` is 2 name their seller by `caId`. */
  lx?: Code
  caId?: string
}

export const invoice = billKind({
  record: InvoiceApplication,
  api,
  number: () => api.gainBillNo(),
  lists: {
    invoiceExpensesDetails: billId => api.queryInvoiceExpensesDetailByBillId({ billId, ...ALL_ROWS }),
    invoiceTaxRateDetails: billId => api.erpFinanceInvoiceTaxRateRecordList({ billId, ...ALL_ROWS }),
    issuedInvoices: billId => erpFinanceInvoiceHandleRecordList({ billId, ...ALL_ROWS }),
  },
  async title(bill, step) {
    const seller = step === 'submit' && bill.sellerUnit && (bill.sellerUnit_dictText ?? bill.sellerUnit)
    const total = sum(bill.invoiceExpensesDetails, 'invoiceAmount')
    return datedTitle([seller, await teamAlias(bill.teamId)], bill, [total])
  },
  body: bill => ({ ...bill, issuedInvoices: undefined }),
  process: {
    flowCode: 'onl_erp_finance_invoice_application_bill',
    formUrl: '/erp/finance/invoice/modules/ErpFinanceInvoiceApplicationBillForm',
    formUrlMobile: '/pages/synergy/invoiceApplicationBill',
    processId: '1528558426076033025',
    beanName: 'erpFinanceInvoiceApplicationBillServiceImpl',
  },
})
