import { estimated, isByUnit } from '@/bills/shared/pricing'
import { is } from '@/utils/codes'
import type { Contract, SplitContract } from './contract'
import type { Party, Payment } from './rows'

type Terms = Partial<Contract>

export const isChange = (bill: Terms) => is(bill.lx, 2)
export const isSealed = (bill: Terms) => is(bill.sfyz, 1)
export const isFiled = (bill: Terms) => is(bill.sfcd, 1)
export const isSealedOnline = (bill: Terms) => isSealed(bill) && bill.signSealWay === 'online'

/** A change keeps the archive's payments until it says otherwise. */
export const mayChangePlan = (bill: Terms) => !isChange(bill) || is(bill.sfbgkxxx, 1)

export const amountLabel = (bill: Terms) => (isByUnit(bill) ? '预计合同额' : '本次合同额')

/** A cost that was never given passes; one that was emptied doesn't. */
export const checkProductionCosts = (bill: SplitContract) =>
  bill.classList.some(share => share.cutContractAmount === '') &&
  `请填写“任务信息”中${estimated(bill, '委托生产费用')}!`

const lacksPerson = (party: Party) => !party.psnName || !party.psnMobile
/** Electronic sealing needs somebody on the other side where that seals so too, and always somebody on ours. */
export const lacksSigner = (bill: Contract) =>
  isSealedOnline(bill) && bill.entrustList.some(party => is(party.isSignSeal, 1) && lacksPerson(party))
export const lacksAgent = (bill: Contract) => isSealedOnline(bill) && bill.trusteeList.some(lacksPerson)

export const taskNamesOf = (payment: Payment) => (payment.planTaskList ?? []).map(link => link.categoryName).join(',')
export const withTaskNames = (plan: Payment[]): Payment[] =>
  plan.map(payment => ({ ...payment, taskId_dictText: taskNamesOf(payment) }))

/** A node sends the rows that it has read back with this mark. */
export const asRead = <Row extends object>(rows: Row[]) => rows.map(row => ({ ...row, infoDisabled: true }))

/** The plan as it is sent. */
export const withSortOrder = (plan: Payment[]) => plan.map((payment, sortOrder) => ({ ...payment, sortOrder }))
