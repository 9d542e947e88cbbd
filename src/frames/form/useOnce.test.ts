/*
 * Checks that a repeat is asked about while a step is under way, and goes ahead unasked once it
 * has ended well; the step is held open by hand through `answer`.
 */
import { stage } from '#tests/stage'
import { expect, test } from 'vitest'
import { useOnce } from './useOnce'

test('what is still under way is asked about before it is done again', async () => {
  const screen = await stage(() => undefined)
  const { mayRepeat, once } = useOnce()
  expect(await mayRepeat()).toBe(true)
  let answer!: () => void
  const first = once(() => new Promise<void>(resolve => (answer = resolve)))
  const again = mayRepeat()
  await screen.getByRole('button', { name: '取消' }).click()
  expect(await again).toBe(false)
  answer()
  await first
  expect(await mayRepeat()).toBe(true)
})
