/*
 * Taps a mounted page stack with synthetic touches and clicks, and checks which of them get
 * through. Before each test one tap leads from the list to the form, so a page that a tap has just
 * opened is where every test starts. Time is a shared counter: the guard's clock and the stamp on
 * each click both come from it, and it moves only when a test says so. What a tap hits is looked
 * up at the shared point `x`, `y` when it happens, so `lies` has to confirm what is on top there
 * first.
 */
import { h, ref } from 'vue'
import { mount } from '#tests/mount'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { lockPage } from '../dialogs/lockPage'
import { dismissModal, modal } from '../dialogs/modal'
import Sheet from '../dialogs/Sheet.vue'
import { currentRoute, goBack, openPage, startPages } from './pages'
import PageStack from './PageStack.vue'
import { actedNow } from './secondTap'

const isOpen = ref(false)
const attributes = ref<object>()
const saved = vi.fn()
const touched = vi.fn()
/**
 * So large that the buttons of list, form and sheet come to lie under the same point one after the
 * other.
 */
const whole = { style: 'display: block; width: 100%; height: 600px' }

const form = () => [
  h('button', { ...whole, onClick: saved, onTouchstart: touched }, '提交'),
  h(Sheet, { label: '', show: isOpen.value, 'onUpdate:show': (show: boolean) => (isOpen.value = show) }, () =>
    h('button', { ...whole, ...attributes.value, onClick: () => (isOpen.value = false) }, '关闭'),
  ),
]
const list = () => h('button', { ...whole, onClick: () => openPage('/form') }, '打开')
const entry = (path: string) => ({ path, meta: {}, window: { navigationBarTitleText: '' } })

/**
 * Where the next tap lands. `aimAtQuestion` moves it, and the setup puts it back.
 */
let [x, y] = [0, 0]

/** Stands still unless a test moves it, however slow the machine is. */
let clock = 0
// The guard compares this clock with the `timeStamp` of clicks, so both have to come from one
// counter.
vi.spyOn(performance, 'now').mockImplementation(() => clock)

/** A finger comes down, so many milliseconds after the last time, and hits whatever lies there now. */
function tap(later: number, above = 0) {
  const target = document.elementFromPoint(x, y - above)!
  const at = { clientX: x, clientY: y - above }
  const touches = [new Touch({ identifier: 1, target, ...at })]
  target.dispatchEvent(new TouchEvent('touchstart', { bubbles: true, touches }))
  // `detail: 1` makes it a finger's click; one with 0 would pass the guard and leave no place
  // behind.
  const click = new MouseEvent('click', { bubbles: true, detail: 1, ...at })
  // `timeStamp` is read-only and holds real time, so an own property covers it. The clock moves
  // before the click is dispatched: its handlers already run at the new time.
  Object.defineProperty(click, 'timeStamp', { value: (clock += later) })
  target.dispatchEvent(click)
}
const lies = (text: string) => expect.poll(() => document.elementFromPoint(x, y)?.textContent).toBe(text)

beforeEach(async () => {
  ;[x, y] = [195, 400]
  isOpen.value = false
  attributes.value = undefined
  // The guard keeps its times from one test to the next. Ten seconds put them all into the past,
  // and `actedNow` keeps what opens next from counting as coming by itself.
  clock += 10_000
  actedNow()
  history.replaceState(null, '', '#')
  startPages({
    pages: [entry('/list'), entry('/form')],
    load: path => async () => ({ default: path === '/list' ? list : form }),
  })
  mount(PageStack)
  await lies('打开')
  // A reset also drops the implementation that a test has given to `saved`.
  saved.mockReset()
  touched.mockReset()
  tap(1000)
  await lies('提交')
})

test('the second tap of a double tap does nothing on the page that it has opened; a swipe there does', () => {
  // 300 ms at the same place are less than 400, so the click is stopped; the guard does not listen
  // to `touchstart`, which gets through.
  tap(300)
  expect([saved.mock.calls.length, touched.mock.calls.length]).toEqual([0, 1])
})

