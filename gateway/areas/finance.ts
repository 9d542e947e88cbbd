/*
 * Describes the finance bills as tables for `area`, each with a generator of sample rows and the
 * settings of its approval bill. Loans are what the others lean on: repayment samples are drawn
 * from earlier loans, and a repayment's `books` posts back to them through `settle`. What is still
 * open on a loan is not a field of the loan but is worked out by `owed`, which both `settle` and
 * the borrowing-limit route use. The second route adds up the team cuts of one project and team.
 */
import { area, type Row } from '../area'
import { credit, total } from '../ledger'
import { accountant, head, informed } from '../nodes'
import { picked } from '../picked'
import type { Samples } from '../samples'

const finance = '/api/erp/finance'
/**
 * This path and the two below are constants because each is used again: loans by the repayment
 * samples and the limit route, repayments to name its detail table, cuts by its total route.
 */
const loans = `${finance}/borrow/erpFinanceLoanBill`
const repayments = `${finance}/repayment/erpFinanceRepaymentSlip`
const cuts = `${finance}/team/erpFinanceTeamCutBill`

/** How much an employee may owe in all. */
const ceiling = 100_000

/** What loans are asked for, by their purpose. */
const reasons: Record<string, string[]> = {
  1: ['现场踏勘差旅备用金', '驻场调查差旅备用金'],
  2: ['采样耗材采购', '现场监测配件采购'],
  3: ['专家评审会场地及劳务费', '公众参与座谈会费用'],
  4: ['投标保证金周转', '项目部临时用房押金'],
}

/**
 * The loan fields that lower what is owed. `owed` subtracts each of them and `settle` accepts only
 * these names, so another way of paying off a loan has to be listed here to count.
 */
const settlements = ['repaymentAmount', 'travelReimbursementAmount', 'expenseReimbursementAmount'] as const

/**
 * Adds the loan's own `amount` to one negative entry per settlement field, with a missing field
 * counting as 0. A loan of 3000 with 200 repaid and 500 set off for travel gives 3000 - 200 - 500
 * = 2300.
 */
const owed = (loan: Row) => total([loan, ...settlements.map(field => ({ amount: -(loan[field] ?? 0) }))], 'amount')

/** Takes an amount off a loan, and no more than is open. */
export function settle(loan: Row | undefined, by: (typeof settlements)[number], amount: unknown) {
  // Callers pass the result of a lookup straight in, so an id without a loan ends here and nothing
  // is posted.
  if (!loan) return
  // The cap is worked out before the credit, from the balance as it stood: with 150 open and 200
  // offered, 150 is credited.
  credit(loan, by, Math.min(Number(amount), owed(loan)))
  // Has to follow the credit, because `owed` reads the loan's fields again. Once the flag is '1',
  // the limit route no longer counts the loan as open.
  if (!owed(loan)) loan.settleAccounts = '1'
}

/**
 * A function and not a list, because the team table is reached through the `samples` that each row
 * generator receives.
 */
const teamsFor = (samples: Samples) => samples.db.table('erpOmcTeamManager').rows.filter(row => row.tdlx === '3')

