/*
 * Shows a salary adjustment with the scale and pay before and after, the new post and the
 * insurance bases. The kind is declared right here from its record type and a single read call,
 * and billDetail then builds the page on it.
 */
import { queryByIdHrSalaryAdjuctment } from '@/api'
import { billKind } from '@/frames/bill'
import { attachments, billDetail, lines } from '@/frames/detail'
import type { Amount } from '@/utils/money'

/** Made at the desk: the phone only decides on it. */
interface PostSalaryAdjustmentBill {
  /**
   * Fields that hold an id or a code are shown through their _dictText companions, which aren't
   * declared in this interface.
   */
  employeeId: string
  employeeNo: string
  departmentId: string
  positionId: string
  beforeSalaryScale: string
  /**
   * Amounts before and after are both stored, so the page shows the two without working out a
   * difference.
   */
  beforeSalary: Amount
  effectiveDate: string
  afterSalaryScale: string
  afterSalary: Amount
  adjustRemark: string
  remark: string
  /**
   * The post moved to, as opposed to positionId, which the page shows as the current post.
   */
  adjustPosition: string
  providentFundUnit: string
  insuredUnit: string
  insuredBase: Amount
  providentFundBase: Amount
  attachment: string
}

/**
 * Only read is given: this kind names no lists and no body.
 */
const salaryAdjustment = billKind<PostSalaryAdjustmentBill>({ read: id => queryByIdHrSalaryAdjuctment({ id }) })

export default billDetail(salaryAdjustment, {
  sections: bill => [
    lines('基本信息', [
      ['申请人', bill.employeeId_dictText],
      ['人员编号', bill.employeeNo],
      ['所在部门', bill.departmentId_dictText],
      ['岗位名称', bill.positionId_dictText],
      ['调整前薪级', bill.beforeSalaryScale_dictText],
      ['调整前薪资(元)', bill.beforeSalary],
      ['生效日期', bill.effectiveDate],
      ['调整后薪级', bill.afterSalaryScale_dictText],
      ['调整后薪资(元)', bill.afterSalary],
      ['调整原因', bill.adjustRemark],
      ['备注', bill.remark],
    ]),
    lines('调岗信息', [
      ['调入岗位', bill.adjustPosition_dictText],
      ['公积金单位', bill.providentFundUnit_dictText],
      ['参保单位', bill.insuredUnit_dictText],
      ['参保基数(元)', bill.insuredBase],
      ['公积金基数(元)', bill.providentFundBase],
    ]),
    attachments(bill.attachment),
  ],
})
