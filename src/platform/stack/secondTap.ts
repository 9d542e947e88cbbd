/** For so many milliseconds, and so many pixels around it, a second tap belongs to the first. */
const LASTS = 400
const REACH = 48
/** Who has not asked for a question needs so many milliseconds to see it. */
const UNSEEN = 600

let tap = { x: 0, y: 0, time: -Infinity }
let ignored = tap
/** When the user last did something, and from when on a tap can be meant for what lies there now. */
let acted = -Infinity
let seenFrom = -Infinity

const isSecond = ({ x, y, timeStamp }: MouseEvent) =>
  timeStamp - ignored.time < LASTS && Math.hypot(x - ignored.x, y - ignored.y) < REACH

/** Only what a tap does is held back: whoever swipes or scrolls there goes on at once. */
function hold(event: MouseEvent) {
  // A click that no finger has made has no place.
  if (event.detail && (performance.now() < seenFrom || isSecond(event))) {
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

/** For whatever the user does without a click, such as going back. */
export const actedNow = () => void (acted = performance.now())

/** What comes later than that after the last tap comes by itself: a tap right behind it was meant for what lay there before. */
function change(unseen: number) {
  ignored = tap
  const now = performance.now()
  if (now - acted > LASTS) seenFrom = Math.max(seenFrom, now + unseen)
}

/**
 * For whatever gives way to something else when it is tapped: the second tap of a double tap would land on that. It does
 * nothing until the first one is long enough ago; everywhere else the user goes on at once.
 */
export const ignoreSecondTap = () => change(LASTS)

/** The same for whatever opens above the page. */
export const ignoreUnseenTap = () => change(UNSEEN)
