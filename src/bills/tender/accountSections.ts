/*
 * Lays out the form of a platform account, once for an application and once for a change to an
 * existing account. Both share the section with the account's own data. On a change, picking an
 * account fills that section in, and a cancellation locks it except for the remarks.
 */
import { isMobile } from '@/bills/shared/telephone'
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head } from '@/frames/form'
import { persons, platformAccounts } from '@/qx-components/pickers'
import { fromAccount, isCancel, isChange, type PlatformAccountBill } from './platformAccount'

/** People leave the scheme out when they name a site. */
const WEB_ADDRESS = /^(https?:\/\/)?[\p{L}\d-]+(\.[\p{L}\d-]+)+(:\d{1,5})?([/?#]\S*)?$/iu

/**
 * Follows the convention of the field checks: false when the text will do, else the message. A
 * bare host with a port passes, while a name without a dot or an empty text does not.
 */
export const isWebAddress = (text: string) => !WEB_ADDRESS.test(text) && '请输入正确的网址!'

function accountSection(bill: PlatformAccountBill, { readonly = false, caPlaceholder = '' } = {}) {
  const f = fields(bill)
  const required = { required: true, readonly }
  return section('基本信息', [
    f.text('ptmc', '平台名称', required),
    f.text('wz', '网址', { ...required, check: isWebAddress }),
    f.pick('bgr', '保管人', persons, required),
    f.text('hydw', '会员单位', required),
    f.text('dlm', '登录名', required),
    f.secret('mm', '密码', required),
    f.text('hydj', '会员等级', { readonly }),
    f.range('hyyxqs', 'hyyxqe', '会员有效期', required),
    f.secret('casmm', 'ca锁密码', required),
    f.number('casgs', 'ca锁个数', { readonly, digit: 0, min: 0 }),
    f.range('casyxqs', 'casyxqe', 'ca锁有效期', { required: '请选择ca锁有效期', readonly, placeholder: caPlaceholder }),
    f.area('bz', '备注'),
    f.text('platformContacts', '平台注册授权联系人', { readonly }),
    f.text('platformContactsTel', '联系方式', { readonly, keyboard: 'tel', check: isMobile() }),
  ])
}

export function applicationSections(bill: Shown<PlatformAccountBill>) {
  // Only a stored bill with a `transmitDataId` that isn't a change gets a department to choose.
  // The head then leaves its own out, or the form would show it twice.
  const mayMove = !!bill.id && !isChange(bill) && !!bill.transmitDataId
  return [
    section('', [
      head(bill, { order: ['number', 'time', 'applicant', ...(mayMove ? [] : (['department'] as const))] }),
      mayMove &&
        fields(bill).department('proposerDeptId', '申请部门', {
          starred: true,
          placeholder: '请选择部门',
          text: 'proposerDeptText',
          // A pick without a name empties the text, so no former department's name stays beside
          // the new id.
          onPick: ({ name = '' }) => (bill.proposerDeptText = name),
        }),
    ]),
    accountSection(bill),
  ]
}

export function changeSections(bill: PlatformAccountBill) {
  const f = fields(bill)
  return [
    section('', [
      head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
      f.dict('changeStatus', '变更类型', 'platform_change_status', { required: true }),
      f.pick('plfId', '平台编号', platformAccounts, {
        required: true,
        query: { dataType: 'emp', dataIsolation: 'bgr' },
        // Overwrites what the section below holds with the picked account's data.
        onPick: account => assign(bill, fromAccount(account)),
      }),
    ]),
    accountSection(bill, { readonly: isCancel(bill), caPlaceholder: 'ca锁有效期' }),
  ]
}
