import { area } from '../area'
import { refuse, say } from '../answers'
import { accountant, head, informed } from '../nodes'

const finance = '/api/erp/finance'
const payments = `${finance}/payment/erpFinancePaymentSlip`
const deposits = `${finance}/deposit/erpFinanceProjectDepositBill`
const collections = `${finance}/collectMoney/erpFinanceCollectMoney`
const invoices = `${finance}/invoice/erpFinanceInvoice`
const progress = `${finance}/projectProgress/erpFinanceProject`

const handIns = `${finance}/record/erpFinancePaymentAgainstDocumentsRecord`

/** Bills whose QR code names them, by the kind in the code; and where each keeps its amount. */
const scanned: Record<string, [string, string]> = {
  1: ['erpFinanceReimbursementBill', 'payAmount'],
  2: ['erpFinanceTravelReimbursementBill', 'payAmount'],
  3: [payments, 'payAmount'],
  4: [deposits, 'remittanceAmount'],
  5: ['erpFinanceLoanBill', 'amount'],
}

export default area({
  tables: {
    [payments]: {
      verbs: { getBillNo: 'number', allList: 'page' },
      title: 'billNo',
      number: 'FK',
      bill: {
        name: '付款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_payment_slip',
        form: '/pages/finance/ErpFinancePaymentSlipForm',
        detail: '/pages/synergy/erpFinancePaymentSlipList',
        nodes: [head, accountant('/pages/synergy/ErpFinancePaymentSlipFormBack'), informed],
      },
    },
    [deposits]: {
      verbs: { getBillNo: 'number', allList: 'page', queryByEntity: 'one' },
      title: 'billNo',
      number: 'BZJ',
      rows: samples =>
        samples.bills(28, 'BZJ', 300).map(({ billNo, head }, index) => {
          const project = samples.establishedProject()
          return {
            ...head,
            billNo,
            preProjectId: project.id,
            projectUndertaker: project.undertaker,
            teamId: project.teamName,
            applicant: project.signUnit,
            payeeUnit: project.ownerUnit,
            feeCategory: String((index % 5) + 1),
            remittanceAmount: samples.money(5000, 200_000),
            isBalanced: '0',
            isReturn: '0',
            stage: index % 3 ? 'done' : head.stage,
          }
        }),
      bill: {
        name: '保证金申请',
        type: 'finance',
        icon: 'seal',
        flow: 'onl_erp_finance_project_deposit_bill',
        form: '/pages/finance/ErpFinanceProjectDepositBillForm',
        detail: '/pages/synergy/erpFinanceProjectDepositBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceProjectDepositBillFormBack'), informed],
      },
    },
    [`${collections}ApplicationBill`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'SK',
      bill: {
        name: '收款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_collect_money_application_bill',
        form: '/pages/finance/ErpFinanceCollectMoneyApplicationBillForm',
        detail: '/pages/synergy/collectMoneyApplicationBill',
        nodes: [head, accountant('/pages/synergy/collectMoneyApplicationBillBack'), informed],
      },
    },
    [`${invoices}ApplicationBill`]: {
      verbs: { gainBillNo: 'number', invoiceList: 'page' },
      title: 'billNo',
      number: 'KP',
      rows: samples =>
        samples.bills(26, 'KP', 300).map(({ billNo, head }, index) => {
          const contract = samples.of('erpOmcContractManagerFinal', row => row.htlx === '1')
          return {
            ...head,
            billNo,
            teamId: contract.jytd,
            projectId: contract.xmmc,
            contractId: contract.id,
            sellerUnit: contract.qddw,
            buyerUnit: contract.yzdw,
            invoiceTotalAmount: samples.money(20_000, 800_000),
            invoiceCategory: samples.pick(['1', '2']),
            stage: index % 3 ? 'done' : head.stage,
          }
        }),
      bill: {
        name: '开票申请',
        type: 'finance',
        icon: 'report',
        flow: 'onl_erp_finance_invoice_application_bill',
        form: '/pages/finance/ErpFinanceInvoiceApplicationBillForm',
        detail: '/pages/synergy/invoiceApplicationBill',
        nodes: [head, accountant('/pages/synergy/invoiceApplicationBillBack'), informed],
      },
    },
    [`${progress}ProgressPaymentApplicationBill`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'JDK',
      bill: {
        name: '工程进度款支付申请',
        type: 'finance',
        icon: 'project',
        flow: 'onl_erp_finance_project_progress_payment_application_bill',
        form: '/pages/finance/ErpFinanceProjectProgressPaymentApplicationBillForm',
        detail: '/pages/synergy/erpProjectProgressPaymentApplicationBillList',
      },
    },

    [handIns]: { verbs: { list: 'page' }, title: 'billNo' },
  },

  dictionaries: {
    bail_type: ['投标保证金', '履约保证金', '中标服务费', '质量保证金', '农民工工资保证金'],
    invoice_type: ['增值税专用发票', '增值税普通发票'],
  },
  numeric: ['payMode', 'isRelPaymentContract', 'isRelConllectionContract'],
  coded: { feeCategory: 'bail_type', invoiceCategory: 'invoice_type', isPay: 'yes_no', isBalanced: 'yes_no' },

  routes: {
    [`POST ${handIns}/scanCode`]: ({ db, body }) => {
      const [path, amount] = scanned[body?.billType] ?? refuse('不支持该类单据！')
      const bill = db.table(path).rows.find(row => row.billNo === body.billNo) ?? refuse('未找到该单据！')
      return { ...body, billId: bill.id, reimburser: bill.proposer, paymentAmount: bill[amount] }
    },
    [`POST ${handIns}/submitDocument`]: ({ db, body }) => {
      if (db.table(handIns).rows.some(row => row.billNo === body.billNo)) return refuse('该单据已交单！')
      db.table(handIns).add({ ...body, id: undefined })
      return say('交单成功！')
    },
  },
})
