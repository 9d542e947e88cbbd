/*
 * Shows a stock take with its adjustment state and one folded card per counted material. The
 * shared stockTake kind is used unchanged, so its own readers also supply detailList.
 */
import { stockTake } from '@/bills/purchase/warehouse/stockTake'
import { billDetail, cards, lines } from '@/frames/detail'

export default billDetail(stockTake, {
  earlierNodes: false,
  // Nothing is calculated here: 盈亏数量 is the stored profitLossNum, not the difference between the
  // counted and the stock quantity beside it. If the three don't agree, the cause lies in the
  // stored row and not on this page.
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.billNo],
      ['盘点人', bill.employeeId_dictText],
      ['所属部门', bill.departmentId_dictText],
      ['盘点时间', bill.checkDate],
      ['调整状态', bill.adjustType_dictText],
      ['调整时间', bill.adjustmentDate],
    ]),
    cards(
      '仓库明细',
      () => bill.detailList,
      line => [
        ['物品存放仓库', line.storehouseId_dictText],
        ['物料分类', line.categorizeCodeId_dictText],
        ['物料编号', line.materialBillId],
        ['物料名称', line.materialId_dictText],
        ['规格型号', line.materialSpecId_dictText],
        ['批次号', line.batchNum],
        ['单价(元)', line.unitPrice],
        ['库存数量', line.warehouseNum],
        ['盘点数量', line.checkNum],
        ['盈亏数量', line.profitLossNum],
        ['盘点说明', line.checkRemark],
      ],
      { folded: true },
    ),
  ],
})
