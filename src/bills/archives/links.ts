/*
 * Holds the addresses of the archive pages and builds the links between them. A link names its
 * page by key, and the address is looked up when it is tapped. linkTo stacks the new page and
 * linkOnTo replaces the present one; links to a project use the latter.
 */
import { link, type Value } from '@/frames/detail'
import { openPage, redirectPage, type Query } from '@/platform'

/**
 * The capitals and beginnings of the names differ from one path to the next, so an address cannot
 * be derived from its key or from a neighbour.
 */
export const archivePages = {
  project: '/pages/reportFilesList/erpProjectFilelistDetail',
  task: '/pages/reportFilesList/ErpTaskFileDetail',
  overview: '/pages/reportFilesList/erpProjectReportListDetail',

  contractBill: '/pages/reportFilesList/ErpProjectContractManagerForm',
  contract: '/pages/reportFilesList/ErpProjectContractManagerFinalForm',
  distribution: '/pages/reportFilesList/ErpOmcTaskDistributionForm',
  expenseClaim: '/pages/reportFilesList/erpFinanceReimbursementBillForm',
  travelClaim: '/pages/reportFilesList/erpFinanceTravelReimbursementBillForm',
  paymentSlip: '/pages/reportFilesList/ErpFinancePaymentSlipForm',
  collectMoney: '/pages/reportFilesList/ErpFinanceCollectMoneyApplicationBillForm',
  invoice: '/pages/reportFilesList/ErpFinanceInvoiceApplicationBillForm',
  progressPayment: '/pages/reportFilesList/erpProjectProgressPaymentApplicationBillForm',
  extraction: '/pages/reportFilesList/ErpAchievementsExtractionForm',

  contractChanges: '/pages/common/ErpProjectContractManagerList',
  receipts: '/pages/common/ErpAssociatedReceiptList',
  collectMoneyList: '/pages/common/ErpFinanceCollectMoneyBillListPenetrateList',
  invoiceList: '/pages/common/ErpFinanceInvoiceBillListPenetrateList',
  paymentSlipList: '/pages/common/ErpFinancePaymentBillListPenetrateList',
  reimbursementList: '/pages/common/ErpProjectFinanceReimbursementListPenetrateList',
}

/**
 * Taken from the keys above, so a new entry can be linked to at once, and a misspelt key does not
 * compile.
 */
export type ArchivePage = keyof typeof archivePages

/** Opens a page on top of this one. */
export const linkTo = (page: ArchivePage, text: Value, query: Query) =>
  link(text, () => openPage(archivePages[page], query))

/** Opens a page in place of this one, so that the way back stays short however deep one goes. */
export const linkOnTo = (page: ArchivePage, text: Value, id: string | null | undefined) =>
  link(text, () => redirectPage(archivePages[page], { id }))

/**
 * Replaces the page it stands on. From overview, list and bill, where the bill has already
 * replaced the list, a tap leaves overview and project.
 */
export const projectLink = (name: Value, projectId: string | null | undefined) => linkOnTo('overview', name, projectId)

/** The project that a bill or one of its rows names in `projectId`. */
export const linkedProject = (row: { projectId?: string | null; projectId_dictText?: string }) =>
  projectLink(row.projectId_dictText, row.projectId)
