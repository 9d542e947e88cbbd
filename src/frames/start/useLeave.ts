import { goBack, relaunch, toast, usePage, useUnsaved } from '@/platform'
import { useIsOpen } from '../tasks'

/** How a form's page ends: back to whoever opened it, or to the home page when nobody did. */
export function useLeave() {
  const { below } = usePage()
  const isOpen = useIsOpen()
  return () => isOpen() && (below ? goBack() : void relaunch('/pages/home/home'))
}

/** Says a last word, and leaves when it has been read. */
export function useEnd() {
  const leave = useLeave()
  const { saved } = useUnsaved()
  return async (text: string, kind?: 'success' | 'error') => {
    saved()
    if (text) await toast(text, { kind, duration: kind === 'error' ? 2000 : 1000, mask: true })
    leave()
  }
}
