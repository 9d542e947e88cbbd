import dayjs from 'dayjs'

export type TimeMode = 'date' | 'year-month' | 'time' | 'datetime'

const tokens = { yyyy: 'YYYY', mm: 'MM', dd: 'DD', hh: 'HH', MM: 'mm', ss: 'ss' }

/** Writes an instant as a field of that mode keeps it. `format` counts for "datetime". */
export function timeText(instant: dayjs.ConfigType, mode: TimeMode, format: string) {
  const pattern = { date: 'yyyy-mm-dd', 'year-month': 'yyyy-mm', time: 'hh:MM', datetime: format }[mode]
  return dayjs(instant).format(pattern.replace(/yyyy|mm|dd|hh|MM|ss/g, token => tokens[token as keyof typeof tokens]))
}

export const within = (instant: dayjs.Dayjs, least: number, most: number) =>
  instant.isBefore(least) ? dayjs(least) : instant.isAfter(most) ? dayjs(most) : instant

/** Where the picker starts: at the field's value, or now. */
export function startOf(value: string, mode: TimeMode, least: number, most: number) {
  const given = dayjs(mode === 'time' && value ? `2000-01-01 ${value}` : value || undefined)
  const instant = given.isValid() ? given : dayjs()
  return mode === 'time' ? instant : within(instant, least, most)
}
