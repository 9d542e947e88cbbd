/*
 * Runs the page stack in a real browser, with small pages that log their life cycle. Each test
 * opens and leaves pages through the stack's functions or the browser's history, then compares the
 * log, the current route or the address. The stack changes at once but history follows in queued
 * steps, so a test waits for address.settled() before it uses or reads history itself. Stack,
 * history and log are shared by all tests and set up anew before each.
 */
import { defineComponent, h, reactive, type Component } from 'vue'
import { doubleTap } from '#tests/doubleTap'
import { mount } from '#tests/mount'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { ask } from '../dialogs/ask'
import { lockPage } from '../dialogs/lockPage'
import { address } from './history'
import {
  currentRoute,
  goBack,
  knowsPage,
  openPage,
  pressBack,
  redirectPage,
  relaunch,
  startPages,
  switchTab,
} from './pages'
import type { RouteEntry } from './openedPage'
import PageStack from './PageStack.vue'
import Sheet from '../dialogs/Sheet.vue'
import { onBackPress, onPageHide, onPageLoad, onPageReady, onPageShow, onPageUnload, usePage } from './usePage'

const log: string[] = []
/**
 * Belongs to the page whose setup ran last. Coming back to a page that was kept does not run its
 * setup again, so this does not follow the visible page.
 */
let live: ReturnType<typeof usePage>

const told = (name: string, more?: () => void) =>
  defineComponent(() => {
    live = usePage()
    onPageLoad(query => log.push(`${name} load ${JSON.stringify(query)}`))
    onPageShow(() => log.push(`${name} show`))
    onPageReady(() => log.push(`${name} ready`))
    onPageHide(() => log.push(`${name} hide`))
    onPageUnload(() => log.push(`${name} unload`))
    more?.()
    return () => h('div', { style: 'height: 3000px' }, [h('input', { 'aria-label': name }), name])
  })

const form = reactive({ model: { teamId: '', rows: [{ id: 1 }] } })
const refresh = vi.fn()

/**
 * The stubborn page answers every back press with true, since push returns the new length of the
 * log, at least 1.
 */
const components: Record<string, Component> = {
  '/home': told('home'),
  '/work': told('work'),
  '/login': told('login'),
  '/form': told('form', () => live.share({ model: form.model, refresh })),
  '/picker': told('picker'),
  '/broken': told('broken', () =>
    onPageHide(() => {
      throw new Error('broken')
    }),
  ),
  '/stubborn': told('stubborn', () => onBackPress(() => log.push('stays') > 0)),
}
const entry = (path: string, isTabBar = false): RouteEntry => ({
  path,
  meta: isTabBar ? { isTabBar } : {},
  window: { navigationBarTitleText: path.slice(1) },
})
const leaveApp = vi.fn()
const seen = async (text: string) => expect.element(screen.getByLabelText(text, { exact: true })).toBeVisible()

beforeEach(async () => {
  // A step still queued by the test before would otherwise write its address over the clean one.
  await address.settled()
  history.replaceState(null, '', '#')
  startPages({
    pages: [
      entry('/home', true),
      entry('/work', true),
      entry('/login'),
      entry('/form'),
      entry('/picker'),
      entry('/stubborn'),
      entry('/broken'),
    ],
    load: path => async () => ({ default: components[path]! }),
    leaveApp,
  })
  mount(PageStack)
  await seen('home')
  // Drops what the home page logged while starting, so that tests can compare the whole log.
  log.length = 0
  leaveApp.mockClear()
})

test('opens a page with its query decoded once, tells both pages, and goes back by the browser', async () => {
  openPage('/form?title=100%2525&who=a%26b', { id: 7, none: undefined })
  await seen('form')
  // Decoding once turns %2525 into %25; a second pass would leave a bare %. The number becomes
  // text and the undefined entry is left out.
  expect(live.query).toEqual({ title: '100%25', who: 'a&b', id: '7' })
  // Home hides before the form's component has loaded. The form's show runs once it is mounted, as
  // hooks of an unmounted page are skipped.
  expect(log).toEqual(['home hide', 'form load {"title":"100%25","who":"a&b","id":"7"}', 'form show', 'form ready'])
  log.length = 0
  await address.settled()
  history.back()
  await vi.waitFor(() => expect(log).toEqual(['form hide', 'form unload', 'home show']))
  expect(currentRoute()).toBe('/home')
})

test('keeps what was typed and scrolled below', async () => {
  openPage('/form')
  await seen('form')
  await screen.getByLabelText('form').fill('half a bill')
  const body = document.querySelector('[data-route="/form"] .page__body')!
  body.scrollTop = 900
  // The browser sends its own scroll event only with a later frame, when the next page may already
  // be open.
  body.dispatchEvent(new Event('scroll'))
  openPage('/picker')
  await seen('picker')
  // Going back before the form is really hidden would prove nothing about restoring its position.
  await vi.waitFor(() => expect(document.querySelector<HTMLElement>('[data-route="/form"]')!.hidden).toBe(true))
  goBack()
  await vi.waitFor(() => expect(body.scrollTop).toBe(900))
  await expect.element(screen.getByLabelText('form')).toHaveValue('half a bill')
})

test('a page writes into the page below and calls its methods', async () => {
  openPage('/form')
  await seen('form')
  openPage('/picker')
  await seen('picker')
  live.below!.write('model.teamId', 'T1')
  live.below!.write('model.rows.0.id', 2)
  // The path ends at a holder that does not exist, so nothing is written and nothing thrown.
  live.below!.write('missing.teamId', 'T1')
  live.below!.call('refresh', 'now')
  live.below!.call('unknown')
  expect(form.model).toEqual({ teamId: 'T1', rows: [{ id: 2 }] })
  expect(refresh).toHaveBeenCalledExactlyOnceWith('now')
})

