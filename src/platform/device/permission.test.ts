/*
 * Checks that the user reads why the camera is wanted before the phone asks for it, and that a
 * refusal is explained. The mocked modules put the code on an Android phone whose camera plugin
 * answers from the shared record `phone`: a test writes the next answers there and reads in
 * `asked` how often the phone was really asked.
 */
import { mount } from '#tests/mount'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { defineComponent, h } from 'vue'
import { startPages } from '../stack/pages'
import PageStack from '../stack/PageStack.vue'
import { explainPermission } from './permission'

/**
 * The `vi.mock` factories are moved above the imports, so the record they use has to be hoisted
 * too.
 */
const phone = vi.hoisted(() => ({ state: 'prompt', answer: 'granted', asked: 0 }))

vi.mock('./native', () => ({ platform: 'android', onPhone: true }))
vi.mock('@capacitor/camera', () => ({
  Camera: {
    checkPermissions: async () => ({ camera: phone.state }),
    requestPermissions: async () => {
      phone.asked++
      return { camera: phone.answer }
    },
  },
}))

beforeEach(() => {
  Object.assign(phone, { state: 'prompt', answer: 'granted', asked: 0 })
  const pages = [{ path: '/home', meta: { isTabBar: true }, window: { navigationBarTitleText: 'home' } }]
  startPages({ pages, load: () => async () => ({ default: defineComponent(() => () => h('div')) }) })
  // The notice is shown on the current page; with no page `ask` answers undefined at once, which
  // becomes false.
  mount(PageStack)
})

test('the phone asks only after the user has read why, and not when it need not', async () => {
  const granted = explainPermission('CAMERA')
  await expect.element(screen.getByText('用于拍摄照片')).toBeVisible()
  expect(phone.asked).toBe(0)
  await screen.getByText('继续').click()
  expect(await granted).toBe(true)

  phone.state = 'granted'
  expect(await explainPermission('CAMERA')).toBe(true)
  expect(phone.asked).toBe(1)
})

test('a refusal is explained, also when the phone does not ask again', async () => {
  phone.answer = 'denied'
  const refused = explainPermission('CAMERA')
  await screen.getByText('继续').click()
  await screen.getByText('知道了').click()
  expect(await refused).toBe(false)

  phone.state = 'denied'
  const again = explainPermission('CAMERA')
  await expect.element(screen.getByText('未获得相机权限')).toBeVisible()
  // An answered notice stays in its page's list for 320 ms, so the first one may still be there.
  await screen.getByText('知道了').last().click()
  expect(await again).toBe(false)
  expect(phone.asked).toBe(1)
})
