import { h, type VNode } from 'vue'
import type { Maybe } from '@/fields'
import FieldRow from '@/fields/FieldRow.vue'
import ShownRow from '@/fields/ShownRow.vue'
import FileList from '@/qx-components/fileList/FileList.vue'
import FilesInput from '@/qx-components/upload/FilesInput.vue'
import type { Line } from '../../detail'
import CodeText from './CodeText'

interface Field {
  record: Record<string, string>
  name: string
  label: string
  control: unknown
  bound: { dictName?: string }
}

function lineOf({ type, props }: VNode): Line {
  if (type === ShownRow) return [props!.label, props!.text]
  if (type !== FieldRow) return
  const { record, name, label, control, bound } = props as unknown as Field
  const value = record[name]
  if (control === FilesInput) return [label, value && h(FileList, { fileList: value })]
  const text = record[`${name}_dictText`]
  // Nobody has chosen what a new row begins with.
  const isBareCode = text === undefined && value && bound.dictName
  return [label, isBareCode ? h(CodeText, { value, dictName: bound.dictName! }) : (text ?? value)]
}

/** What fields hold, as text. They are not drawn for it: a long list of rows costs no more than its letters. */
export const linesOf = (fields: readonly Maybe<VNode>[]): Line[] => fields.map(field => field && lineOf(field))
