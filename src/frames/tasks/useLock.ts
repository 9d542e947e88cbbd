import { ref } from 'vue'
import { toast } from '@/platform'

/** Lets one step through at a time. Only the step that took the lock frees it, whatever becomes of it. */
export function useLock() {
  const held = ref(false)
  return {
    held,
    async alone(step: () => Promise<unknown>) {
      if (held.value) return void toast('请勿重复点击！', { duration: 1000 })
      held.value = true
      try {
        await step()
      } finally {
        held.value = false
      }
    },
  }
}
