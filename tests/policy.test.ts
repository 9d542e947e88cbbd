/*
 * Loads the app's index.html in a frame with an inline script and an inline error handler put in
 * place of its first script line, and expects neither to run.
 */
import { expect, test } from 'vitest'
import html from '../index.html?raw'

test('a script that got into the app’s page doesn’t run', async () => {
  const ran: string[] = []
  Object.assign(window, { ran })
  const frame = document.createElement('iframe')
  frame.srcdoc = html.replace(
    /<script.*/,
    '<script>parent.ran.push("script")</script><img src="data:," onerror="parent.ran.push(`handler`)">',
  )
  const loaded = new Promise(resolve => (frame.onload = resolve))
  document.body.append(frame)
  await loaded
  expect(ran).toEqual([])
  frame.remove()
})
