import { boundNumber } from '@/qx-components/number/numbers'
import type { Amount } from '@/utils/money'

export const FULL_DAY = 8

/** Hours of one task as they count: within a day, by tenths. */
export const inDay = (hours: Amount) =>
  Number(boundNumber(String(hours ?? ''), { digit: 1, min: 0, max: FULL_DAY })) || 0

const below = `当前工时之和小于${FULL_DAY}小时，不可提交`
const mustEqual = `当前工时之和必须等于${FULL_DAY}小时才可提交`
const over = `当前工时之和大于${FULL_DAY}小时，不可提交`

/** Why a day with so many hours can't be submitted. People who need no hours hear something else about last week. */
export function objectionTo(hours: number, userType = '', page?: 'lastWeek'): string | undefined {
  if (hours > FULL_DAY) return over
  if (hours === FULL_DAY || userType === 'product_coordinator' || userType === 'r_and_d_coordinator') return
  if (userType === 'coordinator' || userType === 'full_research') return mustEqual
  return userType === 'white' && page === 'lastWeek' ? '白名单人员不用填写!' : below
}
