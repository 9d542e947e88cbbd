import { companyByFeeTypeAndProject } from '@/api'
import { need, unlessRefused } from '@/api/request'
import { assign } from '@/fields'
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

/** For the two fields whose choice decides who pays. Where nobody tells, the company of the former choice goes. */
export function decidesPayer(bill: Contract, name: 'jytd' | 'taskId') {
  // Another team has other tasks. A change's is the contract's own.
  const dropped = name === 'jytd' && !isChange(bill) ? { taskId: '' } : {}
  const nobody = bill[name] ? '' : undefined
  return {
    brings: ({ id }: { id?: string }) => readPayingCompany({ ...bill, ...dropped, [name]: id }),
    onPick(_picked: unknown, company = nobody, isOther: boolean) {
      const payer = bill.qddw
      assign(bill, dropped)
      if (company !== undefined && (isOther || !payer)) assign(bill, { qddw: company, businessCompanyId: company })
      if (name === 'jytd' || bill.qddw !== payer) assign(bill, noReason)
    },
  }
}
