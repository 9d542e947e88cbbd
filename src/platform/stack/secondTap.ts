/** For so many milliseconds, and so many pixels around it, a second tap belongs to the first. */
const LASTS = 500
const REACH = 48

let tap = { x: 0, y: 0, time: 0 }
globalThis.window?.addEventListener('click', ({ x, y }) => (tap = { x, y, time: Date.now() }), true)

/**
 * For whatever gives way to something else when it is tapped: the second tap of a double tap would land on that. The
 * spot takes no taps until half a second after the first one; everywhere else the user goes on at once.
 */
export function ignoreSecondTap() {
  const left = tap.time + LASTS - Date.now()
  if (left <= 0) return
  const shield = document.createElement('div')
  const [place, size] = [`left: ${tap.x - REACH}px; top: ${tap.y - REACH}px`, `${2 * REACH}px`]
  shield.style.cssText = `position: fixed; z-index: 2147483647; ${place}; width: ${size}; height: ${size}`
  // Where nothing listens, iOS gives a tap to the nearest thing that does.
  shield.addEventListener('click', event => event.stopPropagation())
  document.body.append(shield)
  setTimeout(() => shield.remove(), left)
}
