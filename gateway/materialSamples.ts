import type { Row } from './area'
import type { Samples } from './samples'

/** Up to three audited materials of one category, as the lines of bills name them. */
export function someMaterials(samples: Samples, provisionBroad: string = anyCategory(samples)) {
  const offered = samples.db
    .table('erpMaterial')
    .rows.filter(row => isAudited(row) && row.provisionBroad === provisionBroad)
  return samples.some(offered, samples.whole(2, 3)).map(material => ({
    provisionBroad,
    provisionSmall: material.provisionSmall as string,
    materialName: material.id,
    materialBillId: material.materialBill as string,
    brand: material.brand as string,
    specification: material.specification as string,
    unit: material.unit as string,
    referencePrice: Number(material.referencePrice),
  }))
}

export const anyCategory = (samples: Samples): string => samples.of('erpMaterial', isAudited).provisionBroad

export const dealersIn = ({ db }: Samples, provisionBroad: string) =>
  db.table('erpPurchaseSupplier').find({ provisionBroad }).filter(isAudited)

/** The desktop keeps a material's name where the phone keeps its id, and says more of it. */
export const asAtTheDesk = (samples: Samples, line: ReturnType<typeof someMaterials>[number]) => ({
  ...line,
  materialId: line.materialName,
  materialName: samples.db.titleOf(line.materialName),
  categorizeCodeId: line.provisionSmall,
  materialSpecId_dictText: line.specification,
  batchNum: `PC${samples.date(-200, -20).replaceAll('-', '')}`,
})

const isAudited = (record: Row) => String(record.auditStatus) === '2'
