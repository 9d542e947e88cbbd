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

/** What a page waits for: whatever lies beneath takes no taps. What opens above, such as a question of the step, does. */
export interface Step {
  /** What is under way; nothing as long as it may be over in a moment. */
  text: () => string
  /** The server is told something. */
  writes: boolean
  giveUp: () => void
}

/** What the back button meets before the page: an open popup, or a step. */
export interface Layer {
  /** Answers false when the press is to go on to what lies beneath. */
  close: () => unknown
  step?: Step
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
  /** The last one on top. */
  layers: Layer[]
  /** For bars that the page draws itself: they stay usable while it waits. */
  bars: ShallowRef<HTMLElement | undefined>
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
    layers: shallowReactive([]),
    bars: shallowRef(),
    body: shallowRef(),
    overlays: shallowRef(),
  } satisfies OpenedPage)
}

export const shareWithPage = (page: OpenedPage, shared: Record<string, unknown>) => {
  page.shared = { ...page.shared, ...shared }
}

export const isWaiting = ({ layers }: OpenedPage) => layers.some(layer => layer.step)

/** What the user waits for: the steps that nothing has opened above. */
export function stepsOnTop({ layers }: OpenedPage): Step[] {
  const popup = layers.findLast(layer => !layer.step)
  return layers.slice(popup ? layers.indexOf(popup) + 1 : 0).map(layer => layer.step!)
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
