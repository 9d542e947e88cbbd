import { h, type VNode } from 'vue'
import { need } from '@/api/request'
import QDictCode from '@/qx-components/dictionary/qDictCode.vue'
import type { AttachmentPaths } from '@/qx-components/fileList/attachments'
import FileList from '@/qx-components/fileList/FileList.vue'
import { fullQuery, titleOf, type Filters, type PickerDef } from '@/qx-components/pickerEngine/definition'
import { namesOf, regions } from '@/qx-components/region/regions'
import type { Code } from '@/utils/codes'
import { keyOf } from '@/utils/keyOf'
import { keysOf } from '@/utils/keys'
import { lookedUp } from './lookedUp'

type Stored = Code | null | undefined

/** The text of a dictionary's code, or of several joined by ",". */
export const coded = (value: Stored, dictName: string): VNode => h(QDictCode, { value, dictName })

/** What a picker calls the record with this id, or those with several joined by ",". */
export function named<R extends object, Q extends object>(
  picker: PickerDef<R, Q>,
  id: Stored,
  filters?: Filters<Q>,
  title = picker.title,
): VNode | '' {
  const { read } = picker
  const ids = keysOf(id).join(',')
  if (!ids || !read) return ''
  const query = fullQuery(picker.query, filters)
  return lookedUp(
    `picker ${keyOf(picker)} ${ids} ${JSON.stringify(query)}`,
    async () => [need(await read(ids, query)) ?? []].flat() as R[],
    records => titleOf({ ...picker, title }, records, query),
  )
}

/** An address: the names of its region codes, then the street. */
export function place(codes: Stored, street?: string | null, { between = '' } = {}): VNode | string {
  if (!codes) return street ?? ''
  return lookedUp('regions', regions, all => namesOf(String(codes), all).join(between) + (street ?? ''))
}

export const files = (paths: AttachmentPaths): VNode | '' => (paths?.length ? h(FileList, { fileList: paths }) : '')
