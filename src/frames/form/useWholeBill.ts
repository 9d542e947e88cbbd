import { reactive, ref, shallowRef } from 'vue'
import type { BillKind, ChildList } from '../bill'
import { whyNot } from '../detail/late'
import { readRecord, readRows } from '../detail/readBill'

async function readWhole(kind: BillKind<object>, id: string): Promise<object> {
  const lists = Object.entries((kind.lists ?? {}) as Record<string, ChildList>)
  const [record, ...rows] = await Promise.all([readRecord(kind, id), ...lists.map(([, list]) => readRows(list, id))])
  return { ...record, ...Object.fromEntries(lists.map(([entry], index) => [entry, rows[index]])) }
}

/**
 * A stored bill that is about to be edited. It is there with all its rows or not at all: what had failed to load
 * would be saved as empty.
 */
export function useWholeBill(kind: BillKind<object>, prepare = async (stored: object) => stored) {
  const bill = shallowRef<object>()
  const failure = ref('')
  return {
    bill,
    failure,
    /** A new bill without an id. */
    async load(id?: string) {
      failure.value = ''
      try {
        bill.value = reactive(await prepare(id ? await readWhole(kind, id) : new kind.record()))
      } catch (error) {
        failure.value = whyNot(error)
      }
    },
  }
}
