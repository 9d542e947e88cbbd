/*
 * Holds the field groups that the application, the change and their node pages share: project
 * data, amounts and production. The options tell the pages apart by locking fields or changing
 * what is required and in which words. Typed amounts and picked teams are written back to the bill
 * through patches, so its derived fields follow.
 */
import { ownerFields } from '@/bills/shared/owner'
import { businessTeam } from '@/bills/shared/team'
import { assign, fields, section, type TypedOptions } from '@/fields'
import { rowList } from '@/frames/form'
import { companies, persons, teams } from '@/qx-components/pickers'
import { capitalsOf, isNumeric, notBelowZero, twoDecimals } from './entering'
import type { ProjectBill } from './projectApply'
import { productionHeadsOf } from './reads'
import { pricedAs, withAmount } from './takeovers'
import { taskRow, type RowRights } from './taskRow'

// What the application, the change and their node pages draw alike.

export const HEAD = { order: ['number', 'time', 'applicant', 'department'] } as const

/** A stored amount comes as a number. The forms make its capitals anew; the nodes show the stored ones. */
export function formatAmount(bill: ProjectBill, { withCapitals = false } = {}) {
  // An empty, zero or non-numeric amount leaves the bill untouched, capitals included.
  if (!Number(bill.estimatedContractAmount)) return
  if (withCapitals) bill.estimatedContractcapitalChineseAmount = capitalsOf(bill.estimatedContractAmount)
  // 1234.5 becomes '1234.50'.
  bill.estimatedContractAmount = twoDecimals(bill.estimatedContractAmount)
}

/** The change form asks for less than the others, and in words of its own. */
export function projectFields(bill: ProjectBill, { isChangeForm = false, readonly = false } = {}) {
  const f = fields(bill)
  // Tells the shared owner fields under which names this bill keeps the owner's data.
  const owner = ownerFields(bill, {
    unit: 'ownerUnit',
    contact: 'contacts',
    phone: 'contactTel',
    type: 'enterpriseType',
  })
  // For fields that a change form may leave empty and the others may not.
  const party = { required: !isChangeForm, readonly }
  // For fields that are required either way, where only the message differs.
  const asked = (usual: string, onChange: string) => ({ required: isChangeForm ? onChange : usual, readonly })

  return [
    businessTeam(bill, 'teamName', party),
    f.pick('undertaker', '项目承接人', persons, { ...party, query: { empUserType: 'full_research' } }),
    f.datetime('projectEstablishDate', '立项日期', party),
    f.pick('signUnit', '签订单位', companies, party),
    f.dict('year', '业绩归属年度', 'yjgsnd', party),
    owner.unit('业主单位', party),
    owner.contact('联系人', party),
    owner.phone('联系方式', { ...asked('请输入联系方式!', '请输入联系电话!'), checksClosed: true }),
    f.dict('ownerRole', '业主角色', 'owner_role', { required: true, readonly }),
    f.dict('enterpriseType', '企业类型', 'enterprise_type', { readonly: true }),
    f.region('areaCode', '项目所在地址', {
      ...asked('请选择项目区域!', '请选择项目所在地址!'),
      placeholder: '请选择项目地址',
    }),
    f.text('projectAddress', '项目详细地址', asked('请输入项目所在地址!', '请输入项目所在详细地址!')),
    f.dict('projectSource', '项目来源', 'xmly_type', { required: true, readonly }),
  ]
}

/**
 * Without options everything is open. The two locks are separate: `readonly` closes the amounts,
 * `isPricingFixed` only the pricing mode. `noPerformance` is both the rule that the performance is
 * required and its message.
 */
export function amountSection(
  bill: ProjectBill,
  { isChangeForm = false, readonly = false, isPricingFixed = false, noPerformance = '请输入预计经营绩效!' } = {},
) {
  const f = fields(bill)
  const amount: TypedOptions = {
    required: true,
    readonly,
    // Gives `false` for a number, which means no objection.
    check: text => !isNumeric(text) && '请输入预计合同额!',
    // While typing, the text is taken as it is, so a half-typed number is not reformatted under
    // the cursor.
    onTyped: text => assign(bill, withAmount(text)),
    // On leaving the field, '-5' becomes '0.00' and '12.5' becomes '12.50'. What is not a number
    // stays as typed, for `check` to refuse.
    onLeft: text => assign(bill, withAmount(notBelowZero(text))),
  }

  return section('项目金额', [
    f.dict('pricingMode', '项目计价方式', 'pricing_mode', {
      required: true,
      readonly: isPricingFixed,
      // The result is not used: whatever the mode means for the task rows has to be done on the
      // rows themselves.
      onPick: () => pricedAs(bill.pricingMode, bill.categoryList),
    }),
    isChangeForm
      ? f.money('estimatedContractAmount', '预计合同额(元)', amount)
      : f.text('estimatedContractAmount', '预计合同额(元)', { ...amount, keyboard: 'decimal' }),
    f.shown('estimatedContractcapitalChineseAmount', '预计合同额大写'),
    f.money('businessPerformance', '预计经营绩效(元)', { required: noPerformance, readonly }),
  ])
}

/**
 * `rights` reaches only the task rows; the field for the main team is the same with or without it.
 */
export function productionFields(bill: ProjectBill, rights?: RowRights) {
  const f = fields(bill)
  return [
    rowList(bill, 'categoryList', taskRow(bill, rights)),
    f.pick('mainProductionTeam', '主生产团队', teams, {
      required: true,
      query: { tdlx: 1 },
      again: !bill.productMinister,
      brings: productionHeadsOf,
      // Only what `productionHeadsOf` brought is used, not the team record. The field for the
      // heads is locked, so this pick is what fills it on the form. `again` is set as long as the
      // bill has no head.
      onPick: (_team, productMinister) => assign(bill, { productMinister }),
    }),
    f.pick('productMinister', '主团队生产负责人', persons, { multi: true, readonly: true }),
  ]
}
