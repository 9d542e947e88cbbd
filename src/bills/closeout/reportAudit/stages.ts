import { assign } from '@/fields/entries'
import { is, type Code } from '@/utils/codes'
import type { ReportAudit } from './reportAudit'
import type { Reviewer } from './reviewer'

type List = { [Name in keyof ReportAudit]-?: ReportAudit[Name] extends Reviewer[] ? Name : never }[keyof ReportAudit]

/** One step of a report's review. */
export interface Stage {
  list: List
  userType: string
  title: string
  /** The review levels that have it; all of them unless told. */
  levels?: readonly number[]
  mostRows: number
  remark: keyof ReportAudit & `${string}Remark`
  opinion?: { file: keyof ReportAudit & `${string}ResultFile`; label: string }
}

const second = {
  mostRows: 1,
  remark: 'twoHostRemark',
  opinion: { file: 'twoHostResultFile', label: '二审意见及附件' },
} as const

export const stages = {
  first: {
    list: 'firstAuditEngineers',
    userType: 'one_engineer',
    title: '一审工程师',
    mostRows: 1,
    remark: 'oneRemark',
    opinion: { file: 'oneResultFile', label: '一审意见及附件' },
  },
  second: { ...second, list: 'secondAuditEngineers', userType: 'two_engineer', title: '二审工程师' },
  presiding: { ...second, list: 'secondAuditChairmanEngineers', userType: 'two_host', title: '二审主持工程师' },
  joint: {
    list: 'secondAuditReviewEngineers',
    userType: 'two_joint_review',
    title: '二审会审工程师',
    levels: [2, 3],
    mostRows: Infinity,
    remark: 'twoJointReviewRemark',
  },
  third: {
    list: 'thirdAuditEngineers',
    userType: 'three_engineer',
    title: '三审工程师',
    levels: [2, 3],
    mostRows: 1,
    remark: 'threeRemark',
    opinion: { file: 'threeHostResultFile', label: '三审意见及附件' },
  },
  specialized: {
    list: 'specialistAuditPersonnel',
    userType: 'specialized_auditors',
    title: '专审工程师',
    levels: [3],
    mostRows: 1,
    remark: 'specializedRemark',
  },
} as const satisfies Record<string, Stage>

type Levelled = { reportApprovalLevel: Code | null }

export const hasStage = (bill: Levelled, { levels }: Stage) => !levels || is(bill.reportApprovalLevel, ...levels)

/** At the highest level the second reviewer presides. */
export const secondStage = (bill: Levelled): Stage =>
  is(bill.reportApprovalLevel, 3) ? stages.presiding : stages.second

/** The stages behind the second one whose reviewers are added as rows. */
export const ROW_STAGES = [stages.joint, stages.third, stages.specialized] as const

/** Whose reviewers the applicant doesn't name. */
export const LATER_STAGES = [stages.second, stages.presiding, ...ROW_STAGES] as const

export const rowStagesOf = (bill: Levelled): Stage[] => ROW_STAGES.filter(stage => hasStage(bill, stage))

/** The reviewers whom the bill's level doesn't ask for, and what they have said. */
export function dropOtherStages(bill: ReportAudit) {
  const own: Stage[] = [stages.first, secondStage(bill), ...rowStagesOf(bill)]
  for (const stage of Object.values<Stage>(stages)) {
    const { list, remark, opinion } = stage
    if (own.includes(stage) || !bill[list].length) continue
    assign<ReportAudit>(bill, { [list]: [], [remark]: '', ...(opinion && { [opinion.file]: '' }) })
  }
}
