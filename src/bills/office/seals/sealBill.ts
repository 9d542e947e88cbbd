import { shallowRef } from 'vue'
import { assign, fields, own } from '@/fields'
import { Bill, type BillKind } from '@/frames/form'
import { companies, seals, type SealRecord } from '@/qx-components/pickers'
import SealFormInfo from '@/qx-components/seal/SealFormInfo.vue'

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

/** For a form's `setup`. Answers what draws the company, its seals and their cards. */
export function useSealChoice(bill: SealBill, companyLabel: string) {
  const f = fields(bill)
  const read = shallowRef<{ ids: string; records: SealRecord[] }>()
  // When the newest choice can't be read, those of the former one must not pass for it.
  const chosen = () => (read.value?.ids === bill.ids ? (read.value?.records ?? []) : [])

  return () => [
    f.pick('sealCompany', companyLabel, companies, { required: true, onPick: () => assign(bill, { ids: '' }) }),
    f.pick('ids', '选择印章', seals, {
      multi: true,
      required: '请选择印章!',
      placeholder: '请选择印章',
      query: { sealCompany: bill.sealCompany ?? '' },
      onRead: records => (read.value = { ids: bill.ids, records }),
    }),
    ...chosen().map(item => own(SealFormInfo, { item })),
  ]
}
