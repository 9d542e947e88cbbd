import { reactive } from 'vue'
import { useStore } from '@/store'
import { tellRefusal } from '@/utils/tellRefusal'
import type { Publication } from './publications'
import { readReceivers } from './receivers'

/** Puts a record's stored receivers into the store's list. Until they are here nobody may choose others. */
export function useReceivers(kind: Publication, id?: string) {
  const store = useStore()
  const receivers = reactive({ state: (id ? 'loading' : 'ready') as 'loading' | 'ready' | 'failed', load, clear })

  async function load() {
    receivers.state = 'loading'
    try {
      const stored = await readReceivers(kind, id!)
      if (receivers.state !== 'loading') return
      await store.actionsSetSelectPerson(stored)
      receivers.state = 'ready'
    } catch (error) {
      if (receivers.state !== 'loading') return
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
