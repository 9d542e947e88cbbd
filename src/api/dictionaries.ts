/*
 * Reads dictionary entries by code from a chosen service, or all dictionaries at once. The code is
 * encoded into the path, so "a,b" travels as a%2Cb.
 */
import { get } from './endpoint'
import { request } from './request'
import * as urls from './urls'

export interface DictItem {
  value: string | number
  text: string
  title?: string
}

/** Commas, blanks and quotes of a table dictionary's code reach the server as part of the code. */
const itemsOf = <T>(service: string, dictCode: string, data?: object) =>
  request.get<T>(`/api/${service}/dict/getDictItems/${encodeURIComponent(dictCode)}`, data)

/**
 * The prefix is encoded as one path segment: "a/b" would become a%2Fb. The fixed "erpmng/sys"
 * below skips this step to keep its slash.
 */
export const serviceAjaxGetDictItems = <T = DictItem[]>(prefix: string, dictCode: string, data?: object) =>
  itemsOf<T>(encodeURIComponent(prefix), dictCode, data)
export const erpGetDictItems = <T = DictItem[]>(dictCode: string, data?: object) => itemsOf<T>('erp', dictCode, data)
export const ajaxGetDictItems = <T = DictItem[]>(dictCode: string, data?: object) =>
  itemsOf<T>('erpmng/sys', dictCode, data)

export const queryDictModelByCode = get<DictItem[]>(urls.QUERY_DICT_MODEL_BYCODE)
/**
 * The result maps a dictionary code to its items.
 */
export const queryAllDictItems = get<Record<string, DictItem[]>>('/api/erpmng/sys/dict/queryAllDictItems')
export const queryByIdHrRoot = get(urls.HREMPLOYEETREEROOT)
export const getFillName = get(urls.QUERYBYFILLNAME)
