/*
 * Describes how a line of a transfer is edited, shown and checked. It is made for one bill, since
 * adding a line and checking its stock both depend on that bill's exporting side.
 */
import { nameIn } from '@/bills/shared/names'
import { MATERIAL_CATEGORIES, MATERIALS } from '@/bills/shared/tableDicts'
import { fields } from '@/fields'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { materialFields, quantityRules } from './stockLine'
import { checkLineStock, StockTransferLine, type Transfer } from './transfer'

export const transferLine = (bill: Shown<Transfer>): RowKind<StockTransferLine> => ({
  record: StockTransferLine,
  name: '物资明细',
  // False allows adding. The stock of a line is asked for in the exporting warehouse, so team and
  // warehouse must be chosen first.
  mayAdd: () => !(bill.exportTeamId && bill.exportWarehouse) && '请先填写调出信息',
  // Another category or material empties the quantity, as it was meant for the former one.
  fields(line) {
    const f = fields(line)
    return [
      ...materialFields(line, () => (line.amount = '')),
      f.shown('brand', '品牌'),
      f.number('amount', '数量', { ...quantityRules, digit: 0 }),
      f.dict('unit', '单位', 'unit_type', { readonly: true }),
      f.area('remark', '备注'),
    ]
  },
  lines: line => [
    ['物料大类', nameIn(line, 'provisionBroad', MATERIAL_CATEGORIES)],
    ['物料小类', nameIn(line, 'provisionSmall', MATERIAL_CATEGORIES)],
    ['物料编号', line.materialBillId],
    ['物料名称', nameIn(line, 'materialName', MATERIALS)],
    ['物料规格', line.specification],
    ['品牌', line.brand],
    ['数量', line.amount],
    ['单位', nameIn(line, 'unit', 'unit_type')],
    ['备注', line.remark],
  ],
  check: line => checkLineStock(bill, line),
  words: { editor: '物资明细' },
})
