import { ref, shallowReactive, shallowRef, type Component, type VNode } from 'vue'
import type { Channel } from './channel'
import { address } from './history'
import { openedPage, type Messages, type OpenedPage, type RouteEntry } from './openedPage'
import { actedNow, ignoreSecondTap } from './secondTap'
import { readUrl, type Query } from './url'

export type PageLoader = () => Promise<{ default: Component }>

let table = new Map<string, RouteEntry>()
let entryPage = ''
let load: PageTable['load']
let leaveApp = () => {}

/** The open pages, the visible one last. The first is a tab page, or a page that the app was relaunched at. */
export const stack = shallowReactive<OpenedPage[]>([])
export const keptTabs = shallowReactive(new Map<string, OpenedPage>())
export const motion = ref<'push' | 'none'>('none')
/** Lies above all pages until the app ends: none of them can be used any more. */
export const barrier = shallowRef<VNode>()

const top = () => stack.at(-1)
const base = () => stack[0]

export const currentPage = top
export const currentRoute = () => top()?.route ?? ''
export const knowsPage = (url: string) => table.has(readUrl(url).route)
export const pageBelow = (page: OpenedPage) => stack[stack.indexOf(page) - 1]
/** In sight, below another page, or kept as a tab. */
export const isOpen = (page: OpenedPage) => stack.includes(page) || keptTabs.get(page.route) === page

function create(url: string, query?: Query, messages?: Messages): OpenedPage | undefined {
  const parsed = readUrl(url, query)
  const entry = table.get(parsed.route)
  return entry && openedPage(entry, parsed, messages)
}

export async function loadComponent(page: OpenedPage) {
  page.failed.value = false
  try {
    page.component.value = (await load(page.route)()).default
  } catch (error) {
    console.error(error)
    page.failed.value = true
    drawn()
  }
}

/** A page that fails here must not keep the next one from opening. */
function run(page: OpenedPage | undefined, hook: 'show' | 'ready' | 'hide' | 'unload') {
  if (!page?.mounted) return
  for (const listener of [...page.hooks[hook]]) {
    try {
      listener()
    } catch (error) {
      console.error(error)
    }
  }
}

/** Makes the change to the stack and tells the pages what became of them. */
function change(move: 'push' | 'none', edit: () => void) {
  const before = top()
  const all = new Set([...stack, ...keptTabs.values()])
  motion.value = move
  // The second tap of a double tap would land on the page that comes into sight.
  ignoreSecondTap()
  if (before) (document.activeElement as HTMLElement | null)?.blur?.()
  edit()
  const after = top()
  if (before !== after && before) run(before, 'hide')
  const alive = new Set([...stack, ...keptTabs.values()])
  for (const page of all) {
    if (alive.has(page)) continue
    run(page, 'unload')
    for (const asked of [...page.asked]) asked.done()
    page.channel.close()
  }
  if (before !== after && after) {
    if (!after.component.value) void loadComponent(after)
    run(after, 'show')
  }
}

let drawn = () => {}
/** Resolves once there is a page to look at, or the word that it failed. */
export const firstPageDrawn = new Promise<void>(resolve => (drawn = resolve))

export function pageMounted(page: OpenedPage) {
  page.mounted = true
  drawn()
  if (top() === page) run(page, 'show')
  run(page, 'ready')
}

/** Opens a page above the current one. Answers the channel to it, or false when there is no such page. */
export function openPage(url: string, query?: Query, messages?: Messages): Channel | false {
  const page = create(url, query, messages)
  if (!page) return false
  if (page.entry.meta.isTabBar) return switchTab(page.route) && top()!.channel
  const current = top()
  // The second tap of a double tap must not open the page twice.
  if (current && current.url === page.url && stack.length > 1 && Date.now() - current.openedAt < 350)
    return current.channel
  change('push', () => stack.push(page))
  address.push(page.url, !!messages)
  return page.channel
}

export function redirectPage(url: string, query?: Query, messages?: Messages): Channel | false {
  const page = create(url, query, messages)
  if (!page) return false
  if (page.entry.meta.isTabBar) return switchTab(page.route) && top()!.channel
  change('none', () => stack.splice(-1, 1, page))
  address.replace(page.url, !!messages)
  return page.channel
}

/** Empties the stack and the kept tab pages. The sign-in page, when it is open already, keeps what was typed. */
export function relaunch(url: string, query?: Query): boolean {
  const page = create(url, query)
  if (!page) return false
  if (stack.length === 1 && !page.entry.meta.isTabBar && base()!.url === page.url) return true
  const closed = stack.length - 1
  change('none', () => {
    keptTabs.clear()
    if (page.entry.meta.isTabBar) keptTabs.set(page.route, page)
    stack.splice(0, stack.length, page)
  })
  address.back(closed)
  address.replace(page.url)
  return true
}

export function switchTab(url: string): boolean {
  const { route } = readUrl(url)
  if (!table.get(route)?.meta.isTabBar) return false
  if (currentRoute() === route) return true
  const page = keptTabs.get(route) ?? create(route)!
  const closed = stack.length - 1
  change('none', () => {
    keptTabs.set(route, page)
    stack.splice(0, stack.length, page)
  })
  address.back(closed)
  address.replace(route)
  return true
}

const close = (pages: number) => change('push', () => stack.splice(Math.max(1, stack.length - pages)))

export function goBack(steps = 1) {
  if (stack.length < 2) return leaveApp()
  const pages = Math.min(steps, stack.length - 1)
  close(pages)
  address.back(pages)
}

/** The popup on top closes first; then the page may answer the press itself. */
function answeredBelowPage() {
  actedNow()
  if (barrier.value) return true
  const { layers = [], hooks } = top() ?? {}
  return (
    [...layers].reverse().some(layer => layer.close() !== false) ||
    [...(hooks?.backPress ?? [])].some(handles => handles())
  )
}

export function pressBack() {
  if (!answeredBelowPage()) goBack()
}

/** The app came back to the front: a tab page looks for news. Any other page goes on where its user left it. */
export function showAgain() {
  const page = top()
  if (page?.entry.meta.isTabBar) run(page, 'show')
}

export interface PageTable {
  pages: RouteEntry[]
  load: (path: string) => PageLoader
  leaveApp?: () => void
}

export function startPages(options: PageTable) {
  table = new Map(options.pages.map(entry => [entry.path, entry]))
  entryPage = options.pages[0]!.path
  load = options.load
  leaveApp = options.leaveApp ?? leaveApp
  barrier.value = undefined

  const { url, needsMessage, alone } = address.read()
  const named = (needsMessage ? undefined : create(url)) ?? create(entryPage)!
  const first = named.entry.meta.isTabBar || alone ? named : create(entryPage)!
  change('none', () => {
    if (first.entry.meta.isTabBar) keptTabs.set(first.route, first)
    stack.splice(0, stack.length, ...new Set([first, named]))
  })
  address.start(
    stack.map(page => page.url),
    firstPageDrawn,
  )
  address.onBack(pages => {
    if (answeredBelowPage()) return false
    if (stack.length < 2) leaveApp()
    else close(pages)
    return true
  })
}
