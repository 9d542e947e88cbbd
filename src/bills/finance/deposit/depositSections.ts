/*
 * Lays out the deposit form as sections of fields, built from the bill as it stands. `shapeOf`
 * turns the category, the answer about an earlier deposit and the remittance mode into switches,
 * which decide what fields are there and what they demand. A pick hands over to `choices`, which
 * writes its consequences into the same bill, so that the next build shows the new shape. `stored`
 * goes to the basic fields alone, where it loosens two requirements and can bring a former payee
 * back.
 */
import { isLoanAmount } from '@/bills/shared/amounts'
import { isTelephone } from '@/bills/shared/telephone'
import { assign, fields, section } from '@/fields'
import type { Shown } from '@/frames/bill'
import { head, mayEmpty } from '@/frames/form'
import { bankBranches, companies, depositBills, persons, projects, teams, tenders } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import * as choices from './choices'
import type { Deposit } from './deposit'
import { shapeOf } from './rules'

type Bill = Shown<Deposit>

const NO_PROJECT = '请先选择关联项目'

const checkContact = isTelephone('请输入正确的联系方式!', { slash: false })

/**
 * The link between tender and project runs either way. Where the tender comes first it is searched
 * by company and brings its project; otherwise the project must be there already, because its id
 * narrows the search.
 */
function tenderField(bill: Bill, notYet: string | false) {
  const { isTenderFirst, needsTender } = shapeOf(bill)
  const options = { required: needsTender && '请选择关联投标档案!' }
  const query = { name: 'projectName', tenderUnit: bill.applicant } as const
  return isTenderFirst
    ? fields(bill).pick('tenderId', '关联投标档案', tenders, {
        ...options,
        ...choices.leadingTenderChoice(bill),
        locked: notYet,
        query: { ...query, isBid: 0, isResult: true },
      })
    : fields(bill).pick('tenderId', '关联投标档案', tenders, {
        ...options,
        ...choices.followingTenderChoice(bill),
        locked: notYet || (!bill.preProjectId && NO_PROJECT),
        query: { ...query, isBid: 1, isResult: false, projectId: bill.preProjectId },
      })
}

