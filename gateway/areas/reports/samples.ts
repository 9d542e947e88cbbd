/*
 * Builds two sample projects, one nearly bare and one with tasks, a tender, contracts and bills,
 * by adding records to the tables in the order in which they depend on each other. Most records
 * copy an existing row of their table, clear its id and overwrite what ties them to the project.
 * The full project is passed from step to step, and the contracts step hands back the two
 * contracts that the finance bills are tied to. Amounts, their wording in Chinese capitals and the
 * dates are typed by hand and have to agree across the steps.
 */
import type { Fields, Row } from '../../area'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { namesAround } from '../projects'
import { inHefei, taskOf } from '../projects/samples'
import { appliedFor, plannedFor } from '../taskDistribution/plan'
import { addCosts, addIncome } from './financeBills'
import { FULL_PROJECT, RECEIVABLE_CONTRACT } from './ids'

function addProjects(samples: Samples) {
  const like = { ...samples.db.table('erpOmcProject').rows.findLast(row => row.status === '2'), id: undefined }
  const createTime = `${samples.date(-1005)} 09:30:00`
  const established = { createTime, projectEstablishDate: createTime, year: createTime.slice(0, 4) }
  // `own` is spread last, so it can replace anything taken from the model row, the address or the
  // dates.
  const project = (finalNo: string, projectName: string, own: Fields) =>
    samples.add('erpOmcProject', { ...like, ...inHefei(samples), ...established, finalNo, projectName, ...own })
  // This one is added for its bare state and its record is dropped; tasks, contracts and bills all
  // hang on the project returned below.
  project('XM20240102', '庐江县农村污水治理前期咨询', {
    estimatedContractAmount: 0,
    estimatedContractcapitalChineseAmount: null,
  })
  // The fixed id lets the project be opened by a known address. `addTender` reuses
  // `tenderFinalCode` as the number of the tender, and the amount is the sum that the tasks share
  // out.
  return project('XM20240101', '大房郢水库水源地生态保护工程', {
    id: FULL_PROJECT,
    areaCode: '34,3401,340103',
    detailedAddress: '合肥市庐阳区',
    estimatedContractAmount: 1_200_000,
    estimatedContractcapitalChineseAmount: '壹佰贰拾万元整',
    ...picked(samples.bills(1, 'LX')[0].head, 'proposer proposerDeptId'),
    isPrepareEstablish: '1',
    tenderFinalCode: 'TBDA20240018',
    isBidding: '1',
    isEnvironmentalAssessmentProject: '1',
    establishReason: '公开招标中标，承担水源地保护工程的环评与初步设计。',
    attachment: 'project/中标通知书.pdf',
  })
}

function addTasks(samples: Samples, project: Row) {
  const { db } = samples
  // A rate is a percentage of 1,200,000, hence 12,000 for each point: 40 gives 480,000 and 60
  // gives 720,000, together the whole project.
  const addTask = (place: number, categoryCode: string, categoryName: string, contractRate: number, own: Fields) =>
    samples.add('erpOmcProjectTask', {
      ...db.table('erpOmcProjectTask').rows.at(-1),
      id: undefined,
      ...taskOf(project, place),
      categoryCode,
      categoryName,
      taskDescription: `${categoryName}报告编制`,
      contractRate,
      contractAmount: 12_000 * contractRate,
      distributionType: 'producting',
      changeStatus: 'unchanged',
      ...own,
    })
  addTask(2, 'B0202', '初步设计', 40, { taskType: '3', taskProgress: 0 })
  // This task is kept in a variable because the plan and all four forms below are made from it.
  const task = addTask(1, 'B0101', '环境影响评价', 60, {
    taskType: '1',
    taskProgress: 45,
    approvalEngineer: db.record('linhao')!.empId,
    approvalLevel: '2',
    approvalCoefficient: 1.2,
    industryCoefficient: 1,
    complexity: '1.5',
    complexCoefficient: 1.5,
    taskFile: 'task/任务书.pdf',
  })
  // The plan is worked out from the finished task, then its budget and template are copied back,
  // so that the task and its distribution show the same figures. This comes before `bill` is
  // called, since `appliedFor` reads the task too.
  const plan = plannedFor(task, db)
  Object.assign(task, picked(plan, 'expectWorkTime workCost outsourcingFee travelFee professionReviewFee otherCost'))
  Object.assign(task, picked(plan, 'totalProjectBudget templateId templateName'))

  // `own` comes last and can replace the approved status or any field taken from the task. The
  // three users must exist, as their records are read without a check.
  const bill = (billNo: string, own: Fields): Fields => ({
    ...appliedFor(task, db),
    billNo,
    createBy: 'zhoumin',
    ...picked(task, 'approvalEngineer approvalLevel complexity'),
    projectOfficer: db.record('zhaolei')!.empId,
    handlerId: db.record('zhoumin')!.empId,
    handlerDeptId: db.record('zhoumin')!.deptId,
    bpmBizTitle: `${project.projectName}-${billNo}`,
    bpmStatus: '3',
    ...own,
  })
  // Links each progress node to the task by its position, counted from 0. Only the first
  // distribution gets these linked nodes; the second keeps the plan's own.
  const progressNodeVoList = plan.progressNodeVoList.map((node, at) => ({
    ...node,
    isRelatedTask: 1,
    isRelatedTaskNode: at,
  }))
  samples.add('erpOmcTaskDistribution', bill('RWFP202404080001', { ...plan, progressNodeVoList, stage: 'done' }))
  samples.add('erpOmcTaskDistribution', bill('RWFP202406120003', { ...plan, applyType: 2 }))
  samples.add(
    'erpOmcTaskRedistribution',
    bill('RWZFP202407010001', { ...namesAround(task, db), separateContractAmount: 120_000 }),
  )
  samples.add('erpReportAudit', bill('BGSHD202409180002', {}))
}

