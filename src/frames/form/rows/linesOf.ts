import { h, toValue, type VNode } from 'vue'
import type { FieldOptions, Maybe, Paths } from '@/fields'
import { asking } from '@/fields/asking'
import FieldRow from '@/fields/FieldRow.vue'
import type { Reading } from '@/fields/controls'
import ShownRow from '@/fields/ShownRow.vue'
import { LabelLines, type Line } from '../../detail/LabelLines'

interface Field {
  record: Record<string, string | null | undefined>
  name: string
  label: string
  verb: string
  options: FieldOptions
  bound: object
  reads: Reading
}

const fieldOf = (node: Maybe<VNode>) => (node && node.type === FieldRow ? (node.props as unknown as Field) : undefined)

function valueOf({ record, name, reads, bound }: Field) {
  const value = String(record[name] ?? '')
  return value && reads(value, record[`${name}_dictText`] ?? undefined, bound)
}

function lineOf(node: Maybe<VNode>): Line {
  if (node && node.type === ShownRow) return [node.props!.label, toValue(node.props!.text)]
  const field = fieldOf(node)
  return field && [field.label, valueOf(field)]
}

/** What fields hold, as text. They are not drawn for it: a long list of rows costs no more than its letters. */
export const linesOf = (fields: readonly Maybe<VNode>[]): Line[] => fields.map(lineOf)

/** Fields on a card: what nobody fills in takes one line. */
export const inPlace = (fields: readonly Maybe<VNode>[]) =>
  fields.flatMap(node => {
    if (!node) return []
    return node.type === ShownRow && !node.props!.hint ? h(LabelLines, { key: node.key!, lines: [lineOf(node)] }) : node
  })

/** What the first of the required fields that is empty would say. */
export function missingIn(fields: readonly Maybe<VNode>[], required: Paths) {
  const isMissing = ({ record, name }: Field) => required.includes(name) && !String(record[name] ?? '').trim()
  const field = fields.flatMap(node => fieldOf(node) ?? []).find(isMissing)
  if (!field) return
  const { required: message } = field.options
  return typeof message === 'string' ? message : `${asking(field.verb, field.label)}!`
}
