import dayjs from 'dayjs'
import { queryDictModelByCode, type DictItem } from '@/api'
import { modal, toast as showToast, type ToastOptions } from '@/platform'
import { mondayOf } from './dates'

// Everything here is at hand in every view as `$utils`. It stands for callers from outside: the app uses none of it.

export { convertCurrency } from './capitals'

const TITLE = '温馨提示'
const BUSY = '系统繁忙，请稍后再试'

export const toast = (title = '', icon: ToastOptions['kind'] = 'none') => showToast(title, { kind: icon })

export const nativePlusToast = (text: string) => showToast(text)

export const uniDialog = (content = BUSY, title = TITLE) => modal({ title, content, showCancel: false })

interface Question {
  title?: string
  content?: string
  showCancel?: boolean
  cancelText?: string
  confirmText?: string
  success?: () => void
  fail?: () => void
}

export async function uniDlgCallBack({ title = TITLE, content = BUSY, success, fail, ...buttons }: Question = {}) {
  const answer = await modal({ title, content, ...buttons })
  if (answer) success?.()
  else if (answer === false) fail?.()
}

/** Keeps the first of the items that have the same value under the key. */
export function uniqueByKey<T>(list: readonly T[], key: keyof T): T[] {
  const seen = new Set<unknown>()
  return list.filter(item => !seen.has(item[key]) && seen.add(item[key]))
}

/** A form rule's validator: a value of nothing but blanks is refused. */
export function validateBlankValue(
  _table: string,
  column: string,
  value: string | null | undefined,
  _id: string | undefined,
  callback: (message?: string) => void,
) {
  if (value && !value.replaceAll(' ', '')) callback(`${column}不能为空白字符串`)
  else callback()
}

export function getCurrentWeekStartAndEndInCST(format?: string) {
  const here = dayjs()
  const inChina = here.add(8 * 60 - here.utcOffset(), 'minute')
  const pattern = format || 'YYYY-MM-DD'
  return {
    startOfWeek: mondayOf(here).format(pattern),
    endOfWeek: mondayOf(inChina).add(6, 'day').format(pattern),
  }
}

interface Dependent {
  /** The values of the field that make the fields of `child` mandatory. */
  type: string | number | number[]
  name: string
  child: Mandatory
}

/** Field names with the label to report, or with what depends on the field's value. */
export type Mandatory = { [field: string]: string | Dependent | Dependent[] }

const GROUP_LABELS: Record<string, string> = { pollutantTypes: '主要污染物种类', gasOrganization: '废气排放方式' }

/** The labels of the mandatory fields that the model lacks. */
export function verifcatMandatory(model: Record<string, unknown>, spec: Mandatory): string[] {
  return Object.entries(spec).flatMap(([field, rule]) => {
    const value = model[field] ?? ''
    if (typeof rule === 'string') return value === '' ? [rule] : []

    const dependents = [rule].flat()
    if (!value || !String(value)) return [GROUP_LABELS[field] ?? dependents[0]?.name ?? '']
    const values = String(value).split(',')
    return dependents
      .filter(({ type }) => (Array.isArray(type) ? type.includes(Number(value)) : values.includes(String(type))))
      .flatMap(({ child }) => verifcatMandatory(model, child))
  })
}

/** One field of the dictionary's entry with that number; nothing without one. */
export async function queryDictByCode(dictCode: string, value: string | number, field: keyof DictItem = 'text') {
  const { success, result } = await queryDictModelByCode({ dictCode })
  return success ? result?.find(entry => Number(entry.value) === Number(value))?.[field] : undefined
}
