/*
 * Fills in a new bill's number and its department's path as soon as the bill is opened, and
 * returns the function that does so for later calls. Calls that overlap share one promise, and an
 * entry that is already there isn't asked for again. A failure of either is reported on its own
 * and doesn't reject that promise.
 */
import { need } from '@/api/request'
import { tellRefusal } from '@/utils/tellRefusal'
import type { BillKind } from '../bill'
import { fillHead, headEntry, headName, pathOfDepartment } from './headEntries'
import type { StoredEntries } from './useSaving'

/** What the server adds to a new bill's head: asked for on opening, and again by a save that still misses it. */
export function useHead({ number }: BillKind<object>, bill: StoredEntries) {
  const isNew = !bill.id
  let asking: Promise<unknown> | undefined

  async function readNumber() {
    if (!number || headEntry(bill, 'number')) return
    const answer = await number(bill)
    if (answer) fillHead(bill, 'number', need(answer) as string | null)
  }

  async function readPath() {
    const id = headEntry(bill, 'department')
    if (!isNew || !id || !headName(bill, 'departmentText') || headEntry(bill, 'departmentText')) return
    const path = await pathOfDepartment(id)
    // The department may have changed while its path was on the way, and a late path must not land
    // beside another id.
    if (headEntry(bill, 'department') === id) fillHead(bill, 'departmentText', path)
  }

  const complete = () =>
    (asking ??= Promise.all([readNumber().catch(tellRefusal), readPath().catch(console.warn)]).finally(
      () => (asking = undefined),
    ))
  if (isNew) void complete()
  return complete
}
