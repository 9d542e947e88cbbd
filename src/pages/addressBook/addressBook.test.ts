/*
 * Walks through the address book as a signed-in user: down the departments and back, to a
 * colleague's number, and to somebody found by name. The page runs in the whole app, and the tests
 * compare what it shows with the queries the server received. beforeEach resets the server before
 * the app opens, so that the requests of one test don't count in the next.
 */
import { openApp } from '#tests/openApp'
import { arrives, control, received, release } from '#tests/stage'
import { origin } from '#tests/world'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen, userEvent } from 'vitest/browser'
import { currentRoute, pressBack } from '@/platform/stack/pages'

const people = 'queryByOrgCodeForAddressList'
const button = (name: string | RegExp) => screen.getByRole('button', { name })
/**
 * Pages lower in the stack stay in the document but hidden, so only names on the visible page
 * count.
 */
const names = () => [...document.querySelectorAll('.page:not([hidden]) .person b')].map(name => name.textContent)
const steps = () => [...document.querySelectorAll('.steps button')].map(step => step.textContent)

beforeEach(async () => {
  await fetch(`${origin}/__reset`)
  await openApp('/pages/addressBook/addressBook', 'zhoumin')
})

test('the way down the departments and up again', async () => {
  await expect.element(screen.getByText('柯湾集团')).toBeVisible()
  // At the top no people are asked for on opening; coming back to it later does ask, with an empty
  // `orgCode`.
  expect(await received(people)).toEqual([])
  await button(/^环境咨询事业部 （/).click()
  await button(/^环评一部 （/).click()
  await expect.poll(names).toContain('周敏')
  expect(steps()).toEqual(['柯湾集团', '环境咨询事业部', '环评一部'])

  await screen.getByRole('navigation').getByRole('button', { name: '环境咨询事业部' }).click()
  await expect.element(button(/^环评二部 （/)).toBeVisible()
  expect((await received(people)).at(-1)!.query).toMatchObject({
    orgCode: 'A01A06',
    isAll: '1',
    pageNo: '1',
    pageSize: '20',
  })

  // The back key climbs one department at a time; from the top, going back leaves the page.
  pressBack()
  await expect.element(button(/^财务中心/)).toBeVisible()
  await expect.poll(async () => (await received(people)).at(-1)!.query.orgCode).toBe('')
  await button('返回').click()
  await expect.poll(currentRoute).toBe('/pages/home/home')
})

test('people who arrive late for a department already left are dropped', async () => {
  await control('hold', people)
  // The request must have arrived and be held before the user moves on, otherwise nothing would be
  // late.
  await arrives(people, () => button(/^财务中心 （/).click())
  await button('返回').click()
  await button(/^人力资源中心 （/).click()
  await expect.poll(names).toContain('孙丽娟')
  await release(people)
  // The held answer belongs to the department left behind, so its people must not join those now
  // shown.
  expect(names()).not.toContain('王芳')
})

test('a department without anybody says so', async () => {
  await control('refuse', people, { body: { success: true, code: 200, result: { records: [], total: 0 } } })
  await button(/^财务中心 （/).click()
  await expect.element(screen.getByText('~ 暂无相关数据 ~')).toBeVisible()
})

test('a colleague’s number is copied', async () => {
  // The clipboard is replaced, so the test needs no permission and can read what was written.
  const writeText = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  await button(/^财务中心 （/).click()
  await button(/王芳/).click()
  await button('复制').click()
  await expect.element(screen.getByText('复制成功')).toBeVisible()
  expect(writeText).toHaveBeenCalledWith(expect.stringMatching(/^1\d{10}$/))
})

test('somebody is found by name, also when the box is left by tapping them', async () => {
  await button('请输入姓名/手机号').click()
  const box = screen.getByPlaceholder('请输入姓名/手机号')
  await expect.element(box).toHaveFocus()
  await box.fill('王芳')
  await userEvent.keyboard('{Enter}')
  await expect.poll(names).toEqual(['王芳'])
  // Focus goes back into the box so that the next tap both leaves it and hits the person; that tap
  // must still open the entry.
  await box.click()
  await button(/王芳/).click()
  await expect.element(button('拨打电话')).toBeVisible()
})
