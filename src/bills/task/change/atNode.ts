/*
 * Readies a task change bill for the node that opens it. Project number and department path arrive
 * later, without being waited for; the new project leader's node alone waits, for its member rows
 * and standard hours.
 */
import { standardHoursOf } from '@/bills/shared/category'
import { assign } from '@/fields'
import { pathOfDepartment } from '@/frames/form/headEntries'
import { refreshProjectNumber } from '../archiveNumbers'
import { addProjectLeading } from '../members'
import type { TaskChangeBill } from './taskChange'

export async function prepareAt(node: string, bill: TaskChangeBill) {
  refreshProjectNumber(bill)
  if (bill.handlerDeptId)
    pathOfDepartment(bill.handlerDeptId).then(path => (bill.hanlderDeptText = path ?? ''), console.warn)
  if (node !== 'xxmfzr') return
  // Hours that can't be read stay as stored, whereas a failure to prepare the members rejects the
  // whole call.
  const [distributionDtList, standardHours] = await Promise.all([
    addProjectLeading(bill, { mainId: '', cutContractAmount: null }),
    standardHoursOf(bill.categoryCode).catch(() => bill.standardHours),
  ])
  assign(bill, { distributionDtList, standardHours })
}
