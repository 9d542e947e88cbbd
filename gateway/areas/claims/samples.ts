import dayjs from 'dayjs'
import type { Fields, Row } from '../../area'
import type { Db } from '../../db'
import type { Samples } from '../../samples'

export const categories = '/api/erpmng/sys/category'

/** Below each root: big category, whether it asks for an invoice type, small categories. */
const feeCategories: Record<string, [string, string, string[]][]> = {
  A01A01: [
    ['职工福利', '1', ['体检费', '高温补贴', '员工活动']],
    ['劳务报酬', '0', ['实习补贴', '专家劳务费']],
  ],
  A01A03: [
    ['办公费用', '0', ['打印装订', '邮寄快递']],
    ['会议费用', '0', ['会场租赁', '会议用餐']],
  ],
}

export function addCategories(samples: Samples) {
  for (const [root, bigs] of Object.entries(feeCategories))
    for (const [index, [name, isMust, smalls]] of bigs.entries()) {
      const code = `${root}A0${index + 1}`
      samples.add(categories, { code, name, pcode: root, isMust })
      for (const [at, name] of smalls.entries())
        samples.add(categories, { code: `${code}A0${at + 1}`, name, pcode: code, checkPosition: at ? '' : 'finance' })
    }
}

const consultants = (db: Db) =>
  db.table('erpOmcTeamManager').rows.filter(row => row.tdlx === '3' && row.orgCode === 'A01A06')

const cents = (amount: number) => Math.round(amount * 100) / 100

function taxed(amount: number, taxRate: number) {
  const untaxedAmount = cents(amount / (1 + taxRate / 100))
  return { isSpecial: taxRate ? '1' : '0', amount, taxation: cents(amount - untaxedAmount), untaxedAmount, taxRate }
}

/** What both claims say of who bears the cost. Every fifth is paid by a company that is not the team's own. */
function bearer(samples: Samples, index: number) {
  const team = samples.pick(consultants(samples.db))
  const isForeign = index % 5 === 0
  const own: string = team.belongCompanyId
  const task = samples.of('erpOmcProjectTask', row => samples.db.record(row.projectId)?.signUnit === own)
  return {
    company: isForeign ? samples.of('erpCompanyFiles', row => row.id !== own).id : own,
    task,
    project: samples.db.record(task.projectId)!,
    entries: {
      teamId: team.id,
      teamYear: team.tdnd,
      companyDiffInstruction: isForeign ? '发票抬头为兄弟公司，由其支付后内部结转' : '',
      teamFeeCategory: samples.pick(['01', '02', '03']),
      billCategory: '1',
      isUseBusinessCard: '0',
      attachments: index % 2 ? '' : 'upload/发票_1730000000031.pdf',
    },
  }
}

/** Nothing where the applicant had no loan at the time. */
function loanOffset(samples: Samples, head: Fields) {
  const loan = samples.earlier('erpFinanceLoanBill', head, row => row.proposer === head.proposer)
  if (!loan) return
  const chargedAmount = 200
  const amount = Number(loan.amount)
  const row = { relBillId: loan.id, borrowLoanAmount: amount, borrowOnloanAmount: 0, chargedAmount }
  return {
    relBillType: '1',
    chargedAmount,
    chargedInfoList: [{ ...row, unChargedAmount: cents(amount - chargedAmount) }],
  }
}

function employeeAccount(samples: Samples, id: string) {
  const { bankName, cnapsCode, bankCard } = samples.db.record(id)!
  return { bankName, cnapsCode, accountNo: bankCard }
}

function purchaseFee(samples: Samples, head: Fields, amount: number): Fields {
  const contract = samples.earlier('erpPurchaseContract', head, row => row.totalAmount > amount)
  const [goods] = samples.db.table('erpPurchaseContractSupplies').find({ billId: contract.id })
  const { id, bankName, cnapsCode, bankAccountNo } = samples.db.record(contract.supplyCompanName)!
  const total = Number(contract.totalAmount)
  return {
    applyExplain: '合同项下首批货物已到货验收',
    transferType: '2',
    accountName: id,
    bankName,
    cnapsCode,
    accountNo: bankAccountNo,
    purchaseyFeeInfo: {
      bigCategory: goods.provisionBroad,
      smallCategory: goods.provisionSmall,
      projectId: '',
      relContractId: contract.id,
      paymentAmount: total,
      collectedAmount: 0,
      unpaymentAmount: total,
      ...taxed(amount, 13),
    },
  }
}

const salaryFees = (amount: number): Fields => ({
  applyExplain: '部门员工年度体检',
  salaryFeeInfoList: [{ bigCategory: 'A01A01A01', smallCategory: 'A01A01A01A01', ...taxed(amount, 0) }],
})

function costFees(amount: number, project?: Row, task?: Row): Fields {
  const link = {
    projectId: project?.id ?? '',
    projectCode: project?.finalNo ?? '',
    performanceAttributionYear: project?.year ?? '',
    relContractId: '',
    taskCategory: task?.id ?? '',
  }
  return {
    applyExplain: '评审会场地及报告印刷装订',
    isRelProject: project ? '1' : '0',
    dailyFeeInfoList: [
      { ...link, bigCategory: 'A01A03A02', smallCategory: 'A01A03A02A01', ...taxed(cents(amount - 180), 6) },
      { ...link, bigCategory: 'A01A03A01', smallCategory: 'A01A03A01A01', ...taxed(180, 0) },
    ],
  }
}

