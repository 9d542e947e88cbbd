/*
 * Defines the bills that report on a running task, namely its stop, its settlement and its
 * progress, together with their samples and a few extra queries. The samples start from four
 * project tasks found by bill number; helpers copy project and task fields into each bill, and
 * addBills enters them under a number prefix. Settlements get a second pass afterwards, because
 * some of their fields repeat values that exist once the bill has been numbered. The routes at the
 * end read the same tables back, so they answer for samples and for newly entered bills alike.
 */
import { refuse } from '../answers'
import { area, type Fields, type Row } from '../area'
import type { Db } from '../db'
import { picked } from '../picked'
import type { Samples } from '../samples'
import taskChanges from './taskChanges'
import { addBills } from './taskChanges/samples'

// What the desktop reports of a running task: its stop, its settlement, its progress.

const stops = '/api/erp/omc/project/erpOmcProjectTaskStop'
const settlements = '/api/erp/omc/project/settlement'
const reports = '/api/erp/progress/erpProgressTaskNode'

/**
 * Turns `finalNo` with the prefix `project` into `projectFinalNo`. Project and task share field
 * names such as `pricingMode`, and the prefix keeps them apart within one bill.
 */
const prefixed = (prefix: string, row: Row, names: string) =>
  Object.fromEntries(names.split(' ').map(name => [prefix + name[0].toUpperCase() + name.slice(1), row[name]]))

/**
 * Copies the values into the bill, so the task must still refer to an existing project. The task's
 * `billNo` is renamed by hand to `taskFinalNo`, since prefixing would give `taskBillNo`.
 */
function stopOf(task: Row, db: Db): Fields {
  const project = db.record(task.projectId)!
  return {
    ...picked(project, 'projectName projectEstablishDate projectAddress projectSource'),
    ...prefixed('project', project, 'finalNo teamName undertaker signUnit year ownerUnit contacts contactTel areaCode'),
    ...prefixed('project', project, 'estimatedContractAmount estimatedContractcapitalChineseAmount'),
    ...prefixed('project', project, 'pricingMode businessPerformance attachment'),
    projectEstablishReason: '业主委托我司承担本项目的全部技术服务。',
    ...prefixed('task', task, 'categoryName pricingMode contractAmount cutContractAmount productTeam executeDepart'),
    ...prefixed('task', task, 'minister projectLeading approvalEngineer approvalLevel complexity'),
    ...prefixed('task', task, 'isOutReport expenseAccountingMethod'),
    taskFinalNo: task.billNo,
    stopDescribe: '业主调整建设方案，本任务不再实施。',
    stopAttachment: 'task/终止函.pdf',
  }
}

/**
 * Expects at least two tasks of one project: the project is read from the first, and the two fixed
 * rows below are matched to tasks by position. The total must equal their sum, 9600 + 3600 =
 * 13200, and each cut amount is 60 percent, as in 5760 of 9600.
 */
function settlementOf(tasks: Row[], db: Db): Fields {
  const project = db.record(tasks[0].projectId)!
  return {
    ...picked(project, 'projectName teamName year signUnit undertaker ownerUnit contacts contactTel ownerRole'),
    settlementMethodDescription: '每季度按实际完成的监测点位结算。',
    settlementPaymentType: 'settlement',
    totalSettlementAmount: 13200,
    settlementRate: '6',
    settlementDescription: '第三季度完成 11 个点位。',
    taskList: [
      { settlementAmount: 9600, cutAmount: 5760, taskCompleteAttachment: 'task/监测报告.pdf,task/采样现场.jpg' },
      { settlementAmount: 3600, cutAmount: 2160, taskCompleteAttachment: null },
    ].map((row, at) => ({
      ...picked(tasks[at], 'billNo categoryName productTeam projectLeading'),
      taskId: tasks[at].id,
      ...row,
    })),
  }
}

