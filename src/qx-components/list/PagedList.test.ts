/*
 * Mounts a paged list in the browser over a loader whose promises the test resolves by hand, pulls
 * the list down with synthetic touches, and checks that a restart during the pending refresh still
 * takes the loading text away. `show` answers the first call before it returns, so the test starts
 * at one call made and one row drawn.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { stage } from '#tests/stage'
import { usePagedList } from '@/utils/usePagedList'
import PagedList from './PagedList.vue'

type Answers = ((names: string[]) => void)[]

/** In a place no taller than its rows; its answers come when the test says so. */
async function show() {
  const answers: Answers = []
  const list = usePagedList(async () => {
    // Each call parks its resolver, so `answers[n]` settles call n + 1, in the order that the test
    // picks.
    const result = await new Promise<string[]>(resolve => answers.push(resolve))
    return { success: true, code: 200, message: '', result }
  })
  await stage(() => h('div', h(PagedList, { list }, { default: ({ row }: { row: unknown }) => h('p', String(row)) })))
  await expect.poll(() => answers.length).toBe(1)
  answers[0]!(['甲'])
  await expect.element(screen.getByText('甲')).toBeVisible()
  return { list, answers }
}

/** Frame by frame, so that the list notices where its rows are. */
async function pull(text: string) {
  const target = screen.getByText(text).element()
  const touch = (type: string, clientY: number) => {
    const touches = [new Touch({ identifier: 1, target, clientX: 100, clientY })]
    target.dispatchEvent(new TouchEvent(type, { touches, bubbles: true, cancelable: true }))
    return new Promise(requestAnimationFrame)
  }
  await touch('touchstart', 10)
  // Thirteen moves, y from 30 to 390, each followed by a frame.
  for (let y = 30; y < 400; y += 30) await touch('touchmove', y)
  await touch('touchend', 400)
}

test('a single row can be pulled, and what overtakes the refresh ends it', async () => {
  const { list, answers } = await show()
  const loading = screen.getByText('加载中...').first()
  await pull('甲')
  await expect.poll(() => answers.length).toBe(2)
  await expect.element(loading).toBeVisible()

  // Call two stays unanswered: the loading text must go by the third answer alone.
  void list.restart()
  await expect.poll(() => answers.length).toBe(3)
  answers[2]!(['乙'])
  await expect.element(screen.getByText('乙')).toBeVisible()
  await expect.element(loading).not.toBeInTheDocument()
})
