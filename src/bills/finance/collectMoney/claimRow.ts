/*
 * Defines the form row with which received money is claimed for a contract's payment item. The
 * choices form a chain from project to contract to item, each narrowing the query of the next.
 * Picking empties what lies further down the chain, while reading the chosen record fills in names
 * and figures. Typed amounts then renew what is still unreturned.
 */
import { assign, fields, take } from '@/fields'
import { coded } from '@/frames/detail'
import type { Shown } from '@/frames/bill'
import type { RowKind } from '@/frames/form'
import { contracts, paymentNodes, projects, teams } from '@/qx-components/pickers'
import { claimLines } from './claimLines'
import { checkClaimRow, unreturnedOf } from './claimRules'
import { CollectMoneyItemRow, type CollectMoney } from './collectMoney'

/**
 * The typed amounts and the remainder derived from them hold for one payment item only, so they
 * are emptied together.
 */
const noEntries = { amount: '', deductMoney: '', unreturnedMoney: '' }
const itemFigures = (figure: '' | 0) => ({ receivables: figure, collectedMoney: figure, totalDeductMoney: figure })

// A choice empties what hangs on it. What a record tells is taken when it is read, so also anew for a stored row.
function claimFields(row: Shown<CollectMoneyItemRow>, signUnit: string) {
  const f = fields(row)
  const entered = {
    starred: true,
    digit: 2,
    // Runs for both the received and the deducted amount, as either changes the remainder.
    onTyped: () => assign(row, { unreturnedMoney: unreturnedOf(row) }),
  } as const
  return [
    f.pick('projectId', '项目名称', projects, {
      starred: true,
      query: { projectStatus: '2', signUnit },
      // The contract, its plan and its item belong to the former project. The item's figures
      // return to 0 here, whereas a new contract leaves them blank.
      onPick: () =>
        assign(row, {
          contractNo: null,
          projectPlan: null,
          contractMoneyItemId: null,
          ...itemFigures(0),
          ...noEntries,
        }),
      // In the map the row's entry stands on the left and the project's field on the right, so
      // `projectCode` is filled from `finalNo`.
      onRead: ([project]) =>
        take(row, project, [], {
          projectId_dictText: 'projectName',
          projectCode: 'finalNo',
          projectUndertaker: 'undertaker',
          projectYear: 'year',
          busiTeamId: 'teamName',
        }),
    }),
    f.shown('projectCode', '项目编号'),
    f.computed('项目承接人', row.projectUndertaker_dictText),
    f.dict('projectYear', '业绩归属年度', 'yjgsnd', { readonly: true }),
    f.pick('busiTeamId', '经营团队', teams, { readonly: true }),
    f.pick('contractNo', '项目合同', contracts, {
      starred: true,
      query: { projectId: row.projectId, htlx: '1', status: '2,3,7' },
      onPick: () => assign(row, { contractMoneyItemId: '', ...itemFigures(''), ...noEntries }),
      onRead: ([contract]) => take(row, contract, [], { contractNo_dictText: 'htmc', projectPlan: 'contractNodeId' }),
    }),
    f.pick('contractMoneyItemId', '合同款项', paymentNodes, {
      starred: true,
      query: { contractId: row.contractNo },
      // The item's figures need no clearing here, since `onRead` takes them from the newly chosen
      // item.
      onPick: () => assign(row, noEntries),
      onRead: ([item]) =>
        take(row, item, [], {
          contractMoneyItemId_dictText: 'nodeName',
          receivables: 'paymentMoney',
          collectedMoney: 'realCollectionPaymentMoney',
          totalDeductMoney: 'deductMoney',
        }),
    }),
    f.shown('receivables', '应收款(元)'),
    f.shown('collectedMoney', '已收款(元)'),
    f.shown('totalDeductMoney', '累计扣款(元)'),
    f.number('amount', '本次收款(元)', entered),
    f.number('deductMoney', '本次扣款(元)', entered),
    f.shown('unreturnedMoney', '未回款(元)'),
  ]
}

export const claimRow = (bill: CollectMoney): RowKind<CollectMoneyItemRow> => ({
  record: CollectMoneyItemRow,
  name: '认领信息',
  words: { save: '确定', remove: { title: '确定删除', content: '确定删除此信息？' } },
  // Ties a new row to its bill from the start.
  add: () => ({ billId: bill.id }),
  // The receiving unit limits the project choice to projects signed by that unit.
  fields: row => claimFields(row, bill.payeeUnit),
  // The row holds the year as a code, so its label is passed in place of the default.
  lines: row => claimLines(row, coded(row.projectYear, 'yjgsnd')),
  check: checkClaimRow,
})
