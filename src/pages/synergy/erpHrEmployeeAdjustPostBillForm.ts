/*
 * Shows a post transfer in three blocks, for the request, the post before and after, and the
 * handover, and then the attachments. The handover block pairs each question with a follow-up row
 * that isOn lets through when the answer's code is set.
 */
import { postAdjustment } from '@/bills/personnel/postAdjustment'
import { attachments, billDetail, lines } from '@/frames/detail'

/**
 * The codes are strings, and '0' is truthy in JavaScript, so they are turned into numbers first.
 * '1' gives true; '0' and '' give false, and so does text that isn't a number, because NaN is
 * falsy.
 */
const isOn = (code: string) => !!Number(code)

export default billDetail(postAdjustment, {
  // The answer to a handover question is shown either way. With isLoan at '0' the loan row still
  // gives the answer, and the amount row is left out.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['申请人', bill.employeeId_dictText],
      ['申请时间', bill.createTime],
      ['预计到岗时间', bill.arrivalTime],
      ['是否外派', bill.isExpatriate_dictText],
    ]),
    lines(
      '调岗信息',
      [
        ['调整前部门', bill.beforeDepartId_dictText],
        ['调整前岗位序列', bill.beforePositionCategory_dictText],
        ['调整前职务级别', bill.beforePositionLevelId_dictText],
        ['调整前岗位', bill.beforePostId_dictText],
        ['调整前所属团队', bill.beforeTeamId_dictText],
        ['调整前薪级', bill.beforeSalaryScale_dictText],
        ['调整前车贴(元)', bill.beforeVehicleSubsidies],
        ['调整后部门', bill.afterDepartId_dictText],
        ['调整后岗位序列', bill.afterPositionCategory_dictText],
        ['调整后职务级别', bill.afterPositionLevelId_dictText],
        ['调整后岗位', bill.afterPostId_dictText],
        ['调整后所属团队', bill.afterTeamId_dictText],
        ['调整后薪级', bill.afterSalaryScale_dictText],
        ['调整后车贴(元)', bill.afterVehicleSubsidies],
        ['调整原因', bill.adjustReason],
      ],
      { tab: false },
    ),
    lines(
      '交接信息',
      [
        ['工作交接', bill.isWorkHandover_dictText],
        isOn(bill.isWorkHandover) && ['交接人', bill.workHandoverPerson_dictText],
        ['办公设备交接情况', bill.isOfficeSupplies_dictText],
        isOn(bill.isOfficeSupplies) && ['接收人', bill.officeSuppliesPerson_dictText],
        ['有无借款', bill.isLoan_dictText],
        isOn(bill.isLoan) && ['借款金额', bill.loanMoney],
      ],
      { tab: false },
    ),
    attachments(bill.attachment),
  ],
})
