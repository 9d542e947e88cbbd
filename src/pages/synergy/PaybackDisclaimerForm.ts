/*
 * Detail page through which approvers read a payback disclaimer: project, contract, tasks and the
 * exemptions asked for. The bill is wrapped by forApprovers, and checkDisclaimer is given to the
 * frame as its check. Both card lists turn stored codes into text with one set of dictionaries
 * that setup derives from the bill.
 */
import { forApprovers } from '@/bills/audit/auditBill'
import { dictionariesOf } from '@/bills/audit/dictionaries'
import { checkDisclaimer, disclaimer, taskLines } from '@/bills/audit/disclaimer'
import { exemptedParty, monthsOf } from '@/bills/audit/exemption'
import { attachments, billDetail, cards, coded, lines } from '@/frames/detail'

export default billDetail(forApprovers(disclaimer), {
  // Made once here and handed to sections, so the task cards and the exemption cards share the
  // same dictionaries. A payment name, for example, is stored as a code that dictionaries.text
  // looks up under paymentName, and exemptedParty needs them to name who is exempted.
  setup: bill => ({ dictionaries: dictionariesOf(bill) }),
  check: checkDisclaimer,
  sections: (bill, { dictionaries }) => [
    lines('基本信息', [
      ['标题', bill.bpmBizTitle],
      ['单据编号', bill.billNo],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
    ]),
    lines(
      '项目信息',
      [
        ['项目名称', bill.projectId_dictText],
        ['项目编号', bill.projectNo],
        ['项目承接人', bill.undertaker_dictText],
        ['经营团队', bill.managementTeam_dictText],
        ['业绩归属年度', bill.year],
        ['签订单位', bill.signUnit_dictText],
        ['业主单位', bill.ownerUnit_dictText],
        ['合同名称', bill.contractId_dictText],
        ['合同额（元)', bill.contractAmount],
        ['实收款总额（元）', bill.totalAmountReceived],
        ['无法按期回款原因', bill.reason],
      ],
      { tab: false },
    ),
    cards(
      '任务信息',
      () => bill.taskInfoList,
      task => taskLines(task, dictionaries, '业务分类'),
      { tab: false },
    ),
    cards(
      '免责信息',
      () => bill.disclaimerInfoList,
      row => [
        ['款项名称', dictionaries.text('paymentName', row.paymentName)],
        ['应收款金额', row.amountReceivable],
        ['豁免类型', coded(row.exemptionType, 'exemption_type')],
        ['豁免对象', exemptedParty(row, dictionaries)],
        ['豁免考核月份', monthsOf(row, ' ~ ')],
        ['豁免罚款金额', row.exemptionPenaltyAmount],
      ],
      { tab: false },
    ),
    attachments(bill.taskFile),
  ],
})
