import { goBack, onPageUnload, relaunch, usePage } from '@/platform'

/** How a form's page ends: back to whoever opened it, or to the home page when nobody did. */
export function useLeave() {
  const { below } = usePage()
  // Who has gone back meanwhile is not taken one page further.
  let isOpen = true
  onPageUnload(() => (isOpen = false))
  return () => isOpen && (below ? goBack() : void relaunch('/pages/home/home'))
}
