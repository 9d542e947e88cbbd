import { addEntryPerson, editEntryPerson, queryByIdEntryPerson } from '@/api'
import { billKind } from '@/frames/bill'
import { is } from '@/utils/codes'
import { money, times } from '@/utils/money'

/** Places somebody who has passed the interview. It has no number and names no applicant. Amounts are yuan. */
class OnboardingBill {
  id?: string
  /** The new colleague's name. */
  bpmBizTitle?: string
  /** Their record in the register of job applications. */
  applyId = ''
  departmentId = ''
  positionCategory = ''
  positionLevelId = ''
  positionId = ''
  inductionType = ''
  recommendId = ''
  teamId = ''
  /** The months of probation. */
  probationership = ''
  /** The salary after probation. */
  conversionSalary = ''
  trialSalary = ''
  insuredUnit = ''
  insuredBase = ''
  workType = ''
  arrivalTime = ''
  /** The allowance for a licence to practise. */
  practicingGold = ''
  remark = ''
  attachments = ''
}

export const isReferred = (bill: OnboardingBill) => is(bill.inductionType, 4)

export const trialSalaryOf = (salary: string) => money(times(salary, 0.8))

export const onboarding = billKind({
  record: OnboardingBill,
  read: id => queryByIdEntryPerson({ id }),
  add: addEntryPerson,
  edit: editEntryPerson,
  process: {
    flowCode: 'onl_erp_hr_induction_bill',
    formUrl: 'erp/hr/induction/modules/ErpHrInductionBillForm',
    formUrlMobile: '/pages/synergy/erpHrInductionBillList',
    processId: '1540230524692357122',
    beanName: 'erpHrInductionBillServiceImpl',
  },
})
