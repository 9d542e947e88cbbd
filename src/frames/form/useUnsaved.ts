import { onScopeDispose, toRaw, watch } from 'vue'
import { modal, onPageHide, onPageUnload, storage, usePage } from '@/platform'
import { getUserInfo } from '@/store'
import { assign, BillHead } from '../bill'
import { useIsOpen } from '../tasks'
import type { StoredEntries } from './useSaving'

interface Unsaved {
  /** Those that were filled in. All others are the server's: they may have changed there meanwhile. */
  entries: Record<string, unknown>
  /** Saving it has brought no answer: the server may have it all the same. */
  isLost: boolean
}

/** The app writes these itself, whatever is filled in. */
const head = new Set(Object.keys(new BillHead()))

const keyOf = (route: string, id = 'new') => `unsaved ${route} ${getUserInfo().username} ${id}`

const restored = new WeakMap<object, Unsaved>()

/** Offers what was filled in the last time, when the page was left before it was saved. */
export function useRestoring() {
  const { route } = usePage()
  const isOpen = useIsOpen()

  return async (bill: StoredEntries): Promise<object> => {
    const unsaved = storage.get<Unsaved>(keyOf(route, bill.id))
    if (!unsaved || !isOpen()) return bill
    const content = unsaved.isLost
      ? '上次保存没有收到答复，单据可能已经在“待提交”中。是否恢复当时填写的内容？'
      : '上次离开时有内容没有保存，是否恢复？'
    // After a no it stays until something else is filled in: the back button says no, too.
    if (!(await modal({ content, cancelText: '不恢复', confirmText: '恢复' }))) return bill
    const entries = structuredClone(unsaved.entries)
    // First the texts beside the old ids go, then those of the new ones come.
    assign<object>(bill, entries)
    restored.set(Object.assign(bill, entries), unsaved)
    return bill
  }
}

/**
 * Keeps on the phone what is being filled in until it is saved: the page may be left by accident, and the phone may
 * end the app while the camera is open.
 */
export function useUnsaved(
  bill: StoredEntries,
  { mayBeStored = () => false, editable }: { mayBeStored?: () => boolean; editable?: readonly string[] } = {},
) {
  const { route } = usePage()
  let key = keyOf(route, bill.id)
  let before = restored.get(toRaw(bill))
  let saved: Record<string, string> | undefined
  let isKept = !!before
  let timer: ReturnType<typeof setTimeout> | undefined

  const texts = () => Object.fromEntries(Object.entries(bill).map(([name, value]) => [name, JSON.stringify(value)]))
  const isFilledIn = ([name, value]: [string, unknown]) =>
    (editable?.includes(name) ?? !head.has(name)) &&
    (name in (before?.entries ?? {}) || JSON.stringify(value) !== saved?.[name])

  function keep() {
    clearTimeout(timer)
    timer = undefined
    const entries = Object.entries(bill).filter(isFilledIn)
    if (entries.length)
      storage.set(key, { entries: Object.fromEntries(entries), isLost: mayBeStored() || !!before?.isLost })
    else if (isKept) storage.remove(key)
    isKept = entries.length > 0
  }
  const keepNow = () => timer && keep()

  watch([() => bill, mayBeStored], () => saved && (timer ??= setTimeout(keep, 500)), { deep: true })
  onPageHide(keepNow)
  onPageUnload(keepNow)
  onScopeDispose(() => clearTimeout(timer))

  return {
    /** The user is at work: what changes before is the app's own doing. */
    onTouched: () => void (saved ??= texts()),
    onSaved() {
      clearTimeout(timer)
      timer = undefined
      storage.remove(key)
      key = keyOf(route, bill.id)
      before = undefined
      isKept = false
      saved = texts()
    },
  }
}
