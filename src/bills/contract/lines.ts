/*
 * Supplies the lines and cards from which contract details are put together, so that the same
 * field reads alike across contracts. Each builder takes a stored bill or a single row and returns
 * label and value pairs, using the `_dictText` values where a code would mean nothing to a reader.
 * Builders for rows are called in two steps: first with options that hold for the whole list, then
 * with each row. A condition that fails leaves a false entry or an empty list in place of its
 * lines.
 */
import { attachments, cards, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import type { Contract } from './contract'
import type { Party, Payment, TaskShare } from './rows'
import { isFiled, isSealed } from './terms'

// What the details of all contracts say in the same words.

type Stored = Shown<Contract>

/**
 * The keys are also the names of the party's fields, and `Flag` is derived from them. A new key
 * therefore needs a field of the same name and its `_dictText` on the party.
 */
export const flagLabels = { isFk: '是否为付款单位', isSk: '是否为收款单位' }
export type Flag = keyof typeof flagLabels

/** The bill on which a purchase rests. */
export const purchaseLines = (bill: Stored): Line[] =>
  is(bill.isCategoryType, 1)
    ? [
        ['采购类型', bill.provisionType_dictText],
        is(bill.provisionType, 1) && ['关联单据', bill.calibrationId_dictText],
        is(bill.provisionType, 2) && ['关联单据', bill.purchaseApplyId_dictText],
        is(bill.provisionType, 3) && ['关联单据', bill.invitationId_dictText],
      ]
    : []

/**
 * The team is called 费用所属团队 only when `htlx` and `feeType` are both 2; the value shown is `jytd`
 * either way.
 */
export const signerLines = (bill: Stored): Line[] => [
  [is(bill.htlx, 2) && is(bill.feeType, 2) ? '费用所属团队' : '经营团队', bill.jytd_dictText],
  ['业绩归属年度', bill.yjgsnd],
  ['签订单位', bill.qddw_dictText],
]

export const ownerLines = (bill: Stored): Line[] => [
  ['业主单位', bill.yzdw_dictText],
  ['联系人', bill.lxr_dictText],
  ['联系方式', bill.lxfs],
]

/**
 * Both ends are needed: 2024-01-01 and 2024-12-31 give "2024-01-01~2024-12-31", while one date
 * alone gives "--".
 */
export const periodLine = ({ fwqx, fwqxEnd }: Stored): Line => [
  '服务期限',
  fwqx && fwqxEnd ? `${fwqx}~${fwqxEnd}` : '--',
]

/**
 * An unsealed bill gives an empty list, so callers can spread the result without asking first.
 */
export const sealLines = (bill: Stored): Line[] =>
  isSealed(bill)
    ? [
        ['用印类型', bill.signSealWay_dictText],
        ['印章类型', bill.yzlx_dictText],
        ['用印份数', bill.yyfs],
      ]
    : []

/** The contract's own paper. */
export const paperOf = (bill: Stored, note?: string) =>
  isSealed(bill) ? attachments(bill.signFile, '用印文件', { note }) : attachments(bill.masterCopy, '合同原件')

interface PartyShown {
  flag?: Flag
  /** With whoever seals electronically. */
  online?: boolean
}

/**
 * `flag` serves twice: `isFk` picks its label from `flagLabels` and its value from
 * `isFk_dictText`. Without a flag the line is left out.
 */
export const otherSideLines =
  ({ flag, online }: PartyShown) =>
  (party: Shown<Party>): Line[] => [
    ['名称', party.khdaId_dictText],
    flag && [flagLabels[flag], party[`${flag}_dictText`]],
    online && ['对方是否为电子签章', party.isSignSeal_dictText],
    online && ['对方盖章人', party.psnName],
    online && ['联系方式', party.psnMobile],
  ]

export const ownSideLines =
  ({ flag, online }: PartyShown) =>
  (party: Shown<Party>): Line[] => [
    ['名称', party.gsdaId_dictText],
    flag && [flagLabels[flag], party[`${flag}_dictText`]],
    online && ['我方经办人', party.psnName],
    online && ['联系方式', party.psnMobile],
  ]

/**
 * These name the tabs in the details and also title the party sections of the framework form, so a
 * new wording shows in both.
 */
export const CLIENT = '委托方(合同甲方)信息'
export const CONTRACTOR = '受托方(合同乙方)信息'

/** Both sides, each with whether it pays or receives. */
export function flaggedParties(bill: Stored, { online = false } = {}) {
  // With `htlx` 1 the other side is the client and is shown with `isFk`, and our side with `isSk`.
  // With 2 the roles turn round: the other side is the contractor with `isSk`, and our side pays.
  const [receives, pays] = [is(bill.htlx, 1), is(bill.htlx, 2)]
  return [
    cards(
      receives ? '委托方信息' : '受托方信息',
      () => bill.entrustList,
      otherSideLines({ flag: receives ? 'isFk' : 'isSk', online }),
      { tab: receives ? CLIENT : CONTRACTOR },
    ),
    cards(
      pays ? '委托方信息' : '受托方信息',
      () => bill.trusteeList,
      ownSideLines({ flag: receives ? 'isSk' : 'isFk', online }),
      { tab: receives ? CONTRACTOR : CLIENT },
    ),
  ]
}

export const paymentLines = (payment: Payment): Line[] => [
  ['款项名称', payment.kxmc],
  ['金额(元)', payment.je],
  ['预计款项日期', payment.kxrq],
  ['款项节点说明', payment.kxjdsm],
]

/**
 * `withCost` adds the production cost line, which is left out unless asked for.
 */
export const shareLines =
  ({ withCost = false } = {}) =>
  (share: TaskShare): Line[] => [
    ['业务编码', share.ywfl],
    ['业务名称', share.ywmc],
    ['合同占比(%)', share.htzb],
    ['分配合同额(元)', share.fphte],
    withCost && ['委托生产费用(元)', share.cutContractAmount],
    ['生产团队', share.sctd_dictText],
    ['团队负责人', share.tdfzr_dictText],
  ]

/**
 * Whether the paper is filed comes from the bill, unless the caller passes its own answer as
 * `filed`.
 */
export const filingLines = (bill: Shown<Contract>, filed = isFiled(bill)): Line[] => [
  ['签订日期', bill.qdrq],
  ['是否存档', bill.sfcd_dictText],
  filed && ['合同存档份数', bill.cdfs],
  filed && ['存档形式', bill.contractFileType_dictText],
]