export default area({
  tables: {
    [loans]: {
      verbs: { gainBillNo: 'number', list: 'page' },
      title: 'billNo',
      number: 'JK',
      search: ['billNo'],
      // The index, not chance, decides which optional parts a loan has, so filled and empty forms
      // both occur: every fourth loan has `borrowMode` '1', and odd ones have attachments and,
      // once done, 200 already repaid.
      rows: samples =>
        samples.bills(36, 'JK').map(({ applicant, billNo, head }, index) => {
          const team = samples.pick(teamsFor(samples).filter(row => row.orgCode === 'A01A06'))
          // Loans 0, 3, 6 and so on have no project. `isFree` and the three project fields all
          // follow from this one choice and so agree with each other.
          const project = index % 3 ? samples.of('erpOmcProject') : undefined
          // Drawn once, since the title and the `amount` field must show the same figure.
          const amount = samples.money(300, 6000)
          const file = samples.db.record(head.proposer)!
          // Held in a variable because it is also the key into `reasons`: the explanation has to
          // suit the purpose, and a purpose without an entry there would have no text to pick
          // from.
          const purpose = samples.pick(['1', '2', '3', '4'])
          return {
            ...head,
            billNo,
            bpmBizTitle: `${team.aliasName}-${applicant.realname} - ${head.createTime.slice(0, 10)}-${amount}`,
            teamId: team.id,
            teamYear: team.tdnd,
            companyId: team.belongCompanyId.split(',')[0],
            companyDiffInstruction: '',
            useDate: samples.ahead(head, 1, 10),
            isFree: project ? '1' : '0',
            projectId: project?.id ?? '',
            projectCode: project?.finalNo ?? '',
            projectYear: project?.year ?? '',
            borrowMode: index % 4 ? '2' : '1',
            purpose,
            returnDate: samples.ahead(head, 15, 40),
            amount,
            borrowExplain: samples.pick(reasons[purpose]),
            payee: head.proposer,
            bankName: file.bankName,
            bankAccountNo: file.bankCard,
            attachments:
              index % 2
                ? `upload/借款说明_17300000000${index + 10}.pdf,upload/现场照片_17300000000${index + 10}.jpg`
                : '',
            repaymentAmount: head.stage === 'done' && index % 2 ? 200 : 0,
            travelReimbursementAmount: 0,
            expenseReimbursementAmount: 0,
            settleAccounts: '0',
          }
        }),
      // Joins amount, repaid and set off into one text: 3000 with 200 repaid and nothing set off
      // reads "3000 / 200 / 0". The two reimbursement fields are merged into the last figure.
      derive: loan => {
        const offsets = [{ amount: loan.travelReimbursementAmount }, { amount: loan.expenseReimbursementAmount }]
        return { money: [loan.amount, loan.repaymentAmount ?? 0, total(offsets, 'amount')].join(' / ') }
      },
      bill: {
        name: '借款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_loan_bill',
        form: '/pages/finance/ErpFinanceLoanBillForm',
        detail: '/pages/synergy/loanBill',
        nodes: [
          head,
          accountant('/pages/synergy/ErpFinanceLoanBillFormBack'),
          { name: '总经理审批', role: 'generalManager' },
          informed,
        ],
      },
    },

    [repayments]: {
      verbs: { gainBillNo: 'number' },
      title: 'billNo',
      number: 'HK',
      children: { slipDetailList: { table: `${repayments}Detail`, key: 'billId', verbs: { allList: 'page' } } },
      // Reads the loans table, so the loans must be there before these rows are made.
      rows: samples =>
        samples.bills(14, 'HK', 50).map(({ billNo, head }) => {
          // Prefers an earlier loan by the same proposer and otherwise takes any earlier one,
          // which may belong to someone else.
          const loan =
            samples.earlier(loans, head, row => row.proposer === head.proposer) ?? samples.earlier(loans, head)
          // A second loan of the same person, if there is one, gives the slip two detail rows.
          // `row !== loan` keeps one loan from being listed twice.
          const other = samples.earlier(loans, head, row => row.proposer === loan.proposer && row !== loan)
          const paid = other ? [loan, other] : [loan]
          // Each detail row returns 100.00, which is why the title multiplies the number of rows
          // by 100: two loans read as 200.
          const slipDetailList = paid.map(loan => ({
            loanBillId: loan.id,
            amount: loan.amount,
            useDate: loan.useDate,
            returnDate: loan.returnDate,
            currentReturnAmount: '100.00',
            returnedTotalAmount: 0,
            reimbursedTotalAmount: 0,
            totalAmount: 0,
            unreturnedTotalAmount: loan.amount,
            remark: '',
          }))
          // The fields picked from the loan must come after `head`, so that a slip built on
          // someone else's loan also carries that person as its proposer.
          return {
            ...head,
            ...picked(loan, 'createBy proposer proposerDeptId proposerDeptText'),
            billNo,
            bpmBizTitle: `${samples.db.titleOf(loan.teamId)} - ${samples.db.titleOf(loan.proposer)} - ${slipDetailList.length * 100}`,
            teamId: loan.teamId,
            teamYear: loan.teamYear,
            applyCompany: loan.companyId,
            remark: '',
            attachments: '',
            slipDetailList,
          }
        }),
      bill: {
        name: '还款申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_repayment_slip',
        form: '/pages/finance/ErpFinanceRepaymentSlipForm',
        detail: '/pages/synergy/erpFinanceRepaymentSlipForm',
        // Posts the detail rows one after another. If two rows name the same loan, the second is
        // capped by what the first has left open.
        books({ slipDetailList }, db) {
          for (const row of slipDetailList)
            settle(db.record(row.loanBillId), 'repaymentAmount', row.currentReturnAmount)
        },
      },
    },

    [`${finance}/capitalAllot/erpCapitalAllot`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'ZJDB',
      // Both teams come from `teamsFor`, without the `orgCode` filter that the loans apply.
      rows: samples =>
        samples.bills(12, 'ZJDB').map(({ billNo, head }) => {
          // One draw of two teams supplies both sides of the transfer. Each side's unit is the
          // first entry of its team's comma-separated `belongCompanyId`, so unit and team belong
          // together.
          const [out, into] = samples.some(teamsFor(samples), 2)
          return {
            ...head,
            billNo,
            applyMoney: samples.money(50_000, 2_000_000),
            allotType: samples.pick(['1', '2', '3']),
            usedDate: samples.ahead(head, 1, 10),
            anticipateReturnDate: samples.ahead(head, 60, 180),
            purpose: samples.pick(['支付分包工程款', '补充流动资金', '项目履约保证金']),
            allotOutUnit: out.belongCompanyId.split(',')[0],
            allotOutTeam: out.id,
            allotInUnit: into.belongCompanyId.split(',')[0],
            allotInTeam: into.id,
            attachment: '',
          }
        }),
      bill: {
        name: '资金调拨申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_capital_allot',
        form: '/pages/finance/ErpCapitalAllotForm',
        detail: '/pages/synergy/erpCapitalAllotList',
        nodes: [
          head,
          { name: '总监会签', role: 'directors', many: true },
          { name: '总经理审批', role: 'generalManager', fixed: true },
          informed,
        ],
      },
    },

    [`${finance}/withdrawMoney/erpWithdrawMoney`]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'TX',
      // The company is drawn on its own here, as these rows name no team that it would have to
      // match.
      rows: samples =>
        samples.bills(12, 'TX').map(({ billNo, head }) => {
          return {
            ...head,
            billNo,
            companyId: samples.of('erpCompanyFiles').id,
            amount: samples.money(1000, 50_000),
            cause: samples.pick(['备用金提现', '支付零星采购款', '工地日常开支']),
            remark: '',
            attachments: '',
          }
        }),
      bill: {
        name: '提现申请',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_withdraw_money',
        form: '/pages/finance/ErpWithdrawMoneyForm',
        detail: '/pages/synergy/erpWithdrawMoneyList',
        nodes: [head, { name: '出纳付款', role: 'accountant', claim: true }, informed],
      },
    },

    [cuts]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'TDQG',
      // Project, teams and amounts are all read from one task, so that they fit together. `amount`
      // and `companyId` stay empty, and the figure that counts is `currentCutAmount`.
      rows: samples =>
        samples.bills(12, 'TDQG').map(({ billNo, head }) => {
          const task = samples.of('erpOmcProjectTask')
          // Takes the project's first contract with `htlx` '1'. A project without one still gives
          // a row, with 0 for the contract total, the returned amount and the rate amount.
          const contract = samples.db
            .table('erpOmcContractManagerFinal')
            .rows.find(row => row.xmmc === task.projectId && row.htlx === '1')
          // Inside this callback the name hides the imported `total`, so the ledger's sum can't be
          // called here.
          const total = Number(contract?.bchte ?? 0)
          // `contractRate` is a percentage: a total of 200000 at a rate of 30 gives 200000 * 30 *
          // 0.01 = 60000. The bounds of the current cut are 5% and 20% of the task's own amount,
          // not of the contract's.
          return {
            ...head,
            billNo,
            payee: head.proposer,
            companyId: '',
            amount: '',
            projectId: task.projectId,
            manageTeamId: samples.db.record(task.projectId)!.teamName,
            produceTeamId: task.productTeam,
            contractTotalAmount: total,
            returnedAmount: Number(contract?.realCollectionPaymentMoney ?? 0),
            contractRate: task.contractRate,
            contractRateAmount: total * task.contractRate * 0.01,
            cutAmount: 0,
            currentCutAmount: samples.money(task.contractAmount * 0.05, task.contractAmount * 0.2),
            remark: '',
            attachment: '',
          }
        }),
      bill: {
        name: '团队切割单',
        type: 'finance',
        icon: 'money',
        flow: 'onl_erp_finance_team_cut_bill',
        form: '/pages/finance/ErpFinanceTeamCutBillForm',
        detail: '/pages/synergy/erpFinanceTeamCutBillList',
        nodes: [head, { name: '总监依次审批', role: 'directors', order: true }, informed],
      },
    },
  },

  dictionaries: {
    borrow_money: ['冲账', '银行转账', '现金'],
    borrow_purpose: ['差旅备用金', '项目采购', '会务费', '其他'],
    allot_type: ['公司间调拨', '团队间调拨', '临时周转'],
  },
  coded: { borrowMode: 'borrow_money', purpose: 'borrow_purpose', allotType: 'allot_type' },

  routes: {
    // Works out how much more the proposer may borrow. With 20000 outstanding and 5000 frozen,
    // 100000 - 20000 - 5000 leaves 75000.
    [`GET ${loans}/gainBorrowMoney`]: ({ db, workflow, query }) => {
      const own = db.table(loans).rows.filter(row => row.proposer === query.proposer)
      const open = own.filter(row => row.bpmStatus === '3' && row.settleAccounts === '0')
      // Counts what is left of each open loan, not its original amount, so a part repayment frees
      // that part of the limit.
      const outstandingAmount = total(
        open.map(loan => ({ amount: owed(loan) })),
        'amount',
      )
      // A loan whose `bpmStatus` is not '3', whatever else it is, holds back its full amount, and
      // so does one whose workflow still runs.
      const freezeAmount = total(
        own.filter(row => row.bpmStatus !== '3' || workflow.running(row.id)),
        'amount',
      )
      // The floor of 0 matters when the two sums pass the ceiling: 90000 outstanding and 20000
      // frozen give 0, not -10000.
      return {
        canBorrow: ceiling,
        num: open.length,
        outstandingAmount,
        freezeAmount,
        borrowMoney: Math.max(0, ceiling - outstandingAmount - freezeAmount),
      }
    },
    // Only cuts with `bpmStatus` '3' are added, the same status that a loan needs above to count
    // as outstanding.
    [`GET ${cuts}/getTeamCutAmount`]: ({ db, query }) =>
      total(
        db.table(cuts).find({ projectId: query.projectId, produceTeamId: query.produceTeamId, bpmStatus: '3' }),
        'currentCutAmount',
      ),
  },
})
