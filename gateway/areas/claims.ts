import { area, type Call, type Row } from '../area'
import type { Db } from '../db'
import { credit, total } from '../ledger'
import { accountant, head, informed } from '../nodes'
import { paged } from '../paging'
import { addCategories, addOpenBills, categories, makeExpenses, makeTravels } from './claims/samples'
import { settle } from './finance'

const expenses = '/api/erp/finance/reimbursement/erpFinanceReimbursement'
const travel = '/api/erp/finance/travel/erpFinanceTravelReimbursement'
const oilCards = '/api/erp/modules/workbench/oilSubsidy/erpOilCardManager'

const expenseNode = '/pages/synergy/ErpFinanceReimbursementBillListBack'
const travelNode = '/pages/synergy/ErpFinanceTravelReimbursementBillFormBack'

/** Fee rows that are read apart from their claim bear the names of their categories. */
const namedFees =
  (table: string) =>
  ({ db, query }: Call): Row[] => {
    const nameOf = (code: string) => db.table(categories).rows.find(row => row.code === code)?.name
    const rows = db.table(table).find(query)
    return rows.map(row => ({
      ...row,
      bigCategory_dictText: nameOf(row.bigCategory),
      smallCategory_dictText: nameOf(row.smallCategory),
    }))
  }

const crossEntityReview = (key: string, page: string) => ({ name: '财务复核', role: 'accountant', key, page })
const isForeign = (db: Db, teamId: string, company: string) => !db.record(teamId)?.belongCompanyId.includes(company)

/** A claim's offsets: against loans, or against what slips have paid ahead. */
function bookOffsets({ relBillType, chargedInfoList }: Row, by: Parameters<typeof settle>[1], db: Db) {
  for (const { relBillId, chargedAmount } of chargedInfoList)
    if (String(relBillType) === '1') settle(db.record(relBillId), by, chargedAmount)
    else {
      const [fee] = db.table('erpFinancePaymentSlipFeeDetail').find({ billId: relBillId })
      credit(fee, 'onChargedAmount', chargedAmount)
      credit(fee, 'unChargedAmount', -chargedAmount)
    }
}

function bookExpenses(bill: Row, db: Db) {
  bookOffsets(bill, 'expenseReimbursementAmount', db)
  if (String(bill.isPay) === '1') credit(db.record(bill.id), 'totalPayAmount', bill.payAmount)
}

function bookTravel(bill: Row, db: Db) {
  bookOffsets(bill, 'travelReimbursementAmount', db)
  const rest = total(bill.travelDetail, 'amount') - total(bill.chargedInfoList, 'chargedAmount')
  if (String(bill.settleType) === '2') settle(db.record(bill.loanBillId), 'travelReimbursementAmount', rest)
}

const journeys = {
  key: 'billId',
  coded: {
    feeType: 'reimbursement_content',
    transportMode: 'transportation',
    isSpecial: 'invoice_type',
    selfDriving: 'expense_account',
    selfDrivingMode: 'traffic',
    subsidyUnitPrice: 'subsidy',
  },
}

export default area({
  tables: {
    [`${expenses}Bill`]: {
      verbs: { getBillNo: 'number', allList: 'page' },
      title: 'billNo',
      number: 'FYBX',
      coded: { feeCategory: 'fee_category', settleType: 'settle_type', relBillType: 'rel_bill_type' },
      numeric: ['transferType', 'isRelProject'],
      children: {
        salaryFeeInfoList: { table: `${expenses}SalaryFeeInfo`, key: 'billId', within: 'list' },
        purchaseyFeeInfo: {
          table: `${expenses}PurchaseyFeeInfo`,
          key: 'billId',
          within: 'one',
          verbs: { queryByBillId: 'one' },
        },
        dailyFeeInfoList: { table: `${expenses}DailyFeeInfo`, key: 'billId', within: 'list' },
        chargedInfoList: {
          table: `${expenses}ChargedBillInfo`,
          key: 'billId',
          within: 'list',
          verbs: { queryBillById: 'page' },
        },
      },
      through: { contractId: ['purchaseyFeeInfo.relContractId', 'dailyFeeInfoList.relContractId'] },
      initial: { isBalanced: '0' },
      rows: makeExpenses,
      derive: bill => ({ reimbursementAmount: bill.accumulateAmount ?? bill.reimbursementAmount }),
      bill: {
        name: '费用报销',
        type: 'finance',
        icon: 'report',
        flow: 'onl_erp_finance_reimbursement_bill',
        form: '/pages/finance/ErpFinanceReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceReimbursementBillList',
        returnsTo: expenseNode,
        nodes: (bill, { db }) => [
          head,
          accountant(expenseNode),
          isForeign(db, bill.teamId, bill.applicant) && crossEntityReview('task1666703142431', expenseNode),
          informed,
        ],
        books: bookExpenses,
      },
    },
    [`${travel}Bill`]: {
      verbs: { gainBillNo: 'number' },
      title: 'billNo',
      number: 'CLBX',
      coded: { settleType: 'settle_type_all', relBillType: 'bill_type' },
      numeric: ['settleType', 'relBillType'],
      children: {
        travelDetail: { ...journeys, table: `${travel}Trip` },
        reimbursementDetail: { ...journeys, table: `${travel}Drive` },
        chargedInfoList: { table: `${travel}ChargedInfo`, key: 'billId', within: 'list' },
      },
      rows: makeTravels,
      derive: ({ employeeId }, db) => ({
        employeeName: employeeId
          ?.split(',')
          .map((id: string) => db.titleOf(id))
          .join(','),
      }),
      bill: {
        name: '差旅报销',
        type: 'finance',
        icon: 'car',
        flow: 'onl_erp_finance_travel_reimbursement_bill',
        form: '/pages/finance/ErpFinanceTravelReimbursementBillForm',
        detail: '/pages/synergy/erpFinanceTravelReimbursementBillList',
        returnsTo: travelNode,
        nodes: (bill, { db }) => [
          head,
          accountant(travelNode),
          isForeign(db, bill.teamId, bill.companyId) && crossEntityReview('task1679381479571', travelNode),
          informed,
        ],
        books: bookTravel,
      },
    },
    [oilCards]: {
      verbs: { list: 'page', popList: 'page', queryById: 'record' },
      title: 'cardNumber',
      search: ['cardRecipientName'],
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

  samples(samples) {
    addCategories(samples)
    addOpenBills(samples)
  },

  dictionaries: {
    transportation: ['飞机', '高铁', '长途汽车', '出租车'],
    traffic: ['私家车', '租赁车'],
    subsidy: ['1元/公里', '1.5元/公里', '0.5元/公里'],
  },
  coded: {
    teamFeeCategory: 'team_fee_category',
    billCategory: 'bill_category',
    isPay: 'is_pay',
    isUseBusinessCard: 'YES_OR_NO',
    isRelProject: 'YES_OR_NO',
    transferType: 'transfer_type',
    isSpecial: 'cost_invoice_type',
  },

  routes: {
    [`GET ${expenses}SalaryFeeInfo/querySalaryFeeListById`]: namedFees(`${expenses}SalaryFeeInfo`),
    [`GET ${expenses}DailyFeeInfo/queryByBillId`]: call =>
      paged(namedFees(`${expenses}DailyFeeInfo`)(call), call.query),
    [`GET ${travel}Detail/allList`]: ({ db, query }) =>
      db.table(query.detailType === '2' ? `${travel}Drive` : `${travel}Trip`).page(query),
  },
})
