/*
 * Lists the fields of the bill for regular employment, in two settings told apart by `setsPay`.
 * Without it the pay entries are read-only and unchecked; with it they are open, required and,
 * where they are amounts, checked by `isPayAmount`. The two days can be passed in ready for
 * display, apart from the bill.
 */
import { isPlainAmount } from '@/bills/shared/amounts'
import { PAY_GRADES, POSTS } from '@/bills/shared/tableDicts'
import { fields } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { companiesPopup, teams } from '@/qx-components/pickers'
import { dayOf } from '@/utils/dates'
import type { EmployeeRegularBill } from './regular'

interface Options {
  /** The two days as they are to be shown; as stored unless told. */
  days?: Pick<EmployeeRegularBill, 'graduationDate' | 'entryTime'>
  /** Before the personnel department: the pay data are open, and department and team go by the server's names. */
  setsPay?: boolean
}

/**
 * Answers false for a text that passes. '五千' isn't a number and gets the first message; '05' is
 * one, but not plainly written, and gets the second.
 */
export const isPayAmount = (what: string) => (text: string) =>
  isNaN(Number(text)) ? `请输入${what}!` : !isPlainAmount(text) && `请输入正确的${what}!`

export function regularFields(bill: Shown<EmployeeRegularBill>, { days = bill, setsPay = false }: Options) {
  const f = fields(bill)
  // Opening and requiring go together, so nobody is held up by an empty pay entry that he can't
  // fill in.
  const pay = { readonly: !setsPay, required: setsPay }
  // Without `setsPay` there is no check, so a stored amount that can't be changed here isn't
  // objected to.
  const payAmount = (what: string) => ({
    ...pay,
    keyboard: 'decimal' as const,
    check: setsPay ? isPayAmount(what) : undefined,
  })

  // The earliest `regularTime` comes from `bill.entryTime`, as `days` may hold text made for
  // display. In `salaryScale` the spread of `pay` comes first, so that its own message replaces
  // `required`.
  return [
    head(bill, { order: ['number', 'applicant'] }),
    f.shown('employeeNo', '人员编号'),
    f.dict('gender', '性别', 'gender', { readonly: true }),
    f.computed('出生日期', dayOf(bill.birthday)),
    f.dict('positionCategory', '岗位序列', 'position_category', { readonly: true }),
    f.dict('positionId', '岗位名称', POSTS, { readonly: true }),
    f.shown('graduatedFrom', '毕业院校'),
    f.dict('highestDegree', '学历', 'highest_degree', { readonly: true }),
    f.shown('major', '所学专业'),
    f.computed('毕业时间', days.graduationDate),
    setsPay
      ? f.shown('departmentId', '所在部门')
      : f.department('departmentId', '所在部门', { readonly: true, text: 'proposerDeptText' }),
    fields(days).date('entryTime', '入职日期', { readonly: true, required: '您暂无入职日期，请联系HR!' }),
    f.shown('professionalTitle', '职称'),
    f.text('professionalQualification', '职业资格', { required: true, maxlength: 100 }),
    setsPay ? f.shown('teamId', '所属团队') : f.pick('teamId', '所属团队', teams, { readonly: true, required: true }),
    f.text('workExperience', '非相关工作经验（年）', { maxlength: 10, placeholder: '请输入非相关工作经验（年）' }),
    f.text('relatedWorkExperience', '相关工作经验（年）', {
      required: true,
      maxlength: 10,
      placeholder: '请输入相关工作经验（年）',
    }),
    f.date('regularTime', '申请转正日期', { required: true, min: dayOf(bill.entryTime) }),
    f.text('salary', '试用期工资标准(元)', payAmount('试用期工资标准')),
    f.dict('regularScale', '预计转正后薪级', PAY_GRADES, pay),
    f.dict('salaryScale', '转正后确认薪级', PAY_GRADES, { ...pay, required: setsPay && '请选择薪级!' }),
    f.text('providentFundBase', '公积金基数(元)', { ...payAmount('公积金基数'), placeholder: '请输入公积金基数(元)' }),
    f.pick('providentFundUnit', '公积金购买单位', companiesPopup, pay),
    f.area('remark', '其他约定事项'),
  ]
}
