/*
 * Builds the lines that stand below the bill number on the cards of payment slips, expense claims
 * and progress payments. Coded fields are shown by their _dictText, and blanks become "--".
 * Expense claims also carry a link that leads on to their payment slips.
 */
import { h } from 'vue'
import type { Line } from '@/frames/detail'
import { isEmpty } from '@/utils/isEmpty'
import { money, type Amount } from '@/utils/money'
import { orDash } from '../dashes'
import { linkTo } from '../links'
import type { Reported } from '../reported'

export type SlipRow = Reported<'billNo' | 'applicant' | 'teamId' | 'payeeName', 'payAmount' | 'payMode'>

/**
 * The values stay as reported, so that a caller can decide how to show a blank; slipCard puts the
 * dash in.
 */
export const slipLines = (slip: SlipRow): [label: string, value: Amount][] => [
  ['申请公司', slip.applicant_dictText],
  ['申请团队', slip.teamId_dictText],
  ['支付金额', slip.payAmount],
  ['收款人', slip.payeeName_dictText],
  ['收款方式', slip.payMode_dictText],
]

export const slipCard = (slip: SlipRow) => slipLines(slip).map(([label, value]): Line => [label, orDash(value)])

export type ClaimRow = Reported<
  'applicant' | 'applyExplain',
  'reimbursementAmount' | 'totalPayAmount' | 'chargedAmount' | 'payAmount' | 'isPayFlag'
>

/**
 * Asks for emptiness first, so that a missing amount becomes "--" and does not reach money.
 */
const twoPlaces = (amount: Amount) => (isEmpty(amount) ? '--' : money(amount))

/**
 * Only the middle amount is a link. It opens the slips with this claim's id as
 * relReimbursementBillId, on top of the present page, so the way back leads here.
 */
const claimedPaidOffset = (claim: ClaimRow) =>
  h('span', [
    `${twoPlaces(claim.reimbursementAmount)}/ `,
    linkTo('paymentSlipList', twoPlaces(claim.totalPayAmount), { relReimbursementBillId: claim.id }),
    ` / ${twoPlaces(claim.chargedAmount)}`,
  ])

/**
 * The second label names three amounts in the order in which claimedPaidOffset draws them; the two
 * have to change together.
 */
export const claimCard = (claim: ClaimRow): Line[] => [
  ['申请公司', orDash(claim.applicant_dictText)],
  ['报销金额/已付金额/冲账金额', claimedPaidOffset(claim)],
  ['本次付款金额', orDash(claim.payAmount)],
  ['是否付款', orDash(claim.isPayFlag_dictText)],
]

export type ProgressPaymentRow = Reported<
  'proposer' | 'projectId' | 'projectBusiTeamId' | 'payTime',
  'projectYear' | 'projectPaidTotalAmount' | 'projectPaidRate' | 'isPay'
>

export const progressPaymentCard = (bill: ProgressPaymentRow): Line[] => [
  ['申请人', orDash(bill.proposer_dictText)],
  ['关联项目', orDash(bill.projectId_dictText)],
  ['项目归属年度', orDash(bill.projectYear_dictText)],
  ['项目业务团队', orDash(bill.projectBusiTeamId_dictText)],
  ['本项目累计支付金额(元)', orDash(bill.projectPaidTotalAmount)],
  ['本项目累计支付比例(%)', orDash(bill.projectPaidRate)],
  ['是否付款', orDash(bill.isPay_dictText)],
  ['付款时间', orDash(bill.payTime)],
]
