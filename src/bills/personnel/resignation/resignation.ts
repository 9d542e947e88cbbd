/*
 * Defines the resignation, the lists that go with it and what is sent to the server. A new record
 * fills itself in part from the user's file. `handoverLists` gives a reader for each of the three
 * handover lists, and `resignation` ties record, calls, number and process together, working out
 * the training deductions anew in `body`.
 */
import {
  erpHrEmployeeResignBillApi as api,
  loadProjectsManagedByUser,
  loadProjectsUndertakerByUser,
  queryByIdHreMPLOYEErESIGN,
  queryListByEmp,
} from '@/api'
import { ownName } from '@/bills/shared/numberedTitle'
import { billKind, sharedNumber } from '@/frames/bill'
import { dayOf } from '@/utils/dates'
import { ALL_ROWS } from '@/utils/paging'
import { ownEntry } from '../ownFile'
import { deductionsOf, type ResignTrainingRow } from './deduction'
import type { ResignHeldPostRow, ResignLedProjectRow, ResignUndertakenProjectRow } from './handover'

/** An employee gives notice. Amounts are yuan. */
export class ResignationBill {
  id?: string
  billNo = ''
  bpmBizTitle = ownName()
  employeeId = ''
  departmentId = ''
  proposerDeptText = ''
  employeeNo = ownEntry('employeeNo')
  entryTime = dayOf(ownEntry('joinDate'))
  employeeType = ownEntry('employeeType')
  teamId = ''
  /** The company. */
  workUnit = ''
  positionId = ''
  positionLevelId = ''
  /** When the labour contract ends. */
  contractTime = ''
  resignType = ''
  resignReason = ''
  remark = ''
  resignTime = ''
  salaryEndDate = ''
  socialSecurityDeadline = ''
  accumulationFundDate = ''
  assets = ''
  /** In words, not an amount. */
  loanMoney = ''
  workHandover = ''
  profiles = ''
  computerDeduction = ''
  otherDeduction = ''
  handoverDescription = ''
  attachment: string | null = null
  /**
   * What is still owed isn't kept here; `body` adds it to copies of the rows.
   */
  employeeTrainingList: ResignTrainingRow[] = []
  employeeUndertakeProjects: ResignUndertakenProjectRow[] = []
  employeeManagedProjects: ResignLedProjectRow[] = []
  employeePostInfos: ResignHeldPostRow[] = []
}

/** With `queryNewData` what the employee has to hand over by now; without it what the bill was saved with. */
export function handoverLists(queryNewData: boolean) {
  // The readers differ only in the call; the id they are given is ignored, as the stored bill
  // supplies both ids.
  const listOf = (call: typeof queryListByEmp) => async (_id: string, stored: Promise<ResignationBill>) => {
    // A bill that was never saved has no id, so `mainId` goes out as ''.
    const { id, employeeId } = await stored
    return call({ mainId: id ?? '', empId: employeeId ?? '', queryNewData, ...ALL_ROWS })
  }
  return {
    employeeUndertakeProjects: listOf(loadProjectsUndertakerByUser),
    employeeManagedProjects: listOf(loadProjectsManagedByUser),
    employeePostInfos: listOf(queryListByEmp),
  }
}

export const resignation = billKind({
  record: ResignationBill,
  read: id => queryByIdHreMPLOYEErESIGN({ id }),
  add: api.add,
  edit: api.edit,
  head: { applicant: 'employeeId', department: 'departmentId' },
  number: sharedNumber('LZSQ', '02'),
  // Later spreads win: the rows from `deductionsOf` replace the bill's own. With a fee of 3000, a
  // limit of 1094 days and one day of service left, a row carries 3000 / 1094 = '2.74'. The bill
  // itself stays as it was, and `false` spreads to nothing.
  body: (bill, step) => ({
    ...bill,
    ...deductionsOf(bill.employeeTrainingList, bill.resignTime),
    ...(step === 'submit' && !bill.otherDeduction && { otherDeduction: 0 }),
  }),
  process: {
    flowCode: 'onl_erp_hr_employee_resign_bill',
    formUrl: 'erp/hr/resign/modules/ErpHrEmployeeResignBillForm',
    formUrlMobile: '/pages/synergy/erpHrEmployeeResignBillForm',
    processId: '1540236705217404929',
    beanName: 'erpHrEmployeeResignBillServiceImpl',
  },
})
