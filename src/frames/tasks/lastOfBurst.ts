import { onScopeDispose } from 'vue'
import { onPageHide } from '@/platform'

/**
 * For buttons that lie side by side: however often and on whichever of them the user taps, only the last tap counts, half a
 * second later or after the time given. None does once another page has opened: that one would wait for what it began.
 *
 *     const last = lastOfBurst()
 *     const submit = last(() => …)
 *     const giveBack = last(() => …)
 */
export function lastOfBurst() {
  let timer: ReturnType<typeof setTimeout>
  const forget = () => clearTimeout(timer)
  onPageHide(forget)
  onScopeDispose(forget)
  return (step: () => void, wait = 500) =>
    () => {
      clearTimeout(timer)
      timer = setTimeout(step, wait)
    }
}
