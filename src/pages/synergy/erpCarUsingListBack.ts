/*
 * Edit page for a car request at an approval node, where the one field open for input is the
 * driver. Everything else is there for the approver to read. Afterwards the page leads to the
 * detail page of the same bill.
 */
import { reservedDays } from '@/bills/office/cars/bookings'
import { carUsing } from '@/bills/office/cars/carUsing'
import { fields, section } from '@/fields'
import { head, nodeEdit } from '@/frames/form'
import { persons } from '@/qx-components/pickers'
import { is } from '@/utils/codes'

export default nodeEdit(carUsing, {
  editable: ['driver'],
  // The driver picker exists only while isDriver is 1, so for a request without a driver the node
  // has nothing to fill in. Fields such as isReturnCar use input controls but stay closed, because
  // editable doesn't name them.
  sections(bill) {
    const f = fields(bill)
    return [
      section('基础信息', [
        head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
        f.shown('carId', '申请车辆'),
        f.shown('carAdmin', '管理员'),
        f.shown('businessUnit', '费用所属团队'),
        f.shown('projectId', '关联项目'),
        f.dict('isDriver', '是否需要驾驶员', 'YES_OR_NO'),
        f.shown('usingEndTime', '预计归还日期'),
        f.shown('usingType', '用车类型'),
        f.computed('预定日期', reservedDays(bill, ' 至 ')),
        is(bill.isDriver, 1) && f.pick('driver', '驾驶员', persons, { placeholder: '请选择人员' }),
        f.radio('isReturnCar', '是否已还车', 'YES_OR_NO'),
        f.shown('returnCarTime', '还车日期'),
        f.shown('subjectMatter', '事由'),
        f.shown('remark', '备注'),
      ]),
      section('附件信息', [f.files('fileInfo')]),
    ]
  },
  detail: '/pages/synergy/erpCarUsingList',
})
