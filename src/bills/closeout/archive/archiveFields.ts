/*
 * Builds the form sections and the document rows of an archive bill. The project and task fields
 * are readonly because their values come with the picked project and task, through the maps in
 * `archivedTask`; the approval fields are left to the user. `archiveLines` gives the labelled
 * lines of a document, and `archiveRow` adds the editor with its required entries.
 */
import { fields, section } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { head, type RowKind } from '@/frames/form'
import { companiesPopup, persons, personsPopup, teams } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { ArchiveLine, type ProjectArchive } from './projectArchive'

const readonly = { readonly: true }

/**
 * Takes a plain object and not a `ProjectArchive`, so the section isn't tied to one type of bill.
 */
export const headSection = (bill: object) =>
  section('基本信息', [
    head(bill, {
      department: '申请人部门',
      messages: { department: '请选择申请部门!' },
      order: ['number', 'time', 'applicant', 'department'],
    }),
  ])

export function projectFields(bill: Shown<ProjectArchive>) {
  const f = fields(bill)
  return [
    f.shown('projectNo', '项目编号'),
    f.pick('signUnit', '签订单位', companiesPopup, readonly),
    f.pick('managementTeam', '经营团队', teams, readonly),
    f.pick('undertaker', '项目承接人', personsPopup, readonly),
    f.region('area', '项目地址', readonly),
  ]
}

/**
 * The department has two fields on the bill: the value itself and, named by the `text` option, the
 * name to show for it. The other picks name one field.
 */
export function taskFields(bill: Shown<ProjectArchive>) {
  const f = fields(bill)
  return [
    f.shown('taskNo', '任务编号'),
    f.department('implementationDepartment', '实施部门', { ...readonly, text: 'implementationDepartmentText' }),
    f.pick('productionTeam', '生产团队', teams, readonly),
    f.pick('projectLeader', '项目负责人', persons, readonly),
    f.dict('industryCategory', '行业类别', 'industry_category', readonly),
    f.dict('approvalLevel', '审批级别', 'approval_level', readonly),
  ]
}

export function approvalFields(bill: Shown<ProjectArchive>) {
  const f = fields(bill)
  return [
    f.text('approvalAuthority', '审批机构'),
    f.money('investmentAmount', '投资额（元）', { placeholder: '请输入投资额（元）' }),
    f.text('scale', '规模'),
    f.text('approvalDocumentNo', '批复文号'),
    f.date('approvalDate', '批复日期'),
  ]
}

/**
 * An unanswered line shows nothing rather than 否, so emptiness must be tested before the code.
 * After that 1 gives 是 and a different code gives 否.
 */
const yesOrNo = (code: Code | null) => (isEmpty(code) ? '' : is(code, 1) ? '是' : '否')

export const archiveLines = (line: ArchiveLine): Line[] => [
  ['档案名称', line.archiveName],
  ['纸质版数量', line.paperVersionQuantity],
  ['是否有电子版', yesOrNo(line.isElectronicVersion)],
  ['备注', line.remark],
]

export const archiveRow: RowKind<ArchiveLine> = {
  record: ArchiveLine,
  // A function and not a fixed word, so that a row goes by the name of its own document.
  name: line => line.archiveName,
  words: { editor: '存档信息' },
  lines: archiveLines,
  fields(line) {
    const f = fields(line)
    return [
      f.text('archiveName', '档案名称', { required: true }),
      f.number('paperVersionQuantity', '纸质版数量', { required: true, digit: 0, min: 0 }),
      f.radio('isElectronicVersion', '是否有电子版', 'YES_OR_NO', { required: true }),
      f.area('remark', '备注'),
    ]
  },
}
