/*
 * Fills the receivable contract tables with samples that refer to one another. Projects and their
 * tasks are added first, then archived contracts over them, and last the contract bills, some of
 * which point to an archived contract by its id. One builder derives a whole contract from a
 * project, and the variants are made by spreading other fields over its result, so the order of
 * the spreads decides which value wins. The register's existing contracts are completed by the
 * same builder.
 */
import { convertCurrency } from '../../../src/utils/capitals'
import type { Fields, Row } from '../../area'
import type { Db } from '../../db'
import type { Samples } from '../../samples'
import { depositOn } from '../payments'
import { estimatedAt, inHefei } from '../projects/samples'
import { archive, contracts, projects, tasks } from './paths'

const deposits = 'erpFinanceProjectDepositBill'

const cents = (amount: number) => Math.round(amount * 100) / 100
const tasksOf = (db: Db, projectId: string) => db.table(tasks).find({ projectId, distributionType: '!cancel' })

const kinds: Record<string, string> = { advance: '预付款', progress: '进度款', bail: '履约保证金', quality: '质保金' }

/**
 * Builds one row of a payment plan and splits its amount evenly over the given tasks: 30000 over
 * two tasks gives each 15000 at a rate of 50. With no tasks the split list is empty and nothing is
 * divided. The extra fields come last, so they can replace any of the defaults.
 */
const payment = (samples: Samples, kind: string, je: number, paid: readonly Row[], more?: Fields) => ({
  contractPaymentType: kind,
  contractPaymentType_dictText: kinds[kind],
  kxmc: kind === 'bail' || kind === 'quality' ? kinds[kind] : `${kinds[kind]}1`,
  je: cents(je),
  kxrq: kind === 'bail' ? '' : samples.date(kind === 'quality' ? 365 : 30),
  kxjdsm: { advance: '合同签订后 15 日内', progress: '提交报告后 30 日内', quality: '验收满一年后' }[kind] ?? '',
  collectMoneyStatus: '未生成',
  planTaskList: paid.map(task => ({
    taskId: task.id,
    projectId: task.projectId,
    categoryName: task.categoryName,
    productTeam: task.productTeam,
    taskDesc: task.taskDescription,
    paymentRate: cents(100 / paid.length),
    paymentMoney: cents(je / paid.length),
  })),
  ...more,
})

/** All of the amount at 6 %. */
const taxRows = (amount: number, invoicingAmount = 0) =>
  ['3', '6', '9'].map(taxRate => {
    // The other two rates keep their rows, filled with zeros.
    const [part, invoiced] = taxRate === '6' ? [amount, invoicingAmount] : [0, 0]
    // The amount includes the tax: 106000 holds 6000 of tax and leaves 100000 untaxed.
    const taxation = cents((part * 6) / 106)
    return { taxRate, amount: part, taxation, untaxedAmount: cents(part - taxation), invoicingAmount: invoiced }
  })

/** A whole contract over a project's tasks, for a bill or for the archive. */
function contractOn(samples: Samples, project: Row, bchte = Number(project.estimatedContractAmount)) {
  // The tasks found here feed both the class list and the split of the payments, so they must be
  // stored before the contract is built.
  const shares = tasksOf(samples.db, project.id)
  const byUnit = project.pricingMode === 'unit'
  const bond = payment(samples, 'bail', 0, [])
  // Progress and quality payments make up the whole price, 100700 and 5300 for 106000. The bail
  // row stands outside that sum, with an amount of 0.
  const parts = [
    payment(samples, 'progress', bchte * 0.95, shares),
    bond,
    payment(samples, 'quality', bchte * 0.05, shares),
  ]
  // A contract priced by unit keeps only the bail row in its plan and gets a settlement statement
  // instead of fixed payments.
  return {
    htlx: '1',
    htmc: `${project.projectName}技术服务合同`,
    xmmc: project.id,
    xmbh: project.finalNo,
    xmcjr: project.undertaker,
    jytd: project.teamName,
    businessCompanyId: project.businessCompanyId,
    yjgsnd: project.year,
    qddw: project.signUnit,
    isFrameContract: 'no',
    yzdw: project.ownerUnit,
    lxr: project.contacts,
    lxfs: project.contactTel,
    ownerRole: project.ownerRole,
    enterpriseType: project.enterpriseType,
    mainProductionTeam: project.mainProductionTeam,
    productMinister: project.productMinister,
    fwqx: samples.date(-20),
    fwqxEnd: samples.date(345),
    pricingMode: project.pricingMode,
    settlementStatement: byUnit ? '每季度按实际完成的监测点位结算，每点 1200 元。' : '',
    bchte,
    bchtedx: convertCurrency(bchte),
    businessPerformance: cents(bchte * 0.05),
    distributionMethod: '2',
    sfyz: '1',
    signSealWay: 'offline',
    yzlx: '2',
    yyfs: 4,
    signFile: 'contract/技术服务合同.pdf',
    bz: '',
    yjxx: '',
    entrustList: [{ khdaId: project.ownerUnit, isFk: '1', isSignSeal: '0' }],
    trusteeList: [{ gsdaId: project.signUnit, isSk: '1' }],
    planList: byUnit ? [bond] : parts,
    classList: shares.map(task => ({
      projectTaskId: task.id,
      ywfl: task.categoryCode,
      ywmc: task.categoryName,
      pricingMode: task.pricingMode,
      fphte: Number(task.contractAmount),
      htzb: task.contractRate,
      cutContractAmount: Number(task.cutContractAmount),
      sctd: task.productTeam,
      tdfzr: task.teamLeader,
      productCompanyId: task.productCompanyId,
    })),
    rateList: taxRows(bchte),
  }
}

