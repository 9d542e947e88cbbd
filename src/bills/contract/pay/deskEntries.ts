import { toRaw } from 'vue'
import { assign } from '@/fields'
import type { RowKind } from '@/frames/form'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { money } from '@/utils/money'
import type { Contract } from '../contract'
import type { Payment } from '../rows'
import { amountOfShare, shareOfAmount } from '../shareFigures'
import type { SrmPayContractPlanRow, SrmPayContractRecord } from '../srm/srmContract'

// The desk keeps part of a pay contract under names of its own, and approvers are shown those first. So they follow what
// is changed on the phone; what only the desk can know is emptied.

type AtDesk = Pick<SrmPayContractRecord, 'payee' | 'taxation' | 'untaxedAmount' | 'purchasePoolId' | 'contractType'>
type PaymentAtDesk = Payment & SrmPayContractPlanRow

const receivers = ({ entrustList }: Contract) =>
  entrustList.filter(party => is(party.isSk, 1)).map(party => party.khdaId ?? '')

/** What each of the desk's entries hangs on, besides the contract that is changed. */
const grounds: { [Name in keyof AtDesk]-?: (bill: Contract) => unknown } = {
  payee: bill => [bill.xmmc ?? '', receivers(bill)],
  taxation: bill => money(bill.bchte || 0),
  untaxedAmount: bill => money(bill.bchte || 0),
  purchasePoolId: bill => bill.purchaseApplyId ?? '',
  contractType: () => '',
}
const names = Object.keys(grounds) as (keyof AtDesk)[]
const groundOf = (bill: Contract, name: keyof AtDesk) => JSON.stringify([bill.caId ?? '', grounds[name](bill)])

const opened = new WeakMap<object, string[]>()

/** For the `prepare` of the pages that change a stored contract. */
export const rememberDesk = (bill: Contract) =>
  opened.set(
    toRaw(bill),
    names.map(name => groundOf(bill, name)),
  )

/** For the `onChange` of a plan: the desk names a payment and its terms by entries of its own. */
export const followPayment: RowKind<Payment>['onChange'] = (_plan, { saved, before }) => {
  const [payment] = saved as PaymentAtDesk[]
  if (!payment || !before) return
  if (payment.contractPayment && payment.kxmc !== before.kxmc) assign(payment, { contractPayment: '' })
  if (payment.paymentTerms && payment.kxjdsm !== before.kxjdsm) assign(payment, { paymentTerms: '' })
}

/** A plan that the desk has divided by shares stays so. A share that gives the amount to the cent is kept. */
function inShares(plan: PaymentAtDesk[], total: Contract['bchte']): Payment[] {
  if (plan.every(payment => isEmpty(payment.ratioPayment))) return plan
  return plan.map(payment => {
    const { je, ratioPayment: share } = payment
    if (isEmpty(je)) return payment
    const fits = !isEmpty(share) && money(amountOfShare(total, share)) === money(je)
    return { ...payment, paymentAmount: je, ratioPayment: fits ? share : money(shareOfAmount(total, je)) }
  })
}

/** A contract as it is sent from the phone. */
export function withDesk<Body extends Contract>(bill: Contract, sent: Body): Body {
  const before = opened.get(toRaw(bill))
  const body: Body & AtDesk = { ...sent, planList: inShares(sent.planList, bill.bchte) }
  names.forEach((name, place) => {
    if (before && !isEmpty(body[name]) && before[place] !== groundOf(bill, name)) assign<AtDesk>(body, { [name]: '' })
  })
  return body
}
