/*
 * Builds the field lists that a page of the report audit sets into its sections. Each function
 * binds `fields` to the bill it is given and returns the entries in display order, so it keeps no
 * state and can be called again on every render.
 */
import { taskTypeOf } from '@/bills/shared/taskType'
import { fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { companies, persons, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { ReportAudit } from './reportAudit'

/**
 * Spread into the department's options as well, because that field also names the entry that holds
 * its text.
 */
const readonly = { readonly: true }

export const headSection = (bill: object) =>
  section('基础信息', [head(bill, { order: ['number', 'time', 'applicant', 'department'] })])

/** Project and task where they can't be chosen any more. */
export function chosenFields(bill: Shown<ReportAudit>) {
  const f = fields(bill)
  return [f.shown('projectId', '项目名称'), f.shown('finalNo', '项目编号'), f.shown('taskNo', '关联任务')]
}

/** What project and task have brought, around the one company that the applicant names. */
export function taskFields(bill: Shown<ReportAudit>) {
  const f = fields(bill)
  return [
    f.shown('categoryName', '业务名称'),
    f.pick('projectLeading', '项目负责人', persons, readonly),
    f.pick('productTeam', '生产团队', teams, readonly),
    f.department('executeDepart', '实施部门', { ...readonly, text: 'executeDepartText' }),
    f.pick('qualificationUnit', '资质单位', companies, { required: true }),
    f.pick('signUnit', '签订单位', companies, readonly),
    f.region('areaCode', '项目所在地址', readonly),
    f.shown('projectAddress', '项目详细地址'),
  ]
}

/** Without `asksName` the report's name has its star alone. */
export function reportFields(bill: Shown<ReportAudit>, asksName?: string) {
  // For a bill whose `consulting` isn't 1 the list holds `false` instead of the report type, so
  // whoever takes it must skip such entries. `takeCategory` empties `reportType` in that case, and
  // no hidden value stays behind.
  const f = fields(bill)
  return [
    f.computed('任务类型', taskTypeOf(bill.categoryName)),
    is(bill.consulting, 1) && f.dict('reportType', '报告类型', 'report_audit_report_type', { required: true }),
    f.area('projectResult', '任务最终成果报告名称(全称)', {
      required: asksName,
      starred: true,
      maxlength: 1000,
      placeholder: '请输入任务最终成果报告名称(全称)',
    }),
    f.area('remark', '备注', { maxlength: 200 }),
  ]
}