test('messages wait until the page listens, and come back to the opener', async () => {
  const channel = openPage('/form', {}, { sendMessage: { tab: 'todo' } })
  if (!channel) throw new Error('not opened')
  await seen('form')
  expect(await live.channel.next('sendMessage')).toEqual({ tab: 'todo' })
  // Sent before the opener listens, so the channel keeps it until next() asks.
  live.channel.emit('chosen', 3)
  expect(await channel.next('chosen')).toBe(3)
})

test('tabs stay alive and are only switched to; relaunching empties everything but an open sign-in', async () => {
  expect([switchTab('/form'), openPage('/nowhere'), knowsPage('/form?x=1')]).toEqual([false, false, true])
  openPage('/form')
  await seen('form')
  // Opening a tab page switches to it and replaces the whole stack: the form unloads, while home
  // stays among the kept tabs.
  openPage('/work')
  await seen('work')
  expect(log).toContain('form unload')
  log.length = 0
  switchTab('/home')
  await seen('home')
  // Neither load nor ready again, because the kept page is reused.
  expect(log).toEqual(['work hide', 'home show'])

  relaunch('/login')
  await seen('login')
  expect(log).toContain('work unload')
  await screen.getByLabelText('login').fill('zhang')
  // The sign-in page is alone on the stack with the same address, so relaunch leaves it as it is.
  relaunch('/login')
  await expect.element(screen.getByLabelText('login')).toHaveValue('zhang')
  goBack()
  expect(leaveApp).toHaveBeenCalledOnce()
})

test('back closes the open popup first, then asks the page, then leaves it', async () => {
  const Question = defineComponent({
    props: { show: Boolean },
    emits: { done: (_answer?: string) => true },
    setup:
      (props, { emit }) =>
      () =>
        h(Sheet, { label: '', show: props.show, 'onUpdate:show': () => emit('done') }, () => 'Sure?'),
  })
  openPage('/stubborn')
  await seen('stubborn')
  const answer = ask(Question)
  await expect.element(screen.getByText('Sure?')).toBeVisible()
  await address.settled()
  // The popup takes this press, so the listener answers false and history moves forward again; the
  // page's own back handler is not reached.
  history.back()
  expect(await answer).toBeUndefined()
  expect(log).not.toContain('stays')
  pressBack()
  expect(log).toContain('stays')
  expect(currentRoute()).toBe('/stubborn')
  // Redirecting does not ask the page's back handler. It swaps the top page, so home lies directly
  // below the form.
  redirectPage('/form')
  await seen('form')
  pressBack()
  expect(currentRoute()).toBe('/home')
})

test('a page opened by its address has the home page below it, for the back button too', async () => {
  // An address without a mark, as typed into a new tab: the stack becomes home and form, and both
  // are written to history.
  history.replaceState(null, '', '#/form?id=1')
  startPages({
    pages: [entry('/home', true), entry('/form')],
    load: path => async () => ({ default: components[path]! }),
  })
  expect(currentRoute()).toBe('/form')
  await address.settled()
  history.back()
  await vi.waitFor(() => expect(currentRoute()).toBe('/home'))
})

/**
 * Starts on the history as it stands, like a reload. The module's state survives, though, and
 * leaveApp stays the one given before.
 */
const restart = () =>
  startPages({
    pages: [entry('/home', true), entry('/form'), entry('/picker')],
    load: path => async () => ({ default: components[path]! }),
  })

test('a reloaded page opens again, unless it needs a message that is lost', async () => {
  openPage('/form', { id: 1 })
  await address.settled()
  restart()
  expect(currentRoute()).toBe('/form')
  // Without the id its address differs from the open form's, so it does not count as a second tap.
  openPage('/form', {}, { sendMessage: 1 })
  await address.settled()
  restart()
  expect(currentRoute()).toBe('/home')
})

test('after a reload of the third page the address goes back to the first one with its user', async () => {
  openPage('/form')
  openPage('/picker')
  await address.settled()
  // The mark says depth 2, but only home and picker are rebuilt. History first goes back two
  // entries, then writes these two, so that one step back ends at home.
  restart()
  expect(currentRoute()).toBe('/picker')
  goBack()
  await address.settled()
  expect(currentRoute()).toBe('/home')
  expect(location.hash).toBe('#/home')
})

test('a double tap on the arrow closes one page', async () => {
  openPage('/form')
  openPage('/picker')
  await seen('picker')
  await doubleTap(screen.getByRole('button', { name: '返回' }).element())
  expect(currentRoute()).toBe('/form')
})

test('a page that fails as it is left does not keep the next one from opening', async () => {
  // The error thrown in the hide hook is caught and logged, which would clutter the output.
  vi.spyOn(console, 'error').mockImplementation(() => {})
  openPage('/broken')
  await seen('broken')
  openPage('/form')
  await seen('form')
  vi.restoreAllMocks()
})

test('whoever leaves a step on the last page stays in the app', async () => {
  const onGivenUp = vi.fn()
  lockPage({ writes: true, onGivenUp })
  // Home is the only page, so a press that got past the step would call leaveApp.
  pressBack()
  await screen.getByRole('button', { name: '离开' }).click()
  await vi.waitFor(() => expect(onGivenUp).toHaveBeenCalledOnce())
  expect(leaveApp).not.toHaveBeenCalled()
})
