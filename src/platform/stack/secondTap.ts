/** For so many milliseconds, and so many pixels around it, a second tap belongs to the first. */
const LASTS = 400
const REACH = 48

let tap = { x: 0, y: 0, time: -Infinity }
let ignored = tap

const isSecond = ({ x, y, timeStamp }: MouseEvent) =>
  timeStamp - ignored.time < LASTS && Math.hypot(x - ignored.x, y - ignored.y) < REACH

/** Only what a tap does is held back: whoever swipes or scrolls there goes on at once. */
function hold(event: MouseEvent) {
  // A click that no finger has made has no place.
  if (!event.detail) return
  if (isSecond(event)) {
    event.preventDefault()
    event.stopImmediatePropagation()
  } else if (event.type === 'click') tap = { x: event.x, y: event.y, time: event.timeStamp }
}
// The one puts the focus into a field, the other does the rest.
globalThis.window?.addEventListener('mousedown', hold, true)
globalThis.window?.addEventListener('click', hold, true)

/**
 * For whatever gives way to something else when it is tapped: the second tap of a double tap would land on that. It does
 * nothing until the first one is long enough ago; everywhere else the user goes on at once.
 */
export const ignoreSecondTap = () => void (ignored = tap)
