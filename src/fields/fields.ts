import dayjs, { type ConfigType as Instant } from 'dayjs'
import { h, type Component, type VNode } from 'vue'
import type { Envelope } from '@/api/request'
import FilesInput from '@/qx-components/upload/FilesInput.vue'
import InputBox from '@/qx-components/input/InputBox.vue'
import type { Filters, PickerDef } from '@/qx-components/pickerEngine/definition'
import PickerInput from '@/qx-components/pickerEngine/PickerInput.vue'
import QDictMultiSelect from '@/qx-components/dictionary/qDictMultiSelect.vue'
import QDictRadio from '@/qx-components/dictionary/qDictRadio.vue'
import QDictSelect from '@/qx-components/dictionary/qDictSelect.vue'
import QDropdown from '@/qx-components/dropdown/qDropdown.vue'
import QMoneyInput from '@/qx-components/number/qMoneyInput.vue'
import QNumberInput from '@/qx-components/number/qNumberInput.vue'
import QSelectAddressInput from '@/qx-components/region/qSelectAddressInput.vue'
import QSelectCalendarInput from '@/qx-components/calendar/qSelectCalendarInput.vue'
import QSelectCategoryNameInput from '@/qx-components/tree/qSelectCategoryNameInput.vue'
import QSelectDepartInput from '@/qx-components/tree/qSelectDepartInput.vue'
import QTimeSelect from '@/qx-components/time/qTimeSelect.vue'
import TextArea from '@/qx-components/input/TextArea.vue'
import type { BusinessCategory } from '@/qx-components/tree/categories'
import type { DepartTreeNode } from '@/qx-components/tree/departments'
import type { FileRules } from '@/qx-components/upload/fileRules'
import type { DictItem } from '@/utils/dictionaries'
import FieldRow, { type Verb } from './FieldRow.vue'
import type { ChoiceOptions, FieldOptions, TypedOptions } from './options'
import ShownRow from './ShownRow.vue'
import { unchanged } from './unchanged'

/** The entries that a field can hold: texts and numbers, no lists or records. */
export type Entry<M> = { [K in keyof M]-?: NonNullable<M[K]> extends string | number ? K : never }[keyof M] & string

type Amount = string | number | null

export interface PickOptions<R, Q, Many extends boolean> extends ChoiceOptions<Many extends true ? R[] : Partial<R>> {
  /** Narrows the list. */
  query?: Filters<Q>
  multi?: Many
  /** The value's records are known: a stored value has been read, or the user has chosen. */
  onRead?: (records: R[]) => void
}

interface Bounds {
  min?: Instant
  max?: Instant
}
type DateOptions = ChoiceOptions<string> & Bounds

/** For a time of day. With `maxMinute` 0 it is a whole hour. */
interface Hours {
  minHour?: number
  maxHour?: number
  maxMinute?: number
}

const bounds = ({ min, max }: Bounds) => ({
  minDate: min === undefined ? undefined : dayjs(min).valueOf(),
  maxDate: max === undefined ? undefined : dayjs(max).valueOf(),
})

/** Two days as one entry: "2026-01-01~2026-01-31". */
function days(record: object, start: string, end: string) {
  const both = record as Record<string, string | undefined>
  return {
    get [start]() {
      return both[start] && [both[start], both[end]].map(day => day?.slice(0, 10)).join('~')
    },
    set [start](text: string | undefined) {
      ;[both[start], both[end]] = (text ?? '').split('~')
    },
  }
}

type Category = Pick<BusinessCategory, 'categoryCode' | 'categoryName'>

interface DepartmentOptions<M, Many extends boolean> extends ChoiceOptions<
  Many extends true ? DepartTreeNode[] : Partial<DepartTreeNode>
> {
  text?: Entry<M>
  multi?: Many
}

type ListOf<R> = (query?: object) => Promise<Envelope<R[]>>

