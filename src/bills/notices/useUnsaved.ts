import { onScopeDispose, watch } from 'vue'
import { assign } from '@/frames/bill'
import { modal, onPageHide, onPageUnload, storage } from '@/platform'
import { getUserInfo, useStore, type SelectedPerson } from '@/store'

interface Kept {
  /** What the user fills in, with the receivers as they are sent. */
  entries: Record<string, unknown>
  persons: SelectedPerson[]
}

/**
 * Keeps what is being written on the phone, in case the page is left before it is saved, and offers it when the same
 * record is written on again. Starts once the stored receivers are there, too.
 */
export function useUnsaved(
  kind: { url: string; record: new () => object },
  bill: { id?: string },
  isReady: () => boolean,
) {
  const store = useStore()
  const filledIn = Object.entries(new kind.record()).flatMap(([name, value]) =>
    value === undefined || name.startsWith('handler') ? [] : name,
  )
  const read = () => Object.fromEntries(filledIn.map(name => [name, (bill as Kept['entries'])[name] ?? '']))
  const keyOf = (id = 'new') => `unsaved ${kind.url} ${getUserInfo().username} ${id}`
  let timer: ReturnType<typeof setTimeout> | undefined

  function keep() {
    clearTimeout(timer)
    timer = undefined
    storage.set(keyOf(bill.id), { entries: read(), persons: store.selectPerson })
  }

  async function offer() {
    const key = keyOf(bill.id)
    const kept = storage.get<Kept>(key)
    if (!kept || JSON.stringify(kept.entries) === JSON.stringify(read())) return storage.remove(key)
    const content = '上次离开时有内容没有保存，是否恢复？'
    if (!(await modal({ content, cancelText: '不恢复', confirmText: '恢复' }))) return storage.remove(key)
    assign(bill, structuredClone(kept.entries) as object)
    await store.actionsSetSelectPerson(structuredClone(kept.persons))
  }

  async function begin() {
    await offer()
    watch(read, () => {
      clearTimeout(timer)
      timer = setTimeout(keep, 500)
    })
  }
  if (isReady()) void begin()
  else watch(isReady, begin, { once: true })

  // From its first save on it is a record of its own, and the next new one starts empty.
  watch(
    () => bill.id,
    () => storage.remove(keyOf()),
  )
  const keepNow = () => timer && keep()
  onPageHide(keepNow)
  onPageUnload(keepNow)
  onScopeDispose(() => clearTimeout(timer))
}
