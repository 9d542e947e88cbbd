/*
 * Lays out the detail page of a purchase requirement, with its head rows, material lines and
 * files. The note at the material cards totals the lines.
 */
import { h } from 'vue'
import { requirement } from '@/bills/purchase/application/requirement'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { money, sum } from '@/utils/money'

/**
 * The figure in the note is summed from allAmount on the lines, not taken from
 * purchaseBudgetAmount, which the head shows. Lines of 100 and 250 give money(350).
 */
const budgetLine = (total: number) =>
  h('span', ['采购总预算：', h('b', { style: 'color: var(--danger)' }, money(total)), '元'])

export default billDetail(requirement, {
  earlierNodes: false,
  // The note is a function, so the sum is worked out when it is called and follows the detail
  // list.
  sections: bill => [
    lines('基本信息', [
      ['采购需求编号', bill.purchaseBill],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      ['申请时间', bill.createTime],
      ['费用所属团队', bill.teamId_dictText],
      ['关联项目名称', bill.projectId_dictText],
      ['关联项目编号', bill.projectNo],
      ['采购需求类型', bill.provisionBroadType_dictText],
      ['合计金额(元)', bill.purchaseBudgetAmount],
      ['期望到货日期', bill.expectedDeliveryDate],
      ['采购方式', bill.procurementMethod_dictText],
      ['采购需求与项目描述', bill.purchaseTitle],
      ['采购事由', bill.purchaseReason],
    ]),
    cards(
      '物料明细',
      () => bill.detailList,
      line => [
        ['物料分类', line.categorizeCodeId_dictText],
        ['物料编号', line.materialBillId],
        ['物料名称', line.materialName],
        ['规格型号', line.specification],
        ['基础单位', line.unit_dictText],
        ['采购数量', line.amount],
        ['预算单价(元)', line.budgetAmount],
        ['小计金额(元)', line.allAmount],
      ],
      { folded: true, note: () => budgetLine(sum(bill.detailList, 'allAmount')) },
    ),
    attachments(bill.purchaseFile),
  ],
})
