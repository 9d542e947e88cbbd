/*
 * Holds the record of a report audit with the defaults of a new bill, and tells the bill frame how
 * such a bill is numbered, titled, sent and started in its process. Project, task and category
 * fill much of the record through `auditedTask.ts`; the applicant and the nodes enter the rest.
 * The node page extends the class and reuses the address and head given here.
 */
import { ownName } from '@/bills/shared/numberedTitle'
import { taskTypeOf } from '@/bills/shared/taskType'
import { projectNameOf } from '@/bills/shared/titleNames'
import { Bill, billKind, sharedNumber } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { chineseDate } from '@/utils/dates'
import { Reviewer } from './reviewer'
import { stages } from './stages'

/** The review of a task's final report. */
export class ReportAudit extends Bill {
  billNo = ''
  billType = 'create'
  handlerId = ''
  handlerDeptId = ''
  handlerDeptIdText = ''

  /**
   * From here to the address the entries follow the project; `operateTeamId` takes the project's
   * `teamName`.
   */
  projectId = ''
  projectName = ''
  finalNo = ''
  operateTeamId = ''
  signUnit = ''
  areaCode = ''
  projectAddress = ''

  taskId = ''
  /** Added by the node pages, to be shown. */
  taskNo?: string
  categoryCode = ''
  /** "环境咨询/环境影响评价" */
  categoryName = ''
  /** The task's type code; once submitted, the category's short name. */
  taskType: Code = ''
  projectLeading = ''
  productTeam = ''
  executeDepart = ''
  executeDepartText = ''
  industryCategory = ''
  industryCoefficient = ''
  approvalLevel = ''
  approvalCoefficient = ''
  complexity = ''
  complexCoefficient = ''
  /** "1" shows the six entries above. */
  hideFlag = '0'
  /**
   * Both come from the category: `consulting` 1 asks for a report type, and the level decides
   * which stages follow the first.
   */
  consulting: Code | null = ''
  reportApprovalLevel: Code | null = ''

  qualificationUnit = ''
  reportType = ''
  /** The report's full name. */
  projectResult = ''
  remark = ''
  file = ''
  reviewResult = ''
  feeTeamId = ''

  /**
   * Starts with one row, since the page shows the first reviewer's fields directly and has no
   * button to add one. The later stages start empty.
   */
  firstAuditEngineers: Reviewer[] = [new Reviewer(stages.first.userType)]
  secondAuditEngineers: Reviewer[] = []
  secondAuditChairmanEngineers: Reviewer[] = []
  secondAuditReviewEngineers: Reviewer[] = []
  thirdAuditEngineers: Reviewer[] = []
  specialistAuditPersonnel: Reviewer[] = []
  /**
   * One remark for each stage, and a result file where the stage gives an opinion. Another task
   * clears them; the node page sets missing remarks to ''.
   */
  oneResultFile?: string
  oneRemark?: string
  twoHostResultFile?: string
  twoHostRemark?: string
  twoJointReviewRemark?: string
  threeHostResultFile?: string
  threeRemark?: string
  specializedRemark?: string

  // Of the engineer's and the project's node page.
  engineerSecondReview = ''
  /**
   * Single entries that `rolePage` shows in place of the reviewer rows.
   */
  engineerThirdReview = ''
  specializedAuditors?: string
  secondReviewFee: string | number = ''
  secondReviewProcess = ''
  thirdReviewFee: string | number = ''
  thirdReviewProcess = ''

  // Of a bill that voids another.
  invalidationPurchaseBill?: string
  invalidRemark?: string
}

export const REPORT_AUDIT_DETAIL = '/pages/synergy/ErpReportAuditForm'

export const reportAudit = billKind({
  record: ReportAudit,
  url: '/api/erp/omc/reportaudit/erpReportAudit',
  head: { applicant: 'handlerId', department: 'handlerDeptId', departmentText: 'handlerDeptIdText' },
  number: sharedNumber('BGSHD', '05'),
  async title({ projectId, projectId_dictText, createTime, billNo }) {
    const own = `${ownName()}-${chineseDate(createTime ?? '')}-${billNo}`
    // Without a project name the title is the bill's own part alone, with no leading dash.
    return [await projectNameOf(projectId, projectId_dictText), own].filter(Boolean).join(' - ')
  },
  // On submit "环境咨询/排污许可" sends "排污许可" as the type, while a draft keeps a code such as 4. The
  // change is made on a copy, so the form still has the code.
  body: (bill, step) => (step === 'submit' ? { ...bill, taskType: taskTypeOf(bill.categoryName) } : bill),
  process: {
    flowCode: 'onl_erp_report_audit',
    formUrl: '/erp/omc/reportaudit/modules/ErpReportAuditForm',
    formUrlMobile: REPORT_AUDIT_DETAIL,
    beanName: 'ErpReportAuditFlow',
    startProcess: '/api/erpmng/act/process/activiti/startMutilProcessCanBack',
    isCheck: '1',
    isAfterStart: '1',
  },
})
