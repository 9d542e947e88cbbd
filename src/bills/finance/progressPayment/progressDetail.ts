/*
 * Shows a progress payment to those who only read it. The bill comes through
 * `shownProgressPayment`, while `readSides` fetches the owner's and the contractor's side by the
 * bill's id. `progressDetailSections` joins the two: the values come from the sides, but whether a
 * side is tied to a contract is read from the bill. The sides are called inside functions, so
 * their lines are worked out when asked for and not when the list of sections is built.
 */
import { getChildrenListOwner, getChildrenListParty } from '@/api'
import { need } from '@/api/request'
import { billKind, type Shown } from '@/frames/bill'
import { attachments, late, lines, type Line, type Value } from '@/frames/detail'
import { is } from '@/utils/codes'
import {
  progressPayment,
  type ProgressPayment,
  type ProgressPaymentConstructInfo,
  type ProgressPaymentOwnerInfo,
} from './progressPayment'

/**
 * Partial because a side starts as an empty object, and stays one when the server answers null.
 * Lines must bear every value being undefined.
 */
type Owner = Partial<Shown<ProgressPaymentOwnerInfo>>
type Contractor = Partial<Shown<ProgressPaymentConstructInfo>>

/**
 * The two sides are taken out and put back as optional, so code that reads a stored bill has to
 * allow for a missing one.
 */
type Stored = Omit<ProgressPayment, 'ownerInfo' | 'constructInfo'> & {
  ownerInfo?: Owner | null
  constructInfo?: Contractor | null
}

/** For pages that only read. A side that the bill lacks stays missing: a new bill's would be tied to a contract. */
export const shownProgressPayment = billKind<Stored>({ api: progressPayment.api })

/** For a page's `setup`: the two sides, read apart from the bill. */
export const readSides = ({ id: billId }: Stored) => ({
  owner: late<Owner>({}, async () => need(await getChildrenListOwner<Owner | null>({ billId })) ?? {}),
  contractor: late<Contractor>({}, async () => need(await getChildrenListParty<Contractor | null>({ billId })) ?? {}),
})

/**
 * `isTied` is false when the bill has no owner side, which drops the contract and its original
 * amount. The adjusted and the returned amounts stand on their own and are listed either way.
 */
const ownerLines = (side: Owner, isTied: boolean): Line[] => [
  isTied && ['关联收款合同', side.conllectionContractId_dictText],
  isTied && ['建设单位合同金额(元)', side.ownerContractAmount],
  ['建设单位调整后合同金额(元)', side.ownerAdjustedContractAmount],
  ['建设单位已回款金额(元)', side.ownerReturnedAmount],
  ['建设单位已回款比例(%)', side.ownerReturnedRate],
]

/**
 * Bank and account are listed only for pay mode 1. That mode is read from the side itself, so both
 * lines are absent until the side has arrived.
 */
const contractorLines = (side: Contractor, isTied: boolean): Line[] => [
  isTied && ['关联付款合同', side.paymentContractId_dictText],
  isTied && ['施工方合同金额(元)', side.constructionContractAmount],
  ['施工方调整后合同金额(元)', side.constructionAdjustedContractAmount],
  ['已开票累计金额(元)', side.invoicedTotalAmount],
  ['已支付金额(元)', side.paidAmount],
  ['发票类型', side.isSpecialInvoice_dictText],
  ['报销金额(元)', side.reimbursementAmount],
  ['税费金额(元)', side.taxAmount],
  ['未税金额(元)', side.untaxedAmount],
  ['本次支付金额(元)', side.currentPaymentAmount],
  ['本次支付比例(%)', side.currentPaymentRate],
  ['累计支付金额(元)', side.paidTotalAmount],
  ['累计支付比例(%)', side.paidTotalRate],
  ['付款方式', side.payMode_dictText],
  ['收款单位', side.payeeName_dictText],
  is(side.payMode, 1) && ['开户行', side.bankName],
  is(side.payMode, 1) && ['账户', side.accountNo],
  ['备注', side.remark],
]

/** A progress payment for those who read it. `project` names its project. */
export const progressDetailSections = (
  bill: Shown<Stored>,
  { owner, contractor }: ReturnType<typeof readSides>,
  project: Value = bill.projectId_dictText,
) => [
  lines('基本信息', [
    ['单据编号', bill.billNo],
    ['申请人', bill.proposer_dictText],
    ['申请时间', bill.createTime],
    ['申请部门', bill.proposerDeptId_dictText],
    ['关联项目', project],
    ['申请单位', bill.applicant_dictText],
    ['费用所属团队', bill.projectBusiTeamId_dictText],
    ['业绩归属年度', bill.projectYear],
    ['本项目累计支付金额(元)', bill.projectPaidTotalAmount],
    ['本项目累计支付比例(%)', bill.projectPaidRate],
    ['是否垫付工程款', bill.isAdvance_dictText],
    ['采购类别', bill.projectPurchaseCategories_dictText],
    ['备注', bill.remark],
  ]),
  lines('建设方信息', () => ownerLines(owner(), is(bill.ownerInfo?.isRelConllectionContract, 1))),
  lines('施工方信息', () => contractorLines(contractor(), is(bill.constructInfo?.isRelPaymentContract, 1))),
  attachments(bill.attachments),
]
