import { goBack, relaunch, usePage } from '@/platform'
import { useIsOpen } from '../tasks'

/** How a form's page ends: back to whoever opened it, or to the home page when nobody did. */
export function useLeave() {
  const { below } = usePage()
  const isOpen = useIsOpen()
  return () => isOpen() && (below ? goBack() : void relaunch('/pages/home/home'))
}
