import QSelectCalendarInput from '@/qx-components/calendar/qSelectCalendarInput.vue'
import QDictMultiSelect from '@/qx-components/dictionary/qDictMultiSelect.vue'
import QDropdown from '@/qx-components/dropdown/qDropdown.vue'
import QSelectAddressInput from '@/qx-components/region/qSelectAddressInput.vue'
import QTimeSelect from '@/qx-components/time/qTimeSelect.vue'
import QSelectCategoryNameInput from '@/qx-components/tree/qSelectCategoryNameInput.vue'
import { storedDictItems } from '@/utils/dictionaries'
import { marked } from './marks'
import type { Field } from './openForm'

/** What a control hands over when the user has chosen. */
export interface Chosen {
  value: unknown
  picked: unknown
  title?: string
}

/** Makes a choice, marked as this source. */
export type Offer = (source: number) => Chosen

interface Bound {
  dictName?: string
  def?: { key?: string }
  query?: Record<string, unknown>
  columns?: Record<string, unknown>[][]
  valName?: string
  keyName?: string
  mode?: string
  multi?: boolean
  multiple?: boolean
}

const [ONE_DAY, OTHER_DAY] = ['2026-03-02', '2026-04-03']

/** What a field offers: every entry of a plain dictionary, two days or places, and of records only new ones, marked. */
export function offered({ control, bound }: Field): Offer[] {
  const { dictName, def, query, columns, valName = 'id', keyName = '', mode, multi, multiple } = bound as Bound
  const plain =
    (value: unknown, picked: unknown = value, title?: string) =>
    () => ({ value, picked, title })

  const items = dictName && storedDictItems(dictName)
  if (items) return items.map(item => plain(item.value, control === QDictMultiSelect ? [item] : item, item.text))
  if (control === QDropdown && columns) return columns[0]!.map(row => plain(row[valName], row, String(row[keyName])))
  if (control === QSelectAddressInput) return ['1,2,3', '1,2,4'].map(place => plain(place))
  if (control === QTimeSelect)
    return [ONE_DAY, OTHER_DAY].map(day => plain(mode === 'datetime' ? `${day} 10:00:00` : day))
  if (control === QSelectCalendarInput)
    return [ONE_DAY, OTHER_DAY].map(day => (mode === 'single' ? plain(day, [day]) : plain(`${day}~${day}`, [day, day])))

  return [
    source => {
      // Whatever narrows a list is the same in its records.
      const record = marked(source, { ...query, ...(query?.projectId ? { prepareProjectId: query.projectId } : {}) })
      const key =
        'dictName' in bound ? 'value' : control === QSelectCategoryNameInput ? 'categoryCode' : (def?.key ?? valName)
      return { value: record[key], picked: multi || multiple ? [record] : record, title: `m${source}_title` }
    },
  ]
}
