/*
 * Builds the lines for the rows below an archived task: its members, its steps and its payment
 * nodes. Each builder starts with a heading and then lists the row's values. Steps and payment
 * nodes share a numbered heading, so their builders also need the row's position, while members
 * are headed by name.
 */
import { nameIn } from '@/bills/shared/names'
import { STAFF } from '@/bills/shared/tableDicts'
import { files, type Line } from '@/frames/detail'
import { nullAsDash, orDash } from '../dashes'
import { linkTo } from '../links'
import type { Reported } from '../reported'
import { heading } from '../sections'

export type MemberRow = Reported<
  'projectMember',
  'contractAmount' | 'contractRate' | 'dayCost' | 'expectWorkTime' | 'projectPerformance' | 'laborCost'
>

/**
 * The member's field is looked up in the staff table for the heading, with a dash where no name is
 * found.
 */
export const memberLines = (member: MemberRow): Line[] => [
  heading(orDash(nameIn(member, 'projectMember', STAFF))),
  ['分配合同额(元)', nullAsDash(member.contractAmount)],
  ['合同占比(%)', nullAsDash(member.contractRate)],
  ['工时单价(元)', nullAsDash(member.dayCost)],
  ['预算工时(人天)', nullAsDash(member.expectWorkTime)],
  ['项目绩效(元)', nullAsDash(member.projectPerformance)],
  ['人工成本(人天)', nullAsDash(member.laborCost)],
]

/**
 * Positions count from 0 and headings from 1: index 0 with the name 'Design' gives '1·Design'. A
 * missing name leaves '1·', so the numbering has no gaps.
 */
const numbered = ({ nodeName }: Reported<'nodeName'>, index: number) => heading(`${index + 1}·${nodeName ?? ''}`)

export type StepRow = Reported<
  'nodeName' | 'completeTime' | 'completeDesc' | 'nodeFile',
  'nodeProgress' | 'consumedHours' | 'taskCompleteStatus'
>

/**
 * The index must be the row's place in the whole list, as the heading's number comes from nothing
 * else.
 */
export const stepLines = (step: StepRow, index: number): Line[] => [
  numbered(step, index),
  ['节点进度', nullAsDash(step.nodeProgress)],
  ['消耗工时(天)', nullAsDash(step.consumedHours)],
  ['完成状态', nullAsDash(step.taskCompleteStatus_dictText)],
  ['完成时间', nullAsDash(step.completeTime)],
  ['完成情况', orDash(step.completeDesc)],
  ['任务附件', orDash(files(step.nodeFile))],
]

export type PaymentRow = Reported<
  'nodeName' | 'preCollectionDate' | 'nodeDesc',
  | 'paymentMoney'
  | 'entryStatus'
  | 'isRelatedTask'
  | 'isRelatedTaskNode'
  | 'taskProgress'
  | 'isCollectionPayment'
  | 'realCollectionPaymentMoney'
  | 'deductMoney'
>

/**
 * Flags are shown by their `_dictText` twins. The last line has a fixed text instead of a value
 * and opens the receipts by this node's own id.
 */
export const paymentLines = (node: PaymentRow, index: number): Line[] => [
  numbered(node, index),
  ['金额(元)', nullAsDash(node.paymentMoney)],
  ['回款情况', nullAsDash(node.entryStatus_dictText)],
  ['是否关联任务', nullAsDash(node.isRelatedTask_dictText)],
  ['是否关联进度', nullAsDash(node.isRelatedTaskNode_dictText)],
  ['任务进度', nullAsDash(node.taskProgress)],
  ['是否应收', nullAsDash(node.isCollectionPayment_dictText)],
  ['预计应收日期', nullAsDash(node.preCollectionDate)],
  ['实收款金额(元)', nullAsDash(node.realCollectionPaymentMoney)],
  ['扣款金额(元)', nullAsDash(node.deductMoney)],
  ['款项节点说明', orDash(node.nodeDesc)],
  ['操作', linkTo('receipts', '查看关联收款单', { id: node.id })],
]
