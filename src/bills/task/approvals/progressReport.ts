/*
 * Reads a progress report and lays it out in two sections: who reported, and how far the step has
 * come. The second shows the present report until its link is pressed; `useEarlierReports` then
 * puts the earlier ones in its place, and a second press brings the present one back.
 */
import { shallowRef } from 'vue'
import { progressReportInfo, queryHisTaskNodeInfo } from '@/api'
import { readRows } from '@/api/request'
import { DEPARTMENTS, STAFF } from '@/bills/shared/tableDicts'
import { billKind } from '@/frames/bill'
import { cards, coded, late, lines, link, type Late, type Value } from '@/frames/detail'
import { plainName } from '@/platform'
import { is, type Code } from '@/utils/codes'
import type { Amount } from '@/utils/money'

/** How far one step of a task has come. */
interface ProgressNodeReport {
  id: string
  progressTaskId: string
  handlerId: string
  handlerDeptId: string
  createTime: string
  nodeName: string
  nodeProgress: Amount
  completeTime: string
  completeDesc: string
  nodeFile: string | null
  fileName: string
}

/**
 * Each part may be null, so the sections read through `?.` and leave the value undefined.
 */
interface ProgressReportInfo {
  nodeInfo: ProgressNodeReport | null
  project: { id: string; finalNo: string; developmentType: Code; teamName: string; undertaker: string } | null
  task: {
    billNo: string
    categoryName: string
    executeDepart: string
    projectLeading: string
    contractAmount: Amount
    templateName: string
    isAddChildNode: Code
    confirmIncomeMethod: Code
    taskFile: string | null
  } | null
}

export const progressReport = billKind<ProgressReportInfo>({ read: id => progressReportInfo({ id }) })

/** The earlier reports, read anew each time they are shown. */
export function useEarlierReports({ nodeInfo }: ProgressReportInfo) {
  // Undefined while the earlier reports are hidden; this one value is both the switch and the
  // content.
  const earlier = shallowRef<Late<ProgressNodeReport[]>>()
  async function read() {
    // Without a present report there is no task to ask about, so no request is made.
    if (!nodeInfo) return []
    const { id, progressTaskId } = nodeInfo
    return readRows<ProgressNodeReport>(queryHisTaskNodeInfo({ id, progressTaskId }))
  }
  // Hiding drops the rows; showing makes a new `late`, hence a new read.
  return { earlier, toggle: () => (earlier.value = earlier.value ? undefined : late([], read)) }
}

export const reporterSection = ({ nodeInfo }: ProgressReportInfo) =>
  lines('基本信息', [
    ['申请人', coded(nodeInfo?.handlerId, STAFF)],
    ['申请部门', coded(nodeInfo?.handlerDeptId, DEPARTMENTS)],
    ['申请时间', nodeInfo?.createTime],
  ])

/**
 * Takes `earlier` as a plain value, so the ref of `useEarlierReports` must be unwrapped first. Its
 * presence replaces the present report and turns the link's text from 显示 to 隐藏. A missing task
 * reads as 否 for child nodes, and a missing income method leaves its line out.
 */
export const reportsSection = (
  { nodeInfo, task }: ProgressReportInfo,
  { earlier, toggle }: { earlier?: Late<ProgressNodeReport[]>; toggle: () => unknown },
  proofs: (paths: string | null) => Value,
) =>
  cards(
    '任务进度信息',
    earlier ?? (() => (nodeInfo ? [nodeInfo] : [])),
    report => [
      ['节点名称', report.nodeName],
      ['节点进度(%)', report.nodeProgress],
      ['完成时间', report.completeTime],
      ['完成情况', report.completeDesc],
      ['证明材料', proofs(report.nodeFile)],
      ['证明材料名称', report.fileName && plainName(report.fileName)],
    ],
    {
      showsAll: true,
      above: [
        ['进度模板', task?.templateName],
        ['允许添加子节点', is(task?.isAddChildNode, 1) ? '是' : '否'],
        !!task?.confirmIncomeMethod && ['收入确认方式', coded(task.confirmIncomeMethod, 'confirm_income_method')],
        ['', link(`${earlier ? '隐藏' : '显示'}历史进度填报信息`, toggle)],
      ],
    },
  )
