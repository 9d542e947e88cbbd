import { onScopeDispose } from 'vue'

/**
 * For buttons that lie side by side: however often and on whichever of them the user taps, only the last tap counts, half a
 * second later or after the time given.
 *
 *     const last = lastOfBurst()
 *     const submit = last(() => …)
 *     const giveBack = last(() => …)
 */
export function lastOfBurst() {
  let timer: ReturnType<typeof setTimeout>
  onScopeDispose(() => clearTimeout(timer))
  return (step: () => void, wait = 500) =>
    () => {
      clearTimeout(timer)
      timer = setTimeout(step, wait)
    }
}
