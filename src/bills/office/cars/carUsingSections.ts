/*
 * Describes the form of a car booking as two sections built from the bill handed in. The bill is
 * the shared state: fields are bound to it by name, and two of them also write further values when
 * something is picked.
 */
import { assign, fields, own, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { personsPopup, projectsPopup, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import CarField from './CarField.vue'
import type { CarUsingBill } from './carUsing'

export function carUsingSections(bill: Shown<CarUsingBill>, { readonly = false } = {}) {
  const f = fields(bill)
  const asked = { required: true, readonly }
  return [
    section('基本信息', [
      head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
      f.pick('carAdmin', '管理员', personsPopup, { readonly: true }),
      f.pick('businessUnit', '费用所属团队', teams, { ...asked, query: { tdlx: 3 } }),
      own(CarField, { bill }),
      f.pick('projectId', '关联项目', projectsPopup, { readonly, query: { projectStatus: '2' } }),
      f.dict('isDriver', '是否需要驾驶员', 'YES_OR_NO', {
        ...asked,
        // The new answer is already on the bill here, so going from 1 to 0 empties driver and the
        // next save sends none.
        onPick: () => !is(bill.isDriver, 1) && assign(bill, { driver: '' }),
      }),
      f.date('usingEndTime', '预计归还日期', asked),
      f.dict('usingType', '用车类型', 'using_type', asked),
      f.range('reserveStartTime', 'reserveEndTime', '预定日期', {
        ...asked,
        // Widens bare days to whole ones, so the last counts in full: 2024-06-05 as the end
        // becomes 2024-06-05 23:59:59.
        onPick: ([first, last]) =>
          assign(bill, { reserveStartTime: `${first} 00:00:00`, reserveEndTime: `${last} 23:59:59` }),
      }),
      f.area('subjectMatter', '事由', asked),
      f.area('remark', '备注', { readonly, placeholder: '备注' }),
    ]),
    section('附件信息', [f.files('fileInfo', '附件', { readonly })]),
  ]
}
