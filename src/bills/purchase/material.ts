import type { Shown } from '@/frames/bill'
import type { MaterialRecord } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** The query of the material picker: bills take audited materials only. */
export const auditedIn = (provisionSmall: string | null) => ({ provisionSmall, auditStatus: '2' })

/** A line that is made of a material at once, and filled in on its card. It has no id until it is stored. */
export interface MaterialLine {
  provisionSmall: string
  /** The material's id; its name stands beside it. */
  materialName: string
  brand: string
  specification: string
  referencePrice: Amount
  unit: Code
  /** The quantity. */
  amount: Amount
  /** The price of one. */
  budgetAmount: Amount
}

export const materialLine = (material: MaterialRecord): Shown<MaterialLine> => ({
  provisionSmall: material.provisionSmall ?? '',
  provisionSmall_dictText: material.provisionSmall_dictText ?? undefined,
  materialName: material.id,
  materialName_dictText: material.materialName ?? undefined,
  brand: material.brand ?? '',
  specification: material.specification ?? '',
  referencePrice: material.referencePrice,
  unit: material.unit ?? '',
  unit_dictText: material.unit_dictText ?? undefined,
  amount: '',
  budgetAmount: '',
})

export const materialTitle = (line: Shown<{ materialName: string }>) => line.materialName_dictText || line.materialName
