import dayjs from 'dayjs'
import { ask } from '@/platform'
import { dayText } from '@/utils/dates'
import CalendarPicker from './CalendarPicker.vue'

export type CalendarMode = 'single' | 'range'

interface Options {
  mode: CalendarMode
  /** "2026-05-01", with "~" and the last day for a range. */
  value?: string
  /** A day, or milliseconds. None when empty or 0. */
  minDate?: number | string
  maxDate?: number | string
  title: string
}

/** The chosen day, or the first and the last one of a range; undefined when the user leaves without choosing. */
export function pickDays({ mode, value = '', minDate, maxDate, title }: Options) {
  const chosen = value
    .split('~')
    .map(text => dayjs(text || NaN))
    .filter(day => day.isValid())
  const limit = (day?: number | string) => (day ? dayjs(day).toDate() : undefined)
  return ask(CalendarPicker, {
    mode,
    title,
    chosen: chosen.map(day => day.toDate()),
    minDate: limit(minDate),
    maxDate: limit(maxDate),
  })
}

/** All days of a range. */
export function daysOf([first, last = first]: string[]): string[] {
  const count = dayjs(last).diff(first, 'day') + 1
  return Array.from({ length: count }, (_, index) => dayText(dayjs(first).add(index, 'day')))
}
