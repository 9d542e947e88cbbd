import dayjs from 'dayjs'
import { ownerFields, type PhoneOptions } from '@/bills/shared/owner'
import { assign, fields } from '@/fields'
import { convertCurrency } from '@/utils/money'
import type { Contract } from './contract'

/** With `takesType` the bill follows the owner to its enterprise type. All else is the telephone's. */
export function contractOwner(bill: Contract, { takesType, ...phone }: PhoneOptions & { takesType?: boolean } = {}) {
  const type = takesType ? 'enterpriseType' : undefined
  const owner = ownerFields(bill, { unit: 'yzdw', contact: 'lxr', phone: 'lxfs', type })
  return [
    owner.unit('业主单位', { required: true }),
    owner.contact('联系人', { locked: !bill.yzdw && '请选择业主单位' }),
    owner.phone('联系方式', phone),
  ]
}

/** An end that was chosen before there was a beginning stays: its own check tells whether it fits. */
const leaveFormerEnd = (bill: Contract, former: Contract['fwqx']) => () => {
  if (former) assign(bill, { fwqxEnd: '' })
}

export const servicePeriod = (
  bill: Contract,
  { required = true, tooEarly = '服务期限结束时间必须大于开始时间!' } = {},
) => [
  fields(bill).date('fwqx', '服务期限开始日期', { required, onPick: leaveFormerEnd(bill, bill.fwqx) }),
  fields(bill).date('fwqxEnd', '服务期限结束日期', {
    required,
    min: bill.fwqx,
    check: end => dayjs(end).isBefore(bill.fwqx || end, 'day') && tooEarly,
  }),
]

/** The period where it can only be read: its two days, or nothing. */
export const periodText = ({ fwqx, fwqxEnd }: Partial<Contract>) =>
  fwqx && fwqxEnd ? `${fwqx.slice(0, 10)}~${fwqxEnd.slice(0, 10)}` : ''

export function writeCapitals(bill: Contract) {
  bill.bchtedx = convertCurrency(bill.bchte ?? '')
}

/** The amount, and below it its capitals. `follow` writes what else hangs on it. */
export function amountFields(bill: Contract, label: string, follow?: () => void) {
  function write() {
    writeCapitals(bill)
    follow?.()
  }
  return [
    fields(bill).money('bchte', `${label}(元)`, { required: '请输入本次合同额!', onTyped: write, onLeft: write }),
    fields(bill).shown('bchtedx', `${label}大写`),
  ]
}
