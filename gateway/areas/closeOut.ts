import { refuse } from '../answers'
import { area, type Node, type Row } from '../area'
import type { Db } from '../db'
import { head, informed } from '../nodes'
import { paged } from '../paging'
import { archives, audits, closes, extractions, omc } from './closeOut/paths'
import { addAudits, addOthers, addProject } from './closeOut/samples'

const auditPage = '/pages/synergy/ErpReportAuditForm'
const coded = (key: string, name: string, role: string): Node => ({
  key,
  name,
  role,
  late: true,
  page: `${auditPage}Back?node=${key}`,
})

function auditNodes({ reportApprovalLevel, engineerSecondReview }: Row): (Node | false)[] {
  if (engineerSecondReview)
    return [
      { key: 'engineer', name: '工程师核算审核费', role: 'secondReviewer', page: `${auditPage}EngineerBack` },
      { key: 'project', name: '项目负责人', role: 'reportLeader', page: `${auditPage}ProjectBack` },
      head,
    ]
  const level = Number(reportApprovalLevel) || 1
  const specialist = `${['two', 'three', 'zs'][level - 1]}xmzy`
  return [
    coded(`${specialist}one`, '项目专员安排审核人', 'reportSpecialist'),
    coded('ysgcs', '一审工程师', 'firstReviewer'),
    coded('twozcgcs', '二审工程师', 'secondReviewer'),
    level > 1 && coded('ssgcs', '三审工程师', 'thirdReviewer'),
    coded(`${specialist}two`, '项目专员核定审核费', 'reportSpecialist'),
    { key: 'task1743069459444', name: '项目负责人', role: 'reportLeader', page: `${auditPage}Back` },
    head,
    informed,
  ]
}

const reviewerLists = {
  firstAuditEngineers: 'First',
  secondAuditEngineers: 'Second',
  secondAuditChairmanEngineers: 'Chairman',
  secondAuditReviewEngineers: 'Joint',
  thirdAuditEngineers: 'Third',
  specialistAuditPersonnel: 'Specialist',
}

/** Whom the bill names in one of these lists; until it does, the usual reviewer. */
const reviewerIn = (lists: string[], usual: string) => (bill: Row, _applicant: Row, db: Db) => {
  const [named] = lists.flatMap(list => db.table(audits + list).find({ mainId: bill.id }))
  return [db.record(named?.empId)?.username ?? usual]
}

export default area({
  tables: {
    [audits]: {
      verbs: { list: 'page' },
      title: 'billNo',
      number: 'BGSHD',
      numeric: ['hideFlag'],
      coded: { reportType: 'report_audit_report_type', reviewResult: 'review_result' },
      children: Object.fromEntries(
        Object.entries(reviewerLists).map(([list, name]) => [
          list,
          { table: `${audits}${name}`, key: 'mainId', within: 'list' },
        ]),
      ),
      bill: {
        name: '报告审核',
        type: 'project',
        icon: 'report',
        flow: 'onl_erp_report_audit',
        form: '/pages/project/ErpReportAuditForm',
        detail: auditPage,
        nodes: auditNodes,
      },
    },
    [closes]: {
      title: 'closePdtBillNo',
      number: 'FBSC',
      bill: {
        name: '封闭生产申请',
        type: 'project',
        icon: 'archive',
        flow: 'onl_erp_production_close',
        form: '/pages/project/ErpProductionCloseForm',
        detail: '/pages/synergy/ErpProductionCloseForm',
        nodes: [head, { name: '经营管理审批', role: 'business' }, informed],
      },
    },
    [extractions]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'JXTQ',
      children: {
        erpAchievementsExtractionDts: {
          table: `${extractions}Dt`,
          key: 'mainId',
          verbs: { list: 'page' },
          coded: { feeYear: 'tdnd_type', difficultyLevel: 'industry_coefficient' },
        },
      },
      bill: {
        name: '绩效提取单',
        type: 'project',
        icon: 'report',
        flow: 'onl_erp_achievements_extraction',
        form: '/pages/project/ErpAchievementsExtractionForm',
        detail: '/pages/synergy/ErpAchievementsExtractionForm',
        nodes: [head, { name: '经营管理审批', role: 'business', page: '/pages/synergy/erpOmcProjectListDetail' }],
      },
    },
    [archives]: {
      verbs: { getBillNo: 'number' },
      title: 'billNo',
      number: 'XMCD',
      // Here it names a task, not a kind of work.
      coded: { businessName: '' },
      children: {
        details: {
          table: `${archives}Info`,
          key: 'mainId',
          verbs: { list: 'page', allListNoPage: 'list' },
          numeric: ['isElectronicVersion'],
        },
      },
      bill: {
        name: '项目存档申请',
        type: 'project',
        icon: 'archive',
        flow: 'onl_erp_project_archive',
        form: '/pages/project/erpProjectArchiveForm',
        detail: '/pages/synergy/erpProjectArchiveForm',
        nodes: [
          { name: '档案管理员', role: 'administration', page: '/pages/synergy/erpProjectArchiveFormBack' },
          head,
          informed,
        ],
        books: (bill, db) => db.table('erpOmcProjectTask').edit(bill.businessName, { isInFile: '1' }),
      },
    },
  },

  samples(samples) {
    const { project, tasks } = addProject(samples)
    addAudits(samples, project, tasks)
    addOthers(samples, project, tasks)
  },

  roles: {
    reportSpecialist: () => ['gaowei'],
    firstReviewer: reviewerIn(['First'], 'linhao'),
    secondReviewer: reviewerIn(['Second', 'Chairman'], 'dengyuxin'),
    thirdReviewer: reviewerIn(['Third'], 'tanguoqiang'),
    reportLeader: (bill, _applicant, db) => [db.record(bill.projectLeading)?.username ?? 'linhao'],
  },

  routes: {
    [`GET ${omc}/project/erpOmcProjectTask/checkTaskChangeById`]: ({ db, query }) =>
      db.record(query.id)?.hasChangeUnderWay ? refuse('该任务正在变更中，无法发起报告审核！') : true,
    'GET /api/erp/progress/erpProgressPayment/list': ({ db, query }) => {
      const contractTotalMoney = Number(db.record(query.projectId)?.estimatedContractAmount)
      const payment = { contractTotalMoney, realCollectionPaymentMoney: contractTotalMoney / 2 }
      return paged(contractTotalMoney ? [payment] : [], query)
    },
    'GET /api/erp/progress/erpProgressTask/list': ({ db, query }) => {
      const taskProgress = db.record(query.projectTaskId)?.taskProgress
      return paged(taskProgress ? [{ taskProgress }] : [], query)
    },
  },
})
