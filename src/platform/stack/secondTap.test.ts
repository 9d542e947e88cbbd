import { h, ref } from 'vue'
import { mount } from '#tests/mount'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { dismissModal, modal } from '../dialogs/modal'
import Sheet from '../dialogs/Sheet.vue'
import { openPage, startPages } from './pages'
import PageStack from './PageStack.vue'

const isOpen = ref(false)
const saved = vi.fn()
const touched = vi.fn()
const whole = { style: 'display: block; width: 100%; height: 600px' }

const form = () => [
  h('button', { ...whole, onClick: saved, onTouchstart: touched }, '提交'),
  h(Sheet, { label: '', show: isOpen.value, 'onUpdate:show': (show: boolean) => (isOpen.value = show) }, () =>
    h('button', { ...whole, onClick: () => (isOpen.value = false) }, '关闭'),
  ),
]
const list = () => h('button', { ...whole, onClick: () => openPage('/form') }, '打开')
const entry = (path: string) => ({ path, meta: {}, window: { navigationBarTitleText: '' } })

let [x, y] = [195, 400]
let time = 0

/** A finger comes down, so many milliseconds after the last time, and hits whatever lies there now. */
function tap(later: number, above = 0) {
  const target = document.elementFromPoint(x, y - above)!
  const at = { clientX: x, clientY: y - above }
  const touches = [new Touch({ identifier: 1, target, ...at })]
  target.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches }))
  const click = new MouseEvent('click', { bubbles: true, detail: 1, ...at })
  Object.defineProperty(click, 'timeStamp', { value: (time += later) })
  target.dispatchEvent(click)
}
const lies = (text: string) => expect.poll(() => document.elementFromPoint(x, y)?.textContent).toBe(text)

beforeEach(async () => {
  history.replaceState(null, '', '#')
  startPages({
    pages: [entry('/list'), entry('/form')],
    load: path => async () => ({ default: path === '/list' ? list : form }),
  })
  mount(PageStack)
  await lies('打开')
  saved.mockReset()
  touched.mockReset()
  tap(1000)
  await lies('提交')
})

test('the second tap of a double tap does nothing on the page that it has opened; a swipe there does', () => {
  tap(300)
  expect([saved.mock.calls.length, touched.mock.calls.length]).toEqual([0, 1])
})

test('nor on what a sheet has covered; one elsewhere counts, and a later one', async () => {
  isOpen.value = true
  await lies('关闭')
  tap(1000)
  await lies('提交')
  tap(200)
  expect(saved).not.toHaveBeenCalled()
  tap(100, 100)
  expect(saved).toHaveBeenCalledTimes(1)
  tap(300)
  expect(saved).toHaveBeenCalledTimes(2)
})

test('a double tap does not close the sheet that it has opened', async () => {
  saved.mockImplementation(() => (isOpen.value = true))
  tap(1000)
  await lies('关闭')
  tap(200)
  expect(isOpen.value).toBe(true)
  tap(300)
  expect(isOpen.value).toBe(false)
})

test('a double tap does not answer the question that it has led to', async () => {
  const answer = vi.fn()
  const ask = () => modal({ content: '确定删除吗？' })
  void ask()
  const yes = screen.getByRole('button', { name: '确定' })
  await expect.element(yes).toBeVisible()
  const { left, top } = yes.element().getBoundingClientRect()
  ;[x, y] = [left + 20, top + 20]
  dismissModal()
  await lies('提交')

  saved.mockImplementation(() => void ask().then(answer))
  tap(1000)
  await lies('确定')
  tap(300)
  await new Promise(requestAnimationFrame)
  expect(answer).not.toHaveBeenCalled()
  tap(300)
  await vi.waitFor(() => expect(answer).toHaveBeenCalledExactlyOnceWith(true))
})
