/* eslint-disable vue/one-component-per-file -- it makes components, two families of them */
import { keysOf } from '@/utils/keys'
import { computed, defineComponent, h, watch } from 'vue'
import type { InputStyleProps } from '../input/inputStyle'
import PickerInput from './PickerInput.vue'
import { fullQuery, titleOf, type Filters, type PickerDef } from './definition'

type Props<Q> = Filters<Q> &
  InputStyleProps & {
    value?: string | number | null
    disabled?: boolean
    /** Several records may be chosen. Each control has one of the three, and takes the others without effect. */
    isMulti?: boolean
    muitFlag?: boolean
    multi?: boolean
  }

interface Several {
  /** What lets several records be chosen; nothing does unless told. */
  several?: 'isMulti' | 'muitFlag' | 'multi' | 'always'
  /** Where several may be chosen, a single one comes as a list, too. */
  asList?: boolean
}

const own = ['value', 'disabled', 'isMulti', 'muitFlag', 'multi']
const flag = (value: unknown) => value === '' || !!value

/** The part that both families share: a definition's filters become properties. */
function usePicker<R>(def: PickerDef, props: Record<string, unknown>, { several, asList }: Several) {
  const given = (name: string, usual: unknown) =>
    typeof usual === 'boolean' && props[name] !== undefined ? flag(props[name]) : props[name]
  const query = computed(() =>
    Object.fromEntries(Object.entries(def.query as object).map(([name, usual]) => [name, given(name, usual)])),
  )
  const isMulti = () => several === 'always' || (!!several && flag(props[several]))
  return {
    query: () => fullQuery(def.query as object, query.value),
    isMulti,
    /** Records as the control hands them over. */
    told: (data: R | R[]) => (asList && isMulti() ? ([data].flat() as R[]) : data),
    bound: () => ({
      value: props.value as string,
      query: query.value,
      disabled: flag(props.disabled),
      multi: isMulti(),
    }),
  }
}

type PageEvents<R> = {
  'update:value': (value: string) => void
  /** The value has changed from another one. */
  change: (value: string) => void
  /** The value's record has been read; a list of several. */
  detail: (data: R | R[]) => void
  /** The same, once after the user has chosen. */
  input: (data: R | R[] | '') => void
  /** A tap that came too early: what the list is narrowed by hasn't been chosen. */
  onErr: () => void
}

interface PageOptions extends Several {
  /** What it tells of a record that has been read; both unless told. */
  tells?: ('detail' | 'input')[]
  /** A property whose every change empties the value. */
  emptiedBy?: string
  /** Locked until this filter is set. */
  needs?: string
  /** Tells `input` of a choice that has emptied the field, too. */
  tellsEmpty?: boolean
  /** Rows of the page that another choice empties, by the property that holds them. */
  empties?: { rows: string; mayGo: () => Promise<boolean | undefined> }
}

/** A picker with a selection page, as a tag for pages that are written by hand. */
export const pageControl = <R extends object, Q extends object>(def: PickerDef<R, Q>, options: PageOptions = {}) =>
  defineComponent<Props<Q>, PageEvents<R>>(
    (props: Record<string, unknown>, { emit }) => {
      const { tells = ['detail', 'input'], emptiedBy, needs, tellsEmpty, empties } = options
      const { query, bound, told } = usePicker<R>(def, props, options)
      async function mayOpen(query: Q) {
        if (empties && (props[empties.rows] as unknown[] | undefined)?.length && !(await empties.mayGo())) return false
        const may = (await def.mayOpen?.(query)) ?? true
        if (!may && !needs) emit('onErr')
        return may
      }
      const isLocked = () => flag(props.disabled) || (!!needs && !props[needs])

      /** What the user has chosen, until its record is told. */
      let chosen = ''
      watch(
        () => props.value,
        (value, before) => void (before && emit('change', String(value ?? ''))),
      )
      watch(
        () => emptiedBy && props[emptiedBy],
        () => emit('update:value', ''),
      )
      return () =>
        h(PickerInput as never, {
          def: { ...def, mayOpen },
          ...bound(),
          disabled: isLocked(),
          // A locked field, too, says what must be chosen first.
          onClick: () => void (isLocked() && def.mayOpen && mayOpen(query() as Q)),
          'onUpdate:value'(value: string) {
            const isOther = value !== String(props.value ?? '')
            chosen = isOther ? value : ''
            emit('update:value', value)
            if (tellsEmpty && isOther && !value) emit('input', '')
          },
          onRead(data: R | R[], id: string) {
            if (tells.includes('detail')) emit('detail', told(data))
            if (id === chosen && tells.includes('input')) emit('input', told(data))
            chosen = ''
          },
        })
    },
    {
      props: [...own, ...Object.keys(def.query), options.empties?.rows, options.emptiedBy].filter(Boolean) as never[],
      emits: ['update:value', 'change', 'detail', 'input', 'onErr'],
    },
  )

