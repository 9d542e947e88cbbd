/*
 * Loads dictionary tables on demand and keeps them per bill. `read` stores a table in the reactive
 * `dictOptions`, and `text` turns ids into names by way of `read`.
 */
import { shallowReactive, toRaw } from 'vue'
import { PROJECT_TASKS, PROJECTS, STAFF, TEAMS } from '@/bills/shared/tableDicts'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import { dictItems, filterMultiDictText, type DictItem } from '@/utils/dictionaries'

const tables = {
  projectId: PROJECTS,
  teamId: TEAMS,
  categoryName: PROJECT_TASKS,
  empId: STAFF,
  paymentName: 'erp_progress_payment_node,node_name,id',
}

export type Table = keyof typeof tables
export type Dictionaries = ReturnType<typeof makeDictionaries>

function makeDictionaries() {
  /** Those that have arrived. */
  const dictOptions = shallowReactive<{ [Name in Table]?: DictItem[] }>({})
  // The assignment happens after the await, so a failed read stores nothing and the next call asks
  // again.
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
  // A reactive proxy and its raw object have to find the same entry, hence the raw key.
  const key = toRaw(bill)
  if (!kept.has(key)) kept.set(key, makeDictionaries())
  return kept.get(key)!
}
