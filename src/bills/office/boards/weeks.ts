import type { Dayjs } from 'dayjs'
import { mondayOf } from '@/utils/dates'

export const WEEKDAYS = [...'一二三四五六日']

/** The weeks, Monday to Sunday, that touch the month of `shown`; folded only its own. */
export function weeksOf(shown: Dayjs, isFolded: boolean): Dayjs[][] {
  const [first, last] = isFolded ? [shown, shown] : [shown.startOf('month'), shown.endOf('month')]
  const weeks = []
  for (let monday = mondayOf(first); !monday.isAfter(last); monday = monday.add(7, 'day'))
    weeks.push(WEEKDAYS.map((_, place) => monday.add(place, 'day')))
  return weeks
}
