// The largest form, and as many bare fields of the component kit in its place.
import '@/main'
import { Field } from 'vant'
import { defineComponent, h, nextTick, reactive, shallowRef, type Component } from 'vue'
import { pageFiles } from '@/pages'
import own from '@/pages/contract/ErpPurchaseContractForm'
import { openPage, relaunch } from '@/platform'

const path = '/pages/contract/ErpPurchaseContractForm'

// From the second time on every answer is there at once: what is timed is the drawing.
const answers = new Map<unknown, Promise<{ status: number; text: () => Promise<string> }>>()
const send = window.fetch
window.fetch = (url, options) => {
  const read = async () => {
    const got = await send(url, options)
    const text = await got.text()
    return { status: got.status, text: async () => text }
  }
  const key = String(url).replace(/\b_t=\d+/, '')
  if (!answers.has(key)) answers.set(key, read())
  return answers.get(key) as Promise<Response>
}

const body = () => document.querySelector<HTMLElement>(`[data-route="${path}"] .page__body`)!
/** The head's lines are fields too: each has its label and is checked. Headings, lists and buttons count for nothing. */
const countFields = () => body().querySelectorAll('.field, .head > dt').length
let count = 0

const bare = defineComponent(() => {
  const texts = reactive(Array.from({ length: count }, () => ''))
  return () =>
    texts.map((text, index) =>
      h(Field, {
        modelValue: text,
        'onUpdate:modelValue': (typed: string) => (texts[index] = typed),
        label: '金额(元)',
        labelAlign: 'top',
        placeholder: '请输入金额',
        required: true,
      }),
    )
})

const shown = shallowRef<Component>()
pageFiles[`.${path}.ts`] = async () => ({ default: () => shown.value && h(shown.value) })

const drawn = () =>
  new Promise<void>(done =>
    new MutationObserver((_, observer) => {
      if (!body().querySelector('input')) return
      observer.disconnect()
      done()
    }).observe(body(), { childList: true, subtree: true }),
  )

async function time(step: () => unknown) {
  const started = performance.now()
  await step()
  await nextTick()
  void body().offsetHeight
  return performance.now() - started
}

const rest = (ms = 0) => new Promise(done => requestAnimationFrame(() => setTimeout(done, ms)))

Object.assign(window, {
  forms: {
    openBlank: (id: string) => void openPage(path, { id }),
    openStored(id: string) {
      relaunch('/pages/mine/mine')
      shown.value = own
      openPage(path, { id })
    },
    async draw(form: 'own' | 'bare') {
      const taken = await time(() => ((shown.value = { own, bare }[form]), drawn()))
      await rest()
      if (form === 'own') count = countFields()
      shown.value = undefined
      await rest()
      return { taken, count }
    },
    async type(input: HTMLInputElement, text: string) {
      input.focus()
      await rest(100)
      return time(() => {
        input.value = text
        input.dispatchEvent(new InputEvent('input', { bubbles: true }))
      })
    },
    async tap(element: HTMLElement) {
      await rest(100)
      return time(() => element.click())
    },
  },
})
