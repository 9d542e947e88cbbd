import { bare, refuse } from '../answers'
import { area, type Fields, type Node, type Row } from '../area'
import type { Db } from '../db'
import { informed } from '../nodes'
import type { Samples } from '../samples'
import { perform } from '../verbs'
import { categoryOf, namesAround } from './projects'

const distribution = '/api/erp/omc/task/erpOmcTaskDistribution'
const research = '/api/erp/omc/task/developmentDistribution'
const steps = `${distribution}Node`
const payments = `${distribution}PaymentNode`
const page = '/pages/synergy/ErpOmcTaskDistributionForm'

const coded = (key: string, name: string, role: string): Node => ({
  key,
  name,
  role,
  page: `${page}ProjectManBack?node=${key}`,
})

const byCodes = [
  coded('scfzr', '生产负责人', 'business'),
  coded('ssbmfzr', '实施部门负责人', 'head'),
  { ...coded('xmfzr', '项目负责人', 'distributionLeader'), late: true },
  { ...coded('xmzy', '项目专员', 'distributionOfficer'), late: true },
]

const byRolePages: Node[] = [
  { name: '生产负责人', role: 'business', page: `${page}ProductionManBack` },
  { name: '实施部门负责人', role: 'head', page: `${page}ImplementManBack` },
  { name: '项目专员', role: 'distributionOfficer', page: `${page}ProgramExecutiveBack` },
]

