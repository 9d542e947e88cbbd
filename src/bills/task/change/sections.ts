/*
 * Builds the form sections of a task change: members, budget, progress steps and payments. Each
 * function takes the shown bill and returns form nodes, with rows and labels coming from the task
 * modules one folder up. What differs between the applicant's and the leader's form is passed in
 * or overridden per section. The budget is summed from the member rows and fees on the bill, not
 * read from its stored totals.
 */
import type { VNode } from 'vue'
import { isByUnit } from '@/bills/shared/pricing'
import { fields, section, type ChoiceOptions, type FieldOptions } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { rowList, type RowKind } from '@/frames/form'
import { progressTemplates, type ProgressTemplate } from '@/qx-components/pickers'
import { effortLines, fees, templateLines } from '../lines'
import { runningTaskMembers } from '../memberRows'
import { spreadShares } from '../members'
import { runningTaskPayments } from '../payments'
import type { Member, TaskProgressNodeRow } from '../taskDistribution'
import { fixed, foldedRows } from '../taskFields'
import { totalsOf, type TaskChangeBill } from './taskChange'

type Bill = Shown<TaskChangeBill>
/**
 * The key of a fee, derived from the list, so a fee added there also reaches `feeField` below.
 */
type Fee = (typeof fees)[number][0]

export const stepStateLines = (step: Shown<TaskProgressNodeRow>, progressLabel = '节点进度'): Line[] => [
  ['节点名称', step.nodeName],
  [progressLabel, step.nodeProgress],
  ['完成状态', step.taskCompleteStatus_dictText],
  ['完成时间', step.completeTime],
  ['收入确认节点', step.isConfirmIncomeNode_dictText],
]

const memberSection = (bill: Bill, own: Partial<RowKind<Member>>) =>
  section('项目成员', [
    rowList(bill, 'distributionDtList', { ...runningTaskMembers(bill), words: { editor: '项目成员' }, ...own }),
  ])

/** Each saved member spreads all shares anew. */
export const applicantsMembers = (bill: Bill, { readonly }: FieldOptions) =>
  memberSection(bill, {
    name: row => row.projectMember_dictText || '项目成员',
    ...(readonly && { can: { add: false, edit: false, remove: false } }),
    mayAdd: () => !bill.taskId && '请先选择任务档案编号！',
    // Spread after the shared row kind, this handler replaces the one from `runningTaskMembers`,
    // so it has to call that one itself.
    onChange(rows, change) {
      runningTaskMembers(bill).onChange?.(rows, change)
      // A change with an empty `saved` leaves the shares as they are.
      if (change.saved.length) spreadShares(bill)
    },
  })

/**
 * Without an `onChange` of its own, this list keeps the shared handler, and saving a row doesn't
 * call `spreadShares` from here.
 */
export const leadersMembers = (bill: Bill) =>
  memberSection(bill, { name: row => `项目成员-${row.projectMember_dictText ?? ''}` })

export function budgetSection(bill: Bill, feeField: (name: Fee, label: string) => VNode, costLabel?: string) {
  // The total is labour cost plus the four fees: 1000 with fees of 200, 50, 0 and 0 gives 1250.
  const totals = totalsOf(bill)
  return section('项目预算', [
    fixed(effortLines({ standardHours: bill.standardHours, ...totals }, costLabel)),
    ...fees.map(([name, label]) => feeField(name, label)),
    fields(bill).computed('项目预算合计(元)', totals.totalProjectBudget, {
      hint: '人工总成本+委外费+差旅费+专家评审费+其他成本',
    }),
  ])
}

/**
 * `readonly` is taken out of the choice so that pricing by unit can lock the picker as well.
 */
export const progressSection = <Brought>(
  bill: Bill,
  { readonly, ...choice }: ChoiceOptions<Partial<ProgressTemplate>, Brought>,
) =>
  section('任务进度', [
    fields(bill).pick('templateId', '进度模板', progressTemplates, {
      ...choice,
      readonly: readonly || isByUnit(bill),
      query: { templateType: '1', confirmIncomeMethod: '1,3' },
    }),
    fixed(templateLines(bill, { onForm: true })),
    ...(bill.progressVoList.length ? foldedRows(bill.progressVoList, step => step.nodeName, stepStateLines) : []),
  ])

/**
 * Yields false when priced by unit; the bill is then also sent without its payments.
 */
export const paymentSection = (bill: Bill, { readonly }: FieldOptions = {}) =>
  !isByUnit(bill) &&
  section('款项进度', [
    rowList(bill, 'progressNodeVoList', {
      ...runningTaskPayments(bill),
      name: row => row.nodeName ?? '',
      ...(readonly && { can: { edit: false, remove: false } }),
    }),
  ])
