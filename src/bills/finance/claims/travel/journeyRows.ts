/*
 * Builds the form fields, the read-only lines and the change handling for the two kinds of travel
 * rows, trips and drives. Both kinds open with the same project and time fields and differ in what
 * follows. Handlers of the fields write what they derive straight into the row, with the
 * arithmetic taken from `./figures`. A change among the trips also renews the payment figures of
 * the bill, while a change among the drives leaves them alone.
 */
import { erpOmcProjectTaskAllList } from '@/api'
import { isCount } from '@/bills/shared/amounts'
import { assign, fields } from '@/fields'
import { coded, named, place, type Line } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { toast } from '@/platform'
import { oilCards, persons, projectsPopup, tasks } from '@/qx-components/pickers'
import { is } from '@/utils/codes'
import { taxFields } from '../taxFields'
import { taxCardLines } from '../taxLines'
import { forInvoiceType } from '../taxSplit'
import { beyondLoan, duration, payable, subsidy } from './figures'
import { TravelDetailRow, type TravelClaimBill } from './records'

type Row = Shown<TravelDetailRow>

/**
 * Stands both for a missing and for a wrong amount, in trips and in drives.
 */
const wrongAmount = '请输入正确的报销金额!'

/**
 * Project and task can be chosen, and must be, only while `isRelProject` is 1; otherwise both are
 * read-only. Code and year are never typed, they come with the picked project.
 */