export const makeExpenses = (samples: Samples) =>
  samples.bills(30, 'FYBX').map(({ billNo, head }, index) => {
    const { company, project, task, entries } = bearer(samples, index)
    const amount = Number(samples.money(600, 9000))
    const offset = index % 4 < 2 ? undefined : loanOffset(samples, head)
    const fees = [
      () => costFees(amount, project, task),
      () => salaryFees(amount),
      () => purchaseFee(samples, head, amount),
      () => costFees(amount),
    ][(index % 7) % 4]()
    return {
      ...head,
      ...entries,
      billNo,
      applicant: company,
      feeCategory: fees.salaryFeeInfoList ? '0' : fees.purchaseyFeeInfo ? '1' : '2',
      accumulateAmount: amount,
      reimbursementAmount: amount,
      isPay: '1',
      payAmount: cents(amount - (offset?.chargedAmount ?? 0)),
      isBalanced: samples.pick(['0', '0', '1']),
      settleType: '0',
      transferType: '1',
      accountName: head.proposer,
      ...employeeAccount(samples, head.proposer),
      postscript: '费用报销',
      relBillType: '',
      ...offset,
      ...fees,
    }
  })

export const makeTravels = (samples: Samples) =>
  samples.bills(14, 'CLBX').map(({ billNo, head }, index) => {
    const { company, project, task, entries } = bearer(samples, index)
    const card = samples.of('erpOilCardManager')
    const daysBefore = (days: number) => dayjs(head.createTime).subtract(days, 'day').format('YYYY-MM-DD')
    const journey = {
      projectId: project.id,
      projectCode: project.finalNo,
      attributionYear: project.year,
      taskId: task.id,
      taskDescription: task.taskDescription,
      setOutTime: `${daysBefore(6)} 08:00:00`,
      backTime: `${daysBefore(4)} 17:00:00`,
      days: '2天9小时',
      departurePlace: '34,3401,340104',
      targetPlace: '32,3201,320115',
    }
    const [fare, hotel] = [Number(samples.money(200, 500)), Number(samples.money(600, 1200))]
    const total = cents(fare + hotel)
    const offset = index % 3 ? loanOffset(samples, head) : undefined
    const drive = { selfDriving: '1', selfDrivingMode: '1', startMileage: 48200, endMileage: 48565, mileage: 365 }
    const subsidy = { subsidyUnitPrice: '1', amount: 365, oilCard: card.id, subsidyProposer: card.cardRecipient }
    const drives = index % 2 ? [] : [{ ...journey, detailType: 2, ...drive, ...subsidy }]
    return {
      ...head,
      ...entries,
      billNo,
      companyId: company,
      employeeId: head.proposer,
      isRelProject: '1',
      travelReasons: samples.pick(['现场踏勘及公众参与调查', '参加报告书技术评审会', '与业主对接验收资料']),
      travelDetail: [
        { ...journey, detailType: 1, feeType: '1', transportMode: '2', ...taxed(fare, 0) },
        { ...journey, detailType: 1, feeType: '2', transportMode: '', ...taxed(hotel, 6) },
      ],
      reimbursementDetail: drives,
      reimbursementAmount: total,
      kilometresAmount: drives.length * subsidy.amount,
      thisAmount: cents(total + drives.length * subsidy.amount),
      currentPaymentAmount: cents(total - (offset?.chargedAmount ?? 0)),
      settleType: '0',
      payeeName: head.proposer,
      accountName: samples.db.titleOf(head.proposer),
      ...employeeAccount(samples, head.proposer),
      relBillType: '',
      ...offset,
    }
  })

/** What 周敏 can claim against in her first team: a loan, a deposit and a purchase contract, all approved. */
export function addOpenBills(samples: Samples) {
  const team = consultants(samples.db).find(row => row.aliasName.endsWith('一组'))!
  const [teamId, company] = [team.id, team.belongCompanyId]
  const project = samples.of('erpOmcProject', row => row.teamName === teamId && row.status === '2')
  function addLike(table: string, prefix: string, number: string, fields: Fields) {
    const { id: _id, ...sample } = samples.db.table(table).whole(samples.of(table))
    const { billNo, head } = samples.bills(1, prefix)[0]
    samples.add(table, { ...sample, ...head, [number]: `${billNo.slice(0, -4)}0900`, teamId, ...fields, stage: 'done' })
  }

  const covered = { repaymentAmount: 1000, travelReimbursementAmount: 500 }
  addLike('erpFinanceLoanBill', 'JK', 'billNo', { companyId: company, amount: '5000.00', ...covered })
  addLike('erpFinanceProjectDepositBill', 'BZJ', 'billNo', { applicant: company, preProjectId: project.id })
  addLike('erpPurchaseContract', 'CGHT', 'purchaseBill', {
    demandCompanName: company,
    invoiceCategory: '1',
    totalAmount: 10_000,
    practicalPaidAmount: 3000,
    deductCountAmount: 500,
  })
}
