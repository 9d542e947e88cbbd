/*
 * Makes the sample contracts, in many stages, and the purchase orders that refer to them.
 * `addSamples` first completes the archived contracts, then adds two projects with a task each,
 * and builds its bills on the first project. The small builders return plain fields that callers
 * spread and override, so the order of the spreads decides which value stays. A project's task
 * must be stored before `payOn` runs, since it looks the task up. `makeOrders` works separately,
 * from archived pay contracts.
 */
import { convertCurrency } from '../../../src/utils/capitals'
import type { Fields, Row } from '../../area'
import { asAtTheDesk, someMaterials } from '../../materialSamples'
import type { Samples } from '../../samples'
import { depositOn } from '../payments'
import { estimatedAt, inHefei } from '../projects/samples'

// Framework contracts, pay contracts and the orders under them.

export const contracts = '/api/erp/omc/contractmanager/erpOmcContractManager'
export const archive = `${contracts}Final`
export const paidProjects = '/api/erp/srm/contract/srmOmcContractManagerProject'
export const terms = '/api/erp/srm/contract/erpOmcContractTerm'
const projects = '/api/erp/omc/project/erpOmcProject'
const tasks = `${projects}Task`

/**
 * Rounds to two decimals and so drops floating-point leftovers: 0.1 + 0.2 becomes 0.3.
 */
const cents = (amount: number) => Math.round(amount * 100) / 100
/**
 * Sets the figure and its converted form together. Spread this wherever `bchte` changes, or the
 * two will disagree.
 */
const worth = (bchte: number) => ({ bchte, bchtedx: convertCurrency(bchte) })

const sealed = { sfyz: '1', signSealWay: 'offline', yzlx: '2', yyfs: 4, signFile: 'contract/合同用印稿.pdf' }
/**
 * Has to be spread after the contract's own fields. It names each field of `sealed`, so that none
 * of the values brought in by `ofProject` remains.
 */
const unsealed = {
  sfyz: '0',
  signSealWay: null,
  yzlx: '',
  yyfs: null,
  signFile: null,
  masterCopy: 'contract/合同原件.pdf',
}
/**
 * Goes on every row that this module writes to the archive.
 */
const filed = { sfcd: '1', cdfs: 2, contractOrgFile: 'contract/合同扫描件.pdf' }

/**
 * The part common to both kinds of contract. It includes `sealed`, so a contract counts as sealed
 * unless `unsealed` is spread later. The two `fwqx` dates lie 365 apart, the first ten back.
 */
const ofProject = (samples: Samples, project: Row) => ({
  xmcjr: project.undertaker,
  yjgsnd: project.year,
  qddw: project.signUnit,
  businessCompanyId: project.signUnit,
  yzdw: project.ownerUnit,
  lxr: project.contacts,
  lxfs: project.contactTel,
  fwqx: samples.date(-10),
  fwqxEnd: samples.date(355),
  ...sealed,
})

/**
 * Takes no amount, unlike `payOn`: 500000 stands until another `worth` is spread over it, as
 * `completeArchive` does.
 */
const frameworkWith = (samples: Samples, project: Row) => ({
  ...ofProject(samples, project),
  ...worth(500_000),
  htlx: '3',
  htmc: `${samples.db.titleOf(project.ownerUnit)}年度环保咨询框架协议`,
  jytd: project.mainProductionTeam,
  bz: '按实际委托的项目另签合同结算。',
  entrustList: [{ khdaId: project.ownerUnit, isSignSeal: '0' }],
  trusteeList: [{ gsdaId: project.signUnit }],
})

/**
 * Splits the total 60 to 40, each part rounded to cents: 40000 gives 24000 and 16000.
 * `collectMoney` goes to the first instalment only, so the 12000 used for the changes below is
 * half of that 24000.
 */
const planOf = (samples: Samples, total: number, collectMoney = 0) => [
  {
    kxmc: '预付款',
    je: cents(total * 0.6),
    kxrq: samples.date(15),
    kxjdsm: '合同签订后 15 日内',
    collectMoney,
  },
  { kxmc: '尾款', je: cents(total * 0.4), kxrq: samples.date(120), kxjdsm: '成果验收后 30 日内', collectMoney: 0 },
]

/**
 * The project needs a stored task, as `taskId` is that of the first one found and undefined if
 * there is none.
 */
