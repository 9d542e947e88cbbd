/*
 * Adds approved finance bills for one sample project: money received, an invoice and a deposit on
 * the income side, then claims, a loan, payments and a travel bill on the cost side. Each bill is
 * copied from one already in its table and then overwritten with the project's own ties and
 * amounts, so those tables must hold a fitting model. Both exported functions look up payment
 * nodes by contract, and the cost side also looks up a task, so contracts and tasks have to be
 * added first. The amounts repeat those of the contracts and must change together with them.
 */
import type { Fields, Row } from '../../area'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { depositOn } from '../payments'
import { payment } from '../progressPayments'
import { UNTIED_PROGRESS_PAYMENT } from './ids'

/** An approved bill like the first of its table that fits, and of its own time. `rows` goes into all its rows. */
function billLike(samples: Samples, table: string, fits: (bill: Row) => unknown, own: Fields, rows: Fields = {}) {
  const bills = samples.db.table(table)
  // `fits` may look into child lists such as `itemList`, so each row is made whole before the
  // search, which runs from the end. At least one bill must fit: with no model the next line
  // throws.
  const model = bills.rows.map(bill => bills.whole(bill)).findLast(fits)!
  const lists = Object.entries(model).filter(([, value]) => Array.isArray(value))
  const createTime: string = own.createTime ?? `${samples.date(-860, -760)} 10:12:00`
  // Eight date digits and the row count, so a bill of 2024-03-20 in a table of 37 rows ends in
  // 202403200037. The count keeps bills of the same day apart.
  const serial = `${createTime.slice(0, 10).replace(/-/g, '')}${String(bills.rows.length).padStart(4, '0')}`
  // Later spreads win: the copied lists get the new time and `rows`, the copied id and stage are
  // cleared, and `own` comes last so that it can set even `id`.
  return samples.add(table, {
    ...model,
    ...Object.fromEntries(
      lists.map(([name, list]) => [name, list.map((row: Row) => ({ ...row, createTime, ...rows }))]),
    ),
    id: undefined,
    stage: undefined,
    bpmStatus: '3',
    isBalanced: '1',
    ...(model.teamYear && { teamYear: createTime.slice(0, 4) }),
    createTime,
    billNo: `${bills.declared.number ?? 'DJ'}${serial}`,
    ...own,
  })
}

/** What rows say of their project, under each of the names that the bills have for it. */
const rowsOn = (project: Row) => ({
  projectId: project.id,
  projectCode: project.finalNo,
  projectYear: project.year,
  attributionYear: project.year,
  projectUndertaker: project.undertaker,
  undertaker: project.undertaker,
  busiTeamId: project.teamName,
  teamId: project.teamName,
})

export function addIncome(samples: Samples, project: Row, contract: Row) {
  // Relies on the order of the contract's nodes: the advance of 300,000 first, the acceptance
  // payment of 700,000 second.
  const [advance, acceptance] = samples.db.table('erpProgressPaymentNode').find({ contractId: contract.id })
  const ofProject = rowsOn(project)
  const claim = { ...ofProject, contractNo: contract.id, contractMoneyItemId: advance.id, receivables: 300_000 }
  // 25 instalments of 12,000 make up the advance of 300,000. `collectedMoney` is the sum before
  // the instalment: the first row has 0 collected and 288,000 left, the last 288,000 collected and
  // 0 left.
  for (let count = 0; count < 25; count++) {
    const remittanceDate = samples.date(-960 + count * 4)
    const bill = billLike(
      samples,
      'erpFinanceCollectMoneyApplicationBill',
      bill => bill.itemList.length === 1,
      {
        contractId: contract.id,
        remittanceUnit: project.ownerUnit,
        remittanceAmount: 12_000,
        remittanceDate,
        createTime: `${remittanceDate} 15:20:00`,
        payeeUnit: project.signUnit,
        employeeId: project.undertaker,
      },
      { ...claim, collectedMoney: count * 12_000, amount: 12_000, unreturnedMoney: 288_000 - count * 12_000 },
    )
    // Each receipt is also entered under the advance node, with the number and account taken from
    // the bill just added so that the two agree.
    samples.add('erpProgressPaymentNodeDt', {
      ...picked(bill, 'billNo remittanceDate payeeUnit payeeAccountNo remittanceAmount'),
      mainId: advance.id,
      enterpriseName: project.ownerUnit,
      deductMoney: 0,
    })
  }
  // The model has one detail row and at least one issued invoice. The 450,000 equals the invoiced
  // amount of the acceptance node.
  billLike(
    samples,
    'erpFinanceInvoiceApplicationBill',
    bill => bill.invoiceExpensesDetails.length === 1 && bill.issuedInvoices.length,
    {
      contractId: contract.id,
      sellerUnit: project.signUnit,
      teamId: project.teamName,
      buyerUnit: project.ownerUnit,
      invoiceTotalAmount: 450_000,
      invoiceRemark: contract.htmc,
    },
    {
      ...ofProject,
      projectContract: contract.id,
      contractFund: acceptance.id,
      itemMoney: 700_000,
      invoiceAmount: 450_000,
    },
  )
  billLike(samples, 'erpFinanceProjectDepositBill', () => true, {
    ...depositOn(project, 60_000),
    feeCategory: '2',
    remittanceEndTime: samples.date(-750),
    estimateRefundTime: samples.date(100),
  })
}

