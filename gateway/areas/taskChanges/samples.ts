/*
 * Fills the db with running tasks and with sample bills that change or split them. addTasks
 * creates two projects and returns their tasks in a fixed order; addChanges and addRedistributions
 * pick tasks from that list by position and hand their bills to addBills. The bills are built with
 * the same list functions that serve the routes, so samples and live answers have the same shape.
 * Redistributions need one more pass through follow, since their shares name a task that has no
 * stored id at first.
 */
import type { Fields, Row } from '../../area'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { estimatedAt, inHefei, taskOf } from '../projects/samples'
import { appliedFor, paymentsOf, person, plannedFor } from '../taskDistribution/plan'
import { follow, listsOf, receivablesOf, relinkShares, shareOf } from './lists'
import { distribution, redistribution, tasks } from './paths'

const planned =
  'standardHours outsourcingFee travelFee professionReviewFee otherCost templateId templateName isAddChildNode confirmIncomeMethod'

/** Two projects whose tasks are running, each with its plan. */
export function addTasks(samples: Samples) {
  const { db } = samples
  // The last task already in the table lends its team and leader, so there must be at least one
  // before this runs.
  const like = db.table(tasks).rows.at(-1)!
  const establishReason = '业主委托我司承担本项目的全部技术服务。'
  // Starts from an established project and clears the copied id, so the new row does not share it.
  // The fields in own are spread last and win over the common ones.
  const addProject = (finalNo: string, projectName: string, own: Fields) =>
    samples.add('erpOmcProject', {
      ...samples.establishedProject(),
      id: undefined,
      finalNo,
      projectName,
      ...inHefei(samples),
      establishReason,
      ...own,
    })
  const basin = addProject('XM20260091', '南淝河流域水环境综合整治', {
    ...estimatedAt(400_000),
    attachment: 'project/委托函.pdf',
  })
  const small = addProject('XM20260092', '蜀山区雨水口水质抽检', estimatedAt(5000))
  // The order is relied on: addChanges and addRedistributions take the first, second and fourth
  // entries as consulting, testing and design. The last number is taskProgress, and only the
  // design task is above 0, so it alone can count as under way.
  const all = [
    [basin, 1, 'B0101', '环境咨询/环境影响评价', 'total', '10000.00', 0],
    [basin, 2, 'B0301', '环境监测/现状监测', 'unit', '48000.00', 0],
    [basin, 3, 'B0302', '环境监测/验收监测', 'unit', '26000.00', 0],
    [basin, 4, 'B0202', '工程设计/初步设计', 'total', '120000.00', 10],
    [small, 1, 'B0301', '环境监测/现状监测', 'total', '5000.00', 0],
  ] as const
  return all.map(([project, place, categoryCode, categoryName, pricingMode, contractAmount, taskProgress]) => {
    // The rate is a percentage rounded to two decimals: 48000 of an estimated 400000 gives 1200
    // after scaling and rounding, then 12. The cut amount is 60 percent, so "120000.00" gives
    // "72000.00".
    const task = samples.add(tasks, {
      ...picked(like, 'productTeam teamLeader'),
      productCompanyId: db.record(like.productTeam)?.belongCompanyId,
      ...taskOf(project, place),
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
    // appliedFor and plannedFor read the task, so it is added first and completed afterwards.
    // Object.assign returns the same object, so callers get the completed task.
    return Object.assign(
      task,
      picked(appliedFor(task, db), 'taskType executeDepart minister projectLeading'),
      picked(plannedFor(task, db), planned),
    )
  })
}

/**
 * Asks for as many bill heads as there are bills and joins the two by position. The fields of the
 * bill come last, so they win over the number, the handler and the head.
 */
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

export function addChanges(samples: Samples, [consulting, testing, , design]: Row[]) {
  const { db } = samples
  const people = 'projectOfficer approvalEngineer approvalLevel complexity isOutReport expenseAccountingMethod'
  // The team of the task is kept as oldProductTeam, which the change bill compares with
  // productTeam to choose its nodes.
  const base = (task: Row) => ({ ...appliedFor(task, db), applyType: 2, oldProductTeam: task.productTeam })
  // Later spreads win, so lists from listsOf, with their steps reached and payments due, replace
  // lists of the same name from plannedFor.
  const changed = (task: Row) => ({
    ...base(task),
    ...picked(task, people),
    ...plannedFor(task, db),
    ...listsOf(task, db),
    instruction: '业主增加两处监测断面，调整成员分工。',
    taskFile: 'task/变更说明.pdf',
  })
  const productTeam = samples.of('erpOmcTeamManager', row => row.tdlx === '2' && row.id !== design.productTeam).id
  // productTeam is set after base, so oldProductTeam still names the former team. Such a bill
  // carries payments but no steps or members of its own.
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

export function addRedistributions(samples: Samples, [consulting, testing, , design]: Row[]) {
  const { db } = samples
  const team = samples.accountingTeam()
  function split(task: Row) {
    // Amounts are kept as text with two decimals, so they are turned into numbers for the sum and
    // back again.
    const part = (amount: string, share: number) => (Number(amount) * share).toFixed(2)
    // The new task takes a quarter: from "120000.00" it gets "30000.00", and the bill below keeps
    // "90000.00". Its id "new" is what the shares refer to until the row is stored.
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
        // A payment that is already due stays whole with the original task. The others are divided
        // in the same proportion as the contract: 20000 becomes "15000.00" and "5000.00".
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
  // The list with the single id "new" plays the part of the rows a client would send, so follow
  // can swap that id in the shares for the one of the first stored row.
  for (const { id } of addBills(samples, redistribution, 'RWZFP', bills))
    follow(redistribution, id, [{ id: 'new' }], 'redistributionDtList', relinkShares, db)
}
