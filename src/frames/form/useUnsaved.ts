import { onScopeDispose, watch } from 'vue'
import { modal, onPageHide, onPageUnload, storage } from '@/platform'
import { getUserInfo } from '@/store'
import { BillHead, type BillKind } from '../bill'
import type { StoredEntries } from './useSaving'

interface Unsaved {
  entries: object
  /** Saving it brought no answer: the server may have it all the same. */
  isLost: boolean
}

/** The app writes these itself, whatever is filled in. */
const head = new Set(Object.keys(new BillHead()))

/** On a node's page its own entries only: meanwhile others may have changed the rest. */
const filledIn = (bill: object, editable?: readonly string[]) =>
  Object.fromEntries(Object.entries(bill).filter(([name]) => editable?.includes(name) ?? !head.has(name)))

const keyOf = (kind: BillKind<object>, id = 'new') => `unsaved ${kind.url} ${getUserInfo().username} ${id}`

/** Offers what was filled in the last time, when the page was left before it was saved. */
export async function withUnsaved(kind: BillKind<object>, bill: StoredEntries): Promise<object> {
  const key = keyOf(kind, bill.id)
  const unsaved = storage.get<Unsaved>(key)
  if (!unsaved) return bill
  const content = unsaved.isLost
    ? '上次保存没有收到答复，单据可能已经在“待提交”中。是否恢复当时填写的内容？'
    : '上次离开时有内容没有保存，是否恢复？'
  if (await modal({ content, cancelText: '不恢复', confirmText: '恢复' }))
    return { ...bill, ...structuredClone(unsaved.entries) }
  storage.remove(key)
  return bill
}

/**
 * Keeps on the phone what is being filled in until it is saved: the page may be left by accident, and the phone may
 * end the app while the camera is open.
 */
export function useUnsaved(
  kind: BillKind<object>,
  bill: StoredEntries,
  { isLost = () => false, editable }: { isLost?: () => boolean; editable?: readonly string[] } = {},
) {
  let saved: string | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function keep() {
    clearTimeout(timer)
    timer = undefined
    const entries = filledIn(bill, editable)
    if (JSON.stringify(entries) === saved) storage.remove(keyOf(kind, bill.id))
    else storage.set(keyOf(kind, bill.id), { entries, isLost: isLost() })
  }
  const keepNow = () => timer && keep()

  watch([() => bill, isLost], () => saved !== undefined && (timer ??= setTimeout(keep, 500)), { deep: true })
  onPageHide(keepNow)
  onPageUnload(keepNow)
  onScopeDispose(() => clearTimeout(timer))

  return {
    /** The user is at work: what changes before is the app's own doing. */
    onTouched: () => void (saved ??= JSON.stringify(filledIn(bill, editable))),
    onSaved() {
      clearTimeout(timer)
      timer = undefined
      saved = JSON.stringify(filledIn(bill, editable))
      storage.remove(keyOf(kind))
      storage.remove(keyOf(kind, bill.id))
    },
  }
}
