/*
 * Lays out the sections of the travel claim, in one version for the full form and one for nodes.
 * Both share the general fields, the row lists with their totals and the settlement fields.
 * Entries depend on team, company and project link, so in the full form a switch of team or
 * company first asks and then clears what hung on the former choice. Whatever empties the rows
 * also recomputes the payment figures.
 */
import type { VNode } from 'vue'
import type { TeamCompany } from '@/bills/shared/useTeamCompany'
import { assign, fields, own, section } from '@/fields'
import { head, mayEmpty, rowList } from '@/frames/form'
import { modal } from '@/platform'
import { companies, persons, teams } from '@/qx-components/pickers'
import { teamYearField } from '../../teamYear'
import { costTeams } from '../costTeam'
import { beyondLoan, driveTotal, payable, tripTotal } from './figures'
import { driveRow, tripRow } from './journeyRows'
import type { TravelClaimBill } from './records'
import { noLoan, noOffsets, offsetFields, settleFields } from './settlement'
import TotalLine from './TotalLine.vue'
import TripList from './TripList.vue'

/**
 * Used when the project link, the team or the company changes. Offsets stay as they are here: with
 * 100 offset and no trips left, the payment becomes -100, which the field's check refuses until
 * trips cover it.
 */
function dropRows(bill: TravelClaimBill) {
  assign(bill, { travelDetail: [], reimbursementDetail: [] })
  // Needs the emptied lists on the bill, since both functions sum the trips they find there.
  assign(bill, { ...payable(bill), ...beyondLoan(bill) })
}

/** Whether something was chosen from what the team and the company offer. */
const isTied = ({ travelDetail, reimbursementDetail, chargedInfoList, loanBillId }: TravelClaimBill) =>
  !!(loanBillId || chargedInfoList.length) || [...travelDetail, ...reimbursementDetail].some(row => row.projectId)

/** What another team or company takes away of what has been entered, by its labels. */
function lostBySwitch(bill: TravelClaimBill) {
  // One label stands for both lists, joined by "和" when both have rows. With no rows the join
  // gives an empty string, which the outer filter drops.
  const rows = [bill.travelDetail.length && '报销详情明细', bill.reimbursementDetail.length && '自驾公里数补助明细']
  return [
    bill.companyDiffInstruction && '跨主体原因说明',
    bill.loanBillId && '关联借款申请',
    bill.chargedInfoList.length && '冲账信息',
    rows.filter(Boolean).join('和'),
  ].filter(Boolean)
}

/**
 * With no rows there is nothing to lose, so the switch goes through without a question.
 */
async function maySwitchProjectLink({ travelDetail, reimbursementDetail }: TravelClaimBill) {
  const content = '你确定要切换是否关联项目？如果切换则会清除报销详情和自驾公里数补助明细中已填写的所有信息？'
  return !(travelDetail.length + reimbursementDetail.length) || modal({ title: '是否确认', content })
}

function claimFields(bill: TravelClaimBill, isCrossEntity?: boolean) {
  const f = fields(bill)
  return [
    f.pick('employeeId', '出差人员', persons, { required: true, multi: true, placeholder: '请选择员工' }),
    f.radio('billCategory', '单据类型', 'bill_category', { required: true }),
    teamYearField(bill),
    f.text('currentPaymentAmount', '本次支付金额(元)', {
      required: true,
      readonly: true,
      checksClosed: true,
      // Negative once the offsets exceed the trips: trips of 200 with offsets of 250 give -50.
      check: amount => Number(amount) < 0 && '金额不能小于零!',
    }),
    f.shown('chargedAmount', '本次累计冲账金额(元)'),
    f.dict('teamFeeCategory', '团队费用类别', 'team_fee_category', { required: true }),
    f.radio('isRelProject', '是否关联项目', 'YES_OR_NO', {
      required: true,
      accept: () => maySwitchProjectLink(bill),
      onPick: () => dropRows(bill),
    }),
    f.radio('isUseBusinessCard', '是否使用商务卡', 'YES_OR_NO', { required: true }),
    f.area('travelReasons', '出差事由', { required: '请填写出差事由!' }),
    isCrossEntity && f.area('companyDiffInstruction', '跨主体原因说明', { required: true }),
  ]
}

