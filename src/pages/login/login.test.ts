/*
 * Drives the sign-in page from the form to the home page and looks at what is left in storage and
 * in the store. Each test begins with a reset server and a freshly opened page. The harness
 * refuses, cuts or holds chosen requests, which shows that a sign-in counts only once both the
 * token and the user's information have come, and that nothing of one user passes to the next.
 */
import { openApp } from '#tests/openApp'
import { control, received, release } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { signIn as signInAt } from '#gateway/client'
import { currentRoute, storage } from '@/platform'
import { useStore, type UserInfo } from '@/store'

const password = 'kovan.2026'
const button = () => screen.getByRole('button', { name: '登录' })
const at = (route: string) => expect.poll(currentRoute).toBe(route)
const says = (text: string) => expect.element(screen.getByText(text)).toBeVisible()

/**
 * Without a second argument the valid password is used, so a test names one only when it should be
 * wrong.
 */
async function fill(username: string, secret = password) {
  await screen.getByPlaceholder('请输入您的账号').fill(username)
  await screen.getByPlaceholder('请输入您的密码').fill(secret)
}

async function signIn(username: string, secret?: string) {
  await fill(username, secret)
  await button().click()
}

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  await openApp('/pages/login/login')
})

test('somebody of one department goes straight to the home page, known to the app', async () => {
  await signIn('zhoumin')
  await at('/pages/home/home')
  expect(storage.get('ACCESS_TOKEN')).toMatch(/^Bearer \S+$/)
  expect(storage.get<UserInfo>('userInfo')).toMatchObject({ username: 'zhoumin', realname: '周敏' })
  expect(useStore().userInfo.realname).toBe('周敏')
  expect(storage.get('username')).toBe('zhoumin')
  // Looks through the whole of localStorage, so the plain password may not turn up under any key.
  expect(JSON.stringify({ ...localStorage })).not.toContain(password)
  // With a single department there is nothing to choose, and no choice may be sent.
  expect(await received('selectDepart')).toEqual([])
  // The dictionary load is started by the sign-in but not awaited by it, so it may end after the
  // home page has opened.
  await expect.poll(() => storage.get('getDictItemsCode')).toBeTruthy()
})

test.each(['账号', '密码'])('the keyboard’s own button signs in from the field %s', async label => {
  await fill('zhoumin')
  await screen.getByLabelText(label, { exact: true }).click()
  await userEvent.keyboard('{Enter}')
  await at('/pages/home/home')
})

test('somebody of two departments chooses one', async () => {
  await signIn('linhao')
  const department = (name: string) => screen.getByRole('button', { name })
  // The highlighted colour marks one department before anything is chosen.
  await expect.element(department('水务设计所')).toHaveStyle({ color: 'rgb(30, 111, 255)' })
  await department('取消').click()
  // Cancelling the choice must give the button back, or the second attempt below could not start.
  await expect.element(button()).toBeEnabled()
  expect(currentRoute()).toBe('/pages/login/login')

  await button().click()
  await department('经营管理中心').click()
  await says('切换部门成功')
  expect(storage.get<UserInfo>('userInfo')).toMatchObject({ orgCodeTxt: '经营管理中心' })
  await at('/pages/home/home')
})

test('a refused password changes nothing', async () => {
  // A valid one: a late call of the last test's home page would have a made-up one thrown away.
  const old = `Bearer ${(await signInAt(origin, 'linhao')).token}`
  storage.set('ACCESS_TOKEN', old)
  await signIn('zhoumin', 'wrong')
  await says('用户名或密码错误！')
  // The token from before the attempt survives, since nothing is stored until the sign-in is
  // complete.
  expect(storage.get('ACCESS_TOKEN')).toBe(old)
  expect(storage.get('username')).toBe('')
  await expect.element(screen.getByPlaceholder('请输入您的密码')).toHaveValue('wrong')
  await expect.element(button()).toBeEnabled()
})

/**
 * Each entry holds the words for the test's name and the arguments for control. In all four the
 * password is accepted and only the following request for the user's information goes wrong, once
 * even with an answer that reports success but has no user in it.
 */
const halfWays: [how: string, order: [call: string, ...args: unknown[]]][] = [
  ['is refused', ['refuse', 'oauth/userInfo']],
  ['names nobody', ['refuse', 'oauth/userInfo', { body: { success: true, code: 200, result: {} } }]],
  ['doesn’t come', ['cut', 'oauth/userInfo', { times: 2 }]],
  ['reads like an expired sign-in', ['refuse', 'oauth/userInfo', { code: 401, message: 'Token失效，请重新登录' }]],
]

test.each(halfWays)('a sign-in changes nothing when the user’s information %s', async (_, order) => {
  // Somebody else's information is put in place first, so that the check below can tell untouched
  // from emptied.
  await useStore().setUserInfo({ id: '1', username: 'gaowei', realname: '高伟' } as UserInfo)
  await control(...order)
  await signIn('zhoumin')
  await says('未能读取您的用户信息，请重新登录')
  expect(storage.get('ACCESS_TOKEN')).toBe('')
  expect(storage.get('userInfo')).toMatchObject({ username: 'gaowei' })
  expect(currentRoute()).toBe('/pages/login/login')
  // Takes the trouble away, and the same form must then work without being filled in again.
  await control('clear')
  await button().click()
  await at('/pages/home/home')
})

// The two paths are the two requests of a sign-in, so giving up is tried during each of them.
test.each(['noauth/appLogin', 'oauth/userInfo'])('who has given up signing in at %s isn’t signed in', async path => {
  await control('hold', path)
  await signIn('zhoumin')
  await screen.getByRole('button', { name: '取消' }).click()
  await expect.element(button()).toBeEnabled()
  // The held answer arrives only now, after the cancelling, and must no longer store anything.
  await release(path)
  for (const key of ['ACCESS_TOKEN', 'userInfo', 'username']) expect(storage.get(key)).toBe('')
  expect(currentRoute()).toBe('/pages/login/login')
})

test('nobody takes over another’s rights', async () => {
  await signIn('hezhiyuan')
  await at('/pages/home/home')
  // Waits until the first user really has rights; otherwise the empty list further down would
  // prove nothing.
  await expect.poll(() => useStore().buttonAuth.length).toBeGreaterThan(0)

  await openAgain()
  // With the permission answers held back, the second user reaches the home page before any rights
  // of their own have come. Whatever buttonAuth held then could only be left from hezhiyuan.
  await control('hold', 'getUserAppPermissionByToken', { times: 4 })
  await signIn('zhoumin')
  await at('/pages/home/home')
  expect(storage.get('setButtonAuth')).toBe('')
  expect(useStore().buttonAuth).toEqual([])
  await control('release')
})

/**
 * Goes back to the sign-in page without reloading the app, so the store in memory lives on, as it
 * must for a leftover to show.
 */
async function openAgain() {
  const { relaunch } = await import('@/platform')
  relaunch('/pages/login/login')
  // The name is remembered; in a browser the password outlives the page too.
  await expect.element(screen.getByPlaceholder('请输入您的账号')).toHaveValue('hezhiyuan')
  await expect.element(screen.getByPlaceholder('请输入您的密码')).toHaveValue(password)
}
