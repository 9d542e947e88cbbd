/*
 * Form for a car subsidy request. The pay grade and job level are read-only and filled in
 * beforehand, while the applicant picks the matching grade, which in turn fills in the subsidy.
 */
import { carSubsidy, takeCurrentGrades } from '@/bills/office/cars/carSubsidy'
import { HELD_LEVELS, PAY_GRADES } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { teams } from '@/qx-components/pickers'
import { money } from '@/utils/money'

const required = true

export default billForm(carSubsidy, {
  // Current grades are taken only for a new bill; a stored one keeps the grades it was saved with.
  prepare: bill => (bill.id ? undefined : takeCurrentGrades(bill)),
  sections(bill) {
    const f = fields(bill)
    return [
      section('新增', [
        head(bill),
        f.pick('belongTeam', '所属团队', teams, { required, query: { tdlx: 3 } }),
        f.dict('payGrades', '薪级', PAY_GRADES, { readonly: true }),
        f.text('carNumber', '车牌号', { required }),
        f.dict('job', '职务级别', HELD_LEVELS, { readonly: true }),
        f.dict('parallelismPayGrades', '对应薪级', 'salary_level', {
          required,
          placeholder: '请选择对应薪级薪级',
          again: true,
          // Picking a grade overwrites the subsidy, including an amount typed by hand; the money
          // field stays editable afterwards.
          onPick: grade => assign(bill, { carSubsidy: money(grade.value) }),
        }),
        f.money('carSubsidy', '车贴(元)', { required }),
        f.area('remark', '备注'),
      ]),
      section('附件信息', [f.files('attachments')]),
    ]
  },
  buttons: { submit: '保存提交' },
})
