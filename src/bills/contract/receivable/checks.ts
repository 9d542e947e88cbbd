/*
 * Gives the text of what stands against a contract or one of its payments, and something falsy
 * when nothing does. The checks of a whole bill form a list that goes to `firstObjection` in its
 * order, with the totals ahead of the parties and the single payments. A payment's editor has a
 * check of its own, which also looks at the other payments and at the state before the edit.
 */
import { firstObjection, hasTwice } from '@/bills/shared/checks'
import { estimated, isByUnit } from '@/bills/shared/pricing'
import type { Verdict } from '@/fields'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { money, sum, type Amount } from '@/utils/money'
import { checkReceivableParties } from '../partyChecks'
import type { Payment } from '../rows'
import { amountLabel } from '../terms'
import { isBond, isGenerated, planTotal } from './figures'
import type { Receivable } from './receivable'

type Check = (bill: Receivable) => Verdict

const misses = (bill: Receivable, total: Amount) => money(total) !== money(bill.bchte)
const unequal = (bill: Receivable, list: string, amount: string) =>
  `${list}中“${amount}”之和不等于“${amountLabel(bill)}”，请重新填写!`

function faultOf(payment: Payment) {
  // Generated payments and the bond are exempt from both demands below.
  if (isGenerated(payment) || isBond(payment)) return
  // An amount of null or '' counts as 0 here, so it passes this line and is caught by the next
  // one. An entered '0' needs no task.
  if (Number(payment.je) !== 0 && !payment.planTaskList?.length)
    return '收付款计划中，“款项关联任务”未绑定任务，需绑定任务!'
  if (isEmpty(payment.je)) return `收付款计划中，款项名称为“${payment.kxmc}”金额未填写!`
}

const inOrder: Check[] = [
  bill => bill.planList.some(payment => !payment.contractPaymentType) && '收付款计划中“款项类型”未填写，请重新填写!',
  bill => !isByUnit(bill) && misses(bill, planTotal(bill.planList)) && unequal(bill, '收付款计划', '金额'),
  bill =>
    is(bill.htlx, 1) &&
    (bill.classList.some(share => isEmpty(share.fphte)) || misses(bill, sum(bill.classList, 'fphte'))) &&
    unequal(bill, '任务信息', estimated(bill, '分配合同额')),
  bill => !isByUnit(bill) && misses(bill, sum(bill.rateList, 'amount')) && unequal(bill, '合同税率', '含税金额'),
  checkReceivableParties,
  bill => !bill.planList.length && '请填写“收付款计划”！',
  bill => bill.planList.map(faultOf).findLast(Boolean),
]

/** The first objection to the amounts, the parties and the payments. */
export const checkReceivable: Check = bill => firstObjection(inOrder, bill)

/** What a payment's editor objects to beyond its fields. */
export function checkPayment(payment: Payment, { others, before }: { others: Payment[]; before?: Payment }) {
  const kind = payment.contractPaymentType
  // A kind counts as second only if this edit set it, so an old duplicate can still be saved with
  // its kind unchanged. Progress payments may repeat.
  const isSecond = kind !== before?.contractPaymentType && others.some(other => other.contractPaymentType === kind)
  if (isSecond && kind !== 'progress') return `${payment.contractPaymentType_dictText}已存在！`
  const tasks = payment.planTaskList ?? []
  if (Number(payment.je) && !tasks.length) return '请添加关联任务信息！'
  if (hasTwice(tasks, 'taskId')) return '关联任务不能重复！'
}
