import { inject, onScopeDispose, watch, type Ref } from 'vue'
import { ignoreSecondTap } from './secondTap'
import { pageKey } from './usePage'

/** For every popup: while `show` is true the back button closes it, not the page. */
export function closesOnBack(show: Ref<boolean>, close: () => void = () => void (show.value = false)) {
  // The tap that has opened it neither closes it nor chooses in it; the one that closes it taps nothing beneath.
  watch(show, (open, before) => (open || before) && ignoreSecondTap(), { immediate: true })
  const layers = inject(pageKey, undefined)?.layers
  if (!layers) return
  const layer = { close: () => void close() }
  const forget = () => {
    if (layers.includes(layer)) layers.splice(layers.indexOf(layer), 1)
  }
  watch(show, open => (open ? layers.push(layer) : forget()), { immediate: true, flush: 'sync' })
  onScopeDispose(forget)
}
