import { companyByFeeTypeAndProject } from '@/api'
import { need, unlessRefused } from '@/api/request'
import { assign } from '@/fields'
import { is } from '@/utils/codes'
import type { Contract } from '../contract'

/** The company that pays; "" where the applicant must choose. Nothing while it can't be asked, or isn't told. */
async function readPayingCompany({ feeType, jytd: teamId, taskId }: Partial<Contract>) {
  const byTask = is(feeType, 1)
  if (!feeType || !teamId || (byTask && !taskId)) return
  const asked = companyByFeeTypeAndProject({ ...(byTask && { taskId }), feeType, teamId })
  return unlessRefused(asked.then(need).then(ids => (ids && !ids.includes(',') ? ids : '')))
}

/** For the two fields whose choice decides who pays. */
export const decidesPayer = (bill: Contract, name: 'jytd' | 'taskId') => ({
  brings: ({ id }: { id?: string }) => readPayingCompany({ ...bill, [name]: id }),
  onPick(_picked: unknown, company: string | undefined, isOther: boolean) {
    if (company !== undefined && (isOther || !bill.qddw)) assign(bill, { qddw: company, businessCompanyId: company })
  },
})
