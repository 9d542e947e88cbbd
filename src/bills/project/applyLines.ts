/*
 * Turns a project bill into the label and value pairs of its detail view. `applyType` separates an
 * application (1) from a change (2), and the lines differ accordingly. `mayCheckName` works out
 * from the place where the bill is shown whether its name can be checked, and `projectLines` takes
 * that as its flag.
 */
import { checkableName } from '@/bills/shared/projectName'
import type { At } from '@/frames/at'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import type { ProjectBill } from './projectApply'

// What the details of the present and of the old system's bills show alike.

/** As a node names it: without the leading slash that the process is started with. */
const CHANGE_FORM_AT_NODE = 'erp/omc/project/modules/ErpOmcProjectChangeForm'

/**
 * True only for a bill that is waiting to be dealt with, and not at the node of the change form.
 * The bill itself plays no part.
 */
export const mayCheckName = (_bill: unknown, at: At) => ({
  isCheckable: !!at.isToDo && at.formUrl !== CHANGE_FORM_AT_NODE,
})

/**
 * A change names just the project it changes, and a type other than 1 or 2 has no source lines.
 */
export function sourceLines(bill: ProjectBill): Line[] {
  if (is(bill.applyType, 2)) return [['选择已立项项目', bill.projectId_dictText]]
  if (!is(bill.applyType, 1)) return []
  // A source that does not apply leaves `false` in the list instead of a line.
  return [
    ['数据来源', bill.isPrepareEstablish_dictText],
    is(bill.isPrepareEstablish, 0) && ['预立项', bill.finalProjectId_dictText],
    is(bill.isPrepareEstablish, 1) && ['投标档案', bill.tenderFinalCode_dictText],
  ]
}

/**
 * A change shows the name only when `isChangeName` is 1; an application shows it regardless.
 */
export function projectLines(bill: ProjectBill, isCheckable: boolean): Line[] {
  const isChange = is(bill.applyType, 2)
  return [
    isChange && ['是否变更项目名称', bill.isChangeName_dictText],
    (!isChange || is(bill.isChangeName, 1)) && ['项目名称', checkableName(bill.projectName, isCheckable)],
    ['经营团队', bill.teamName_dictText],
    ['项目承接人', bill.undertaker_dictText],
    ['立项日期', bill.projectEstablishDate],
    ['签订单位', bill.signUnit_dictText],
    ['业绩归属年度', bill.year],
  ]
}

export const ownerLines = (bill: ProjectBill): Line[] => [
  ['业主单位', bill.ownerUnit_dictText],
  ['联系人', bill.contacts_dictText],
  ['联系方式', bill.contactTel],
]
