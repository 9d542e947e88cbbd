/*
 * Builds the lines for a project's tasks and for the progress of its tasks, two kinds of row that
 * the project archive shows in separate sections. Task rows carry codes that are turned into names
 * here, through the shared team and staff tables. Progress rows bring their words along as
 * `_dictText` twins, so their lines only pick fields.
 */
import { nameIn } from '@/bills/shared/names'
import { STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { coded, type Line } from '@/frames/detail'
import { nullAsDash, orDash } from '../dashes'
import { linkTo } from '../links'
import type { Reported } from '../reported'
import { heading } from '../sections'

export type ProjectTaskRow = Reported<
  | 'projectId'
  | 'projectTaskId'
  | 'billNo'
  | 'categoryName'
  | 'categoryCode'
  | 'productTeam'
  | 'teamLeader'
  | 'taskDescription',
  'contractRate' | 'contractAmount'
>

export function taskLines(task: ProjectTaskRow): Line[] {
  // The task's page takes the project's id as `id`, hence the new name; projectTaskId tells which
  // of its tasks to open.
  const { projectId: id, projectTaskId } = task
  // Joining treats a missing part as empty: 'Survey' with '01' gives 'Survey01', and 'Survey'
  // without a code stays 'Survey'. The team is looked up only when there is one, so a missing team
  // goes straight to orDash.
  return [
    heading([task.categoryName, task.categoryCode].join('')),
    ['任务档案编号', linkTo('task', nullAsDash(task.billNo), { id, projectTaskId })],
    ['生产团队', orDash(task.productTeam && coded(task.productTeam, TEAMS))],
    ['合同占比(%)', nullAsDash(task.contractRate)],
    ['分配合同额(元)', nullAsDash(task.contractAmount)],
    ['团队负责人', orDash(nameIn(task, 'teamLeader', STAFF))],
    ['任务说明', orDash(task.taskDescription)],
  ]
}

export type ProgressTaskRow = Reported<
  | 'projectName'
  | 'taskBillNo'
  | 'categoryName'
  | 'productTeam'
  | 'executeDepart'
  | 'minister'
  | 'projLeadName'
  | 'completeTime'
  | 'distributionType'
  | 'changeStatus',
  'taskProgress' | 'newContractAmount' | 'contractRate' | 'totalProjectBudget' | 'expectWorkTime' | 'isInFile'
>

/**
 * The task's number is plain text here; only taskLines links to the task.
 */
export const progressLines = (row: ProgressTaskRow): Line[] => [
  heading(orDash(row.projectName)),
  ['任务编码', orDash(row.taskBillNo)],
  ['业务分类', orDash(row.categoryName)],
  ['生产团队', orDash(row.productTeam_dictText)],
  ['实施部门', orDash(row.executeDepart_dictText)],
  ['部门负责人', orDash(row.minister_dictText)],
  ['项目负责人', orDash(row.projLeadName)],
  ['任务进度', orDash(row.taskProgress)],
  ['匹配合同额(元)', nullAsDash(row.newContractAmount)],
  ['确认收入(元)', '--'],
  ['进度百分比(%)', nullAsDash(row.contractRate)],
  ['已完成进度', '--'],
  ['项目预算(元)', nullAsDash(row.totalProjectBudget)],
  ['预算工时(h)', nullAsDash(row.expectWorkTime)],
  ['完成时间', orDash(row.completeTime)],
  ['任务状态', orDash(row.distributionType_dictText)],
  ['是否变更中', orDash(row.changeStatus_dictText)],
  ['是否存档', orDash(row.isInFile_dictText)],
]
