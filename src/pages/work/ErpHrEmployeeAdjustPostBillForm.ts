/*
 * Describes the form for moving an employee to another post: where they stand now, where they go,
 * and what they hand over. The frame hands the same bill to the preparing step and to the
 * sections, so what the first fills in can be shown by the second. The values before the move
 * can't be edited here, while nearly all of those after it are required. Three yes-or-no answers
 * decide whether a further field appears, and a "no" also empties that field.
 */
import { isRoundAmount, postAdjustment, takePlacement } from '@/bills/personnel/postAdjustment'
import { HELD_LEVELS, OFFERED_LEVELS, PAY_GRADES, POSTS, REAL_POSTS } from '@/bills/shared/tableDicts'
import { assign, fields, section } from '@/fields'
import { billForm, head } from '@/frames/form'
import { persons, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import type { DictItem } from '@/utils/dictionaries'

export default billForm(postAdjustment, {
  // Only a bill without an id asks for the employee's placement. One that has an id keeps the
  // values it came with, so opening it again does not replace them.
  prepare: bill => (bill.id ? undefined : takePlacement(bill)),
  sections(bill) {
    const f = fields(bill)
    const switchOf = (dependent: 'workHandoverPerson' | 'officeSuppliesPerson' | 'loanMoney') => ({
      required: true,
      // The dependent field is hidden unless the answer is 1, so what it held would stay in the
      // bill unseen. With loanMoney at 500, changing isLoan from 1 to 0 sets loanMoney to null.
      // Picking 1 changes nothing else.
      onPick: ({ value }: DictItem) => is(value, 0) && assign(bill, { [dependent]: null }),
    })
    // The list depends on the bill's present answers. A condition that fails leaves false in the
    // place of its field, and an unanswered question shows no dependent field either.
    return [
      section('基本信息', [
        head(bill, { order: ['number', 'time', 'applicant'] }),
        f.datetime('arrivalTime', '预计到岗时间', { required: true }),
        f.dict('isExpatriate', '是否外派', 'yes_or_no', { required: true }),
      ]),
      section('调岗信息', [
        f.department('beforeDepartId', '调整前部门', { readonly: true, text: 'beforeDepartText' }),
        f.dict('beforePositionCategory', '调整前岗位序列', 'position_category', { readonly: true }),
        f.dict('beforePositionLevelId', '调整前职务级别', HELD_LEVELS, { readonly: true }),
        f.dict('beforePostId', '调整前岗位', POSTS, { readonly: true }),
        f.pick('beforeTeamId', '调整前所属团队', teams, { readonly: true }),
        f.dict('beforeSalaryScale', '调整前薪级', PAY_GRADES, { readonly: true }),
        f.shown('beforeVehicleSubsidies', '调整前车贴（元）'),
        f.department('afterDepartId', '调整后部门', { required: true, text: 'afterDepartIdText' }),
        f.dict('afterPositionCategory', '调整后岗位序列', 'position_category', { required: true }),
        f.dict('afterPositionLevelId', '调整后职务级别', OFFERED_LEVELS, { required: true }),
        f.dict('afterPostId', '调整后岗位', REAL_POSTS, { required: true }),
        f.pick('afterTeamId', '调整后所属团队', teams, { required: true, query: { tdlx: 3 } }),
        f.dict('afterSalaryScale', '调整后薪级', PAY_GRADES, { required: true }),
        f.money('afterVehicleSubsidies', '调整后车贴（元）', {
          required: '请输入调整后车贴（元）!',
          placeholder: '请输入调整后车贴（元）',
          check: isRoundAmount,
        }),
        f.area('adjustReason', '调整原因', { required: true }),
      ]),
      section('交接信息', [
        f.radio('isWorkHandover', '工作交接', 'YES_OR_NO', switchOf('workHandoverPerson')),
        is(bill.isWorkHandover, 1) &&
          f.pick('workHandoverPerson', '交接人', persons, { required: true, placeholder: '请选择工作交接人' }),
        f.radio('isOfficeSupplies', '办公设备交接情况', 'YES_OR_NO', switchOf('officeSuppliesPerson')),
        is(bill.isOfficeSupplies, 1) &&
          f.pick('officeSuppliesPerson', '接收人', persons, { required: true, placeholder: '请选择办公设备交接人' }),
        f.radio('isLoan', '有无借款', 'YES_OR_NO', switchOf('loanMoney')),
        is(bill.isLoan, 1) &&
          f.money('loanMoney', '借款金额', { required: '请输入借款金额（元）!', check: isRoundAmount }),
      ]),
      section('附件信息', [f.files('attachment')]),
    ]
  },
  buttons: { draft: '保存草稿' },
})
