/*
 * Lists materials with a search by name and a filter by category and subcategory. The register
 * list frame takes the request, the card lines and the row actions from here, and gets the paths
 * of the form and the detail page to open.
 */
import { h } from 'vue'
import { erpMaterialApi } from '@/api/registers'
import { materialActs } from '@/bills/registers/auditActs'
import type { Material } from '@/bills/registers/material'
import { categoryField, subCategoryField } from '@/bills/registers/parts'
import { registerList } from '@/bills/registers/registerList'
import { customSelectPerson } from '@/custom-qx-components/plainNames'

/**
 * Starts with both choices empty; the two filter fields edit this record.
 */
class Filter {
  provisionBroad = ''
  provisionSmall = ''
}

export default registerList<Material, Filter>({
  title: '物料管理',
  list: erpMaterialApi.list,
  search: ['materialName', '请输入物料名称'],
  filter: { record: Filter, fields: filter => [categoryField(filter), subCategoryField(filter)] },
  // The row carries the handler's id, so a disabled person select stands in as a plain display of
  // it.
  heading: row => h(customSelectPerson, { value: row.handlerId, disabled: true }),
  card: row => [
    ['物料编码', row.materialBill],
    ['物料名称', row.materialName],
    ['物料大类', row.provisionBroad_dictText],
    ['物料小类', row.provisionSmall_dictText],
    ['参考价格(元)', row.referencePrice],
    ['审核状态', row.auditStatus_dictText],
  ],
  acts: materialActs,
  form: '/pages/purchase/ErpMaterialForm',
  detail: '/pages/synergy/ErpMaterialListDetail',
})
