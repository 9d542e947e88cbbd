/**
 * For so many milliseconds, and so many pixels around it, a second tap belongs to the first. What comes by itself needs as
 * long to be seen.
 */
const LASTS = 400
const REACH = 48
/** Impatience lasts longer than a double tap: the same place, tapped once more, belongs to what was tapped there before. */
const IMPATIENT = 600

/** Marks an entry among others: that can be seen, and the next one takes its place. */
const chooses = '[role=radio]:not([aria-checked=true]), .van-picker-column__item, .van-calendar__day'
/** Adds to what is marked, or takes the mark away. */
const adds = '[role=radio], [role=checkbox], [aria-pressed]'

let tap = { x: 0, y: 0, time: -Infinity }
let ignored = tap
/** When the user last did something. */
let acted = -Infinity
/** From when on a tap can be meant for what lies there now: around the last one, and elsewhere. */
let seenThereFrom = -Infinity
let seenFrom = -Infinity

function isTooEarly({ x, y, timeStamp, target }: MouseEvent) {
  const isThere = Math.hypot(x - ignored.x, y - ignored.y) < REACH
  if (isThere && timeStamp - ignored.time < LASTS) return true
  if (performance.now() >= (isThere ? seenThereFrom : seenFrom)) return false
  // An entry that was tapped in vain would let the next tap confirm another one.
  return !(target as Element).closest(isThere ? chooses : `${chooses}, ${adds}`)
}

/** Only what a tap does is held back: whoever swipes or scrolls there goes on at once. */
function hold(event: MouseEvent) {
  // A click that no finger has made has no place.
  if (event.detail && isTooEarly(event)) {
    event.preventDefault()
    event.stopImmediatePropagation()
  } else if (event.type === 'click') {
    actedNow()
    if (event.detail) tap = { x: event.x, y: event.y, time: event.timeStamp }
  }
}
// The one puts the focus into a field, the other does the rest.
globalThis.window?.addEventListener('mousedown', hold, true)
globalThis.window?.addEventListener('click', hold, true)

/** For whatever the user does without a click, such as going back, or waiting for what comes next. */
export const actedNow = () => void (acted = performance.now())

/**
 * For whatever gives way to something else when it is tapped, or opens above the page: the second tap of a double tap would
 * land on that. It does nothing until the first one is long enough ago; everywhere else the user goes on at once. What comes
 * later than that after the last tap comes by itself: a tap right behind it was meant for what lay there before.
 */
export function ignoreSecondTap() {
  ignored = tap
  const now = performance.now()
  const comesByItself = now - acted > LASTS
  seenThereFrom = now + (comesByItself ? IMPATIENT : LASTS)
  if (comesByItself) seenFrom = now + LASTS
}
