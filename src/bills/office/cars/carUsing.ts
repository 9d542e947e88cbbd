/*
 * Holds the shape of a registered car and the bill that books one for a range of days, with the
 * calls that read and store it. Before a booking is accepted, `objectToTakenCar` can ask the
 * server whether the range collides with others.
 */
import { erpCarUsingApi as api } from '@/api'
import { need } from '@/api/request'
import { numberedTitle } from '@/bills/shared/numberedTitle'
import { Bill, billKind, sharedNumber, type Shown } from '@/frames/bill'
import type { Code } from '@/utils/codes'
import { thisMinute } from '@/utils/dates'

/** A car of the register. */
export type CarInfoRecord = Shown<{
  id: string
  documentNo?: string
  createBy?: string
  createTime?: string
  affiliatedUnit?: string
  teamId?: string
  carName?: string
  carNum?: string
  carType?: Code
  carSeatNum?: Code
  purchaseTime?: string
  /** 1: it can be booked. */
  carState?: Code
  firstBuyInsuranceTime?: string
  insuranceEndTime?: string
  carAdmin?: string
  leaseType?: Code
  rent?: Code
  remark?: string
  fileInfo?: string | null
}>

/** One car for a range of days. */
export class CarUsingBill extends Bill {
  /**
   * Runs for each new bill, after the base class has set its own value.
   */
  override createTime = thisMinute()
  documentNo = ''
  handlerId = ''
  applyDept = ''
  proposerDeptText = ''
  carAdmin = ''
  businessUnit = ''
  carId = ''
  projectId = ''
  isDriver: Code = ''
  driver = ''
  usingEndTime = ''
  usingType: Code = ''
  reserveStartTime = ''
  reserveEndTime = ''
  isReturnCar: Code = ''
  /**
   * Ends the hold early: booked from the 4th to the 6th and returned on the 5th, `holdsCar` frees
   * the car on the 6th.
   */
  returnCarTime: string | null = ''
  kilometers = ''
  subjectMatter = ''
  remark = ''
  fileInfo: string | null = null
  checkStatus = 0
  /**
   * `declare` creates no field, so a new bill gets no value from this line.
   */
  declare bpmStatus?: Code
}

export const carUsing = billKind({
  record: CarUsingBill,
  head: { number: 'documentNo', applicant: 'handlerId', department: 'applyDept' },
  number: sharedNumber('YC', '04'),
  title: numberedTitle,
  read: id => api.queryById({ id }),
  add: api.add,
  edit: api.edit,
  process: {
    flowCode: 'onl_erp_car_using',
    formUrl: '/oa/erpcarusing/modules/ErpCarUsingForm',
    formUrlMobile: '/pages/synergy/erpCarUsingList',
    beanName: 'carUseFlow',
  },
})

/**
 * Gives the message to show, or false when the list is null or empty. A rejected request rejects
 * here too, so it doesn't pass for a free car.
 */
export async function objectToTakenCar({ carId, reserveStartTime, reserveEndTime }: CarUsingBill) {
  const conflicts = need(await api.checkUsingCar<CarUsingBill[] | null>({ carId, reserveStartTime, reserveEndTime }))
  return !!conflicts?.length && '该车辆本时段已预约，请选择其他车辆或者其他时段预约'
}
