/*
 * Lays out a purchase contract for reading, as titled groups of label and value pairs, followed by
 * a card for each payment and material and by the attached files. Rows and sections that don't
 * apply are `false` in the arrays. Which seal rows appear follows from three nested conditions of
 * the bill: sealed, sealed online, and sealed online by both sides.
 */
import { attachments, cards, coded, hasPlace, lines, type Late } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { is } from '@/utils/codes'
import { money } from '@/utils/money'
import { materialLines } from './materialRow'
import {
  isSealed,
  isSealedOnline,
  isSealedOnlineByBoth,
  type PurchaseContractPaymentRow,
  type PurchaseContractRecord,
} from './purchaseContract'

/**
 * `calibrationNo` is still being read when the page opens, so it is passed as a late value and the
 * rest of the bill can be shown meanwhile; an empty answer takes its row away. As an example of
 * the nesting, with `isUseSeal` "1", `signSealWay` "online" and `isSignSeal` "0" the rows for our
 * own signer appear, but not the two for the supplier's signer.
 */
export const detailSections = (bill: Shown<PurchaseContractRecord>, calibrationNo: Late<string>) => [
  lines('供方信息', [
    ['供应商名称', bill.supplyCompanName_dictText],
    ['公司地址', bill.supplyCompanyAddress],
    ['委托代理人', bill.supplyEntrustedAgent],
    ['手机号码', bill.supplyPhoneNumber],
    ['开户银行', bill.supplyBankName],
    ['银行账号', bill.supplyBankAccountNo],
    ['纳税人识别号', bill.supplyRegistrationNumber],
  ]),
  lines('基本信息', [
    ['单据编号', bill.purchaseBill],
    ['申请人', bill.proposer_dictText],
    ['申请时间', bill.createTime],
    ['申请部门', bill.proposerDeptId_dictText],
    ['申请人所属团队', bill.applyTeam_dictText],
    ['合同名称', bill.contractName],
    ['采购类型', bill.procurementType_dictText],
    ['签订日期', bill.signingDate],
    hasPlace(calibrationNo) && ['关联单据', calibrationNo],
    ['定点合同', bill.isFixedTime_dictText],
    is(bill.isFixedTime, 1) && ['到期日期', bill.expireTime],
    ['合同总额(元)', money(bill.totalAmount)],
    ['发票类型', coded(bill.invoiceCategory, 'invoice_type')],
    ['税率(%)', bill.taxRate],
    ['税费(元)', money(bill.expensesTaxation)],
    ['费用所属团队', bill.teamId_dictText],
    ['是否工程类', bill.isEngineering_dictText],
    ['是否用印', bill.isUseSeal_dictText],
    isSealed(bill) && ['用印类型', bill.signSealWay_dictText],
    isSealedOnline(bill) && ['对方是否电子签章', bill.isSignSeal_dictText],
    isSealedOnlineByBoth(bill) && ['对方盖章人', bill.supplyPsnName],
    isSealedOnlineByBoth(bill) && ['联系方式', bill.supplyPsnMobile],
    isSealed(bill) && ['印章类型', bill.sealType_dictText],
    isSealed(bill) && ['用印份数', bill.useSealNumber],
  ]),
  lines('需方信息', [
    ['公司名称', bill.demandCompanName_dictText],
    isSealedOnline(bill) && ['我方经办人', bill.psnName],
    isSealedOnline(bill) && ['联系方式', bill.psnMobile],
  ]),
  lines('其他信息', [['备注', bill.remark]]),
  cards(
    '付款信息',
    () => bill.purchaseContractPayments,
    (row: Shown<PurchaseContractPaymentRow>) => [
      ['合同款项', row.contractPayment_dictText],
      ['付款比例(%)', row.ratioPayment],
      ['付款金额(元)', money(row.paymentAmount)],
      ['备注', row.remark],
    ],
  ),
  cards(
    '物料信息',
    () => bill.purchaseContractSupplies,
    row => materialLines(row, { codeFirst: true }),
  ),
  isSealed(bill) && !!bill.signFile && attachments(bill.signFile, '用印文件'),
  attachments(bill.contractOrgFile, '合同原件扫描件'),
  attachments(bill.purchaseFile, '相关附件'),
]
