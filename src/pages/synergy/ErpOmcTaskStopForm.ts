/*
 * Lays out the detail page of a request to stop a task. The project's and the task's data sit in
 * one flat bill, told apart by the prefixes project and task. Several codes go through coded with
 * a dictionary to become text, while fields ending in _dictText are shown as they are.
 */
import { estimated } from '@/bills/shared/pricing'
import { COMPANIES, contactsOf, COUNTERPARTIES, STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { taskStop } from '@/bills/task/approvals/taskStop'
import { headLines } from '@/bills/task/lines'
import { isAccounted, isRated, needsEngineer } from '@/bills/task/roles'
import { attachments, billDetail, coded, lines, place, type Line } from '@/frames/detail'
import { isId } from '@/utils/dictionaries'

export default billDetail(taskStop, {
  leaveTo: 'tab',
  sections(bill) {
    // estimated takes an object with a pricingMode, which this bill holds as projectPricingMode.
    // The two task amounts are therefore labelled by the project's pricing and not by the task's
    // own, which has its row just above them.
    const project = { pricingMode: bill.projectPricingMode }
    // Built for any bill but spread in only when isRated holds. The Line[] type keeps the pairs
    // from widening to plain arrays.
    const ratings: Line[] = [
      ['审批级别', bill.taskApprovalLevel_dictText],
      ['审批系数', bill.taskApprovalCoefficient],
      ['行业类别', bill.taskIndustryCategory_dictText],
      ['行业系数', bill.taskIndustryCoefficient],
      ['复杂程度', bill.taskComplexity_dictText],
      ['复杂系数', bill.taskComplexCoefficient],
    ]
    // The contact's dictionary depends on the owner, so it is looked up only when projectOwnerUnit
    // passes isId; otherwise the row stays, with an empty value.
    return [
      lines('基本信息', headLines(bill)),
      lines('项目信息', [
        ['项目名称', bill.projectName],
        ['项目档案编号', bill.projectFinalNo],
        ['经营团队', coded(bill.projectTeamName, TEAMS)],
        ['项目承接人', coded(bill.projectUndertaker, STAFF)],
        ['立项日期', bill.projectEstablishDate],
        ['签订单位', coded(bill.projectSignUnit, COMPANIES)],
        ['业绩归属年度', bill.projectYear_dictText],
        ['业主单位', coded(bill.projectOwnerUnit, COUNTERPARTIES)],
        ['联系人', isId(bill.projectOwnerUnit) ? coded(bill.projectContacts, contactsOf(bill.projectOwnerUnit)) : ''],
        ['联系方式', bill.projectContactTel],
        ['项目所在地址', place(bill.projectAreaCode, bill.projectAddress)],
        ['项目来源', coded(bill.projectSource, 'xmly_type')],
        ['项目计价方式', bill.projectPricingMode_dictText],
        ['预计合同额(元)', bill.projectEstimatedContractAmount],
        ['预计合同额大写', bill.projectEstimatedContractcapitalChineseAmount],
        ['预计经营绩效(元)', bill.projectBusinessPerformance],
        ['立项事由及说明', bill.projectEstablishReason],
      ]),
      lines('待终止任务', [
        ['任务档案编号', bill.taskFinalNo],
        ['业务分类', bill.taskCategoryName],
        ['计价方式', bill.taskPricingMode_dictText],
        [estimated(project, '分配合同额(元)'), bill.taskContractAmount],
        [estimated(project, '委托生产费用(元)'), bill.taskCutContractAmount],
        ['生产团队', bill.taskProductTeam_dictText],
        ['任务类型', bill.taskType_dictText],
        ['实施部门', bill.taskExecuteDepart_dictText],
        ['部门负责人', bill.taskMinister_dictText],
        ['项目负责人', bill.taskProjectLeading_dictText],
        needsEngineer(bill) && ['审核工程师', bill.taskApprovalEngineer_dictText],
        ...(isRated(bill) ? ratings : []),
        isAccounted(bill) && ['是否出具报告', bill.taskIsOutReport_dictText],
        isAccounted(bill) && ['费用核算方式', bill.taskExpenseAccountingMethod_dictText],
        ['作废说明', bill.stopDescribe],
      ]),
      attachments(bill.projectAttachment, '项目附件'),
      attachments(bill.stopAttachment, '任务附件'),
    ]
  },
})
