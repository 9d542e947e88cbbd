/*
 * Describes the cost bills listed in a project's archive: one entry per kind with its title, its
 * page and its table columns. The first column links a bill's number to the page of its kind,
 * which it finds by looking the row's type up in that same list.
 */
import type { Value } from '@/frames/detail'
import { is } from '@/utils/codes'
import { linkTo, type ArchivePage } from '../links'
import type { Reported } from '../reported'

export type CostReportRow = Reported<
  'billNo' | 'proposerName' | 'proposerDeptId' | 'teamId',
  'billType' | 'reimbursementAmount' | 'kilometresAmount'
>

export type Column = readonly [title: string, cell: (row: CostReportRow) => Value]

/** Leads by the row's own kind, whichever table it stands in. */
function billNumber({ id, billNo, billType }: CostReportRow) {
  // A row of type '2' leads to progressPayment; a type that no entry has keeps its number as plain
  // text. The lookup runs only when a cell is drawn, so costKinds may stand further down.
  const kind = costKinds.find(kind => is(billType, kind.billType))
  return kind ? linkTo(kind.page, billNo, { id }) : billNo
}

const columns: Column[] = [
  ['单据编号', billNumber],
  ['报销人', row => row.proposerName],
  ['申请部门', row => row.proposerDeptId_dictText],
  ['费用所属团队', row => row.teamId_dictText],
  ['报销金额(元)', row => row.reimbursementAmount],
]

export const costKinds: { billType: string; title: string; page: ArchivePage; columns: Column[] }[] = [
  {
    billType: '3',
    title: '差旅费用报销',
    page: 'travelClaim',
    columns: [...columns, ['自驾公里数补助(元)', row => row.kilometresAmount]],
  },
  { billType: '2', title: '工程进度付款单', page: 'progressPayment', columns },
  { billType: '1', title: '其他费用报销', page: 'expenseClaim', columns },
  { billType: '4', title: '绩效提取单', page: 'extraction', columns },
]
