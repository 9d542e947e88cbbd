import { companyByFeeTypeAndProject, relationTaskInfo } from '@/api'
import { need, unlessRefused } from '@/api/request'
import { assign } from '@/fields'
import type { ProjectTaskRow } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { Contract } from '../contract'
import { isChange } from '../terms'

/** The company that pays; "" where the applicant must choose. Nothing while it can't be asked, or isn't told. */
async function readPayingCompany({ feeType, jytd: teamId, taskId }: Partial<Contract>) {
  const byTask = is(feeType, 1)
  if (!feeType || !teamId || (byTask && !taskId)) return
  const asked = companyByFeeTypeAndProject({ ...(byTask && { taskId }), feeType, teamId })
  return unlessRefused(asked.then(need).then(ids => (ids && !ids.includes(',') ? ids : '')))
}

/** Why a company pays for a team of others goes with the company, and with the team. */
export const noReason = { companyDiffInstruction: '' }

/** The task, where it stays: another team has other ones, the first may have just this. A change's is the contract's own. */
async function taskUnder({ jytd, taskId, ...bill }: Partial<Contract>, teamId?: string) {
  if (!taskId || isChange(bill)) return taskId
  const task = jytd
    ? undefined
    : await unlessRefused(relationTaskInfo<ProjectTaskRow | null>({ id: taskId }).then(need))
  return task && task.productTeam === teamId ? taskId : ''
}

/** For the two fields whose choice decides who pays. Where nobody tells, the company of the former choice goes. */
export function decidesPayer(bill: Contract, name: 'jytd' | 'taskId') {
  const nobody = bill[name] ? '' : undefined
  return {
    async brings({ id }: { id?: string }) {
      const taskId = name === 'jytd' ? await taskUnder(bill, id) : id
      return { taskId, company: await readPayingCompany({ ...bill, [name]: id, taskId }) }
    },
    onPick(_picked: unknown, { taskId, company }: { taskId?: string | null; company?: string }, isOther: boolean) {
      const payer = bill.qddw
      const next = company || nobody
      if (bill.taskId && !taskId) assign(bill, { taskId: '' })
      if (next !== undefined && (isOther || !payer)) assign(bill, { qddw: next, businessCompanyId: next })
      if (name === 'jytd' || bill.qddw !== payer) assign(bill, noReason)
    },
  }
}