function payOn(samples: Samples, project: Row, bchte = 40_000) {
  // Limited to suppliers with 检测 in their name, to suit the testing subcontract that the title
  // speaks of.
  const supplier = samples.of('erpPurchaseSupplier', row => row.enterpriseName.includes('检测'))
  // `bail` is 5% of the amount but at most 2000: 10000 gives 500, 40000 gives exactly 2000, and
  // 210000 is held at 2000.
  return {
    ...ofProject(samples, project),
    ...worth(bchte),
    htlx: '2',
    htmc: `${project.projectName}检测分包合同`,
    applyTeam: project.teamName,
    jytd: project.teamName,
    feeType: '1',
    xmmc: project.id,
    xmbh: project.finalNo,
    collectSignUnit: project.signUnit,
    taskId: samples.db.table(tasks).find({ projectId: project.id })[0]?.id,
    isCategoryType: '1',
    provisionType: '2',
    purchaseApplyId: samples.of('erpPurchaseApplyForm', row => row.stage === 'done').id,
    glskht: '0',
    bail: Math.min(2000, cents(bchte * 0.05)),
    entrustList: [{ khdaId: supplier.id, isSk: '1', isSignSeal: '0' }],
    trusteeList: [{ gsdaId: project.signUnit, isFk: '1' }],
    planList: planOf(samples, bchte),
  }
}

const materialsOf = (samples: Samples) =>
  someMaterials(samples, samples.of('erpMaterialCategory', row => row.categoryName === '实验耗材').id).map(material => {
    const unitPrice = material.referencePrice
    // Divides a target spend by the price and rounds up to full tens. For 2000 at a price of 45
    // that is 44.4, so 50 pieces and a total of 2250. Rounding up also means at least 10 pieces,
    // however high the price.
    const amount = Math.ceil(samples.whole(1000, 3000) / unitPrice / 10) * 10
    const total = cents(amount * unitPrice)
    return { ...asAtTheDesk(samples, material), amount, unitPrice, total, invoiceType: '1', taxRate: 13, remark: null }
  })

/**
 * Goes by position: the first row gets 60 and any later one 40. These repeat the split in
 * `planOf`, so the two have to be changed together.
 */
const inShares = (plan: ReturnType<typeof planOf>) =>
  plan.map((row, at) => ({
    ...row,
    contractPayment: at ? '3' : '1',
    ratioPayment: at ? 40 : 60,
    paymentAmount: row.je,
    paymentTerms: row.kxjdsm,
  }))

/** A contract that was made at the desk: with materials, and a plan in shares. */
function addFromDesk(samples: Samples, project: Row, bill: Fields) {
  // The materials come first because the contract's amount is their sum, and tax, bail and plan
  // are then worked out from that amount.
  const materials = materialsOf(samples)
  const bchte = cents(materials.reduce((sum, row) => sum + row.total, 0))
  // The amount includes 13% tax, so the tax is 13/113 of it: 1300 of 11300. The untaxed 10000 is
  // found by subtraction, which makes the two parts add up to the whole despite rounding.
  const taxation = cents((bchte * 13) / 113)
  const contract = payOn(samples, project, bchte)
  const agent = (entrustedAgent: string) => ({ entrustedAgent, liaisonMobile: samples.phone() })
  // Stored before its lists, because their rows need the new id. `bill` follows `contract` and so
  // wins, for instance with its own `htmc`.
  const { id } = samples.add(contracts, {
    ...contract,
    ...bill,
    contractType: '1',
    purchasePoolId: contract.purchaseApplyId,
    payee: contract.entrustList[0].khdaId,
    taxation,
    untaxedAmount: cents(bchte - taxation),
    entrustList: [{ ...contract.entrustList[0], ...agent('赵明') }],
    trusteeList: [{ ...contract.trusteeList[0], ...agent('周敏') }],
    planList: inShares(contract.planList),
  })
  // Supplies point to the contract by `billId`, whereas the project and term rows below use
  // `mainId`. The sum of a row is stored as `totalPrices`.
  for (const { total, ...row } of materials)
    samples.add('erpPurchaseContractSupplies', { ...row, totalPrices: total, billId: id })
  samples.add(paidProjects, { mainId: id, projectName: project.projectName, quantity: 1, unitPrice: bchte })
  samples.add(terms, { mainId: id, contractTerm: '1', termContents: '货到验收合格后开具增值税专用发票。' })
}