test('nor on what a sheet has covered; one elsewhere counts, and a later one', async () => {
  isOpen.value = true
  await lies('关闭')
  tap(1000)
  await lies('提交')
  // Counted from the tap that closed the sheet: 200 ms at its place is too early, 300 ms but 100
  // px away lies beyond the 48 around it and counts, and 600 ms back at the place counts again.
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
  // A stopped tap does not start the time anew: this one comes 500 ms after the opening tap and
  // closes the sheet.
  tap(300)
  expect(isOpen.value).toBe(false)
})

const ask = () => modal({ content: '确定删除吗？' })

/** The next taps go where its "确定" lies. */
async function aimAtQuestion() {
  // Shown once just to measure its button, then dismissed, so its answer is dropped.
  void ask()
  const yes = screen.getByRole('button', { name: '确定' })
  await expect.element(yes).toBeVisible()
  const { right, bottom } = yes.element().getBoundingClientRect()
  ;[x, y] = [right - 20, bottom - 20]
  dismissModal()
  await lies('提交')
}

test('a double tap does not answer the question that it has led to', async () => {
  const answer = vi.fn()
  await aimAtQuestion()

  saved.mockImplementation(() => void ask().then(answer))
  tap(1000)
  await lies('确定')
  tap(300)
  // An answer would arrive through a promise; a frame gives it time to do so before its absence is
  // checked.
  await new Promise(requestAnimationFrame)
  expect(answer).not.toHaveBeenCalled()
  tap(300)
  await vi.waitFor(() => expect(answer).toHaveBeenCalledExactlyOnceWith(true))
})

const alone = (time: number) => void (clock += time)
/** The user waits for the server. */
function wait(time: number) {
  // The clock moves while the lock is up, so this time counts as waiting: the cases with `wait`
  // expect taps to get through sooner than those with `alone`.
  const end = lockPage({ text: '加载中...' })
  clock += time
  end()
}

test.each([
  ['answers a tap takes the next one at once', () => alone(400), [1, 1]],
  ['comes by itself takes no tap before it can be seen', () => alone(401), [0, 1]],
  ['was waited for takes the next tap at once', () => wait(5000), [1, 1]],
])('a question that %s', async (_, pass, answers) => {
  await aimAtQuestion()
  const answer = vi.fn()
  pass()
  void ask().then(answer)
  await lies('确定')
  // After 400 ms of silence the question still belongs to the last tap, and the tap at 399 answers
  // it. After 401 it has to be seen for 400 ms first: 399 is stopped, 399 + 1 answers.
  for (const [index, later] of [399, 1].entries()) {
    tap(later)
    await new Promise(requestAnimationFrame)
    expect(answer).toHaveBeenCalledTimes(answers[index]!)
  }
})

const wheel = { role: 'radio' }
const tick = { role: 'checkbox' }

// The columns are the first millisecond at which a tap counts, how the time before it passes, what
// marks the button in the sheet, and how far above the last tap it is made. Near that tap the
// limit is 600 ms for what comes by itself and 400 for what was waited for.
test.each([
  ['an entry of a wheel that comes by itself, where the last tap was,', 0, alone, wheel, 0],
  ['the chosen entry, there,', 600, alone, { ...wheel, 'aria-checked': true }, 0],
  ['a tick', 0, alone, tick, 100],
  ['a tick where the last tap was', 600, alone, tick, 0],
  ['a button', 400, alone, {}, 100],
  ['a button where the last tap was', 600, alone, {}, 0],
  ['a button that was waited for, there,', 400, wait, {}, 0],
])('%s takes taps from %i ms on', async (_, from, pass, its, above) => {
  attributes.value = its
  pass(5000)
  isOpen.value = true
  await lies('关闭')
  // One millisecond below the limit leaves the sheet open and the next one closes it. With a limit
  // of 0 the first tap closes it already.
  tap(Math.max(0, from - 1), above)
  expect(isOpen.value).toBe(from > 0)
  tap(1, above)
  expect(isOpen.value).toBe(false)
})

test('a tap that was meant for a page that has just gone by itself does nothing beneath it', async () => {
  // One more than 400, so the page goes by itself. The taps are made 100 px away, where the limit
  // is 400 ms and not the 600 around the last tap.
  clock += 401
  goBack()
  await lies('打开')
  for (const [later, route] of [
    [399, '/list'],
    [1, '/form'],
  ] as const) {
    tap(later, 100)
    expect(currentRoute()).toBe(route)
  }
})
