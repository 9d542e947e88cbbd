import dayjs, { type ConfigType as Instant } from 'dayjs'
import { h, type VNode } from 'vue'
import type { PickerDef } from '@/qx-components/pickerEngine/definition'
import type { DictItem } from '@/utils/dictionaries'
import { isEmpty } from '@/utils/isEmpty'
import { keyOf } from '@/utils/keyOf'
import { big } from '@/utils/money'
import * as controls from './controls'
import type { Entry } from './entries'
import FieldRow, { type Verb } from './FieldRow.vue'
import type {
  AmountOptions,
  Bounds,
  CategoryOptions,
  DateOptions,
  DepartmentOptions,
  DropdownOptions,
  FileOptions,
  MoneyOptions,
  PickOptions,
  RowSource,
} from './kindOptions'
import type { ChoiceOptions, FieldOptions, ShownOptions, TypedOptions } from './options'
import ShownRow from './ShownRow.vue'
import { unchanged } from './unchanged'

/** An empty bound is none. */
function instant(bound: Instant) {
  const time = bound ? dayjs(bound).valueOf() : NaN
  return Number.isNaN(time) ? undefined : time
}
const bounds = ({ min, max }: Bounds) => ({ minDate: instant(min), maxDate: instant(max) })

function withinMax(options: MoneyOptions): MoneyOptions {
  const { readonly, check, max, tooMuch } = options
  if (readonly || !tooMuch || isEmpty(max)) return options
  return { ...options, check: amount => check?.(amount) || (big(amount).gt(big(max)) && tooMuch) }
}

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

class Fields<M extends object> {
  constructor(private readonly record: M) {}

  /** One line of text. */
  text(
    name: Entry<M>,
    label: string,
    options: TypedOptions & { maxlength?: number; keyboard?: 'text' | 'tel' | 'email' | 'decimal' } = {},
  ) {
    const { maxlength, keyboard } = options
    return this.typed(controls.text, name, label, options, { maxlength, inputmode: keyboard, autocomplete: 'off' })
  }

  /** A password: masked, also while it is locked. */
  secret(name: Entry<M>, label: string, options: TypedOptions = {}) {
    return this.typed(controls.secret, name, label, options, {})
  }

  /** Text of several lines: 500 letters unless told. */
  area(name: Entry<M>, label: string, options: TypedOptions & { maxlength?: number } = {}) {
    return this.typed(controls.area, name, label, options, { maxlength: options.maxlength })
  }

  /** An amount in yuan with two decimals. */
  money(name: Entry<M>, label: string, options: MoneyOptions = {}) {
    const { min, max, isMinus } = options
    return this.typed(controls.money, name, label, withinMax(options), { min, max, isMinus })
  }

  /** A number with one decimal unless `digit` tells. */
  number(name: Entry<M>, label: string, options: AmountOptions & { digit?: number } = {}) {
    const { digit, min, max } = options
    return this.typed(controls.number, name, label, options, { digit, min, max })
  }

  /** A day, or with `mode` a month or a time of day. `min` and `max` take whatever dayjs reads. */
  date<B>(name: Entry<M>, label: string, options: DateOptions<B> = {}) {
    const { mode, minHour, maxHour, maxMinute } = options
    return this.chosen(controls.time, name, label, options, { mode, minHour, maxHour, maxMinute, ...bounds(options) })
  }

  /** A day with its time. `toTheHour` offers whole hours and shows no minutes; the entry keeps them. */
  datetime<B>(
    name: Entry<M>,
    label: string,
    options: ChoiceOptions<string, B> & Bounds & { toTheHour?: boolean } = {},
  ) {
    const hours = options.toTheHour && { maxMinute: 0, value: String(this.record[name] ?? '').slice(0, 13) }
    return this.chosen(controls.time, name, label, options, { mode: 'datetime', ...hours, ...bounds(options) })
  }

  /** A day, chosen in a calendar. */
  calendar<B>(name: Entry<M>, label: string, options: ChoiceOptions<[day: string], B> = {}) {
    return this.chosen(controls.calendar, name, label, options, { mode: 'single' })
  }

  /** The first and the last day, each with an entry of its own. */
  range<B>(
    start: Entry<M>,
    end: Entry<M>,
    label: string,
    options: ChoiceOptions<[start: string, end: string], B> & Bounds = {},
  ) {
    return this.chosen(controls.calendar, start, label, options, bounds(options), days(this.record, start, end))
  }

  /** One entry of a dictionary. */
  dict<B>(
    name: Entry<M>,
    label: string,
    dictName: string,
    options: ChoiceOptions<DictItem, B> & { mayEmpty?: boolean } = {},
  ) {
    const { mayEmpty: isDeselect } = options
    return this.chosen(controls.dict, name, label, options, { dictName, isDeselect, knownTitle: this.titleOf(name) })
  }

  /** The same as radio buttons, for a few short entries. */
  radio<B>(name: Entry<M>, label: string, dictName: string, options: ChoiceOptions<DictItem, B> = {}) {
    return this.chosen(controls.radio, name, label, options, { dictName, placeholder: undefined })
  }

