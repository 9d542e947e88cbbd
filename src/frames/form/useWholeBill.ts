import { reactive, ref, shallowRef } from 'vue'
import type { BillKind, Shown } from '../bill'
import { whyNot } from '../detail/late'
import { fillEmpties } from '../empties'
import { readLists, readRecord } from '../reading'
import { nameHead, stampHead } from './headEntries'

async function readWhole(kind: BillKind<object>, id: string, node?: string): Promise<object> {
  const stored = readRecord(kind, id)
  const [record, lists] = await Promise.all([stored, readLists(kind, id, stored, { whole: true, node })])
  return { id, ...record, ...lists }
}

async function open(kind: BillKind<object>, id?: string, node?: string) {
  const fresh = kind.record ? new kind.record() : {}
  const bill = reactive(id ? await readWhole(kind, id, node) : fresh)
  nameHead(bill, kind, fresh)
  if (id) fillEmpties(bill, fresh)
  else stampHead(bill)
  return bill
}

/**
 * A bill that is about to be edited. It is there with all its rows, and prepared, or not at all: what had failed to
 * load would be saved as empty.
 */
export function useWholeBill<M extends object>(kind: BillKind<M>, prepare?: (bill: Shown<M>) => unknown) {
  const bill = shallowRef<Shown<M>>()
  const failure = ref('')
  return {
    bill,
    failure,
    /** Without an id it is a new one. */
    async load(id?: string, node?: string) {
      failure.value = ''
      try {
        const opened = (await open(kind as unknown as BillKind<object>, id, node)) as Shown<M>
        await prepare?.(opened)
        bill.value = opened
      } catch (error) {
        failure.value = whyNot(error)
      }
    },
  }
}
