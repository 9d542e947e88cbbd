import { erpmngUserIds } from '@/api'
import { need } from '@/api/request'
import type { RowKind } from '@/frames/form'
import { pickRecords } from '@/qx-components/pickerEngine/pickRecords'
import { persons, type PersonRecord } from '@/qx-components/pickers'
import { keysOf } from '@/utils/keys'
import { money, times } from '@/utils/money'
import { patiently } from '@/utils/patiently'
import type { TrainingApplyBill } from './training'

export interface TrainingPersonRow {
  /** The employee's id until the server has given the row its own. */
  id: string
  employeeId: string
  employeeId_dictText?: string | null
  departId?: string | null
  departId_dictText?: string | null
  linkTel?: string | null
}

export const feeTotalOf = (bill: TrainingApplyBill) =>
  money(times(bill.trainingFee, bill.erpHrTrainingDetailList.length))

/** Without anybody the total stays as it was. */
export function seat(bill: TrainingApplyBill, rows: TrainingPersonRow[]) {
  bill.erpHrTrainingDetailList = rows
  if (rows.length) bill.trainingFeeTotal = feeTotalOf(bill)
}

const rowOf = ({ empId, realname, phone, departId, departId_dictText }: PersonRecord): TrainingPersonRow => ({
  id: empId,
  employeeId: empId,
  employeeId_dictText: realname,
  departId,
  departId_dictText,
  linkTel: phone,
})

const peopleOf = async (empId: string) => need(await erpmngUserIds<PersonRecord[] | null>({ empId })) ?? []

/** Makes the rows of those who are ticked anew. Whom the server no longer names keeps the row that is there. */
function reseat(bill: TrainingApplyBill, empId: string, people: PersonRecord[]) {
  const unnamed = bill.erpHrTrainingDetailList.filter(
    ({ employeeId }) => keysOf(empId).includes(employeeId) && !people.some(person => person.empId === employeeId),
  )
  if (people.length) seat(bill, [...unnamed, ...people.map(rowOf)])
}

export function traineeRow(bill: TrainingApplyBill): RowKind<TrainingPersonRow> {
  const isOpen = bill.trainingType !== 'cancel'
  return {
    name: row => row.employeeId_dictText ?? '',
    lines: row => [
      ['姓名', row.employeeId_dictText || row.employeeId],
      ['所属部门', row.departId_dictText],
      ['联系方式', row.linkTel],
    ],
    can: { add: isOpen, remove: isOpen },
    // Whoever is ticked is the whole list, so there is nothing to append.
    async add() {
      const value = bill.erpHrTrainingDetailList.map(row => row.employeeId).join(',')
      const picked = await pickRecords(persons, { multi: true, value })
      if (picked?.value) reseat(bill, picked.value, await patiently(peopleOf(picked.value)))
      return undefined
    },
    onChange: rows => seat(bill, rows),
  }
}