interface DropdownOptions<R> extends ChoiceOptions<R> {
  text: keyof R & string
  /** "id" unless told. */
  key?: keyof R & string
  query?: object
}

interface FileOptions extends FieldOptions, FileRules {
  /** One file only. */
  isSingle?: boolean
}

class Fields<M extends object> {
  constructor(private readonly record: M) {}

  /** One line of text. */
  text(
    name: Entry<M>,
    label: string,
    options: TypedOptions & { maxlength?: number; keyboard?: 'text' | 'tel' | 'email' | 'decimal' } = {},
  ) {
    const { maxlength, keyboard } = options
    return this.typed(InputBox, name, label, options, { maxlength, inputmode: keyboard, autocomplete: 'off' })
  }

  /** Text of several lines: 500 letters unless told. */
  area(name: Entry<M>, label: string, options: TypedOptions & { maxlength?: number } = {}) {
    return this.typed(TextArea, name, label, options, { maxlength: options.maxlength })
  }

  /** An amount in yuan with two decimals. */
  money(name: Entry<M>, label: string, options: TypedOptions & { min?: Amount; max?: Amount; isMinus?: boolean } = {}) {
    const { min, max, isMinus } = options
    return this.typed(QMoneyInput, name, label, options, { min, max, isMinus })
  }

  /** A number with one decimal unless `digit` tells. */
  number(name: Entry<M>, label: string, options: TypedOptions & { digit?: number; min?: number; max?: number } = {}) {
    const { digit, min, max } = options
    return this.typed(QNumberInput, name, label, options, { digit, min, max })
  }

  /** A day, or with `mode` a month or a time of day. `min` and `max` take whatever dayjs reads. */
  date(name: Entry<M>, label: string, options: DateOptions & Hours & { mode?: 'date' | 'year-month' | 'time' } = {}) {
    const { mode, minHour, maxHour, maxMinute } = options
    return this.chosen(QTimeSelect, name, label, options, { mode, minHour, maxHour, maxMinute, ...bounds(options) })
  }

  /** A day with its time. */
  datetime(name: Entry<M>, label: string, options: DateOptions & { format?: string } = {}) {
    return this.chosen(QTimeSelect, name, label, options, {
      mode: 'datetime',
      format: options.format,
      ...bounds(options),
    })
  }

  /** The first and the last day, each with an entry of its own. */
  range(
    start: Entry<M>,
    end: Entry<M>,
    label: string,
    options: ChoiceOptions<[start: string, end: string]> & Bounds = {},
  ) {
    return this.chosen(QSelectCalendarInput, start, label, options, bounds(options), days(this.record, start, end))
  }

  /** One entry of a dictionary. */
  dict(
    name: Entry<M>,
    label: string,
    dictName: string,
    options: ChoiceOptions<DictItem> & { mayEmpty?: boolean } = {},
  ) {
    const { mayEmpty: isDeselect } = options
    return this.chosen(QDictSelect, name, label, options, { dictName, isDeselect, knownTitle: this.titleOf(name) })
  }

  /** The same as radio buttons, for a few short entries. */
  radio(name: Entry<M>, label: string, dictName: string, options: ChoiceOptions<DictItem> = {}) {
    return this.chosen(QDictRadio, name, label, options, { dictName, placeholder: undefined })
  }

  /** Several entries of a dictionary: their codes joined by ",". */
  dicts(name: Entry<M>, label: string, dictName: string, options: ChoiceOptions<DictItem[]> = {}) {
    return this.chosen(QDictMultiSelect, name, label, options, { dictName, knownTitle: this.titleOf(name) })
  }

  /** One of the records that an endpoint answers: `text` names the entry to show, `key` the one to keep. */
  dropdown<R extends object>(name: Entry<M>, label: string, api: ListOf<R>, options: DropdownOptions<R>) {
    const { text: keyName, key: valName, query: params } = options
    const bound = { api, params, keyName, valName, suffixIcon: 'arrow-down-fill', knownTitle: this.titleOf(name) }
    return this.chosen(QDropdown, name, label, options, bound)
  }

