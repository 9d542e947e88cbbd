/**
 * Holds the table paths that the invoice area and its samples share, so that tables, routes and
 * sample rows use identical keys.
 */
export const collections = '/api/erp/finance/collectMoney/erpFinanceCollectMoney'
const invoice = '/api/erp/finance/invoice/erpFinanceInvoice'
export const applications = `${invoice}ApplicationBill`
export const expenses = `${invoice}ExpensesDetail`
export const rates = `${invoice}TaxRateRecord`
export const issued = `${invoice}HandleRecord`
export const contracts = 'erpOmcContractManagerFinal'
export const items = '/api/erp/progress/erpProgressPaymentNode'
