import { origin } from './world'
import { page as screen } from 'vitest/browser'
import { signIn } from '#gateway/client'
import { pageFile, pages } from '@/pages'
import { PageStack, startPages, storage } from '@/platform'
import { mount, unmount } from './mount'

/** The whole app, opened at one of its pages: by somebody who has signed in before, or by nobody. */
export async function openApp(route: string, username?: string) {
  await unmount()
  localStorage.clear()
  if (username) {
    const person = await signIn(origin, username)
    storage.set('ACCESS_TOKEN', `Bearer ${person.token}`)
    storage.set('userInfo', (await person.get('/api/erpmng/sys/oauth/userInfo')).result.userInfo)
  }
  // A page of depth 0 stands alone, as after a relaunch.
  history.replaceState({ depth: 0 }, '', `#${route}`)
  startPages({ pages, load: pageFile })
  mount(PageStack)
  return screen
}