/** With one task, which the project's own team produces. */
function addProject(samples: Samples, projectName: string, finalNo: string) {
  const team = samples.homeTeam()
  // Serves as a pattern that fills the fields not named here. It must have status '2' and belong
  // to the home team, as both values are carried over.
  const like = samples.of(projects, row => row.status === '2' && row.teamName === team.id)
  // `id: undefined` comes after the spread so that the pattern's id is not reused. The row that
  // `add` returns has the id that the task needs.
  const project = samples.add(projects, {
    ...like,
    ...inHefei(samples),
    ...estimatedAt(200_000),
    id: undefined,
    projectName,
    finalNo,
  })
  const task = { billNo: `${finalNo}-1`, projectId: project.id, projectName, productTeam: project.teamName }
  // The amount of 200000.00 matches the project's estimate, and it is the limit that the contract
  // of 210000 in `addSamples` goes beyond.
  samples.add(tasks, {
    ...samples.of(tasks),
    ...task,
    contractRate: 100,
    contractAmount: '200000.00',
    cutContractAmount: '120000.00',
    id: undefined,
    distributionType: 'producting',
    changeStatus: 'unchanged',
  })
  return project
}

/** The register's own contracts get what a change needs of them; their parties stay. */
function completeArchive(samples: Samples) {
  const table = samples.db.table(archive)
  for (const row of table.find({ htlx: '2,3' })) {
    const project = samples.db.table(projects).find({ finalNo: row.xmbh })[0]
    // The amount of a pay contract is passed on so that its plan and bail are worked out from the
    // real figure, not from the default of 40000.
    const whole = row.htlx === '2' ? payOn(samples, project, row.bchte) : frameworkWith(samples, project)
    const parties = { entrustList: undefined, trusteeList: undefined }
    // Later spreads win. The generated fields only fill gaps, as the row's own values follow them,
    // and `htbh` takes the final number unless the row has one. `worth` then renews the converted
    // amount, and the undefined parties come last to override both sources.
    table.edit(row.id, { ...whole, ...filed, htbh: row.finalNo, ...row, ...worth(row.bchte), ...parties })
  }
}

/**
 * `completeArchive` has to run first: later on, `changeOf` adds rows to the same archive, and they
 * would otherwise be completed a second time.
 */
