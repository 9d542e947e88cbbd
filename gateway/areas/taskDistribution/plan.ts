/*
 * Builds the payments, the application fields and the production plan of a task from database
 * rows. A bill is made in two layers: appliedFor copies what project and task already say, then
 * plannedFor adds members, budget, progress nodes and the payments it gets from paymentsOf. planOf
 * serves tasks already in production and prefers the stored distribution, with plannedFor as its
 * fallback. Storing the results is left to the caller.
 */
import type { Fields, Row } from '../../area'
import type { Db } from '../../db'
import { picked } from '../../picked'
import { distribution } from './paths'

/** What a sample task without a contract is paid. One that is priced by unit has no such plan. */
export function paymentsOf(task?: Row): Fields[] {
  if (!task || task.pricingMode === 'unit') return []
  const plan = [
    ['预付款', 'settlement', 0.3, '合同签订后十五日内支付'],
    ['验收款', 'settlement', 0.7, '成果通过评审后支付'],
  ] as const
  // Amounts are rounded to cents: a task of 300000.00 gets 90000 and 210000. The position is
  // appended to the task id, so both rows have distinct ids that stay the same on a repeated call.
  return plan.map(([nodeName, contractPaymentType, share, nodeDesc], at) => ({
    id: `${task.id}${at}`,
    nodeName,
    contractPaymentType,
    nodeDesc,
    paymentMoney: Math.round(task.contractAmount * share * 100) / 100,
    taskPaymentMoney: Math.round(task.contractAmount * share * 100) / 100,
    shouldPayFlag: '0',
  }))
}

/** A task's shares in the payments of its archived contracts. */
export function agreedPayments(taskId: string, db: Db) {
  const links = db.table('erpOmcContractManagerPlanTaskFinal').rows.filter(link => link.taskId === taskId)
  // The link row holds this task's part and the plan row the whole payment, so `paymentMoney` is
  // taken from `je` and `taskPaymentMoney` from the link. A link whose plan is gone would throw at
  // the destructuring.
  return links.map(({ id, planId, paymentMoney }) => {
    const { kxmc, contractPaymentType, kxjdsm, je } = db.record(planId)!
    const amounts = { paymentMoney: Number(je), taskPaymentMoney: Number(paymentMoney) }
    return { id, nodeName: kxmc, contractPaymentType, nodeDesc: kxjdsm, ...amounts, shouldPayFlag: '0' }
  })
}

/**
 * Looks up by username where other calls pass an id; an unknown name shows up as an error once a
 * field is read.
 */
export const person = (db: Db, username: string) => db.record(username)!

/** A bill as its applicant leaves it. */
export function appliedFor(task: Row, db: Db) {
  const project = db.record(task.projectId)!
  // The project's pricing mode is renamed because the task's own `pricingMode` takes the plain
  // name, and the two can differ.
  return {
    applyType: 1,
    taskType: '3',
    ...picked(
      project,
      'projectName teamName businessCompanyId undertaker projectEstablishDate signUnit year ownerUnit',
    ),
    ...picked(project, 'contacts contactTel areaCode projectAddress projectSource estimatedContractAmount'),
    ...picked(project, 'estimatedContractcapitalChineseAmount'),
    projectPricingMode: project.pricingMode,
    establishReason: '业主委托我司承担本项目的全部技术服务。',
    attachment: 'project/委托函.pdf',
    ...picked(task, 'projectId categoryName categoryCode contractRate pricingMode contractAmount cutContractAmount'),
    ...picked(task, 'productTeam'),
    taskId: task.id,
    executeDepart: person(db, 'chenjianguo').deptId,
    minister: person(db, 'chenjianguo').empId,
    projectLeading: person(db, 'linhao').empId,
    instruction: '',
  }
}

/** What the project leader adds. */
export function plannedFor(task: Row, db: Db) {
  const isByUnit = task.pricingMode === 'unit'
  // By-unit tasks use the template with income method 2, others method 1. One must exist, since
  // `template.id` is read unchecked.
  const [template] = db
    .table('erpProgressTemplate')
    .find({ templateType: '1', confirmIncomeMethod: isByUnit ? '2' : '1' })
  const nodes = db.table('erpProgressTemplateDt').find({ mainId: template.id })
  // What each member works: a week, and less on a small task, whose budget stays below its amount.
  const days = Math.min(5, Math.ceil(task.contractAmount / 5000))
  // `contractRate` is a percentage of the task: 60 of 300000 gives 180000. Days are per member, so
  // five days at a day cost of 820 come to a labor cost of 4600.
  const member = (username: string, contractRate: number, dayCost: number) => ({
    projectMember: person(db, username).empId,
    workStatus: 'inProgress',
    contractAmount: (task.contractAmount * contractRate) / 100,
    cutContractAmount: (task.cutContractAmount * contractRate) / 100,
    contractRate,
    dayCost,
    expectWorkTime: 8 * days,
    projectPerformance: 100 * days,
    laborCost: (dayCost + 100) * days,
  })
  // The totals are written out per day and must follow the members above: 920 + 660 = 1580 for
  // work, and with travel 240 and reviews 600 the budget is 2420.
  return {
    distributionDtList: [member('linhao', 60, 820), member('zhoumin', 40, 560)],
    standardHours: 20 * days,
    expectWorkTime: 16 * days,
    totalProductPerformance: 200 * days,
    workCost: 1580 * days,
    outsourcingFee: 0,
    travelFee: 240 * days,
    professionReviewFee: 600 * days,
    otherCost: 0,
    totalProjectBudget: 2420 * days,
    templateId: template.id,
    ...picked(template, 'templateName isAddChildNode confirmIncomeMethod'),
    progressVoList: nodes.map(node => ({ ...node, templateNodeId: node.id })),
    progressNodeVoList: paymentsOf(task).map((row, at) => {
      // `at(-0)` is the first node and `at(-1)` the last, so the advance hangs on the start of the
      // work and the acceptance payment on its end.
      const node = nodes.at(-at)!
      return { ...row, taskNodeId: node.id, taskProgress: node.nodeProgress }
    }),
  }
}

/** Members and steps of a task in production: its distribution's, or a sample's usual ones. */
export function planOf(
  task: Row,
  db: Db,
): Record<'distributionDtList' | 'progressVoList' | 'progressNodeVoList', Fields[]> {
  // The stored bill is read with `whole` because the lists live with it as children, while a
  // sample task without a distribution has its plan computed anew.
  const bill = db.record(task.distributionId)
  const { distributionDtList, progressVoList, progressNodeVoList }: Fields = bill
    ? db.table(distribution).whole(bill)
    : plannedFor(task, db)
  return { distributionDtList, progressVoList, progressNodeVoList }
}
