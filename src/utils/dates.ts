import dayjs, { type ConfigType as Instant, type Dayjs } from 'dayjs'

export const dayText = (day: Instant) => dayjs(day).format('YYYY-MM-DD')

export const today = () => dayText(dayjs())
export const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss')
export const thisMinute = () => dayjs().format('YYYY-MM-DD HH:mm')

export const mondayOf = (day: Dayjs) => day.startOf('day').subtract((day.day() + 6) % 7, 'day')

/** The server keeps some days with a time. */
export const dayOf = (stamp?: string | null) => stamp?.split(' ')[0] ?? ''

/** The day of a stamp as titles of bills write it: 2024年05月01日. */
export const chineseDate = (stamp: string) => stamp.replace(/^(\d{4})-(\d\d)-(\d\d).*$/, '$1年$2月$3日')

/** A time stamp of today is shown by its time alone. */
export function dateTime(stamp?: string | null): string {
  if (!stamp) return ''
  const [day, time = ''] = stamp.split(' ')
  return day === today() ? time : stamp
}