function addSamples(samples: Samples) {
  const { db } = samples
  // Takes the first match for each number from 1 to 4. The tasks have to be in the table by now,
  // because a missing one is undefined and fails as soon as its project is read.
  const [consulting, testing, settled, design] = [1, 2, 3, 4].map(
    place => db.table('erpOmcProjectTask').find({ billNo: `XM20260091-${place}` })[0],
  )

  const ratings = { taskApprovalCoefficient: 1.2, taskIndustryCategory: '2', taskIndustryCoefficient: 1.1 }
  // Overrides stand after stopOf so that they win, as with the by-unit pricing mode of the second
  // bill. Just the first carries the ratings.
  addBills(samples, stops, 'RWZZ', [
    { ...stopOf(consulting, db), ...ratings, taskComplexCoefficient: 1.5, taskType: '1', stage: 0 },
    { ...stopOf(testing, db), projectPricingMode: 'unit', taskType: '2', stage: 0 },
    { ...stopOf(design, db), taskType: '3', stage: 'done' },
  ])

  const contract = { htbh: 'HT20260091', htmc: '南淝河流域水质监测服务合同', fwqx: samples.date(-200) }
  const ordinary = {
    ...settlementOf([settled, design], db),
    ...contract,
    fwqxEnd: samples.date(165),
    settlementType: 'normal',
  }
  // A voiding has the same settlement data as an ordinary one but names the number it cancels and
  // leaves out the contract fields.
  const voiding = {
    settlementType: 'cancel',
    cancelSettlementNo: 'JS202609300002',
    cancelDescription: '点位数量填报有误。',
  }
  const added = addBills(samples, settlements, 'JS', [
    { ...ordinary, settlementAttachment: 'task/结算确认单.pdf', stage: 0 },
    { ...settlementOf([settled, design], db), ...voiding, cancelAttachment: 'task/作废说明.pdf', stage: 0 },
  ])
  // The settlement has its own names for number, applicant, department and time. They are copied
  // from the entered row because addBills is what supplies them; the title field `settlementNo` is
  // among them. The first ten characters of the creation time are its date.
  for (const row of added)
    Object.assign(row, {
      settlementNo: row.billNo,
      applyUser: row.handlerId,
      applyDept: row.handlerDeptId,
      applyTime: row.createTime,
      settlementTime: row.createTime.slice(0, 10),
    })

  // Completion dates follow the progress: 10 percent gives an offset of -80 and 45 percent one of
  // -45, so later nodes are finished later. `own` comes last and can blank the file fields.
  const report = (task: Row, nodeName: string, nodeProgress: number, own: Fields) => ({
    progressTaskId: task.id,
    nodeName,
    nodeProgress,
    completeTime: samples.date(nodeProgress - 90),
    completeDesc: `${nodeName}已完成。`,
    nodeFile: `task/${nodeName}记录.pdf`,
    fileName: `${nodeName}记录`,
    ...own,
  })
  // The second report has the category `development`, which is what the research variant of the
  // bill asks for in its `fits`. The blank file fields show a report without an attachment.
  addBills(samples, reports, 'JDTB', [
    report(design, '初稿编制', 45, { stage: 0 }),
    report(consulting, '资料收集', 10, { projectCategory: 'development', nodeFile: '', fileName: '', stage: 0 }),
    report(design, '现场踏勘', 20, { nodeFile: '', fileName: '', stage: 'done' }),
    report(design, '资料收集', 10, { stage: 'done' }),
  ])
}

/**
 * Sets what the bills of this area have in common. The caller passes just the last part of the
 * detail page's path.
 */
const bill = (name: string, flow: string, page: string) => ({
  name,
  type: 'project',
  flow,
  detail: `/pages/synergy/${page}`,
})

export default area({
  tables: {
    [stops]: {
      title: 'billNo',
      numeric: ['taskType'],
      coded: {
        projectYear: 'yjgsnd',
        taskPricingMode: 'pricing_mode',
        taskApprovalLevel: 'approval_level',
        taskIndustryCategory: 'industry_category',
        taskComplexity: 'industry_coefficient',
        taskIsOutReport: 'YES_OR_NO',
        taskExpenseAccountingMethod: 'expense_accounting_method',
      },
      bill: bill('任务终止', 'dev_erp_omc_project_task_stop_001', 'ErpOmcTaskStopForm'),
    },
    [settlements]: {
      title: 'settlementNo',
      coded: {
        ownerRole: 'owner_role',
        settlementPaymentType: 'contract_payment_type',
        settlementRate: 'contract_rate_type',
      },
      children: {
        taskList: { table: `${settlements}/task`, key: 'settlementId', verbs: { listBySettlementId: 'list' } },
      },
      bill: bill('结算申请', 'dev_erp_omc_project_settlement_001', 'ErpOmcTaskSettlementForm'),
    },
    [reports]: {
      title: 'nodeName',
      bill: [
        bill('任务进度填报', 'dev_erp_progress_task_node_001', 'erpProgressTaskNodeForm'),
        {
          ...bill('研发任务进度填报', 'dev_erp_progress_task_node_002', 'ErpProgressTaskNodeProcessForm'),
          fits: { projectCategory: 'development' },
        },
      ],
    },
  },

  buildsOn: [taskChanges],
  samples: addSamples,

  routes: {
    // Searches the child rows, where the task ids are, and answers with a bare boolean. One row
    // naming the task is enough, whichever settlement it belongs to.
    [`GET ${settlements}/final/existSettlementByTaskId`]: ({ db, query }) =>
      db.table(`${settlements}/task`).rows.some(row => row.taskId === query.taskId),
    // Gathers a report, its task and its project in one answer.
    [`GET ${reports}/getBpmInfoById`]: ({ db, query }) => {
      const nodeInfo = db.table(reports).get(query.id) ?? refuse('未找到对应数据！')
      const task = db.record(nodeInfo.progressTaskId)!
      // Without a category this is a falsy value, and spreading it adds nothing. With one, the
      // project in the answer is marked as self-developed while the stored project stays as it is.
      const research = nodeInfo.projectCategory && { developmentType: 'self' }
      return { nodeInfo, task, project: { ...db.record(task.projectId), ...research } }
    },
    [`GET ${reports}/queryHisTaskNodeInfo`]: ({ db, query }) =>
      db.table(reports).find({ progressTaskId: query.progressTaskId, id: `!${query.id}` }),
  },
})
