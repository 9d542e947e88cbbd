import type { HoursDay } from '@/bills/hours/useDay'
import { tellChangesNotTaken, useEnd } from '@/frames/start'

/** Leaves the page once its hours are on their way: after an earlier start, without those that were typed since. */
export function useSubmitted(day: HoursDay) {
  const end = useEnd()
  return async () => {
    if (!day.isChanged) return end('提交成功', 'success')
    await tellChangesNotTaken()
    await end('')
  }
}
