/*
 * Edits the base data of a material on a sub page of the material form. Labels marked 非必填 are the
 * optional ones, and the price has a check of its own.
 */
import type { Material } from '@/bills/registers/material'
import { categoryField, longText, subCategoryField } from '@/bills/registers/parts'
import { subPage } from '@/bills/registers/subPage'
import { fields, section } from '@/fields'
import { is } from '@/utils/codes'

export default subPage<Material>('ErpMaterialBaseForm', {
  title: '基础信息',
  fixed: { commercialType: 2 },
  // The material number is read-only, so the user sees it but can't enter it here.
  sections(material) {
    const f = fields(material)
    return [
      section('', [
        f.text('materialBill', '物料编码(非必填)', { readonly: true }),
        categoryField(material),
        subCategoryField(material),
        f.text('materialName', '物料名称', { maxlength: 100 }),
        f.text('specification', '规格型号'),
        f.text('brand', '品牌(非必填)', { placeholder: '请输入品牌' }),
        f.text('manufacturer', '制造商(非必填)', { placeholder: '请输入制造商' }),
        f.text('production', '产地(非必填)', { placeholder: '请输入产地' }),
        f.money('referencePrice', '参考价格(元)', { placeholder: '请输入参考价格(元)' }),
        f.dict('unit', '单位(非必填)', 'unit_type', { placeholder: '请选择单位' }),
        longText(material, 'ohterOne', '其他属性1', '其他属性1(非必填)'),
        longText(material, 'ohterTwo', '其他属性2', '其他属性2(非必填)'),
        longText(material, 'remark', '备注', '备注(非必填)'),
      ]),
    ]
  },
  // Zero can come as a number or as formatted text, so both are compared: '0.00' gives the
  // message, 12.5 gives false.
  check: ({ referencePrice }) => is(referencePrice, 0, '0.00') && '参考价格不能为零',
})
