/*
 * Makes a node page that shows the whole report audit as one form and opens the paths its caller
 * passes. The sections are built from the bill on render, while `showTaskNumber` runs as
 * preparation and fills in the task number later, without holding up the page. Project and task
 * come from the field lists shared in `auditFields.ts`.
 */
import { fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { nodeEdit, type Path } from '@/frames/form'
import { persons, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { chosenFields, headSection, taskFields } from './auditFields'
import { showTaskNumber } from './auditedTask'
import { REPORT_AUDIT_DETAIL, reportAudit, type ReportAudit } from './reportAudit'

/**
 * Each category stands before the coefficient that belongs to it. `takeKindOfTask` empties all six
 * for tasks that have no factors, and lowers the flag that shows them.
 */
function factorFields(bill: Shown<ReportAudit>) {
  const f = fields(bill)
  return [
    f.dict('industryCategory', '行业类别', 'industry_category'),
    f.shown('industryCoefficient', '行业系数'),
    f.dict('approvalLevel', '审批类别', 'approval_level'),
    f.shown('approvalCoefficient', '审批系数'),
    f.dict('complexity', '复杂程度', 'industry_coefficient'),
    f.shown('complexCoefficient', '复杂系数'),
  ]
}

/**
 * Apart from the shared task fields, the entries aren't marked readonly here: which of them can be
 * filled in is left to `editable`, so one layout serves several roles.
 */
function sections(bill: Shown<ReportAudit>) {
  const f = fields(bill)
  return [
    headSection(bill),
    section('项目信息', [
      ...chosenFields(bill),
      ...taskFields(bill),
      ...(is(bill.hideFlag, 1) ? factorFields(bill) : []),
      f.shown('projectResult', '项目成果'),
      f.shown('remark', '备注'),
      f.pick('engineerSecondReview', '工程师(二审)', persons),
      f.pick('engineerThirdReview', '工程师(三审)', persons),
      f.dict('reviewResult', '项目评审情况', 'review_result', { required: true }),
      f.money('secondReviewFee', '二审审核费', { required: true }),
      f.pick('specializedAuditors', '专审人员', persons),
      f.area('secondReviewProcess', '二审审核费计算过程', { required: true, maxlength: 1000 }),
      f.money('thirdReviewFee', '三审审核费'),
      f.area('thirdReviewProcess', '三审审核费计算过程', { maxlength: 1000 }),
      f.pick('feeTeamId', '费用所属团队', teams, { required: true, query: { tdlx: 3 } }),
    ]),
    section('附件', [f.files('file')]),
  ]
}

/** The node page of one role, for processes that keep reviewers and fees as single entries instead of rows. */
export const rolePage = (editable: Path<ReportAudit>[]) =>
  nodeEdit(reportAudit, { prepare: showTaskNumber, sections, editable, detail: REPORT_AUDIT_DETAIL })
