/*
 * Answers the project reports and the detail tabs around them: contracts, payments, costs, tasks
 * and tenders. Requests for project lists pass through one filter and are then paged, while the
 * figures themselves are worked out by the functions in figures. Task steps and payment links come
 * from a task's plan, which is used only once the task is distributed. Many of the remaining
 * routes just name a standard verb, and the area builds on three others.
 */
import { refuse } from '../answers'
import { area, type Call, type Handler, type Row } from '../area'
import type { Db } from '../db'
import { paged } from '../paging'
import { perform } from '../verbs'
import closeOut from './closeOut'
import frameworkAndPayContracts from './frameworkAndPayContracts'
import { teamsAround } from './organisation'
import receivableContracts from './receivableContracts'
import { contractReport, contractsOf, costsOf, costTotals, nodesOf, projectReport } from './reports/figures'
import { addReportSamples } from './reports/samples'
import { planOf } from './taskDistribution/plan'

const reports = '/api/erp/project/report'
const omc = '/api/erp/omc'
const finance = '/api/erp/finance'
const tasks = `${omc}/project/erpOmcProjectTask`

/** A project is of the categories of its tasks, and of those above them. */
function projectsFor({ db, query }: Call) {
  // The team may come as teamName or teamId, with teamName winning. Category and contract status
  // are taken out because they are not matched against project fields; what remains goes to find
  // as it is.
  const { businessCategory, contractStatus, teamId, teamName = teamId, ...rest } = query
  // Matching by prefix makes a parent category cover its children: B03 fits tasks of B0301 and
  // B0302. Without a category this list is not used. The contract status below is compared with
  // the project's first contract only.
  const fitting = db.table(tasks).rows.filter(task => task.categoryCode?.startsWith(businessCategory))
  return db
    .table('erpOmcProject')
    .find({ ...rest, teamName: teamsAround(db, teamName) })
    .filter(({ id }) => !businessCategory || fitting.some(task => task.projectId === id))
    .filter(({ id }) => !contractStatus || contractsOf(db, id)[0]?.status === contractStatus)
}

const taskOf = (db: Db, id: string) => db.table(tasks).get(id) ?? refuse('未找到对应任务！')

/**
 * Undefined for a task in any other state, so each caller supplies its own empty answer.
 */
const planIfDistributed = (task: Row, db: Db) => (task.distributionType === 'producting' ? planOf(task, db) : undefined)

function stepsOf({ db, query }: Call) {
  const task = taskOf(db, query.taskId)
  return (planIfDistributed(task, db)?.progressVoList ?? []).map(step => {
    // A step counts as done once the task's progress reaches it: at 60, the steps at 50 and 60 are
    // done and the one at 80 is not. The fields below follow this flag, so an open step shows no
    // hours, time or file.
    const isDone = step.nodeProgress <= task.taskProgress
    return {
      ...step,
      taskCompleteStatus: isDone ? '2' : '1',
      consumedHours: isDone ? 3.5 : null,
      completeTime: isDone ? task.createTime : null,
      completeDesc: isDone ? '已按计划完成' : '',
      nodeFile: isDone ? `task/${step.nodeName}记录.pdf` : null,
    }
  })
}

function paymentsOf({ db, query }: Call) {
  const task = taskOf(db, query.taskId)
  const links = planIfDistributed(task, db)?.progressNodeVoList ?? []
  return nodesOf(db, task.projectId).map(node => {
    // Plan and payment nodes are joined by name, and only a link with a taskNodeId counts. Without
    // a plan the payments are still listed, marked as unlinked and with no progress.
    const link = links.find(({ nodeName, taskNodeId }) => nodeName === node.nodeName && taskNodeId)
    return {
      ...node,
      entryStatus_dictText: node.realCollectionPaymentMoney ? '已回款' : '未回款',
      isRelatedTask_dictText: '是',
      isRelatedTaskNode_dictText: link ? '是' : '否',
      isCollectionPayment_dictText: node.realCollectionPaymentMoney ? '是' : '否',
      taskProgress: link?.taskProgress ?? null,
    }
  })
}

/**
 * The two nulls stand before the spread, so they show only where the task lacks the field. The
 * renamed fields come after it.
 */
const progressOf = (task: Row) => ({
  totalProjectBudget: null,
  expectWorkTime: null,
  ...task,
  taskBillNo: task.billNo,
  newContractAmount: task.contractAmount,
  isInFile_dictText: task.isInFile ? '是' : '否',
})

