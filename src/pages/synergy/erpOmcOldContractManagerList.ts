/*
 * Shows a receivable-kind contract in the older layout: one long block of basic rows, the parties,
 * the tasks, the payment plan, the paper copy and the attachments. Most groups of rows come from
 * shared builders and are spread in, so their place in the list sets the order on the page. Three
 * flags read from the bill decide what else appears.
 */
import {
  flaggedParties,
  ownerLines,
  paperOf,
  paymentLines,
  periodLine,
  purchaseLines,
  sealLines,
  shareLines,
  signerLines,
} from '@/bills/contract/lines'
import { receivable, receivableLists } from '@/bills/contract/receivable/receivable'
import { isChange } from '@/bills/contract/terms'
import { applicantLines } from '@/bills/shared/applicantLines'
import { attachments, billDetail, cards, lines } from '@/frames/detail'
import { is } from '@/utils/codes'

/**
 * The spread copies keep the shared receivable and its lists untouched. rateList is overridden
 * with undefined, as no section here reads it, and the override must come after the spread to have
 * effect.
 */
export default billDetail(
  { ...receivable, lists: { ...receivableLists, rateList: undefined } },
  {
    leaveTo: 'tab',
    sections(bill) {
      // receives and pays aren't opposites: for a contract type other than 1 or 2 both are false.
      // Such a contract gets the linked contract row, which needs only !receives, but not the fee
      // type rows. isLinked looks at glskht alone.
      const [receives, pays, isLinked] = [is(bill.htlx, 1), is(bill.htlx, 2), is(bill.glskht, 1)]
      return [
        lines('基本信息', [
          ['单据编号', bill.htbh],
          ['档案编号', bill.finalNo],
          ...applicantLines(bill),
          ['合同名称', bill.htmc],
          pays && ['费用类型', bill.feeType_dictText],
          pays && ['是否采购类', bill.isCategoryType_dictText],
          ['合同类型', bill.htlx_dictText],
          ['项目名称', bill.xmmc_dictText],
          ...purchaseLines(bill),
          ...signerLines(bill),
          ['项目承接人', bill.xmcjr_dictText],
          ...ownerLines(bill),
          ['签订日期', bill.qdrq],
          ['履约保证金(元)', bill.bail],
          receives && ['分配方式', bill.distributionMethod_dictText],
          ...sealLines(bill),
          !receives && ['关联收款合同', bill.glskht_dictText],
          isLinked && ['收款合同名称', bill.skhtmc_dictText],
          isLinked && ['收款合同额(元)', bill.skhte],
          isLinked && ['收款合同额大写', bill.skhtedx],
          ['本次合同额(元)', bill.bchte],
          ['本次合同额大写', bill.bchtedx],
          periodLine(bill),
          isChange(bill) && ['合同编号', bill.caId_dictText],
          isChange(bill) && ['变更类型', bill.bglx_dictText],
          ['备注', bill.bz],
          ['邮寄信息', bill.yjxx],
        ]),
        ...flaggedParties(bill),
        receives && cards('任务信息', () => bill.classList, shareLines()),
        cards('收付款计划', () => bill.planList, paymentLines),
        paperOf(bill),
        attachments(bill.xgfj, '相关附件'),
      ]
    },
  },
)