/** A project of 106000 in two tasks, and a third that was cancelled. */
function addProject(samples: Samples, projectName: string, finalNo: string, pricingMode = 'total') {
  // The id is blanked after the spreads so that the new project does not carry the one it was
  // copied from. The tasks below take their projectId from the row that add returns.
  const project = samples.add(projects, {
    ...samples.establishedProject(),
    ...inHefei(samples),
    ...estimatedAt(106_000),
    id: undefined,
    projectName,
    finalNo,
    pricingMode,
  })
  // The rates of the two live tasks add up to 100. At 1060 a point they are worth 26500 and 79500,
  // together the project's 106000, so changing a rate or the estimate means changing the others.
  const work = [
    ['B0302', '验收监测', 0, 'cancel'],
    ['B0301', '现状监测', 25, 'producting'],
    ['B0101', '环境影响评价', 75, 'producting'],
  ] as const
  // The numbers run backwards: the cancelled task is added first and ends in -3, the last one in
  // -1.
  for (const [index, [categoryCode, categoryName, contractRate, distributionType]] of work.entries())
    samples.add(tasks, {
      ...samples.of(tasks),
      id: undefined,
      billNo: `${finalNo}-${3 - index}`,
      projectId: project.id,
      projectName,
      categoryCode,
      categoryName,
      taskDescription: `${categoryName}报告编制`,
      contractRate,
      contractAmount: 1060 * contractRate,
      cutContractAmount: 600 * contractRate,
      productCompanyId: project.businessCompanyId,
      distributionType,
      pricingMode,
    })
  return project
}

function addArchived(samples: Samples, contract: Fields, finalNo: string) {
  const filed = { qdrq: samples.date(-20), sfcd: '1', cdfs: 2, contractFileType: '1', confirmIncomeMethod: '1' }
  const scan = { contractOrgFile: 'contract/合同扫描件.pdf', status: '2', changeStatus: 'unchanged' }
  return samples.add(archive, { ...contract, ...filed, ...scan, finalNo, htbh: finalNo })
}

/** The register's own receivable contracts get what a change needs of them. */
function completeArchive(samples: Samples) {
  const table = samples.db.table(archive)
  for (const row of table.find({ htlx: '1' })) {
    const project = samples.db.record(row.xmmc)
    // Contracts whose project is not found, or that already have a payment plan, are left alone.
    if (!project || table.whole(row).planList.length) continue
    // The contract's own amount is used; if it is undefined, the builder falls back on the
    // project's estimate.
    const whole = contractOn(samples, project, row.bchte)
    // The row is spread after the built contract, so what the register already holds wins and only
    // gaps are filled. The two party lists are cleared last, which keeps the built ones out.
    table.edit(row.id, { ...whole, htbh: row.finalNo, ...row, entrustList: undefined, trusteeList: undefined })
  }
}

/**
 * Completes the register before adding to it, so that step meets only the contracts already there.
 * The rest follows the references: the projects, a deposit on one of them, the archived contracts,
 * and then the bills that need the archived id and number.
 */
