/*
 * Pairs kinds of field with the component that draws them and with a way to read their value as
 * text where they aren't drawn. A text that came beside the value mostly spares a lookup; without
 * one, a code goes to its dictionary, and the value of a tree, dropdown or picker is looked up in
 * its source. The helpers at the top do this for several kinds, and `bound` tells them which
 * dictionary, options or picker to use.
 */
import type { Component, VNode } from 'vue'
import { need, rowsOf, type Envelope } from '@/api/request'
import QSelectCalendarInput from '@/qx-components/calendar/qSelectCalendarInput.vue'
import QDictMultiSelect from '@/qx-components/dictionary/qDictMultiSelect.vue'
import QDictRadio from '@/qx-components/dictionary/qDictRadio.vue'
import QDictSelect from '@/qx-components/dictionary/qDictSelect.vue'
import QDropdown from '@/qx-components/dropdown/qDropdown.vue'
import InputBox from '@/qx-components/input/InputBox.vue'
import SecretInput from '@/qx-components/input/SecretInput.vue'
import TextArea from '@/qx-components/input/TextArea.vue'
import { lookedUp } from '@/qx-components/lookedUp/lookedUp'
import { coded, files as fileList, named, place } from '@/qx-components/lookedUp/values'
import QMoneyInput from '@/qx-components/number/qMoneyInput.vue'
import QNumberInput from '@/qx-components/number/qNumberInput.vue'
import type { PickerDef } from '@/qx-components/pickerEngine/definition'
import PickerInput from '@/qx-components/pickerEngine/PickerInput.vue'
import QSelectAddressInput from '@/qx-components/region/qSelectAddressInput.vue'
import QTimeSelect from '@/qx-components/time/qTimeSelect.vue'
import { categories } from '@/qx-components/tree/categories'
import { departments } from '@/qx-components/tree/departments'
import QSelectCategoryNameInput from '@/qx-components/tree/qSelectCategoryNameInput.vue'
import QSelectDepartInput from '@/qx-components/tree/qSelectDepartInput.vue'
import { nodesOf, type TreeDef, type TreeNode } from '@/qx-components/tree/tree'
import FilesInput from '@/qx-components/upload/FilesInput.vue'
import PicturesInput from '@/qx-components/upload/PicturesInput.vue'
import { keyOf } from '@/utils/keyOf'
import { keysOf } from '@/utils/keys'

/** `text` is what the server has sent beside the value, `bound` what the control needs. */
export type Reading<Bound = object> = (value: string, text: string | undefined, bound: Bound) => VNode | string

/** What draws a kind of field, and how its value reads where the field isn't drawn. */
export interface Control<Bound = object> {
  control: Component
  reads: Reading<Bound>
}

/**
 * The rows come from `api`, or from `columns` when there is no `api`. `keyName` names the property
 * with the text to show and `valName` the one with the value: with 'name' and 'code', the row {
 * code: '3', name: '月结' } makes '3' read as '月结'.
 */
interface Options {
  api?: (params?: object) => Promise<Envelope<object[] | null>>
  params?: object
  columns?: (readonly object[])[]
  keyName: string
  valName?: string
}

/**
 * An empty text counts as none, so the value itself is shown.
 */
const asTyped: Reading = (value, text) => text || value
const asCode: Reading<{ dictName: string }> = (value, text, { dictName }) => text || coded(value, dictName)
/**
 * The text beside the value is ignored, because files are shown as a list made from the value.
 */
const asFiles: Reading = value => fileList(value)

/**
 * The value can hold several keys. Titles follow the order of the keys, not that of the nodes, and
 * a key without a node is left out: of 3 and 9, with only 3 found, the title of 3 remains. The
 * lookup's name holds the tree and the value, since what is read depends on both.
 */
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

/**
 * The lookup's name holds the request and its parameters but not the value: the same rows serve
 * every value, and `textIn` picks from them afterwards.
 */
function inDropdown({ api, params, columns, keyName, valName = 'id' }: Options, value: string) {
  // Values are compared as texts, so a row with the number 3 matches '3'. No matching row, or a
  // row without the text, reads as empty.
  const textIn = (rows: readonly object[] = []) =>
    (rows as Record<string, string>[]).find(row => String(row[valName]) === value)?.[keyName] ?? ''
  // Only the first column is searched, and without any columns the text is empty.
  if (!api) return textIn(columns?.[0])
  return lookedUp(
    `options ${keyOf(api)} ${JSON.stringify(params)}`,
    async () => rowsOf(need(await api(params))),
    textIn,
  )
}

export const text: Control = { control: InputBox, reads: asTyped }
/**
 * The same dots stand for any value, so neither the value nor its length shows.
 */
export const secret: Control = { control: SecretInput, reads: () => '••••••' }
export const area: Control = { control: TextArea, reads: asTyped }
export const money: Control = { control: QMoneyInput, reads: asTyped }
export const number: Control = { control: QNumberInput, reads: asTyped }
export const time: Control = { control: QTimeSelect, reads: asTyped }
export const calendar: Control = { control: QSelectCalendarInput, reads: asTyped }
export const dict: Control<{ dictName: string }> = { control: QDictSelect, reads: asCode }
export const radio: Control<{ dictName: string }> = { control: QDictRadio, reads: asCode }
export const dicts: Control<{ dictName: string }> = { control: QDictMultiSelect, reads: asCode }
export const files: Control = { control: FilesInput, reads: asFiles }
export const pictures: Control = { control: PicturesInput, reads: asFiles }
/**
 * Made from the value alone; a text sent beside it isn't used.
 */
export const region: Control = { control: QSelectAddressInput, reads: value => place(value) }

export const dropdown: Control<Options> = {
  control: QDropdown,
  reads: (value, text, options) => text || inDropdown(options, value),
}

export const category: Control = {
  control: QSelectCategoryNameInput,
  reads: (value, text) => text || inTree(categories, value),
}

export const department: Control<{ departName?: string }> = {
  control: QSelectDepartInput,
  // A `departName` bound to the control goes before the text sent with the value, and the tree is
  // read only when both are empty.
  reads: (value, text, { departName }) => departName || text || inTree(departments, value),
}

export const pick: Control<{ def: PickerDef; query?: object; titledBy?: PickerDef['title'] }> = {
  control: PickerInput,
  // With `titledBy` the text beside the value is passed over, even where there is one, and the
  // name is looked up with that title instead.
  reads: (value, text, { def, query, titledBy }) => (!titledBy && text) || named(def, value, query, titledBy),
}
