/* eslint-disable vue/one-component-per-file -- it makes components, two families of them */
import { computed, defineComponent, h, watch } from 'vue'
import type { InputStyleProps } from '../inputStyle'
import PickerInput from '../PickerInput.vue'
import { fullQuery, keysOf, titleOf, type Filters, type PickerDef } from './definition'

type Props<Q> = Filters<Q> &
  InputStyleProps & {
    value?: string | number | null
    disabled?: boolean
    /** Several records may be chosen: the controls call it by different names. */
    isMulti?: boolean
    muitFlag?: boolean
    multi?: boolean
  }

const own = ['value', 'disabled', 'isMulti', 'muitFlag', 'multi']
const flag = (value: unknown) => value === '' || !!value

/** The part that both families share: a definition's filters become properties. */
function usePicker(def: PickerDef, props: Record<string, unknown>) {
  const query = computed(() => Object.fromEntries(Object.keys(def.query).map(name => [name, props[name]])))
  return () => ({
    value: props.value as string,
    query: query.value,
    disabled: flag(props.disabled),
    multi: flag(props.isMulti) || flag(props.muitFlag) || flag(props.multi),
  })
}

type PageEvents<R> = {
  'update:value': (value: string) => void
  /** The value has changed from another one. */
  change: (value: string) => void
  /** The value's record has been read; a list of several. */
  detail: (data: R | R[]) => void
  /** The same, once after the user has chosen. */
  input: (data: R | R[]) => void
  /** A tap that came too early: what the list is narrowed by hasn't been chosen. */
  onErr: () => void
}

/** A picker with a selection page, as a tag for pages that are written by hand. */
export const pageControl = <R extends object, Q extends object>(def: PickerDef<R, Q>, { isMulti = false } = {}) =>
  defineComponent<Props<Q>, PageEvents<R>>(
    (props, { emit }) => {
      const shared = usePicker(def, props)
      const told: PickerDef<R, Q> = {
        ...def,
        async mayOpen(query) {
          const may = (await def.mayOpen?.(query)) ?? true
          if (!may) emit('onErr')
          return may
        },
      }
      let isChosen = false
      watch(
        () => props.value,
        (value, before) => void (before && emit('change', String(value ?? ''))),
      )
      return () =>
        h(PickerInput as never, {
          def: told,
          ...shared(),
          ...(isMulti && { multi: true }),
          'onUpdate:value'(value: string) {
            isChosen = value !== String(props.value ?? '')
            emit('update:value', value)
          },
          onRead(data: R | R[]) {
            emit('detail', data)
            if (isChosen) emit('input', data)
            isChosen = false
          },
        })
    },
    {
      props: [...own, ...Object.keys(def.query)] as never[],
      emits: ['update:value', 'change', 'detail', 'input', 'onErr'],
    },
  )

type PopupEvents<R> = {
  'update:value': (value: string) => void
  input: (value: string) => void
  /** Another record than before, or a list; nothing for an emptied field. */
  change: (picked?: R | R[]) => void
  realChange: (picked?: R | R[]) => void
  back: (picked?: R | R[]) => void
  /** The value's record has been read. Some controls say it by another event, and by nothing else. */
  select: (read: { data: R | R[]; id: string }) => void
  /** The chosen record's title, for forms that keep it. */
  'update:contactName': (title: string) => void
  /** A tap on a row where one is chosen. */
  choosed: (row: R) => void
  /** A tap on the field, with `isJudge`: the page answers it. */
  onJudge: () => void
}

type PopupProps = {
  isJudge?: boolean
  /** Tells `change` of the same record, too. */
  repeat?: boolean
}

/** A picker with a popup, likewise. */
export const popupControl = <R extends object, Q extends object>(
  def: PickerDef<R, Q>,
  { read = 'select' }: { read?: 'select' | 'change' | 'back' } = {},
) =>
  defineComponent<Props<Q> & PopupProps, PopupEvents<R>>(
    (props, { emit }) => {
      const shared = usePicker(def, props)
      const told: PickerDef<R, Q> = {
        ...def,
        mayOpen: query => (flag(props.isJudge) ? (emit('onJudge'), false) : (def.mayOpen?.(query) ?? true)),
        onTick(row) {
          def.onTick?.(row)
          if (!shared().multi) emit('choosed', row)
        },
      }
      return () =>
        h(PickerInput as never, {
          def: told,
          ...shared(),
          'onUpdate:value'(value: string, picked: R | R[]) {
            const isOther = keysOf(value).join() !== keysOf(props.value).join()
            const chosen = value || Array.isArray(picked) ? picked : undefined
            emit('update:value', value)
            emit('input', value)
            if (read !== 'change' && (isOther || flag(props.repeat))) emit('change', chosen)
            if (isOther) emit('realChange', chosen)
            if (read !== 'back') emit('back', chosen)
          },
          onRead(data: R | R[], id: string) {
            emit('update:contactName', titleOf(def, [data].flat() as R[], fullQuery(def.query, shared().query)))
            emit(read as 'select', { data: read === 'back' ? ([data].flat() as R[]) : data, id })
          },
        })
    },
    {
      props: [...own, 'isJudge', 'repeat', ...Object.keys(def.query)] as never[],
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
