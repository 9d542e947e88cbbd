import { chineseDate } from '@/utils/dates'
import { ownName } from './numberedTitle'

type Part = string | number | false | null | undefined

/** The user's name and the bill's day between other parts, joined by " - ". Empty parts and the number 0 are left out. */
export const datedTitle = (before: Part[], { createTime }: { createTime: string | null }, after: Part[]) =>
  [...before, ownName(), chineseDate(createTime ?? ''), ...after].filter(Boolean).join(' - ')
