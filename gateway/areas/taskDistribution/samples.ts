/*
 * Fills the distribution table with sample bills at different stages and of different kinds. It
 * first adds one project with three tasks, then describes each bill as a pair of a task and the
 * fields that set it apart, and finally merges those over the applicant's data from appliedFor. An
 * existing project task serves as the pattern, so that table must have rows before this runs.
 */
import type { Fields, Row } from '../../area'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { estimatedAt, inHefei, taskOf } from '../projects/samples'
import { distribution } from './paths'
import { appliedFor, person, plannedFor } from './plan'

export function addSamples(samples: Samples) {
  const { db } = samples
  const like = db.table('erpOmcProjectTask').rows.at(-1)!
  // The clearing of `id` must come after the copied project, or the new row would carry the old
  // id. The area and address also come late, to win over the values spread before them.
  const project = samples.add('erpOmcProject', {
    ...db.record(like.projectId),
    ...inHefei(samples),
    ...estimatedAt(600_000),
    id: undefined,
    finalNo: 'XM20260088',
    projectName: '巢湖流域入河排污口排查整治',
    areaCode: '34,3401,340181',
    detailedAddress: '合肥市巢湖市',
  })
  // Rates are percentages of the project's 600000: 300000 / 6000 = 50, 48000 / 6000 = 8 and 120000
  // / 6000 = 20. The cut amount is 60 percent, so 180000.00 for the first.
  const [consulting, testing, design] = [
    ['B0101', '环境咨询/环境影响评价', 'total', '300000.00'],
    ['B0301', '环境监测/现状监测', 'unit', '48000.00'],
    ['B0202', '工程设计/初步设计', 'total', '120000.00'],
  ].map(([categoryCode, categoryName, pricingMode, contractAmount], at) =>
    samples.add('erpOmcProjectTask', {
      ...like,
      id: undefined,
      ...taskOf(project, at + 1),
      categoryCode,
      categoryName,
      pricingMode,
      contractAmount,
      contractRate: Number(contractAmount) / 6000,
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
  // Takes just the template and its progress nodes from the plan; budget, members and payments are
  // left out, and researchers stand in their own list.
  const researchPlan = {
    ...picked(plannedFor(design, db), 'templateId templateName isAddChildNode confirmIncomeMethod progressVoList'),
    executeDepart: researcher.deptId,
    researcherList,
  }
  // The stage is set here for each bill, since the loop below doesn't copy it from `head`.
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
    [design, { ...ofResearch, ...researchPlan, developmentType: 'self', stage: 1 }],
  ]
  for (const [at, { billNo, applicant, head }] of samples.bills(bills.length, 'RWFP').entries()) {
    const [task, own] = bills[at]
    // Later spreads win: `own` comes last so that it can replace the default `taskType` of '3' or
    // the department that appliedFor fills in.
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
