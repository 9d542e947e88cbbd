/*
 * Defines five pickers for finance bills, each joining a list endpoint, a reader by id and the
 * lines to show. All spread `byNumber`, so they are searched and titled by bill number. The
 * defaults in `query` decide which bills are offered when a form passes nothing. Most filters
 * reach the request through `whenSet`; the states of loans and the fixed states of deposits are
 * set directly. Loans and payment slips send the typed number as it is, while the other three wrap
 * it in `like`.
 */
import {
  erpFinanceBorrowBillInfo,
  erpFinanceBorrowBillList,
  erpFinanceProjectDepositBillAllList,
  erpFinanceReimbursementBill,
  erpFinanceReimbursementBillQueryById,
  erpFinanceRepaymentSlipApi,
  invoiceList,
  invoiceQueryById,
  queryByIdFinanceProjectDepositBill,
  queryByIdPaymentSlip,
} from '@/api'
import type { PageResult } from '@/api/request'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { byId, like, picker, whenSet, type Entries } from '../pickerEngine/definition'

/**
 * `as const` keeps `title` at the literal 'billNo' instead of widening it to string, so it can
 * still be checked as a field name.
 */
const byNumber = { search: '请输入单据编号', title: 'billNo' } as const

/**
 * Both units are shown by their `_dictText` twins. `teamId` can be filtered on but has no line.
 */
export type InvoiceBill = Entries<{
  billNo: string
  sellerUnit: string
  buyerUnit: string
  teamId: string
  invoiceCategory: Code
  invoiceTotalAmount: Amount
}>

/** `qSelectFinanceInvoiceBillInputPopup`: applications whose invoice has been issued. */
export const invoiceBills = picker({
  ...byNumber,
  query: { sellerUnit: '', teamId: '', checkStatus: 2 },
  // The query's keys are already the names the endpoint takes, so they are spread without
  // renaming, and a key added to `query` joins the request. `billNo` comes last and would win over
  // a filter of the same name.
  list: (filters, keyword, page) =>
    invoiceList<PageResult<InvoiceBill>>({ ...page, ...whenSet({ ...filters, billNo: like(keyword) }) }),
  read: byId<InvoiceBill>(invoiceQueryById),
  lines: [
    ['单据编号', 'billNo'],
    ['销售方单位', 'sellerUnit_dictText'],
    ['购货方单位', 'buyerUnit_dictText'],
    ['开票金额（元）', 'invoiceTotalAmount'],
    ['发票类型', 'invoiceCategory_dictText'],
  ],
})

/**
 * An expense claim. The list shows the sum claimed beside the sum of the present payment; the
 * total paid, charged and deducted amounts have no line.
 */
export type ReimbursementBill = Entries<{
  billNo: string
  applicant: string
  teamId: string
  applyExplain: string
  isPay: Code
  reimbursementAmount: Amount
  payAmount: Amount
  totalPayAmount: Amount
  chargedAmount: Amount
  deductionAmount: Amount
}>

/** `qSelectFinanceReimbursementBillInputPopup` */
export const reimbursementBills = picker({
  ...byNumber,
  query: { teamId: '', applicant: '', checkStatus: '', isBalanced: 0 },
  // `checkStatus` is '' by default, unlike the 2 of `invoiceBills`, so a form that wants claims in
  // one state has to pass it.
  list: (filters, keyword, page) =>
    erpFinanceReimbursementBill<PageResult<ReimbursementBill>>({
      ...page,
      ...whenSet({ ...filters, billNo: like(keyword) }),
    }),
  read: byId<ReimbursementBill>(erpFinanceReimbursementBillQueryById),
  lines: [
    ['单据编号', 'billNo'],
    ['申请公司', 'applicant_dictText'],
    ['报销金额（元）', 'reimbursementAmount'],
    ['本次付款金额（元）', 'payAmount'],
    ['是否付款', 'isPay_dictText'],
    ['报销说明', 'applyExplain'],
  ],
})

/**
 * The list shows `money`, one text for the three sums, instead of the separate amounts.
 */
export type LoanBill = Entries<{
  billNo: string
  projectId: string
  teamId: string
  purpose: Code
  useDate: string
  returnDate: string
  amount: Amount
  repaymentAmount: Amount
  travelReimbursementAmount: Amount
  expenseReimbursementAmount: Amount
  /** Lent, repaid and set off, in one text. */
  money: string
}>

/**
 * Gives the `undefined` defaults below a wider type; without it the query would not accept a
 * string or a number there.
 */
type State = string | number | undefined

