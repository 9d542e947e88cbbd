import { say } from '../answers'
import { area, type Row } from '../area'
import type { Db } from '../db'
import { credit, total } from '../ledger'
import { accountant, head, informed } from '../nodes'
import type { Samples } from '../samples'
import { picked } from './taskDistribution'

const collections = '/api/erp/finance/collectMoney/erpFinanceCollectMoney'
const invoice = '/api/erp/finance/invoice/erpFinanceInvoice'
const applications = `${invoice}ApplicationBill`
const expenses = `${invoice}ExpensesDetail`
const rates = `${invoice}TaxRateRecord`
const issued = `${invoice}HandleRecord`
const contracts = 'erpOmcContractManagerFinal'
const items = '/api/erp/progress/erpProgressPaymentNode'

/** A receivable contract with its payment items. */
function receivable(samples: Samples) {
  const itemsOf = ({ id }: Row) => samples.db.table(items).find({ contractId: id })
  const contract = samples.of(contracts, row => row.htlx === '1' && itemsOf(row).length > 2)
  return { contract, due: itemsOf(contract) }
}

function makeCollections(samples: Samples) {
  return samples.bills(16, 'SK').map(({ billNo, head }, index) => {
    const { contract, due } = receivable(samples)
    const deposit =
      index % 4 === 3 ? samples.of('erpFinanceProjectDepositBill', row => row.stage === 'done') : undefined
    const isClaimed = head.stage === 'done' || head.stage === 2
    const item = due[1]
    const row = {
      projectId: contract.xmmc,
      projectCode: contract.xmbh,
      projectUndertaker: contract.xmcjr,
      projectYear: contract.yjgsnd,
      busiTeamId: contract.jytd,
      contractNo: contract.id,
      contractMoneyItemId: item.id,
      receivables: item.paymentMoney,
      collectedMoney: 0,
      totalDeductMoney: 0,
      amount: item.paymentMoney,
      deductMoney: 0,
      unreturnedMoney: 0,
    }
    return {
      ...head,
      billNo,
      payee: head.proposer,
      remittanceUnit: contract.yzdw,
      remittanceDate: head.createTime.slice(0, 10),
      remittanceAmount: deposit?.remittanceAmount ?? item.paymentMoney,
      payMode: index % 5 === 4 ? '2' : '1',
      payeeUnit: deposit?.applicant ?? contract.qddw,
      bankName: '徽商银行合肥高新支行',
      payeeAccountNo: samples.bankCard(),
      remark: index % 2 ? '' : '业主已电话确认到账',
      isDeposit: deposit ? '1' : '0',
      employeeId: isClaimed ? contract.xmcjr : '',
      ...(deposit &&
        isClaimed && { depositBillId: deposit.id, feeCategory: deposit.feeCategory, interestAmount: 36.5 }),
      itemList: !deposit && (isClaimed || index % 2) ? [row] : [],
      attachments: 'upload/银行回单_1730000000031.pdf',
    }
  })
}

/** Three fifths of a contract are invoiced at 6 per cent, the rest at 9. */
const ratesOf = (contract: Row) =>
  [
    { taxRate: '6', share: 60 },
    { taxRate: '9', share: 40 },
  ].map(({ taxRate, share }) => ({ taxRate, shouldInvoiceAmount: Math.round(contract.bchte * share) / 100 }))

function application(samples: Samples, contract: Row, amounts: [item: Row, amount: number][], isIssued: boolean) {
  const buyer = samples.db.record(contract.yzdw)!
  const rows = amounts.map(([item, invoiceAmount]) => ({
    projectId: contract.xmmc,
    projectCode: contract.xmbh,
    attributionYear: contract.yjgsnd,
    undertaker: contract.xmcjr,
    teamId: contract.jytd,
    projectContract: contract.id,
    contractFund: item.id,
    itemMoney: item.paymentMoney,
    estimateRefundTime: samples.date(20, 60),
    onInvoiceAmount: 0,
    invoiceAmount,
  }))
  const invoiceAmount = total(rows, 'invoiceAmount')
  const [first, second] = ratesOf(contract).map(rate => ({ ...rate, onInvoiceAmount: 0 }))
  const record = {
    invoiceNo: `2534200000${samples.whole(10_000_000, 99_999_999)}`,
    invoiceCategory: '1',
    taxRate: '6',
    invoiceAmount,
    remark: '',
    attachments: 'upload/电子发票_1730000000041.pdf',
  }
  return {
    sellerUnit: contract.qddw,
    teamId: contract.jytd,
    invoiceApplicant: clerksOf(samples.db)[0],
    invoiceCategory: '1',
    isCrossMonthInvalid: '0',
    invoiceTotalAmount: invoiceAmount,
    relBillId: '',
    buyerUnit: buyer.id,
    taxpayerIdNo: buyer.enterpriseCreditCode,
    companyAddress: buyer.enterpriseAddress,
    companyTel: '',
    bankName: buyer.bankName,
    bankAccountNo: buyer.bankAccountNo,
    invoiceRemark: contract.htmc,
    postscript: '',
    attachments: '',
    invoiceExpensesDetails: rows,
    invoiceTaxRateDetails: [
      { ...first, invoiceAmount, materialCategory: '1', pricingUnit: '1', pricingQuantity: 1 },
      second,
    ],
    issuedInvoices: isIssued ? [record] : [],
  }
}

