import { erpOmcPlatformAccountFinalUpdateStatus } from '@/api'
import { REFUSED, type Envelope } from '@/api/request'
import { ownName } from '@/bills/shared/numberedTitle'
import { take } from '@/fields/entries'
import { Bill, billKind, sharedNumber } from '@/frames/bill'
import type { PlatformAccount } from '@/qx-components/pickers'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'
import { writing } from '@/utils/patiently'

/** The application for an account on an outside bidding platform, or for a change of one. */
export class PlatformAccountBill extends Bill {
  /** The bill's number; on a change the account's. */
  ptzhbm = ''
  proposer = ''
  proposerDeptId = ''
  proposerDeptText = ''
  /** An application that has it may be moved to another department. */
  transmitDataId?: string

  /** 1 application, 2 change. */
  lx: Code = 1
  changeStatus?: string
  /** The account that is changed. */
  plfId = ''

  /** The platform's name and address. */
  ptmc = ''
  wz = ''
  /** Who keeps the account, with its login and password. */
  bgr = ''
  dlm = ''
  mm = ''
  /** The member, its level, and from when to when. */
  hydw = ''
  hydj = ''
  hyyxqs = ''
  hyyxqe = ''
  /** The CA locks' password and count, and from when to when. */
  casmm = ''
  casgs: Amount = ''
  casyxqs = ''
  casyxqe = ''
  /** Remarks. */
  bz = ''
  platformContacts = ''
  platformContactsTel = ''
}

class PlatformAccountChange extends PlatformAccountBill {
  override lx: Code = 2
  override changeStatus? = ''
}

export const isChange = (bill: PlatformAccountBill) => is(bill.lx, 2)
export const isCancel = (bill: PlatformAccountBill) => bill.changeStatus === 'invalid'

export const platformAccount = billKind({
  record: PlatformAccountBill,
  url: '/api/erp/omc/platformaccount/erpOmcPlatformAccount',
  head: { number: 'ptzhbm' },
  number: sharedNumber('PTZH', '05'),
  title: bill => `${bill.ptmc ? `${bill.ptmc}-` : ''}${bill.proposer_dictText || ownName()}-${bill.ptzhbm ?? ''}`,
  process: {
    flowCode: 'dev_erp_omc_platform_account_001',
    formUrl: 'erp/omc/platformaccount/modules/ErpOmcPlatformAccountForm',
    formUrlMobile: '/pages/synergy/erpOmcPlatformAccountList',
    beanName: 'erpOmcPlatformAccountServiceImpl',
  },
})

export const platformAccountChange = billKind<PlatformAccountBill>({
  ...platformAccount,
  record: PlatformAccountChange,
  body: bill => (isChange(bill) ? { ...bill, status: isCancel(bill) ? '3' : '2' } : bill),
})

export function fromAccount(account: Partial<PlatformAccount>) {
  const taken: Partial<PlatformAccountBill> = {}
  if (!account.id) return taken
  take(taken, account, ['ptzhbm', 'ptmc', 'wz', 'bgr', 'dlm', 'mm', 'bz', 'platformContacts', 'platformContactsTel'])
  take(taken, account, ['hydw', 'hydj', 'hyyxqs', 'hyyxqe', 'casmm', 'casgs', 'casyxqs', 'casyxqe'])
  return taken
}

/** Before a change's process starts. Although it is a GET it changes the account: once for each submission. */
export async function updateStatus(bill: PlatformAccountBill, goesOn: (answer: Envelope<Code | null>) => boolean) {
  if (!isChange(bill)) return
  const answer = await writing(erpOmcPlatformAccountFinalUpdateStatus<Code | null>({ code: bill.ptzhbm }))
  return !goesOn(answer) && ((!answer.success && answer.message) || REFUSED)
}
