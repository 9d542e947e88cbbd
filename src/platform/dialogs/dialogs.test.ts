/*
 * Checks what becomes of a message or question when something else takes its place: a newer toast
 * with the same text, or a page opened above the one that asked.
 */
import { mount } from '#tests/mount'
import { openApp } from '#tests/openApp'
import { expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { modal } from './modal'
import { toast } from './toast'
import { openPage, pressBack, stack } from '../stack/pages'

const pause = (time: number) => new Promise(resolve => setTimeout(resolve, time))

test('a toast stays for its own time, whatever was shown before it', async () => {
  mount(() => null)
  const first = toast('账号不得为空', { duration: 300 })
  await pause(200)
  const second = toast('账号不得为空', { duration: 300 })
  // Timers that are set together keep their order, however late they come.
  await Promise.all([first, pause(200)])
  // About 400 ms have passed: the first toast ended at 300, while the second, begun at 200, lasts
  // until 500.
  expect(screen.getByText('账号不得为空').element()).toBeVisible()
  await second
  await expect.element(screen.getByText('账号不得为空')).not.toBeVisible()
})

test('a question ends when another page covers the one that asked, and the back button is free again', async () => {
  await openApp('/pages/mine/aboutUs')
  await expect.element(screen.getByText('联系我们:')).toBeVisible()
  const answer = modal({ content: '是否继续？' })
  await expect.element(screen.getByText('是否继续？')).toBeVisible()
  openPage('/pages/mine/privacyPolicy')
  // Undefined and not false, since the user has not said no.
  expect(await answer).toBeUndefined()
  await expect.element(screen.getByText('是否继续？')).not.toBeVisible()
  pressBack()
  // A layer left behind by the question would still be listed here.
  expect(stack[0]!.layers).toEqual([])
})
