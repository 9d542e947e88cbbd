import { origin } from './world'
import { defineComponent, type Component, type VNodeChild } from 'vue'
import { expect } from 'vitest'
import { page as screen } from 'vitest/browser'
import { signIn } from '#gateway/client'
import { pageFile, pages } from '@/pages'
import { PageStack, startPages, storage } from '@/platform'
import { mount } from './mount'

/** Shows a component as the bottom page of the app, signed in. Every other page opens above it. */
export async function stage(component: Component | (() => VNodeChild), username = 'zhoumin') {
  const user = await signIn(origin, username)
  const { userInfo } = (await user.get('/api/erpmng/sys/oauth/userInfo')).result
  history.replaceState(null, '', '#')
  const stand = { path: '/stage', meta: { isTabBar: true }, window: { navigationBarTitleText: 'stage' } }
  const drawn = typeof component === 'function' ? defineComponent(() => component as () => VNodeChild) : component
  startPages({
    pages: [stand, ...pages],
    load: path => (path === stand.path ? async () => ({ default: drawn }) : pageFile(path)),
  })
  // The last test's pages have ended only now, and may have kept something.
  localStorage.clear()
  storage.set('ACCESS_TOKEN', user.token)
  storage.set('userInfo', userInfo)
  mount(PageStack)
  return screen
}

/** Steers the stand-in gateway: `control('refuse', 'erpFinanceLoanBill/add', { message: '额度不足' })`. */
export const control = (call: string, ...args: unknown[]) =>
  fetch(`${origin}/__control`, { method: 'POST', body: JSON.stringify([{ call, args }]) })

/** Lets go what is held, and waits until the app has the answer from this address. */
export async function release(path: string) {
  const answered = new Promise<void>(resolve => {
    const observer = new PerformanceObserver(list => {
      if (!list.getEntries().some(({ name }) => name.includes(path))) return
      observer.disconnect()
      resolve()
    })
    observer.observe({ type: 'resource' })
  })
  await control('release')
  await answered
  // It is read and drawn behind that.
  await new Promise(resolve => setTimeout(resolve, 100))
}

/** What the gateway has been asked for at addresses that end so. */
export async function received(
  path: string,
): Promise<{ path: string; query: Record<string, string>; body: unknown }[]> {
  return (await fetch(`${origin}/__received?path=${path}`)).json()
}

/** Takes a step and waits until its call has reached the gateway: the next one to that address might overtake it. */
export async function arrives(path: string, step: () => unknown) {
  const before = (await received(path)).length
  await step()
  await expect.poll(async () => (await received(path)).length).toBeGreaterThan(before)
}
