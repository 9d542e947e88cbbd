/*
 * Lays out the claim's fields, in one arrangement for the form and another for a node of the
 * process, built from the same parts. A choice that empties other fields works in two steps:
 * `accept` lists by `lostBy` what would go and asks, then `onPick` assigns that change to the
 * claim. `accept` runs with the former value still in the claim and `onPick` with the new one, so
 * each must work out the change accordingly.
 */
import type { TeamCompany } from '@/bills/shared/useTeamCompany'
import { assign, fields, section } from '@/fields'
import { head, mayEmpty, rowList } from '@/frames/form'
import { companies, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { teamYearField } from '../../teamYear'
import { costTeams } from '../costTeam'
import { afterCostRows, afterFeeCategory, afterFirst, afterIsPay, afterTeamOrCompany, lostBy } from './choices'
import { costRow, salaryRow } from './feeRows'
import { purchaseFields } from './purchaseFee'
import type { ExpenseClaimBill } from './records'
import { settlementSection } from './settlement'
import { chargedTotal, feeTotal } from './totals'

const headLabels = { applicant: '报销人', department: '所在部门', time: '填表时间' }

/**
 * Categories without an entry, 2 among them, fall back to the general hint.
 */
const categoryHints: Record<string, string> = {
  0: '职工薪酬类报销（不含集中采购的节日福利）',
  1: '需签订合同的采购类报销',
}

const categorySection = (bill: ExpenseClaimBill) =>
  section('费用类别', [
    fields(bill).radio('feeCategory', '费用类别', 'fee_category', {
      starred: true,
      hint: categoryHints[bill.feeCategory] ?? '其他场景',
      // `afterFeeCategory` looks at the offset type and not at the category, so the claim can be
      // passed as it is. `lostBy` even needs the former category, to tell whether `isRelProject`
      // was in use.
      accept: () => mayEmpty(lostBy(afterFeeCategory(bill), bill), '费用类别'),
      onPick: () => assign(bill, afterFeeCategory(bill)),
    }),
  ])

const teamFeeCategory = (bill: ExpenseClaimBill) =>
  fields(bill).dict('teamFeeCategory', '团队费用类别', 'team_fee_category', { required: true })

function claimFields(bill: ExpenseClaimBill, isCrossEntity?: boolean) {
  const f = fields(bill)
  return [
    f.dict('billCategory', '单据类型', 'bill_category', { required: true }),
    f.dict('isPay', '本次是否付款', 'is_pay', {
      required: true,
      // This change depends on the new answer, so it is worked out on a copy that has it, while
      // the losses are measured on the claim itself. Going from paying 70.00 to paying nothing
      // gives `payAmount` 0.00 and so asks about the amount.
      accept: ({ value }) => mayEmpty(lostBy(afterIsPay({ ...bill, isPay: value }), bill), '本次是否付款'),
      onPick: () => assign(bill, afterIsPay(bill)),
    }),
    f.money('payAmount', '本次付款金额(元)', { required: !is(bill.isPay, 0), readonly: is(bill.isPay, 0) }),
    f.computed('累计报销金额(元)', () => feeTotal(bill)),
    f.computed('本次累计冲账金额(元)', () => chargedTotal(bill)),
    f.dict('isUseBusinessCard', '是否使用商务卡', 'YES_OR_NO', { required: true }),
    f.area('applyExplain', '报销说明', { required: true }),
    isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明', { required: true }),
  ]
}

function feeSection(bill: ExpenseClaimBill, onCostRows?: () => void) {
  // Moving a row from project A to B calls `onCostRows`, a new amount alone does not. If nothing
  // was saved, `row` is undefined, so a former row with a project counts as changed.
  const costs = costRow(bill, (_rows, { saved: [row], before }) => {
    // An edited row that keeps its project takes no deposit away.
    if (!before || before.projectId !== row?.projectId) onCostRows?.()
  })
  // The choice whether costs name projects is locked while there are rows, because it decides
  // which fields a row has.
  return section('费用报销信息', [
    is(bill.feeCategory, 0) && rowList(bill, 'salaryFeeInfoList', salaryRow),
    ...(is(bill.feeCategory, 1) ? purchaseFields(bill) : []),
    is(bill.feeCategory, 2) &&
      fields(bill).radio('isRelProject', '是否关联项目', 'YES_OR_NO', { readonly: bill.dailyFeeInfoList.length > 0 }),
    is(bill.feeCategory, 2) && rowList(bill, 'dailyFeeInfoList', costs),
  ])
}

export function formSections(bill: ExpenseClaimBill, state: TeamCompany) {
  const f = fields(bill)
  // Both are read before any pick, so that the handlers below still know the former value once the
  // claim holds the new one.
  const { teamId, applicant } = bill
  // With no former team or company, costs of no project stay; with one, the fees go in any case.
  const after = (former: string) => (former ? afterTeamOrCompany(bill) : afterFirst(bill))
  return [
    categorySection(bill),
    section('基本信息', [
      head(bill, headLabels),
      f.pick('teamId', '费用所属团队', teams, {
        required: true,
        query: costTeams(bill),
        ...state.teamChoice(
          team => assign(bill, { teamYear: team.tdnd ?? '', ...after(teamId) }),
          () => mayEmpty(lostBy(after(teamId), bill), '费用所属团队'),
        ),
      }),
      f.pick('applicant', '申请公司', companies, {
        required: true,
        ...state.company,
        // `accept` and `onPick` stand after the spread of `state.company`, so they win over
        // entries of the same name there.
        accept: () => mayEmpty(lostBy(after(applicant), bill), '申请公司'),
        onPick: () => assign(bill, after(applicant)),
      }),
      teamFeeCategory(bill),
      teamYearField(bill),
      ...claimFields(bill, state.isCrossEntity),
    ]),
    feeSection(bill, () => assign(bill, afterCostRows(bill))),
    settlementSection(bill),
    section('附件信息', [f.files('attachments')]),
  ]
}

/** An edited cost row leaves a deposit offset alone here: it could not be chosen again. */
export function nodeSections(bill: ExpenseClaimBill, { isCrossEntity }: { isCrossEntity?: boolean }) {
  const f = fields(bill)
  // Team and company come without `accept` and `onPick` here, so no other field is emptied through
  // them.
  return [
    categorySection(bill),
    section('基础信息', [
      head(bill, { ...headLabels, order: ['number', 'time'] }),
      f.pick('teamId', '费用所属团队', teams),
      f.pick('applicant', '申请公司', companies),
      teamYearField(bill),
      head(bill, { ...headLabels, order: ['applicant', 'department'] }),
      teamFeeCategory(bill),
      ...claimFields(bill, isCrossEntity),
    ]),
    feeSection(bill),
    settlementSection(bill),
    section('附件信息', [f.files('attachments')], '提示：请等待附件上传完成，再点击保存，否则附件无法保存成功！'),
  ]
}
