import { shallowRef } from 'vue'
import { currentPage } from './pages'

const control = 'a, button, input, textarea, select, [tabindex]:not([role=dialog], [role=tabpanel])'

/** For what may end late: whether the user is still on the page of now. Another bill of its kind has the same address. */
export function staying(): () => boolean {
  const page = currentPage()
  return () => currentPage() === page
}

/** The control that was tapped last. A tap beside all of them changes nothing. */
const tapped = shallowRef<Element | null>(null)
globalThis.window?.addEventListener(
  'click',
  ({ target }) => (tapped.value = (target as Element).closest?.(control) ?? tapped.value),
  true,
)

/** Whoever goes back waits for nothing that a tap leads to, also when they stay after all. */
export const stopAwaiting = () => void (tapped.value = null)

/**
 * For what a tap leads to only once the server has answered. Whoever has tapped something else meanwhile, or is on another
 * page, no longer waits for it; a second tap on the same thing changes nothing.
 *
 *     const isAwaited = awaited()
 *     const answer = await read()
 *     if (isAwaited()) open(answer)
 */
export function awaited(): () => boolean {
  const isHere = staying()
  const own = tapped.value
  return () => isHere() && tapped.value === own
}