export function addSamples(samples: Samples) {
  completeArchive(samples)
  // The deposit, the calibration and all the contracts below belong to this project. The second
  // one gets nothing but its task.
  const bonded = addProject(samples, '董铺水库水源地生态修复工程', 'XM20269181')
  addProject(samples, '派河支流底泥调查', 'XM20269182')
  const deposits = 'erpFinanceProjectDepositBill'
  const deposit = { id: undefined, billNo: 'BZJ202601089181', feeCategory: '2', stage: 'done' }
  // The 2000 equals the bail that `payOn` works out for its default amount of 40000.
  samples.add(deposits, { ...samples.of(deposits), ...deposit, ...depositOn(bonded, 2000) })
  const calibrations = samples.db.table('erpPurchaseCalibration')
  const calibration = calibrations.whole(samples.of('erpPurchaseCalibration', row => row.stage === 'done'))
  // The child rows drop their ids as well, so the copied calibration does not share rows with the
  // one it was copied from.
  const rowsAnew = (rows: Row[]) => rows.map(row => ({ ...row, id: undefined }))
  samples.add('erpPurchaseCalibration', {
    ...calibration,
    id: undefined,
    purchaseBill: 'DB202601089181',
    projectId: bonded.id,
    detailList: rowsAnew(calibration.detailList),
    unitList: rowsAnew(calibration.unitList),
  })

  // Archives the contract first and then returns a change of it, tied by `caId` and by the same
  // number. The returned fields are not stored here but go into `bills`.
  function changeOf(contract: Fields, finalNo: string, bglx: string) {
    const register = { finalNo, htbh: finalNo, qdrq: samples.date(-10), status: '2', changeStatus: 'unchanged' }
    const { id: caId } = samples.add(archive, { ...contract, ...filed, ...register })
    const change = { lx: '2', caId, bglx, sfbgkxxx: '0', contractChangeReason: '服务期延长半年。' }
    return { ...contract, ...change, finalNo, htbh: finalNo }
  }
  const [framework, pay] = [frameworkWith(samples, bonded), payOn(samples, bonded)]
  const frameworkChange = changeOf({ ...framework, contractFileType: '1' }, 'HT202639181', '3')
  const payChange = changeOf({ ...pay, planList: planOf(samples, pay.bchte, 12_000) }, 'HT202629181', '3')
  // Must differ from the project's signing company, as the bill that uses it shows a contract
  // signed by another one and gives the reason.
  const foreign = samples.of('erpCompanyFiles', row => row.id !== bonded.signUnit).id
  const acrossCompanies = {
    qddw: foreign,
    companyDiffInstruction: '供应商只在该公司入库。',
    trusteeList: [{ gsdaId: foreign, isFk: '1' }],
  }

  // Each entry is laid over a head, so it names only what differs. One without `stage` keeps the
  // undefined of its head.
  const bills: Fields[] = [
    framework,
    { ...framework, ...unsealed, noFormalContract: '0', stage: 0 },
    frameworkChange,
    { ...frameworkChange, stage: 1 },
    { ...framework, stage: 'returned' },
    pay,
    { ...pay, ...unsealed, ...acrossCompanies, stage: 1 },
    payChange,
    { ...payChange, contractType: '1', planList: inShares(planOf(samples, pay.bchte, 12_000)), stage: 0 },
    { ...pay, stage: 'returned' },
    // More than its task allows: the server refuses to start it.
    { ...payOn(samples, bonded, 210_000), htmc: '董铺水库水质加密监测合同' },
  ]
  // One head more than there are bills: the first is for the contract from the desk and the rest
  // match `bills` by index. The last four digits of the number become 1801, 1802 and so on, but
  // the changes bring their own `htbh`.
  const [fromDesk, ...heads] = samples.bills(bills.length + 1, 'HT', 25).map(({ billNo, head }, index) => ({
    ...head,
    lx: '1',
    htbh: billNo.replace(/\d{4}$/, String(1801 + index)),
    stage: undefined,
  }))
  // Needs the merged row, because the title takes `htmc` from the bill and `proposer` from the
  // head.
  const titled = (bill: Fields) => ({
    ...bill,
    bpmBizTitle: `${bill.htmc}-${samples.db.titleOf(bill.proposer)}-${bill.htbh}`,
  })
  for (const [index, bill] of bills.entries()) samples.add(contracts, titled({ ...heads[index], ...bill }))
  addFromDesk(samples, bonded, titled({ ...fromDesk, htmc: '董铺水库监测耗材采购合同', stage: 2 }))
}

export const makeOrders = (samples: Samples) =>
  samples.bills(4, 'DD', 20).map(({ billNo, head }, index) => {
    // Only an archived contract with `htlx` '2' will do, and its project must have a task, whose
    // id is read below.
    const contract = samples.of(archive, row => row.htlx === '2')
    const materials = materialsOf(samples)
    const total = materials.reduce((sum, row) => sum + row.total, 0)
    // Odd orders are changes, and only the last of the four is done. The payments take 30% and 70%
    // of two different sums: for a contract of 40000 and materials worth 6000, the first has 12000
    // as `paymentAmount` and 1800 as `orderPayAmount`.
    return {
      ...head,
      billNo,
      handlerId: head.proposer,
      handlerDeptId: head.proposerDeptId,
      ...(index % 2 ? { applyType: '2', changeType: '1', changeReason: '现场用量增加。' } : { applyType: '1' }),
      orderType: '1',
      contractId: contract.id,
      contractNo: contract.finalNo,
      feeType: '1',
      teamId: contract.jytd,
      qddw: contract.qddw,
      projectId: contract.xmmc,
      projectNo: contract.xmbh,
      taskId: samples.of(tasks, row => row.projectId === contract.xmmc).id,
      otherFile: index % 2 ? null : 'contract/采购订单.pdf',
      materials: materials.map(({ total, materialBillId, ...row }) => ({
        ...row,
        holdingAttribute: '1',
        materialNum: materialBillId,
        totalAmount: total,
      })),
      payments: [30, 70].map((ratioPayment, at) => ({
        contractPayment: at ? '3' : '1',
        ratioPayment,
        paymentAmount: cents((contract.bchte * ratioPayment) / 100),
        orderPayAmount: cents((total * ratioPayment) / 100),
        remark: null,
      })),
      stage: index < 3 ? 0 : 'done',
    }
  })
