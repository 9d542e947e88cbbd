/*
 * Shows a new employee's onboarding bill, with the post, pay, insurance and arrival time, and then
 * the attachments. Whether a recommender is shown is decided by isReferred, which comes from the
 * same module as the kind.
 */
import { isReferred, onboarding } from '@/bills/personnel/onboarding'
import { attachments, billDetail, lines } from '@/frames/detail'

export default billDetail(onboarding, {
  // Pay after probation and pay during it are two separate stored amounts, conversionSalary and
  // trialSalary; neither is worked out from the other here.
  sections: bill => [
    lines('基本信息', [
      ['入职人员', bill.applyId_dictText],
      ['入职部门', bill.departmentId_dictText],
      ['岗位序列', bill.positionCategory_dictText],
      ['职务级别', bill.positionLevelId_dictText],
      ['入职岗位', bill.positionId_dictText],
      ['入职类型', bill.inductionType_dictText],
      isReferred(bill) && ['推荐人', bill.recommendId_dictText],
      ['所属团队', bill.teamId_dictText],
      ['试用期', bill.probationership_dictText],
      ['转正后薪资(元)', bill.conversionSalary],
      ['试用期薪资(元)', bill.trialSalary],
      ['参保单位', bill.insuredUnit_dictText],
      ['参保基数(元)', bill.insuredBase],
      ['工作性质', bill.workType_dictText],
      ['到岗时间', bill.arrivalTime],
      ['执业金(元)', bill.practicingGold],
      ['备注', bill.remark],
    ]),
    attachments(bill.attachments),
  ],
})
