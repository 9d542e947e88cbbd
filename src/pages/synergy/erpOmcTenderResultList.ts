/*
 * Shows the result of a tender: the project and its deposit, the unit's own bid, one card per
 * outside bidder, and two groups of attachments. Project, agent and summary lines come from the
 * shared bidLines helpers, and the rest is read straight from the bill and its resultUnitList.
 */
import { agentLines, projectLines, summaryLines } from '@/bills/tender/bidLines'
import { tenderResult } from '@/bills/tender/tenderResult'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

export default billDetail(tenderResult, {
  leaveTo: 'tab',
  // The own bid and the outside bids use the same labels but different sources. For the own bid
  // the unit is a dictionary text, tenderUnit_dictText on the bill; for an outside bidder it is
  // the row's tenderUnit as stored. Swapping one for the other would change what is shown as the
  // unit's name.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.bidResultNo],
      ['日期', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['关联投标档案编号', bill.tenderId_dictText],
      ...projectLines(bill),
      ['开标时间', bill.bidOpeningData],
      ['招标方式', bill.biddingMethod_dictText],
      ['业主单位', bill.ownerUnit_dictText],
      ['联系人', bill.ownerLinkman_dictText],
      ['联系方式', bill.ownerTel],
      ...agentLines(bill),
      ...summaryLines(bill),
      ['招标控制价(元)', bill.controlPrice],
      ['招标代理费(元)', bill.agentFee],
      ['履约保证金形式', bill.bailType_dictText],
      ['履约保证金(元)', bill.bail],
      ['履约保证金退还日期', bill.bailReturnData],
    ]),
    lines('内部投标单位信息', [
      ['投标单位', bill.tenderUnit_dictText],
      ['项目负责人', bill.projectLeading],
      ['投标金额(元)', bill.tenderAmount],
      ['中标结果', bill.bidResult_dictText],
      ['难度系数', bill.complexCoefficient],
      ['成果系数', bill.resultCoefficient],
      ['说明', bill.instruction],
    ]),
    cards(
      '外部投标单位信息',
      () => bill.resultUnitList,
      row => [
        ['投标单位', row.tenderUnit],
        ['投标金额(元)', row.tenderAmount],
        ['中标结果', row.bidResult_dictText],
        ['说明', row.instruction],
      ],
    ),
    attachments(bill.tenderFile, '招标文件'),
    attachments(bill.archivesFile, '归档资料'),
  ],
})
