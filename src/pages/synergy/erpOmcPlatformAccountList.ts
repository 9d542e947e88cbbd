/*
 * Lays out one platform account record as a single section of label and value pairs. Both
 * passwords go through masked before they reach the page, and each pair of dates is folded into
 * one value by period. The change type and the platform number are listed just for bills that
 * isChange accepts.
 */
import { isChange, platformAccount } from '@/bills/tender/platformAccount'
import { billDetail, coded, lines } from '@/frames/detail'

/**
 * The result has six dots whatever the password's length, so not even the length is shown; null
 * and an empty string both give an empty string.
 */
const masked = (password: string | null) => (password ? '••••••' : '')
/**
 * A missing date leaves its side blank: ('2024-01-01', null) gives '2024-01-01至', and two nulls
 * give a bare '至', so the result is never an empty string.
 */
const period = (first: string | null, last: string | null) => `${first ?? ''}至${last ?? ''}`

export default billDetail(platformAccount, {
  sections: bill => [
    lines('基本信息', [
      ['单据编号', bill.ptzhbm],
      ['申请时间', bill.createTime],
      ['申请人', bill.proposer_dictText],
      ['申请部门', bill.proposerDeptId_dictText],
      isChange(bill) && ['变更类型', bill.changeStatus_dictText],
      isChange(bill) && ['平台编号', coded(bill.plfId, 'erp_omc_platform_account_final,ptzhbm,id')],
      ['平台名称', bill.ptmc],
      ['网址', bill.wz],
      ['保管人', bill.bgr_dictText],
      ['会员单位', bill.hydw],
      ['登录名', bill.dlm],
      ['密码', masked(bill.mm)],
      ['会员等级', bill.hydj],
      ['ca锁密码', masked(bill.casmm)],
      ['ca锁个数', bill.casgs],
      ['备注', bill.bz],
      ['平台注册授权联系人', bill.platformContacts],
      ['联系方式', bill.platformContactsTel],
      ['会员有效期始', period(bill.hyyxqs, bill.hyyxqe)],
      ['ca锁有效期始', period(bill.casyxqs, bill.casyxqe)],
    ]),
  ],
})
