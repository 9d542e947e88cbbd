import dayjs from 'dayjs'
import { ownerFields } from '@/bills/shared/owner'
import { assign, fields } from '@/fields'
import type { Contract } from './contract'

/** With `takesType` the bill follows the owner to its enterprise type. */
export function contractOwner(bill: Contract, { takesType = false } = {}) {
  const type = takesType ? 'enterpriseType' : undefined
  const owner = ownerFields(bill, { unit: 'yzdw', contact: 'lxr', phone: 'lxfs', type })
  return [
    owner.unit('业主单位', { required: true }),
    owner.contact('联系人', { locked: !bill.yzdw && '请选择业主单位' }),
    owner.phone('联系方式'),
  ]
}

export const servicePeriod = (bill: Contract, { required = true } = {}) => [
  fields(bill).date('fwqx', '服务期限开始日期', { required, onPick: () => assign(bill, { fwqxEnd: '' }) }),
  fields(bill).date('fwqxEnd', '服务期限结束日期', {
    required,
    min: bill.fwqx,
    check: end => dayjs(end).isBefore(bill.fwqx || end, 'day') && '服务期限结束时间必须大于开始时间!',
  }),
]
