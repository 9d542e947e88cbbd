/*
 * Read-only detail page for a car repair, with the head data, one card per repair row and the
 * attachments. It uses the form's bill definition with a different reader for the rows.
 */
import { carMaintenance, repairLines, repairsUpTo } from '@/bills/office/cars/carMaintenance'
import { attachments, billDetail, cards, lines } from '@/frames/detail'

/**
 * A copy, so the definition the form imports stays unchanged. Only lists is replaced, with the
 * reader that repairsUpTo builds for 1000.
 */
const shownMaintenance: typeof carMaintenance = { ...carMaintenance, lists: repairsUpTo(1000) }

export default billDetail(shownMaintenance, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.documentNo],
      ['申请人', bill.handlerId_dictText],
      ['申请时间', bill.createTime],
      ['申请部门', bill.applyDept_dictText],
      ['经营团队', bill.managementTeam_dictText],
      ['车牌号', bill.carId_dictText],
      ['修报类型', bill.repairReportType_dictText],
      ['维修厂', bill.repairShop],
      ['当前里程数(km)', bill.carKilometers],
      ['保险到期时间', bill.insuranceEndTime],
      ['维修情况说明', bill.faultCause],
      ['备注', bill.remark],
    ]),
    cards(
      '维修明细',
      () => bill.erpCarMaintenanceDetailsList,
      repair => repairLines(repair, '维修金额(元)'),
    ),
    attachments(bill.fileInfo),
  ],
})
