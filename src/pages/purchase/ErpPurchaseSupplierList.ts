/*
 * Lists suppliers with a search by company name and a filter by applicant. What a card shows
 * depends on the row and on the list it stands in, which the frame passes as listed.
 */
import { h } from 'vue'
import { erpPurchaseSupplierApi } from '@/api/registers'
import { supplierActs } from '@/bills/registers/auditActs'
import { inRed } from '@/bills/registers/look'
import { registerList } from '@/bills/registers/registerList'
import { AUDITED, TO_SUBMIT } from '@/bills/registers/rules'
import type { Supplier } from '@/bills/registers/supplier'
import { fields } from '@/fields'
import { persons } from '@/qx-components/pickers'

/**
 * Holds the chosen applicant's id, empty until one is picked.
 */
class Filter {
  proposer = ''
}

export default registerList<Supplier, Filter>({
  title: '供应商管理',
  list: erpPurchaseSupplierApi.list,
  search: ['enterpriseName', '请输入企业名称'],
  filter: {
    record: Filter,
    fields: filter => [fields(filter).pick('proposer', '申请人', persons, { placeholder: '请选择人员' })],
    resetsSearch: true,
  },
  // The red mark needs both the list of suppliers to submit and a reject reason; in another list
  // the same row shows its name alone.
  heading: (row, listed) =>
    h('span', [row.enterpriseName, listed === TO_SUBMIT && !!row.rejectExcuse && inRed('【驳回】')]),
  // The credit rating line is left out unless the audited list is shown and the row has a rating
  // text.
  card: (row, listed) => [
    ['申请人', row.proposer_dictText],
    ['企业信用代码', row.enterpriseCreditCode],
    ['注册时间', row.registerDate],
    ['物料大类', row.provisionBroad_dictText],
    ['物料小类', row.provisionSmallRel],
    listed === AUDITED && row.creditRating_dictText && ['授信等级', row.creditRating_dictText],
    ['审核状态', row.auditStatus_dictText],
  ],
  acts: supplierActs,
  form: '/pages/purchase/ErpPurchaseSupplierForm',
  detail: '/pages/synergy/ErpPurchaseSupplierListDetail',
})
