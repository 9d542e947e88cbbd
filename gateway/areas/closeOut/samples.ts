/*
 * Builds a linked set of sample data: one project, five tasks under it, and bills in several
 * stages that refer to both. addProject has to run first, since the other two functions take the
 * project and tasks it returns and read the ids of those new rows. Tasks are used by position:
 * addAudits unpacks the first three as third, second and first, and addOthers cycles through the
 * same three. Rows are written through samples.add, while people and teams are looked up in the
 * shared db.
 */
import type { Fields, Row } from '../../area'
import type { Db } from '../../db'
import { picked } from '../../picked'
import type { Samples } from '../../samples'
import { categoryOf } from '../projects/categories'
import { archives, audits, closes, extractions } from './paths'

/**
 * The username must belong to an existing record; an unknown one throws here instead of leaving an
 * empty empId in a sample.
 */
const empIdOf = (db: Db, username: string) => db.record(username)!.empId

/** A project that is coming to its end: a task of each review level, and one that is being changed. */
export function addProject(samples: Samples) {
  const { db } = samples
  // The first existing task is the template for all five tasks, and its project for the new
  // project, so fields not set below come from there.
  const like = db.table('erpOmcProjectTask').rows[0]
  // The copied id is blanked so that the new row does not take over its template's; the project.id
  // read further down is the new row's own.
  const project = samples.add('erpOmcProject', {
    ...db.record(like.projectId),
    id: undefined,
    finalNo: 'XM20250116',
    projectName: '肥东循环经济园环境综合整治',
    areaCode: '34,3401,340122',
    detailedAddress: '合肥市肥东县',
  })
  // Spread into the first two tasks only. The other three keep whatever factors the template task
  // has.
  const factors = {
    industryCategory: '2',
    industryCoefficient: 1.1,
    approvalLevel: '2',
    approvalCoefficient: 1.2,
    complexity: '1.5',
    complexCoefficient: 1.5,
  }
  // Keep the order, as tasks are later picked by position. Each entry is spread last and so
  // overrides the template. The first one gets the number XM20250116-1 and the description
  // 环境影响评价报告编制, built from the part of categoryName after the slash.
  const tasks = [
    { categoryCode: 'B0101', categoryName: '环境咨询/环境影响评价', taskType: '1', ...factors },
    { categoryCode: 'B0202', categoryName: '工程设计/初步设计', taskType: 4, ...factors },
    { categoryCode: 'B0302', categoryName: '环境监测/验收监测', taskType: 2 },
    { categoryCode: 'B0102', categoryName: '环境咨询/排污许可', taskType: '1' },
    { categoryCode: 'B0301', categoryName: '环境监测/现状监测', taskType: 2, hasChangeUnderWay: true },
  ].map((own, at) =>
    samples.add('erpOmcProjectTask', {
      ...like,
      id: undefined,
      billNo: `${project.finalNo}-${at + 1}`,
      taskNo: `${project.finalNo}-${at + 1}`,
      projectId: project.id,
      projectName: project.projectName,
      taskDescription: `${own.categoryName.split('/')[1]}报告编制`,
      contractAmount: samples.money(30_000, 200_000),
      projectLeading: empIdOf(db, 'linhao'),
      taskProgress: 100,
      distributionType: 'producting',
      ...own,
    }),
  )
  return { project, tasks }
}

/**
 * The parameter order mirrors the task list: B0101 arrives as third, B0202 as second and B0302 as
 * first. Reordering the tasks would give these bills the reviewers of another level.
 */