function projectFields(row: Row, { teamId, companyId, proposer, isRelProject }: TravelClaimBill) {
  const f = fields(row)
  const hasProject = is(isRelProject, 1)
  return [
    f.pick('projectId', '项目名称', projectsPopup, {
      required: hasProject && '请选择关联项目!',
      readonly: !hasProject,
      query: { companyId, teamId, applyUser: proposer, isRdTask: 'development', queryParamType: '1' },
      // Tasks are queried by project, so a task kept from the former project would not belong to
      // the new one. It is emptied together with its description.
      onPick: ({ finalNo, year }) =>
        assign(row, { projectCode: finalNo ?? '', attributionYear: year ?? '', taskId: '', taskDescription: '' }),
    }),
    f.shown('projectCode', '项目编号'),
    f.dict('attributionYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
    f.pick('taskId', '任务分类', tasks, {
      required: hasProject,
      readonly: !hasProject,
      locked: !row.projectId && '请先选择项目名称',
      query: { projectId: row.projectId, api: erpOmcProjectTaskAllList },
      onPick: task => assign(row, { taskDescription: task.taskDescription ?? '' }),
    }),
    !hasProject && f.shown('taskDescription', '任务说明', { hint: '选择任务分类后自动带出' }),
  ]
}

function timeFields(row: Row) {
  const f = fields(row)
  // Serves both times, so the length follows whichever was picked last. From 08:00 on the 1st to
  // 17:00 on the 3rd are 57 hours, which gives "2天9小时". While one time is missing, `duration`
  // returns an empty object and there is nothing to write.
  function onPick() {
    const length = duration(row)
    // `duration` returns a `backTime` only when the return lay before the start. That return is
    // then overwritten with the start, so the user is told why the entry changed.
    if (length.backTime) void toast('回程时间不得小于出发时间')
    assign(row, length)
  }
  const time = { required: true, toTheHour: true, onPick }
  return [
    f.datetime('setOutTime', '出发时间', time),
    f.datetime('backTime', '回程时间', time),
    f.shown('days', '出差天数'),
  ]
}

const placeFields = (row: Row) => [
  fields(row).region('departurePlace', '出发地点', { required: true }),
  fields(row).region('targetPlace', '到达地点', { required: true }),
]

/**
 * The tax messages are passed on only once an invoice type is chosen; without one `tax` is
 * undefined.
 */
function tripFields(row: Row) {
  const f = fields(row)
  const wrongTax = '请输入正确的税费金额!'
  return [
    f.dict('feeType', '报销内容', 'reimbursement_content', { required: true }),
    f.dict('transportMode', '交通方式', 'transportation', { mayEmpty: true }),
    ...placeFields(row),
    f.dict('isSpecial', '发票类型', 'invoice_type', {
      required: true,
      onPick: () => assign(row, forInvoiceType(row, 'trip')),
    }),
    ...taxFields(row, 'trip', {
      amount: { missing: wrongAmount, wrong: wrongAmount },
      tax: row.isSpecial ? { missing: wrongTax, wrong: wrongTax } : undefined,
    }),
  ]
}

/**
 * The amount is read-only here and comes from `subsidy`, which runs after either reading or the
 * price changes. Readings of 100 and 180 with price code 2 give 80 km and 80 × 1.5 = 120 yuan.
 * Before a price is chosen, a row without an amount gets only its mileage.
 */
function driveFields(row: Row) {
  const f = fields(row)
  const recount = () => assign(row, subsidy(row))
  // Shared by both readings. The minimum of 1 fits `subsidy`, which takes a numeric 0 for a
  // reading that is not there yet.
  const reading = {
    required: true,
    digit: 0,
    min: 1,
    check: isCount,
    onTyped: recount,
  }
  return [
    f.dict('selfDriving', '报销内容', 'expense_account', { required: true }),
    f.dict('selfDrivingMode', '交通方式', 'traffic', { mayEmpty: true }),
    ...placeFields(row),
    f.number('startMileage', '出发里程数(km)', reading),
    f.number('endMileage', '返程里程数(km)', reading),
    f.shown('mileage', '里程数(km)'),
    f.dict('subsidyUnitPrice', '补贴单价(元)', 'subsidy', { mayEmpty: true, onPick: recount }),
    f.money('amount', '报销金额(元)', {
      readonly: true,
      required: wrongAmount,
      // An end reading at or below the start gives 0 km and so an amount of 0, which is refused
      // here.
      check: amount => Number(amount) <= 0 && wrongAmount,
    }),
    f.pick('oilCard', '补助领款人', oilCards, {
      required: true,
      // The recipient follows from the card and is emptied when the card names none.
      onPick: card => assign(row, { subsidyProposer: card.cardRecipient ?? '' }),
    }),
  ]
}

/**
 * A row that has no display name for its project or task gets it by looking up the id through the
 * picker. Times are cut after the hour: "2024-03-05 10:00:00" becomes "2024-03-05 10".
 */
const journeyLines = (row: Row, { isRelProject }: TravelClaimBill): Line[] => [
  ['项目名称', row.projectId_dictText || named(projectsPopup, row.projectId)],
  ['项目编号', row.projectCode],
  ['业绩归属年度', row.attributionYear],
  ['任务分类', row.taskId_dictText || named(tasks, row.taskId)],
  !is(isRelProject, 1) && ['任务说明', row.taskDescription],
  ['出发时间', row.setOutTime?.slice(0, 13)],
  ['回程时间', row.backTime?.slice(0, 13)],
  ['出差天数', row.days],
]

const placeLines = (row: Row): Line[] => [
  ['出发地点', place(row.departurePlace)],
  ['到达地点', place(row.targetPlace)],
]

const journey = (bill: TravelClaimBill) => ({
  record: TravelDetailRow,
  // Gives the message for the first choice that is missing, company before team, and false once
  // both are made. The project query of a row needs both.
  mayAdd: () => (!bill.companyId && '请选择申请公司') || (!bill.teamId && '请选择费用所属团队'),
  can: { copy: true },
})

function tellCopy(isCopy?: boolean) {
  if (isCopy) void toast('复制成功')
}

export const tripRow = (bill: TravelClaimBill): RowKind<TravelDetailRow> => ({
  ...journey(bill),
  name: '报销表单',
  fields: row => [...projectFields(row, bill), ...timeFields(row), ...tripFields(row)],
  lines: row => [
    ...journeyLines(row, bill),
    ['报销内容', coded(row.feeType, 'reimbursement_content')],
    ['交通方式', coded(row.transportMode, 'transportation')],
    ['发票类型', coded(row.isSpecial, 'invoice_type')],
    ...taxCardLines(row),
    ...placeLines(row),
  ],
  // With trips of 800, offsets of 100 and a loan with 500 open, `currentPaymentAmount` becomes 700
  // and `paymentAmount` 300. Without a loan `beyondLoan` adds nothing, so `paymentAmount` is not
  // touched.
  onChange(_trips, { isCopy }) {
    assign(bill, { ...payable(bill), ...beyondLoan(bill) })
    tellCopy(isCopy)
  },
})

export const driveRow = (bill: TravelClaimBill): RowKind<TravelDetailRow> => ({
  ...journey(bill),
  name: '自驾公里数补助表单',
  fields: row => [...projectFields(row, bill), ...timeFields(row), ...driveFields(row)],
  lines: row => [
    ...journeyLines(row, bill),
    ...placeLines(row),
    ['报销内容', coded(row.selfDriving, 'expense_account')],
    ['交通方式', coded(row.selfDrivingMode, 'traffic')],
    ['出发里程数（km）', row.startMileage],
    ['返程里程数（km）', row.endMileage],
    ['里程数（km）', row.mileage],
    ['补贴单价（元）', coded(row.subsidyUnitPrice, 'subsidy')],
    ['报销金额（元）', row.amount],
    ['补助领款人', row.subsidyProposer_dictText || named(persons, row.subsidyProposer)],
  ],
  // No figures to renew: `payable` and `beyondLoan` sum the trips only.
  onChange: (_drives, { isCopy }) => tellCopy(isCopy),
})
