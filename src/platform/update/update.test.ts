/*
 * Checks which addresses a package may come from, then plays a forced and an optional update on a
 * mounted page stack. The check given to `startUpdate` hands over a version at once, without a
 * server, and `updateType` decides how it is offered: in the `barrier`, which outlasts back,
 * relaunch and new pages, or as a question that can be put off.
 */
import { mount } from '#tests/mount'
import { expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { defineComponent } from 'vue'
import { mayInstall } from './install'
import { modal } from '../dialogs/modal'
import { openPage, pressBack, relaunch, startPages } from '../stack/pages'
import PageStack from '../stack/PageStack.vue'
import { settings } from '../settings'
import { startUpdate, type AppVersionRecord } from './update'

// The protocol and the whole origin count. A host that merely begins like the gateway is another
// one, what stands before `@` is a user name and no host, and a text without a scheme cannot be
// parsed, which means no.
test.each([
  ['https://gateway.example/miniProgramGateway/app.apk', true],
  ['https://files.example/app.apk', true],
  ['http://gateway.example/app.apk', false],
  ['https://gateway.example.evil.example/app.apk', false],
  ['https://gateway.example@evil.example/app.apk', false],
  ['app.apk', false],
])('a package from %s is trusted: %s', (url, trusted) => {
  // Other tests share `settings`, so the former values are put back at the end.
  const given = { ...settings }
  Object.assign(settings, { gatewayOrigin: 'https://gateway.example', updateOrigins: ['https://files.example'] })
  expect(mayInstall(url)).toBe(trusted)
  Object.assign(settings, given)
})

const offered: AppVersionRecord = { version: '1.2.0', versionCode: 10200, downloadUrl: 'https://files.example/app' }

test('a forced update stays whatever the user does and wherever the app goes, an optional one can wait', async () => {
  const pages = ['/home', '/login', '/hours'].map(path => ({
    path,
    meta: { isTabBar: path === '/home' },
    window: { navigationBarTitleText: path },
  }))
  const load = () => async () => ({ default: defineComponent(() => () => 'page') })
  startPages({ pages, load })
  mount(PageStack)

  const before = modal({ content: '请先补填工时', stays: true })
  const prompts: boolean[] = []
  await startUpdate((installed, prompt, found) => {
    expect(installed.versionName).toBe(settings.appVersion)
    prompts.push(prompt)
    found({ ...offered, updateType: 'forcibly' })
  }, true)
  expect(prompts).toEqual([true])
  await expect.element(screen.getByText('1.2.0')).toBeVisible()
  expect(screen.getByText('稍后再说').query()).toBeNull()
  pressBack()
  relaunch('/login')
  openPage('/hours')
  // The forced offer has dismissed the question from before, and one that is asked while it stands
  // comes to nothing either: both resolve to undefined.
  expect([await before, await modal({ content: '请先补填工时' })]).toEqual([undefined, undefined])
  await new Promise(resolve => setTimeout(resolve, 400))
  await expect.element(screen.getByText('1.2.0')).toBeVisible()

  // The address is opened outside here, not installed; the stub keeps the browser from following
  // it.
  const opened = vi.spyOn(window, 'open').mockReturnValue(null)
  await screen.getByText('立即更新').click()
  expect(opened.mock.calls[0]![0]).toBe(offered.downloadUrl)
  await expect.element(screen.getByText('1.2.0')).toBeVisible()

  // The user cannot end the forced offer, so the optional one is tried on a stack started anew.
  startPages({ pages, load })
  mount(PageStack)
  await startUpdate((_installed, _prompt, found) => found({ ...offered, version: '1.3.0', updateType: 'solicit' }))
  await screen.getByText('稍后再说').click()
  await expect.element(screen.getByText('1.3.0')).not.toBeInTheDocument()
})
