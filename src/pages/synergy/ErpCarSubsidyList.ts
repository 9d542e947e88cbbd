/*
 * Displays a car subsidy bill and its attachments. The matching grade is looked up in the
 * salary_level dictionary from its code, unlike the other coded fields, which use the text that
 * comes with the bill.
 */
import { carSubsidy } from '@/bills/office/cars/carSubsidy'
import { attachments, billDetail, coded, lines } from '@/frames/detail'

export default billDetail(carSubsidy, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请日期', bill.createTime],
      ['所属团队', bill.belongTeam_dictText],
      ['薪级', bill.payGrades_dictText],
      ['车牌号', bill.carNumber],
      ['职务级别', bill.job_dictText],
      ['对应薪级', coded(bill.parallelismPayGrades, 'salary_level')],
      ['车贴(元)', bill.carSubsidy],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachments, '附件', { tab: '附件' }),
  ],
})
