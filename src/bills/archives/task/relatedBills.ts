/*
 * Gathers the bills that concern one task, in four tabs: distributions, redistributions, changes
 * of distributions and report audits. A table of kinds pairs each title with its request and its
 * line builder, and a tab's number is the index into that table. The rows live in a shallow
 * reactive array in the same order. Drawing a tab reads its entry, and a refresh replaces that
 * entry alone.
 */
import { shallowReactive } from 'vue'
import { distributionAllList, redistributionAllList, reportAuditAllLists } from '@/api/reports'
import { readRows } from '@/api/request'
import type { Line } from '@/frames/detail'
import { NEWEST_FIRST } from '@/utils/paging'
import { tellRefusal } from '@/utils/tellRefusal'
import { nullAsDash } from '../dashes'
import { linkTo } from '../links'
import { lateRows, type Reported } from '../reported'
import { expandable } from '../sections'

/**
 * One type covers the rows of all four kinds, so every field is optional and each builder reads
 * only those that its kind shows.
 */
type RelatedBill = Reported<
  | 'billNo'
  | 'handlerId'
  | 'handlerDeptId'
  | 'projectId'
  | 'projectName'
  | 'signteamName'
  | 'signUnit'
  | 'undertakerName'
  | 'categoryName'
  | 'productTeam'
  | 'executeDepart'
  | 'deptLeadName'
  | 'projectLeading'
  | 'projLeadName',
  'applyType' | 'estimatedContractAmount' | 'contractRate' | 'contractAmount' | 'separateContractAmount' | 'bpmStatus'
>

/**
 * These lines stand between the number and the closing lines in both distributionLines and
 * redistributionLines.
 */
const taskLines = (bill: RelatedBill): Line[] => [
  ['项目名称', nullAsDash(bill.projectName)],
  ['经营团队', nullAsDash(bill.signteamName)],
  ['项目承接人', nullAsDash(bill.undertakerName)],
  ['预计合同额(元)', nullAsDash(bill.estimatedContractAmount)],
  ['业务分类', nullAsDash(bill.categoryName)],
  ['合同占比(%)', nullAsDash(bill.contractRate)],
  ['合同分配额(元)', nullAsDash(bill.contractAmount)],
  ['生产团队', nullAsDash(bill.productTeam_dictText)],
]

/**
 * Serves new distributions and changes alike, so the link passes the row's own applyType on to the
 * page. Redistributions and audits show their number without a link.
 */
const distributionLines = (bill: RelatedBill): Line[] => [
  ['单据编号', linkTo('distribution', nullAsDash(bill.billNo), { id: bill.id, applyType: bill.applyType })],
  ...taskLines(bill),
  ['实施部门', nullAsDash(bill.executeDepart_dictText)],
  ['部门负责人', nullAsDash(bill.deptLeadName)],
  ['项目负责人', nullAsDash(bill.projLeadName)],
  ['流程状态', nullAsDash(bill.bpmStatus_dictText)],
]

const redistributionLines = (bill: RelatedBill): Line[] => [
  ['单据编号', nullAsDash(bill.billNo)],
  ...taskLines(bill),
  ['需分配合同额(元)', nullAsDash(bill.separateContractAmount)],
  ['流程状态', nullAsDash(bill.bpmStatus_dictText)],
]

const reportAuditLines = (bill: RelatedBill): Line[] => [
  ['单据编号', nullAsDash(bill.billNo)],
  ['申请人', nullAsDash(bill.handlerId_dictText)],
  ['申请部门', nullAsDash(bill.handlerDeptId_dictText)],
  ['项目名称', nullAsDash(bill.projectId_dictText)],
  ['项目负责人', nullAsDash(bill.projectLeading_dictText)],
  ['生产团队', nullAsDash(bill.productTeam_dictText)],
  ['实施部门', nullAsDash(bill.executeDepart_dictText)],
  ['签订单位', nullAsDash(bill.signUnit_dictText)],
  ['业务名称', nullAsDash(bill.categoryName)],
  ['流程状态', nullAsDash(bill.bpmStatus_dictText)],
]

/**
 * The order here fixes the tabs: 0 is the distribution and 3 the report audit. The first and third
 * kinds ask the same list and differ by applyType, '1' against '2'.
 */
const kinds = [
  { title: '关联任务委托', list: distributionAllList, query: { applyType: '1' }, lines: distributionLines },
  { title: '关联任务再委托', list: redistributionAllList, query: NEWEST_FIRST, lines: redistributionLines },
  {
    title: '关联任务委托变更',
    list: distributionAllList,
    query: { ...NEWEST_FIRST, applyType: '2' },
    lines: distributionLines,
  },
  { title: '关联报告审核', list: reportAuditAllLists, query: NEWEST_FIRST, lines: reportAuditLines },
]

/** The bills that concern a task, kind by kind. */
export function useRelatedBills(projectId: string, taskId: string) {
  // Reads the first page of 100 bills and no further. The kind's query is spread last, so it would
  // win over a setting of the same name.
  const ask = ({ list, query }: (typeof kinds)[number]) =>
    list({ projectId, taskId, pageNo: 1, pageSize: 100, ...query })
  // If either id is empty the joined value is empty too, and lateRows then asks nothing and
  // answers no rows.
  const bills = shallowReactive(kinds.map(kind => lateRows<RelatedBill>(projectId && taskId, () => ask(kind))))

  // A refused refresh is passed to tellRefusal and leaves that tab's rows as they were.
  return {
    titles: kinds.map(kind => kind.title),
    // Takes the tab's current reader on each call. Call it anew at every drawing, since a section
    // kept from before a refresh still holds the old reader.
    section: (tab: number) => expandable(kinds[tab]!.title, bills[tab]!, kinds[tab]!.lines),
    /** What is there stays until the answer has come. */
    refresh: (tab: number) =>
      readRows<RelatedBill>(ask(kinds[tab]!)).then(rows => (bills[tab] = () => rows), tellRefusal),
  }
}
