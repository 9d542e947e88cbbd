/*
 * Lays out a receivable contract for reading, as an ordered list of sections. Each takes its
 * values from the bill, with the `_dictText` twin where a code would say little, and leaves a
 * falsy entry for a line that doesn't apply. The payments, tasks and tax rows get their lines from
 * their own modules. The pricing mode decides where the plan stands and what is written above it.
 */
import { h } from 'vue'
import { applicantLines } from '@/bills/shared/applicantLines'
import { isByUnit } from '@/bills/shared/pricing'
import { attachments, cards, lines } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import {
  CLIENT,
  CONTRACTOR,
  filingLines,
  otherSideLines,
  ownerLines,
  ownSideLines,
  paperOf,
  periodLine,
  purchaseLines,
  sealLines,
  signerLines,
} from '../lines'
import { amountLabel, isChange, isSealedOnline } from '../terms'
import { planLines, showPayment } from './planRow'
import PlanTotal from './PlanTotal.vue'
import type { Receivable } from './receivable'
import { taskLines } from './taskRow'
import { taxLines } from './taxRow'

/**
 * For the shorthand `{ tab }` in the sections that name no tab. The task list passes a text
 * instead.
 */
const tab = false

/**
 * The end date has the same condition as in the form, a change of type 2, so a value stored with
 * another type isn't shown.
 */
const basics = (bill: Shown<Receivable>) =>
  lines('基本信息', [
    ['单据编号', bill.htbh],
    ...applicantLines(bill),
    isChange(bill) && ['合同编号', bill.caId_dictText],
    ['合同名称', bill.htmc],
    ['合同类型', bill.htlx_dictText],
    isChange(bill) && ['变更类型', bill.bglx_dictText],
    isChange(bill) && is(bill.bglx, 2) && ['终止时间', bill.stopTime],
    ['项目名称', bill.xmmc_dictText],
    ...purchaseLines(bill),
    ...signerLines(bill),
    ['框架下合同', bill.isFrameContract_dictText],
    bill.isFrameContract === 'yes' && ['关联框架合同', bill.frameContractId_dictText],
    ['项目承接人', bill.xmcjr_dictText],
    ...ownerLines(bill),
    ['业主角色', bill.ownerRole_dictText],
    ['企业类型', bill.enterpriseType_dictText],
    periodLine(bill),
  ])

/**
 * Above a plan priced by the unit stands how it is settled. Above another plan stands whether
 * payment information changes, and that only if the bill is a change.
 */
const plan = (bill: Shown<Receivable>) =>
  cards('收付款计划', () => bill.planList, planLines, {
    tab,
    // A function, like the getter of the rows, so `bill.planList` is read when the note is drawn
    // and not when the section is put together.
    note: () => h(PlanTotal, { plan: bill.planList }),
    above: [
      isByUnit(bill)
        ? ['结算方式说明', bill.settlementStatement]
        : isChange(bill) && ['是否变更款项信息', bill.sfbgkxxx_dictText],
    ],
    button: ['查看', payment => showPayment(bill, payment)],
  })

export function detailSections(bill: Shown<Receivable>) {
  // Worked out once and handed to the client's and the contractor's cards, so both are laid out
  // for the same way of sealing.
  const online = isSealedOnline(bill)
  // eslint-disable-next-line house/codes -- only the text counts here
  const isFiled = bill.sfcd === '1'
  // The two `plan(bill)` entries exclude each other, so the plan appears once: after the sealing
  // section if priced by the unit, otherwise ahead of the tasks.
  return [
    basics(bill),
    cards(CLIENT, () => bill.entrustList, otherSideLines({ flag: 'isFk', online })),
    cards(CONTRACTOR, () => bill.trusteeList, ownSideLines({ flag: 'isSk', online })),
    lines(
      '合同金额',
      [
        ['计价方式', bill.pricingMode_dictText],
        [`${amountLabel(bill)}(元)`, bill.bchte],
        [`${amountLabel(bill)}大写`, bill.bchtedx],
        ['经营绩效(元)', bill.businessPerformance],
      ],
      { tab },
    ),
    !isByUnit(bill) && plan(bill),
    cards('任务信息列表', () => bill.classList, taskLines(bill), {
      tab: '任务信息',
      above: [
        ['主生产团队', bill.mainProductionTeam_dictText],
        ['主团队生产负责人', bill.productMinister_dictText],
      ],
    }),
    lines(
      '用印信息',
      [
        ['是否用印', bill.sfyz_dictText],
        is(bill.sfyz, 0) && ['无正式合同', bill.noFormalContract_dictText],
        ...sealLines(bill),
      ],
      { tab },
    ),
    isByUnit(bill) && plan(bill),
    cards('合同税率', () => bill.rateList, taxLines(bill)),
    lines(
      '其他信息',
      [
        ['备注', bill.bz],
        ['邮寄信息', bill.yjxx],
        isChange(bill) && ['变更说明', bill.contractChangeReason],
        ['收入确认方式', bill.confirmIncomeMethod_dictText],
      ],
      { tab },
    ),
    lines('存档信息', filingLines(bill, isFiled), { tab }),
    paperOf(bill),
    attachments(bill.contractOrgFile, '合同原件或扫描件'),
    attachments(bill.xgfj, '相关附件'),
  ]
}
