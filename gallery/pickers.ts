import { defineComponent, onMounted, reactive } from 'vue'
import { rowsOf } from '@/api/request'
import { fields, section } from '@/fields'
import { fullQuery, recordKey, type PickerDef } from '@/qx-components/pickerEngine/definition'
import { scene } from './specimen'

/** The first record that a picker offers. */
export async function firstOf<R extends object>(def: PickerDef<R>, query: object = {}): Promise<R | undefined> {
  const page = { pageNo: 1, pageSize: 10, column: 'createTime', order: 'desc' } as const
  const { result } = await def.list(fullQuery(def.query, query), '', page)
  return (def.choose?.(rowsOf(result), []) ?? rowsOf(result))[0]
}

type Filters = () => Promise<object>

/** A field for each picker, holding its first record. Some need to know what narrows their list. */
export const pickerFields = (name: string, all: Record<string, PickerDef | [PickerDef, Filters, { multi: true }?]>) =>
  scene(
    name,
    defineComponent(() => {
      const drawn = Object.entries(all).map(([label, entry]) => {
        const [def, filters, options] = Array.isArray(entry) ? entry : [entry]
        return { label, def, filters, options, query: reactive({}), record: reactive({ value: '' }) }
      })
      onMounted(() =>
        drawn.forEach(async ({ def, filters, query, record }) => {
          Object.assign(query, await filters?.())
          record.value = recordKey(def, (await firstOf(def, query)) ?? {})
        }),
      )
      return () =>
        section(
          name,
          drawn.map(({ label, def, options, query, record }) =>
            fields(record).pick('value', label, def, { query, ...options }),
          ),
        )
    }),
  )
