/*
 * Holds what the bills about a company's seals share: the base record, the names of its head
 * fields and the fields for choosing seals. Subclasses extend the record and hand sealHead to
 * billKind.
 */
import { SealCards } from '@/bills/shared/seal'
import { assign, fields, own } from '@/fields'
import { Bill, type BillKind } from '@/frames/bill'
import { companies, seals } from '@/qx-components/pickers'

/** A bill about some seals of one company. */
export class SealBill extends Bill {
  applyCode = ''
  handlerId = ''
  handlerDeptId = ''
  handlerDeptText = ''
  sealCompany = ''
  /** The seals' ids, joined by ",". */
  ids = ''
}

export const sealHead: BillKind<SealBill>['head'] = {
  number: 'applyCode',
  applicant: 'handlerId',
  department: 'handlerDeptId',
  departmentText: 'handlerDeptText',
}

export const headOrder = { order: ['applicant', 'department', 'time', 'number'] } as const

/** The company, its seals and their cards. */
export function sealFields(bill: SealBill, companyLabel: string) {
  // The seals on offer depend on the company, so picking a company empties ids; otherwise seals of
  // the former one would stay chosen. The cards follow ids.
  const f = fields(bill)
  return [
    f.pick('sealCompany', companyLabel, companies, { required: true, onPick: () => assign(bill, { ids: '' }) }),
    f.pick('ids', '选择印章', seals, {
      multi: true,
      required: '请选择印章!',
      placeholder: '请选择印章',
      query: { sealCompany: bill.sealCompany ?? '' },
    }),
    own(SealCards, { ids: bill.ids ?? '' }),
  ]
}
