/*
 * Defines the finance bills with their forms and approval flows, sample rows for several of them,
 * and the bank and oil card tables. It also answers two requests for handing in paper documents:
 * scanCode turns a scanned kind and number into the bill's id, payee and amount without storing
 * anything, and submitDocument then records the hand-in. Both depend on billNo, which is the only
 * thing that marks a bill as already handed in.
 */
import { area } from '../area'
import { refuse, say } from '../answers'
import type { Samples } from '../samples'

const finance = '/api/erp/finance'
const reimbursements = `${finance}/reimbursement`
const travel = `${finance}/travel/erpFinanceTravelReimbursement`
const payments = `${finance}/payment/erpFinancePaymentSlip`
const deposits = `${finance}/deposit/erpFinanceProjectDepositBill`
const collections = `${finance}/collectMoney/erpFinanceCollectMoney`
const invoices = `${finance}/invoice/erpFinanceInvoice`
const progress = `${finance}/projectProgress/erpFinanceProject`
const banks = `${finance}/kingdee/base/erpFinanceKingdeeBaseBank`
const oilCards = '/api/erp/modules/workbench/oilSubsidy/erpOilCardManager'

const handIns = `${finance}/record/erpFinancePaymentAgainstDocumentsRecord`

/** Bills whose QR code names them, by the kind in the code; and where each keeps its amount. */
const scanned: Record<string, [string, string]> = {
  1: [`${reimbursements}/erpFinanceReimbursementBill`, 'payAmount'],
  2: [`${travel}Bill`, 'payAmount'],
  3: [payments, 'payAmount'],
  4: [deposits, 'remittanceAmount'],
  5: [`${finance}/borrow/erpFinanceLoanBill`, 'amount'],
}

/**
 * The first approval step of the flows below. The rows callbacks unpack a head of their own, which
 * holds a bill's common fields and hides this one there.
 */
const head = { name: '部门负责人审批', role: 'head' }
const informed = { name: '知会相关人员', role: 'informed', cc: true }
/**
 * The accountant's step differs between bills only in its page, so each flow passes in its own.
 */
const accountant = (page: string) => ({ name: '团队核算会计审核', role: 'accountant', key: 'accountant', page })

/**
 * Type '3' picks the accounting teams; the reviewers of the close-out samples are given a team of
 * type '1' instead.
 */
const accountingTeam = (samples: Samples) => samples.of('erpOmcTeamManager', row => row.tdlx === '3')
/**
 * Only projects with status '2' get deposits, the same condition under which the contract samples
 * are made.
 */
const established = (samples: Samples) => samples.of('erpOmcProject', row => row.status === '2')

