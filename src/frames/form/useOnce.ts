import { ref } from 'vue'
import { isUnanswered } from '@/api/request'
import { modal, online, type ModalOptions } from '@/platform'

const usual = {
  title: '上次操作没有收到答复',
  content: '可能已经成功，建议先返回查看。继续操作可能会重复。',
  confirmText: '继续',
}

/**
 * For what must not be done twice. When no answer came nobody here knows whether it has been done: the user is asked before
 * it is sent again.
 */
export function useOnce(question: ModalOptions = usual) {
  const isLost = ref(false)
  /** Whoever has left it on the last page can tap again while it goes on. */
  let isUnderWay = false
  return {
    isLost,
    mayRepeat: async () => !(isLost.value || isUnderWay) || !!(await modal(question)),
    async once<T>(step: () => T | Promise<T>): Promise<T> {
      const wasOnline = online.value
      isUnderWay = true
      try {
        const answer = await step()
        isLost.value = false
        return answer
      } catch (error) {
        if (isUnanswered(error) && wasOnline) isLost.value = true
        throw error
      } finally {
        isUnderWay = false
      }
    },
  }
}
