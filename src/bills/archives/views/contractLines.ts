/*
 * Lays out a stored contract, and the bills that apply for one or change it, as lines. The long
 * list draws on the contract bill's own line builders and fills in what depends on the contract's
 * type, its seal and its linked contract. Lines that only a change has are built separately and
 * handed in, so the list itself does not ask which bill it shows.
 */
import type { Contract } from '@/bills/contract/contract'
import { ownerLines, periodLine, purchaseLines, signerLines } from '@/bills/contract/lines'
import { isChange, isSealed } from '@/bills/contract/terms'
import { applicantLines } from '@/bills/shared/applicantLines'
import type { Shown } from '@/frames/bill'
import type { Line } from '@/frames/detail'
import { is } from '@/utils/codes'
import { projectLink } from '../links'

type Stored = Shown<Contract>

/**
 * Shown only where glskht is 1; see basicLines.
 */
const receivableLines = (contract: Stored): Line[] => [
  ['收款合同名称', contract.skhtmc_dictText],
  ['收款合同额(元)', contract.skhte],
  ['收款合同额大写', contract.skhtedx],
]

/**
 * Anything but a change gives an empty list, which can be spread or passed on without a check.
 */
export const changeLines = (bill: Stored): Line[] =>
  isChange(bill)
    ? [
        ['合同编号', bill.caId_dictText],
        ['变更类型', bill.bglx_dictText],
      ]
    : []

/**
 * With htlx 2 the fee type, the purchase flag and the linked contract's flag all appear; with htlx
 * 1 none of the three does. Type and count of seals need a sealed contract. The lines in ofChange
 * go between the period and the remarks, and by default there are none.
 */
export const basicLines = (contract: Stored, ofChange: Line[] = []): Line[] => [
  ['单据编号', contract.htbh],
  ...applicantLines(contract),
  ['合同名称', contract.htmc],
  is(contract.htlx, 2) && ['费用类型', contract.feeType_dictText],
  is(contract.htlx, 2) && ['是否采购类', contract.isCategoryType_dictText],
  ['合同类型', contract.htlx_dictText],
  ['项目名称', projectLink(contract.xmmc_dictText, contract.xmmc)],
  ...purchaseLines(contract),
  ...signerLines(contract),
  ['项目承接人', contract.xmcjr_dictText],
  ...ownerLines(contract),
  ['签订日期', contract.qdrq],
  ['履约保证金(元)', contract.bail],
  ['是否用印', contract.sfyz_dictText],
  isSealed(contract) && ['印章类型', contract.yzlx_dictText],
  isSealed(contract) && ['用印份数', contract.yyfs],
  ['是否存档', contract.sfcd_dictText],
  // eslint-disable-next-line house/codes -- only the text counts here
  contract.sfcd === '1' && ['合同存档份数', contract.cdfs],
  !is(contract.htlx, 1) && ['关联收款合同', contract.glskht_dictText],
  ...(is(contract.glskht, 1) ? receivableLines(contract) : []),
  ['本次合同额(元)', contract.bchte],
  ['本次合同额大写', contract.bchtedx],
  periodLine(contract),
  ...ofChange,
  ['备注', contract.bz],
  ['邮寄信息', contract.yjxx],
]

/** A bill that has applied for a contract, or changed it. */
export type ContractBillRow = Shown<Contract & { bpmStatus?: string }>

/** Such a bill in a list, below its number and name. */
export const billSummaryLines = (bill: ContractBillRow): Line[] => [
  ['项目编号', bill.xmbh],
  ['项目名称', projectLink(bill.xmmc_dictText, bill.xmmc)],
  ['业绩归属年度', bill.yjgsnd_dictText],
  ['签订日期', bill.qdrq],
  ['合同类型', bill.htlx_dictText],
  ['本次合同额(元)', bill.bchte],
  ['签订单位', bill.qddw_dictText],
  ['业主单位', bill.yzdw_dictText],
  ['经营团队', bill.jytd_dictText],
]
