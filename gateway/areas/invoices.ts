/*
 * Sets up collection bills and invoice applications over contracts and their payment items, with
 * sample data and the routes the invoice form asks. Both bills hand `area` a booking function that
 * credits their amounts to the payment items, and collections credit the contract too. The rate
 * route joins three sources: the contract's rates, what approved bills have invoiced at each rate,
 * and what a stored bill has entered itself. Amounts invoiced earlier are worked out from approved
 * rows on request, not read from a running total.
 */
import { say } from '../answers'
import { area, type Row } from '../area'
import type { Db } from '../db'
import { credit, total } from '../ledger'
import { accountant, head, informed } from '../nodes'
import { picked } from '../picked'
import { applications, collections, expenses, issued, items, rates } from './invoices/paths'
import { addRoundOnes, clerksOf, makeApplications, makeCollections, ratesOf } from './invoices/samples'
import receivableContracts from './receivableContracts'

/** A contract's rows of approved applications. */
const invoicedOn = (db: Db, projectContract: string) =>
  db
    .table(expenses)
    .rows.filter(row => row.projectContract === projectContract && db.record(row.billId)?.bpmStatus === '3')

/** The contract's own rates, where it has any. */
function ratesToInvoice(contract: Row, db: Db) {
  const own = db.table('erpOmcContractRateFinal').find({ contractId: contract.id })
  // Rates with a zero, blank or unreadable amount are dropped. If none is left, the 60/40 split of
  // `ratesOf` takes their place, so the caller gets rates either way.
  const agreed = own.filter(rate => Number(rate.amount))
  return agreed.length
    ? agreed.map(rate => ({ taxRate: String(rate.taxRate), shouldInvoiceAmount: Number(rate.amount) }))
    : ratesOf(contract)
}

function bookCollection(bill: Row, db: Db) {
  for (const { contractNo, contractMoneyItemId: mainId, amount, deductMoney } of bill.itemList) {
    // `contractNo` holds the contract's record id, not a printed number, which is why it can be
    // looked up like the payment item. Both records are credited with the same two figures, so
    // contract and item stay in step.
    for (const record of [db.record(contractNo), db.record(mainId)]) {
      credit(record, 'realCollectionPaymentMoney', amount)
      credit(record, 'deductMoney', deductMoney)
    }
    // One detail row is added for each item line, tied to the payment item by `mainId`. The
    // amounts go through Number because they may arrive as text.
    db.table(`${items}Dt`).add({
      ...picked(bill, 'billNo remittanceDate payeeUnit payeeAccountNo'),
      mainId,
      enterpriseName: bill.remittanceUnit,
      remittanceAmount: Number(amount),
      deductMoney: Number(deductMoney),
    })
  }
}

function bookInvoice({ invoiceExpensesDetails }: Row, db: Db) {
  // `contractFund` is the id of the payment item. The amount is passed on with its sign, so a
  // voiding application hands over -100 where the original handed over 100.
  for (const row of invoiceExpensesDetails) credit(db.record(row.contractFund), 'invoicePaidAmount', row.invoiceAmount)
}