/**
 * The trips come in as a finished node because the two callers list them differently. The drives
 * get their own total, as their subsidy is not part of the payment.
 */
const rowSections = (bill: TravelClaimBill, trips: VNode) => [
  section('报销详情', [
    trips,
    own(TotalLine, {
      label: '报销明细费用累计：',
      total: tripTotal(bill),
      note: '（注：本次报销实际支付金额为报销明细费用累计。）',
    }),
  ]),
  section('自驾公里数补助明细', [
    rowList(bill, 'reimbursementDetail', driveRow(bill)),
    own(TotalLine, {
      label: '自驾公里数补助明细费用累计：',
      total: driveTotal(bill),
      note: '（注：自驾公里数补助累计不计入本次报销金额，使用油卡和定额提现方式兑现。）',
    }),
  ]),
]

export function formSections(bill: TravelClaimBill, state: TeamCompany) {
  const f = fields(bill)
  // Read while the fields are built. The handlers below therefore still know the former team and
  // company after a pick has put new ones on the bill.
  const { teamId, companyId } = bill
  // Where there was no former one, what was entered without it stays.
  const takesAway = (former: string | null) => !!former || isTied(bill)
  // Returns a function, so that the losses are listed at the moment of the switch and not when the
  // form is built.
  const maySwitch = (what: string, former: string | null) => async () =>
    !takesAway(former) || mayEmpty(lostBySwitch(bill), what)
  function switched(former: string | null) {
    if (!takesAway(former)) return
    // Loan and offsets go first: `dropRows` then recomputes with nothing left to subtract, and the
    // payment ends at 0.
    assign(bill, { ...noLoan, ...noOffsets(), companyDiffInstruction: '' })
    dropRows(bill)
  }

  return [
    section('基本信息', [
      head(bill),
      f.pick('teamId', '费用所属团队', teams, {
        required: true,
        query: costTeams(bill),
        ...state.teamChoice(
          team => {
            // The year follows the team in any case, even when `switched` finds nothing to take
            // away.
            assign(bill, { teamYear: team.tdnd ?? '' })
            switched(teamId)
          },
          maySwitch('费用所属团队', teamId),
        ),
      }),
      f.pick('companyId', '申请公司', companies, {
        required: '请选择所属公司!',
        ...state.company,
        accept: maySwitch('申请公司', companyId),
        // `accept` and `onPick` stand after the spread of `state.company`, so they take precedence
        // over entries of the same name in it.
        onPick: () => switched(companyId),
      }),
      ...claimFields(bill, state.isCrossEntity),
    ]),
    ...rowSections(bill, own(TripList, { bill, onDrives: rows => bill.reimbursementDetail.push(...rows) })),
    section('结算信息', [...settleFields(bill), ...offsetFields(bill)]),
    section('附件信息', [f.files('attachments')]),
  ]
}

/**
 * Team and company have no `accept` or `onPick` here, so a pick does not clear other entries
 * through this code. Switching the project link still empties the rows, since that field is
 * shared.
 */
export function nodeSections(bill: TravelClaimBill, { isCrossEntity }: { isCrossEntity?: boolean }) {
  const f = fields(bill)
  return [
    section('基本信息', [
      head(bill),
      f.pick('teamId', '费用所属团队', teams),
      f.pick('companyId', '申请公司', companies, { required: '请选择所属公司!' }),
      ...claimFields(bill, isCrossEntity),
    ]),
    ...rowSections(bill, rowList(bill, 'travelDetail', tripRow(bill))),
    section('结算信息', [...offsetFields(bill), ...settleFields(bill)]),
    section('附件信息', [f.files('attachments')]),
  ]
}
