/*
 * Builds the edit form of a purchase contract as a list of sections, computed from the current
 * bill, so an answer such as the purchase type or the use of a seal decides which fields follow.
 * Picks write their consequences into the bill through the `onPick` handlers. The optional
 * `applying` carries the state of an applicant's session: which choices were made and which
 * companies the cost team has. Without it the form has no import tools or ticks, and the scan can
 * be uploaded.
 */
import { isCount } from '@/bills/shared/amounts'
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { isMobile, isTelephone } from '@/bills/shared/telephone'
import { companiesOf } from '@/bills/shared/useTeamCompany'
import { assign, fields, own, section, take } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, rowList } from '@/frames/form'
import { openPage } from '@/platform'
import { companies, suppliers, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { money } from '@/utils/money'
import { cleanRate, isRate, taxIn, totalOf, typedPercent } from './figures'
import { linkOf } from './linkedBill'
import { materialRow, tickedMaterialRow } from './materialRow'
import MaterialTools from './MaterialTools.vue'
import { paymentRow } from './paymentRow'
import {
  chooseSeal,
  isSealed,
  isSealedOnline,
  isSealedOnlineByBoth,
  noSigner,
  type PurchaseContractRecord,
} from './purchaseContract'
import { takeCompany, type Applying } from './useApplying'

type Purchase = Shown<PurchaseContractRecord>

const personName = { required: '请输入人员姓名!' }
const personPhone = { required: true, keyboard: 'tel', check: isTelephone(), checksClosed: true } as const

function supplierFields(bill: Purchase) {
  const f = fields(bill)
  // Read while the fields are built, so inside `onPick` it still holds the supplier from before
  // the pick.
  const former = bill.supplyCompanName
  return [
    f.pick('supplyCompanName', '供应商名称', suppliers, {
      required: '请选择供方公司名称!',
      action: { text: '+', onTap: () => openPage('/pages/purchase/components/unSupplierForm') },
      // Its bank may have been entered in the register since.
      again: true,
      // Bank details and tax number are copied on every pick, even of the same supplier, because
      // those fields are read-only and can't be corrected by hand.
      onPick(supplier, _brought, isOther) {
        take(bill, supplier, [], {
          supplyBankName: 'bankName',
          supplyBankAccountNo: 'bankAccountNo',
          supplyRegistrationNumber: 'enterpriseCreditCode',
        })
        // The address can be edited, so confirming the same supplier overwrites it only when it is
        // empty.
        if (isOther || !bill.supplyCompanyAddress)
          take(bill, supplier, [], { supplyCompanyAddress: 'enterpriseAddress' })
        // Agent, phone and signer belong to the former supplier. On a first choice there is none,
        // and what was typed beforehand stays.
        if (isOther && former) assign(bill, { supplyEntrustedAgent: '', supplyPhoneNumber: '', ...noSigner })
      },
    }),
    f.text('supplyCompanyAddress', '公司地址', { required: '请输入供方公司地址!' }),
    f.text('supplyEntrustedAgent', '委托代理人', { required: '请输入供方委托代理人!' }),
    f.text('supplyPhoneNumber', '手机号码', {
      required: '请输入供方手机号码!',
      keyboard: 'tel',
      check: isMobile('请输入正确的手机号码!'),
      checksClosed: true,
    }),
    f.text('supplyBankName', '开户银行', { required: '请输入供方开户银行!', readonly: true }),
    f.text('supplyBankAccountNo', '银行账号', { required: '请输入供方银行账号!', readonly: true }),
    f.text('supplyRegistrationNumber', '纳税人识别号', { required: '请输入供方纳税人识别号!', readonly: true }),
  ]
}

function basicFields(bill: Purchase, applying?: Applying) {
  const f = fields(bill)
  const link = linkOf(bill)
  // The invoice type before a pick; the handler below needs it to tell a first choice from a
  // change.
  const invoice = bill.invoiceCategory
  const query = { isApi: 'expenseReimbursement', tdlx: 3, proposerDeptId: bill.proposerDeptId }
  return [
    head(bill, { order: ['number', 'applicant', 'time', 'department'] }),
    f.pick('applyTeam', '申请人所属团队', teams, { required: true, query }),
    f.text('contractName', '合同名称', { required: true }),
    f.dict('procurementType', '采购类型', 'procurement_type', {
      required: true,
      // The id of a linked bill makes sense only for one purchase type, because the picker changes
      // with it.
      onPick() {
        assign(bill, { associationBillId: '' })
        applying?.choose('procurementType')
      },
    }),
    link &&
      f.pick('associationBillId', '关联单据', link.picker, {
        required: applying?.hasChosen('procurementType'),
        starred: true,
        placeholder: link.placeholder,
        query: link.query,
      }),
    f.datetime('signingDate', '签订日期', { required: true }),
    f.dict('isFixedTime', '定点合同', 'yn', { required: true, onPick: () => assign(bill, { expireTime: '' }) }),
    is(bill.isFixedTime, 1) && f.datetime('expireTime', '到期日期', { required: true }),
    f.computed('合同总额(元)', money(bill.totalAmount)),
    f.dict('invoiceCategory', '发票类型', 'invoice_type', {
      required: true,
      // Type "0" sets the rate to "0". A change to another type clears the rate, but a first
      // choice keeps one that was typed before it.
      onPick({ value }) {
        if (is(value, 0)) assign(bill, { taxRate: '0' })
        else if (invoice) assign(bill, { taxRate: '' })
      },
    }),
    f.text('taxRate', '税率(%)', {
      required: true,
      keyboard: 'decimal',
      check: rate => !isRate(rate) && '请输入正确的税率!',
      checksClosed: true,
      // Typing is limited only roughly, with negative numbers becoming "0". The cut to 100 and the
      // removal of leading zeros wait until the field is left, so that they don't disturb
      // half-typed figures.
      onTyped: rate => (bill.taxRate = typedPercent(rate)),
      onLeft: rate => (bill.taxRate = cleanRate(rate, bill.invoiceCategory)),
    }),
    f.computed('税费(元)', () => taxIn(bill.totalAmount, bill.taxRate)),
    f.pick('teamId', '费用所属团队', teams, {
      required: true,
      query,
      again: applying?.mayAskAgain,
      brings: applying && companiesOf,
      // The companies come from `companiesOf` through `brings`; without `applying` nothing is
      // brought and nothing follows.
      onPick: (_team, itsCompanies, isOther) => applying?.followTeam(itsCompanies, isOther),
    }),
    f.dict('isEngineering', '是否工程类', 'YES_OR_NO', { required: true }),
    f.dict('isUseSeal', '是否用印', 'yn', { required: true, onPick: () => chooseSeal(bill) }),
    ...(isSealed(bill) ? sealFields(bill, applying) : []),
  ]
}

function sealFields(bill: Purchase, applying?: Applying) {
  const f = fields(bill)
  // Shared by both questions that decide whether the supplier signs online, so no signer stays in
  // the bill after the fields for one have gone.
  const dropSigner = () => assign(bill, noSigner)
  return [
    f.dict('signSealWay', '用印类型', 'seal_way', {
      required: true,
      // A new way of sealing starts afresh: the supplier's electronic seal goes back to "0" and
      // the signers of both sides are emptied.
      onPick() {
        assign(bill, { isSignSeal: '0', psnName: '', psnMobile: '' })
        dropSigner()
        applying?.choose('signSealWay')
      },
    }),
    isSealedOnline(bill) && f.radio('isSignSeal', '对方是否电子签章', 'yes_no', { required: true, onPick: dropSigner }),
    isSealedOnlineByBoth(bill) && f.text('supplyPsnName', '对方盖章人', personName),
    isSealedOnlineByBoth(bill) && f.text('supplyPsnMobile', '联系方式', personPhone),
    f.dicts('sealType', '印章类型', 'yzlx_type', { required: true }),
    f.number('useSealNumber', '用印份数', { required: true, digit: 0, min: 1, check: isCount, checksClosed: true }),
  ]
}

/**
 * With fewer than two companies on offer there is nothing to choose, so the field is read-only.
 * That includes the form without `applying`, where the list defaults to empty.
 */
function buyerFields(bill: Purchase, offered: string[] = []) {
  const f = fields(bill)
  const former = bill.demandCompanName
  return [
    f.pick('demandCompanName', '公司名称', companies, {
      required: '请选择需方公司名称!',
      readonly: offered.length < 2,
      query: { listRange: offered.join(',') },
      // `former` was read before the pick and lets the new company be compared with the old one.
      onPick: company => takeCompany(bill, former, company),
    }),
    isSealedOnline(bill) && f.text('psnName', '我方经办人', personName),
    isSealedOnline(bill) && f.text('psnMobile', '联系方式', personPhone),
  ]
}

/** Without `applying` they are those of the contract administrator, who adds the scan. */
export function purchaseContractSections(bill: Purchase, applying?: Applying) {
  const f = fields(bill)
  // The file is demanded only for online sealing, and only once the way of sealing counts as
  // chosen in `applying`; the star is shown regardless.
  const signFile = {
    ...WORD_OR_PDF,
    required: applying?.hasChosen('signSealWay') && isSealedOnline(bill),
    starred: true,
    isSingle: true,
    fillSize: 50,
  }
  // The heading of the payments adds up the rows themselves, whereas the basic fields show the
  // `totalAmount` kept in the bill.
  return [
    section('供方信息', supplierFields(bill)),
    section('基本信息', basicFields(bill, applying)),
    section('需方信息', buyerFields(bill, applying?.teamCompanies)),
    section('其他信息', [f.area('remark', '备注')]),
    section(
      '付款信息',
      [rowList(bill, 'purchaseContractPayments', paymentRow(bill))],
      `合同总额: ${totalOf(bill.purchaseContractPayments)}元`,
    ),
    section('物料信息', [
      applying && own(MaterialTools, { rows: bill.purchaseContractSupplies }),
      rowList(bill, 'purchaseContractSupplies', applying ? tickedMaterialRow : materialRow),
    ]),
    isSealed(bill) && section('用印文件', [f.files('signFile', '用印文件', signFile)], SIGN_FILE_HINT),
    section('合同原件扫描件(仅合同管理员上传)', [
      f.files('contractOrgFile', '附件', { readonly: !!applying, fileType: '.pdf, .PDF' }),
    ]),
    section('相关附件', [f.files('purchaseFile')]),
  ]
}
