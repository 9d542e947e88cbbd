/*
 * Builds what a bill shows of its members and the two editors in which their rows are changed.
 * Both editors start from the shared `members` base and let a picked person bring a day cost into
 * the row. Fields made with `computed` only display a result; the stored labour cost and shares
 * are written in `onChange`, once a row is saved. The new-task editor then spreads the shares of
 * all rows and rounds labour cost in doubles, while the running-task editor updates the saved row
 * alone, with the exact labour cost.
 */
import { MOST } from '@/bills/shared/amounts'
import { nameIn } from '@/bills/shared/names'
import { estimated } from '@/bills/shared/pricing'
import { STAFF } from '@/bills/shared/tableDicts'
import { assign, fields, type FieldOptions } from '@/fields'
import type { Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { personsPopup } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { now } from '@/utils/dates'
import { isEmpty } from '@/utils/isEmpty'
import { money, type Amount } from '@/utils/money'
import {
  checkMember,
  dayCostOf,
  exactLaborCostOf,
  exactShareOf,
  hasEnded,
  laborCostOf,
  shareOf,
  spreadShares,
  type Staffed,
} from './members'
import { ErpOmcTaskDistributionDt, type Member } from './taskDistribution'

const amountLabel = (bill: Pick<Staffed, 'pricingMode'>) => estimated(bill, '分配合同额(元)')

/** Details write their units in full-width brackets. */
export const costLines = (row: Member, [open, close] = '()'): Line[] => [
  [`工时单价${open}元${close}`, row.dayCost],
  [`预算工时${open}小时${close}`, row.expectWorkTime],
  [`项目绩效${open}元${close}`, row.projectPerformance],
  [`人工成本${open}元${close}`, row.laborCost],
]

/**
 * Without `brackets` the default `'()'` of `costLines` applies. Only the cost lines follow this
 * argument: the amount and share labels above them keep their ASCII brackets.
 */
export const memberLines = (bill: Pick<Staffed, 'pricingMode'>, row: Shown<Member>, brackets?: string): Line[] => [
  ['项目成员', nameIn(row, 'projectMember', STAFF)],
  ['工作状态', nameIn(row, 'workStatus', 'work_status')],
  ['成员完工时间', row.memberCompletionTime],
  [amountLabel(bill), row.contractAmount],
  ['合同额占比(%)', row.contractRate],
  ...costLines(row, brackets),
]

/**
 * `kept` turns the fetched day cost into the one that the row stores. It changes nothing by
 * default; the running-task editor passes `atLeastOne`.
 */
const memberField = (row: Member, options: FieldOptions, kept = (dayCost: Amount) => dayCost) =>
  fields(row).pick('projectMember', '项目成员', personsPopup, {
    ...options,
    query: { empUserType: 'full_research' },
    brings: person => dayCostOf(person.empId),
    // Somebody without a pay grade brings null, which replaces the previous person's day cost, so
    // the labour cost falls to the performance pay alone.
    onPick: (_person, dayCost) => assign(row, { dayCost: kept(dayCost) }),
  })

const effortFields = (row: Member, options: FieldOptions) => [
  fields(row).number('expectWorkTime', '预算工时(小时)', { ...options, min: 0, max: MOST }),
  fields(row).money('projectPerformance', '项目绩效(元)', options),
]

const members = (bill: Staffed) => ({
  record: ErpOmcTaskDistributionDt,
  name: '项目成员',
  lines: (row: Shown<Member>) => memberLines(bill, row),
})

/** The project leader's editor of a new task. Each saved row spreads all shares anew. */
export const newTaskMembers = (bill: Staffed): RowKind<Member> => ({
  ...members(bill),
  can: { remove: row => !row.isProjectLeading },
  // The amount starts as an empty string and not as 0, because `checkMember` accepts 0 as filled
  // in and would no longer ask for it.
  add: () => ({ mainId: bill.id, workStatus: 'inProgress', projectMember: '', contractAmount: '', contractRate: '' }),
  fields(row) {
    const f = fields(row)
    const marked = { starred: true }
    const share = `成员匹配合同额/任务${estimated(bill, '分配合同额')}`
    return [
      memberField(row, { ...marked, readonly: row.isProjectLeading }),
      f.dict('workStatus', '工作状态', 'work_status', { readonly: true }),
      hasEnded(row) && f.datetime('memberCompletionTime', '成员完工时间', { ...marked, max: now() }),
      f.money('contractAmount', amountLabel(bill), marked),
      f.computed('合同额占比(%)', exactShareOf(row.contractAmount, bill.contractAmount), { hint: share }),
      f.computed('工时单价(元)', money(row.dayCost)),
      ...effortFields(row, marked),
      f.computed('人工成本(元)', laborCostOf(row)),
    ]
  },
  check: checkMember,
  // An empty `saved` leaves labour costs and shares as they are. Otherwise the stored share may
  // differ from the displayed one: with three members at 100 of 300 the editor shows 33.33, but
  // spreading gives the first row 33.34 so that all make 100.
  onChange(_rows, { saved: [row] }) {
    if (!row) return
    row.laborCost = laborCostOf(row)
    spreadShares(bill)
  },
  words: { save: '确定', remove: { title: '确定删除', content: '确定删除此信息？' } },
})

/**
 * Empty has to be tested first, since `Number('')` is 0 and would be raised to 1. So 0.4 becomes
 * 1, 800 stays 800, and a missing day cost stays missing.
 */
const atLeastOne = (dayCost: Amount) => (isEmpty(dayCost) ? dayCost : money(Math.max(Number(dayCost), 1)))

/** The editor of a running task, whose members may hand their work over or have finished it. */
export const runningTaskMembers = (bill: Staffed): RowKind<Member> => ({
  ...members(bill),
  can: { remove: row => !row.isProjectLeading && is(row.workStatus, 'inProgress', 'reassigning') },
  onOpen: row => assign(row, { dayCost: atLeastOne(row.dayCost) }),
  // A closed row locks person, status and amount. One being reassigned locks the amount but opens
  // the completion time. The leader's row always locks person and status. Hours and performance
  // stay editable in each case.
  fields(row) {
    const f = fields(row)
    const isClosed = is(row.workStatus, 'completed', 'archived', 'reassigned')
    const isLeaving = is(row.workStatus, 'reassigning')
    const isFixed = isClosed || row.isProjectLeading
    return [
      memberField(row, { required: true, readonly: isFixed }, atLeastOne),
      f.dict('workStatus', '工作状态', isFixed ? 'work_status' : 'work_status_flow', {
        required: true,
        readonly: isFixed,
        // Any status but `reassigning` clears the time, so that one stamped by an earlier pick
        // doesn't stay behind.
        onPick: ({ value }) => assign(row, { memberCompletionTime: is(value, 'reassigning') ? now() : null }),
      }),
      hasEnded(row) &&
        f.datetime('memberCompletionTime', '成员完工时间', {
          required: '请选择成员完成时间!',
          readonly: !isLeaving,
          max: now(),
        }),
      f.money('contractAmount', amountLabel(bill), { required: true, readonly: isClosed || isLeaving }),
      f.computed('合同额占比(%)', money(shareOf(row.contractAmount, bill.contractAmount))),
      f.computed('工时单价(元)', row.dayCost, { hint: '工资标准/21.75' }),
      ...effortFields(row, { required: true }),
      f.computed('人工成本(元)', exactLaborCostOf(row), { hint: '工时单价*预算工时/8+项目绩效' }),
    ]
  },
  // The other rows keep their shares, so nothing here makes the shares add up to 100.
  onChange(_rows, { saved: [row] }) {
    if (!row) return
    row.laborCost = exactLaborCostOf(row)
    row.contractRate = shareOf(row.contractAmount, bill.contractAmount)
  },
})
