import { refuse } from '../answers'
import { area, type Call, type Fields, type Handler, type Node, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import type { Samples } from '../samples'
import { perform } from '../verbs'
import { appliedFor, paymentsOf, person, picked, plannedFor, planOf } from './taskDistribution'

const tasks = '/api/erp/omc/project/erpOmcProjectTask'
const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'
const change = `${distribution}Change`
const redistribution = '/api/erp/task/erpOmcTaskRedistribution'
const receivables = `${redistribution}Plan`

const coded = (key: string, name: string, role: string): Node => ({
  key,
  name,
  role,
  page: `/pages/synergy/ErpOmcTaskChangeFormBack?node=${key}`,
})

const handOver = [
  coded('ybmfzr', '生产负责人', 'business'),
  coded('xbmfzr', '新部门负责人', 'head'),
  { ...coded('xxmfzr', '新项目负责人', 'distributionLeader'), late: true },
  { ...coded('xmzy', '项目专员', 'distributionOfficer'), late: true },
]

/** A task that is under way has reached its first step, and its first payment is due. */
const isUnderWay = (task: Row) => task.templateId && task.taskProgress > 0

/** The lists that a task has now. */
function listsOf(task: Row, db: Db): Record<string, Fields[]> {
  if (!task.templateId) return { distributionDtList: [], progressVoList: [], progressNodeVoList: paymentsOf(task) }
  const { distributionDtList, progressVoList, progressNodeVoList } = planOf(task, db)
  const reached = { taskCompleteStatus: '2', completeTime: task.createTime }
  return {
    distributionDtList: distributionDtList.map((row, at) => ({ ...row, id: `${task.id}9${at}` })),
    progressVoList: progressVoList.map((step, at) => ({
      ...step,
      taskCompleteStatus: '1',
      ...(!at && isUnderWay(task) && reached),
    })),
    progressNodeVoList: progressNodeVoList.map((row, at) => ({
      ...row,
      taskNodeId: progressVoList.find(step => step.templateNodeId === row.taskNodeId)?.id ?? row.taskNodeId,
      taskNodeId_dictText: db.record(row.taskNodeId)?.nodeName,
      shouldPayFlag: !at && isUnderWay(task) ? '1' : '0',
    })),
  }
}

const changeList =
  (name: string): Handler =>
  ({ db, query }) => {
    if (query.handlerType === '1') return listsOf(db.record(query.taskId) ?? refuse('未找到对应任务！'), db)[name]
    return db.table(distribution).whole(db.record(query.id) ?? refuse('未找到对应数据！'))[name]
  }

const shareOf = (task: Fields, paymentRate: number, amount: number) => ({
  ...picked(task, 'categoryName productTeam'),
  taskId: task.id,
  taskDesc: task.taskDescription,
  paymentRate: paymentRate.toFixed(2),
  paymentMoney: ((amount * paymentRate) / 100).toFixed(2),
})

function receivablesOf(task: Row) {
  const all = paymentsOf(task)
  // A small contract is paid at once.
  const plan = all.length && task.contractAmount <= 100 ? [{ ...all[1], paymentMoney: task.contractAmount }] : all
  return plan.map((row, at) => ({
    id: row.id,
    planId: row.id,
    contractPaymentType: row.contractPaymentType,
    paymentName: row.nodeName,
    paymentDesc: row.nodeDesc,
    paymentDate: task.createTime.slice(0, 10),
    isAllowDistributionMoney: Number(row.paymentMoney),
    shouldPayFlag: !at && isUnderWay(task) ? '1' : null,
    planTaskVoList: [shareOf(task, 100, row.paymentMoney)],
  }))
}

type Relink = (bill: Row, storedId: (sent: unknown) => unknown, db: Db) => void

/** Stored rows get ids of their own: what has named them by the phone's ids follows. */
function follow(path: string, id: string, sent: Row[] | undefined, list: string, relink: Relink, db: Db) {
  const bill = db.table(path).whole(db.record(id)!)
  relink(bill, sentId => bill[list][(sent ?? []).findIndex(row => row.id === sentId)]?.id ?? sentId, db)
}

const storing = (verb: 'add' | 'edit', path: string, list: string, relink: Relink) => (call: Call) => {
  const answer = perform(verb, call)
  const id = verb === 'add' ? call.db.table(path).rows[0].id : call.body.id
  follow(path, id, call.body[list], list, relink, call.db)
  return answer
}

const relinkPayments: Relink = (bill, storedId, db) => {
  for (const { id } of bill.progressNodeVoList) db.record(id)!.taskNodeId = storedId(db.record(id)!.taskNodeId)
}

const relinkShares: Relink = (bill, storedId, db) => {
  for (const { id, planTaskVoList } of bill.redistributionPlanVoList)
    db.record(id)!.planTaskVoList = planTaskVoList?.map((share: Row) => ({ ...share, taskId: storedId(share.taskId) }))
}

const planned =
  'standardHours outsourcingFee travelFee professionReviewFee otherCost templateId templateName isAddChildNode confirmIncomeMethod'

/** Two projects whose tasks are running, each with its plan. */
function addTasks(samples: Samples) {
  const { db } = samples
  const like = db.table(tasks).rows.at(-1)!
  const establishReason = '业主委托我司承担本项目的全部技术服务。'
  const addProject = (finalNo: string, projectName: string, own: Fields) =>
    samples.add('erpOmcProject', {
      ...samples.establishedProject(),
      id: undefined,
      finalNo,
      projectName,
      establishReason,
      ...own,
    })
  const basin = addProject('XM20260091', '南淝河流域水环境综合整治', { attachment: 'project/委托函.pdf' })
  const small = addProject('XM20260092', '蜀山区雨水口水质抽检', {
    estimatedContractAmount: 1000,
    estimatedContractcapitalChineseAmount: '壹仟元整',
  })
  const all = [
    [basin, 1, 'B0101', '环境咨询/环境影响评价', 'total', '10000.00', 0],
    [basin, 2, 'B0301', '环境监测/现状监测', 'unit', '48000.00', 0],
    [basin, 3, 'B0302', '环境监测/验收监测', 'unit', '26000.00', 0],
    [basin, 4, 'B0202', '工程设计/初步设计', 'total', '120000.00', 10],
    [small, 1, 'B0301', '环境监测/现状监测', 'total', '100.00', 0],
  ] as const
  return all.map(([project, place, categoryCode, categoryName, pricingMode, contractAmount, taskProgress]) => {
    const task = samples.add(tasks, {
      ...picked(like, 'productTeam teamLeader'),
      productCompanyId: db.record(like.productTeam)?.belongCompanyId,
      billNo: `${project.finalNo}-${place}`,
      projectId: project.id,
      projectName: project.projectName,
      categoryCode,
      categoryName,
      pricingMode,
      contractAmount,
      cutContractAmount: (Number(contractAmount) * 0.6).toFixed(2),
      contractRate: Math.round((Number(contractAmount) / project.estimatedContractAmount) * 10000) / 100,
      taskProgress,
      taskDescription: `${categoryName.split('/')[1]}报告编制`,
      distributionType: 'producting',
      changeStatus: 'unchanged',
      ...(categoryCode === 'B0101' && {
        projectOfficer: person(db, 'zhaolei').empId,
        approvalEngineer: person(db, 'chenjianguo').empId,
        approvalLevel: '2',
        complexity: '1.5',
      }),
      ...(categoryCode.startsWith('B03') && { isOutReport: '1', expenseAccountingMethod: '1' }),
    })
    return Object.assign(
      task,
      picked(appliedFor(task, db), 'taskType executeDepart minister projectLeading'),
      picked(plannedFor(task, db), planned),
    )
  })
}

export function addBills(samples: Samples, path: string, prefix: string, bills: Fields[]) {
  return samples.bills(bills.length, prefix).map(({ billNo, applicant, head }, at) =>
    samples.add(path, {
      ...picked(head, 'createTime createBy bpmBizTitle'),
      billNo,
      handlerId: applicant.empId,
      handlerDeptId: applicant.deptId,
      ...bills[at],
    }),
  )
}

function addChanges(samples: Samples, [consulting, testing, , design]: Row[]) {
  const { db } = samples
  const people = 'projectOfficer approvalEngineer approvalLevel complexity isOutReport expenseAccountingMethod'
  const base = (task: Row) => ({ ...appliedFor(task, db), applyType: 2, oldProductTeam: task.productTeam })
  const changed = (task: Row) => ({
    ...base(task),
    ...picked(task, people),
    ...plannedFor(task, db),
    ...listsOf(task, db),
    instruction: '业主增加两处监测断面，调整成员分工。',
    taskFile: 'task/变更说明.pdf',
  })
  const productTeam = samples.of('erpOmcTeamManager', row => row.tdlx === '2' && row.id !== design.productTeam).id
  const handedOver = (task: Row) => ({ ...base(task), productTeam, progressNodeVoList: paymentsOf(task) })
  addBills(samples, distribution, 'RWBG', [
    changed(design),
    { ...changed(consulting), stage: 0 },
    { ...handedOver(consulting), executeDepart: '', minister: '', projectLeading: '', stage: 0 },
    { ...changed(testing), productTeam, stage: 2 },
    { ...changed(testing), stage: 'done' },
    { ...changed(consulting), stage: 'returned' },
  ])
}

function addRedistributions(samples: Samples, [consulting, testing, , design]: Row[]) {
  const { db } = samples
  const team = samples.accountingTeam()
  function split(task: Row) {
    const part = (amount: string, share: number) => (Number(amount) * share).toFixed(2)
    const newTask = {
      id: 'new',
      categoryCode: 'B0201',
      categoryName: '工程设计/可行性研究',
      pricingMode: task.pricingMode,
      contractAmount: part(task.contractAmount, 0.25),
      cutContractAmount: part(task.cutContractAmount, 0.25),
      productTeam: team.id,
      teamLeader: team.tdfzr,
      taskFile: task === consulting ? '' : 'task/任务书.pdf',
      taskDescription: '支流整治方案比选',
    }
    return {
      ...appliedFor(task, db),
      contractAmount: part(task.contractAmount, 0.75),
      cutContractAmount: part(task.cutContractAmount, 0.75),
      separateContractAmount: newTask.contractAmount,
      needCutContractAmount: newTask.cutContractAmount,
      isCancel: '0',
      reason: '支流部分交由属地团队完成。',
      file: 'task/分工协议.pdf',
      redistributionDtList: [newTask],
      redistributionPlanVoList: receivablesOf(task).map(node => {
        const amount = node.isAllowDistributionMoney
        return node.shouldPayFlag
          ? node
          : { ...node, planTaskVoList: [shareOf(task, 75, amount), shareOf(newTask, 25, amount)] }
      }),
    }
  }
  const bills = [
    split(design),
    { ...split(design), stage: 0 },
    { ...split(testing), stage: 0 },
    { ...split(consulting), stage: 'done' },
    { ...split(consulting), stage: 'returned' },
  ]
  for (const { id } of addBills(samples, redistribution, 'RWZFP', bills))
    follow(redistribution, id, [{ id: 'new' }], 'redistributionDtList', relinkShares, db)
}

const unlessChanging: Handler = ({ db, query }) =>
  db.record(query.id)?.changeStatus === 'changing' ? refuse('该任务正在变更中，请勿重复提交！') : true

export default area({
  tables: {
    [redistribution]: {
      verbs: { verify: 'yes' },
      title: 'billNo',
      number: 'RWZFP',
      numeric: ['isCancel'],
      coded: { isCancel: 'YES_OR_NO' },
      children: {
        redistributionDtList: { table: `${redistribution}Dt`, key: 'mainId', verbs: { queryByMainId: 'list' } },
        redistributionPlanVoList: { table: receivables, key: 'mainId' },
      },
      bill: {
        name: '任务再委托',
        type: 'project',
        icon: 'task',
        flow: 'dev_erp_omc_task_redistribution_001',
        form: '/pages/project/ErpOmcTaskRedistributionForm',
        detail: '/pages/synergy/ErpOmcTaskRedistributionForm',
        nodes: [head, informed],
      },
    },
  },

  bills: {
    [distribution]: {
      name: '任务委托变更',
      type: 'project',
      icon: 'task',
      flow: 'dev_erp_omc_task_distribution_002',
      form: '/pages/project/ErpProgressTaskChangeListForm',
      detail: '/pages/synergy/ErpOmcTaskChangeForm',
      nodes: bill => [...(bill.oldProductTeam === bill.productTeam ? [head] : handOver), informed],
      fits: { applyType: '2' },
    },
  },

  samples(samples) {
    const running = addTasks(samples)
    addChanges(samples, running)
    addRedistributions(samples, running)
  },

  dictionaries: { task_complete_status: ['未完成', '已完成'] },
  coded: { taskCompleteStatus: 'task_complete_status' },

  routes: {
    [`POST ${distribution}/add`]: storing('add', distribution, 'progressVoList', relinkPayments),
    [`PUT ${distribution}/edit`]: storing('edit', distribution, 'progressVoList', relinkPayments),
    [`GET ${change}/queryMemberList`]: changeList('distributionDtList'),
    [`GET ${change}/queryTaskNodeList`]: changeList('progressVoList'),
    [`GET ${change}/queryPaymentList`]: changeList('progressNodeVoList'),
    [`GET ${change}/verify`]: () => true,
    [`GET ${tasks}/checkChangeTaskEffective`]: unlessChanging,

    [`POST ${redistribution}/add`]: storing('add', redistribution, 'redistributionDtList', relinkShares),
    [`PUT ${redistribution}/edit`]: storing('edit', redistribution, 'redistributionDtList', relinkShares),
    [`GET ${redistribution}/queryReceivablePayment`]: ({ db, query }) =>
      query.type === '2'
        ? db.table(receivables).find({ mainId: query.mainId })
        : receivablesOf(db.record(query.taskId) ?? refuse('未找到对应任务！')),
    [`GET ${tasks}/checkTaskChangeAndStatusById`]: unlessChanging,
  },
})
