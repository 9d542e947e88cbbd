/*
 * Follows a finger over the page's body, with the starting height and the shown text as its only
 * state. The text is also the stage: letting go refreshes only if it says so, and moves are
 * ignored while a refresh runs.
 */
import { onMounted, ref } from 'vue'
import type { OpenedPage } from './openedPage'

/** Pulling a page down at its top runs its pull-down hooks; answers what to show meanwhile. */
export function usePullDown(page: OpenedPage) {
  const text = ref('')
  let startedAt: number | undefined

  onMounted(() => {
    const body = page.body.value!
    body.addEventListener(
      'touchstart',
      event => (startedAt = body.scrollTop <= 0 ? event.touches[0]?.clientY : undefined),
      {
        passive: true,
      },
    )
    body.addEventListener(
      'touchmove',
      event => {
        if (startedAt === undefined || !page.hooks.pullDown.size || text.value === '刷新中...') return
        const pulled = (event.touches[0]?.clientY ?? 0) - startedAt
        // From a start at 100, a finger at 121 brings the first hint and one at 171 the second;
        // 170 is not enough.
        text.value = pulled > 70 ? '松开刷新' : pulled > 20 ? '下拉刷新' : ''
      },
      { passive: true },
    )
    body.addEventListener('touchend', async () => {
      if (text.value !== '松开刷新') return void (text.value === '下拉刷新' && (text.value = ''))
      text.value = '刷新中...'
      // Waits for every hook even when one rejects, so the text is cleared all the same.
      await Promise.allSettled([...page.hooks.pullDown].map(refresh => refresh()))
      text.value = ''
    })
  })
  return text
}
