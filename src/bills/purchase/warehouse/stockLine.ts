import { isCount } from '@/bills/shared/amounts'
import { assign, fields, take } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { clientRowId } from '@/frames/form'
import { materials } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import { broadCategories, smallCategories } from '../choices'
import { auditedIn, materialTitle } from '../material'

/** A line whose material is chosen in an editor, one at a time. */
export class StockLine {
  id: string | number = clientRowId()
  provisionBroad = ''
  provisionSmall = ''
  /** The material's id; its name stands beside it. */
  materialName = ''
  /** The material's code. */
  materialBillId = ''
  specification = ''
  brand = ''
  unit: Code = ''
  remark = ''
}

/** What lines that were made at the desk say of their material besides. */
export interface DeskEntries {
  categorizeCodeId?: string
  materialSpecId?: string
  batchNum?: string
}

interface ApprovedLine extends DeskEntries {
  provisionBroad?: string
  provisionSmall?: string
  materialName: string
  materialBillId?: string
  materialBill?: string
  specification?: string
  brand?: string
}

const categoryOf = ({ provisionBroad_dictText: broad, provisionSmall_dictText: small }: Shown<ApprovedLine>) =>
  [broad, small].filter(Boolean).join('-')

/** How a line's card begins for its approvers. The desk and the phone have different names for the same. */
export const approvedLines = (line: Shown<ApprovedLine>, specLabel: string): Line[] => [
  ['物料分类', line.categorizeCodeId_dictText || categoryOf(line)],
  ['物料编号', line.materialBillId || line.materialBill],
  ['物料名称', materialTitle(line)],
  [specLabel, line.materialSpecId_dictText || line.specification],
  !!line.brand && ['品牌', line.brand],
  ['批次号', line.batchNum],
]

export const quantityRules = {
  required: '请输入数量!',
  placeholder: '请输入数量',
  check: isCount,
}

const OF_DESK = ['categorizeCodeId', 'materialSpecId', 'batchNum'] as const

/** From the category down to the material. Each choice empties what hangs on it, the quantity too. */
export function materialFields(line: StockLine & DeskEntries, emptyQuantity: () => void) {
  const f = fields(line)
  /** Approvers see the desk's words first. Lines that were made on the phone have none. */
  function dropOthers() {
    const there = OF_DESK.filter(name => name in line || `${name}_dictText` in line)
    assign<DeskEntries>(line, Object.fromEntries(there.map(name => [name, ''])))
    emptyQuantity()
  }
  function dropMaterial() {
    assign(line, { materialName: '', materialBillId: '', specification: '', unit: '', brand: '' })
    dropOthers()
  }
  return [
    f.dropdown('provisionBroad', '物料大类', broadCategories, {
      text: 'categoryName',
      required: '请选择采购大类!',
      onPick() {
        assign(line, { provisionSmall: '' })
        dropMaterial()
      },
    }),
    f.dropdown('provisionSmall', '物料小类', smallCategories, {
      text: 'categoryName',
      query: { parentId: line.provisionBroad },
      required: '请选择采购小类!',
      locked: !line.provisionBroad && '请先选择物料大类',
      onPick: dropMaterial,
    }),
    f.shown('materialBillId', '物料编号'),
    f.pick('materialName', '物料名称', materials, {
      required: true,
      query: auditedIn(line.provisionSmall),
      onPick(material) {
        take(line, material, ['specification', 'unit', 'brand'], { materialBillId: 'materialBill' })
        dropOthers()
      },
    }),
    f.shown('specification', '规格型号'),
  ]
}