export default area({
  tables: {
    [`${collections}ApplicationBill`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'SK',
      coded: { payMode: 'collect_money_mode', isDeposit: 'is_deposit', feeCategory: 'fee_category_project' },
      numeric: ['payMode'],
      children: { itemList: { table: `${collections}Item`, key: 'billId', verbs: { queryByBillId: 'page' } } },
      through: { contractId: ['itemList.contractNo'] },
      rows: makeCollections,
      bill: {
        name: '收款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_collect_money_application_bill',
        form: '/pages/finance/ErpFinanceCollectMoneyApplicationBillForm',
        detail: '/pages/synergy/collectMoneyApplicationBill',
        nodes: [head, { ...accountant('/pages/synergy/collectMoneyApplicationBillBack'), name: '收款认领' }, informed],
        books: bookCollection,
      },
    },
    [applications]: {
      verbs: { gainBillNo: 'number', invoiceList: 'page' },
      title: 'billNo',
      number: 'KP',
      children: {
        invoiceExpensesDetails: { table: expenses, key: 'billId', verbs: { allList: 'page' } },
        invoiceTaxRateDetails: { table: rates, key: 'billId', verbs: { allList: 'page' } },
        issuedInvoices: { table: issued, key: 'billId', verbs: { list: 'page' } },
      },
      through: { contractId: ['invoiceExpensesDetails.projectContract'] },
      rows: makeApplications,
      bill: {
        name: '开票申请',
        type: 'finance',
        icon: 'report',
        flow: 'onl_erp_finance_invoice_application_bill',
        form: '/pages/finance/ErpFinanceInvoiceApplicationBillForm',
        detail: '/pages/synergy/invoiceApplicationBill',
        nodes: [head, { ...accountant('/pages/synergy/invoiceApplicationBillBack'), name: '开票人开票' }, informed],
        books: bookInvoice,
      },
    },
  },

  dictionaries: { invoice_type: { 0: '增值税普通发票', 1: '增值税专用发票', 2: '其他发票' } },
  numeric: ['invoiceCategory', 'taxRate'],
  coded: {
    invoiceCategory: 'invoice_type',
    isCrossMonthInvalid: 'YES_OR_NO',
    attributionYear: 'yjgsnd',
    taxRate: 'contract_rate_type',
    materialCategory: 'kpsq_wllb',
    pricingUnit: 'kpsq_jjdw',
  },

  buildsOn: [receivableContracts],
  samples(samples) {
    // Items without an invoiced figure start as invoiced exactly as far as they are collected. A
    // figure already set, even 0, is kept.
    for (const item of samples.db.table(items).rows) item.invoicePaidAmount ??= item.realCollectionPaymentMoney
    for (const company of samples.db.table('erpCompanyFiles').rows) {
      company.bankName ??= samples.of('erpFinanceKingdeeBaseBank').bankBranchName
      company.bankAccountNo ??= samples.bankCard()
    }
    // Has to follow the loop over companies: an application copies the buyer's bank name and
    // account when it is built, so a company filled in later would leave them blank there.
    addRoundOnes(samples)
  },

  routes: {
    [`GET ${items}/allList`]: 'page',
    /** The smallest companies have no clerk of their own. */
    'GET /api/erp/files/company/erpCompanyFiles/queryEmpIdByCompanyIdAndPostCode': ({ db, query }) =>
      db.record(query.companyId)?.companyLevel === '3' ? '' : clerksOf(db).join(','),
    // A sum of zero is answered as null, both for a contract without approved rows and for one
    // where 100 and -100 cancel out.
    [`GET ${applications}/findInvoiceAmountCount`]: ({ db, query }) =>
      total(invoicedOn(db, query.projectContract), 'invoiceAmount') || null,
    [`GET ${rates}/queryContractRateList`]: ({ db, query }) => {
      const contract = db.record(query.contractId)
      if (!contract) return null
      const bills = invoicedOn(db, contract.id).map(row => row.billId)
      // The bill being asked about is left out even when approved, so its own amounts don't count
      // as invoiced before it.
      const before = db.table(rates).rows.filter(row => bills.includes(row.billId) && row.billId !== query.billId)
      // Rates are compared as text because a stored rate may be a number while `ratesToInvoice`
      // gives strings; 6 and '6' must meet.
      const at = (taxRate: string) => before.filter(row => String(row.taxRate) === taxRate)
      // A stored bill gets back what it has entered for this contract.
      const isStored = db
        .table(expenses)
        .rows.some(row => row.billId === query.billId && row.projectContract === contract.id)
      const entered = isStored ? db.table(rates).find({ billId: query.billId }) : []
      // The order of the spreads matters. What the bill entered comes first, then the contract's
      // rate overwrites `shouldInvoiceAmount`, and the fresh `onInvoiceAmount` replaces the stored
      // one. Fields such as `invoiceAmount` survive from the entry. A rate without an entry gets
      // just the contract's figures.
      return ratesToInvoice(contract, db).map(rate => ({
        ...entered.find(row => String(row.taxRate) === rate.taxRate),
        ...rate,
        onInvoiceAmount: total(at(rate.taxRate), 'invoiceAmount'),
      }))
    },
    /** The list takes the place of the bill's records. */
    [`POST ${issued}/addInvoiceHandleRecordList/*`]: ({ db, rest, body }) => {
      // `rest`, the end of the path, is the id of the application, and the body is the complete
      // list of issued invoices.
      db.table(applications).edit(rest, { issuedInvoices: body })
      return say('保存成功！')
    },
  },
})