export function addAudits(samples: Samples, project: Row, [third, second, first]: Row[]) {
  const { db } = samples
  // Returns a list of one, so that several results can be spread together, as for the two joint
  // reviewers. A fee of 1200 gives an actual fee of 960 and a signature fee of 100; the default 0
  // gives 0 for both, because 0 && 100 is 0.
  const reviewer = (username: string, userType: string, expectedAuditFee = 0) => [
    {
      empId: empIdOf(db, username),
      empNo: db.record(username)!.workNo,
      deptId: db.record(username)!.deptId,
      teamId: samples.of('erpOmcTeamManager', team => team.tdlx === '1').id,
      expectedAuditFee,
      deductionRatio: '0.8',
      actualAuditFee: expectedAuditFee * 0.8,
      signatureFee: expectedAuditFee && 100,
      userType,
    },
  ]
  // Shared by the bills at stages 3 and 6. What is spread or written after it wins, which is how
  // the stage 3 bill blanks threeHostResultFile again.
  const reviewed = {
    firstAuditEngineers: reviewer('linhao', 'one_engineer', 1200),
    secondAuditReviewEngineers: [
      ...reviewer('yaozhiheng', 'two_joint_review', 400),
      ...reviewer('fanxiaodong', 'two_joint_review', 400),
    ],
    thirdAuditEngineers: reviewer('tanguoqiang', 'three_engineer', 600),
    oneResultFile: 'report/一审意见.pdf',
    oneRemark: '大气预测参数需复核。',
    twoHostResultFile: 'report/二审意见.pdf',
    threeHostResultFile: 'report/三审意见.pdf',
  }
  const presided = {
    ...reviewed,
    secondAuditChairmanEngineers: reviewer('dengyuxin', 'two_host', 800),
    specialistAuditPersonnel: reviewer('gaowei', 'specialized_auditors', 300),
  }
  const secondNamed = { secondAuditEngineers: reviewer('dengyuxin', 'two_engineer', 800) }
  const decided = { reviewResult: '2', feeTeamId: samples.accountingTeam().id }
  // Each pair is a task and the fields that set its bill apart. These fields are spread last onto
  // the audit, so the first bill carries the task's raw taskType where the others have the short
  // category name.
  const bills: [Row, Fields][] = [
    [third, { stage: undefined, taskType: third.taskType }],
    [third, { stage: 0 }],
    [first, { stage: 0 }],
    [second, { ...reviewed, ...secondNamed, threeHostResultFile: '', stage: 3 }],
    [third, { ...presided, ...decided, stage: 6 }],
    [third, { engineerSecondReview: empIdOf(db, 'dengyuxin'), engineerThirdReview: empIdOf(db, 'gaowei'), stage: 0 }],
    [first, { stage: 'returned' }],
    [first, { ...secondNamed, ...decided, stage: 'done' }],
  ]
  // The length of the list sets how many bills are asked for, so that bills[at] finds a pair for
  // each of them.
  for (const [at, { billNo, applicant, head }] of samples.bills(bills.length, 'BGSHD').entries()) {
    const [task, own] = bills[at]
    // Each task's category code must be known to categoryOf, or this destructuring throws.
    const { consulting, reportApprovalLevel } = categoryOf(task.categoryCode)!
    const shortName = task.categoryName.split('/')[1]
    // Of head, only the creation fields and the title are used, and the applicant becomes the
    // handler. reportType is '1' only where consulting is '1', and hideFlag is '1' only where the
    // task has a complexity.
    samples.add(audits, {
      createTime: head.createTime,
      createBy: head.createBy,
      bpmBizTitle: `${project.projectName} - ${head.bpmBizTitle}`,
      billNo,
      billType: 'create',
      handlerId: applicant.empId,
      handlerDeptId: applicant.deptId,
      ...picked(project, 'projectName finalNo signUnit areaCode projectAddress'),
      ...picked(task, 'projectId categoryCode categoryName projectLeading productTeam executeDepart'),
      ...picked(task, 'industryCategory industryCoefficient approvalLevel approvalCoefficient'),
      ...picked(task, 'complexity complexCoefficient'),
      operateTeamId: project.teamName,
      taskId: task.id,
      taskType: shortName,
      hideFlag: task.complexity ? '1' : '0',
      consulting,
      reportApprovalLevel,
      qualificationUnit: project.signUnit,
      reportType: consulting === '1' ? '1' : '',
      projectResult: `${project.projectName}${shortName}报告`,
      remark: '',
      file: 'report/送审稿.pdf',
      firstAuditEngineers: reviewer('linhao', 'one_engineer'),
      ...own,
    })
  }
}

