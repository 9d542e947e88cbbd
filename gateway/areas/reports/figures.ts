/*
 * Works out the figures of the project and contract reports from the stored rows on each call,
 * keeping no state. A project leads to its archived contracts through xmmc, and these lead to
 * their payment nodes. Costs are gathered by kind of bill, summed by kind, and summed once more
 * for the project report. Only bills with bpmStatus '3' count towards money spent or invoiced.
 */
import type { Row } from '../../area'
import type { Db } from '../../db'
import { total } from '../../ledger'

const approved = (db: Db, table: string) => db.table(table).rows.filter(bill => bill.bpmStatus === '3')

export const contractsOf = (db: Db, projectId: string) =>
  db.table('erpOmcContractManagerFinal').rows.filter(row => row.xmmc === projectId)

/**
 * Only contracts with htlx '1' contribute nodes, and the nodes come grouped in the order of those
 * contracts.
 */
export const nodesOf = (db: Db, projectId: string) =>
  contractsOf(db, projectId)
    .filter(contract => contract.htlx === '1')
    .flatMap(({ id }) => db.table('erpProgressPaymentNode').rows.filter(node => node.contractId === id))

/**
 * Invoices and reimbursements are summed from bills that name this contract, whereas the collected
 * money is read from the contract itself and counts as 0 when missing. The rate is a percentage
 * with two decimals: 1000 of 3000 gives 33.33. A contract amount of 0 gives null, which avoids
 * dividing by zero.
 */
export function contractReport(contract: Row, db: Db) {
  const behind = (table: string) => db.table(table).find({ contractId: contract.id, bpmStatus: '3' })
  const [whole, settled] = [Number(contract.bchte), Number(contract.realCollectionPaymentMoney ?? 0)]
  return {
    id: contract.id,
    createTime: contract.createTime,
    contractType: contract.htlx,
    contractName: contract.htmc,
    signDate: contract.qdrq ?? null,
    changeNum: db.table('erpOmcContractManager').rows.filter(bill => bill.caId === contract.id).length,
    contractMoney: whole,
    invoiceCountAmount: total(behind('erpFinanceInvoiceApplicationBill'), 'invoiceTotalAmount'),
    reimbursementAmount: total(behind('erpFinanceReimbursementBill'), 'accumulateAmount'),
    realCollectionPaymentMoney: settled,
    collectPaymentRate: whole ? Math.round((settled / whole) * 10_000) / 100 : null,
    noCollectionPaymentMoney: whole - settled,
  }
}

/** By `billType`: the bills, and the rows through which they name a project. */
const costKinds: Record<string, [bills: string, key: string, rows: string[]]> = {
  1: [
    'erpFinanceReimbursementBill',
    'billId',
    ['erpFinanceReimbursementDailyFeeInfo', 'erpFinanceReimbursementPurchaseyFeeInfo'],
  ],
  2: ['erpFinanceProjectProgressPaymentApplicationBill', 'id', []],
  3: ['erpFinanceTravelReimbursementBill', 'billId', ['erpFinanceTravelReimbursementTrip']],
  4: ['erpAchievementsExtraction', 'mainId', ['erpAchievementsExtractionDt']],
}

export function costsOf(db: Db, projectId: string, billType: string): Row[] {
  // The type must be a key of costKinds, '1' to '4'; any other value fails in this destructuring.
  const [bills, key, tables] = costKinds[billType]
  // Collects the detail rows that name the project. Type 2 has no such tables, so its bills are
  // found by their own projectId alone.
  const named = tables.flatMap(table => db.table(table).rows.filter(row => row.projectId === projectId))
  const rowsOf = (table: string, bill: Row) => db.table(table).find({ billId: bill.id })
  // Travel bills are summed from their trips and progress payments from their construction party
  // rows; the other kinds carry a total on the bill. The driving amount of a travel bill is given
  // apart, as kilometresAmount.
  const amountOf = (bill: Row) =>
    billType === '3'
      ? total(rowsOf('erpFinanceTravelReimbursementTrip', bill), 'amount')
      : billType === '2'
        ? total(rowsOf('erpFinanceProjectConstructionPartyInfo', bill), 'reimbursementAmount')
        : Number(bill.accumulateAmount ?? bill.reimbursementAmount ?? 0)
  // A bill is listed once, however many of its rows name the project, because the rows are only
  // tested.
  return approved(db, bills)
    .filter(bill => bill.projectId === projectId || named.some(row => row[key] === bill.id))
    .map(bill => ({
      id: bill.id,
      billType,
      billNo: bill.billNo,
      proposerName: db.titleOf(bill.proposer) ?? null,
      proposerDeptId: bill.proposerDeptId,
      teamId: bill.teamId ?? bill.projectBusiTeamId ?? bill.productTeam,
      reimbursementAmount: amountOf(bill),
      kilometresAmount: billType === '3' ? total(rowsOf('erpFinanceTravelReimbursementDrive', bill), 'amount') : null,
    }))
}

/** Kinds without bills are left out. */
export const costTotals = (db: Db, projectId: string) =>
  Object.fromEntries(
    Object.keys(costKinds)
      .map(billType => [billType, total(costsOf(db, projectId, billType), 'reimbursementAmount')] as const)
      .filter(([, amount]) => amount),
  )

export function projectReport(project: Row, db: Db) {
  const tasks = db.table('erpOmcProjectTask').rows.filter(task => task.projectId === project.id)
  const contracts = contractsOf(db, project.id)
  // Null means that the project has no contract of this type, which keeps it apart from contracts
  // that sum to 0.
  const ofContracts = (htlx: string, field: string) => {
    const ofType = contracts.filter(contract => contract.htlx === htlx)
    return ofType.length ? total(ofType, field) : null
  }
  // The length test is needed because every is true for an empty list, and a project without tasks
  // would otherwise count as filed. Costs are rounded to cents after each addition, so fractions
  // such as 0.1 + 0.2 do not leave a tail.
  return {
    id: project.id,
    projectName: project.projectName,
    projectFinalNo: project.finalNo,
    projectEstablishDate: project.projectEstablishDate?.slice(0, 10) ?? null,
    projectSource: project.projectSource,
    year: project.year,
    categoryName: tasks.map(task => task.categoryName).join(','),
    teamName: db.titleOf(project.teamName) ?? null,
    ownerUnitName: db.titleOf(project.ownerUnit) ?? null,
    undertakerName: db.titleOf(project.undertaker) ?? null,
    signUnitName: db.titleOf(project.signUnit) ?? null,
    changeStatus: project.changeStatus,
    projectFileStatus_dictText: tasks.length && tasks.every(task => task.isInFile) ? '已归档' : '未归档',
    contractStatus: contracts[0]?.status ?? null,
    collectContractAmountMoney: ofContracts('1', 'bchte'),
    payContractAmountMoney: ofContracts('2', 'bchte'),
    realCollectionContractAmountMoney: ofContracts('1', 'realCollectionPaymentMoney'),
    realPayContractAmountMoney: ofContracts('2', 'realCollectionPaymentMoney'),
    costAmonut: Object.values(costTotals(db, project.id)).reduce((sum, one) => Math.round((sum + one) * 100) / 100, 0),
    totalProjectBudget: tasks.length ? total(tasks, 'totalProjectBudget') : null,
  }
}
