import { onBeforeUnmount, ref } from 'vue'

/** Less than any phone's keyboard, more than a browser's own bars. */
const LEAST = 150

/** How far the page's bottom lies below the keyboard's upper edge, in pixels; undefined while there's no keyboard. */
export function useKeyboard() {
  const covered = ref<number>()
  const screen = window.visualViewport
  if (!screen) return covered
  let full = screen.height

  function measure() {
    const { height, offsetTop } = screen!
    full = Math.max(full, height)
    covered.value = full - height > LEAST ? Math.max(0, window.innerHeight - offsetTop - height) : undefined
  }
  const events = ['resize', 'scroll']
  for (const event of events) screen.addEventListener(event, measure)
  onBeforeUnmount(() => events.forEach(event => screen.removeEventListener(event, measure)))
  return covered
}
