import { reactive } from 'vue'
import { tellRefusal } from '@/frames/tasks'
import { useStore } from '@/store'
import type { Publication } from './publications'
import { readReceivers } from './receivers'

/** Puts a record's stored receivers into the store's list. Until they are here nobody may choose others. */
export function useReceivers(kind: Publication, id?: string) {
  const store = useStore()
  const receivers = reactive({ state: (id ? 'loading' : 'ready') as 'loading' | 'ready' | 'failed', load })

  async function load() {
    receivers.state = 'loading'
    try {
      await store.actionsSetSelectPerson(await readReceivers(kind, id!))
      receivers.state = 'ready'
    } catch (error) {
      receivers.state = 'failed'
      tellRefusal(error)
    }
  }
  if (id) void load()
  return receivers
}
