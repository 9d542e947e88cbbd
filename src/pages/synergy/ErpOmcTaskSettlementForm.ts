/*
 * Lays out the detail page of a task settlement, and of the voiding of one. isVoiding switches the
 * rows between the two cases, and the proof files are added only when their field holds something.
 */
import { filesOrNone } from '@/bills/shared/filesButton'
import { isVoiding, settlement } from '@/bills/task/approvals/settlement'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(settlement, {
  leaveTo: 'tab',
  // A voiding bill loses the contract number and name, shows the cancelled settlement in place of
  // the service period, and gains a voiding note further down. The period joins its two ends, so
  // 'a' and 'b' give 'a - b'; a null or undefined end becomes empty text beside the dash. The
  // double negation turns an empty file field into false, the value the other omitted entries use.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.settlementNo],
      ['申请人', bill.applyUser_dictText],
      ['申请部门', bill.applyDept_dictText],
      ['申请时间', bill.applyTime],
      ['项目名称', bill.projectName],
      ['经营团队', bill.teamName_dictText],
      ['业绩归属年度', bill.year_dictText],
      ['签订单位', bill.signUnit_dictText],
      ['项目承接人', bill.undertaker_dictText],
      ['业主单位', bill.ownerUnit_dictText],
      ['联系人', bill.contacts_dictText],
      ['联系方式', bill.contactTel],
      ['业主角色', bill.ownerRole_dictText],
      !isVoiding(bill) && ['合同编号', bill.htbh],
      !isVoiding(bill) && ['合同名称', bill.htmc],
      isVoiding(bill) ? ['项目结算单', bill.cancelSettlementNo] : ['服务期限', [bill.fwqx, bill.fwqxEnd].join(' - ')],
      ['结算方式说明', bill.settlementMethodDescription],
    ]),
    cards(
      '结算信息',
      () => bill.tasks,
      task => [
        ['结算任务', task.billNo],
        ['业务分类', task.categoryName],
        ['生产团队', task.productTeam_dictText],
        ['项目负责人', task.projectLeading_dictText],
        ['结算金额(元)', task.settlementAmount],
        ['委托生产费用(元)', task.cutAmount],
        ['证明材料', filesOrNone(task.taskCompleteAttachment)],
      ],
    ),
    lines(
      '其他信息',
      [
        ['结算款类型', bill.settlementPaymentType_dictText],
        ['结算总金额(元)', bill.totalSettlementAmount],
        ['结算税率', bill.settlementRate_dictText],
        ['结算时间', bill.settlementTime],
        ['结算说明', bill.settlementDescription],
        isVoiding(bill) && ['作废说明', bill.cancelDescription],
      ],
      { tab: false },
    ),
    !!bill.settlementAttachment && attachments(bill.settlementAttachment, '结算证明'),
    !!bill.cancelAttachment && attachments(bill.cancelAttachment, '作废证明'),
  ],
})