function basicFields(bill: Bill, stored?: Bill) {
  const f = fields(bill)
  const { isProjectFirst, converts, hasEarlierDeposit } = shapeOf(bill)
  // The message names the first thing that is missing, the company before the category, and is
  // `false` once both are chosen.
  const notYet = (!bill.applicant && '请先选择申请公司') || (!bill.feeCategory && '请先选择费用类型')
  // What was entered before the first company and the first category hangs on neither.
  const restart = (former: string | number, what: string) => ({
    // `former` is the value from when the fields were built. If it was empty nothing is asked and
    // `begin` keeps the entries; otherwise the user is told what would be lost, and `startOver`
    // empties it.
    accept: () => !former || mayEmpty(choices.lostByStartingOver(bill), what),
    onPick: () => (former ? choices.startOver(bill) : choices.begin(bill)),
  })
  return [
    head(bill),
    f.pick('applicant', '申请公司', companies, {
      required: '请输入申请公司!',
      placeholder: '请选择公司',
      ...restart(bill.applicant, '申请公司'),
    }),
    f.dict('billCategory', '单据类型', 'bill_category', { required: true }),
    f.dict('feeCategory', '费用类型', 'fee_category_project', {
      required: true,
      ...restart(bill.feeCategory, '费用类型'),
    }),
    f.pick('projectUndertaker', '项目承接人', persons, { readonly: true }),
    f.pick('teamId', '保证金所属团队', teams, {
      readonly: true,
      // Another team empties `teamYear` in `choices`; it is filled again here, from the team that
      // the field has read, or stays empty if none was found.
      onRead: ([team]) => assign(bill, { teamYear: team?.tdnd ?? '' }),
    }),
    isProjectFirst &&
      f.pick('preProjectId', '关联项目', projects, {
        ...choices.projectChoice(bill),
        required: true,
        locked: notYet,
        placeholder: '请选择项目名称',
        query: { signUnit: bill.applicant, costType: bill.feeCategory },
      }),
    f.shown('projectCode', '项目编号'),
    f.dict('attributionYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
    tenderField(bill, notYet),
    converts &&
      f.dict('isRelDeposit', '是否投标转履约', 'yes_or_no', {
        required: !stored,
        starred: true,
        // Only a "no" has consequences: the link goes, together with the payee it brought. With
        // `stored` the payee of then returns, without it the payee fields are emptied.
        onPick: ({ value }) => is(value, 0) && choices.dropEarlierDeposit(bill, stored),
      }),
    hasEarlierDeposit &&
      f.pick('relDepositBill', '关联投标保证金', depositBills, {
        required: !stored && '请选择关联的投标保证金!',
        starred: true,
        locked: !bill.preProjectId && NO_PROJECT,
        query: { projectId: bill.preProjectId, feeCategory: '1' },
        // Copies the earlier deposit's payee and amount, then works out the payment anew: 5000
        // after an earlier 3000 leaves 2000.00.
        onPick: earlier => choices.takeEarlierDeposit(bill, earlier, stored),
      }),
    hasEarlierDeposit && f.shown('originPaymentAmount', '原投标保证金金额(元)'),
  ]
}

function bankFields(bill: Bill) {
  const f = fields(bill)
  return [
    f.pick('cnapsCode', '收款方银联号', bankBranches, {
      required: true,
      onPick: branch => assign(bill, { payeeBankName: branch.bankBranchName ?? '' }),
    }),
    f.text('payeeBankName', '收款方开户行', { required: true }),
    f.text('payeeAccountNo', '收款方账户', { required: '请输入银行账户!' }),
    f.text('payeeContacts', '收款联系人'),
    f.text('payeeContactInfo', '收款联系方式', { keyboard: 'tel', check: checkContact, checksClosed: true }),
  ]
}

function transferFields(bill: Bill) {
  const f = fields(bill)
  const { hasLetter, hasBankData, isAmount } = shapeOf(bill)
  return [
    f.pick('remittanceUnit', '汇款单位名称', companies, { readonly: true, required: '请选择汇款单位!' }),
    f.date('remittanceEndTime', '汇款截止时间', { required: true }),
    f.dict('remittanceAccountRequirements', '汇款账户要求', 'remittance_account_requirements', {
      required: '请输入汇款账户要求!',
    }),
    f.dict('remittanceMode', '汇款方式', 'remittance_mode', {
      required: '请输入汇款方式!',
      // Any mode but 2 hides the bank fields. Without this step their values would stay in the
      // bill where nobody sees them.
      onPick: () => choices.dropStrayBankData(bill),
    }),
    hasLetter &&
      f.text('letterAmount', '保函金额(元)', {
        required: '请输入正确的保函金额!',
        keyboard: 'decimal',
        // A bare 0 is refused here in every category, even in those where the deposit itself may
        // be 0.
        check: text => !isLoanAmount(text) && '请输入正确的保函金额!',
      }),
    f.text('remittanceAmount', '保证金金额(元)', {
      required: true,
      keyboard: 'decimal',
      check: text => !isAmount(text) && '请输入保证金金额!',
      checksClosed: true,
      // Called without values, `change` just brings the amount to be paid now into line with what
      // has been typed.
      onTyped: () => choices.change(bill),
    }),
    f.shown('currentPaymentAmount', '本次支付金额(元)'),
    f.text('payeeUnit', '收款单位名称', { required: true }),
    ...(hasBankData ? bankFields(bill) : []),
    f.date('estimateRefundTime', '预计返款时间'),
    f.area('postscript', '打款附言'),
    f.area('remark', '情况说明', { required: true }),
  ]
}

/**
 * At its node, which names the bill as it was `stored`, nobody is held to the link with an earlier deposit, and nobody
 * can enter another payee.
 */
export const depositSections = (bill: Bill, stored?: Bill) => [
  section('基本信息', basicFields(bill, stored)),
  section('打款信息', transferFields(bill)),
  section('附件信息', [fields(bill).files('attachments')]),
]
