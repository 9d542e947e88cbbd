/*
 * Pairs a bill's creation time, applicant and department with their labels for a detail.
 */
import type { Line } from '@/frames/detail'

export const applicantLines = (bill: {
  createTime?: string
  proposer_dictText?: string
  proposerDeptId_dictText?: string
}): Line[] => [
  ['申请时间', bill.createTime],
  ['申请人', bill.proposer_dictText],
  ['申请部门', bill.proposerDeptId_dictText],
]
