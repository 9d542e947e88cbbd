/*
 * Adapts the contract rows for the administrator's pages: both parties, the payments and a
 * receivable contract's tasks. The party and payment kinds start from the form's own rows and
 * replace their fields, wording and checks, so records and titles stay shared. Fields are starred
 * here, and each `check` walks through them in the order shown and returns the first objection.
 * The task row is built separately and keeps share and amount in step while the user types.
 */
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields } from '@/fields'
import type { RowKind } from '@/frames/form'
import { companies } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import type { Contract } from '../contract'
import { flagLabels, type Flag } from '../lines'
import { leaveFormer, otherSideRow, ownSideRow, supplierField } from '../partyRows'
import { amountField, paymentRow, settledNote } from '../paymentRow'
import type { Party, Payment, TaskShare } from '../rows'
import { amountOfShare, shareOfAmount } from '../shareFigures'
import { isChange, mayChangePlan } from '../terms'

// The forms' rows as the administrator has them: in other words, and with one objection at a time.

const starred = true
const words = { save: '确定', remove: { title: '确定删除', content: '确定删除此信息？' } }

const flagField = (party: Party, flag: Flag) => fields(party).radio(flag, flagLabels[flag], 'yes_no', { starred })
/**
 * Gives the objection's text when the flag is unanswered, otherwise false, so it can stand in a
 * chain of `||`.
 */
const checkFlag = (party: Party, flag: Flag) => isEmpty(party[flag]) && `请选择${flagLabels[flag]}`

const personFields = (party: Party, label: string, placeholder?: string) => [
  fields(party).text('psnName', label, { starred, placeholder }),
  fields(party).text('psnMobile', '联系方式', { starred }),
]
/**
 * The name comes first, then the phone number. An empty number gets its own message, and only a
 * filled one is tested for its form.
 */
const checkPerson = ({ psnName, psnMobile }: Party) =>
  (!psnName && '请输入人员姓名') || (psnMobile ? isTelephone('请输入正确的联系方式')(psnMobile) : '请输入联系方式')

export function otherSideAtNode(bill: Contract): RowKind<Party> {
  const receives = is(bill.htlx, 1)
  // The other side pays when `htlx` is 1 and receives otherwise; `ownSideAtNode` asks the opposite
  // flag.
  const flag = receives ? 'isFk' : 'isSk'
  const isOnline = bill.signSealWay === 'online'
  // Fields and check share this condition, so a person is demanded only while the fields for it
  // are on screen.
  const signs = (party: Party) => isOnline && is(party.isSignSeal, 1)
  // No flag is passed to `otherSideRow`, because its fields are replaced below. What remains from
  // it is the record for new rows and the name.
  return {
    ...otherSideRow(bill, { name: receives ? '委托方' : '受托方' }),
    words,
    fields: party => [
      supplierField(party, '名称', { starred, placeholder: '请选择关联往来单位' }),
      flagField(party, flag),
      isOnline &&
        fields(party).radio('isSignSeal', '对方是否电子签章', 'yes_no', {
          starred,
          // The person is cleared on either answer, as the fields for it may vanish with the new
          // one.
          onPick: () => assign(party, { psnName: '', psnMobile: '' }),
        }),
      ...(signs(party) ? personFields(party, '对方盖章人') : []),
    ],
    // Follows the order of the fields above. A field added there needs its own condition here, or
    // it may be left empty without an objection from this check.
    check: party =>
      (!party.khdaId && '请选择关联往来单位') ||
      checkFlag(party, flag) ||
      (isOnline && isEmpty(party.isSignSeal) && '请选择对方是否电子签章') ||
      (signs(party) && checkPerson(party)),
  }
}

export function ownSideAtNode(bill: Contract): RowKind<Party> {
  const receives = is(bill.htlx, 1)
  const flag = receives ? 'isSk' : 'isFk'
  const isOnline = bill.signSealWay === 'online'
  return {
    ...ownSideRow(bill, { name: receives ? '受托方' : '委托方' }),
    words,
    fields: party => [
      fields(party).pick('gsdaId', '名称', companies, {
        starred,
        placeholder: '请选择公司',
        onPick: leaveFormer(party, party.gsdaId),
      }),
      flagField(party, flag),
      ...(isOnline ? personFields(party, '我方经办人', '请输入我方盖章人') : []),
    ],
    // With offline sealing the last term is false, so no person is asked for.
    check: party => (!party.gsdaId && '请选择公司') || checkFlag(party, flag) || (isOnline && checkPerson(party)),
  }
}

export function paymentAtNode(bill: Contract): RowKind<Payment> {
  // Settled once for the whole list: when the plan may not change, adding, editing and removing
  // are all shut. Removing further needs the bill to be a change and the payment to have no
  // `finalId`, even while the plan is open.
  const isOpen = mayChangePlan(bill)
  return {
    ...paymentRow(bill),
    words,
    can: { add: isOpen, edit: isOpen, remove: payment => isOpen && isChange(bill) && !payment.finalId },
    // A new payment starts with an empty `collectMoney`, which makes its lowest permitted amount
    // 0. For an existing row the money collected is the floor: with 300 collected, `min` is 300.
    add: () => ({ collectMoney: '', infoDisabled: false }),
    fields: payment => [
      fields(payment).text('kxmc', '款项名称', { starred, placeholder: '请填写款项名称' }),
      amountField(payment, {
        required: false,
        starred,
        placeholder: '请填写金额',
        min: payment.collectMoney || 0,
        warning: settledNote(bill, payment),
      }),
      fields(payment).date('kxrq', '款项日期', { starred }),
      fields(payment).text('kxjdsm', '款项节点说明', { starred, placeholder: '请填写款项节点说明' }),
    ],
    check: ({ kxmc, je, kxrq, kxjdsm }) =>
      (!kxmc && '请输入款项名称') ||
      (isEmpty(je) && '请输入金额') ||
      (!kxrq && '请选择款项日期') ||
      (!kxjdsm && '请输入节点说明'),
  }
}

/** A receivable contract's task. Its share gives its amount, or the other way round. */
export const shareAtNode = (bill: Contract): RowKind<TaskShare> => ({
  name: '任务',
  inPlace: true,
  can: { remove: false },
  // `distributionMethod` decides which figure leads: with 1 the amount is read-only and follows
  // the share, with 2 the share is read-only and follows the amount. With another value both can
  // be typed, and the one typed last rewrites the other.
  fields(share) {
    const f = fields(share)
    // Both figures are kept as text, hence `String`. The contract amount is read from the bill at
    // each call, so a later change of `bchte` counts from the next keystroke.
    const writeAmount = () => (share.fphte = String(amountOfShare(bill.bchte, share.htzb)))
    const writeShare = () => (share.htzb = String(shareOfAmount(bill.bchte, share.fphte)))
    return [
      f.shown('ywfl', '业务编码'),
      f.shown('ywmc', '业务名称'),
      f.number('htzb', '合同占比(%)', {
        digit: 2,
        readonly: is(bill.distributionMethod, 2),
        onTyped: writeAmount,
        onLeft: writeAmount,
      }),
      f.money('fphte', '分配合同额(元)', {
        max: null,
        readonly: is(bill.distributionMethod, 1),
        onTyped: writeShare,
        onLeft: writeShare,
      }),
      f.computed('生产团队', share.sctd_dictText),
      f.computed('团队负责人', share.tdfzr_dictText),
    ]
  },
})
