/*
 * Builds the read-only details of a framework contract, from the basic lines through both parties,
 * tasks and filing to the attachments. The bill's `htlx` and its seal state decide which lines and
 * cards appear and which titles they carry. The wording shared with other contracts comes from the
 * common line builders, so a change there shows here too.
 */
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, cards, lines, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import type { SplitContract } from '../contract'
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
  shareLines,
  signerLines,
} from '../lines'
import { isChange, isSealedOnline } from '../terms'

const frameworkLines = (bill: Shown<SplitContract>): Line[] => [
  ['单据编号', bill.htbh],
  ...applicantLines(bill),
  ['合同名称', bill.htmc],
  is(bill.htlx, 2) && ['费用类型', bill.feeType_dictText],
  isChange(bill) && ['合同编号', bill.caId_dictText],
  isChange(bill) && ['变更类型', bill.bglx_dictText],
  ['合同类型', bill.htlx_dictText],
  ...purchaseLines(bill),
  ...signerLines(bill),
  ['项目承接人', bill.xmcjr_dictText],
  ...ownerLines(bill),
  ['是否用印', bill.sfyz_dictText],
  ...sealLines(bill),
  is(bill.htlx, 1) && ['分配方式', bill.distributionMethod_dictText],
  ['合同额(元)', bill.bchte],
  ['合同额大写', bill.bchtedx],
  periodLine(bill),
  ['备注', bill.bz],
  ['邮寄信息', bill.yjxx],
  isChange(bill) && ['变更说明', bill.contractChangeReason],
]

/**
 * `entrustList` goes through the other side's lines and `trusteeList` through our own side's,
 * whatever the type. With `htlx` 2 only the titles and tabs change places: the other side is then
 * shown as 受托方 instead of 委托方.
 */
export function detailSections(bill: Shown<SplitContract>) {
  const online = isSealedOnline(bill)
  const pays = is(bill.htlx, 2)
  return [
    lines('基本信息', frameworkLines(bill)),
    cards(pays ? '受托方信息' : '委托方信息', () => bill.entrustList, otherSideLines({ online }), {
      tab: pays ? CONTRACTOR : CLIENT,
    }),
    cards(pays ? '委托方信息' : '受托方信息', () => bill.trusteeList, ownSideLines({ online }), {
      tab: pays ? CLIENT : CONTRACTOR,
    }),
    is(bill.htlx, 1) && cards('任务信息', () => bill.classList, shareLines({ withCost: true })),
    lines('存档信息', filingLines(bill), { tab: false }),
    paperOf(bill),
    attachments(bill.contractOrgFile, '合同原件或扫描件'),
    attachments(bill.xgfj, '相关附件'),
  ]
}
