import { h, isVNode, type FunctionalComponent, type VNode } from 'vue'

type Value = string | number | null | undefined | VNode
type Nothing = false | null | undefined | '' | 0

/** A label with what stands beside it. One that doesn't hold now may be left out in place: `isCash && ['领款人', …]`. */
export type Line = readonly [label: string, value: Value] | Nothing

/** Figures of one sum as they are read, in thousands. The text itself stays what the server sent. */
function figures(amount: string) {
  const [, sign, whole, rest] = /^(-?)(\d+)(\.\d+)?$/.exec(amount) ?? []
  if (!whole || whole.length < 4) return amount
  const groups = whole.match(/\d{1,3}(?=(\d{3})*$)/g)!
  return [sign, ...groups.map((group, index) => (index ? h('span', { class: 'thousand' }, group) : group)), rest]
}

function drawn(label: string, value: Value) {
  if (isVNode(value)) return h('dd', [value])
  const text = String(value ?? '')
  return /[(（]元[)）]$/.test(label) ? h('dd', { class: 'amount' }, figures(text)) : h('dd', text)
}

/** Labels with their values: short ones side by side, a long text below its label over the full width. */
export const LabelLines: FunctionalComponent<{ lines: readonly Line[] }> = ({ lines }) =>
  h(
    'dl',
    { class: 'lines' },
    lines.map(line => line && h('div', [h('dt', line[0]), drawn(...line)])),
  )
LabelLines.props = ['lines']
