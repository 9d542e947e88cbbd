/*
 * Displays one material record and its attachments, wrapped under a page header. The field names
 * ohterOne and ohterTwo are spelled as the record has them and must match it.
 */
import { underHeader } from '@/bills/registers/look'
import { material } from '@/bills/registers/material'
import { attachments, billView, lines } from '@/frames/detail'

const view = billView(material, {
  sections: record => [
    lines('基础信息', [
      ['物料名称', record.materialName],
      ['物料编码', record.materialBill],
      ['物料大类', record.provisionBroad_dictText],
      ['物料小类', record.provisionSmall_dictText],
      ['规格型号', record.specification],
      ['品牌', record.brand],
      ['制造商', record.manufacturer],
      ['产地', record.production],
      ['参考价格（元）', record.referencePrice],
      ['单位', record.unit_dictText],
      ['其他属性1', record.ohterOne],
      ['其他属性2', record.ohterTwo],
      ['备注', record.remark],
    ]),
    attachments(record.attachment, '附件信息', { tab: '附件信息' }),
  ],
})

/**
 * The wrapped view is what gets exported; view alone would lack the 物料管理 header.
 */
export default underHeader('物料管理', view)
