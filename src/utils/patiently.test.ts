/*
 * Checks in a browser how `patiently` and `writing` lock a page while a step runs, and who still
 * gets an answer after going back, changing tabs or giving up. Each test starts on a form opened
 * over a stage, with one field on the page and one in a sheet. Many steps come from `held`, so
 * that the test itself decides when and how they end.
 */
import { defineComponent, h, ref } from 'vue'
import { stage } from '#tests/stage'
import { beforeEach, expect, test, vi } from 'vitest'
import { page as screen } from 'vitest/browser'
import { FailedCall, Refusal } from '@/api/request'
import { pageFiles } from '@/pages'
import { ask, currentRoute, modal, openPage, pressBack, Sheet, switchTab, toast } from '@/platform'
import { patiently, writing } from './patiently'

const form = '/pages/finance/ErpFinanceLoanBillForm'
const button = (name: string) => screen.getByRole('button', { name, exact: true })
const says = (text: string) => expect.element(screen.getByText(text)).toBeVisible()
/**
 * A locked part lies within an `inert` element, which takes neither taps nor focus.
 */
const takesTaps = (name: string) => !screen.getByLabelText(name).element().closest('[inert]')
/**
 * Time for callbacks and rendering to finish, needed before a test may claim that something did
 * not happen.
 */
const settled = () => new Promise(resolve => setTimeout(resolve, 50))

/** A step whose end the test decides on. */
function held() {
  // Stand in until the promise below is made: its executor runs at once, so the real functions are
  // in place before they are returned.
  let [resolve, reject] = [(_: string) => {}, (_: Error) => {}]
  const step = new Promise<string>((...both) => ([resolve, reject] = both))
  return { step, resolve, reject }
}

/**
 * A question for `ask`: the button answers 好, closing the sheet answers nothing.
 */
const Question = defineComponent({
  props: { show: Boolean },
  emits: { done: (_answer?: string) => true },
  setup: (props, { emit }) => {
    return () =>
      h(Sheet, { label: '', show: props.show, onClose: () => emit('done') }, () =>
        h('button', { 'aria-label': '备注', onClick: () => emit('done', '好') }, '选择'),
      )
  },
})

/**
 * Read by the form's render function and shared by all tests, hence the reset before each one.
 */
const isSheetOpen = ref(false)

beforeEach(async () => {
  isSheetOpen.value = false
  // Has to be in place before `openPage`, which then shows these two fields under the form's
  // route.
  pageFiles[`.${form}.ts`] = async () => ({
    default: () => [
      h('input', { 'aria-label': '金额' }),
      h(Sheet, { label: '', show: isSheetOpen.value, 'onUpdate:show': show => (isSheetOpen.value = show) }, () =>
        h('input', { 'aria-label': '明细' }),
      ),
    ],
  })
  await stage(() => h('p', '列表'))
  openPage(form)
  await expect.element(screen.getByLabelText('金额')).toBeVisible()
})

test('neither the page nor its sheet takes taps or typing until the step has ended, whatever is said meanwhile', async () => {
  isSheetOpen.value = true
  const field = screen.getByLabelText('明细')
  await field.click()
  const { step, resolve } = held()
  const waited = writing(step, '正在保存')
  await says('正在保存')
  expect(document.activeElement).not.toBe(field.element())
  expect([takesTaps('金额'), takesTaps('明细')]).toEqual([false, false])
  // A message that comes and goes during the step must not take the lock away with it.
  await toast('网络异常，请稍后重试', { duration: 100 })
  expect([takesTaps('金额'), takesTaps('明细')]).toEqual([false, false])
  resolve('好')
  expect(await waited).toBe('好')
  await settled()
  expect([takesTaps('金额'), takesTaps('明细')]).toEqual([true, true])
})

test('the step’s own questions can be answered', async () => {
  const asked = patiently(
    (async () => {
      // The step opens both questions while its own lock is on, so they have to stay usable above
      // an inert form.
      await modal({ content: '是否继续？' })
      return ask(Question)
    })(),
  )
  await button('确定').click()
  await expect.element(button('备注')).toBeVisible()
  expect([takesTaps('金额'), takesTaps('备注')]).toEqual([false, true])
  await button('备注').click()
  expect(await asked).toBe('好')
})

test('whoever leaves what is only read hears no more of it', async () => {
  const after = vi.fn()
  const [read, refused] = [held(), held()]
  void patiently(read.step).finally(after)
  void patiently(refused.step).finally(after)
  // Leaving a read asks nothing. Both promises then stay pending for good, which is why not even
  // `finally` runs.
  pressBack()
  expect(currentRoute()).toBe('/stage')
  read.resolve('好')
  refused.reject(new Refusal('没有权限'))
  await settled()
  expect(after).not.toHaveBeenCalled()
  expect(screen.getByText('没有权限').elements()).toHaveLength(0)
})

test('going back asks while something is written; left behind, it goes no further, and its refusal is told', async () => {
  const next = vi.fn()
  const { step, reject } = held()
  // Two writes, one within the other: the inner one tells the refusal and stays pending, so that
  // neither `next` nor the outer one ever continues.
  const both = async () => {
    await writing(step)
    next()
  }
  void writing(both())
  pressBack()
  await button('继续等待').click()
  expect(currentRoute()).toBe(form)
  await button('返回').first().click()
  await button('离开').click()
  expect(currentRoute()).toBe('/stage')
  reject(new Refusal('额度不足'))
  await says('额度不足')
  expect(next).not.toHaveBeenCalled()
})

test('the question whether to leave ends with the step', async () => {
  const { step, resolve } = held()
  void writing(step)
  pressBack()
  await says('尚未完成，要离开吗？')
  // `locked` awaits `askedToLeave` before it lifts the lock. Nobody taps an answer here, yet the
  // question goes away and the form stays.
  resolve('好')
  await expect.element(screen.getByText('尚未完成，要离开吗？')).not.toBeVisible()
  expect(currentRoute()).toBe(form)
})

test('whoever gives up waiting has got no answer, and goes on with what was entered', async () => {
  await screen.getByLabelText('金额').fill('5000')
  // The step never ends, so the rejection can only come from `onGivenUp`. The expectation is set
  // up before the tap, so that the rejection finds a handler.
  const waited = expect(patiently(held().step)).rejects.toThrow(FailedCall)
  await button('取消').click()
  await waited
  await expect.element(screen.getByLabelText('金额')).toHaveValue('5000')
  expect(takesTaps('金额')).toBe(true)
})

test('so has whoever turns to another tab', async () => {
  pressBack()
  const waited = expect(patiently(held().step)).rejects.toThrow(FailedCall)
  // Unlike going back, which leaves the promise pending, a change of tab rejects it.
  switchTab('/pages/home/home')
  await waited
})

test('what answers nothing could only be there for what it writes, and isn’t waited for', async () => {
  // A step of type `Promise<void>` becomes `never` in `Answering`, so the types refuse it. Once it
  // answers with a text, the same promise is accepted.
  const wrote = Promise.resolve()
  // @ts-expect-error -- it would write after it has been given up
  await patiently(wrote)
  expect(await patiently(wrote.then(() => '好'))).toBe('好')
})