export function addOthers(samples: Samples, project: Row, tasks: Row[]) {
  const { db } = samples
  const stages = [undefined, 0, 'returned', 1, 'done']
  // Gives five bills, for tasks 0, 1, 2, 0 and 1. The stage comes after the fields of head and so
  // replaces any stage among them. Only the bills at stage 1 and 'done' are past the first node;
  // the returned one, at index 2, is not.
  const billsOf = (prefix: string) =>
    samples.bills(stages.length, prefix).map(({ billNo, head: { proposerDeptText, ...head } }, at) => ({
      task: tasks[at % 3],
      isPastFirstNode: at > 2,
      common: { ...head, billNo, proposerDeptIdText: proposerDeptText, stage: stages[at] },
    }))
  const ofProject = { projectId: project.id, projectName: project.projectName, projectNo: project.finalNo }

  // The fields picked from the task come after common, so billNo ends up as the task's number and
  // the bill's own number is kept in closePdtBillNo. closeUserNames holds employee ids joined by
  // commas, not names.
  for (const { task, common } of billsOf('FBSC'))
    samples.add(closes, {
      ...common,
      ...ofProject,
      ...picked(task, 'billNo executeDepart productTeam projectLeading categoryCode categoryName'),
      closePdtBillNo: common.billNo,
      proposerTime: common.createTime,
      teamName: project.teamName,
      projectTaskId: task.id,
      closeStartDate: samples.ahead(common, 3),
      closeEndDate: samples.ahead(common, 9),
      closeUserNames: ['zhoumin', 'linhao'].map(username => empIdOf(db, username)).join(','),
      closeApplyReason: '业主要求月底前报批，需集中编制。',
      expectResult: '完成报告送审稿。',
      remark: '',
      attachmentFile: '',
    })

  // businessName holds the task's id, and taskNo its billNo. The category, team and secrecy fields
  // exist only on bills past the first node; for the rest, spreading false adds nothing.
  for (const { task, common, isPastFirstNode } of billsOf('XMCD'))
    samples.add(archives, {
      ...common,
      ...ofProject,
      ...picked(project, 'signUnit undertaker projectAddress'),
      ...picked(task, 'industryCategory approvalLevel'),
      managementTeam: project.teamName,
      area: project.areaCode,
      businessName: task.id,
      taskNo: task.billNo,
      implementationDepartment: task.executeDepart,
      productionTeam: task.productTeam,
      projectLeader: task.projectLeading,
      approvalAuthority: '合肥市生态环境局',
      investmentAmount: 36_000_000,
      scale: '日处理污水2万吨',
      approvalDocumentNo: '环建审〔2026〕41号',
      approvalDate: samples.date(-150),
      attachments: 'archive/批复文件.pdf',
      details: [
        { archiveName: '报批稿', paperVersionQuantity: 3, isElectronicVersion: '1', remark: '含附图' },
        { archiveName: '专家评审意见', paperVersionQuantity: 1, isElectronicVersion: '0', remark: '' },
      ],
      ...(isPastFirstNode && {
        archiveMajorCategory: 'A04A03',
        archiveMinorCategory: 'A04A03A01',
        archiveBelongingTeam: task.productTeam,
        secrecyLevel: '2',
      }),
    })

  // The two detail rows add up to reimbursementAmount: 4800 + 2500.5 = 7300.5. They belong to
  // tasks[0] and tasks[1] in each of the bills. The project's teamName is a record id, which is
  // why the fee year can be read through db.record.
  for (const { common } of billsOf('JXTQ'))
    samples.add(extractions, {
      ...common,
      productTeam: project.mainProductionTeam,
      reimbursementAmount: 7300.5,
      attachments: '',
      erpAchievementsExtractionDts: [4800, 2500.5].map((achievementsMoney, at) => ({
        projectId: project.id,
        ...picked(project, 'year signUnit'),
        taskId: tasks[at].id,
        feeTeamId: project.teamName,
        feeYear: db.record(project.teamName)!.tdnd,
        contractAmount: project.estimatedContractAmount,
        taskContractAmount: tasks[at].contractAmount,
        realCollectionPaymentMoney: project.estimatedContractAmount * 0.5,
        approvalLevel: tasks[at].approvalLevel,
        difficultyLevel: tasks[at].complexity,
        progressName: '100',
        reportAchievements: 6000,
        achievementsMoney,
      })),
    })
}
