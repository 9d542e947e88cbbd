/*
 * Connects components with the page they are on: `opened` injects it, and `usePage` and the hook
 * functions build on that. Injection needs a component's setup, so they have to be called there. A
 * listener goes into a set on the page and leaves it with the scope that added it, except for
 * `unload`.
 */
import { inject, onBeforeMount, onScopeDispose, type InjectionKey } from 'vue'
import { reach, shareWithPage, type OpenedPage } from './openedPage'
import { pageBelow } from './pages'

export const pageKey: InjectionKey<OpenedPage> = Symbol('page')

function opened() {
  const page = inject(pageKey)
  if (!page) throw new Error('only within a page of the page stack')
  return page
}

/** The page that the calling component belongs to. */
export function usePage() {
  const page = opened()
  const below = pageBelow(page)
  return {
    route: page.route,
    query: page.query,
    title: page.title,
    channel: page.channel,
    /** Where popups go, so that they come and go with the page. */
    overlays: page.overlays,
    below: below && reach(below),
    share: (shared: Record<string, unknown>) => shareWithPage(page, shared),
    scrollTo: (top: number, smooth = true) =>
      page.body.value?.scrollTo({ top, behavior: smooth ? 'smooth' : 'instant' }),
  }
}

type Hooks = OpenedPage['hooks']
type Listener<K extends keyof Hooks> = Hooks[K] extends Set<infer Fn> ? Fn : never

function hook<K extends keyof Hooks>(name: K) {
  return (listener: Listener<K>) => {
    // The cast is needed because TypeScript cannot match the set under a generic `name` with that
    // hook's listener.
    const listeners = opened().hooks[name] as Set<Listener<K>>
    listeners.add(listener)
    // A page's own end is told before its components are gone.
    if (name !== 'unload') onScopeDispose(() => listeners.delete(listener))
  }
}

export function onPageLoad(listener: (query: Record<string, string>) => void) {
  const { query } = opened()
  // Runs after the whole setup, so the listener can use what is declared below its call.
  onBeforeMount(() => listener(query))
}
export const onPageShow = hook('show')
export const onPageReady = hook('ready')
export const onPageHide = hook('hide')
export const onPageUnload = hook('unload')
export const onReachBottom = hook('reachBottom')
export const onPageScroll = hook('scroll')
export const onBackPress = hook('backPress')
