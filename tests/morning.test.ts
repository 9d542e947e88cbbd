/*
 * Plays two longer stories through the visible app: a morning with messages, contacts, a new
 * password and a change of user, and a sign-in that expires midway. Routes and texts are polled,
 * so each step waits for the one before to take effect.
 */
import { openApp } from './openApp'
import { control, received } from './stage'
import { origin } from './world'
import { beforeEach, expect, test } from 'vitest'
import { page as screen } from 'vitest/browser'
import { currentRoute, storage } from '@/platform'

const button = (name: string | RegExp) => screen.getByRole('button', { name }).first()
const tab = (name: string) => screen.getByRole('navigation', { name: '主导航' }).getByRole('tab', { name })
const says = (text: string) => expect.element(screen.getByText(text).first()).toBeVisible()
const at = (route: string) => expect.poll(currentRoute).toBe(route)

/**
 * Waits for the sign-in page first and for the home page last, so it can directly follow whatever
 * ends a session.
 */
async function signIn(username: string, password = 'kovan.2026') {
  await at('/pages/login/login')
  await screen.getByPlaceholder('请输入您的账号').fill(username)
  await screen.getByPlaceholder('请输入您的密码').fill(password)
  await button('登录').click()
  await at('/pages/home/home')
}

// The first story changes a password, which would shut out the next run at the other screen size.
beforeEach(() => fetch(`${origin}/__reset`))

test.each([
  [390, 844],
  [360, 640],
])('the road of a morning at %dx%d', async (width, height) => {
  await screen.viewport(width, height)
  await openApp('/pages/home/home')
  await signIn('hezhiyuan')

  await tab('消息').click()
  await button(/关于节日放假安排的提醒/).click()
  await says('信息来源：人力资源中心')
  await button('返回').click()

  await tab('首页').click()
  await button('通讯录').click()
  await button('请输入姓名/手机号').click()
  await screen.getByPlaceholder('请输入姓名/手机号').fill('周敏')
  await button('取消').click()
  await button('返回').click()

  await tab('我的').click()
  await button('修改密码').click()
  await screen.getByPlaceholder('请输入旧密码').fill('kovan.2026')
  await screen.getByPlaceholder('请输入新密码').fill('morning_7')
  await screen.getByPlaceholder('请再次输入新密码').fill('morning_7')
  await button('确定').click()
  await signIn('hezhiyuan', 'morning_7')

  await tab('我的').click()
  await button('退出登录').click()
  await button('确定').click()
  await signIn('zhoumin')
  await tab('我的').click()
  await says('周敏')
  // Polled, as the value may arrive only after the page is drawn.
  await expect.poll(() => storage.get('setButtonAuth')).toEqual([])
  // Nothing of the user before may remain on the screen.
  expect(document.body.textContent).not.toContain('何志远')
})

test('an expired sign-in leads to the sign-in page once, and from there to a working home page', async () => {
  await openApp('/pages/home/home', 'zhoumin')
  await button('通讯录').click()
  await expect.element(button(/财务中心/)).toBeVisible()
  await control('expire')
  await button(/财务中心/).click()
  await at('/pages/login/login')
  await screen.getByPlaceholder('请输入您的账号').fill('zhou')
  // Leaves time for a second redirect, which would draw the page anew and lose the typed text.
  await new Promise(resolve => setTimeout(resolve, 300))
  await expect.element(screen.getByPlaceholder('请输入您的账号')).toHaveValue('zhou')
  await signIn('zhoumin')
  await expect.element(button('通讯录')).toBeVisible()
  expect(await received('appLogin')).toHaveLength(2)
})
