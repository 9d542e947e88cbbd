import type { VNode } from 'vue'
import type { Maybe } from '@/fields'
import FieldRow from '@/fields/FieldRow.vue'
import ShownRow from '@/fields/ShownRow.vue'
import type { Line } from '../../detail'

function lineOf({ type, props }: VNode): Line {
  if (type === ShownRow) return [props!.label, props!.text]
  if (type !== FieldRow) return
  const { record, name, label } = props as { record: Record<string, string>; name: string; label: string }
  return [label, record[`${name}_dictText`] ?? record[name]]
}

/** What fields hold, as text. They are not drawn for it: a long list of rows costs no more than its letters. */
export const linesOf = (fields: readonly Maybe<VNode>[]): Line[] => fields.map(field => field && lineOf(field))
