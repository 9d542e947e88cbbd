import { h, toValue, type Component, type VNode } from 'vue'
import { need, rowsOf, type Envelope } from '@/api/request'
import type { FieldOptions, Maybe, Paths } from '@/fields'
import { asking } from '@/fields/asking'
import FieldRow from '@/fields/FieldRow.vue'
import ShownRow from '@/fields/ShownRow.vue'
import QDropdown from '@/qx-components/dropdown/qDropdown.vue'
import SecretInput from '@/qx-components/input/SecretInput.vue'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import type { PickerDef } from '@/qx-components/pickerEngine/definition'
import QSelectAddressInput from '@/qx-components/region/qSelectAddressInput.vue'
import { categories } from '@/qx-components/tree/categories'
import { departments } from '@/qx-components/tree/departments'
import QSelectCategoryNameInput from '@/qx-components/tree/qSelectCategoryNameInput.vue'
import QSelectDepartInput from '@/qx-components/tree/qSelectDepartInput.vue'
import { nodesOf, type TreeDef, type TreeNode } from '@/qx-components/tree/tree'
import FilesInput from '@/qx-components/upload/FilesInput.vue'
import PicturesInput from '@/qx-components/upload/PicturesInput.vue'
import { keyOf } from '@/utils/keyOf'
import { keysOf } from '@/utils/keys'
import { LabelLines, type Line, type Value } from '../../detail/LabelLines'
import { coded, files, named, place } from '../../detail/values'

type Option = Record<string, string>

/** What the controls that keep an id or a code are told of where its text is. */
interface Bound {
  dictName?: string
  def?: PickerDef<object, object>
  query?: object
  titledBy?: PickerDef<object, object>['title']
  departName?: string
  api?: (params?: object) => Promise<Envelope<Option[] | null>>
  params?: object
  columns?: Option[][]
  keyName: string
  valName?: string
}

interface Field {
  record: Record<string, string | null | undefined>
  name: string
  label: string
  verb: string
  control: Component
  options: FieldOptions
  bound: Bound
}

const fieldOf = (node: Maybe<VNode>) => (node && node.type === FieldRow ? (node.props as unknown as Field) : undefined)

const inTree = <N extends TreeNode<N>>(tree: TreeDef<N>, value: string) =>
  lookedUp(
    `tree ${keyOf(tree)} ${value}`,
    async () => nodesOf(tree, await tree.read(value)),
    nodes =>
      keysOf(value)
        .flatMap(key => nodes.find(node => node.id === key) ?? [])
        .map(tree.title)
        .join(','),
  )

function inDropdown({ api, params, columns, keyName, valName = 'id' }: Bound, value: string) {
  const textIn = (options: Option[] = []) => options.find(option => String(option[valName]) === value)?.[keyName] ?? ''
  if (!api) return textIn(columns?.[0])
  return lookedUp(
    `options ${keyOf(api)} ${JSON.stringify(params)}`,
    async () => rowsOf(need(await api(params))),
    textIn,
  )
}

function valueOf({ record, name, control, bound }: Field): Value {
  const value = String(record[name] ?? '')
  if (!value) return ''
  if (control === SecretInput) return '••••••'
  if (control === FilesInput || control === PicturesInput) return files(value)
  if (control === QSelectAddressInput) return place(value)
  const text = bound.departName || record[`${name}_dictText`]
  if (text && !bound.titledBy) return text
  if (bound.dictName) return coded(value, bound.dictName)
  if (bound.def) return named(bound.def, value, bound.query, bound.titledBy)
  if (control === QSelectDepartInput) return inTree(departments, value)
  if (control === QSelectCategoryNameInput) return inTree(categories, value)
  return control === QDropdown ? inDropdown(bound, value) : value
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
