import { expect } from 'vitest'

/** The second tap comes too soon to be meant for anything but the first one's target, and hits whatever lies there by then. */
export async function doubleTap(element: Element) {
  const { x, y } = element.getBoundingClientRect()
  const at = { clientX: x + 20, clientY: y + 20 }
  const hit = () => document.elementFromPoint(at.clientX, at.clientY)!
  await expect.poll(() => element.contains(hit())).toBe(true)
  // What has just come by itself takes no taps yet.
  await new Promise(done => setTimeout(done, 600))
  const click = () => new MouseEvent('click', { bubbles: true, detail: 1, ...at })
  for (const tap of [click(), click()]) {
    hit().dispatchEvent(tap)
    await new Promise(requestAnimationFrame)
  }
}
