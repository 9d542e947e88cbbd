/*
 * Defines the bill by which an employee on probation asks to be kept, and registers it with its
 * number and approval process. A new record fills itself from the user's own file; the pay entries
 * start empty.
 */
import { erpHrEmployeeRegularBillApi as api } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { billKind, sharedNumber } from '@/frames/bill'
import type { ProbationAssessment } from '../assessment/assessment'
import { ownEntry } from '../ownFile'

/** An employee on probation asks to be taken on for good. */
export class EmployeeRegularBill {
  id?: string
  billNo = ''
  bpmBizTitle = ownName()
  employeeId = ''
  departmentId = ''
  proposerDeptText = ''
  /**
   * Initialisers run at each `new`, so the user's data must be in the store before a bill is made;
   * what the file lacks then becomes ''.
   */
  employeeNo = ownEntry('employeeNo')
  gender = ownEntry('gender')
  birthday = ownEntry('birthDate')
  graduatedFrom = ownEntry('graduatedFrom')
  highestDegree = ownEntry('highestDegree')
  major = ownEntry('major')
  graduationDate = ownEntry('graduationDate')
  /**
   * The form shows this read-only and requires it, so an empty `joinDate` can't be made good
   * there.
   */
  entryTime = ownEntry('joinDate')
  professionalTitle = ownEntry('professionalTitle')
  positionCategory = ''
  positionId = ''
  teamId = ''
  professionalQualification = ''
  /** Years of work that has nothing to do with the post. */
  workExperience = ''
  relatedWorkExperience = ''
  regularTime = ''
  remark = ''
  attachment: string | null = null
  // Filled in by the personnel department.
  salary = ''
  /**
   * The grade expected after probation; `salaryScale` is the one confirmed.
   */
  regularScale = ''
  salaryScale = ''
  providentFundBase = ''
  providentFundUnit = ''
  /** Kept by the server. */
  regularDetail?: ProbationAssessment | null
}

export const regular = billKind({
  record: EmployeeRegularBill,
  api,
  head: { applicant: 'employeeId', department: 'departmentId' },
  number: sharedNumber('ZZ', '02'),
  process: {
    flowCode: 'onl_erp_hr_employee_regular_bill',
    formUrl: 'erp/hr/regular/modules/ErpHrEmployeeRegularBillForm',
    formUrlMobile: '/pages/synergy/erpHrEmployeeRegularBillList',
    processId: '1540233415628972033',
    beanName: 'erpHrEmployeeRegularBillServiceImpl',
  },
})
