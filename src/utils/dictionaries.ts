import { ajaxGetDictItems, serviceAjaxGetDictItems, type DictItem } from '@/api'
import { need, type Envelope } from '@/api/request'
import { storage } from '@/platform'
import { shared } from './shared'

export type { DictItem }

type DictAnswer = Pick<Envelope<DictItem[]>, 'success' | 'result'> & Partial<Envelope>

const NO_CODE = '字典Code不能为空!'

/** The entries that have come with the sign-in, if they have. */
export const storedDictItems = (dictCode: string): DictItem[] | undefined =>
  (storage.get<Record<string, DictItem[]>>('getDictItemsCode') || {})[dictCode]

/**
 * A dictionary by its code: a plain one ("bpm_process_type"), or a table with its text field, value field and
 * condition ("sys_position,name,id,del_flag = 0"), which the service named by the table's prefix reads.
 */
export async function initDictOptions(dictCode: string): Promise<DictAnswer | typeof NO_CODE> {
  if (!dictCode) return NO_CODE
  const cached = storedDictItems(dictCode)
  if (cached) return { success: true, result: cached }

  const prefix = dictCode.split(/[_,]/, 1)[0]!
  const ownService = dictCode.includes(',') && prefix && prefix !== 'sys'
  return shared(`dictionary ${dictCode}`, () =>
    ownService ? serviceAjaxGetDictItems(prefix, dictCode) : ajaxGetDictItems(dictCode),
  )
}

/** The entries of a dictionary; none for an empty code. */
export async function dictItems(dictCode: string): Promise<DictItem[]> {
  const answer = await initDictOptions(dictCode)
  return answer === NO_CODE ? [] : (need(answer) ?? [])
}

/** The texts of one code or of several joined by ",", in the dictionary's order. A code that it lacks stays as it is. */
export function filterMultiDictText(items: readonly DictItem[] | undefined, value?: string | number | null): string {
  if (!items?.length || value === undefined || value === null || value === '' || value === 'null') return ''
  const codes = String(value).split(',')
  const texts = items.filter(item => item && codes.includes(String(item.value))).map(item => item.text)
  return texts.join(',') || (value === 0 ? '' : String(value))
}

type Condition = string | number | null | undefined | readonly (string | number)[]

export const isId = (value: unknown) => /^[\w-]+$/.test(String(value ?? ''))

/**
 * The code of a table dictionary with a condition: `tableDict('erp_omc_customer_manager_contact', 'lxr', 'id',
 * { del_flag: 0, main_id: bill.ownerUnit })`. Only ids get into it, whatever the record holds; without any it asks
 * for the id 0, which no row has. The server splits the code at ",", so that several ids are joined by "&".
 */
export function tableDict(table: string, text: string, value: string, where: Record<string, Condition>): string {
  const conditions = Object.entries(where).map(([field, wanted]) => {
    if (Array.isArray(wanted)) return `${field} in (${wanted.filter(isId).join('&') || 0})`
    if (typeof wanted === 'number') return `${field}=${wanted}`
    return `${field}='${isId(wanted) ? wanted : 0}'`
  })
  return [table, text, value, conditions.join(' and ')].join(',')
}
