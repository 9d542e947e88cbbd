/*
 * Mounts BackButton by itself and checks what its taps lead to. A submit reaches the parent after
 * a short delay, once per burst, and not at all if another page opens meanwhile; a return opens
 * the approval page instead.
 */
import { h } from 'vue'
import { stage } from '#tests/stage'
import { expect, test, vi } from 'vitest'
import { currentRoute, goBack, openPage } from '@/platform'
import BackButton from './BackButton.vue'

const model = { id: 'task-1', processInstanceId: 'process-1' }

test('saves once after a burst of taps, and gives back only where there is somebody to give back to', async () => {
  const save = vi.fn()
  const screen = await stage(() => h(BackButton, { model, nodeObj: { dataId: '7', isSubmit: '1' }, onOnSubmit: save }))
  const submit = screen.getByRole('button', { name: '提交审核' })
  await expect.element(submit).toBeVisible()
  expect(screen.getByRole('button', { name: '退回' }).elements()).toHaveLength(0)
  for (let tap = 0; tap < 3; tap++) (submit.element() as HTMLElement).click()
  // Nothing may be saved in the same turn as the taps; the delay is what lets a burst count as
  // one.
  expect(save).not.toBeCalled()
  await expect.poll(() => save.mock.calls.length).toBe(1)
  // Time enough for a second save, had the other taps left one waiting.
  await new Promise(resolve => setTimeout(resolve, 600))
  expect(save).toBeCalledTimes(1)
})

test('a page that opens behind the tap takes it back: it would wait for what began there', async () => {
  const save = vi.fn()
  const screen = await stage(() => h(BackButton, { model, onOnSubmit: save }))
  const submit = screen.getByRole('button', { name: '提交审核' })
  await submit.click()
  openPage('/pages/mine/aboutUs')
  // Waits on the other page until the save would have come, then shows below that a new tap still
  // works.
  await new Promise(resolve => setTimeout(resolve, 600))
  goBack()
  expect(save).not.toBeCalled()
  await submit.click()
  await expect.poll(() => save.mock.calls.length).toBe(1)
})

test('opens the approval page for a return', async () => {
  // Unlike in the first test, isSubmit is '0' here, and 退回 is offered.
  const node = { dataId: '7', isSubmit: '0' }
  const screen = await stage(() => h(BackButton, { model, nodeObj: node, resultObj: {} }))
  await screen.getByRole('button', { name: '退回' }).click()
  await expect.poll(currentRoute).toBe('/pages/synergy/approval')
  await expect.element(screen.getByRole('button', { name: '退回' }).last()).toBeVisible()
  expect(screen.getByRole('button', { name: '同意' }).elements()).toHaveLength(0)
})
