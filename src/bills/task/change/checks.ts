/*
 * Decides whether a task change may be sent, and which fields each approval node may edit and must
 * fill in. Both `checkApplication` and `checkAt` pass an ordered list of checks to
 * `firstObjection`, so the order of a list decides which fault the user is told first. A check
 * returns its message, or something falsy when it has no objection.
 */
import { firstObjection } from '@/bills/shared/checks'
import type { Verdict } from '@/fields'
import { hasOneHead } from '../heads'
import { amountsAddUp, isComplete, validateNoDuplicateProjectMembers } from '../members'
import { paymentsAreLinked, type NodeFieldRules } from '../nodes'
import { hasUnlinkedPayment } from '../payments'
import type { TaskChangeBill } from './taskChange'

type Check = (bill: TaskChangeBill) => Verdict

/**
 * Shared by the applicant and the new project leader, who are told of a doubled member in the same
 * words.
 */
const nobodyTwice: Check = bill =>
  !validateNoDuplicateProjectMembers(bill.distributionDtList) && '请勿重复添加项目成员!'

/**
 * The sum comes before the test for missing members: with none, an amount above 0 is told as a
 * wrong sum.
 */
const ofApplicant: Check[] = [
  hasOneHead,
  amountsAddUp,
  bill => hasUnlinkedPayment(bill) && '请完善款项进度!',
  bill => !bill.distributionDtList.length && '项目成员至少有一条数据!',
  bill => !bill.distributionDtList.every(isComplete) && '请完善项目成员信息!',
  nobodyTwice,
]

export const checkApplication = (bill: TaskChangeBill) => firstObjection(ofApplicant, bill)

/**
 * `as const` keeps the names literal, so the compiler can hold them against the bill's fields.
 */
const notes = ['instruction', 'taskFile'] as const
const leading = ['projectLeading', 'projectOfficer', 'approvalLevel', 'complexity'] as const
const staffing = ['executeDepart', 'minister', ...leading] as const
// prettier-ignore
const plan = [
  'outsourcingFee', 'travelFee', 'professionReviewFee', 'otherCost', 'templateId', 'projectOfficer', 'isOutReport',
] as const

/**
 * Notes may be edited at each of these nodes and are required at none. The new leader's two lists
 * aren't in `required` either: the checks look into their rows.
 */
export const nodeRules: Record<string, NodeFieldRules<TaskChangeBill> | undefined> = {
  // The head of the production team
  ybmfzr: { editable: [...staffing, ...notes], required: [...staffing] },
  // The head of the new department
  xbmfzr: { editable: [...leading, ...notes], required: [...leading] },
  // The new project leader
  xxmfzr: {
    editable: [...plan, 'distributionDtList', 'progressNodeVoList', ...notes],
    required: [...plan],
    checks: [
      bill => !bill.distributionDtList.length && '项目成员至少有一条数据',
      bill => !bill.distributionDtList.every(isComplete) && '请完善项目成员信息',
      nobodyTwice,
      paymentsAreLinked,
      // eslint-disable-next-line house/codes -- the field may be hidden: a type that comes as a number must not hold the bill up
      bill => bill.taskType === '2' && !bill.isOutReport && '请选择是否出具报告',
      amountsAddUp,
    ],
  },
  // The project officer
  xmzy: { editable: ['approvalEngineer', ...notes], required: ['approvalEngineer'] },
}

/**
 * A node without an entry, or without checks, still asks for a single head. That check comes last
 * here, but first for the applicant.
 */
export const checkAt = (node: string, bill: TaskChangeBill) =>
  firstObjection([...(nodeRules[node]?.checks ?? []), hasOneHead], bill)