/** What a sample task without a contract is paid. One that is priced by unit has no such plan. */
export function paymentsOf(task?: Row): Fields[] {
  if (!task || task.pricingMode === 'unit') return []
  const plan = [
    ['预付款', 'settlement', 0.3, '合同签订后十五日内支付'],
    ['验收款', 'settlement', 0.7, '成果通过评审后支付'],
  ] as const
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
function agreedPayments(taskId: string, db: Db) {
  const links = db.table('erpOmcContractManagerPlanTaskFinal').rows.filter(link => link.taskId === taskId)
  return links.map(({ id, planId, paymentMoney }) => {
    const { kxmc, contractPaymentType, kxjdsm, je } = db.record(planId)!
    const amounts = { paymentMoney: Number(je), taskPaymentMoney: Number(paymentMoney) }
    return { id, nodeName: kxmc, contractPaymentType, nodeDesc: kxjdsm, ...amounts, shouldPayFlag: '0' }
  })
}

export const picked = (row: Fields, names: string) =>
  Object.fromEntries(names.split(' ').map(name => [name, row[name]]))

export const person = (db: Db, username: string) => db.record(username)!

/** A bill as its applicant leaves it. */
export function appliedFor(task: Row, db: Db) {
  const project = db.record(task.projectId)!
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
  const [template] = db
    .table('erpProgressTemplate')
    .find({ templateType: '1', confirmIncomeMethod: isByUnit ? '2' : '1' })
  const nodes = db.table('erpProgressTemplateDt').find({ mainId: template.id })
  const member = (username: string, contractRate: number, dayCost: number) => ({
    projectMember: person(db, username).empId,
    workStatus: 'inProgress',
    contractAmount: (task.contractAmount * contractRate) / 100,
    cutContractAmount: (task.cutContractAmount * contractRate) / 100,
    contractRate,
    dayCost,
    expectWorkTime: 40,
    projectPerformance: 500,
    laborCost: dayCost * 5 + 500,
  })
  return {
    distributionDtList: [member('linhao', 60, 820), member('zhoumin', 40, 560)],
    standardHours: 100,
    expectWorkTime: 80,
    totalProductPerformance: 1000,
    workCost: 7900,
    outsourcingFee: 0,
    travelFee: 1200,
    professionReviewFee: 3000,
    otherCost: 0,
    totalProjectBudget: 12100,
    templateId: template.id,
    ...picked(template, 'templateName isAddChildNode confirmIncomeMethod'),
    progressVoList: nodes.map(node => ({ ...node, templateNodeId: node.id })),
    progressNodeVoList: paymentsOf(task).map((row, at) => {
      const node = nodes.at(-at)!
      return { ...row, taskNodeId: node.id, taskProgress: node.nodeProgress }
    }),
  }
}

/** The task takes over who works on it, and for how much. Its members and steps stay with the bill. */
function startProducing(bill: Row, db: Db) {
  db.table('erpOmcProjectTask').edit(bill.taskId, {
    ...picked(bill, 'taskType executeDepart minister projectLeading projectOfficer approvalEngineer instruction'),
    ...picked(bill, 'approvalLevel approvalCoefficient industryCategory industryCoefficient'),
    ...picked(bill, 'complexity complexCoefficient isOutReport expenseAccountingMethod standardHours'),
    ...picked(bill, 'expectWorkTime workCost outsourcingFee travelFee professionReviewFee otherCost'),
    ...picked(bill, 'totalProjectBudget templateId templateName'),
    distributionType: 'producting',
    distributionId: bill.id,
  })
}

/** Members and steps of a task in production: its distribution's, or a sample's usual ones. */
export function planOf(
  task: Row,
  db: Db,
): Record<'distributionDtList' | 'progressVoList' | 'progressNodeVoList', Fields[]> {
  const bill = db.record(task.distributionId)
  const { distributionDtList, progressVoList, progressNodeVoList }: Fields = bill
    ? db.table(distribution).whole(bill)
    : plannedFor(task, db)
  return { distributionDtList, progressVoList, progressNodeVoList }
}

function addSamples(samples: Samples) {
  const { db } = samples
  const like = db.table('erpOmcProjectTask').rows.at(-1)!
  const project = samples.add('erpOmcProject', {
    ...db.record(like.projectId),
    id: undefined,
    finalNo: 'XM20260088',
    projectName: '巢湖流域入河排污口排查整治',
  })
  const [consulting, testing, design] = [
    ['B0101', '环境咨询/环境影响评价', 'total', '300.00'],
    ['B0301', '环境监测/现状监测', 'unit', '48000.00'],
    ['B0202', '工程设计/初步设计', 'total', '120000.00'],
  ].map(([categoryCode, categoryName, pricingMode, contractAmount], at) =>
    samples.add('erpOmcProjectTask', {
      ...like,
      id: undefined,
      billNo: `${project.finalNo}-${at + 1}`,
      projectId: project.id,
      projectName: project.projectName,
      categoryCode,
      categoryName,
      pricingMode,
      contractAmount,
      cutContractAmount: (Number(contractAmount) * 0.6).toFixed(2),
      taskProgress: 0,
      distributionType: 'waiting',
    }),
  )

  const officers = { projectOfficer: person(db, 'zhaolei').empId, approvalLevel: '2', complexity: '1.5' }
  const ofResearch = {
    projectCategory: 'development',
    developmentType: 'joint',
    supplierId: samples.of('erpPurchaseSupplier').id,
    categoryName: '数字信息/平台研发',
    prepareEstablishReason: '现有排口巡查依赖人工，拟研发图像识别工具。',
    prepareAttachment: 'project/预立项报告.pdf',
    establishChangeReason: '样机试验已通过，申请正式立项。',
    projectAttachment: 'project/立项报告.pdf',
    executeDepart: '',
  }
  const researcher = person(db, 'yaozhiheng')
  const researcherList = [
    { projectMember: researcher.empId, employeeNo: researcher.workNo, departId: researcher.deptId },
  ]
  const bills: [Row, Fields][] = [
    [design, { ...plannedFor(design, db), stage: undefined }],
    [consulting, { stage: 0 }],
    [consulting, { ...officers, stage: 2 }],
    [testing, { ...plannedFor(testing, db), isOutReport: '1', expenseAccountingMethod: '1', stage: 3 }],
    [design, { ...plannedFor(design, db), stage: 'done' }],
    [design, { ...plannedFor(design, db), stage: 'returned' }],
    [consulting, { ...plannedFor(consulting, db), taskType: '1', productBudgetFile: 'task/绩效表.xlsx', stage: 0 }],
    [design, { taskType: '2', isOutReport: '0', stage: 0 }],
    [design, { taskType: '4', stage: 0 }],
    [design, { ...ofResearch, stage: 0 }],
    [design, { ...ofResearch, developmentType: 'self', researcherList, stage: 1 }],
  ]
  for (const [at, { billNo, applicant, head }] of samples.bills(bills.length, 'RWFP').entries()) {
    const [task, own] = bills[at]
    samples.add(distribution, {
      ...picked(head, 'createTime createBy bpmBizTitle'),
      billNo,
      handlerId: applicant.empId,
      handlerDeptId: applicant.deptId,
      ...appliedFor(task, db),
      ...own,
    })
  }
}

export default area({
  tables: {
    [distribution]: {
      numeric: ['taskType', 'isOutReport', 'applyType'],
      title: 'billNo',
      number: 'RWFP',
      children: {
        distributionDtList: { table: `${distribution}Dt`, key: 'mainId', verbs: { list: 'list' } },
        researcherList: {
          table: '/api/erp/omc/task/erpRAndDOmcTaskDistributionDt',
          key: 'mainId',
          verbs: { list: 'list' },
        },
        progressVoList: { table: steps, key: 'mainId', title: 'nodeName' },
        progressNodeVoList: {
          table: payments,
          key: 'mainId',
          // A link follows its step from the template's id to the stored one.
          derive: ({ mainId, taskNodeId }, db) => ({
            taskNodeId:
              db.table(steps).rows.find(step => step.mainId === mainId && step.templateNodeId === taskNodeId)?.id ??
              taskNodeId,
          }),
        },
      },
      derive: (bill, db) => ({
        ...namesAround(bill, db),
        ...picked(
          categoryOf(bill.categoryCode) ?? { id: '' },
          'environmentalConsulting testingAndInspection enableApprovalLevel enableComplexity',
        ),
        // A change names project and task by their archive numbers.
        ...(String(bill.applyType) === '2' && {
          projectId_dictText: db.record(bill.projectId)?.finalNo,
          taskId_dictText: db.record(bill.taskId)?.billNo,
        }),
      }),
      bill: [
        {
          name: '任务委托',
          type: 'project',
          icon: 'task',
          flow: 'dev_erp_omc_task_distribution_001',
          form: '/pages/project/ErpOmcTaskDistributionForm',
          detail: page,
          nodes: bill => [...(String(bill.taskType) === '3' ? byCodes : byRolePages), informed],
          books: startProducing,
        },
        {
          name: '研发任务委托',
          type: 'project',
          flow: 'dev_erp_research_task_distribution_001',
          detail: '/pages/synergy/ErpResearchTaskDistributionList',
          fits: { projectCategory: 'development' },
          nodes: [
            {
              key: 'yfrw',
              name: '研发任务委托',
              role: 'distributionLeader',
              page: '/pages/synergy/ErpResearchTaskDistributionFormBack?node=yfrw',
            },
            { name: '总经理审批', role: 'generalManager' },
          ],
        },
      ],
    },
  },

  samples: addSamples,

  roles: {
    distributionLeader: (bill, _applicant, db) => [db.record(bill.projectLeading)?.username ?? 'linhao'],
    distributionOfficer: (bill, _applicant, db) => [db.record(bill.projectOfficer)?.username ?? 'zhaolei'],
  },

  coded: {
    projectSource: 'xmly_type',
    projectPricingMode: 'pricing_mode',
    developmentType: 'development_type',
    taskType: 'task_type',
    approvalLevel: 'approval_level',
    industryCategory: 'industry_category',
    complexity: 'industry_coefficient',
    expenseAccountingMethod: 'expense_accounting_method',
    confirmIncomeMethod: 'confirm_income_method',
    workStatus: 'work_status',
    contractPaymentType: 'contract_payment_type',
  },

  routes: {
    [`GET ${distribution}/queryTaskNodeListByMainId`]: ({ db, query }) => db.table(steps).find({ mainId: query.id }),
    [`GET ${distribution}/queryPaymentNodeListByMainId`]: ({ db, query }) => {
      const rows = db.table(payments).find({ mainId: query.id })
      return rows.length ? rows : refuse('未找到对应数据！')
    },
    [`GET ${distribution}/queryTaskPaymentList`]: ({ db, query }) => {
      const agreed = agreedPayments(query.taskId, db)
      return agreed.length ? agreed : paymentsOf(db.record(query.taskId))
    },
    [`PUT ${research}/edit`]: call =>
      perform('edit', {
        ...call,
        path: `${distribution}/edit`,
        body: { ...call.body, distributionDtList: undefined, researcherList: call.body.distributionDtList },
      }),
    'GET /api/erp/omc/project/erpOmcProjectTask/checkTaskEffective': ({ db, query }) =>
      db.record(query.id)?.distributionType === 'cancel' ? refuse('该任务已取消，无法委托！') : true,
    'GET /api/erp/omc/project/erpRAndDOmcProject/queryById': ({ db, query }) =>
      db.record(query.id) ?? refuse('未找到对应数据！'),
    'GET /api/erp/files/employee/erpEmployeeFile/getSysEmployeeInfo': ({ db, query }) =>
      bare(
        db
          .table('erpEmployeeFile')
          .some(query.empId)
          .map(({ id, workNo, departId }) => ({ userId: id, employeeNo: workNo, departId })),
      ),
  },
})