  /** Several entries of a dictionary: their codes joined by ",", the dictionary's last one first unless told. */
  dicts<B>(
    name: Entry<M>,
    label: string,
    dictName: string,
    options: ChoiceOptions<DictItem[], B> & { inTapOrder?: boolean } = {},
  ) {
    const { inTapOrder } = options
    return this.chosen(controls.dicts, name, label, options, { dictName, inTapOrder, knownTitle: this.titleOf(name) })
  }

  /** One of the records that an endpoint answers, or of rows at hand. */
  dropdown<R extends object, B>(name: Entry<M>, label: string, rows: RowSource<R>, options: DropdownOptions<R, B>) {
    const { text: keyName, key: valName, query: params, none } = options
    const source = typeof rows === 'function' ? { api: rows, params } : { columns: [rows] }
    const bound = { ...source, keyName, valName, suffixIcon: 'arrow-down-fill', knownTitle: this.titleOf(name) }
    return this.chosen(controls.dropdown, name, label, options, { ...bound, none })
  }

  /** Province, city and district: their codes joined by ",". */
  region<B>(name: Entry<M>, label: string, options: ChoiceOptions<string, B> = {}) {
    return this.chosen(controls.region, name, label, options, {})
  }

  /** A business category of the file register. */
  category<B>(name: Entry<M>, label: string, options: CategoryOptions<B> = {}) {
    const { selectParent, shows: face } = options
    return this.chosen(controls.category, name, label, options, {
      selectParent,
      face,
      categoryName: this.titleOf(name),
    })
  }

  /** A department; with `multi` several. */
  department<Many extends boolean = false, B = unknown>(
    name: Entry<M>,
    label: string,
    options: DepartmentOptions<M, Many, B> = {},
  ) {
    const { multi: multiple, text } = options
    const record = this.record as Record<string, string | undefined>
    return this.chosen(controls.department, name, label, options, {
      multiple,
      departName: text ? record[text] : this.titleOf(name),
      'onUpdate:title': text && ((title: string) => (record[text] = title)),
    })
  }

  /** Attached files: their stored paths joined by ",". */
  files(name: Entry<M>, label = '附件', options: FileOptions = {}) {
    const { isSingle, fillSize, fileType, fileTypeText } = options
    const bound = { isSingle, fillSize, fileType, fileTypeText, placeholder: undefined }
    return this.row(controls.files, '请上传', name, label, options, bound)
  }

  /** Pictures: their stored paths joined by ",". */
  pictures(name: Entry<M>, label: string, options: FieldOptions = {}) {
    return this.row(controls.pictures, '请上传', name, label, options, { placeholder: undefined })
  }

  /** A record by its id: a person, a company, a team … With `multi` several. */
  pick<R extends object, Q extends object, Many extends boolean = false, B = unknown>(
    name: Entry<M>,
    label: string,
    def: PickerDef<R, Q>,
    options: PickOptions<R, Q, Many, B> = {},
  ) {
    const { query, multi, heading, title: titledBy } = options
    const bound = {
      def,
      query,
      multi,
      heading,
      titledBy,
      knownTitle: this.titleOf(name),
      needsRecord: !!options.onRead,
    }
    return this.chosen(controls.pick, name, label, options, bound)
  }

  /** An entry as text. */
  shown(name: Entry<M>, label: string, options?: ShownOptions) {
    const text = this.titleOf(name) ?? this.record[name]
    return h(ShownRow, { key: this.keyOf(name, label), label, text, ...options })
  }

  /** What follows from other entries. Where these are typed, give a function: a letter then redraws this line alone. */
  computed(label: string, text: unknown, options?: ShownOptions) {
    return h(ShownRow, { key: this.keyOf(label), label, text, ...options })
  }

  private typed(control: controls.Control, name: string, label: string, options: TypedOptions, bound: object) {
    return this.row(control, '请输入', name, label, options, bound)
  }

  private chosen<Picked, B, Bound extends object>(
    control: controls.Control<Bound>,
    name: string,
    label: string,
    options: ChoiceOptions<Picked, B>,
    bound: Bound,
    record?: object,
  ) {
    return this.row(control, '请选择', name, label, options, bound, record)
  }

  private row<Bound extends object>(
    { control, reads }: controls.Control<Bound>,
    verb: Verb,
    name: string,
    label: string,
    options: FieldOptions,
    bound: Bound,
    record: object = this.record,
  ): VNode {
    const key = this.keyOf(name, label, keyOf('def' in bound ? (bound.def as object) : control))
    return h(
      FieldRow,
      unchanged(this.record, key, {
        key,
        record: record as Record<string, unknown>,
        owner: this.record,
        name,
        label,
        control,
        reads,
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

  /** Two records may have entries of the same name, and one entry two fields: a picker of persons or of suppliers. */
  private keyOf(...marks: (string | number)[]) {
    return [keyOf(this.record), ...marks].join('.')
  }
}

/**
 * The fields of a record, drawn by their kinds: `const f = fields(bill)`, then `f.text('bankName', '开户银行')`.
 * Placeholder and message follow from the label.
 */
export const fields = <M extends object>(record: M) => new Fields(record)
