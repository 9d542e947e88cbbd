import { h, isVNode, type FunctionalComponent, type VNode } from 'vue'
import MissingText from '@/qx-components/lookedUp/MissingText.vue'
import type { Code } from '@/utils/codes'
import { atItsPlace, type MayBeLate } from './atItsPlace'
import './lines.css'

export type Value = string | number | null | undefined | VNode
export type Nothing = false | null | undefined | '' | 0

/** A label with what stands beside it. One that doesn't hold now may be left out in place: `isCash && ['领款人', …]`. */
export type Line = readonly [label: string, value: MayBeLate<Value>] | Nothing

export const drawValue = (value: MayBeLate<Value>) =>
  atItsPlace(value, known => (isVNode(known) ? known : String(known ?? '')), MissingText)

const isAmount = (label: string) => /[(（]元[)）]$/.test(label)

/** What a narrow phone has room for, label and value together. */
const LETTERS_A_LINE = 19

/** Sentences that don't fit beside their label, and whatever else is more than a long name. */
const isProse = (label: string, value: unknown) =>
  typeof value === 'string' &&
  (value.length > (/[，。]/.test(value) ? LETTERS_A_LINE - label.length : 40) || value.includes('\n'))

function drawLine(label: string, value: MayBeLate<Value>, isName: boolean) {
  const drawn = drawValue(value)
  const look = { amount: isAmount(label), prose: isProse(label, drawn), dashes: drawn === '--', name: isName }
  return h('div', [h('dt', label), h('dd', { class: look }, [drawn])])
}

/** Labels with their values side by side; prose stands below its label, over the full width. The line at `name` is bold. */
export const LabelLines: FunctionalComponent<{ lines: readonly Line[]; name?: number }> = ({ lines, name }) =>
  h(
    'dl',
    { class: 'lines' },
    lines.map((line, place) => !!line && drawLine(...line, place === name)),
  )
LabelLines.props = ['lines', 'name']

/** A text that leads somewhere. An empty one doesn't. */
export function link(text: Code | null | undefined | VNode, open: () => unknown): VNode | '' {
  if (!text && text !== 0) return ''
  const onClick = (event: Event) => {
    event.stopPropagation()
    open()
  }
  return h('button', { class: 'lines__link', type: 'button', onClick }, [text])
}
