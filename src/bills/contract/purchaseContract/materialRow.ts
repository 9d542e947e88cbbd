/*
 * Describes a material row of a purchase contract twice: as lines to read and as fields to edit.
 * The fields form a chain from category to subcategory to material, in which each choice narrows
 * the next query and clears what depended on the former choice. Code, brand, specification and
 * unit are read-only because they come from the picked material.
 */
import { erpPurchaseCategoryChildList, erpPurchaseCategoryList } from '@/api'
import { isCount, isPositive } from '@/bills/shared/amounts'
import { MATERIAL_CATEGORIES, MATERIALS } from '@/bills/shared/tableDicts'
import { assign, fields, own, take } from '@/fields'
import { coded, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { materials } from '@/qx-components/pickers'
import { priceOf } from './figures'
import MaterialTick from './MaterialTick.vue'
import { PurchaseContractSupplyRow } from './purchaseContract'

/** The approvers' cards have the code before the name. */
export function materialLines(row: Shown<PurchaseContractSupplyRow>, { codeFirst = false } = {}): Line[] {
  // The text that came with the row wins; without it the stored code is passed to `coded` with its
  // dictionary.
  const name: Line = ['物料名称', row.materialName_dictText || coded(row.materialName, MATERIALS)]
  const code: Line = ['物料编号', row.materialBillId]
  return [
    ['采购大类', row.provisionBroad_dictText || coded(row.provisionBroad, MATERIAL_CATEGORIES)],
    ['采购小类', row.provisionSmall_dictText || coded(row.provisionSmall, MATERIAL_CATEGORIES)],
    ...(codeFirst ? [code, name] : [name, code]),
    ['品牌', row.brand],
    ['规格型号', row.specification],
    ['单位', row.unit_dictText || coded(row.unit, 'unit_type')],
    ['数量', row.amount],
    ['单价(元)', row.unitPrice],
    ['总价(元)', priceOf(row)],
    ['备注', row.remark],
  ]
}

/**
 * Everything that belongs to one particular material, including the quantity and price entered for
 * it.
 */
const ofNoMaterial = {
  materialBillId: null,
  specification: null,
  unit: null,
  brand: null,
  amount: null,
  unitPrice: null,
}
const category = { required: true, placeholder: '请选择', text: 'categoryName' } as const

export const materialRow: RowKind<PurchaseContractSupplyRow> = {
  record: PurchaseContractSupplyRow,
  name: '物料信息',
  lines: materialLines,
  fields(row) {
    const f = fields(row)
    return [
      f.dropdown('provisionBroad', '采购大类', erpPurchaseCategoryList, {
        ...category,
        // The subcategory goes too, since its query is bound to the category by `parentId`.
        onPick: () => assign(row, { provisionSmall: '', materialName: null, ...ofNoMaterial }),
      }),
      f.dropdown('provisionSmall', '采购小类', erpPurchaseCategoryChildList, {
        ...category,
        query: { parentId: row.provisionBroad },
        onPick: () => assign(row, { materialName: null, ...ofNoMaterial }),
      }),
      f.pick('materialName', '物料名称', materials, {
        required: true,
        query: { provisionSmall: row.provisionSmall, auditStatus: '2' },
        // An imported row may lack its material's code.
        again: !row.materialBillId,
        // The order matters: clearing after `take` would wipe the values just copied. Confirming
        // the same material skips the clearing, so a quantity of 5 stays, yet its code is still
        // filled in where it was lacking. A result without an id copies nothing.
        onPick(material, _, isOther) {
          if (isOther) assign(row, ofNoMaterial)
          if (material.id) take(row, material, ['specification', 'unit', 'brand'], { materialBillId: 'materialBill' })
        },
      }),
      f.text('materialBillId', '物料编号', { required: true, readonly: true }),
      f.text('brand', '品牌', { readonly: true }),
      f.text('specification', '规格型号', { readonly: true }),
      f.dict('unit', '单位', 'unit_type', { readonly: true }),
      f.number('amount', '数量', { required: true, digit: 0, min: 1, check: isCount }),
      f.money('unitPrice', '单价(元)', { required: true, check: isPositive('请输入正确的金额!') }),
      f.area('remark', '备注'),
    ]
  },
}

/**
 * Shares fields and lines with `materialRow` and only puts a tick box before each row.
 */
export const tickedMaterialRow: typeof materialRow = { ...materialRow, before: row => own(MaterialTick, { row }) }
