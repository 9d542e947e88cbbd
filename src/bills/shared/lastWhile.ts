import { toRaw } from 'vue'

/**
 * A reopened bill as it was when `isRight` held last: a wrong choice that is put right gives back what the applicant had.
 * Call it in a page's `setup`, and what it answers in `brings`, where the former choice still stands. A new bill, and
 * another project or task, has nothing to give back.
 */
export function lastWhile<M extends { id?: string; projectId?: string; taskId?: string }>(
  bill: M,
  isRight: () => boolean,
) {
  const isReopened = !!bill.id
  let last: M | undefined
  return () => {
    if (isReopened && isRight()) last = { ...toRaw(bill) }
    return last?.projectId === bill.projectId && last?.taskId === bill.taskId ? last : undefined
  }
}
