/*
 * Read-only detail page for the use of a car, from the request through to its return. The booked
 * days are not a plain field: reservedDays builds their text from the bill with the separator
 * given here.
 */
import { reservedDays } from '@/bills/office/cars/bookings'
import { carUsing } from '@/bills/office/cars/carUsing'
import { attachments, billDetail, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(carUsing, {
  leaveTo: 'tab',
  // The driver line appears when isDriver is 1. With another value it is dropped, while the line
  // saying whether a driver is needed remains.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.documentNo],
      ['申请人', bill.handlerId_dictText],
      ['申请时间', bill.createTime],
      ['申请部门', bill.applyDept_dictText],
      ['管理员', bill.carAdmin_dictText],
      ['费用所属团队', bill.businessUnit_dictText],
      ['申请车辆', bill.carId_dictText],
      ['关联项目', bill.projectId_dictText],
      ['是否需要驾驶员', bill.isDriver_dictText],
      ['预计归还日期', bill.usingEndTime],
      ['用车类型', bill.usingType_dictText],
      ['是否已还车', bill.isReturnCar_dictText],
      ['还车日期', bill.returnCarTime],
      ['事由', bill.subjectMatter],
      ['备注', bill.remark],
      ['预定日期', reservedDays(bill, '至')],
      is(bill.isDriver, 1) && ['驾驶员', bill.driver_dictText],
    ]),
    attachments(bill.fileInfo),
  ],
})
