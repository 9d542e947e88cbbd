import { onPageUnload } from '@/platform'

/** Tells whether the page is still there: a step that took long leads nobody anywhere who has left meanwhile. */
export function useIsOpen() {
  let isOpen = true
  onPageUnload(() => (isOpen = false))
  return () => isOpen
}
