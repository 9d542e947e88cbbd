import { goBack, relaunch, usePage } from '@/platform'

/** How a form's page ends: back to whoever opened it, or to the home page when nobody did. */
export function useLeave() {
  const { below } = usePage()
  return () => (below ? goBack() : void relaunch('/pages/home/home'))
}