function addTender(samples: Samples, project: Row) {
  const tenders = samples.db.table('erpOmcTenderFinal')
  // The address names differ between the two tables: the tender's `projectAddress` takes the
  // project's area code and its `detailedAddress` takes the project's `projectAddress`. The
  // offsets run from -1035 through -1025 to -1010, ahead of the project's own creation at -1005.
  const tender = samples.add('erpOmcTenderFinal', {
    ...tenders.whole(tenders.rows.at(-1)!),
    ...picked(project, 'projectName proposer proposerDeptId ownerUnit undertaker year'),
    id: undefined,
    finalNo: project.tenderFinalCode,
    createTime: `${samples.date(-1035)} 10:00:00`,
    entriesEndDate: `${samples.date(-1025)} 17:00:00`,
    tenderEndDate: `${samples.date(-1010)} 09:30:00`,
    businessTeam: project.teamName,
    projectAddress: project.areaCode,
    detailedAddress: project.projectAddress,
    controlPrice: 1_350_000,
    prepareProjectId: project.id,
    ownerLinkman: project.contacts,
    ownerTel: project.contactTel,
  })
  const bidder = { tenderId: tender.id, tenderDept: tender.tenderDept }
  for (const [bidNo, bidFee, fileType_dictText] of [
    ['TBWJ202403040002', 0, '商务标'],
    ['TBWJ202403040001', 800, '技术标'],
  ])
    samples.add('erpOmcTenderFileFinal', {
      ...bidder,
      bidNo,
      bidFee,
      tenderUnitId: project.signUnit,
      bidMethod_dictText: '线上开标',
      fileType_dictText,
    })
  // The bid is opened on the day the tender ends. Its 1,200,000 lies below the control price of
  // 1,350,000 and equals the project's estimate; the bail of 60,000 is the amount of the deposit
  // bill.
  samples.add('erpOmcTenderResultFinal', {
    ...bidder,
    bidResultNo: 'TBJG202403150001',
    tenderUnit: project.signUnit,
    bidOpeningData: samples.date(-1010),
    bidResult: '1',
    tenderAmount: 1_200_000,
    agentFee: null,
    bail: 60_000,
  })
}

