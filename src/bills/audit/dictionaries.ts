import { shallowReactive, toRaw } from 'vue'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import { dictItems, filterMultiDictText, type DictItem } from '@/utils/dictionaries'

const tables = {
  projectId: 'erp_omc_project,project_name,id',
  teamId: 'erp_omc_team_manager,alias_name,id',
  categoryName: 'erp_omc_project_task,category_name,id',
  empId: 'erp_employee_file,name,id',
  paymentName: 'erp_progress_payment_node,node_name,id',
}

export type Table = keyof typeof tables
export type Dictionaries = ReturnType<typeof makeDictionaries>

function makeDictionaries() {
  /** Those that have arrived. */
  const dictOptions = shallowReactive<{ [Name in Table]?: DictItem[] }>({})
  const read = async (table: Table) => (dictOptions[table] ??= await dictItems(tables[table]))
  const text = (table: Table, ids?: string | null) =>
    !ids
      ? ''
      : lookedUp(
          `audit ${table}`,
          () => read(table),
          items => filterMultiDictText(items, ids),
        )
  return { dictOptions, read, text }
}

const kept = new WeakMap<object, Dictionaries>()

/** These dictionaries are whole tables: an open bill reads each once, and again only after a failure. */
export function dictionariesOf(bill: object) {
  const key = toRaw(bill)
  if (!kept.has(key)) kept.set(key, makeDictionaries())
  return kept.get(key)!
}
