/*
 * Shows a resignation: basic rows, the evaluation with its cut-off dates and deductions, and
 * folded cards for training, projects and posts. The page reads the shared resignation kind
 * through its own set of lists, one loader for the training rows and the rest from handoverLists.
 * The cards then take their rows from the bill under the names of those lists.
 */
import { erpEmployeeTrainingResign } from '@/api'
import { heldLines, ledLines, undertakenLines, withSuccessor } from '@/bills/personnel/resignation/handover'
import { handoverLists, resignation } from '@/bills/personnel/resignation/resignation'
import { trainingLines } from '@/bills/personnel/resignation/trainingLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

/**
 * lists is rebuilt from scratch, so a list that resignation gains later is loaded here only if it
 * is added below or comes from handoverLists. The annotation holds the copy to the type of the
 * original kind.
 */
const asSubmitted: typeof resignation = {
  ...resignation,
  lists: {
    // The training cards read the rows from the bill under this same key.
    employeeTrainingList: mainId => erpEmployeeTrainingResign({ mainId, pageNo: 1, pageSize: -1 }),
    ...handoverLists(false),
  },
}

export default billDetail(asSubmitted, {
  // Training cards need more than their row: trainingLines also gets the bill's resignation date
  // and two service period rows to place. The three handover lists differ just in the builder that
  // withSuccessor wraps.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['离职人员', bill.employeeId_dictText],
      ['人员编号', bill.employeeNo],
      ['所在部门', bill.departmentId_dictText],
      ['所属团队', bill.teamId_dictText],
      ['所属公司', bill.workUnit_dictText],
      ['岗位名称', bill.positionId_dictText],
      ['职务级别', bill.positionLevelId_dictText],
      ['入职日期', bill.entryTime],
      ['合同到期日期', bill.contractTime],
      ['员工类别', bill.employeeType_dictText],
      ['离职类型', bill.resignType_dictText],
      ['离职原因', bill.resignReason],
      ['备注', bill.remark],
      ['交接说明', bill.handoverDescription],
    ]),
    lines('评价信息', [
      ['离职日期', bill.resignTime],
      ['薪资截止日期', bill.salaryEndDate],
      ['社保截止日期', bill.socialSecurityDeadline],
      ['公积金截止日期', bill.accumulationFundDate],
      ['资产/物品', bill.assets],
      ['借款/次数', bill.loanMoney],
      ['工作交接', bill.workHandover_dictText],
      ['档案资料', bill.profiles],
      ['电脑扣款(元)', bill.computerDeduction],
      ['其他扣款(元)', bill.otherDeduction],
    ]),
    cards(
      '培训扣款(元)',
      () => bill.employeeTrainingList,
      row =>
        trainingLines(row, bill.resignTime, [
          ['服务期限开始时间', row.serviceStartDate],
          ['服务期限结束时间', row.serviceEndDate],
        ]),
      { tab: '培训扣款', folded: true },
    ),
    cards('承接的项目', () => bill.employeeUndertakeProjects, withSuccessor(undertakenLines), { folded: true }),
    cards('负责的项目', () => bill.employeeManagedProjects, withSuccessor(ledLines), { folded: true }),
    cards('任职的岗位', () => bill.employeePostInfos, withSuccessor(heldLines), { folded: true }),
    attachments(bill.attachment),
  ],
})
