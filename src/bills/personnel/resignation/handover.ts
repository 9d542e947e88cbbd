/*
 * Describes what a leaver hands over: projects undertaken, projects led and posts held. Each kind
 * has a row type and a function that turns a row into labelled lines. `handoverRow` joins those
 * lines with the choice of a successor for the form, and `withSuccessor` adds the chosen one as a
 * last line for reading.
 */
import { fields } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { personsPopup } from '@/qx-components/pickers'
import type { Entries } from '@/qx-components/pickerEngine/definition'

/** Something that a colleague takes over from whoever leaves. */
export interface Handover {
  handoverPerson?: string | null
}
/**
 * Takes a row's columns by name alone; `Entries` brings the `_dictText` partners that the lines
 * below read.
 */
type HandoverOf<Name extends string> = Handover & Entries<Record<Name, string>>

export type ResignUndertakenProjectRow = HandoverOf<
  'finalNo' | 'projectName' | 'teamName' | 'signUnit' | 'ownerUnit' | 'undertaker'
>
export type ResignLedProjectRow = HandoverOf<
  'billNo' | 'projectName' | 'categoryName' | 'productTeam' | 'taskStatus' | 'projectLeading'
>
export type ResignHeldPostRow = HandoverOf<
  'postCode' | 'positionCategory' | 'positionLevelId' | 'departId' | 'teamId' | 'companyId' | 'employeeId'
>

/**
 * Team, units and undertaker are shown by their `_dictText`; the number and the project's name are
 * shown as they are.
 */
export const undertakenLines = (row: ResignUndertakenProjectRow): Line[] => [
  ['项目档案编号', row.finalNo],
  ['项目名称', row.projectName],
  ['经营团队', row.teamName_dictText],
  ['签订单位', row.signUnit_dictText],
  ['业主单位', row.ownerUnit_dictText],
  ['项目承接人', row.undertaker_dictText],
]

/**
 * `categoryName` and `taskStatus` are read directly, unlike the team and the leader, which go
 * through `_dictText`.
 */
export const ledLines = (row: ResignLedProjectRow): Line[] => [
  ['任务档案编号', row.billNo],
  ['项目名称', row.projectName],
  ['业务分类', row.categoryName],
  ['生产/研发团队', row.productTeam_dictText],
  ['任务状态', row.taskStatus],
  ['项目/研发负责人', row.projectLeading_dictText],
]

export const heldLines = (row: ResignHeldPostRow): Line[] => [
  ['岗位名称', row.postCode_dictText],
  ['岗位序列', row.positionCategory_dictText],
  ['职务级别', row.positionLevelId_dictText],
  ['岗位所属部门', row.departId_dictText],
  ['岗位所属团队', row.teamId_dictText],
  ['岗位所属公司', row.companyId_dictText],
  ['当前任职人员', row.employeeId_dictText],
]

/** On the form: the row's lines, and the choice of who takes over. */
export const handoverRow = <Row extends Handover>(name: string, lines: (row: Row) => Line[]): RowKind<Row> => ({
  name,
  lines,
  inPlace: true,
  // The only field of the row; typed as `Handover`, since it needs nothing else.
  fields: (row: Handover) => [fields(row).pick('handoverPerson', '交接人', personsPopup)],
  can: { remove: false },
})

/** Before the approvers. */
export const withSuccessor =
  <Row>(lines: (row: Row) => Line[]) =>
  (row: Row & Shown<Handover>): Line[] => [...lines(row), ['交接人', row.handoverPerson_dictText]]