/** The addresses of a contract bill's rows answer for an archived contract too. */
const contractRows = ['Entrust', 'Trustee', 'Plan', 'Class'].map((name): [string, Handler] => {
  // The archive is looked up by mainId on each request. When it holds the contract, a copy of the
  // call with the Final path is passed on, and the verb then reads the archived rows; otherwise
  // the call goes through unchanged.
  const rows = `${omc}/contractmanager/erpOmcContractManager${name}`
  const isArchived = ({ db, query }: Call) => db.table('erpOmcContractManagerFinal').get(query.mainId)
  return [
    `GET ${rows}/listAll`,
    call => perform('page', isArchived(call) ? { ...call, path: `${rows}Final/listAll` } : call),
  ]
})

export default area({
  tables: {
    '/api/erp/progress/erpProgressPaymentNodeDt': { verbs: { queryListByMainId: 'list' }, renamed: { id: 'mainId' } },
  },
  buildsOn: [closeOut, frameworkAndPayContracts, receivableContracts],
  samples: addReportSamples,
  coded: { contractStatus: 'project_contract_final_status' },

  routes: {
    [`GET ${omc}/project/erpOmcProject/queryProjectList`]: call => paged(projectsFor(call), call.query),
    // Pages first and reports afterwards, so the figures are worked out only for the projects on
    // the requested page.
    [`GET ${reports}/erpProjectReport/list`]: call => {
      const page = paged(projectsFor(call), call.query)
      return { ...page, records: page.records.map(project => projectReport(project, call.db)) }
    },
    [`GET ${reports}/erpProjectReport/queryById`]: ({ db, query }) =>
      projectReport(db.table('erpOmcProject').get(query.id) ?? refuse('未找到对应数据！'), db),
    [`GET ${reports}/erpProjectContractReport/list`]: ({ db, query }) =>
      paged(
        contractsOf(db, query.projectId).map(contract => contractReport(contract, db)),
        query,
      ),
    // Set after the spread, collectMoney answers with the planned paymentMoney, whatever the node
    // itself holds under that name. The assessment date keeps just the year and month.
    [`GET ${reports}/erpProjectContractReport/queryCollectPaymentList`]: ({ db, query }) =>
      nodesOf(db, query.projectId).map(node => ({
        ...node,
        collectionDateDuration: node.preCollectionDate,
        assessmentDate: node.preCollectionDate?.slice(0, 7),
        invoicePaidAmount: node.invoicePaidAmount ?? null,
        collectMoney: node.paymentMoney,
      })),
    [`GET ${reports}/erpProjectFinanceReimbursementReport/list`]: ({ db, query }) =>
      paged(costsOf(db, query.projectId, query.billType), query),
    // Answers one sum for each billType, under the same numbers that the list route above takes as
    // its filter.
    [`GET ${reports}/erpProjectFinanceReimbursementReport/getSumGroupBil`]: ({ db, query }) =>
      costTotals(db, query.projectId),

    'GET /api/erp/progress/erpProgressTask/progressList': ({ db, query }) =>
      paged(db.table(tasks).find({ projectId: query.projectId }).map(progressOf), query),
    // Answers null, not an empty list, for a task that is not distributed.
    [`GET ${tasks}Dt/list`]: ({ db, query }) =>
      planIfDistributed(taskOf(db, query.mainId), db)?.distributionDtList ?? null,
    [`GET ${tasks}Final/queryTaskNodeList`]: stepsOf,
    [`GET ${tasks}Final/queryPaymentNodeList`]: paymentsOf,
    [`GET ${omc}/task/erpOmcTaskDistribution/allList`]: 'page',
    'GET /api/erp/task/erpOmcTaskRedistribution/allList': 'page',
    [`GET ${omc}/reportaudit/erpReportAudit/allLists`]: 'page',

    [`GET ${omc}/tender/erpOmcTenderFinal/queryTenderDataByProjectId`]: ({ db, query }) =>
      db.table('erpOmcTenderFinal').find({ prepareProjectId: query.projectId }),
    [`GET ${omc}/tender/erpOmcTenderFileFinal/listbytenderid`]: 'list',
    [`GET ${omc}/tender/erpOmcTenderResultFinal/listbytenderid`]: 'list',

    ...Object.fromEntries(contractRows),
    [`GET ${finance}/collectMoney/erpFinanceCollectMoneyApplicationBill/allList`]: 'page',
    [`GET ${finance}/invoice/erpFinanceInvoiceApplicationBill/allList`]: 'page',
    [`GET ${finance}/projectProgress/erpFinanceProjectProgressPaymentApplicationBill/allList`]: 'page',
  },
})