export function addSamples(samples: Samples) {
  completeArchive(samples)
  const bonded = addProject(samples, '巢湖北岸湿地修复工程环境影响评价', 'XM20269171')
  const byUnit = addProject(samples, '经开区地下水年度跟踪监测', 'XM20269172', 'unit')
  const early = addProject(samples, '南淝河排口整治工程环境影响评价', 'XM20269173')
  // This deposit is for 5300, the same amount as the bail row in the archived contract's plan
  // below.
  const deposit = { id: undefined, billNo: 'BZJ202601089171', feeCategory: '2', stage: 'done' }
  samples.add(deposits, { ...samples.of(deposits), ...deposit, ...depositOn(bonded, 5300) })

  const paid = tasksOf(samples.db, bonded.id)
  // Advance, progress and quality payments add up to 106000, the contract amount, with the bail
  // outside it. The 500 invoiced on the progress row returns in the tax rows, so the two must
  // change together.
  const archived = {
    ...contractOn(samples, bonded),
    htmc: '巢湖北岸湿地一期环评合同',
    planList: [
      payment(samples, 'advance', 30_000, paid, { collectMoneyStatus: '已生成' }),
      payment(samples, 'progress', 70_000, paid, { collectMoney: 300, invoicePaidAmount: 500 }),
      payment(samples, 'bail', 5300, []),
      payment(samples, 'quality', 6000, paid),
    ],
    rateList: taxRows(106_000, 500),
  }
  const { id: caId, htbh } = addArchived(samples, archived, 'HT202619171')
  const unbonded = contractOn(samples, early)
  const planList = unbonded.planList.filter(row => row.contractPaymentType !== 'bail')
  addArchived(samples, { ...unbonded, planList, rateList: [] }, 'HT202619173')

  // Repeats the archived contract with its id and number, which is how a change names the contract
  // it alters.
  const change = {
    ...archived,
    lx: '2',
    caId,
    htbh,
    bglx: '3',
    sfbgkxxx: '0',
    contractChangeReason: '服务期延长半年。',
  }
  const online = {
    signSealWay: 'online',
    entrustList: [
      { khdaId: bonded.ownerUnit, isFk: '1', isSignSeal: '1', psnName: '赵明', psnMobile: samples.phone() },
    ],
    trusteeList: [{ gsdaId: bonded.signUnit, isSk: '1', psnName: '周敏', psnMobile: samples.phone() }],
  }
  const unsealed = { sfyz: '0', noFormalContract: '0', masterCopy: 'contract/合同原件.pdf', signSealWay: '', yzlx: '' }
  const old = (htlx: string, more?: Fields) => ({
    ...contractOn(samples, early),
    htlx,
    isOldSystem: '1',
    finalNo: `HT2019${htlx}0042`,
    qdrq: '2019-06-18',
    fwqx: '2019-07-01',
    bail: 2000,
    stage: 0,
    ...more,
  })
  const supplier = samples.of('erpPurchaseSupplier', row => row.enterpriseName.includes('检测'))
  // In a paying contract the flags change sides: the entrusting party gets isSk and the trustee
  // isFk.
  const paying = {
    entrustList: [{ khdaId: supplier.id, isSk: '1' }],
    trusteeList: [{ gsdaId: early.signUnit, isFk: '1' }],
  }
  const linked = {
    feeType: '2',
    isCategoryType: '0',
    glskht: '1',
    skhtmc: caId,
    skhte: 106_000,
    skhtedx: archived.bchtedx,
  }
  const bills: Fields[] = [
    contractOn(samples, bonded),
    { ...contractOn(samples, bonded), ...online, stage: 1 },
    change,
    { ...contractOn(samples, byUnit), ...unsealed, stage: 0 },
    { ...change, stage: 2 },
    { ...contractOn(samples, early), htmc: '南淝河排口整治补充协议（项目已封账）' },
    { ...contractOn(samples, early), stage: 'returned' },
    old('1'),
    old('2', { ...paying, ...linked, htmc: '排口水质检测分包合同' }),
    old('3', { ...paying, ...unsealed, glskht: '0', htmc: '年度环保管家框架协议' }),
  ]
  // Heads and contents are paired by index, and the number of heads is taken from the list, so a
  // new entry above needs no change here.
  for (const [index, { billNo, head, applicant }] of samples.bills(bills.length, 'HT', 30).entries()) {
    // The defaults come before the bill's own fields: a change keeps lx '2' and its archived
    // number, while the others get '1' and the new bill number. The head's stage is cleared, so
    // only a bill that names a stage has one.
    const bill: Fields = { ...head, lx: '1', htbh: billNo, stage: undefined, ...bills[index] }
    // Built after the merge because it needs the final htbh, which for a change is the archived
    // contract's number.
    const bpmBizTitle = `${samples.db.titleOf(bill.xmmc)}-${applicant.realname} - ${bill.htbh}`
    samples.add(contracts, { ...bill, bpmBizTitle })
  }
}