export function addCosts(samples: Samples, project: Row, contract: Row) {
  const ofProject = rowsOn(project)
  // The category is compared as a string, so a model may hold it as a number. The zero amounts are
  // defaults that `own` can replace.
  const claim = (feeCategory: string, own: Fields, rows?: Fields) =>
    billLike(
      samples,
      'erpFinanceReimbursementBill',
      bill => String(bill.feeCategory) === feeCategory,
      { contractId: contract.id, totalPayAmount: 0, chargedAmount: 0, isPayFlag_dictText: '否', ...own },
      rows,
    )
  // The project stands on the bill itself here, while the two claims below carry it in their rows.
  claim('0', { ...ofProject, chargedAmount: null })
  const loan = billLike(samples, 'erpFinanceLoanBill', bill => !bill.projectId, {
    createTime: `${samples.date(-880)} 09:20:00`,
    useDate: samples.date(-875),
    returnDate: samples.date(-750),
    amount: '2000.00',
    repaymentAmount: 1000,
    expenseReimbursementAmount: 1000,
    settleAccounts: '1',
  })
  // Of the 2,000 borrowed this claim offsets 500, which is also its charged amount. That leaves
  // 1,500 open and nothing to pay out.
  const offset = { borrowLoanAmount: 2000, borrowOnloanAmount: 500, borrowUnloanAmount: 1500, borrowPayAmount: 0 }
  claim('2', { isRelProject: '1', relBillType: '1', relBillId: loan.id, chargedAmount: 500, ...offset }, ofProject)
  const paid = { reimbursementAmount: 78_000, accumulateAmount: 78_000, totalPayAmount: 78_000, payAmount: 78_000 }
  const nodes = samples.db.table('erpProgressPaymentNode').find({ contractId: contract.id })
  const purchase = claim(
    '1',
    { ...paid, relBillType: '', isPayFlag_dictText: '是' },
    {
      ...ofProject,
      relContractId: contract.id,
      contractPaymentId: nodes.map(node => node.id).join(','),
      paymentAmount: 260_000,
      unpaymentAmount: 260_000,
      amount: 78_000,
      taxation: 0,
      untaxedAmount: 78_000,
    },
  )

  // The slip names the claim on its head and in its rows, so the claim must exist first. Nothing
  // was paid before and 78,000 is paid now, which leaves 0 unpaid.
  const relReimbursementBillId = purchase.id
  billLike(
    samples,
    'erpFinancePaymentSlip',
    slip => String(slip.isRelContract) === '0',
    { contractId: contract.id, relReimbursementBillId, payAmount: 78_000 },
    { relReimbursementBillId, payableAmount: 78_000, paidAmount: 0, currentPaidAmount: 78_000, unpaidAmount: 0 },
  )
  billLike(samples, 'erpFinanceProjectProgressPaymentApplicationBill', () => true, {
    ...payment(samples, contract, 81_900),
    contractId: contract.id,
  })
  // The undefined values come after the model's and wipe out its contract, both parties and
  // project. The id is fixed by the shared constant.
  billLike(samples, 'erpFinanceProjectProgressPaymentApplicationBill', () => true, {
    id: UNTIED_PROGRESS_PAYMENT,
    contractId: undefined,
    ownerInfo: undefined,
    constructInfo: undefined,
    projectId: undefined,
  })
  const [task] = samples.db.table('erpOmcProjectTask').find({ projectId: project.id })
  const ofTask = { ...ofProject, taskId: task.id, taskDescription: task.taskDescription }
  // The trip ends at offset -868 and the bill's random date starts at -860, so the bill follows
  // the journey.
  billLike(
    samples,
    'erpFinanceTravelReimbursementBill',
    bill => bill.reimbursementDetail.length,
    {},
    { ...ofTask, setOutTime: `${samples.date(-870)} 08:00:00`, backTime: `${samples.date(-868)} 17:00:00` },
  )
  const figures = {
    contractAmount: 1_200_000,
    taskContractAmount: task.contractAmount,
    realCollectionPaymentMoney: 300_000,
  }
  billLike(samples, 'erpAchievementsExtraction', () => true, {}, { ...ofTask, ...figures, year: project.year })
}