const clerksOf = (db: Db): string[] => ['wangfang', 'liujing'].map(username => db.record(username)!.empId)

function makeApplications(samples: Samples) {
  return samples.bills(26, 'KP', 300).map(({ billNo, head }, index) => {
    const { contract, due } = receivable(samples)
    const stage = index >= 12 ? 'done' : head.stage
    const amounts = due.slice(2 - (index % 2), 3).map((item): [Row, number] => [item, item.paymentMoney / 2])
    return { ...head, billNo, ...application(samples, contract, amounts, stage === 'done' || stage === 2), stage }
  })
}

/** Round figures to try the arithmetic with: an item that is partly invoiced, an application and one that voids it. */
function addRoundOnes(samples: Samples) {
  const team = samples.of('erpOmcTeamManager', row => row.aliasName === '环境咨询核算一组')
  const [main] = samples.db.table(contracts).find({ htlx: '1', jytd: team.id })
  const contract = samples.add(contracts, {
    ...main,
    id: undefined,
    finalNo: `${main.finalNo}-1`,
    htmc: '补充监测服务合同',
    status: '2',
    bchte: 20_000,
    realCollectionPaymentMoney: 0,
  })
  samples.add('erpOmcContractManagerEntrustFinal', { mainId: contract.id, khdaId: contract.yzdw, isFk: '1', isSk: '0' })
  const [sampling, report] = [
    { nodeName: '采样完成款', invoicePaidAmount: 4000 },
    { nodeName: '报告提交款', invoicePaidAmount: 50.5 },
  ].map(item =>
    samples.add(items, {
      ...item,
      contractId: contract.id,
      paymentMoney: 10_000,
      realCollectionPaymentMoney: 0,
      deductMoney: 0,
      preCollectionDate: samples.date(30),
    }),
  )
  const [later, earlier] = samples.bills(2, 'KP9').map(({ billNo, head }) => ({ ...head, billNo }))
  const invoiced = (sign: number) =>
    application(
      samples,
      contract,
      [
        [sampling, 100 * sign],
        [report, 50.5 * sign],
      ],
      sign > 0,
    )
  const { id: relBillId } = samples.add(applications, { ...earlier, ...invoiced(1), stage: 'done' })
  samples.add(applications, { ...later, ...invoiced(-1), isCrossMonthInvalid: '1', relBillId, stage: 1 })
}

/** A contract's rows of approved applications. */
const invoicedOn = (db: Db, projectContract: string) =>
  db
    .table(expenses)
    .rows.filter(row => row.projectContract === projectContract && db.record(row.billId)?.bpmStatus === '3')

/** The contract's own rates, where it has any. */
function ratesToInvoice(contract: Row, db: Db) {
  const own = db.table('erpOmcContractRateFinal').find({ contractId: contract.id })
  const agreed = own.filter(rate => Number(rate.amount))
  return agreed.length
    ? agreed.map(rate => ({ taxRate: String(rate.taxRate), shouldInvoiceAmount: Number(rate.amount) }))
    : ratesOf(contract)
}

function bookCollection(bill: Row, db: Db) {
  for (const { contractNo, contractMoneyItemId: mainId, amount, deductMoney } of bill.itemList) {
    for (const record of [db.record(contractNo), db.record(mainId)]) {
      credit(record, 'realCollectionPaymentMoney', amount)
      credit(record, 'deductMoney', deductMoney)
    }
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
      children: { itemList: { table: `${collections}Item`, key: 'billId', verbs: { queryByBillId: 'list' } } },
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
        invoiceExpensesDetails: { table: expenses, key: 'billId', verbs: { allList: 'list' } },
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

  samples(samples) {
    for (const item of samples.db.table(items).rows) item.invoicePaidAmount ??= item.realCollectionPaymentMoney
    for (const company of samples.db.table('erpCompanyFiles').rows) {
      company.bankName ??= samples.of('erpFinanceKingdeeBaseBank').bankBranchName
      company.bankAccountNo ??= samples.bankCard()
    }
    addRoundOnes(samples)
  },

  routes: {
    [`GET ${items}/allList`]: 'page',
    /** The smallest companies have no clerk of their own. */
    'GET /api/erp/files/company/erpCompanyFiles/queryEmpIdByCompanyIdAndPostCode': ({ db, query }) =>
      db.record(query.companyId)?.companyLevel === '3' ? '' : clerksOf(db).join(','),
    [`GET ${applications}/findInvoiceAmountCount`]: ({ db, query }) =>
      total(invoicedOn(db, query.projectContract), 'invoiceAmount') || null,
    [`GET ${rates}/queryContractRateList`]: ({ db, query }) => {
      const contract = db.record(query.contractId)
      if (!contract) return null
      const bills = invoicedOn(db, contract.id).map(row => row.billId)
      const before = db.table(rates).rows.filter(row => bills.includes(row.billId) && row.billId !== query.billId)
      const at = (taxRate: string) => before.filter(row => String(row.taxRate) === taxRate)
      return ratesToInvoice(contract, db).map(rate => ({
        ...rate,
        onInvoiceAmount: total(at(rate.taxRate), 'invoiceAmount'),
      }))
    },
    /** The list takes the place of the bill's records. */
    [`POST ${issued}/addInvoiceHandleRecordList/*`]: ({ db, rest, body }) => {
      db.table(applications).edit(rest, { issuedInvoices: body })
      return say('保存成功！')
    },
  },
})
