import { reactive } from 'vue'
import { useIsOpen } from '@/frames/tasks'
import { useStore } from '@/store'
import { tellRefusal } from '@/utils/tellRefusal'
import type { Publication } from './publications'
import { readReceivers } from './receivers'

/** Puts a record's stored receivers into the store's list. Until they are here nobody may choose others. */
export function useReceivers(kind: Publication, id?: string) {
  const store = useStore()
  const receivers = reactive({ state: (id ? 'loading' : 'ready') as 'loading' | 'ready' | 'failed', load, clear })
  const isOpen = useIsOpen()
  /** The store outlives the page: what comes after its end belongs to nobody. */
  const isAwaited = () => isOpen() && receivers.state === 'loading'

  async function load() {
    receivers.state = 'loading'
    try {
      const stored = await readReceivers(kind, id!)
      if (!isAwaited()) return
      await store.actionsSetSelectPerson(stored)
      receivers.state = 'ready'
    } catch (error) {
      if (!isAwaited()) return
      receivers.state = 'failed'
      tellRefusal(error)
    }
  }
  /** Starts anew: nobody waits for the stored ones any more. */
  function clear() {
    void store.actionsSetSelectPerson('')
    receivers.state = 'ready'
  }
  if (id) void load()
  return receivers
}
