import { shallowRef } from 'vue'
import { onBus, onPageShow } from '@/platform'
import { today } from '@/utils/dates'

/** The day that a board shows. Whoever comes back to it on another day sees that one. */
export function useBoardDay() {
  const day = shallowRef(new Date())
  let seenOn = today()
  function turn() {
    if (seenOn === today()) return
    seenOn = today()
    day.value = new Date()
  }
  onPageShow(turn)
  onBus('appResumed', turn)
  return day
}
