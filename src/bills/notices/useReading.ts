import { ref, shallowRef } from 'vue'
import { onPageShow, usePage } from '@/platform'
import { useStore } from '@/store'
import { tellRefusal } from '@/utils/tellRefusal'
import { markRead, type Publication } from './publications'

/** The record that a reading page was opened for. */
export function useReading<M extends object>(kind: Publication & { read: (id: string) => Promise<M | undefined> }) {
  const { id = '' } = usePage().query
  const store = useStore()
  const record = shallowRef<Partial<M>>()
  const failed = ref(false)

  async function load() {
    failed.value = false
    try {
      record.value = (await kind.read(id)) ?? {}
    } catch (error) {
      failed.value = true
      tellRefusal(error)
    }
  }
  void load()
  markRead(kind, id)

  // Whoever passes it on starts from their own receivers.
  onPageShow(() => void store.actionsSetSelectPerson(''))
  return { id, record, failed, load }
}
