/*
 * Lays out the form of a receivable contract, both for the applicant and for the roles that handle
 * it at later nodes. `receivableSections` puts the sections in order; the fields in them depend on
 * the bill's present values, such as pricing, sealing, and whether it is a change. A condition
 * that fails leaves `false` in place of a field or section. `atNode` decides order, wording and
 * what is read-only, while `isPlanOpen` concerns only the rows of the plan.
 */
import { isByUnit } from '@/bills/shared/pricing'
import { SIGN_FILE_HINT, WORD_OR_PDF } from '@/bills/shared/seal'
import { fields, own, section } from '@/fields'
import { mayEmpty, rowList } from '@/frames/form'
import { persons, teams } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { convertCurrency } from '@/utils/money'
import { CLIENT, CONTRACTOR } from '../lines'
import { otherSideRow, ownSideRow } from '../partyRows'
import { followFiling, sealFields } from '../sealFields'
import { amountLabel, isChange, isFiled } from '../terms'
import { basicSection } from './basicSection'
import { emptiedByPricing, readPricing, takePricing } from './choices'
import { planRow } from './planRow'
import PlanTotal from './PlanTotal.vue'
import type { Receivable } from './receivable'
import { taskRow } from './taskRow'
import { taxRow } from './taxRow'

function amountSection(bill: Receivable, atNode: boolean) {
  const f = fields(bill)
  return section('合同金额', [
    f.dict('pricingMode', '计价方式', 'pricing_mode', {
      required: true,
      readonly: isChange(bill),
      // Works out what the new mode would empty while the bill still has the old one, so that the
      // user can be asked first.
      accept: ({ value }) => mayEmpty(emptiedByPricing(bill, { pricingMode: value }), '计价方式'),
      // The mode is taken from the pick and the project from the bill; the plan depends on both.
      brings: ({ value }) => readPricing({ pricingMode: value, xmmc: bill.xmmc }),
      // `rows` is what `brings` has read, so the mode and the rows that go with it are taken in
      // one step.
      onPick: (mode, rows) => takePricing(bill, mode, rows),
      clearsMessages: ['bchte'],
    }),
    f.money('bchte', `${amountLabel(bill)}(元)`, {
      required: isByUnit(bill) && !atNode ? '请输入预计合同额' : '请输入本次合同额!',
    }),
    f.computed(`${amountLabel(bill)}大写`, () => convertCurrency(bill.bchte ?? '')),
    f.money('businessPerformance', '经营绩效(元)', { required: true }),
  ])
}

/**
 * Only a change priced as a total asks whether the plan changes too. By unit the way of settling
 * has to be described instead.
 */
const planSection = (bill: Receivable, isOpen: boolean) =>
  section('收付款计划', [
    isChange(bill) && !isByUnit(bill) && fields(bill).radio('sfbgkxxx', '是否变更款项信息', 'yn'),
    own(PlanTotal, { plan: bill.planList }),
    rowList(bill, 'planList', planRow(bill, isOpen)),
    isByUnit(bill) && fields(bill).area('settlementStatement', '结算方式说明', { required: true }),
  ])

function taskSection(bill: Receivable, atNode: boolean) {
  const f = fields(bill)
  const tasks = rowList(bill, 'classList', taskRow(bill))
  const producers = [
    f.pick('mainProductionTeam', '主生产团队', teams, { readonly: true, query: { tdlx: 2 } }),
    f.pick('productMinister', '主团队生产负责人', persons, { readonly: true, multi: true }),
  ]
  // The fields are the same in both cases; at a node the producing team and its head come before
  // the tasks.
  return section('任务信息', atNode ? [...producers, tasks] : [tasks, ...producers])
}

function sealSection(bill: Receivable) {
  const seal = sealFields(bill)
  return section('用印信息', [
    seal.whether(),
    is(bill.sfyz, 0) && fields(bill).radio('noFormalContract', '无正式合同', 'YES_OR_NO', { required: true }),
    ...seal.how({ required: true, checksClosed: true }),
    seal.signFile(SIGN_FILE_HINT),
    seal.masterCopy(),
  ])
}

/** What the roles fill in at their nodes. The applicant only sees it. */
function laterSections(bill: Receivable, atNode: boolean) {
  const f = fields(bill)
  // At a node these fields can be edited, and for the applicant they are read-only.
  const readonly = !atNode
  // `contractOrgFile` is shown in one place only: among the filing fields at a node, otherwise in
  // a section of its own. Its message for a missing file applies only at a node.
  const scan = (label: string) =>
    f.files('contractOrgFile', label, { readonly, required: atNode && '请上传合同原件或扫描件!', ...WORD_OR_PDF })
  // The number of copies and the form of filing appear only once the contract counts as filed,
  // which is why picking `sfcd` calls `followFiling`.
  return [
    section('', [f.dict('confirmIncomeMethod', '收入确认方式', 'confirm_income_method', { readonly })]),
    section('存档信息', [
      f.date('qdrq', '签订日期', { readonly }),
      f.dict('sfcd', '是否存档', 'yn', { readonly, onPick: () => followFiling(bill) }),
      isFiled(bill) && f.number('cdfs', '合同存档份数', { readonly, digit: 0, min: 0 }),
      isFiled(bill) && f.dict('contractFileType', '存档形式', 'contract_file_type', { readonly }),
      atNode && scan('合同原件扫描件(确认合同归档节点上传)'),
    ]),
    !atNode && section('合同原件或扫描件', [scan('附件')], '（确认合同归档节点上传！）'),
  ]
}

export function receivableSections(bill: Receivable, { atNode, isPlanOpen }: { atNode: boolean; isPlanOpen: boolean }) {
  const f = fields(bill)
  // Built once and placed below in one of two spots: after the amounts, or by unit after the
  // attachments. The two conditions exclude each other, so the plan never shows twice.
  const plan = planSection(bill, isPlanOpen)
  return [
    basicSection(bill, atNode),
    section(CLIENT, [rowList(bill, 'entrustList', otherSideRow(bill, { name: '委托方', flag: 'isFk' }))]),
    section(CONTRACTOR, [rowList(bill, 'trusteeList', ownSideRow(bill, { name: '受托方', flag: 'isSk' }))]),
    amountSection(bill, atNode),
    !isByUnit(bill) && plan,
    taskSection(bill, atNode),
    sealSection(bill),
    section('', [
      f.area('bz', '备注'),
      f.area('yjxx', '邮寄信息'),
      isChange(bill) && f.area('contractChangeReason', '变更说明', { required: true }),
    ]),
    section('相关附件', [f.files('xgfj')]),
    isByUnit(bill) && plan,
    section('合同税率', [rowList(bill, 'rateList', taxRow(bill))]),
    ...laterSections(bill, atNode),
  ]
}
