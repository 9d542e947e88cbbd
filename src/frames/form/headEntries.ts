import { toRaw } from 'vue'
import { departments } from '@/qx-components/tree/departments'
import { nodesOf } from '@/qx-components/tree/tree'
import { getUserInfo } from '@/store'
import { now } from '@/utils/dates'
import type { BillKind, HeadPart } from '../bill'

type Names = Partial<Record<HeadPart, string | false>>
type Entries = Record<string, string | null | undefined>

const usual: Names = {
  number: 'billNo',
  applicant: 'proposer',
  department: 'proposerDeptId',
  departmentText: 'proposerDeptText',
  time: 'createTime',
}

const heads = new WeakMap<object, Names>()

/** A bill's head has the parts that its kind names, and those that its record has under the usual names. */
export function nameHead(bill: object, kind: BillKind<object>, fresh: object) {
  const declared = Object.entries(usual).filter(([, name]) => name && name in fresh)
  heads.set(toRaw(bill), { ...Object.fromEntries(declared), ...(kind.head as Names) })
}

/** The entry that holds a part of this bill's head; none when it lacks that part. */
export const headName = (bill: object, part: HeadPart) => (heads.get(toRaw(bill)) ?? usual)[part] || undefined

/** A part of a bill's head, whatever its name there. */
export function headEntry(bill: object, part: HeadPart): string {
  const name = headName(bill, part)
  return (name && (bill as Entries)[name]) || ''
}

/** Overwrites nothing: what a choice has written meanwhile stays. */
export function fillHead(bill: object, part: HeadPart, value: string | null | undefined) {
  const name = headName(bill, part)
  if (name && value) (bill as Entries)[name] ||= value
}

/** Whoever opens a new bill applies for it. */
export function stampHead(bill: object) {
  fillHead(bill, 'applicant', getUserInfo().empId)
  fillHead(bill, 'department', getUserInfo().deptId)
  fillHead(bill, 'time', now())
}

/** A department with those above it. */
export async function pathOfDepartment(id: string) {
  return nodesOf(departments, await departments.read(id)).find(department => department.id === id)?.gradationThirdShow
}
