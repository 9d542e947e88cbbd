/*
 * Defines the bill by which an employee asks for another post: its record, its first values, a
 * check of amounts and its registration as a kind of bill. `takePlacement` reads the present post
 * and the employee's file and copies them into `before…` entries; the `after…` entries are left to
 * whoever fills in the bill.
 */
import { erpHrEmployeeAdjustPostBillApi as api } from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { orNothing } from '@/bills/shared/refusals'
import { take } from '@/fields'
import { Bill, billKind } from '@/frames/bill'
import { chineseDate } from '@/utils/dates'
import type { Amount } from '@/utils/money'
import { ownPost } from './ownFile'

/** An employee asks to be moved to another post. Amounts are yuan. */
class PostAdjustmentBill extends Bill {
  billNo = ''
  employeeId = ''
  arrivalTime = ''
  /** A posting away from home. */
  isExpatriate = ''
  /**
   * Named as the bill's department in `head` below; `takePlacement` doesn't set it.
   */
  beforeDepartId = ''
  beforeDepartText?: string
  beforePositionCategory = ''
  beforePositionLevelId = ''
  beforePostId = ''
  beforeTeamId = ''
  beforeSalaryScale = ''
  beforeVehicleSubsidies = ''
  afterDepartId = ''
  afterDepartIdText?: string
  afterPositionCategory = ''
  afterPositionLevelId = ''
  afterPostId = ''
  afterTeamId = ''
  afterSalaryScale = ''
  afterVehicleSubsidies = ''
  adjustReason = ''
  isWorkHandover = ''
  workHandoverPerson: string | null = ''
  isOfficeSupplies = ''
  officeSuppliesPerson: string | null = ''
  isLoan = ''
  loanMoney: string | null = ''
  attachment: string | null = null
}

interface EmployeeFileRecord {
  payGradeId?: string | null
  carSubsidy?: Amount
}

/** Where the employee stands now. */
export async function takePlacement(bill: PostAdjustmentBill) {
  // The file is asked for by `employeeId`, which must be set by now. The request starts here and
  // isn't awaited, so it runs alongside the one for the post.
  const reading = api.queryFileById<EmployeeFileRecord | null>({ id: bill.employeeId })
  const [post, file] = await Promise.all([ownPost(), orNothing(reading)])
  take(bill, post, [], {
    beforeTeamId: 'teamId',
    beforePositionCategory: 'positionCategory',
    beforePositionLevelId: 'positionLevelId',
    beforePostId: 'postId',
  })
  // The map goes from the bill's name to the file's: `payGradeId` lands in `beforeSalaryScale`.
  take(bill, file, [], { beforeSalaryScale: 'payGradeId', beforeVehicleSubsidies: 'carSubsidy' })
}

/** One yuan or more, or less in whole tenths. */
export const isRoundAmount = (amount: string) => !/^\d*[1-9]|0$/.test(amount) && '请输入正整数!'

export const postAdjustment = billKind({
  record: PostAdjustmentBill,
  api,
  head: { applicant: 'employeeId', department: 'beforeDepartId', departmentText: 'beforeDepartText' },
  number: () => api.gainBillNo(),
  // A title that the bill already has is kept; only an empty one is made up from the user's name
  // and the time of creation.
  title: bill => bill.bpmBizTitle || `人员调岗单-${ownName()}-${chineseDate(bill.createTime)}`,
  process: {
    flowCode: 'onl_erp_hr_employee_adjust_post_bill',
    formUrl: 'erp/hr/adjust/modules/ErpHrEmployeeAdjustPostBillForm',
    formUrlMobile: '/pages/synergy/erpHrEmployeeAdjustPostBillForm',
    processId: '1560089400301527041',
    beanName: 'erpHrEmployeeAdjustPostBillServiceImpl',
  },
})
