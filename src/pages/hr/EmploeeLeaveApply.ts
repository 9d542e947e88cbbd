/*
 * Describes the resignation form as sections over one bill: personal data, closing dates and
 * deductions, training costs, then the projects and posts to hand over. Fields are bound to the
 * bill by property name, and whyNotLeave judges the bill as a whole beside the checks of single
 * fields. The three handover lists share handoverRow and differ in the list they read, their name
 * and the function that makes their lines.
 */
import { handoverRow, heldLines, ledLines, undertakenLines } from '@/bills/personnel/resignation/handover'
import { ownResignation, prefill, whyNotLeave } from '@/bills/personnel/resignation/ownResignation'
import { trainingLines } from '@/bills/personnel/resignation/trainingLines'
import { isPlain } from '@/bills/shared/amounts'
import { HELD_LEVELS, POSTS } from '@/bills/shared/tableDicts'
import { fields, section } from '@/fields'
import { billForm, head, rowList } from '@/frames/form'
import { companies, persons, teams } from '@/qx-components/pickers'

export default billForm(ownResignation, {
  // Only a bill without an id goes through prefill; a stored one keeps the values it was filed
  // with. The result of prefill is returned, not dropped, so that the caller can wait for it.
  prepare: bill => (bill.id ? undefined : prefill(bill)),
  sections(bill) {
    const f = fields(bill)
    return [
      section('基本信息', [
        head(bill, { applicant: '离职人员', order: ['number', 'applicant'] }),
        f.shown('employeeNo', '人员编号'),
        f.department('departmentId', '所在部门', { readonly: true, text: 'proposerDeptText' }),
        f.pick('teamId', '所属团队', teams, { readonly: true, required: true }),
        f.pick('workUnit', '所属公司', companies, { required: true }),
        f.dict('positionId', '岗位名称', POSTS, { readonly: true }),
        f.dict('positionLevelId', '职务级别', HELD_LEVELS, { readonly: true }),
        f.shown('entryTime', '入职日期'),
        f.shown('contractTime', '合同到期日期'),
        f.dict('employeeType', '员工类别', 'employee_type', { readonly: true }),
        f.dict('resignType', '离职类型', 'resign_type', { required: true }),
        f.area('resignReason', '离职原因', { required: true }),
        f.area('remark', '备注'),
      ]),
      section('评价信息', [
        f.date('resignTime', '离职日期', { required: true }),
        f.date('salaryEndDate', '薪资截止日期', { required: true }),
        f.date('socialSecurityDeadline', '社保截止日期', { required: true }),
        f.date('accumulationFundDate', '公积金截止日期', { required: '请选择社公积金截止日期!' }),
        f.text('assets', '资产/物品', { required: true }),
        f.text('loanMoney', '借款/次数', { required: true }),
        f.pick('workHandover', '工作交接', persons, { required: '请选择工作交接人!' }),
        f.text('profiles', '档案资料', { required: true }),
        f.money('computerDeduction', '电脑扣款(元)', {
          required: '请输入正确的电脑扣款!',
          check: isPlain('请输入正确的电脑扣款!'),
        }),
        f.money('otherDeduction', '其他扣款(元)', { check: isPlain('请输入正确的其他扣款!') }),
      ]),
      section('培训扣款(元)', [
        rowList(bill, 'employeeTrainingList', {
          name: '培训扣款明细表单',
          // The lines depend on the bill as well as on the row: resignTime is read when this
          // function runs, so a date picked later is used the next time. The two service dates are
          // joined by a hyphen, so 2024-01-01 and 2026-12-31 give 2024-01-01-2026-12-31; a missing
          // date leaves its side empty.
          lines: row =>
            trainingLines(row, bill.resignTime, [
              ['服务期限起止时间', [row.serviceStartDate, row.serviceEndDate].join('-')],
            ]),
          can: { remove: false },
        }),
      ]),
      section('承接的项目', [
        rowList(bill, 'employeeUndertakeProjects', handoverRow('承接项目明细表单', undertakenLines)),
      ]),
      section('负责的项目', [rowList(bill, 'employeeManagedProjects', handoverRow('负责项目明细表单', ledLines))]),
      section('任职的岗位', [rowList(bill, 'employeePostInfos', handoverRow('任职岗位明细表单', heldLines))]),
      section('交接说明', [f.area('handoverDescription', '交接说明', { required: true })]),
      section('附件信息', [f.files('attachment')]),
    ]
  },
  check: whyNotLeave,
  buttons: { draft: '保存到草稿' },
})
