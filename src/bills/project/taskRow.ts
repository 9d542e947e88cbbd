/*
 * Divides a project bill's amount over task rows and tells the form how to show, edit and check
 * one of them. The bill steers it: a row can come only once pricing mode and estimated amount are
 * there, and a new row copies the mode. After that, whether the row is stored decides if its
 * category, team and leader stay open and if it may be removed. Picking a category or a team fills
 * further values of the same row.
 */
import { valdateProductTeamLeader } from '@/api'
import { need } from '@/api/request'
import { filesOrNone } from '@/bills/shared/filesButton'
import { estimated } from '@/bills/shared/pricing'
import { STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { assign, fields, take, type TypedOptions } from '@/fields'
import { coded, type Line, type Value } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import { clientRowId, type RowKind } from '@/frames/form'
import { personsPopup, teamsPopup } from '@/qx-components/pickers'
import type { Code } from '@/utils/codes'
import { isEmpty } from '@/utils/isEmpty'
import { big, type Amount } from '@/utils/money'
import { isNumeric, signedKeyboard, twoDecimals } from './entering'
import type { ProjectApplyBill } from './projectApply'

/** The part of a project's amount that goes to one business category and its team. A tender's rows have little. */
export class ProjectTaskRow {
  id: string | number = clientRowId()
  categoryCode = ''
  categoryName = ''
  pricingMode?: Code | null = ''
  /** Its percentage of the bill's amount: saving works it out. */
  contractRate?: Amount = ''
  contractAmount?: Amount = ''
  /** What the team gets for producing it. */
  cutContractAmount?: Amount = ''
  productTeam?: string = ''
  /**
   * No field shows it: picking the team sets it.
   */
  productCompanyId?: string = ''
  teamLeader?: string = ''
  taskFile?: string = ''
  taskDescription?: string = ''
  /** Only rows of the register have one. */
  version?: number | null
}

/**
 * A missing, null or zero version counts as not stored, which keeps a row just added removable and
 * its team and leader open.
 */
export const isStored = (row: ProjectTaskRow) => !!Number(row.version)

/**
 * A percentage with two decimals: the factor 10000 carries two places through the rounding, and
 * dividing by 100 puts the point back. 1 of 3 gives 3333.33, then 3333, then 33.33, so three equal
 * parts add up to 99.99. A whole of zero gives 0, as nothing can be divided by it.
 */
export const rateOf = (amount: Amount, whole: Amount) =>
  big(whole).eq(0) ? 0 : Math.round(big(amount).times(10000).div(big(whole)).toNumber()) / 100

const amountNames = (bill: ProjectApplyBill) => ({
  share: estimated(bill, '分配合同额'),
  cost: estimated(bill, '委托生产费用'),
})

/** A card's lines. `texts` stand in for the server's own beside team, leader and pricing mode. */
export function taskLines(
  bill: ProjectApplyBill,
  row: Shown<ProjectTaskRow>,
  [team, leader, pricingMode]: Value[] = [row.productTeam_dictText, row.teamLeader_dictText, row.pricingMode_dictText],
): Line[] {
  const { share, cost } = amountNames(bill)
  return [
    ['生产团队', team],
    ['团队负责人', leader],
    ['业务分类编码', row.categoryCode],
    ['业务分类名称', row.categoryName],
    ['计价方式', pricingMode],
    [`${share}(元)`, row.contractAmount],
    [`${cost}(元)`, row.cutContractAmount],
    ['任务附件', filesOrNone(row.taskFile)],
    ['任务说明', row.taskDescription],
  ]
}

export interface RowRights {
  /** The project has a receipt contract: no row comes, and no amount changes. */
  hasReceiptContract?: boolean
  /** A row of the register may be given another category. */
  mayRecategorise?: boolean
}

export function taskRow(bill: ProjectApplyBill, rights: RowRights = {}): RowKind<ProjectTaskRow> {
  const { share, cost } = amountNames(bill)
  const amount = (name: string): TypedOptions & { keyboard: 'text' | 'decimal' } => ({
    required: `请输入${name}`,
    readonly: rights.hasReceiptContract,
    keyboard: signedKeyboard(),
    // False means that the text is fine. A minus sign and up to three decimals pass: -12.345 does,
    // 12.3456 doesn't.
    check: text => (isNumeric(text) ? !/^-?\d+(\.\d{1,3})?$/.test(text) && '请输入正确的金额!' : `请输入${name}`),
  })

  return {
    record: ProjectTaskRow,
    name: '任务',
    words: { editor: '分配项信息', save: '确定' },
    can: { add: !rights.hasReceiptContract, remove: row => !isStored(row) },
    mayAdd: () =>
      (!bill.pricingMode && '请选择项目计价方式！') || (isEmpty(bill.estimatedContractAmount) && '请输入预计合同额！'),
    // Copied when the row is made. The row's own field is read-only, so a later change on the bill
    // doesn't come through here.
    add: () => ({ pricingMode: bill.pricingMode }),
    lines: row =>
      taskLines(bill, row, [
        coded(row.productTeam, TEAMS),
        coded(row.teamLeader, STAFF),
        coded(row.pricingMode, 'pricing_mode'),
      ]),
    fields(row) {
      const f = fields(row)
      return [
        f.category('categoryCode', '业务分类编码', {
          required: true,
          readonly: isStored(row) && !rights.mayRecategorise,
          selectParent: false,
          shows: row.categoryCode ?? '',
          // The name's field is read-only, so the pick has to fill it.
          onPick: ({ categoryName }) => assign(row, { categoryName }),
        }),
        f.text('categoryName', '业务分类名称', { required: true, readonly: true }),
        f.dict('pricingMode', '项目计价方式', 'pricing_mode', { readonly: true }),
        f.text('contractAmount', `${share}(元)`, amount(share)),
        f.text('cutContractAmount', `${cost}(元)`, {
          ...amount(cost),
          onLeft: text => assign(row, { cutContractAmount: twoDecimals(text) }),
        }),
        f.pick('productTeam', '生产团队', teamsPopup, {
          required: '请输入生产团队!',
          readonly: isStored(row),
          query: { tdlx: 2 },
          // Another team replaces the leader and the company of the former one. A team without a
          // company leaves an empty text, not the old id.
          onPick(team) {
            take(row, team, [], { teamLeader: 'tdfzr' })
            assign(row, { productCompanyId: team.belongCompanyId ?? '' })
          },
        }),
        f.pick('teamLeader', '团队负责人', personsPopup, { required: '请输入团队负责人!', readonly: isStored(row) }),
        f.files('taskFile', '任务附件'),
        f.area('taskDescription', '任务说明'),
      ]
    },
    // Sends the team's id alone, not the leader. Nothing is returned, so a refusal can reach the
    // form only as a rejection.
    async check({ productTeam: teamId }) {
      need(await valdateProductTeamLeader({ teamId }))
    },
  }
}
