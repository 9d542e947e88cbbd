/*
 * Shows a probation review: the employee's particulars, the work experience, the pay before and
 * after, and the attachments. It reads the same regular kind as the form in which the pay is
 * filled in, and that form names this page as its detail.
 */
import { regular } from '@/bills/personnel/regular/regular'
import { attachments, billDetail, lines } from '@/frames/detail'
import { dayOf } from '@/utils/dates'

export default billDetail(regular, {
  leaveTo: 'tab',
  // The birthday goes through dayOf, while the other dates are shown as they are stored. The
  // expected and the confirmed scale are separate fields, regularScale and salaryScale, and must
  // not be swapped.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.employeeId_dictText],
      ['人员编号', bill.employeeNo],
      ['性别', bill.gender_dictText],
      ['出生日期', dayOf(bill.birthday)],
      ['岗位序列', bill.positionCategory_dictText],
      ['岗位名称', bill.positionId_dictText],
      ['毕业院校', bill.graduatedFrom],
      ['学历', bill.highestDegree_dictText],
      ['所学专业', bill.major],
      ['毕业时间', bill.graduationDate],
      ['所在部门', bill.departmentId_dictText],
      ['入职日期', bill.entryTime],
      ['职称', bill.professionalTitle],
      ['职业资格', bill.professionalQualification],
      ['所属团队', bill.teamId_dictText],
      ['非相关工作经验（年）', bill.workExperience],
      ['相关工作经验（年）', bill.relatedWorkExperience],
      ['申请转正日期', bill.regularTime],
      ['试用期工资标准(元)', bill.salary],
      ['预计转正后薪级', bill.regularScale_dictText],
      ['转正后确认薪级', bill.salaryScale_dictText],
      ['公积金基数(元)', bill.providentFundBase],
      ['公积金购买单位', bill.providentFundUnit_dictText],
      ['其他约定事项', bill.remark],
    ]),
    attachments(bill.attachment),
  ],
})
