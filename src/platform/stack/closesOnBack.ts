import { inject, onScopeDispose, watch, type Ref } from 'vue'
import { ignoreSecondTap } from './secondTap'
import { pageKey } from './usePage'

/** For every popup: while `show` is true the back button closes it, not the page. */
export function closesOnBack(show: Ref<boolean>, close: () => void = () => void (show.value = false)) {
  watch(show, open => open || ignoreSecondTap())
  const closers = inject(pageKey, undefined)?.closers
  if (!closers) return
  const forget = () => {
    if (closers.includes(close)) closers.splice(closers.indexOf(close), 1)
  }
  watch(show, open => (open ? closers.push(close) : forget()), { immediate: true, flush: 'sync' })
  onScopeDispose(forget)
}
