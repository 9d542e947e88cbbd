/*
 * Displays a purchase order in four parts: basic lines, material rows, the payment plan and other
 * files. Coded values such as the order type are shown through their dictionary text, and numbers
 * such as price, tax rate and amount appear as stored, without being recalculated.
 */
import { purchaseOrder } from '@/bills/contract/srm/purchaseOrder'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

export default billDetail(purchaseOrder, {
  // The change type and change reason appear only when applyType is 2, each at its own place in
  // the block. The two payment amounts on a plan card are separate fields: paymentAmount and the
  // order's own orderPayAmount.
  sections: order => [
    lines('基本信息', [
      ['单据编号', order.billNo],
      ['申请时间', order.createTime],
      ['申请人', order.handlerId_dictText],
      ['申请部门', order.handlerDeptId_dictText],
      ['合同编号', order.contractNo],
      ['订单类型', order.orderType_dictText],
      is(order.applyType, 2) && ['变更类型', order.changeType_dictText],
      ['合同名称', order.contractId_dictText],
      ['费用类型', order.feeType_dictText],
      ['费用所属团队', order.teamId_dictText],
      ['费用所属公司', order.qddw_dictText],
      ['项目编号', order.projectNo],
      ['项目名称', order.projectId_dictText],
      ['任务编号', order.taskId_dictText],
      is(order.applyType, 2) && ['变更原因', order.changeReason],
    ]),
    cards(
      '明细信息',
      () => order.materials,
      row => [
        ['持有属性', row.holdingAttribute_dictText],
        ['物料分类', row.categorizeCodeId_dictText],
        ['物料编号', row.materialNum],
        ['物料名称', row.materialName],
        ['规格型号', row.specification],
        ['基础单位', row.unit_dictText],
        ['采购数量', row.amount],
        ['单价(元)', row.unitPrice],
        ['发票类型', row.invoiceType_dictText],
        ['税率(%)', row.taxRate],
        ['金额(元)', row.totalAmount],
      ],
    ),
    cards(
      '付款计划',
      () => order.payments,
      row => [
        ['款项名称', row.contractPayment_dictText],
        ['付款比例(%)', row.ratioPayment],
        ['金额(元)', row.paymentAmount],
        ['订单付款金额(元)', row.orderPayAmount],
        ['备注', row.remark],
      ],
    ),
    attachments(order.otherFile),
  ],
})
