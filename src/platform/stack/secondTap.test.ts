import { h, ref } from 'vue'
import { mount } from '#tests/mount'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { modal } from '../dialogs/dialogs'
import Sheet from '../dialogs/Sheet.vue'
import { startPages } from './pages'
import PageStack from './PageStack.vue'

const open = ref(false)
const saved = vi.fn()
const whole = { style: 'display: block; width: 100%; height: 600px' }

/** Where the thumb was last. */
let [x, y] = [0, 0]
addEventListener('click', event => event.isTrusted && ([x, y] = [event.x, event.y]), true)
/** It hits whatever lies there now. */
const tapAgain = (above = 0) => (document.elementFromPoint(x, y - above) as HTMLElement).click()

const page = () => [
  h('button', { ...whole, onClick: saved }, '提交'),
  h(Sheet, { show: open.value, 'onUpdate:show': (show: boolean) => (open.value = show) }, () =>
    h('button', { ...whole, onClick: () => (open.value = false) }, '关闭'),
  ),
]

beforeEach(async () => {
  history.replaceState(null, '', '#')
  startPages({
    pages: [{ path: '/form', meta: { isTabBar: true }, window: { navigationBarTitleText: '' } }],
    load: () => async () => ({ default: page }),
  })
  mount(PageStack)
  await expect.element(screen.getByText('提交')).toBeVisible()
  saved.mockReset()
  // Only the test lets time pass.
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'] })
})
afterEach(() => void vi.useRealTimers())

test('the second tap of a double tap spares what a sheet has covered; a later one counts, and one elsewhere', async () => {
  open.value = true
  const close = screen.getByText('关闭')
  await close.click()
  await expect.poll(() => close.query()?.checkVisibility()).toBeFalsy()
  tapAgain()
  expect(saved).not.toHaveBeenCalled()
  tapAgain(100)
  expect(saved).toHaveBeenCalledTimes(1)
  vi.advanceTimersByTime(500)
  tapAgain()
  expect(saved).toHaveBeenCalledTimes(2)
})

test('a double tap does not answer the question that it has led to', async () => {
  const answer = vi.fn()
  saved.mockImplementation(() => void modal({ content: '确定删除吗？' }).then(answer))
  const [submit, yes] = [screen.getByText('提交'), screen.getByRole('button', { name: '确定' })]
  await submit.click()
  await yes.click()
  await vi.waitFor(() => expect(answer).toHaveBeenCalledTimes(1))
  vi.advanceTimersByTime(500)

  const above = submit.element().getBoundingClientRect()
  await submit.click({ position: { x: x - above.x, y: y - above.y } })
  await expect.poll(() => document.elementsFromPoint(x, y)).toContain(yes.element())
  tapAgain()
  await new Promise(requestAnimationFrame)
  expect(answer).toHaveBeenCalledTimes(1)
})
