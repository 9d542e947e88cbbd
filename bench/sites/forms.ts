// A form of 35 fields, and as many bare ones of the component kit in its place.
import '@/main'
import { Field } from 'vant'
import { defineComponent, h, nextTick, reactive, shallowRef, type Component } from 'vue'
import { fields, section } from '@/fields'
import { billForm, billKind } from '@/frames/form'
import { pageFiles } from '@/pages'
import { openPage } from '@/platform'
import { companies, teams } from '@/qx-components/pickers'
import { plus } from '@/utils/money'

const count = 35
const names = Array.from({ length: count }, (_, index) => `entry${index}`)

class Large {
  [name: string]: string
  constructor() {
    for (const name of names) this[name] = ''
  }
}

const [total, ...filled] = names
const totalOf = (bill: Large) => plus(...(filled.map(name => bill[name]) as [string]))

const own = billForm(billKind({ record: Large, url: '/api/bench/large' }), {
  sections(bill) {
    const f = fields(bill)
    const draw = [
      (name: string) => f.text(name, '名称', { required: true }),
      (name: string) => f.money(name, '金额(元)', { required: true }),
      (name: string) => f.dict(name, '类别', 'yjgsnd', { required: true }),
      (name: string) => f.date(name, '日期'),
      (name: string) => f.pick(name, '团队', teams, { query: { tdlx: 3 } }),
      (name: string) => f.pick(name, '公司', companies, { locked: !bill.entry4 && '请先选择团队' }),
      (name: string) => f.area(name, '说明'),
    ]
    return [
      section('基本信息', [
        ...filled.map((name, index) => draw[index % draw.length]!(name)),
        f.computed('合计(元)', totalOf(bill)),
      ]),
    ]
  },
})

const bare = defineComponent(() => {
  const bill = reactive(new Large())
  return () =>
    names.map(name =>
      h(Field, {
        modelValue: name === total ? String(totalOf(bill)) : bill[name],
        'onUpdate:modelValue': (text: string) => (bill[name] = text),
        label: '金额(元)',
        labelAlign: 'top',
        placeholder: '请输入金额',
        required: true,
      }),
    )
})

const shown = shallowRef<Component>()
pageFiles['./pages/ceshi/ceshi.ts'] = async () => ({ default: () => shown.value && h(shown.value) })

const page = () => document.querySelector<HTMLElement>('[data-route="/pages/ceshi/ceshi"] .page__body')!

async function drawn() {
  do await nextTick()
  while (!page().querySelector('input'))
}

async function time(step: () => void) {
  const started = performance.now()
  step()
  await drawn()
  void page().offsetHeight
  return performance.now() - started
}

Object.assign(window, {
  forms: {
    open: () => openPage('/pages/ceshi/ceshi'),
    async draw(form: 'own' | 'bare') {
      const taken = await time(() => (shown.value = { own, bare }[form]))
      shown.value = undefined
      await nextTick()
      return taken
    },
    async type() {
      shown.value = own
      await drawn()
      const input = page().querySelectorAll('input')[1]!
      input.focus()
      const taken = await time(() => {
        input.value = '1280'
        input.dispatchEvent(new InputEvent('input', { bubbles: true }))
      })
      shown.value = undefined
      await nextTick()
      return taken
    },
  },
})