type Read<R> = { data: R | R[] | string; id: string }

type PopupEvents<R> = {
  'update:value': (value: string) => void
  input: (value: string) => void
  /** Another record than before, or a list; nothing for an emptied field. */
  change: (picked?: R | R[] | string) => void
  realChange: (picked?: R | R[]) => void
  back: (picked?: R | R[]) => void
  /** The value's record has been read. Some controls say it by another event, and by nothing else. */
  select: (read: Read<R>) => void
  /** The chosen record's title, for forms that keep it. */
  'update:contactName': (title: string) => void
  /** A tap on a row where one is chosen. */
  choosed: (row: R) => void
  /** A tap on the field, with `isJudge`: the page answers it. */
  onJudge: () => void
}

type PopupProps = {
  searchPlaceholder?: string
  isJudge?: boolean
  /** Tells `change` of every choice, the same record's as well: its id, before the record of another one. */
  repeat?: boolean
}

interface PopupOptions extends Several {
  /** The event that tells of the record that has been read. */
  read?: 'select' | 'change' | 'back'
  /** It hands over the title in the record's place. */
  asTitle?: boolean
}

/** A picker with a popup, likewise. */
export const popupControl = <R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  { read = 'select', asTitle, ...several }: PopupOptions = {},
) =>
  defineComponent<Props<Q> & PopupProps, PopupEvents<R>>(
    (props: Record<string, unknown>, { emit }) => {
      const { query, bound, told, isMulti } = usePicker<R>(def, props, several)
      const hint = (query: Q) => (typeof def.search === 'function' ? def.search(query) : def.search)
      const ownDef: PickerDef<R, Q> = {
        ...def,
        search: def.search && (query => String(props.searchPlaceholder || hint(query))),
        mayOpen: query => (flag(props.isJudge) ? (emit('onJudge'), false) : (def.mayOpen?.(query) ?? true)),
        onTick(row, isTicked) {
          def.onTick?.(row, isTicked)
          if (!isMulti()) emit('choosed', row)
        },
      }
      let lastRead: Read<R> | undefined
      const tellRead = (what: Read<R>) => emit(read as 'select', (lastRead = what))

      return () =>
        h(PickerInput as never, {
          def: ownDef,
          ...bound(),
          'onUpdate:value'(value: string, picked: R | R[]) {
            const isSame = keysOf(value).join() === keysOf(props.value).join()
            // Whoever confirms that nothing is chosen changes something, even where nothing was.
            const isOther = !isSame || (!value && !isMulti())
            const chosen = value || isMulti() ? picked : undefined
            emit('update:value', value)
            emit('input', value)
            if (flag(props.repeat)) emit('change', value)
            if (read !== 'change' && isOther) emit('change', chosen)
            if (isOther) emit('realChange', chosen)
            if (asTitle && !value) tellRead({ data: '', id: '' })
            if (read !== 'back') emit('back', chosen)
            if (isSame && value && lastRead?.id === value) tellRead(lastRead)
          },
          onRead(data: R | R[], id: string) {
            const records = [data].flat() as R[]
            const title = titleOf(def, records, query())
            emit('update:contactName', title)
            tellRead({ data: asTitle ? title : read === 'back' ? records : told(data), id })
          },
        })
    },
    {
      props: [...own, 'searchPlaceholder', 'isJudge', 'repeat', ...Object.keys(def.query)] as never[],
      emits: [
        'update:value',
        'input',
        'change',
        'realChange',
        'back',
        'select',
        'update:contactName',
        'choosed',
        'onJudge',
      ],
    },
  )
