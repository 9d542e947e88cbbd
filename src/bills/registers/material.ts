import { erpMaterialApi as api } from '@/api/registers'
import { billKind } from '@/frames/bill'
import type { Code } from '@/utils/codes'

export class Material {
  id?: string
  materialBill = ''
  provisionBroad = ''
  provisionSmall = ''
  materialName = ''
  specification = ''
  brand = ''
  manufacturer = ''
  production = ''
  referencePrice: string | number = ''
  unit: Code = ''
  ohterOne = ''
  ohterTwo = ''
  remark = ''
  attachment?: string

  // The server's own.
  auditStatus?: Code
  handlerId?: string
}

export const material = billKind({
  record: Material,
  read: async id => (id ? api.queryById({ id }) : undefined),
  // The server gives the code. A second save from the page that has added the material must not erase it.
  body: record => (record.id && record.materialBill === '' ? { ...record, materialBill: undefined } : record),
  add: api.add,
  edit: api.edit,
})
