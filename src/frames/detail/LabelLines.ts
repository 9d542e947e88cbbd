import { h, isVNode, type FunctionalComponent, type VNode } from 'vue'
import MissingText from '@/qx-components/lookedUp/MissingText.vue'
import { atItsPlace, type MayBeLate } from './atItsPlace'
import './lines.css'

export type Value = string | number | null | undefined | VNode
export type Nothing = false | null | undefined | '' | 0

/** A label with what stands beside it. One that doesn't hold now may be left out in place: `isCash && ['领款人', …]`. */
export type Line = readonly [label: string, value: MayBeLate<Value>] | Nothing

export const drawValue = (value: MayBeLate<Value>) =>
  atItsPlace(value, known => (isVNode(known) ? known : String(known ?? '')), MissingText)

const isAmount = (label: string) => /[(（]元[)）]$/.test(label)

/** Labels with their values: short ones side by side, a long text below its label over the full width. */
export const LabelLines: FunctionalComponent<{ lines: readonly Line[] }> = ({ lines }) =>
  h(
    'dl',
    { class: 'lines' },
    lines.map(
      line =>
        !!line && h('div', [h('dt', line[0]), h('dd', { class: { amount: isAmount(line[0]) } }, [drawValue(line[1])])]),
    ),
  )
LabelLines.props = ['lines']
