/*
 * Builds the sections in which an administrator edits a contract at their node of the approval.
 * Everything works on the one bill that is handed in: the fields are bound to it, and the follow
 * functions write back what a choice or a typed amount entails. Entries that don't apply to the
 * bill stand as `false` in their place, so the order of the rest stays fixed. Contracts with
 * `htlx` 1 also get the shares and have the titles of the two parties swapped. What must be filled
 * in is decided by `checkAtAdministrator`.
 */
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { assign, fields, section } from '@/fields'
import { head, mayEmpty, rowList } from '@/frames/form'
import { tasks, teamsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { money } from '@/utils/money'
import { writeCapitals } from '../commonFields'
import type { SplitContract } from '../contract'
import { CLIENT, CONTRACTOR } from '../lines'
import type { Party } from '../rows'
import { followFiling, followSealWay, scanHint, sealFields } from '../sealFields'
import { alignShares } from '../shareFigures'
import { isChange, isFiled, isSealed } from '../terms'
import { otherSideAtNode, ownSideAtNode, paymentAtNode, shareAtNode } from './administratorRows'
import { hasTask, isResearch } from './feeTypes'
import { projectFields, purchaseFields } from './projectFields'

const starred = true

/** Unlike on the forms, the seals, their copies and the file stay after "否": nobody could upload it here again. */
function followSeal(bill: SplitContract) {
  // A sealed bill keeps the way of sealing that it has; only the other answers go on to empty it.
  if (isSealed(bill)) return
  // Must come before `followSealWay`, which gets nothing but the bill and so has to find the new,
  // empty way there.
  assign(bill, { signSealWay: '' })
  followSealWay(bill)
}

/** What "否" takes away of what has been entered, by its labels. */
function lostUnsealed({ signSealWay, entrustList, trusteeList }: SplitContract) {
  // A name or a phone number alone is enough to count as entered.
  const hasPerson = (party: Party) => party.psnName || party.psnMobile
  // Each entry is a label or something falsy, and the filter leaves the labels. With no
  // `signSealWay`, one other party with `isSignSeal` 1 and no person on our side, the result is
  // just '对方电子签章'. With nothing entered it is an empty list.
  return [
    signSealWay && '用印类型',
    entrustList.some(party => is(party.isSignSeal, 1) || hasPerson(party)) && '对方电子签章',
    trusteeList.some(hasPerson) && '我方经办人',
  ].filter(Boolean)
}

/**
 * Capitals and shares are derived from `bchte`, so this has to run after every change of the
 * amount.
 */
function followAmount(bill: SplitContract) {
  writeCapitals(bill)
  for (const share of bill.classList) share.finalId = share.id
  alignShares(bill)
}

function basicSection(bill: SplitContract) {
  // `f` and `seal` are bound to the same bill, so what one of them writes the other finds.
  const f = fields(bill)
  const seal = sealFields(bill)
  return section('基本信息', [
    isChange(bill) && f.shown('caId', '合同编号'),
    f.text('htmc', '合同名称', { starred }),
    f.dict('feeType', '费用类型', 'fee_type'),
    f.dict('htlx', '合同类型', 'htlx_type'),
    isChange(bill) && f.shown('bglx', '变更类型'),
    f.shown('xmmc', '项目名称'),
    ...purchaseFields(bill, { atNode: true }),
    ...projectFields(bill),
    f.date('qdrq', '签订日期', { starred }),
    !isResearch(bill) && f.money('bail', '履约保证金(元)'),
    f.pick('jytd', '费用所属团队', teamsPopup),
    f.shown('qddw', '付款签订单位'),
    hasTask(bill) && f.pick('taskId', '任务编号', tasks, { title: 'billNo' }),
    is(bill.htlx, 1) && f.dict('distributionMethod', '分配方式', 'distribution_method'),
    f.radio('sfyz', '是否用印', 'yn', {
      // "Yes" is accepted at once, as it takes nothing away. For another answer `mayEmpty` gets
      // the labels of what would go. They are gathered from the bill as it still is, so this has
      // to happen before `followSeal` empties `signSealWay`.
      accept: ({ value }) => is(value, 1) || mayEmpty(lostUnsealed(bill), '是否用印'),
      onPick: () => followSeal(bill),
    }),
    ...seal.how({ starred }, '请填写用印份数'),
    f.radio('sfcd', '是否存档', 'yes_no', { starred, onPick: () => followFiling(bill) }),
    isFiled(bill) && f.number('cdfs', '合同存档份数', { starred, digit: 0, min: 0, placeholder: '请填写合同存档份数' }),
    is(bill.sfyz, 0) && seal.masterCopy(),
    f.money('bchte', '本次合同额(元)', {
      max: null,
      placeholder: '请填写合同额',
      onTyped: () => followAmount(bill),
      onLeft(amount) {
        // An amount left empty becomes a formatted zero. The capitals and shares are then worked
        // out again, from the formatted amount instead of the half-typed one.
        bill.bchte = money(amount || 0)
        followAmount(bill)
      },
    }),
    f.shown('bchtedx', '本次合同额大写'),
    f.range('fwqx', 'fwqxEnd', '服务期限', {
      // The period covers whole days: the same day picked at both ends runs from 00:00:00 to
      // 23:59:59 instead of having no length. The times are appended to whatever is there, so both
      // ends must be bare dates at this point.
      onPick: () => assign(bill, { fwqx: `${bill.fwqx} 00:00:00`, fwqxEnd: `${bill.fwqxEnd} 23:59:59` }),
    }),
  ])
}

export function administratorSections(bill: SplitContract, { isCrossEntity }: { isCrossEntity: boolean }) {
  const f = fields(bill)
  // The lists keep their places and only the titles change: `entrustList` comes first either way,
  // as CLIENT for `htlx` 1 and as CONTRACTOR otherwise.
  const receives = is(bill.htlx, 1)
  return [
    section('', [
      head(bill, { order: ['number', 'time', 'applicant', 'department'] }),
      f.pick('applyTeam', '申请人所属团队', teamsPopup),
    ]),
    basicSection(bill),
    section(receives ? CLIENT : CONTRACTOR, [rowList(bill, 'entrustList', otherSideAtNode(bill))]),
    section(receives ? CONTRACTOR : CLIENT, [rowList(bill, 'trusteeList', ownSideAtNode(bill))]),
    receives && section('任务信息', [rowList(bill, 'classList', shareAtNode(bill))]),
    section('收付款计划', [
      isChange(bill) && f.radio('sfbgkxxx', '是否变更款项信息', 'yn'),
      rowList(bill, 'planList', paymentAtNode(bill)),
    ]),
    section('其他信息', [
      isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明'),
      f.area('bz', '备注'),
      f.area('yjxx', '邮寄信息'),
    ]),
    section('用印文件', [sealFields(bill).signFile()], SIGN_FILE_HINT),
    section('合同原件扫描件', [f.files('contractOrgFile', '附件', { starred, ...WORD_OR_PDF })], scanHint),
    section('相关附件', [f.files('xgfj')]),
  ]
}