/** `qSelectBorrowbillInputPopup` */
export const loanBills = picker({
  ...byNumber,
  query: {
    teamId: '',
    companyId: '',
    proposer: '',
    // These count whatever they are, 0 as well.
    checkStatus: undefined as State,
    settleAccounts: undefined as State,
  },
  // The two states are taken out before the rest is gathered into `filters`, so `whenSet` does not
  // see them: a `checkStatus` of 0 enters the request as 0. Left undefined, the key is there
  // without a value.
  list: ({ checkStatus, settleAccounts, ...filters }, billNo, page) =>
    erpFinanceBorrowBillList<PageResult<LoanBill>>({
      ...page,
      checkStatus,
      settleAccounts,
      ...whenSet({ ...filters, billNo }),
    }),
  read: byId<LoanBill>(erpFinanceBorrowBillInfo),
  lines: [
    ['单据编号', 'billNo'],
    ['使用日期', 'useDate'],
    ['关联项目', 'projectId_dictText'],
    ['借款用途', 'purpose_dictText'],
    ['借款金额（元）/还款金额（元）/报销冲账（元）', 'money'],
  ],
})

/** What has been paid ahead: an expense claim may be settled against it. */
export type PaymentSlip = Entries<{
  billNo: string
  applicant: string
  teamId: string
  payeeName: string
  payMode: Code
  payAmount: Amount
}>

/** `selectPayPop` */
export const paymentSlips = picker({
  ...byNumber,
  query: { teamId: '', checkStatus: '2', isBalanced: '0', isRelContract: '1', companyId: '', applicant: '' },
  // The defaults are strings here, not numbers as in `invoiceBills`. `companyId` and `applicant`
  // are separate filters, and a form may pass either or both.
  list: (filters, billNo, page) =>
    erpFinanceRepaymentSlipApi.getFinancePaymentSlipList<PageResult<PaymentSlip>>({
      ...page,
      ...whenSet({ ...filters, billNo }),
    }),
  read: byId<PaymentSlip>(queryByIdPaymentSlip),
  lines: [
    ['单据编号', 'billNo'],
    ['申请公司', 'applicant_dictText'],
    ['申请团队', 'teamId_dictText'],
    ['支付金额（元）', 'payAmount'],
    ['收款人', 'payeeName_dictText'],
    ['收款方式', 'payMode_dictText'],
  ],
})

/** A deposit paid for a project. */
export type DepositBill = Entries<{
  billNo: string
  preProjectId: string
  projectUndertaker: string
  teamId: string
  applicant: string
  feeCategory: Code

  /**
   * Of these sums only `remittanceAmount` is shown in the list, as the amount of the deposit.
   */
  remittanceAmount: Amount
  returnAmount: Amount
  unreturnAmount: Amount
  serviceCharge: Amount
  interestAmount: Amount

  remittanceMode: Code
  payeeUnit: string
  payeeAccountNo: string
  payeeBankName: string
  cnapsCode: string
  payeeContacts: string
  payeeContactInfo: string
}>

/** `qSelectFinanceDepositBillInput`: what has not been settled yet. */
export const depositBills = picker({
  ...byNumber,
  page: '/pages/common/selectFinanceDepostBill',
  query: {
    payeeUnit: '',
    projectId: '',
    teamId: '',
    applicant: '',
    isReturn: '',
    /** One, or several joined by ",". */
    feeCategory: '',
  },
  // `checkStatus` and `isBalanced` are not part of `query`, so a form can't widen the choice to
  // other states. `projectId` is renamed to `preProjectId`, the name under which the records hold
  // the project.
  list({ projectId: preProjectId, feeCategory, ...filters }, keyword, page) {
    // Several categories travel under another key than a single one: 'A,B' is sent as
    // `feeCategory_MultiString`, a lone 'A' as `feeCategory`. `String()` lets a numeric code be
    // tested too, since numbers have no `includes`. An empty value has no comma and takes the
    // single key.
    const isSeveral = String(feeCategory).includes(',')
    return erpFinanceProjectDepositBillAllList<PageResult<DepositBill>>({
      ...page,
      checkStatus: 2,
      isBalanced: 0,
      ...whenSet({ ...filters, preProjectId, billNo: like(keyword) }),
      ...whenSet({ [isSeveral ? 'feeCategory_MultiString' : 'feeCategory']: feeCategory }),
    })
  },
  needsRows: true,
  read: byId<DepositBill>(queryByIdFinanceProjectDepositBill),
  lines: [
    ['单据编号', 'billNo'],
    ['关联项目', 'preProjectId_dictText'],
    ['项目承接人', 'projectUndertaker_dictText'],
    ['所属团队', 'teamId_dictText'],
    ['费用类型', 'feeCategory_dictText'],
    ['保证金金额（元）', 'remittanceAmount'],
  ],
})