export default area({
  tables: {
    [`${reimbursements}/erpFinanceReimbursementBill`]: {
      title: 'billNo',
      number: 'FYBX',
      rows: samples =>
        samples.bills(30, 'FYBX').map(({ billNo, head }) => {
          // One team is drawn per bill and kept, so that teamId, teamYear and the company all come
          // from the same row.
          const team = accountingTeam(samples)
          // Held in a variable because the claimed and the payable amount have to be equal in the
          // sample.
          const reimbursementAmount = samples.money(200, 9000)
          // applicant is a company, not a person: the first id in the team's comma-separated list.
          return {
            ...head,
            billNo,
            teamId: team.id,
            teamYear: team.tdnd,
            applicant: team.belongCompanyId.split(',')[0],
            reimbursementAmount,
            payAmount: reimbursementAmount,
            isPay: '1',
            isBalanced: samples.pick(['0', '0', '1']),
            applyExplain: samples.pick(['项目评审会议费', '办公用品采购', '现场交通及餐费', '报告印刷装订费']),
          }
        }),
      bill: {
        name: '费用报销',
        type: 'finance',
        icon: 'report',
        flow: 'onl_erp_finance_reimbursement_bill',
        form: '/pages/finance/ErpFinanceReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceReimbursementBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceReimbursementBillListBack'), informed],
      },
    },
    [`${travel}Bill`]: {
      title: 'billNo',
      number: 'CLBX',
      bill: {
        name: '差旅报销',
        type: 'finance',
        icon: 'car',
        flow: 'onl_erp_finance_travel_reimbursement_bill',
        form: '/pages/finance/ErpFinanceTravelReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceTravelReimbursementBillList',
        nodes: [head, accountant('/pages/synergy/ErpFinanceTravelReimbursementBillFormBack'), informed],
      },
    },
    [payments]: {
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
      title: 'billNo',
      number: 'BZJ',
      answers: { queryByEntity: 'one' },
      rows: samples =>
        samples.bills(28, 'BZJ', 300).map(({ billNo, head }, index) => {
          // Undertaker, team, applying company and payee are all read from this one project, which
          // keeps the deposit consistent with it.
          const project = established(samples)
          // feeCategory runs from '1' to '5' and starts over, one code for each entry of
          // bail_type; a sixth entry there would need the 5 raised. The stage from head stays on
          // every third bill (0, 3, 6 and so on), and the others are set to 'done'. Of the 28
          // bills, 10 keep theirs and 18 are finished.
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
      title: 'billNo',
      number: 'KP',
      rows: samples =>
        samples.bills(26, 'KP', 300).map(({ billNo, head }, index) => {
          // Only receivable contracts are invoiced. The comparison is strict, so it relies on the
          // archive keeping htlx as text.
          const contract = samples.of('erpOmcContractManagerFinal', row => row.htlx === '1')
          // The seller is the contract's signing company and the buyer its owner. As with the
          // deposits, two bills in three are set to 'done': 17 of these 26.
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

    [handIns]: { title: 'billNo' },

    // A branch is known by its interbank number.
    [banks]: {
      title: 'bankBranchName',
      // Five banks with six branches each give 30 rows. The id is set here instead of being left
      // to the table: the first branch of the first bank gets 102361010213, the second
      // 102361010350. The third digit tells the banks apart and the last five the branches, so no
      // two ids are equal.
      rows: samples =>
        ['中国工商银行', '中国农业银行', '中国建设银行', '招商银行', '徽商银行'].flatMap((bankName, bank) =>
          ['合肥长江路支行', '合肥高新支行', '芜湖鸠江支行', '南京江宁支行', '杭州余杭支行', '武汉光谷支行'].map(
            (branch, index) => ({
              id: `10${bank + 2}3610${String(index * 137 + 10213).padStart(5, '0')}`,
              bankName,
              bankBranchName: `${bankName}${branch}`,
              interviewResult: 1,
              createTime: samples.date(-500),
            }),
          ),
        ),
    },
    [oilCards]: {
      title: 'cardNumber',
      search: ['cardRecipientName'],
      // The card number is a fixed start of ten digits followed by nine random ones, 19 in all.
      // The holder's name is stored beside the id because the search above works on
      // cardRecipientName.
      rows: samples =>
        samples.some(samples.db.table('/api/erpmng/sys/user').rows, 24).map(user => ({
          cardRecipient: user.empId,
          cardRecipientName: user.realname,
          cardRecipientDeptId: user.deptId,
          rdeptName: user.departName,
          cardNumber: `1000113400${samples.whole(100000000, 999999999)}`,
        })),
    },
  },

  dictionaries: {
    bail_type: ['投标保证金', '履约保证金', '中标服务费', '质量保证金', '农民工工资保证金'],
    invoice_type: ['增值税专用发票', '增值税普通发票'],
  },
  coded: { feeCategory: 'bail_type', invoiceCategory: 'invoice_type', isPay: 'yes_no', isBalanced: 'yes_no' },

  routes: {
    // Looks up the scanned bill and returns what was sent together with the bill's details.
    [`POST ${handIns}/scanCode`]: ({ db, body }) => {
      // The kind decides both the table and the field that holds the amount: kind 4 reads
      // remittanceAmount from the deposits, kind 5 amount from the loans. A missing body has no
      // kind and is refused here, so body.billNo can be read without a check below. The code after
      // it relies on refuse not returning.
      const [path, amount] = scanned[body?.billType] ?? refuse('不支持该类单据！')
      const bill = db.table(path).rows.find(row => row.billNo === body.billNo) ?? refuse('未找到该单据！')
      // These fields come after the body and so replace any the client has sent under the same
      // names.
      return { ...body, billId: bill.id, reimburser: bill.proposer, paymentAmount: bill[amount] }
    },
    [`POST ${handIns}/submitDocument`]: ({ db, body }) => {
      // Has to come before the row is added, or the new row would itself count as the duplicate.
      // The kind is not compared, so a number can be handed in once whatever its kind.
      if (db.table(handIns).rows.some(row => row.billNo === body.billNo)) return refuse('该单据已交单！')
      // An id sent by the client is dropped, so that it does not become the id of the new record.
      db.table(handIns).add({ ...body, id: undefined })
      return say('交单成功！')
    },
  },
})
