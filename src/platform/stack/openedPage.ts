import { markRaw, proxyRefs, ref, shallowReactive, shallowRef, type Component, type Ref, type ShallowRef } from 'vue'
import { Channel } from './channel'
import { writeUrl, type readUrl } from './url'

export type Messages = Record<string, unknown>

export interface RouteEntry {
  path: string
  meta: { isTabBar?: boolean; isQuit?: boolean }
  window: {
    navigationBarTitleText: string
    navigationStyle?: 'custom'
    navigationBarTextStyle?: 'white' | 'black'
    navigationBarBackgroundColor?: string
    enablePullDownRefresh?: boolean
    bounce?: 'none'
  }
}

interface Hooks {
  show: () => void
  ready: () => void
  hide: () => void
  unload: () => void
  reachBottom: () => void
  scroll: (top: number) => void
  backPress: () => boolean
}

export interface Asked {
  id: number
  component: Component
  props: object
  show: Ref<boolean>
  done: (value?: unknown) => void
}

/** A page of the stack, from the tap that opens it until it is gone. */
export interface OpenedPage {
  id: number
  route: string
  url: string
  query: Record<string, string>
  entry: RouteEntry
  channel: Channel
  title: Ref<string>
  component: ShallowRef<Component | undefined>
  failed: Ref<boolean>
  mounted: boolean
  openedAt: number
  hooks: { [K in keyof Hooks]: Set<Hooks[K]> }
  shared: Record<string, unknown>
  asked: Asked[]
  /** Open popups, the last one on top: the back button closes them before it closes the page. */
  closers: (() => void)[]
  body: ShallowRef<HTMLElement | undefined>
  overlays: ShallowRef<HTMLElement | undefined>
}

let lastId = 0

export function openedPage(entry: RouteEntry, address: ReturnType<typeof readUrl>, messages?: Messages): OpenedPage {
  return markRaw({
    id: ++lastId,
    ...address,
    url: writeUrl(address.route, address.query),
    entry,
    channel: new Channel(messages),
    title: ref(entry.window.navigationBarTitleText),
    component: shallowRef(),
    failed: ref(false),
    mounted: false,
    openedAt: Date.now(),
    hooks: {
      show: new Set(),
      ready: new Set(),
      hide: new Set(),
      unload: new Set(),
      reachBottom: new Set(),
      scroll: new Set(),
      backPress: new Set(),
    },
    shared: {},
    asked: shallowReactive([]),
    closers: [],
    body: shallowRef(),
    overlays: shallowRef(),
  } satisfies OpenedPage)
}

export const shareWithPage = (page: OpenedPage, shared: Record<string, unknown>) => {
  page.shared = { ...page.shared, ...shared }
}

/** What a page lets the page above it touch. */
export function reach(page: OpenedPage) {
  function find(path: string) {
    const keys = path.split('.')
    const key = keys.pop()!
    const holder = keys.reduce<Record<string, unknown> | undefined>(
      (at, name) => at?.[name] as Record<string, unknown>,
      proxyRefs(page.shared),
    )
    return { holder, key }
  }
  function read(path: string): unknown {
    const { holder, key } = find(path)
    return holder?.[key]
  }
  return {
    route: page.route,
    read,
    write(path: string, value: unknown) {
      const { holder, key } = find(path)
      if (holder) holder[key] = value
    },
    call(method: string, ...args: unknown[]): unknown {
      const fn = read(method)
      return typeof fn === 'function' ? fn(...args) : undefined
    },
  }
}