function addContracts(samples: Samples, project: Row) {
  const archive = samples.db.table('erpOmcContractManagerFinal')
  const contract = (htlx: string, name: string, bchte: number, bchtedx: string, own: Fields = {}) => {
    // Taken before the contract is added, so each addition moves the next serial on. With 37 rows
    // in the archive, a contract of type 1 gets HT202403200037 and HT202410037.
    const serial = String(archive.rows.length).padStart(4, '0')
    // Copies an archived contract of the same type, so each type used below needs at least one.
    // Without nodes in `own` the contract has none, and its plan is a single payment of the full
    // amount.
    const fields = {
      ...archive.whole(archive.rows.findLast(row => row.htlx === htlx)!),
      id: undefined,
      htbh: `HT20240320${serial}`,
      finalNo: `HT2024${htlx}${serial}`,
      htmc: `大房郢水库${name}`,
      createTime: `${samples.date(-1000)} 09:00:00`,
      qdrq: samples.date(-990),
      yjgsnd: project.year,
      yzdw: project.ownerUnit,
      xmmc: project.id,
      xmbh: project.finalNo,
      lxr: project.contacts,
      lxfs: project.contactTel,
      bchte,
      bchtedx,
      status: '2',
      sfyz: '1',
      yyfs: 4,
      sfcd: '1',
      cdfs: 2,
      fwqx: samples.date(-990),
      fwqxEnd: samples.date(100),
      xgfj: 'contract/合同扫描件.pdf',
      paymentNodes: [],
      realCollectionPaymentMoney: 0,
      planList: [{ kxmc: '合同款', je: bchte, kxrq: samples.date(-700), kxjdsm: '成果验收后支付' }],
      ...own,
    }
    // The application repeats the archived fields under an id of its own. Clearing the id matters
    // for the receivable contract, whose fixed id would otherwise be used here as well. The
    // payment nodes go in with the archived contract alone.
    samples.add('erpOmcContractManager', {
      ...fields,
      id: undefined,
      paymentNodes: undefined,
      lx: 1,
      lx_dictText: '申请',
      bpmStatus: '3',
    })
    return samples.add('erpOmcContractManagerFinal', fields)
  }
  // Received comes before invoiced in the arguments: the acceptance payment has 0 received and
  // 450,000 invoiced.
  const node = (
    nodeName: string,
    paymentMoney: number,
    received: number,
    invoiced: number,
    days: number,
    nodeDesc: string,
  ) => ({
    nodeName,
    nodeDesc,
    paymentMoney,
    invoicePaidAmount: invoiced,
    realCollectionPaymentMoney: received,
    deductMoney: 0,
    preCollectionDate: samples.date(days),
  })

  contract('3', '年度技术服务框架协议', 0, '零元整', { sfyz: '0', masterCopy: 'contract/框架协议.pdf' })
  contract('1', '补充监测合同', 200_000, '贰拾万元整', { createTime: `${samples.date(-995)} 09:00:00` })
  // The nodes of 78,000 and 182,000 add up to 260,000. The first is settled in full, which is the
  // 78,000 that the purchase claim and its payment slip carry.
  const payable = contract('2', '地勘分包合同', 260_000, '贰拾陆万元整', {
    realCollectionPaymentMoney: 78_000,
    paymentNodes: [
      node('进场款', 78_000, 78_000, 78_000, -800, '钻机进场后支付'),
      node('成果款', 182_000, 0, 0, 60, '提交勘察报告后支付'),
    ],
  })
  // The nodes of 300,000 and 700,000 make up the contract, and the advance has to stay first
  // because `addIncome` takes them by position. `classList` splits the same million by task rate,
  // 400,000 and 600,000, so the tasks must exist by now. With the supplementary contract of
  // 200,000 the total reaches the project's 1,200,000.
  const receivable = contract('1', '技术服务合同', 1_000_000, '壹佰万元整', {
    id: RECEIVABLE_CONTRACT,
    createTime: `${samples.date(-990)} 09:00:00`,
    realCollectionPaymentMoney: 300_000,
    paymentNodes: [
      node('预付款', 300_000, 300_000, 0, -900, '合同签订后按月分期支付'),
      node('验收款', 700_000, 0, 450_000, 90, '成果通过评审后 30 日内'),
    ],
    classList: samples.db
      .table('erpOmcProjectTask')
      .find({ projectId: project.id })
      .map(task => ({
        ywfl: task.categoryCode,
        ywmc: task.categoryName,
        htzb: task.contractRate,
        fphte: 10_000 * task.contractRate,
        sctd: task.productTeam,
        tdfzr: task.teamLeader,
      })),
  })
  // A change application for the archived contract, tied to it by `caId` and again without an id
  // or nodes of its own.
  samples.add('erpOmcContractManager', {
    ...archive.whole(receivable),
    id: undefined,
    paymentNodes: undefined,
    lx: 2,
    lx_dictText: '变更',
    caId: receivable.id,
    bglx: '1',
    bpmStatus: '3',
  })
  return { receivable, payable }
}

/** A project with everything that the archive can show, and one with nothing. */
export function addReportSamples(samples: Samples) {
  // The order matters: contracts read the tasks, income reads the contract's nodes, and costs read
  // both nodes and tasks.
  const project = addProjects(samples)
  addTasks(samples, project)
  addTender(samples, project)
  const { receivable, payable } = addContracts(samples, project)
  addIncome(samples, project, receivable)
  addCosts(samples, project, payable)
}
