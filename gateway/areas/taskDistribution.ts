/*
 * Defines the bill that hands a project task to those who will carry it out, in an ordinary and a
 * research form, both kept in one table. Members, researchers, steps and payments are child rows
 * tied to the bill by mainId, and derive adds names and links to what is stored. The nodes depend
 * on the task type, and two roles are found through the employees named on the bill. When an
 * ordinary bill is booked, startProducing copies the agreed figures to the task.
 */
import { bare, refuse } from '../answers'
import { area, type Node, type Row } from '../area'
import type { Db } from '../db'
import { informed } from '../nodes'
import { picked } from '../picked'
import { perform } from '../verbs'
import { namesAround } from './projects'
import { categoryOf } from './projects/categories'
import { distribution, payments, research, steps } from './taskDistribution/paths'
import { agreedPayments, paymentsOf } from './taskDistribution/plan'
import { addSamples } from './taskDistribution/samples'

/**
 * Serves as the detail page and as the stem of the node pages, whose names are added to it
 * directly.
 */
const page = '/pages/synergy/ErpOmcTaskDistributionForm'

const coded = (key: string, name: string, role: string): Node => ({
  key,
  name,
  role,
  page: `${page}ProjectManBack?node=${key}`,
})

/**
 * These nodes share one page and are told apart by the key in its address, unlike byRolePages,
 * where each node has its own page and needs no key.
 */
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

/** The task takes over who works on it, and for how much. Its members and steps stay with the bill. */
function startProducing(bill: Row, db: Db) {
  // The picks name no field twice, so their order does not matter. distributionId ties the task to
  // the bill its figures came from.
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

/**
 * A payment looks for its step only among rows with the same mainId, since bills made from one
 * template share its node ids. Without a match it keeps the id it has, so a link that already
 * points to a stored step is left alone.
 */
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
      // An unknown category falls back to an object without the wanted flags, so picked still has
      // something to read. The names for a change come last and replace those from namesAround;
      // applyType is turned into text so that 2 and "2" both count.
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
          // Task type 3 takes the four coded nodes, and other types the three with pages of their
          // own. The type is compared as text because it may be a number.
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
    // The bill holds an employee id, while a role needs usernames, hence the lookup. If it finds
    // no username, a fixed account is used, so the node has somebody to handle it.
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
    // Unlike the steps above, where no rows means an empty list, a bill without payments is
    // refused.
    [`GET ${distribution}/queryPaymentNodeListByMainId`]: ({ db, query }) => {
      const rows = db.table(payments).find({ mainId: query.id })
      return rows.length ? rows : refuse('未找到对应数据！')
    },
    [`GET ${distribution}/queryTaskPaymentList`]: ({ db, query }) => {
      // Payments already agreed for the task go first; the plan worked out from the task itself is
      // used only when there are none.
      const agreed = agreedPayments(query.taskId, db)
      return agreed.length ? agreed : paymentsOf(db.record(query.taskId))
    },
    // Research bills live in the distribution table, so the edit is sent on under that path. Their
    // form sends people as distributionDtList, which is moved to researcherList and cleared, so
    // that they are saved as researchers and not as ordinary members.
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
