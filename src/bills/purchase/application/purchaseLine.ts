/*
 * Turns picked materials into purchase lines, and gives those lines their editable form and their
 * read-only card. Adding needs the bill's category, which is handed to the material dialog; what
 * the user ticks there comes back as new lines. From then on typing a quantity or a price rewrites
 * the line's subtotal.
 */
import { MOST } from '@/bills/shared/amounts'
import { fields } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { type MaterialRecord, projectsPopup } from '@/qx-components/pickers'
import { money, times } from '@/utils/money'
import { askMaterials } from '../askMaterials'
import { materialLine, materialTitle } from '../material'
import type { Application, PurchaseMaterialLine } from './application'

/**
 * The material's materialBill becomes the line's materialBillId, or an empty text when it has
 * none.
 */
export const purchaseLineOf = (material: MaterialRecord): PurchaseMaterialLine => ({
  ...materialLine(material),
  materialBillId: material.materialBill ?? '',
})

function lineFields(line: PurchaseMaterialLine, isTender: boolean) {
  const f = fields(line)
  // Writes the subtotal into the line itself: 3 at 19.99 gives 59.97.
  const reckon = () => (line.allAmount = money(times(line.amount, line.budgetAmount)))
  // Reckons again on leaving too, so the subtotal follows a value that changes only then.
  const figure = { starred: true, onTyped: reckon, onLeft: reckon }
  return [
    f.shown('provisionSmall', isTender ? '采购小类' : '物料小类'),
    !isTender && f.pick('projectId', '请选择关联项目', projectsPopup, { placeholder: '请选择关联项目' }),
    f.shown('materialName', '物料名称'),
    f.shown('materialBillId', '物料编号'),
    f.shown('brand', '品牌'),
    f.shown('specification', '规格型号'),
    f.number('amount', '数量', { ...figure, digit: 0, min: 1, max: MOST }),
    f.shown('unit', '单位'),
    f.money('budgetAmount', '预算单价(元)', figure),
    f.shown('allAmount', '小计金额(元)'),
  ]
}

/** Made once, in `setup`: a total that changes with every digit then leaves the other cards alone. */
export const purchaseLine = (bill: Application, { isTender = false } = {}): RowKind<PurchaseMaterialLine> => ({
  name: materialTitle,
  inPlace: true,
  fields: line => lineFields(line, isTender),
  mayAdd: () => !bill.provisionBroad && '请先选择物料类别',
  // A cancelled dialog answers an empty list, so no line comes. As the category is passed along,
  // the dialog leaves out its own question for it.
  async add() {
    const ticked = await askMaterials({ provisionBroad: bill.provisionBroad, small: { required: '请选择采购小类!' } })
    return ticked.map(purchaseLineOf)
  },
})

/** A line as its approvers read it. */
export const purchaseLineCard = (line: Shown<PurchaseMaterialLine>, { isTender = false } = {}): Line[] => [
  ['采购小类', line.provisionSmall_dictText],
  !isTender && ['关联项目', line.projectId_dictText],
  ['物料名称', line.materialName_dictText],
  ['物料编号', line.materialBillId],
  ['品牌', line.brand],
  ['规格型号', line.specification],
  ['数量', line.amount],
  ['单位', line.unit_dictText],
  ['预算单价(元)', line.budgetAmount],
  ['小计金额(元)', line.allAmount],
]