  /** Province, city and district: their codes joined by ",". */
  region(name: Entry<M>, label: string, options: ChoiceOptions<string> = {}) {
    return this.chosen(QSelectAddressInput, name, label, options, {})
  }

  /** A business category of the file register. */
  category(name: Entry<M>, label: string, options: ChoiceOptions<Category> & { selectParent?: boolean } = {}) {
    const { selectParent } = options
    return this.chosen(QSelectCategoryNameInput, name, label, options, {
      selectParent,
      categoryName: this.titleOf(name),
    })
  }

  /** A department; with `multi` several. `text` names the entry that keeps the department's path. */
  department<Many extends boolean = false>(name: Entry<M>, label: string, options: DepartmentOptions<M, Many> = {}) {
    const { multi: multiple, text } = options
    const record = this.record as Record<string, unknown>
    return this.chosen(QSelectDepartInput, name, label, options, {
      multiple,
      departName: text ? record[text] : this.titleOf(name),
      'onUpdate:title': text && ((title: string) => (record[text] = title)),
    })
  }

  /** Attached files: their stored paths joined by ",". */
  files(name: Entry<M>, label = '附件', options: FileOptions = {}) {
    const { isSingle, fillSize, fileType, fileTypeText } = options
    const bound = { isSingle, fillSize, fileType, fileTypeText, placeholder: undefined }
    return this.row(FilesInput, '请上传', name, label, options, bound)
  }

  /** A record by its id: a person, a company, a team … With `multi` several. */
  pick<R extends object, Q extends object, Many extends boolean = false>(
    name: Entry<M>,
    label: string,
    def: PickerDef<R, Q>,
    options: PickOptions<R, Q, Many> = {},
  ) {
    const { query, multi } = options
    const bound = { def, query, multi, knownTitle: this.titleOf(name), needsRecord: !!options.onRead }
    return this.chosen(PickerInput, name, label, options, bound)
  }

  /** An entry as text. */
  shown(name: Entry<M>, label: string, hint?: string) {
    return h(ShownRow, { key: this.keyOf(name), label, text: this.titleOf(name) ?? this.record[name], hint })
  }

  /** What follows from other entries. */
  computed(label: string, text: unknown, hint?: string) {
    return h(ShownRow, { key: this.keyOf(label), label, text, hint })
  }

  private typed(control: Component, name: string, label: string, options: TypedOptions, bound: object) {
    return this.row(control, '请输入', name, label, options, bound)
  }

  private chosen<Picked>(
    control: Component,
    name: string,
    label: string,
    options: ChoiceOptions<Picked>,
    bound: object,
    record?: object,
  ) {
    return this.row(control, '请选择', name, label, options, bound, record)
  }

  private row(
    control: Component,
    verb: Verb,
    name: string,
    label: string,
    options: FieldOptions,
    bound: object,
    record: object = this.record,
  ): VNode {
    const key = this.keyOf(name)
    return h(
      FieldRow,
      unchanged(this.record, key, {
        key,
        record: record as Record<string, unknown>,
        name,
        label,
        control,
        verb,
        options,
        bound,
      }),
    )
  }

  /** The server sends the text of a code or an id beside it. */
  private titleOf(name: string) {
    return (this.record as Record<string, unknown>)[`${name}_dictText`] as string | undefined
  }

  /** Two records in one section may have entries of the same name. */
  private keyOf(name: string) {
    if (!recordIds.has(this.record)) recordIds.set(this.record, ++lastId)
    return `${recordIds.get(this.record)}.${name}`
  }
}

const recordIds = new WeakMap<object, number>()
let lastId = 0

/**
 * The fields of a record, drawn by their kinds: `const f = fields(bill)`, then `f.text('bankName', '开户银行')`.
 * Placeholder and message follow from the label.
 */
export const fields = <M extends object>(record: M) => new Fields(record)
